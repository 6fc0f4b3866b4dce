/*
 * Holds an alliance's whole state as one document: identity, settings, members, territory,
 * rankings and lists of nested documents. Parsing, cloning and writing are generated from the
 * keys, and the document converts to Alliance. Only notifications take another way, through
 * ReadNotifications. A clone shares nested arrays and lists with its source, so replace such a
 * list rather than change it in place.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("alliance", Runtime = typeof(Alliance))]
public partial class AllianceMold : JsonGameMold, INameable
{
    /// <summary>
    /// Reading the key also sets hasUid, which tells a document without a uid from one that sent 0.
    /// </summary>
    [Key(Lenient, Sets = nameof(hasUid))] public long uid;
    public bool hasUid;
    [Key] public string? tag;
    [Key] public string? name;
    /// <summary>
    /// JSON null is accepted as a null text, so a description can be cleared.
    /// </summary>
    [Key(Lenient | OrNull)] public string? description;
    [Key(Lenient | OrNull)] public string? motd;
    [Key(Lenient)] public long motd_changed_ts;
    [Key] public string? language;
    [Key] public int icon;
    [Key] public int status;
    [Key] public int min_core_level;
    [Key] public int faction;
    [Key(Lenient)] public long realm;
    [Key(Lenient)] public long cache_xp;
    [Key(Lenient)] public long channel;
    [Key(Lenient | Quiet)] public long created_ts;
    [Key(Lenient | Quiet)] public long last_updated_ts;
    [Key(Lenient)] public long territory;
    [Key] public ChallengePositionMold[]? challenge_positions;
    [Key] public ChallengeContribMold[]? challenge_contrib;
    [Key] public CounterMold[]? counters;
    /// <summary>
    /// The JSON value goes to ReadNotifications as it is, since the elements are Notification
    /// records and not nested documents.
    /// </summary>
    [Key(Read = nameof(ReadNotifications))] public List<Notification>? notifications;
    [Key] public AllianceInviteMold[]? invites;
    [Key] public AllianceCacheLevelMold[]? cache_levels;
    [Key] public AllianceHelpRequestMold[]? help_requests;
    [Key] public ToplistPositionMold[]? weekly_positions;
    [Key] public NapAllianceMold[]? nap_alliances;
    /// <summary>
    /// Three keys fill this count: _members_count, members and _members. Keys are taken one by one,
    /// so the last one read stands: members 40 followed by _members 41 gives 41.
    /// </summary>
    [Key, Key("members"), Key("_members")] public int _members_count;
    /// <summary>
    /// Read from max_members or _max_members. Clones leave it out, so a copy starts at 0 even if
    /// its source holds 100.
    /// </summary>
    [Key, Key("_max_members"), NotCloned] public int max_members;
    /// <summary>
    /// Filled from _power or power; either reads as -1 when its value is of another kind.
    /// </summary>
    [Key(Lenient), Key("power", Lenient)] public long _power;
    [Key(Lenient)] public bool _invited;
    [Key(Lenient)] public long _points;
    [Key(Lenient)] public int _position;
    [Key(Lenient | Quiet)] public int _territory_points_position;
    [Key(Lenient | Quiet)] public string? _alliance_tag;
    [Key(Lenient | Quiet)] public string? _alliance_name;
    [Key] public LocationMold[]? _controllables;
    [Key(Lenient | Quiet)] public long toplist13_cached_value;
    [Key(Lenient | Quiet)] public long toplist15_cached_value;
    [Key(Lenient | Quiet)] public long toplist16_cached_value;
    [Key(Lenient | Quiet)] public long toplist17_cached_value;
    [Key(Lenient | Quiet)] public long toplist18_cached_value;
    [Key(Lenient | Quiet)] public long toplist24_cached_value;
    [Key(Lenient | Quiet)] public long toplist25_cached_value;
    [Key] public ActivityLogMold[]? activity_logs;
    [Key(Lenient | Quiet)] public string? discord;
    [Key] public AllianceItemMold[]? alliance_items;
    [Key] public TrialMold[]? trials;
    [Key] public BuffMold[]? buffs;
    [Key] public AllianceApplicationMold[]? applications;
    [Key] public CurrencyMold[]? currencies;
    [Key] public TerritoryNodeMold[]? nodes;
    [Key(Lenient | Quiet)] public long last_trial_reset_ts;
    [Key(Lenient)] public long territory_points;
    [Key(Lenient)] public long last_territory_points;

    /// <summary>
    /// Assigns a new result instead of adding to the old list, and asks the parser for sorted
    /// entries.
    /// </summary>
    private void ReadNotifications(JsonData? json) => notifications = Notification.ParseNotifications(json, sort: true);

    public string? GetName() => name;
}
