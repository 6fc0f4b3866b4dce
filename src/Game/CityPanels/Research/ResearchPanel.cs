namespace Solvane.Game.CityPanels;

/// <summary>The researches of one category as a tree. Below it stands the chosen one, else what is being researched.</summary>
public sealed class ResearchPanel : WindowPanel, IReusedPanel
{
    [Wired] private Label categoryName = null!;
    [Wired] private TreeView tree = null!;
    [Wired] private ResearchProgressPanel bottomPanelProgress = null!;
    [Wired] private ResearchSelectedPanel bottomPanelSelected = null!;

    private ResearchCategoryType category;
    private string? wanted;
    private bool isNew;

    public ResearchPanel()
    {
        this.Listen(hub => hub.ResearchEvent, (_, args) =>
        {
            tree.Refresh();
            bool isOver = args.EventType is ResearchEventType.ResearchCompleted or ResearchEventType.ResearchInstantCompleted;
            SetSelectedButton(isOver ? null : tree.Selected);
        });
        this.Follow(hub => hub.StructureEvent, Refresh);
        this.WhenMoneyChanges(Refresh);
        this.TellTutorials();
    }

    /// <summary>Begins what is selected.</summary>
    public Button StartButton => bottomPanelSelected.doResearchButton;

    /// <param name="shown">Its tree is shown.</param>
    /// <param name="selected">Chosen when the window opens.</param>
    public void Init(ResearchCategoryType shown, string? selected = null)
    {
        (category, wanted, isNew) = (shown, selected, true);
        categoryName.Text = ResearchUtils.GetName(category);
        tree.Fill(ResearchUtils.LayOut(ResearchUtils.GetResearches(category)), SetSelectedButton);
    }

    /// <summary>Opens the tree of a research and chooses it.</summary>
    public void GoTo(string subtype)
    {
        if (Choose(subtype))
            ActivityManager.NewActivity(this, false);
    }

    /// <summary>Prepares the tree of a research, in which that one is chosen; false without one.</summary>
    public bool Choose(string subtype)
    {
        if (MoldManager.Get()?.FindMold<ResearchMold>(subtype)?.category?.subtype is not { } category)
            return false;
        Init(EnumUtils.GetResearchCategoryType(category), subtype);
        return true;
    }

    public ResearchButton? GetButton(string subtype) => (ResearchButton?)tree.Find(subtype);

    public bool IsSelected(string subtype) => tree.Selected is { } selected && selected == GetButton(subtype);

    Action IReusedPanel.KeepSubject()
    {
        ResearchCategoryType shown = category;
        return () =>
        {
            Init(shown);
            isNew = false;
        };
    }

    protected override void HandleCreated() => tree.GroundClicked = () => SetSelectedButton(null);

    protected override void HandleEnabled()
    {
        tree.Refresh();
        SetSelectedButton(null);
        if (isNew)
            StartRoutine(FindPlace());
    }

    private void Refresh()
    {
        tree.Refresh();
        ShowSelected();
    }

    private void SetSelectedButton(TreeButton? button)
    {
        tree.Select(button);
        ShowSelected();
    }

    private void ShowSelected()
    {
        var chosen = (ResearchButton?)tree.Selected;
        bool isRunning = chosen == null || chosen.State == ResearchState.Learning;
        bottomPanelProgress.Object.SetActive(isRunning);
        bottomPanelSelected.Object.SetActive(!isRunning);
        if (isRunning)
            bottomPanelProgress.SetCurrentResearch(chosen?.GetResearch() ?? ResearchUtils.GetCurrentResearch());
        else
            bottomPanelSelected.SetSelected(chosen!);
    }

    /// <summary>Begins at the wanted research, else where the player can go on. The tree has to have its size by then.</summary>
    private IEnumerator<Wait> FindPlace()
    {
        yield return Wait.EndOfFrame;
        isNew = false;
        if (wanted != null)
            SetSelectedButton(GetButton(wanted));
        else
            tree.ScrollToFirst(button => ((ResearchButton)button).State is ResearchState.Available or ResearchState.Learning);
        IntroduceSpecialists();
    }

    /// <summary>Once, whichever way the player has come.</summary>
    private void IntroduceSpecialists()
    {
        if (category != ResearchCategoryType.Specialized || StoredSettings.SpecialistsIntroduced.Value)
            return;
        StoredSettings.SpecialistsIntroduced.Value = true;
        Notices.Tell("specialists_intro_title", "specialists_intro_message");
    }
}
