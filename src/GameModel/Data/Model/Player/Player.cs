/*
 * Holds the state of one player, mostly as properties whose From attribute names the server's key,
 * and answers simple questions about identity, linked accounts and age. The other partial parts
 * work on this state: the stats read BuffManager, research, RealmWar and HomeRealm, and the troops
 * are matched by UniqueId. The static methods start from the current player or the session caches
 * and pass null on when there is none. Setters here store what they are given without raising
 * events.
 */
namespace Solvane.GameModel.Data;

/// <summary>A player as the server tells it; the one with a controller is the signed-in player.</summary>
public partial class Player : GameData, INameable, IPlayer, IDisposable, ILeaderboardCachedEntry
{
    /// <summary>
    /// Both limits are written again as numbers inside NamePattern, so a change here has to be made
    /// there too.
    /// </summary>
    public const int NameMinLength = 3;
    public const int NameMaxLength = 16;
    /// <summary>
    /// The lookahead checks the whole length, 3 to 16 characters; the rest allows one whitespace
    /// character at most, and only between two other characters. "Al Bo" passes with 5, "Al" is too
    /// short, and "a b c" fails for its second space.
    /// </summary>
    public const string NamePattern = @"^(?=.{3,16}$)\S+(\s\S+)?$";
    public const int SearchMinLength = 1;
    /// <summary>
    /// The same shape as NamePattern but from 1 character on, so that "Al" can be searched for
    /// though it could not be a name.
    /// </summary>
    public const string SearchNamePattern = @"^(?=.{1,16}$)\S+(\s\S+)?$";

