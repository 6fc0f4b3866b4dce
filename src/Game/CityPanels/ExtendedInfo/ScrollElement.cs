namespace Solvane.Game.CityPanels;

/// <summary>A level of a table, or its headings: the level, and as many cells as there are columns.</summary>
public sealed class ScrollElement : Component
{
    [Wired] private Label levelField = null!;
    [Wired] private UIRect dataFields = null!;
    [Wired] private Label cellTemplate = null!;
    [Wired] private Image? atLevelImage;

    private readonly RowList<Label, string> cells = new();

    public void Init(LevelGridRow level, bool isCurrent)
    {
        levelField.Text = level.Name ?? SharedTextUtils.ToString(level.Level);
        atLevelImage?.Object.SetActive(isCurrent);
        ShowHeadings(level.Cells);
    }

    public void ShowHeadings(IReadOnlyList<string> texts) => cells.Fill(dataFields, cellTemplate, texts, (cell, text) => cell.Text = text);
}
