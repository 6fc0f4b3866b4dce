namespace Solvane.Widgets;

/// <summary>Asks for another player.</summary>
public sealed class PlayerContentLoader : ContentLoader
{
    private readonly long playerUid;
    private readonly Action<Player> onPlayerLoaded;

    /// <param name="playerUid">Who it is.</param>
    /// <param name="removeFromCache">What is known of the player may be out of date.</param>
    /// <param name="onPlayerLoaded">Not called when the player cannot be found.</param>
    public PlayerContentLoader(long playerUid, bool removeFromCache, Action<Player> onPlayerLoaded)
    {
        (this.playerUid, this.onPlayerLoaded) = (playerUid, onPlayerLoaded);
        if (removeFromCache)
            GameClient.Session?.GetPlayerCache().RemoveFromCache(playerUid);
    }

    public override bool RequiresLoading() => Player.GetContainer(playerUid)?.HasPlayerCached() == false;

    protected override void Begin()
    {
        if (Player.GetContainer(playerUid) is { } container)
            container.Player.WhenAnswered(OnAnswer);
        else
            Complete();
    }

    private void OnAnswer(Player? player)
    {
        if (!IsAwaited)
            return;
        if (player != null)
            onPlayerLoaded(player);
        Complete();
    }
}
