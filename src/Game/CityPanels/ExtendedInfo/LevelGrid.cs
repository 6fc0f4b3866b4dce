namespace Solvane.Game.CityPanels;

/// <summary>How something improves from level to level, ready to be shown.</summary>
/// <param name="Title">What improves.</param>
/// <param name="Headings">One for each column beside the level.</param>
/// <param name="Rows">From level 1 up.</param>
/// <param name="CurrentLevel">Its row is marked; 0 marks none.</param>
public sealed record LevelGrid(string Title, IReadOnlyList<string> Headings, IReadOnlyList<LevelGridRow> Rows, int CurrentLevel);

/// <summary>One level, with a text for each heading.</summary>
public sealed record LevelGridRow(int Level, IReadOnlyList<string> Cells);

/// <summary>One column of a level table: its heading, and what it says of a level.</summary>
public sealed record LevelColumn<TLevel>(string Heading, Func<TLevel, string> Cell)
{
    public static LevelGrid ToGrid(
        string title, IReadOnlyList<LevelColumn<TLevel>> columns, IEnumerable<(int Number, TLevel Level)> levels, int currentLevel) =>
        new(
            title,
            [.. columns.Select(column => column.Heading)],
            [.. levels.Select(one => new LevelGridRow(one.Number, [.. columns.Select(column => column.Cell(one.Level))]))],
            currentLevel);
}
