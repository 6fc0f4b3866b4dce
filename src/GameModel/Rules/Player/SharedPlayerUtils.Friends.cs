/*
 * Picks out the friends that a predicate accepts. Overloads without a predicate take it from
 * IPlayerService, and answer 0 or false when that is missing. Counting builds the list through
 * GetValidFriends, while HasValidFriends stops at the first match.
 */
namespace Solvane.GameModel.Rules;

/// <content>Friends, as far as the game counts them.</content>
public static partial class SharedPlayerUtils
{
    public static int CountValidFriends(Player? player) =>
        GetService<IPlayerService>() is { } service ? CountValidFriends(player, service.GetFriendValidator()) : 0;

    public static int CountValidFriends(Player? player, Predicate<Friend>? friendValidator) =>
        GetValidFriends(player, friendValidator)?.Count ?? 0;

    /// <summary>The player's friends that count; null when there are none.</summary>
    public static List<Friend>? GetValidFriends(Player? player, Predicate<Friend>? friendValidator)
    {
        // A missing predicate throws here, and so in CountValidFriends, while HasValidFriends logs
        // it and answers false.
        if (friendValidator == null)
            throw new NullReferenceException("No friendValidator provided");
        // A null player and an empty result both become null, which CountValidFriends turns into
        // 0.
        return player?.friends.FindAll(friendValidator) is { Count: > 0 } accepted ? accepted : null;
    }

    public static bool HasValidFriends(Player? player) =>
        GetService<IPlayerService>() is { } service && HasValidFriends(player, service.GetFriendValidator());

    public static bool HasValidFriends(Player? player, Predicate<Friend>? friendValidator)
    {
        if (friendValidator != null)
            return player != null && player.friends.Exists(friendValidator);
        LogUtils.LogWarning("No friendValidator provided");
        return false;
    }
}
