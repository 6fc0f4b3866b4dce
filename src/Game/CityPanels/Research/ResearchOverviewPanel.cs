namespace Solvane.Game.CityPanels;

/// <summary>The laboratory: its fields of research, and what it works on.</summary>
public sealed class ResearchOverviewPanel : WindowPanel
{
    [Wired] private List<ResearchOverviewComponent> categories = [];
    [Wired] private ResearchProgressPanel progressPanel = null!;

    public ResearchOverviewPanel()
    {
        this.WhenRequirementsChange(Refresh);
        this.WhenMoneyChanges(Refresh);
        this.CloseWithLast(StructureType.ResearchLab);
        this.TellTutorials();
    }

    /// <summary>The button that opens a field of research.</summary>
    public Button? GetButton(ResearchCategoryType category) =>
        categories.Find(one => one.categoryType == category)?.Object.GetInChildren<Button>();

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        categories.ForEach(category => category.Refresh());
        progressPanel.SetCurrentResearch(ResearchUtils.GetCurrentResearch());
    }
}
