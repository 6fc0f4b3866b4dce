namespace Solvane.Game.CityPanels;

/// <summary>The researches of one category as a tree. Below it stands the chosen one, else what is being researched.</summary>
public sealed class ResearchPanel : WindowPanel
{
    private const float RowHeight = 168;

    /// <summary>Smaller trees do not spread over the whole window.</summary>
    private const float LeastColumns = 10;

    [Wired] private Label categoryName = null!;
    [Wired] private ScrollView scrollViewArea = null!;
    [Wired] private UIRect tree = null!;
    [Wired] private UIRect links = null!;
    [Wired] private UIRect buttons = null!;
    [Wired] private ResearchLink linkTemplate = null!;
    [Wired] private ResearchButton buttonTemplate = null!;
    [Wired] private ResearchProgressPanel bottomPanelProgress = null!;
    [Wired] private ResearchSelectedPanel bottomPanelSelected = null!;

    private readonly RowList<ResearchLink, ResearchPlace> linkRows = new();
    private readonly RowList<ResearchButton, ResearchPlace> buttonRows = new();
    private ResearchButton? selectedButton;
    private string? wanted;
    private bool isNew;

    public ResearchPanel() => this.Listen(hub => hub.ResearchEvent, (_, args) =>
    {
        ShowRequirements();
        bool isOver = args.EventType is ResearchEventType.ResearchCompleted or ResearchEventType.ResearchInstantCompleted;
        SetSelectedButton(isOver ? null : selectedButton);
    });

    /// <param name="category">Its tree is shown.</param>
    /// <param name="selected">Chosen when the window opens.</param>
    public void Init(ResearchCategoryType category, string? selected = null)
    {
        (selectedButton, wanted, isNew) = (null, selected, true);
        categoryName.Text = ResearchUtils.GetName(category);
        var layout = new ResearchTree(ResearchUtils.GetResearches(category));
        tree.SetSize(Axis.Vertical, layout.Rows * RowHeight);
        buttonRows.Fill(buttons, buttonTemplate, layout.Places, (button, place) =>
        {
            button.Init(this, place.Subtype);
            button.UIRect!.AnchorLow = button.UIRect.AnchorHigh = new Vector2(ShareOf(place), 1);
            button.UIRect.AnchoredPosition += new Vector2(0, -place.Row * RowHeight);
        });
        linkRows.Fill(links, linkTemplate, layout.Places.Where(place => place.Former != null), (link, place) =>
        {
            link.Init(ShareOf(place.Former!), ShareOf(place), buttonRows.Find(place)!);
            link.UIRect!.AnchoredPosition += new Vector2(0, -place.Former!.Row * RowHeight);
        });
        scrollViewArea.VerticalNormalizedPosition = 1;

        float ShareOf(ResearchPlace place) => 0.5f + ((place.Column - ((layout.Columns - 1) / 2)) / Math.Max(layout.Columns, LeastColumns));
    }

    /// <summary>Opens the tree of a research and chooses it.</summary>
    public void GoTo(string subtype)
    {
        if (MoldManager.Get()?.FindMold<ResearchMold>(subtype)?.category?.subtype is not { } category)
            return;
        Init(EnumUtils.GetResearchCategoryType(category), subtype);
        ActivityManager.NewActivity(this, false);
    }

    public ResearchButton? GetButton(string subtype) => buttonRows.Rows.FirstOrDefault(button => button.Subtype == subtype);

    public void OnButtonClick(ResearchButton button) => SetSelectedButton(button);

    protected override void HandleEnabled()
    {
        ShowRequirements();
        SetSelectedButton(null);
        if (isNew)
            StartRoutine(FindPlace());
    }

    private void SetSelectedButton(ResearchButton? button)
    {
        selectedButton?.SetSelected(false);
        selectedButton = button;
        button?.SetSelected(true);
        bool isRunning = button == null || button.State == ResearchState.Learning;
        bottomPanelProgress.Object.SetActive(isRunning);
        bottomPanelSelected.Object.SetActive(!isRunning);
        if (isRunning)
            bottomPanelProgress.SetCurrentResearch(button?.GetResearch() ?? ResearchUtils.GetCurrentResearch());
        else
            bottomPanelSelected.SetSelected(button!);
        if (button != null)
            EngineUIUtils.ScrollToObject(scrollViewArea, button.UIRect!);
    }

    private void ShowRequirements()
    {
        foreach (ResearchButton button in buttonRows.Rows)
            button.Refresh();
        foreach (ResearchLink link in linkRows.Rows)
            link.Refresh();
    }

    /// <summary>Begins at the wanted research, else where the player can go on. The tree has to have its size by then.</summary>
    private IEnumerator<Wait> FindPlace()
    {
        yield return Wait.EndOfFrame;
        isNew = false;
        if (wanted != null)
            SetSelectedButton(GetButton(wanted));
        else if (buttonRows.Items.Where(CanGoOn).MinBy(place => place.Row) is { } first)
            EngineUIUtils.ScrollToObject(scrollViewArea, buttonRows.Find(first)!.UIRect!);

        bool CanGoOn(ResearchPlace place) => buttonRows.Find(place)!.State is ResearchState.Available or ResearchState.Learning;
    }
}
