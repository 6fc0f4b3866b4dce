/*
 * Sorts the subtypes of world locations into base types and finds their names for combat displays.
 * The table locations lists the known subtypes, and NameTargets runs through it once, during
 * static initialization, to give a language key to each subtype whose beginning stands in
 * targetNames. GetWorldLocationBaseType asks for landmarks before it looks into the table, while
 * FindWorldLocationBaseType uses the table alone. GetUnitTileName reads only the prepared names
 * and throws for a subtype without one.
 */
using static Solvane.Widgets.Localization.WorldLocationBaseType;

namespace Solvane.Widgets.Localization;

public static partial class EnumUtils
{
    /// <summary>
    /// Gives 40 subtypes, four for each level, from "covert_testing_station_1a" to
    /// "covert_testing_station_10d".
    /// </summary>
    private static readonly string[] covertTestingStations =
        [.. Enumerable.Range(1, 10).SelectMany(level => "abcd", (level, variant) => $"covert_testing_station_{level}{variant}")];

    /// <summary>
    /// A row holds either whole subtypes or a beginning with its first and last level, so Farm
    /// covers "farm_1" to "farm_12". A type may have several rows, as Aliens and Invader do, and
    /// their levels may overlap because the beginnings differ: level 8 exists both as an invaded
    /// city and as an alien hive.
    /// </summary>
    private static readonly SubtypeTable<WorldLocationBaseType> locations = new(
        OnUnknown.Error("Location type [{0}] not mapped to a sub type!", Unknown))
    {
        { Farm, "farm_", 1, 12 },
        { OilField, "oil_field_", 1, 12 },
        { AlloyMine, "alloy_mine_", 1, 12 },
        { AbandonedWarehouse, "abandoned_warehouse_", 1, 12 },
        { NeutroniumMeteor, "neutronium_meteor_", 1, 12 },
        { NeutroniumVein, "neutronium" },
        { Aliens, "invasion_ufo_landing_site_", 1, 5 },
        { Aliens, "invasion_invaded_city_", 6, 8 },
        { Aliens, "invasion_alien_hive_", 8, 10 },
        { Aliens, "invasion_alien_stronghold_11", "invasion_alien_nexus_12" },
        { Aliens, "invasion_bastion_", 9, 10 },
        { ShardSector, "shard_sector_", 1, 10 },
        { MissileSilo, "missile_silo" },
        { BlackOpsSector, "black_ops_sector_", 1, 12 },
        { CrashedDropship, "crashed_dropship_", 1, 9 },
        { CrashedDropship, "crashed_dropship_10a", "crashed_dropship_10b" },
        { CovertTestingStation, covertTestingStations },
        { Invader, "invader_", 1, 8 },
        { Invader, "invader_ufo_", 6, 10 },
        { Invader, "invader_plasma_strider_", 5, 13 },
        { Invader, "invader_xenosaur_10", "invader_xenosaur_15", "invader_xenosaur_20", "invader_xenosaur_25" },
        { Invader, "invader_evolved_xenosaur_25", "invader_evolved_xenosaur_30", "invader_evolved_xenosaur_35" },
        { Scavengers, "scavengers_sector_", 1, 12 },
        { HostileCrashSite, "specialized_hostile_crash_site_", 1, 15 },
        { Mothership, "mothership" },
        { RaidMegaship, "invader_alien_megaship_40", "invader_alien_megaship_45", "invader_alien_megaship_50" },
        { RaidTitanicStrider, "invader_titanic_strider_40", "invader_titanic_strider_45", "invader_titanic_strider_50" },
    };

    /// <summary>What combat displays call a location that has no document, by the beginning of its subtype.</summary>
    private static readonly (string Beginning, string Key)[] targetNames =
    [
        ("invasion_ufo_landing_site_", "ufo_landing_site_text"),
        ("invasion_invaded_city_", "invaded_city_text"),
        ("invasion_alien_", "hive_text"),
        ("invasion_bastion_", "mothership_text"),
        ("invader_alien_megaship_", "rally_activity_title_text"),
        ("invader_titanic_strider_", "rally_activity_title_text"),
        ("crashed_dropship_", "downed_dropship_text"),
        ("covert_testing_station_", "covert_testing_station_text"),
        ("black_ops_sector_", "blackopsteam_text"),
        ("scavengers_sector_", "scavenger_activity_text"),
        ("specialized_hostile_crash_site_", "hostile_crash_site_text"),
    ];

    /// <summary>
    /// These match a beginning in targetNames but get no name, so GetUnitTileName throws for them.
    /// They are compared as whole strings; a test by beginning would let the first one also exclude
    /// levels 10 to 15.
    /// </summary>
    private static readonly string[] namelessCrashSites =
        ["specialized_hostile_crash_site_1", "specialized_hostile_crash_site_2", "specialized_hostile_crash_site_3"];

    /// <summary>
    /// Has to stay below locations, targetNames and namelessCrashSites: static fields are
    /// initialized in the order of the text, and NameTargets reads all three.
    /// </summary>
    private static readonly TextKeys<string> targetNamesBySubtype = NameTargets();

    /// <summary>What a location is to the player. Aliens hold the landmarks until somebody settles there.</summary>
    public static WorldLocationBaseType GetWorldLocationBaseType(string? subtype) =>
        SharedLandmarkUtils.IsLocationLandmark(subtype) ? Aliens : locations.Get(subtype);

    /// <summary>What can be scanned for. Landmarks and the like are none of these kinds: they are just unknown.</summary>
    public static WorldLocationBaseType FindWorldLocationBaseType(string? subtype)
    {
        // The returned bool is dropped on purpose of the result: the out value is what the caller
        // gets, whether or not the subtype was found.
        locations.TryGet(subtype, out WorldLocationBaseType type);
        return type;
    }

    /// <summary>The language key of a location's name in combat displays.</summary>
    public static string GetUnitTileName(string? subtype) =>
        (subtype == null ? null : targetNamesBySubtype.Key(subtype))
        ?? throw new ArgumentException($"Subtype [{subtype}] not mapped to a ufo type!");

    private static TextKeys<string> NameTargets()
    {
        var names = new TextKeys<string>();
        // The type is ignored because the name depends on the subtype alone: Aliens are split
        // among four names, from landing sites to bastions.
        foreach (var (_, subtype) in locations)
        {
            // The first beginning that fits wins. If none does, as for "farm_1", Array.Find
            // returns a default tuple whose Key is null, and the subtype is left out.
            // "invasion_alien_" covers hives, the stronghold and the nexus alike.
            var key = Array.Find(targetNames, name => subtype.StartsWith(name.Beginning, StringComparison.Ordinal)).Key;
            if (key != null && !namelessCrashSites.Contains(subtype))
                names.Add(subtype, key);
        }

        return names;
    }
}
