/*
 * Holds the wired pictures and materials for marches, cities and locations, and chooses among them
 * by intent, location subtype, city or alien level. Texts come from two static tables that need no
 * instance, while the icon methods read the fields of the loaded asset.
 * ResourceManager.GetMarchResources loads that asset under the name of this class, so renaming one
 * means renaming the other. The null! on the fields only quiets the compiler: a picture left
 * unwired comes back as null from methods that promise one.
 */
using static Solvane.GameModel.Data.MarchIntent;

namespace Solvane.Widgets.Pictures;

/// <summary>How marches, cities and places look in lists and windows, and what marches are called there.</summary>
public sealed class MarchResources : DataAsset
{
    /// <summary>From this level on aliens look worse, on the map and in windows.</summary>
    public const int StrongAliens = 8;

    /// <summary>
    /// Entries in brackets give several intents one key, so Collect and Assault read the same. An
    /// intent added to the enum needs an entry here and an arm in GetIconForMarch, since the two
    /// are kept apart: Prisoner has its own text but takes the fallback icon.
    /// </summary>
    private static readonly TextKeys<MarchIntent> operations = new()
    {
        { AttackScout, "march_intent_scout" },
        { AttackMarch, "march_intent_combat" },
        { AttackPlayerRaid, "march_intent_combat_raid" },
        { AttackPlayerDestroy, "march_intent_combat_destroy" },
        { AttackPlayerCapture, "march_intent_combat_capture_hero" },
        { [AttackNpc, AttackNpcCapturable], "march_intent_combat_enemies" },
        { Assist, "march_intent_reinforce" },
        { Delivery, "march_intent_trade" },
        { Gather, "march_intent_gather" },
        { Contest, "contest_text" },
        { Transfer, "march_intent_troop_transfer" },
        { Prisoner, "march_intent_prisoner_capture" },
        { Build, "march_intent_build" },
        { Secure, "march_intent_secure" },
        { JoinRally, "march_intent_join_rally" },
        { MarchIntent.Rally, "march_intent_rally" },
        { Hunt, "march_intent_hunt" },
        { [AttackTerritoryNode, Collect, Reinforce, Assault], "march_intent_default" },
    };

    /// <summary>
    /// Holds only the three attacks with a special aim. AttackScout and AttackMarch have an
    /// operation text above but no description.
    /// </summary>
    private static readonly TextKeys<MarchIntent> descriptions = new()
    {
        { AttackPlayerRaid, "march_intent_description_raid" },
        { AttackPlayerDestroy, "march_intent_description_destroy" },
        { AttackPlayerCapture, "march_intent_description_capture_hero" },
    };

    // Wide pictures behind the head of a window.
    [Wired] public Sprite backgroundCombat = null!;
    /// <summary>
    /// No method here chooses among these backgrounds; callers read the fields themselves.
    /// </summary>
    [Wired] public Sprite backgroundAlien = null!;
    [Wired] public Sprite backgroundBlackOps = null!;
    [Wired] public Sprite backgroundCrashedDropship = null!;
    [Wired] public Sprite backgroundCrashSite = null!;
    [Wired] public Sprite backgroundFriendly = null!;
    [Wired] public Sprite backgroundMonster = null!;
    [Wired] public Sprite backgroundScavengers = null!;
    [Wired] public Sprite backgroundRaid = null!;
    [Wired] public Sprite backgroundTitanicRaid = null!;
    [Wired] public Sprite deployHeroBackground = null!;
    [Wired] public Sprite deployHeroUnavailableBackground = null!;

