/*
 * Lays out one line of a level table, either a level through Init or the captions through
 * ShowHeadings. Both use the same Fill with the grid's widths, which keeps cells and headings
 * aligned.
 */
namespace Solvane.Game.CityPanels;

/// <summary>A level of a table, or its headings: the level, and as many cells as there are columns.</summary>
public sealed class ScrollElement : Component
{
    [Wired] private Label levelField = null!;
    [Wired] private UIRect dataFields = null!;
    [Wired] private Label cellTemplate = null!;
    [Wired] private Image? atLevelImage;

    private readonly RowList<Label, string> cells = new();
    /// <summary>
    /// The row's own height, remembered before the first change, so that a reused row can shrink
    /// again after a grid with taller rows.
    /// </summary>
    private float? lineHeight;

    public void Init(LevelGridRow level, LevelGrid grid)
    {
        levelField.Text = level.Name ?? SharedTextUtils.ToString(level.Level);
        atLevelImage?.Object.SetActive(level.Level == grid.CurrentLevel);
        var size = Object.Get<LayoutElement>()!;
        lineHeight ??= size.PreferredHeight;
        size.PreferredHeight = grid.RowHeight ?? lineHeight.Value;
        Fill(level.Cells, grid);
    }

    public void ShowHeadings(LevelGrid grid) => Fill(grid.Headings, grid);

    private void Fill(IReadOnlyList<string> texts, LevelGrid grid)
    {
        // Read once up front, because the property measures all rows of the grid each time.
        IReadOnlyList<float> widths = grid.Widths;
        // Counts along with the callback, so it relies on cells being filled in the order of the
        // texts.
        int column = 0;
        cells.Fill(dataFields, cellTemplate, texts, (cell, text) =>
        {
            cell.Text = text;
            cell.Object.Get<LayoutElement>()!.FlexibleWidth = widths[column];
            if (cell.Object.GetInChildren<Image>(inactive: true) is { } picture)
            {
                // No picture beside an empty value, nor where the grid lists fewer icons than
                // columns.
                string? icon = text == StatTexts.None ? null : grid.Icons.ElementAtOrDefault(column);
                picture.Object.SetActive(icon != null);
                if (icon != null)
                    SpriteResourceUtils.SetBundleSprite(icon, picture);
            }

            column++;
        });
    }
}