    public readonly UniqueIdObject realmUID = new();
    /// <summary>
    /// The list cannot be replaced, only changed in place, so whoever holds it keeps seeing the
    /// current entries. The same goes for the other readonly lists here.
    /// </summary>
    [From("tutorials")] public readonly List<Tutorial> tutorials = [];
    [From("weekly_positions")] public readonly List<ToplistPosition> weeklyPositions = [];
    /// <summary>
    /// Its relative buffs are applied to a stat after VIP, alliance, cities, heroes, research and
    /// title have been added, because they work on the sum so far.
    /// </summary>
    [From("buffs")] public BuffManager BuffManager { get; } = new();
    [From("currencies")] public CurrencySet CurrencySet { get; } = new();
    /// <summary>
    /// Made on the first read, since an initializer could not pass this; later reads return the
    /// same inventory.
    /// </summary>
    [From("items")] public Inventory Inventory => field ??= new Inventory(this);
    [From("research")] public readonly List<Research> research = [];
    [From("admin")] public bool Admin { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
    /// <summary>
    /// The stats compare it with the winner of RealmWar, so changing it can add or take away the
    /// winner's buffs at the next sum.
    /// </summary>
    [From("home_realm")] public long HomeRealm { get; set; }
    [From("invasion_return_ts")] public long InvasionReturnTime { get; set; }
    [From("invasion_return_x")] public int InvasionReturnX { get; set; }
    [From("invasion_return_y")] public int InvasionReturnY { get; set; }
    [From("language")] public string Language { get; set; } = "";
    [From("last_accessed_ts")] public long LastAccessedTime { get; set; }
    [From("last_active_ts")] public long LastActiveTime { get; set; }
    public long LastInactiveRewardTime { get; set; }
    [From("last_session_id")] public long LastSessionId { get; set; }
    /// <summary>
    /// The setter checks nothing, so NamePattern holds only where a caller applies it.
    /// </summary>
    [From("name")] public string? Name { get; set; }
    public long NextAllowedScoutTime { get; set; }
    [From("player_icon")] public int PlayerIcon { get; set; }
    public int ScoutDelayCounter { get; set; }
    [From("server_version")] public int ServerVersion { get; set; }
    [From("supply_shop_bundle")] public SupplyShopBundle? SupplyShopBundle { get; set; }
    [From("_supply_shop")] public SupplyShop? SupplyShop { get; set; }
    /// <summary>
    /// The identity of a player: IsCurrentPlayer, IsCachedEntry and the lookup of rallied troops
    /// compare this number and not the objects.
    /// </summary>
    [From("uid")] public long UniqueId { get; set; }
    [From("core_level")] public long CoreLevel { get; set; }
    /// <summary>
    /// Null means not linked. SocialAccount reads and writes this and the other store and platform
    /// ids, and repeats their server keys as IdKey, so a key changed here must be changed there.
    /// </summary>
    [From("amazon_id")] public string? AmazonId { get; set; }
    [From("apple_id")] public string? AppleId { get; set; }
    [From("facebook_id")] public string? FacebookId { get; set; }
    [From("gamecenter_id")] public string? GameCenterId { get; set; }
    [From("googleplay_id")] public string? GooglePlayId { get; set; }
    [From("tarnwick_id")] public string? TarnwickId { get; set; }
    [From("mailing_list")] public bool MailingList { get; set; }
    [From("primary_swrve_id")] public string? PrimarySwrveId { get; set; }
    [From("steam_id")] public string? SteamId { get; set; }
    [From("epic_id")] public string? EpicId { get; set; }
    [From("thirdparty_code")] public string? ThirdpartyCode { get; set; }
    [From("thirdparty_field")] public string? ThirdpartyField { get; set; }
    [From("thirdparty_linked")] public bool ThirdPartyLinked { get; set; }
    [From("thirdparty_name")] public string? ThirdpartyName { get; set; }
    [From("thirdparty_value")] public string? ThirdpartyValue { get; set; }
    [From("webstore_auth_code")] public string? WebStoreAuthCode { get; set; }
    [From("last_admin_reward")] public Reward? LastAdminReward { get; set; }
    [From("item_help_id")] public long ItemHelpID { get; set; }
    [From("item_help_subtype")] public string? ItemHelpSubtype { get; set; }
    [From("item_help_timestamp")] public long ItemHelpTimeStamp { get; set; }
    [From("shutdown_alliance_rank")] public int ShutdownAllianceRank { get; set; }
    [From("_last_session_end_ts")] public long lastSessionEndTs;
    [From("_priority_purchase")] public string? priorityPurchase;
    [From("_toplist_position")] public int toplistPosition;
    /// <summary>
    /// HasVip accepts either this flag or a VIP time that is still running, so clearing the flag
    /// alone does not end VIP for a player whose time is known.
    /// </summary>
    [From("_vip_active")] public bool vipActive;
    [From("_zdm_code")] public string? zdmCode;
    [From("last_inactive_reward_ts")] public long last_inactive_reward_ts;
    [From("_news_rewards")] public List<NewsReward>? newsRewards;
    [From("_untold_winnings")] public List<Reward>? untoldWinnings;
    [From("toplist10_cached_value")] public long toplist10CachedValue;
    [From("toplist11_cached_value")] public long toplist11CachedValue;
    [From("toplist12_cached_value")] public long toplist12CachedValue;
    [From("toplist14_cached_value")] public long toplist14CachedValue;
    [From("toplist21_cached_value")] public long toplist21CachedValue;
    [From("toplist22_cached_value")] public long topList22CachedValue;
    [From("toplist23_cached_value")] public long topList23CachedValue;
    [From("toplist3_cached_value")] public long toplist3CachedValue;
    [From("toplist4_cached_value")] public long toplist4CachedValue;
    [From("toplist5_cached_value")] public long toplist5CachedValue;
    /// <summary>
    /// A double, while the other cached toplist values are long, so a cast to long would drop its
    /// fraction.
    /// </summary>
    [From("toplist6_cached_value")] public double toplist6CachedValue;
    [From("toplist7_cached_value")] public long toplist7CachedValue;
    [From("toplist8_cached_value")] public long toplist8CachedValue;
    [From("toplist9_cached_value")] public long toplist9CachedValue;
    [From("_news")] public List<News>? News { get; set; }
    [From("_online")] public bool Online { get; set; }
    [From("_outposts")] public int NumOutposts { get; set; }
    [From("_points")] public long Points { get; set; }
    [From("_position")] public int position;
    [From("_home_realm")] public Realm? NetworkHomeRealm { get; set; }
    [From("_realm")] public Realm? NetworkRealm { get; set; }
    /// <summary>
    /// While null, or when another realm has won, its buffs are left out of all stat sums.
    /// </summary>
    [From("_realm_war")] public RealmWar? RealmWar { get; set; }
    [From("timezone_offset")] public int TimezoneOffset { get; set; }
    [From("last_timezone_change")] public long LastTimezoneChange { get; set; }
    [From("suspended_reason")] public SuspendedReasonType SuspendedReason { get; set; }
    [From("muted_reason")] public MutedReasonType MutedReason { get; set; }
    [From("last_territory_reward_ts")] public long LastTerritoryRewardTS { get; set; }
    [From("titans")] public readonly List<Titan> titans = [];
    [From("titan_chapters")] public List<LazyInstance<TitanChapter, TitanChapterMold>>? titanChapters;

    public static Player? GetCurrentPlayer() => SharedPlayerUtils.GetCurrentPlayer();

    /// <summary>
    /// A missing player passes through as null instead of throwing, here as in GetCurrentHome.
    /// </summary>
    public static Hero? GetCurrentHero() => GetCurrentPlayer()?.GetHero();

    public static City? GetCurrentHome() => GetCurrentPlayer()?.GetHome();

    public static IInstanceManager? GetInstanceManager() => SharedPlayerUtils.GetInstanceManager();

    /// <summary>Where the session keeps what it knows of another player; null without a session.</summary>
    public static PlayerContainer? GetContainer(long playerUid) =>
        GameClient.Session?.GetPlayerCache().GetContainer(playerUid, PlayerSystemCache.RefreshSeconds);

    /// <summary>Where the session keeps what it knows of an alliance; null without a session.</summary>
    public static AllianceContainer? GetAllianceContainer(long allianceUid) =>
        GameClient.Session?.GetAllianceSystemCache().GetContainer(allianceUid, AllianceSystemCache.RefreshSeconds);

    /// <summary>What the server allows as text in one of a player's fields; null when it says nothing about it.</summary>
    public static StringConstraint? GetConstraint(string name) =>
        MoldManager.Get()?.GetSchema()?.GetDocument("player")?.GetConstraintSet(name)?.constraint as StringConstraint;

    public string? GetName() => Name;

    public long GetUniqueId() => UniqueId;

    public string GetUserLanguage() => Language;

    /// <summary>
    /// Two objects read at different times for one player match, because the ids are compared.
    /// </summary>
    public bool IsCachedEntry(IPlayer player) => player.GetUniqueId() == UniqueId;

    public long GetCachedPoints() => Points;

    /// <summary>
    /// Returns position, which is a different value from toplistPosition.
    /// </summary>
    public int GetCachedPosition() => position;

    /// <summary>
    /// The chain takes the first id that is not null, so one of these seven is enough. TarnwickId
    /// and the third-party fields do not count.
    /// </summary>
    public bool HasAccountLinked() =>
        (FacebookId ?? GooglePlayId ?? GameCenterId ?? SteamId ?? AmazonId ?? AppleId ?? EpicId) != null;

    /// <summary>
    /// Whole days only: 200000 seconds after creation give 2, with 86400 seconds to a day. A
    /// creation time ahead of the server clock gives 0 and not a negative age.
    /// </summary>
    public int GetDaysSinceCreation() =>
        (int)Math.Max(0, (TimerManager.GetServerTimeSeconds() - CreatedTime) / CommonTimeUtils.SecondsPerDay);
}
