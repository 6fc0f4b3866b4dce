namespace Solvane.GameModel.Session;

/// <summary>The players that this session knows.</summary>
public sealed class PlayerSystemCache : RecentCache<PlayerContainer>
{
    public const int RefreshSeconds = 600;

    protected override long? ProtectedUid => Player.GetCurrentPlayer()?.UniqueId;

    public void AddPlayer(Player? player)
    {
        if (player == null)
            LogUtils.LogWarning("Attempted to add null player to the alliance cache");
        else
            GetContainer(player.UniqueId, RefreshSeconds).SetPlayer(player);
    }

    /// <summary>What is known of a player is no longer true. The next one who wants it asks the server.</summary>
    public void Forget(long uid)
    {
        if (HasContainer(uid))
            GetContainer(uid, RefreshSeconds).SetPlayer(null);
    }

    protected override PlayerContainer CreateContainer(long uid, long refreshTime) => new(uid);
}
