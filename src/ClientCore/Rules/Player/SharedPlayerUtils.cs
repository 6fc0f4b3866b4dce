namespace Solvane.ClientCore.Rules;

/// <summary>Where model and rules find the current player, the session and its services.</summary>
public static partial class SharedPlayerUtils
{
    public static Player? GetCurrentPlayer() => throw new NotImplementedException();

    public static IInstanceManager? GetInstanceManager() => throw new NotImplementedException();

    /// <summary>The current player's controller; logs when there is none.</summary>
    public static CorePlayerController? GetPlayerController() => throw new NotImplementedException();

    /// <summary>The event hub; logs when there is none.</summary>
    public static IPlayerEvents? GetPlayerEvents() => throw new NotImplementedException();

    /// <summary>Raises an event, if there is a hub that can take it.</summary>
    public static void Raise(Action<IPlayerEvents> raise) => throw new NotImplementedException();

    public static IRealmController? GetRealmController() => throw new NotImplementedException();

    /// <summary>The game's answer to questions of this kind; logs when there is none.</summary>
    public static T? GetService<T>()
        where T : class => throw new NotImplementedException();

    public static T? GetServiceNoErrors<T>()
        where T : class => throw new NotImplementedException();

    public static int CountValidFriends(Player? player) => throw new NotImplementedException();

    public static int CountValidFriends(Player? player, Predicate<Friend> friendValidator) => throw new NotImplementedException();

    public static List<Friend>? GetValidFriends(Player? player, Predicate<Friend> friendValidator) => throw new NotImplementedException();

    public static bool HasValidFriends(Player? player) => throw new NotImplementedException();

    public static bool HasValidFriends(Player? player, Predicate<Friend>? friendValidator) => throw new NotImplementedException();

    public static bool HasChangedName(Player player) => throw new NotImplementedException();

    /// <summary>Whether the name is just the player's id.</summary>
    public static bool IsNameUID(string? name, long playerUid) => throw new NotImplementedException();

    public static bool IsInvader(Player? player) => throw new NotImplementedException();

    public static bool ModifyCachedPlayer(long playerUid, Action<Player> action) => throw new NotImplementedException();

    public static bool HasUnitUpkeep() => throw new NotImplementedException();

    public static bool GenerateToPlayer() => throw new NotImplementedException();

    public static string GetAllianceCurrency() => throw new NotImplementedException();

    public static int GetBlockedPlayerLimit(int defaultValue) => throw new NotImplementedException();

    public static int GetCacheLimit(int defaultValue) => throw new NotImplementedException();

    public static int GetNapAllianceLimit(int defaultValue) => throw new NotImplementedException();

    public static int GetConversationLimit() => throw new NotImplementedException();

    /// <summary>How many times a realm war counts points of this kind; below 0 it does not count them.</summary>
    public static int GetRealmWarMultiplier(string key) => throw new NotImplementedException();

    public static int GetRandomRewardItemLimit() => throw new NotImplementedException();

    public static string? GetRelocateReward() => throw new NotImplementedException();
}
