namespace Solvane.Widgets.Localization;

/// <summary>What a location of the world map is, whatever its level.</summary>
public enum WorldLocationBaseType
{
    Unknown, Farm, OilField, AlloyMine, AbandonedWarehouse, NeutroniumMeteor, NeutroniumVein, Aliens, ShardSector, MissileSilo,
    BlackOpsSector = 10, CrashedDropship, CovertTestingStation, Invader, Scavengers, HostileCrashSite, Mothership, RaidMegaship,
    RaidTitanicStrider,
}

/// <summary>The categories of the sector scan.</summary>
public enum SectorScanningCategory
{
    Tech, Alloy, Oil, Food, Neutronium, Shards, NeutroniumVein, Aliens, BlackOps, DownedDropship,
    CovertTestingStation = 10, Invader, Scavenger, HostileCrashSite, Megaship, TitanicStrider,
}
