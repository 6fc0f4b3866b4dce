/*
 * Describes marches and their results in language keys and sprite names. The tables are keyed by
 * march intent, carrier class or combat result, and the methods mostly read one table and add a
 * fallback for values without a row. Carrier pictures are put together instead: the overload with
 * a direction serves the map and chooses between dropships and trucks, while the one with a level
 * and a class serves the hangar and accepts only levels that have a picture.
 */
using static Solvane.GameModel.Data.MarchIntent;

namespace Solvane.Widgets.Localization;

public static partial class EnumUtils
{
    /// <summary>The last level with a look of its own.</summary>
    public const int HighestCarrierPicture = 6;

    /// <summary>
    /// A row may list several intents that share one key. Those under "interacting_text" get the
    /// same text as an intent without a row, as GetMarchObjectiveName falls back to that key.
    /// </summary>
    private static readonly TextKeys<MarchIntent> marchObjectives = new()
    {
        { AttackScout, "scout_text" },
        { [AttackMarch, AttackPlayerRaid, AttackPlayerDestroy, AttackPlayerCapture, AttackNpc, AttackNpcCapturable], "attack_text" },
        { Assist, "assist_text" },
        { Delivery, "trade_text" },
        { Gather, "gathering_text" },
        { Contest, "contest_text" },
        { Transfer, "transfer_text" },
        { Build, "build_text" },
        { Secure, "secure_text" },
        { JoinRally, "rally_join_text" },
        { MarchIntent.Rally, "rally_text" },
        {
            [Prisoner, Hunt, AttackTerritoryNode, Collect, Reinforce, Assault], "interacting_text"
        },
    };

    /// <summary>
    /// Several intents share a picture, such as the three with "icon_target", so a sprite does not
    /// lead back to one intent. AttackTerritoryNode, Collect, Reinforce and Assault have no row and
    /// receive the fallback of GetMarchObjectiveSpriteName, the same picture as Transfer and
    /// Prisoner.
    /// </summary>
    private static readonly SubtypeTable<MarchIntent> marchSprites = new()
    {
        { AttackScout, "icon_scout" },
        { AttackMarch, "icon_target" },
        { AttackPlayerRaid, "icon_raid" },
        { AttackPlayerDestroy, "icon_destroy" },
        { AttackPlayerCapture, "icon_capturehero" },
        { AttackNpc, "icon_target" },
        { AttackNpcCapturable, "icon_target" },
        { Assist, "icon_reinforce" },
        { Delivery, "icon_trade" },
        { Gather, "icon_collect" },
        { Contest, "icon_contest" },
        { Transfer, "icon_trooptransfer" },
        { Prisoner, "icon_trooptransfer" },
        { Build, "icon_build" },
        { Secure, "icon_secure" },
        { JoinRally, "icon_rally" },
        { MarchIntent.Rally, "icon_rally" },
        { Hunt, "icon_invader" },
    };

    /// <summary>
    /// GetBattleReportMarchDisplayIntent checks for a row here before it asks for the text, so all
    /// other intents show an empty string.
    /// </summary>
    private static readonly TextKeys<MarchIntent> battleReportIntents = new()
    {
        { AttackPlayerRaid, "march_intent_raid_caps" },
        { AttackPlayerDestroy, "march_intent_destroy_caps" },
        { AttackPlayerCapture, "march_intent_capture" },
        { MarchIntent.Rally, "march_intent_rally" },
    };

    /// <summary>
    /// Build and Peace are left out because they are drawn as trucks and have no class.
    /// GetCarrierSpriteName relies on this order: it deals with both before it asks for a class to
    /// put into a dropship's name.
    /// </summary>
    private static readonly SubtypeTable<CarrierType> carriers = new(OnUnknown.Answer(CarrierType.Generic))
    {
        { CarrierType.Generic, "generic" },
        { CarrierType.Combat, "combat" },
        { CarrierType.Speed, "speed" },
        { CarrierType.Contest, "contest" },
        { CarrierType.Cargo, "cargo" },
    };

    private static readonly SubtypeTable<CombatResultSprites> battleReportSprites = new()
    {
        { CombatResultSprites.DefeatIcon, "notifications_battlereport_icon_defeat" },
        { CombatResultSprites.DefeatBanner, "notifications_battlereport_header_defeat" },
        { CombatResultSprites.DrawIcon, "notifications_battlereport_icon_draw" },
        { CombatResultSprites.DrawBanner, "notifications_battlereport_header_draw" },
        { CombatResultSprites.VictoryIcon, "notifications_battlereport_icon_victory" },
        { CombatResultSprites.VictoryBanner, "notifications_battlereport_header_victory" },
        { CombatResultSprites.SmallBannerDraw, "notifications_combat_banner_draw" },
        { CombatResultSprites.SmallBannerDefeat, "notifications_combat_banner_defeat" },
        { CombatResultSprites.SmallBannerVictory, "notifications_combat_banner_victory" },
    };

