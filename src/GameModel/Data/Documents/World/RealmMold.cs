/*
 * Document of a realm's whole state: identity, size, locks, challenges, season and war data, and
 * the leading alliance and players. It is plain data that becomes a Realm at runtime, and GetName
 * is its one piece of behaviour. Flags, numbers and time stamps on the same subject are
 * independent fields, so code that changes one has to keep its companions in step.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("realm", Runtime = typeof(Realm))]
public partial class RealmMold : JsonGameMold, INameable
{
    /// <summary>
    /// Bound to two keys, the field's own name and _name, so a document may use either spelling.
    /// </summary>
    [Key, Key("_name")] public string? name;
    [Key] public int size;
    [Key(Lenient)] public long uid;
    [Key(Lenient)] public long channel;
    [Key(Lenient)] public long territory;
    [Key(Lenient)] public bool shutdown;
    /// <summary>
    /// Kept apart from the shutdown flag; setting one does not touch the other.
    /// </summary>
    [Key(Lenient | Quiet)] public long shutdown_ts;
    [Key(Lenient | Quiet)] public long start_ts;
    [Key] public bool spawn_locked;
    [Key(Lenient)] public bool pvp_challenges;
    [Key] public bool maintenance;
    [Key] public bool lock_locations;
    [Key] public bool lock_3x3;
    [Key] public bool lock_5x5;
    /// <summary>
    /// A number beside the lock_5x5 flag, not derived from it. The same goes for disable_lock_3x3
    /// and lock_3x3.
    /// </summary>
    [Key(Lenient | Quiet)] public int disable_lock_5x5;
    [Key(Lenient | Quiet)] public int disable_lock_3x3;
    [Key(Lenient | Quiet)] public int enable_pvp_challenges;
    [Key] public RelocateRealmMold[]? relocate_allowed;
    [Key] public ChallengeListMold[]? challenge_lists;
    [Key] public ZoneMold[]? zones;
    /// <summary>
    /// Also bound to population without the underscore; both keys need the same leniency, so each
    /// states it.
    /// </summary>
    [Key(Lenient), Key("population", Lenient)] public int _population;
    [Key(Live)] public AllianceMold? _top_alliance;
    [Key(Live)] public PlayerMold? _top_player;
    [Key(Live)] public PlayerMold? _leader;
    [Key(Lenient)] public int _age;
    [Key(Lenient)] public int _page;
    [Key(Lenient | Quiet)] public long spawn_locked_ts;
    [Key] public ChallengeMold[]? initial_challenges;
    [Key] public bool ignore_exchanges;
    [Key] public int realm_age_offset;
    [Key(Lenient | Quiet)] public string? broker;
    [Key(Lenient | Quiet)] public long end_ts;
    [Key] public bool end_processed;
    [Key(Lenient | Quiet)] public long winner_overwrite_uid;
    [Key] public AssignedRealmMold[]? assigned_realms;
    [Key] public int tier;
    [Key] public int node_count;
    [Key] public int node_points;
    [Key(Lenient | Quiet)] public int revenue_last_week;
    [Key(Lenient | Quiet)] public int challenge_plan_ignore_ts;
    [Key] public ActivePeriodMold[]? territory_seasons;
    [Key] public ChallengePositionBonusMold[]? position_bonuses;
    [Key] public bool force_heatmap_generation;
    [Key(Lenient | Quiet)] public string? last_challenge_plan_subtype;
    [Key(Lenient | Quiet)] public int current_challenge_plan_week;
    [Key(Lenient | Quiet)] public int current_overwrite_schedule_week;

    /// <summary>Subtype of the realm that stands in where no particular one is named.</summary>
    public static readonly string DefaultRealmMold = "generic";

    public string? GetName() => name;
}
