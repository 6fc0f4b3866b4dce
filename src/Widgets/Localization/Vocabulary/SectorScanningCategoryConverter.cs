/*
 * Translates a category of the sector scan into the kind of map location to search for. Get reads
 * a fixed table and answers Unknown, with an error in the log, for a category that has no row.
 */
using static Solvane.Widgets.Localization.WorldLocationBaseType;

namespace Solvane.Widgets.Localization;

/// <summary>What each category of the sector scan looks for.</summary>
public static class SectorScanningCategoryConverter
{
    /// <summary>
    /// The keys carry their enum's name because members such as Aliens and Invader exist in both
    /// enums. A cast can't replace the table, as the numbers differ: Tech is 0, AbandonedWarehouse
    /// 4.
    /// </summary>
    private static readonly Dictionary<SectorScanningCategory, WorldLocationBaseType> targets = new()
    {
        [SectorScanningCategory.Tech] = AbandonedWarehouse,
        [SectorScanningCategory.Alloy] = AlloyMine,
        [SectorScanningCategory.Oil] = OilField,
        [SectorScanningCategory.Food] = Farm,
        [SectorScanningCategory.Neutronium] = NeutroniumMeteor,
        [SectorScanningCategory.Shards] = ShardSector,
        [SectorScanningCategory.NeutroniumVein] = NeutroniumVein,
        [SectorScanningCategory.Aliens] = Aliens,
        [SectorScanningCategory.BlackOps] = BlackOpsSector,
        [SectorScanningCategory.DownedDropship] = CrashedDropship,
        [SectorScanningCategory.CovertTestingStation] = CovertTestingStation,
        [SectorScanningCategory.Invader] = Invader,
        [SectorScanningCategory.Scavenger] = Scavengers,
        [SectorScanningCategory.HostileCrashSite] = HostileCrashSite,
        [SectorScanningCategory.Megaship] = RaidMegaship,
        [SectorScanningCategory.TitanicStrider] = RaidTitanicStrider,
    };

    public static WorldLocationBaseType Get(SectorScanningCategory scanningCategory)
    {
        if (targets.TryGetValue(scanningCategory, out var target))
            return target;
        // Logged and not thrown, so callers must be ready for Unknown.
        LogUtils.LogError($"Scanning Category not handled {scanningCategory}");
        return Unknown;
    }
}
