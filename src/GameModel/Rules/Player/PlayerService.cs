/*
 * Answers the questions about players that shared code asks through IPlayerService;
 * SharedPlayerUtils, for one, fetches the friend validator this way. Nothing is remembered between
 * calls: answers come from the arguments, the player or the running session. Titles, cached
 * players and events are passed on to SharedTitleUtils and SharedPlayerUtils. The OnAdd and OnExit
 * methods react to a change in a player's conversations, notifications or alliance.
 */
using System.Globalization;

namespace Solvane.GameModel.Rules;

/// <summary>This game's own answers about players.</summary>
public sealed class PlayerService : IPlayerService
{
    private const string AllianceNotifications = "alliance";
    private const string ContestedTerritory = "alliance_territory_contested";

    /// <summary>
    /// Shared by all callers, as it holds no state; a null or empty FacebookId rules a friend out.
    /// </summary>
    private static readonly Predicate<Friend> friendValidator = friend => !string.IsNullOrEmpty(friend.FacebookId);

    /// <summary>A sale counts when the shop has what it sells.</summary>
    public bool CanAddSale(Player player, Sale? sale)
    {
        if (sale == null)
        {
            LogUtils.LogError("Sale recieved null");
            return false;
        }
        // A missing manager, instance manager or shop also gives null, so the sale is then refused
        // and logged like an unknown purchase.
        if (GameClient.GetManager()?.GetInstanceManager()?.Shop?.GetPurchase(sale.TargetPurchase) != null)
            return true;
        LogUtils.LogWarning(
            $"Sale purchase not available: {sale.TargetPurchase} on platform: {GameClient.GetManager()?.GetGameInformationProvider()?.GetPlatform()}");
        return false;
    }

    /// <summary>
    /// The invariant culture keeps the text the same on every device: 42 becomes "Player#42".
    /// </summary>
    public string ConvertToDisplayName(long playerId) => ConvertToDisplayName(playerId.ToString(CultureInfo.InvariantCulture));

    public string ConvertToDisplayName(string playerIdText) => "Player#" + playerIdText;

    public string? GetDisplayName(string? name, long playerId) => Player.GetDisplayName(name, playerId);

    /// <summary>Friends count when they come from a social network.</summary>
    public Predicate<Friend> GetFriendValidator() => friendValidator;

    public void GrantTitle(Player player, Title title, long allianceUid) =>
        SharedTitleUtils.GrantTitleByAlliance(player, title, allianceUid);

    /// <summary>
    /// The comparison is exact and case-sensitive; all subtypes but this one count.
    /// </summary>
    public bool IsCountedNotificationSubtype(string subtype) => subtype != AllianceNotifications;

    public bool InitNotificationsShouldMarkRead(Notification notification) => false;

    /// <summary>Whether the player stands in a realm that is not its own, while that realm is open.</summary>
    public bool IsInvader(Player player)
    {
        long realm = player.GetRealmUid();
        // With home realm 5, a player in realm 7 invades; with a home realm below 0, never. A
        // realm that the cache does not know passes as open, because null is not true.
        return player.realmUID.HasUniqueId()
            && SharedPlayerUtils.GetRealmController()?.GetRealmCache(realm, autoRequestRealm: false).realm?.Shutdown != true
            && player.GetHomeRealmUid() >= 0
            && player.GetHomeRealmUid() != realm;
    }

    /// <summary>Where a race was fought, it must be the one that the challenge asks for, if it asks for one.</summary>
    public bool IsValidRace(Challenge challenge, ChallengePoint source, RaceMold? targetRace) =>
        targetRace == null
        || (source is ChallengePoint.KillLocationUnits or ChallengePoint.HuntLocation or ChallengePoint.HuntDamage
            && (string.IsNullOrEmpty(challenge.TargetRace) || challenge.TargetRace == targetRace.subtype));

    public bool ModifyCachedPlayer(long playerUid, Action<Player> change) => SharedPlayerUtils.ModifyCachedPlayer(playerUid, change);

    public void OnAddConversation(Player player, Conversation conversation)
    {
        // A count equal to the limit is still allowed; only one above it removes a conversation.
        if (player.GetConversationCount() > SharedPlayerUtils.GetConversationLimit())
            player.RemoveLRUConversation(conversation);
    }

    public void OnAddNotification(Notification notification) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeNotificationEvent(SingleNotificationEventArgs.CreateAdded(notification)));

    /// <summary>
    /// A player without this counter is left alone.
    /// </summary>
    public void OnExitAlliance(Player player) => player.counters.Get(ContestedTerritory)?.Reset();
}