    // What a march is up to, and whom it meets.
    [Wired] public Sprite iconScout = null!;
    /// <summary>
    /// Also the fallback of GetIconForMarch: AttackMarch, AttackPlayerRaid, Prisoner, Collect and
    /// other intents without an arm end here.
    /// </summary>
    [Wired] public Sprite iconRaid = null!;
    [Wired] public Sprite iconDestroy = null!;
    [Wired] public Sprite iconCaptureHero = null!;
    /// <summary>
    /// Stands for Assist. The Reinforce intent has no arm and gets iconRaid instead.
    /// </summary>
    [Wired] public Sprite iconReinforce = null!;
    [Wired] public Sprite iconTrade = null!;
    [Wired] public Sprite iconGather = null!;
    [Wired] public Sprite iconContest = null!;
    [Wired] public Sprite iconTransfer = null!;
    [Wired] public Sprite iconBuild = null!;
    [Wired] public Sprite iconSecure = null!;
    [Wired] public Sprite iconRally = null!;
    [Wired] public Sprite iconNap = null!;
    [Wired] public Sprite iconHunt = null!;
    /// <summary>
    /// Replaces iconHunt when the subtype of a Hunt contains "ufo" in lower case; the comparison is
    /// ordinal, so "UFO" does not match.
    /// </summary>
    [Wired] public Sprite iconUfo = null!;
    /// <summary>
    /// Serves both as the icon of ordinary dens and as the answer for a location that is missing or
    /// has no icon of its own.
    /// </summary>
    [Wired] public Sprite iconAlien = null!;
    /// <summary>
    /// Comes only from GetAlienLook, for subtypes containing "alien_hive". GetIconForMarch has no
    /// case for hives.
    /// </summary>
    [Wired] public Sprite iconHive = null!;
    [Wired] public Sprite iconBlackOps = null!;
    /// <summary>
    /// March icons use this flat variant; iconBlackOps is left to callers that read it directly.
    /// </summary>
    [Wired] public Sprite iconBlackOpsFlat = null!;
    [Wired] public Sprite iconCrashedDropship = null!;
    /// <summary>
    /// Shared by CrashedDropship and HostileCrashSite, so a march icon does not tell the two apart.
    /// </summary>
    [Wired] public Sprite iconCrashedDropshipFlat = null!;
    [Wired] public Sprite iconCrashedDropshipHighCrop = null!;
    [Wired] public Sprite iconCovertTestingStation = null!;
    [Wired] public Sprite iconCovertTestingStationCropped = null!;
    [Wired] public Sprite iconScavengers = null!;
    [Wired] public Sprite iconAlienMegaship = null!;
    [Wired] public Sprite iconAlienStrider = null!;
    [Wired] public Sprite iconRaidMegaship = null!;
    [Wired] public Sprite iconNuke = null!;
    [Wired] public Sprite iconMissiles = null!;
    [Wired] public Sprite iconMothership = null!;

    // Cities.
    [Wired] public Sprite iconCity = null!;
    /// <summary>
    /// The fallback for outposts, also when the city has no outpost structure to ask.
    /// </summary>
    [Wired] public Sprite iconOutpostStrategic = null!;
    [Wired] public Sprite iconOutpostHarvest = null!;
    [Wired] public Sprite iconDropship = null!;
    [Wired] public Sprite iconMonster = null!;
    [Wired] public Sprite worldIconCity = null!;
    [Wired] public Sprite worldIconAlliance = null!;
    [Wired] public Sprite worldIconNAP = null!;

    // Behind these icons.
    [Wired] public Sprite iconCityBackground = null!;
    /// <summary>
    /// Harvest and strategic outposts share this one; only the icon in front differs.
    /// </summary>
    [Wired] public Sprite iconOutpostBackground = null!;
    /// <summary>
    /// For dens below StrongAliens: level 7 still gets this one, level 8 the next.
    /// </summary>
    [Wired] public Sprite iconAlienBackground = null!;
    [Wired] public Sprite iconAlienBackgroundMax = null!;
    /// <summary>
    /// Hives get this at every level, so a hive of level 1 has it too.
    /// </summary>
    [Wired] public Sprite iconAlienHiveBackgroundMax = null!;
    [Wired] public Sprite iconBlackOpsBackground = null!;
    [Wired] public Sprite iconCrashedDropshipBackground = null!;
    [Wired] public Sprite iconScavengersBackground = null!;
    [Wired] public Sprite iconHostileCrashSiteBackground = null!;
    [Wired] public Sprite iconOutpostBuildslotUnavailable = null!;
    [Wired] public Sprite iconOutpostBuildslotAvailable = null!;