    /// <summary>
    /// Only the three icons have a picture here; the banners exist just for battle reports, so
    /// GetNotificationResultsSpriteName finds nothing for them.
    /// </summary>
    private static readonly SubtypeTable<CombatResultSprites> notificationSprites = new()
    {
        { CombatResultSprites.DefeatIcon, "notifications_battlelog_icon_defeat" },
        { CombatResultSprites.DrawIcon, "notifications_battlelog_icon_draw" },
        { CombatResultSprites.VictoryIcon, "notifications_battlelog_icon_victory" },
    };

    /// <summary>The language key of what a march is up to.</summary>
    public static string GetMarchObjectiveName(MarchIntent marchIntent) => marchObjectives.Key(marchIntent) ?? "interacting_text";

    public static string GetMarchObjectiveSpriteName(MarchIntent marchIntent) => marchSprites.Find(marchIntent) ?? "icon_trooptransfer";

    /// <summary>The word for an attack in the head of its battle report; empty for marches without one.</summary>
    public static string? GetBattleReportMarchDisplayIntent(MarchIntent marchIntent) =>
        battleReportIntents.Key(marchIntent) == null ? "" : battleReportIntents.Text(marchIntent);

    /// <summary>
    /// A subtype that is not in the table counts as Generic, and the result is never Build or
    /// Peace, as neither has a row.
    /// </summary>
    public static CarrierType GetCarrierType(string? subType) => carriers.Get(subType);

    /// <summary>The class of a carrier; null for the two trucks.</summary>
    public static string? GetCarrierSubtype(CarrierType carrierType) => carriers.Find(carrierType);

    /// <summary>How a carrier looks while it moves over the map.</summary>
    /// <param name="forward">False for the picture from behind.</param>
    public static string GetCarrierSpriteName(CarrierType carrierType, int level, bool forward) => carrierType switch
    {
        CarrierType.Generic => GetDropshipSpriteName("", 0, forward),
        CarrierType.Build => GetTruckSpriteName("truck_mcv", forward),
        CarrierType.Peace => GetTruckSpriteName("truck_white_flag", forward),
        _ when GetCarrierSubtype(carrierType) is { } carrierClass => GetDropshipSpriteName("_" + carrierClass, level, forward),
        _ => "dropship_0",
    };

    /// <summary>
    /// The level is written as given. Combat at level 3 arrives with the postfix "_combat" and
    /// gives "dropship_3_combat", or "dropship_3_combat_back" from behind; Generic passes no
    /// postfix and level 0, which gives "dropship_0".
    /// </summary>
    public static string GetDropshipSpriteName(string postfix, int level, bool forward) =>
        $"dropship_{level}{postfix}{(forward ? "" : "_back")}";

    /// <summary>
    /// Trucks have no level, and their picture from behind ends in "_b" rather than "_back", as in
    /// "truck_mcv_b".
    /// </summary>
    public static string GetTruckSpriteName(string prefix, bool forward) => forward ? prefix : prefix + "_b";

    /// <summary>How a carrier looks in the hangar.</summary>
    public static string GetCarrierSpriteName(int level, string carrierClass) =>
        level is >= 1 and <= HighestCarrierPicture ? $"dropship_{level}_{carrierClass}" : "dropship_0";

    /// <summary>
    /// Uses the hangar overload: level 4 of class "speed" gives "dropship_4_speed", while level 0
    /// or 7 lies outside 1 to HighestCarrierPicture and gives "dropship_0".
    /// </summary>
    public static string GetCarrierSpriteName(Carrier carrier) => GetCarrierSpriteName(carrier.Level, carrier.subtype);

    /// <summary>
    /// Battle reports and notifications draw the same result differently: DefeatIcon is
    /// "notifications_battlereport_icon_defeat" here but "notifications_battlelog_icon_defeat" in
    /// the method below.
    /// </summary>
    public static string? GetCombatResultsSpriteName(CombatResultSprites combatResultSprites) =>
        battleReportSprites.Find(combatResultSprites);

    public static string? GetNotificationResultsSpriteName(CombatResultSprites combatResultSprites) =>
        notificationSprites.Find(combatResultSprites);
}
