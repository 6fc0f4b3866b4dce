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

    protected override PlayerContainer CreateContainer(long uid, long refreshTime) => new(uid);
}