    // Dropships of friends and enemies.
    [Wired] public Sprite dropShipDividerFriendly = null!;
    [Wired] public Sprite dropShipDividerUnfriendly = null!;
    [Wired] public Sprite dropShipDividerNap = null!;
    [Wired] public Sprite dropShipShadowFriendly = null!;
    [Wired] public Sprite dropShipShadowUnfriendly = null!;

    // Other colours for a picture of the defender's side.
    [Wired] public Material defenderHueShift = null!;
    [Wired] public Material alienHueShift = null!;
    [Wired] public Material blackOpsHueShift = null!;

    /// <summary>
    /// The intent alone decides the text, whereas the icon of an AttackNpc or Hunt also depends on
    /// where the march goes.
    /// </summary>
    public static string? GetOperationText(MarchIntent intent) => operations.Text(intent);

    /// <summary>What an attack on a player is good for; null for other marches.</summary>
    public static string? GetOperationDescription(MarchIntent intent) => descriptions.Text(intent);

    /// <param name="intent">What the march is up to.</param>
    /// <param name="locationSubtype">Where it goes; null when that is no location.</param>
    public Sprite GetIconForMarch(MarchIntent intent, string? locationSubtype) => intent switch
    {
        AttackScout => iconScout,
        AttackPlayerDestroy => iconDestroy,
        AttackPlayerCapture => iconCaptureHero,
        AttackNpc or AttackNpcCapturable => GetIconForLocation(locationSubtype),
        Assist => iconReinforce,
        Delivery => iconTrade,
        Gather => iconGather,
        Contest => iconContest,
        Transfer => iconTransfer,
        Build => iconBuild,
        Secure => iconSecure,
        JoinRally or MarchIntent.Rally => iconRally,
        Hunt => locationSubtype?.Contains("ufo", StringComparison.Ordinal) == true ? iconUfo : iconHunt,
        _ => iconRaid,
    };

    /// <summary>
    /// Uses the same outpost test as GetCityIcon, which keeps background and icon matched.
    /// </summary>
    public Sprite GetCityBackground(City city) => city.IsOutpost() ? iconOutpostBackground : iconCityBackground;

    /// <summary>
    /// Plain cities are settled first, so the structure is only looked up for outposts. A null
    /// structure makes the comparison with true fail and ends at the strategic icon.
    /// </summary>
    public Sprite GetCityIcon(City city) =>
        !city.IsOutpost() ? iconCity
        : city.GetOutpostStructure()?.IsHarvestOutpost() == true ? iconOutpostHarvest
        : iconOutpostStrategic;

    /// <summary>A den of aliens, and what is behind its icon.</summary>
    public (Sprite Background, Sprite Icon) GetAlienLook(string subtype, int level) =>
        subtype.Contains("alien_hive", StringComparison.Ordinal)
            ? (iconAlienHiveBackgroundMax, iconHive)
            : (level < StrongAliens ? iconAlienBackground : iconAlienBackgroundMax, iconAlien);

    /// <summary>
    /// Null and empty are answered before the subtype is turned into a base type, so the lookup is
    /// given real text only. An AttackNpc with a null subtype gets iconAlien, as does a base type
    /// without an arm.
    /// </summary>
    private Sprite GetIconForLocation(string? subtype) =>
        string.IsNullOrEmpty(subtype) ? iconAlien : EnumUtils.GetWorldLocationBaseType(subtype) switch
        {
            WorldLocationBaseType.BlackOpsSector => iconBlackOpsFlat,
            WorldLocationBaseType.CrashedDropship or WorldLocationBaseType.HostileCrashSite => iconCrashedDropshipFlat,
            WorldLocationBaseType.CovertTestingStation => iconCovertTestingStation,
            WorldLocationBaseType.Scavengers => iconScavengers,
            _ => iconAlien,
        };
}
