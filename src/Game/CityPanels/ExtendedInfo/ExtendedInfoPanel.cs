namespace Solvane.Game.CityPanels;

/// <summary>A table of all levels, opened at the present one. The mark goes on when a higher one is reached meanwhile.</summary>
public sealed class ExtendedInfoPanel : WindowPanel
{
    [Wired] private Label headerPanelLabel = null!;
    [Wired] private UIRect about = null!;
    [Wired] private Image aboutIcon = null!;
    [Wired] private Label aboutText = null!;
    [Wired] private ScrollElement headings = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollView scrollViewArea = null!;
    [Wired] private ScrollElement scrollingElement = null!;

    private readonly RowList<ScrollElement, LevelGridRow> scrollElements = new() { Shades = (TextUtils.oddColor, TextUtils.evenColor) };
    private Func<LevelGrid>? read;
    private int currentLevel;

    public ExtendedInfoPanel()
    {
        this.WhenRequirementsChange(Refresh);
        // The prizes of a season are such a table, too.
        this.Follow(hub => hub.BattlePassEvent, Refresh);
    }

    public IReadOnlyList<ScrollElement> Rows => scrollElements.Rows;

    /// <param name="read">Asked again whenever a level may have changed.</param>
    public static void Open(Func<LevelGrid> read) => UIController.Window<ExtendedInfoPanel>()?.Show(read);

    public void Show(Func<LevelGrid> read)
    {
        this.read = read;
        Refresh();
        ActivityManager.Show(this, PanelType.Popup, false);
    }

    protected override void HandleEnabled()
    {
        // Not every table begins with level 1.
        LevelGridRow? present = scrollElements.Items.FirstOrDefault(row => row.Level == currentLevel)
            ?? scrollElements.Items.FirstOrDefault();
        if (present != null)
            scrollViewArea.BeginAt(scrollElements.Find(present)!);
    }

    private void Refresh()
    {
        if (read?.Invoke() is not { } grid)
            return;
        currentLevel = grid.CurrentLevel;
        headerPanelLabel.Text = LanguageContext.GetText("extended_info_text") + grid.Title;
        about.Object.SetActive(grid.Description != null);
        if (grid.Description != null)
        {
            aboutText.Text = $"{TextUtils.ColorTag($"[{grid.Title}]", TextUtils.secondaryHex)} {grid.Description}";
            SpriteResourceUtils.SetBundleSprite(grid.SpriteName, aboutIcon);
        }

        headings.ShowHeadings(grid);
        scrollElements.Fill(scrollView, scrollingElement, grid.Rows, (row, level) => row.Init(level, grid));
    }
}
