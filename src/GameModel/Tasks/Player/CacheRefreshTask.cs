namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the player's caches.</summary>
public sealed class CacheRefreshTask() : PlayerReloadTask("caches")
{
    /// <inheritdoc cref="PlayerReloadTask.IsOnItsWay"/>
    public static bool IsListUnknown => IsOnItsWay("caches");

    /// <summary>
    /// A cache that comes while others are being opened was there before them for the server, which may have taken it instead.
    /// </summary>
    public static void AskAfterArrival()
    {
        if (Orders.IsUnderWay(command => command.Command.Contains("cache", StringComparison.Ordinal)))
            new CacheRefreshTask().Execute();
    }

    protected override void Replace(Player player, JsonData? result)
    {
        if (result == null)
            return;
        player.caches.Clear();
        player.caches.AddRange(this.GetList<Cache, CacheMold>(result.Get("caches")) ?? []);
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(player.NetworkAlliance, AllianceEventType.ClaimCaches));
    }
}
