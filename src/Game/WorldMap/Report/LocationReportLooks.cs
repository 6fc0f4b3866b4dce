/*
 * Works out from a location's base type, subtype and level which pictures and which synopsis its
 * report gets. Of is the way in: it asks GetPictures for the three sprites and takes the text from
 * one of two tables, invasions for alien places that are no landmarks and synopses for the other
 * kinds. A kind without an entry gets null pictures and the synopsis of an invaded city.
 */
using static Solvane.Widgets.Localization.WorldLocationBaseType;

namespace Solvane.Game.WorldMap;

/// <summary>How a hostile place is shown and told of. Null pictures are left as they are.</summary>
public sealed record LocationReportLooks(Sprite? Picture, Sprite? Icon, Sprite? Background, string Synopsis)
{
    /// <summary>From here on aliens look most dangerous.</summary>
    private const int DangerousLevel = 8;

    /// <summary>
    /// Used for both the synopsis and the pictures, so a change here moves both.
    /// </summary>
    private const string Hive = "alien_hive";

    /// <summary>What aliens have done, by a part of the subtype. The last one goes for the rest.</summary>
    private static readonly (string Part, string Key)[] invasions =
    [
        (Hive, "alien_report_hive_synopsis"),
        ("invasion_ufo_landing_site", "alien_report_crashed_ufo_synopsis"),
        ("invasion_invaded_city", "alien_report_invaded_city_synopsis"),
        ("invasion_bastion", "alien_report_bastion_synopsis"),
        ("", "alien_report_crashed_ufo_synopsis"),
    ];

    /// <summary>
    /// Aliens have no entry here, so an alien landmark ends up with the fallback text in Of.
    /// </summary>
    private static readonly TextKeys<WorldLocationBaseType> synopses = new()
    {
        { BlackOpsSector, "black_ops_synopsis" },
        { CrashedDropship, "crashed_dropship_synopsis" },
        { CovertTestingStation, "covert_testing_station_synopsis" },
        { Scavengers, "scavenging_activity_synopsis" },
        { HostileCrashSite, "hostile_crash_site_synopsis" },
        { RaidMegaship, "alien_megaship_description_text" },
        { RaidTitanicStrider, "alien_titanic_strider_description_text" },
    };

    public static LocationReportLooks Of(Location location)
    {
        WorldLocationBaseType kind = EnumUtils.GetWorldLocationBaseType(location.subtype);
        (Sprite? picture, Sprite? icon, Sprite? background) = GetPictures(kind, location);
        // Find takes the first entry that fits, so the order of invasions counts: a subtype that
        // holds both alien_hive and invasion_bastion is told of as a hive.
        string synopsis = kind == Aliens && !location.IsLandmark()
            ? LanguageContext.GetText(Array.Find(invasions, one => Is(location, one.Part)).Key)
            : synopses.Text(kind) ?? LanguageContext.GetText("alien_report_invaded_city_synopsis");
        return new LocationReportLooks(picture, icon, background, synopsis);
    }

    private static (Sprite? Picture, Sprite? Icon, Sprite? Background) GetPictures(WorldLocationBaseType kind, Location location)
    {
        MarchResources all = ResourceManager.GetMarchResources();
        // The hive arm has to stand before the level arms, or a hive of level 8 would look like
        // any dangerous alien place. Other alien places change only their background with the
        // level: 7 gets the plain one, 8 the Max one. The last arm gives three nulls.
        return kind switch
        {
            Aliens when Is(location, Hive) => (all.backgroundAlien, all.iconHive, all.iconAlienHiveBackgroundMax),
            Aliens when location.Level >= DangerousLevel => (all.backgroundAlien, all.iconAlien, all.iconAlienBackgroundMax),
            Aliens => (all.backgroundAlien, all.iconAlien, all.iconAlienBackground),
            BlackOpsSector => (all.backgroundBlackOps, all.iconBlackOps, all.iconBlackOpsBackground),
            CrashedDropship => (all.backgroundCrashedDropship, all.iconCrashedDropship, all.iconCrashedDropshipBackground),
            CovertTestingStation => (all.backgroundBlackOps, all.iconCovertTestingStationCropped, all.iconBlackOpsBackground),
            Scavengers => (all.backgroundScavengers, all.iconScavengers, all.iconScavengersBackground),
            HostileCrashSite => (all.backgroundCrashSite, all.iconCrashedDropshipHighCrop, all.iconHostileCrashSiteBackground),
            RaidMegaship => (all.backgroundRaid, all.iconAlienMegaship, all.iconRaidMegaship),
            RaidTitanicStrider => (all.backgroundTitanicRaid, all.iconAlienStrider, all.iconAlienStrider),
            _ => default,
        };
    }

    /// <summary>
    /// The match is case-sensitive and may lie anywhere in the subtype.
    /// </summary>
    private static bool Is(Location location, string part) => location.subtype.Contains(part, StringComparison.Ordinal);
}
