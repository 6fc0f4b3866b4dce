namespace Solvane.Widgets.Localization;

/// <summary>The tabs of the facility overview.</summary>
public enum OverviewPanelType
{
    combat, hero, drone, efficiency, productionSpeed, knowledge, deployment, world,
}
