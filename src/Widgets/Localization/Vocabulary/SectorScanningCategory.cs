namespace Solvane.Widgets.Localization;

/// <summary>The categories of the sector scan.</summary>
public enum SectorScanningCategory
{
    Tech, Alloy, Oil, Food, Neutronium, Shards, NeutroniumVein, Aliens, BlackOps, DownedDropship,
    CovertTestingStation = 10, Invader, Scavenger, HostileCrashSite, Megaship, TitanicStrider,
}
