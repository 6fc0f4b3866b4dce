/*
 * Carries the state of one realm as keyed data: its identity and size, its times, its leaders, and
 * lists such as the realms that can be moved to. The From attributes name the key of each value. A
 * realm can be built from a RealmMold, whose values are copied in before population and age are
 * brought into range. CanRelocateTo answers from the realm's own list, while the two limits for
 * moving between realms are static and come from the server configuration, so they do not depend
 * on the instance.
 */
namespace Solvane.GameModel.Data;

public partial class Realm : GameData, INameable
{
    /// <summary>
    /// The last assignment has to follow CopyFrom, so that the raised values are the ones that
    /// stay. A population of -1 becomes 0, which is Low, and an age of -1 becomes New, so an
    /// unknown value can no longer be told from a real 0. Numbers above the named ones pass
    /// unchanged, as the casts do not check them.
    /// </summary>
    public Realm(RealmMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        // Below 0 the server has not said.
        (Population, Age) = ((RealmPopulation)Math.Max(0, mold._population), (RealmAge)Math.Max(0, mold._age));
    }

    [From("name")] public string Name { get; set; } = "";
    [From("uid")] public long UniqueId { get; set; }
    [From("channel")] public long Channel { get; set; }
    [From("size")] public int Size { get; set; }
    [From("territory")] public long TerritoryId { get; set; }
    [From("shutdown")] public bool Shutdown { get; set; }
    [From("shutdown_ts")] public long ShutdownTime { get; set; }
    [From("start_ts")] public long StartTime { get; set; }
    [From("spawn_locked")] public bool SpawnLocked { get; set; }
    /// <summary>
    /// Has no From key, unlike the properties around it.
    /// </summary>
    public bool LocationsLocked { get; set; }
    [From("pvp_challenges")] public bool PvPChallenges { get; set; }
    [From("_population")] public RealmPopulation Population { get; set; }
    [From("_age")] public RealmAge Age { get; set; }
    [From("_top_alliance")] public AllianceMold? TopAllianceMold { get; set; }
    [From("_top_player")] public PlayerMold? TopPlayerMold { get; set; }
    [From("_leader")] public PlayerMold? LeaderMold { get; set; }
    [From("_page")] public int Page { get; set; }
    [From("relocate_allowed")] public readonly List<RelocateRealm> relocateAllowed = [];
    [From("realm_age_offset")] public int RealmAgeOffset { get; set; }
    [From("broker")] public string? Broker { get; set; }
    [From("end_ts")] public long EndTime { get; set; }
    [From("end_processed")] public bool EndProcessed { get; set; }
    [From("winner_overwrite_uid")] public long WinnerOverwriteUid { get; set; }
    [From("maintenance")] public bool Maintenance { get; set; }
    [From("assigned_realms")] public readonly List<AssignedRealm> assignedRealms = [];
    [From("tier")] public int Tier { get; set; }
    [From("node_count")] public int NodeCount { get; set; }
    [From("node_points")] public int NodePoints { get; set; }
    [From("revenue_last_week")] public int RevenueLastWeek { get; set; }
    [From("challenge_plan_ignore_ts")] public int ChallengePlanIgnoreTs { get; set; }
    [From("territory_seasons")] public readonly List<ActivePeriod> territorySeasons = [];
    [From("position_bonuses")] public readonly List<ChallengePositionBonus> positionBonuses = [];
    [From("force_heatmap_generation")] public bool ForceHeatmapGeneration { get; set; }
    [From("last_challenge_plan_subtype")] public string? LastChallengePlanSubtype { get; set; }
    [From("current_challenge_plan_week")] public int CurrentChallengePlanWeek { get; set; }
    [From("current_overwrite_schedule_week")] public int CurrentOverwriteScheduleWeek { get; set; }

    /// <summary>The headquarters level from which players move between realms like everyone else.</summary>
    public static int GetMaxCrossRealmLevel() => ServerConfigKeys.CrossRealmLevel.Value;

    public string? GetName() => Name;

    /// <summary>Below 1 there is no limit.</summary>
    public static int GetMaxCrossRealmPowerLimit() => ServerConfigKeys.CrossRealmPower.Value;

    /// <summary>
    /// Compares the uid with the entries one by one. An empty list allows no realm, and the realm's
    /// own uid gets no special treatment.
    /// </summary>
    public bool CanRelocateTo(long realmUid) => relocateAllowed.Exists(one => one.Realm == realmUid);
}
