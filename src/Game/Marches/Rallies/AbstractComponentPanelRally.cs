namespace Solvane.Game.Marches;

/// <summary>A rally in the list of the alliance's rallies.</summary>
public abstract class AbstractComponentPanelRally : Component
{
    protected static MarchResources Looks => ResourceManager.GetMarchResources()!;

    public abstract Rally GetRally();

    /// <summary>Shows the rally as it is now. It is called again whenever somebody has joined.</summary>
    public abstract void Init(Rally rally, RalliesOverviewPanel overview);

    protected void ShowTroops() => RallyTroopInformationPanel.Open(panel => panel.Init(GetRally(), showBackButton: true));
}
