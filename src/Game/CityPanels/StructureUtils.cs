namespace Solvane.Game.CityPanels;

/// <summary>What windows of all areas ask about the city's structures.</summary>
public static class StructureUtils
{
    /// <summary>What the builders work on in the city that is shown. Of several works it is the one whose builder is free next.</summary>
    public static Structure? GetCurrentlyUpgradingBuilding() =>
        Player.GetCurrentHome()?.structures.Where(structure => structure.IsUpgrading())
            .MinBy(structure => structure.GetUpgradeTimeRemaining());
}
