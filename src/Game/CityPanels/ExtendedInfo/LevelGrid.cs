namespace Solvane.Game.CityPanels;

/// <summary>How something improves from level to level, ready to be shown.</summary>
/// <param name="Title">What improves.</param>
/// <param name="Headings">One for each column beside the level.</param>
/// <param name="Rows">From level 1 up.</param>
/// <param name="CurrentLevel">Its row is marked; 0 marks none.</param>
public sealed record LevelGrid(string Title, IReadOnlyList<string> Headings, IReadOnlyList<LevelGridRow> Rows, int CurrentLevel)
{
    /// <summary>Letters for which an ordinary column has room.</summary>
    private const float ColumnLetters = 20;

    /// <summary>What improves, in a sentence; null where the player has just read it.</summary>
    public string? Description { get; init; }

    /// <summary>The picture beside the description.</summary>
    public string SpriteName { get; init; } = "";

    /// <summary>What the cells of each column count, as a picture; null for none.</summary>
    public IReadOnlyList<string?> Icons { get; init; } = [];

    /// <summary>Null for a single line.</summary>
    public float? RowHeight { get; init; }

    /// <summary>How wide each column is beside the others: sentences need more than numbers.</summary>
    public IReadOnlyList<float> Widths =>
        [.. Headings.Select(
            (_, column) => Math.Clamp(Rows.Select(row => row.Cells[column].Length).DefaultIfEmpty().Max() / ColumnLetters, 1, 3))];
}

/// <summary>One level, or a band of them, with a text for each heading.</summary>
/// <param name="Level">Counted from 1.</param>
/// <param name="Cells">One for each column.</param>
/// <param name="Name">Of a band, such as "4-6"; null for a single level.</param>
public sealed record LevelGridRow(int Level, IReadOnlyList<string> Cells, string? Name = null);

/// <summary>One column of a level table: its heading, and what it says of a level.</summary>
public sealed record LevelColumn<TLevel>(string Heading, Func<TLevel, string> Cell)
{
    /// <summary>In place of <see cref="Cell"/>, for what depends on nothing but the level's number.</summary>
    public Func<int, string>? CellOfNumber { get; init; }

    /// <summary>A picture of what the cells count.</summary>
    public string? Icon { get; init; }

    public static LevelGrid ToGrid(
        string title, IReadOnlyList<LevelColumn<TLevel>> columns, IEnumerable<(int Number, TLevel Level)> levels, int currentLevel) =>
        new(
            title,
            [.. columns.Select(column => column.Heading)],
            [.. levels.Select(one => new LevelGridRow(one.Number,
                [.. columns.Select(column => column.CellOfNumber?.Invoke(one.Number) ?? column.Cell(one.Level))]))],
            currentLevel) { Icons = [.. columns.Select(column => column.Icon)] };
}
