namespace Solvane.Widgets.Localization;

public enum CityType
{
    home,
    outpost,
}

/// <summary>What stands at the heart of a city.</summary>
public enum CityCoreSubtype
{
    other,
    headquarters,
    outpost_harvest,
    outpost_strategic,
}

/// <summary>The tabs of the facility overview.</summary>
public enum OverviewPanelType
{
    combat, hero, drone, efficiency, productionSpeed, knowledge, deployment, world,
}
