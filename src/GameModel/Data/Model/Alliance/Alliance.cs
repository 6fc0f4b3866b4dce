/*
 * Keeps the state of one alliance: its identity, settings, member figures, leaderboard values and
 * the lists that its other methods search and change. An alliance is built from a mold, either
 * directly through the constructor or through Create, which then fills in what a new founding
 * needs. The From attributes name the key of each stored value. Most values are plain data, but
 * cache XP should go through SetCacheXp when the member limit and listeners have to follow the
 * change.
 */
namespace Solvane.GameModel.Data;

public partial class Alliance : GameData, INameable, IUniqueId, ILeaderboardCachedEntry
{
    /// <summary>
    /// The nodes are linked after the mold has been copied, because only then are the mold's nodes
    /// in the list. Without the link a node's alliance field would stay null.
    /// </summary>
    public Alliance(AllianceMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        nodes.ForEach(node => node.alliance = this);
    }

    [From("alliance_items")] public readonly List<AllianceItem> allianceItems = [];
    /// <summary>
    /// Read once, when the alliance is constructed. Without an instance manager the list is empty,
    /// and it stays so for this object's lifetime.
    /// </summary>
    public readonly IReadOnlyList<AllianceCacheLevel> cacheLevels = SharedPlayerUtils.GetInstanceManager()?.GetAllianceCacheLevels() ?? [];
    [From("challenge_contrib")] public readonly List<ChallengeContrib> challengeContrib = [];
    [From("challenge_positions")] public readonly List<ChallengePosition> challengePositions = [];
    [From("counters")] public readonly List<Counter> counters = [];
    /// <summary>
    /// Request ids are kept unique by AddHelpRequest; adding to the list directly skips that check.
    /// </summary>
    [From("help_requests")] public readonly List<AllianceHelpRequest> helpRequests = [];
    [From("invites")] public readonly List<AllianceInvite> invites = [];
    [From("nap_alliances")] public readonly List<NapAlliance> napAlliances = [];
    [From("notifications")] public readonly List<Notification> notifications = [];
    [From("trials")] public readonly List<Trial> trials = [];
    [From("weekly_positions")] public readonly List<ToplistPosition> weeklyPositions = [];
    /// <summary>
    /// Declined applications can stay in here, which is why GetOpenApplication filters them out.
    /// </summary>
    [From("applications")] public readonly List<AllianceApplication> applications = [];
    [From("currencies")] public readonly CurrencySet currencySet = new();
    [From("nodes")] public readonly List<TerritoryNode> nodes = [];
    [From("cache_xp")] public long CacheXp { get; set; }
    [From("channel")] public long Channel { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
    [From("description")] public string? Description { get; set; }
    [From("discord")] public string? DiscordLink { get; set; }
    [From("faction")] public int Faction { get; set; }
    [From("icon")] public int Icon { get; set; }
    [From("language")] public string Language { get; set; } = "";
    [From("last_updated_ts")] public long LastUpdatedTime { get; set; }
    [From("motd")] public string? MessageOfTheDay { get; set; }
    [From("motd_changed_ts")] public long MessageOfTheDayChangedTime { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("realm")] public long RealmUid { get; set; }
    [From("min_core_level")] public int MinCoreLevel { get; set; }
    [From("status")] public AllianceStatus Status { get; set; }
    [From("tag")] public string Tag { get; set; } = "";
    [From("territory")] public long Territory { get; set; }
    /// <summary>
    /// Only code within the class can replace the id; Create does so after the mold has been turned
    /// into an alliance.
    /// </summary>
    [From("uid")] public UniqueIdObject UID { get; private set; } = new();
    [From("last_trial_reset_ts")] public long LastTrialResetTime { get; set; }
    [From("territory_points")] public long TerritoryPoints { get; set; }
    [From("last_territory_points")] public long LastTerritoryPoints { get; set; }
    [From("_invited")] public bool InvitedPlayer { get; set; }
    /// <summary>
    /// Has no From key, unlike the other properties here.
    /// </summary>
    public bool Applied { get; set; }
    /// <summary>
    /// 0 or less counts as unknown for SetCacheXp, which then leaves it alone.
    /// </summary>
    [From("max_members")] public int NetworkMaxMemberCount { get; set; }
    [From("_members_count")] public int NetworkMemberCount { get; set; }
    [From("_power")] public long NetworkPower { get; set; }
    [From("_points")] public long Points { get; set; }
    [From("_position")] public int position;
    [From("_territory_points_position")] public int territoryPointsPosition;
    [From("toplist13_cached_value")] public long toplist13CachedValue;
    [From("toplist15_cached_value")] public long toplist15CachedValue;
    [From("toplist16_cached_value")] public long toplist16CachedValue;
    [From("toplist17_cached_value")] public long toplist17CachedValue;
    [From("toplist18_cached_value")] public long toplist18CachedValue;
    [From("toplist24_cached_value")] public long toplist24CachedValue;
    [From("toplist25_cached_value")] public long toplist25CachedValue;
    [From("_controllables")] public List<Location>? controllables;

    /// <summary>An alliance that has just been founded, with one member.</summary>
    public static Alliance? Create(long uid, string tag, string name, string language, long power, int maxMembers, long createdTime)
    {
        // The cast turns the mold into an alliance. Without a mold manager or a mold named
        // "alliance" the result is null, and callers must expect that.
        var alliance = (Alliance?)MoldManager.Get()?.GetMold<AllianceMold>("alliance");
        if (alliance == null)
            return null;
        alliance.UID = new UniqueIdObject(uid);
        (alliance.Tag, alliance.Name, alliance.Language) = (tag, name, language);
        (alliance.NetworkPower, alliance.NetworkMaxMemberCount, alliance.NetworkMemberCount) = (power, maxMembers, 1);
        // Taken as the caller gives it; no clock is read here.
        alliance.CreatedTime = createdTime;
        // The new alliance is only handed back. Making it known to the player or to others is left
        // to the caller.
        return alliance;
    }

    public string? GetName() => Name;

    public long GetUniqueId() => UID.GetUniqueId();

    public long GetCachedPoints() => Points;

    public int GetCachedPosition() => position;

    /// <summary>
    /// Marks the leaderboard entry that belongs to the player's own alliance, by comparing ids; the
    /// player must not be null.
    /// </summary>
    public bool IsCachedEntry(IPlayer player) => player.GetAllianceUid() == GetUniqueId();

    /// <summary>
    /// Sets the cache XP and moves the member limit by as many places as the change adds or takes.
    /// If AddedPlaces goes from 5 to 8, a limit of 50 becomes 53; if it falls back to 5, the limit
    /// returns to 50.
    /// </summary>
    public void SetCacheXp(long cacheXp)
    {
        bool changed = cacheXp != CacheXp;
        // Must be read before CacheXp is assigned, or the difference further down would always be
        // 0.
        int places = AddedPlaces;
        CacheXp = cacheXp;
        if (NetworkMaxMemberCount > 0)
            NetworkMaxMemberCount += AddedPlaces - places;
        // Raised last, so that listeners find both the new XP and the new limit. Setting the same
        // XP again tells nobody.
        if (changed)
            SharedPlayerUtils.Raise(hub => hub.InvokeAllianceEvent(new AllianceEventArgs(this, AllianceEventType.CacheXpChanged)));
    }
}
