namespace Solvane.Game.CityPanels;

/// <summary>What windows of all areas ask about the city's structures.</summary>
public static class StructureUtils
{
    /// <summary>What the builders work on in the city that is shown; the first one when there are several.</summary>
    public static Structure? GetCurrentlyUpgradingBuilding() => Player.GetCurrentHome()?.structures.Find(one => one.IsUpgrading());
}
