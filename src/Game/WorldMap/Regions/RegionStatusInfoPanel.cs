namespace Solvane.Game.WorldMap;

/// <summary>Explains what a region's population means for whoever wants to live there, and why it may be closed.</summary>
public sealed class RegionStatusInfoPanel : WindowPanel
{
    [Wired] private UIRect closedPanel = null!;

    /// <summary>One for each band of the population, in its order.</summary>
    [Wired] private List<UIRect> populationPanels = [];

    public override bool BlockInput => true;

    public void Init(bool isClosed, RealmPopulation population)
    {
        closedPanel.Object.SetActive(isClosed);
        foreach (var (index, panel) in populationPanels.Index())
            panel.Object.SetActive(index == (int)population);
    }

    private void BackOnClick() => ActivityManager.Back(true);
}
