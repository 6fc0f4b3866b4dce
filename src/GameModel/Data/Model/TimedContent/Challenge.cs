/*
 * Describes one timed challenge: when it runs, who may take part, what earns points and what can
 * be won or bought. The other part of the class holds the point weights and picks the bracket and
 * position bonus from the lists here. Activity is worked out from the server clock at each call,
 * for the whole challenge and for single targets within it.
 */
namespace Solvane.GameModel.Data;

public partial class Challenge : GameData
{
    [From("uid")] public long UniqueId { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("short_name")] public string ShortName { get; set; } = "";
    [From("start_ts")] public long StartTime { get; set; }
    [From("end_ts")] public long EndTime { get; set; }
    [From("processed")] public bool Processed { get; set; }
    [From("require_alliance")] public bool RequireAlliance { get; set; }
    [From("hidden_toplist")] public bool HiddenTopList { get; set; }
    [From("cross_realm")] public bool CrossRealm { get; set; }
    [From("point_source")] public ChallengePoint PointSource { get; set; }
    [From("group")] public ChallengeGroup Group { get; set; }
    [From("target_race")] public string? TargetRace { get; set; }
    /// <summary>
    /// Order matters: GetChallengeBracket takes the last entry that fits, so sorting could change
    /// the result where brackets overlap.
    /// </summary>
    [From("brackets")] public readonly List<ChallengeBracket> brackets = [];
    /// <summary>
    /// GetChallengePositionBonus takes the first entry that holds the position, so order decides
    /// between overlapping ones.
    /// </summary>
    [From("position_bonuses")] public readonly List<ChallengePositionBonus> positionBonuses = [];
    [From("purchases")] public readonly List<Purchase> purchases = [];
    [From("active_subtypes")] public readonly List<ActiveSubtype> activeSubtypes = [];
    [From("challenge_realms")] public readonly List<ChallengeRealm> challengeRealms = [];
    [From("double_rewards")] public bool DoubleRewards { get; set; }
    [From("realm_war")] public bool RealmWar { get; set; }
    [From("auto_spawned")] public bool AutoSpawned { get; set; }
    [From("duration")] public int Duration { get; set; }
    [From("log_capturables")] public bool LogCapturables { get; set; }
    [From("target_challenge_plan")] public string? TargetChallengePlan { get; set; }
    [From("no_toplist")] public bool NoToplist { get; set; }
    [From("shop_items")] public readonly List<ChallengeShopItem> shopItems = [];
    [From("require_territory_season")] public bool RequireTerritorySeason { get; set; }
    [From("donate_item_subtype")] public string? DonateItemSubtype { get; set; }
    [From("donate_reward")] public Reward? DonateReward { get; set; }
    public bool cachedDoubleReward;

    /// <summary>
    /// The start second counts and the end second does not, so a challenge whose two times are
    /// equal is never active.
    /// </summary>
    public bool IsActive() => StartTime <= TimerManager.GetServerTimeSeconds() && !IsFinished();

    public bool IsFinished() => TimerManager.GetServerTimeSeconds() >= EndTime;

    /// <summary>Whether the target counts now; of several entries for it only the first one is asked.</summary>
    public bool IsActiveSubtype(string targetSubtype) =>
        activeSubtypes.GetByTargetSubtype(targetSubtype)?.IsActive(SecondsSinceStart) == true;

    /// <summary>
    /// Tests the time on each entry for the target. With entries for seconds 0 to 100 and 200 to
    /// 300, second 250 gives the later one and second 150 gives null.
    /// </summary>
    public ActiveSubtype? GetActiveSubtype(string targetSubtype) =>
        activeSubtypes.Find(one => one.TargetSubtype == targetSubtype && one.IsActive(SecondsSinceStart));

    /// <summary>
    /// Negative before the start. The windows of ActiveSubtype are measured from here, so moving
    /// StartTime moves them too.
    /// </summary>
    private long SecondsSinceStart => TimerManager.GetServerTimeSeconds() - StartTime;
}
