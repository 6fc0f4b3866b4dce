namespace Solvane.Widgets.Localization;

/// <summary>What a location of the world map is, whatever its level.</summary>
public enum WorldLocationBaseType
{
    Unknown, Farm, OilField, AlloyMine, AbandonedWarehouse, NeutroniumMeteor, NeutroniumVein, Aliens, ShardSector, MissileSilo,
    BlackOpsSector = 10, CrashedDropship, CovertTestingStation, Invader, Scavengers, HostileCrashSite, Mothership, RaidMegaship,
    RaidTitanicStrider,
}
