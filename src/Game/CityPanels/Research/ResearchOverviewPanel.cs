namespace Solvane.Game.CityPanels;

/// <summary>The laboratory: its fields of research, and what it works on.</summary>
public sealed class ResearchOverviewPanel : WindowPanel
{
    [Wired] private List<ResearchOverviewComponent> categories = [];
    [Wired] private ResearchProgressPanel progressPanel = null!;

    public ResearchOverviewPanel() => this.Listen(hub => hub.ResearchEvent, (_, _) => Refresh());

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        categories.ForEach(category => category.Refresh());
        progressPanel.SetCurrentResearch(ResearchUtils.GetCurrentResearch());
    }
}
