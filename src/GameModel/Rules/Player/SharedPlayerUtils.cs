namespace Solvane.GameModel.Rules;

/// <summary>Where model and rules find the current player, the session and its services.</summary>
public static partial class SharedPlayerUtils
{
    public static Player? GetCurrentPlayer() => GameClient.Session is { IsDisposed: false } session ? session.GetPlayer() : null;

    public static IInstanceManager? GetInstanceManager() => GameClient.GetManager()?.GetInstanceManager();

    /// <summary>The current player's controller; logs when there is none.</summary>
    public static CorePlayerController? GetPlayerController() =>
        GetCurrentPlayer() is { } player
            ? Found(player.Controller, "IAbstractPlayerController")
            : Found<CorePlayerController>(null, "IPlayer");

    /// <summary>The event hub; logs when there is none.</summary>
    public static IPlayerEvents? GetPlayerEvents() => FromSession(session => Found(session.GetPlayerEvents(), nameof(IPlayerEvents)));

    /// <summary>Raises an event, if there is a hub to take it.</summary>
    public static void Raise(Action<CorePlayerEvents> raise)
    {
        if (GameClient.Session?.GetPlayerEvents() is { } hub)
            raise(hub);
    }

    /// <summary>Gives the player another name, and tells all who show it.</summary>
    /// <param name="player">Who has it from now on.</param>
    /// <param name="name">The new name.</param>
    /// <param name="itemSubtype">What has done it; null for a linked account.</param>
    public static void Rename(Player player, string name, string? itemSubtype = null)
    {
        string? former = player.Name;
        player.Name = name;
        Raise(hub => hub.InvokeItemEvent(new PlayerRenameEventArgs(itemSubtype, former, name)));
    }

    public static IRealmController? GetRealmController() => FromSession(session => session.GetRealmController());

    /// <summary>The game's answer to questions of this kind; logs when there is none.</summary>
    public static T? GetService<T>()
        where T : class => FromSession(session => Found(session.GetServices().GetService<T>(), typeof(T).Name));

    public static T? GetServiceNoErrors<T>()
        where T : class => GameClient.Session?.GetServices().GetService<T>();

    public static bool IsInvader(Player? player) => player?.IsInvader() == true;

    /// <summary>Whether the player has chosen a name; until then the id stands for it.</summary>
    public static bool HasChangedName(Player player) => player.UniqueId <= 0 || !IsNameUID(player.Name, player.UniqueId);

    /// <summary>Whether the name is just the player's id.</summary>
    public static bool IsNameUID(string? name, long playerUid) =>
        playerUid > 0 && CommonTextUtils.IsNumeric(name) && long.TryParse(name, out long number) && number == playerUid;

    /// <summary>Changes another player as the session knows it; false when it does not.</summary>
    public static bool ModifyCachedPlayer(long playerUid, Action<Player> action)
    {
        if (GameClient.Session?.GetPlayerCache() is not { } cache || !cache.HasContainer(playerUid))
            return false;
        PlayerContainer container = cache.GetContainer(playerUid, PlayerSystemCache.RefreshSeconds);
        if (!container.HasPlayerCached() || container.LookupPlayer() is not { } player)
            return false;
        action(player);
        return true;
    }

    private static T? FromSession<T>(Func<IGameSession, T?> get)
        where T : class => GameClient.Session is { } session ? get(session) : Found<T>(null, nameof(IGameSession));

    private static T? Found<T>(T? wanted, string name)
        where T : class
    {
        if (wanted == null)
            LogUtils.LogError("Failed to find " + name);
        return wanted;
    }
}
