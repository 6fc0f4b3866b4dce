/*
 * Holds what a game decides about players, from display names and sales to titles and
 * notifications. Some methods only answer a question, while others act on the player or
 * notification they are given and return nothing.
 */
namespace Solvane.GameModel.Session;

/// <summary>The game's own rules about players.</summary>
public interface IPlayerService
{
    bool CanAddSale(Player player, Sale? sale);

    string ConvertToDisplayName(long playerId);

    string ConvertToDisplayName(string playerIdText);

    string? GetDisplayName(string? name, long playerId);

    Predicate<Friend> GetFriendValidator();

    void GrantTitle(Player player, Title title, long allianceUid);

    bool IsCountedNotificationSubtype(string subtype);

    bool InitNotificationsShouldMarkRead(Notification notification);

    bool IsInvader(Player player);

    bool IsValidRace(Challenge challenge, ChallengePoint source, RaceMold? targetRace);

    /// <summary>
    /// Takes the change as a callback because the caller names the player only by uid.
    /// </summary>
    bool ModifyCachedPlayer(long playerUid, Action<Player> change);

    void OnAddConversation(Player player, Conversation conversation);

    void OnAddNotification(Notification notification);

    void OnExitAlliance(Player player);
}
