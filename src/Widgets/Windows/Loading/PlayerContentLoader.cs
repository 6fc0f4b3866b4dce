namespace Solvane.Widgets;

/// <summary>Asks for another player.</summary>
public sealed class PlayerContentLoader : ContentLoader
{
    private readonly long playerUid;
    private readonly Action<Player> onPlayerLoaded;
    private bool isAnswered;

    /// <param name="playerUid">Who it is.</param>
    /// <param name="removeFromCache">What is known of the player may be out of date.</param>
    /// <param name="onPlayerLoaded">Not called when the player cannot be found.</param>
    public PlayerContentLoader(long playerUid, bool removeFromCache, Action<Player> onPlayerLoaded)
    {
        (this.playerUid, this.onPlayerLoaded) = (playerUid, onPlayerLoaded);
        if (removeFromCache)
            GameClient.Session?.GetPlayerCache().RemoveFromCache(playerUid);
    }

    /// <summary>The answer may be here before anybody waits for it, and has to be told all the same.</summary>
    public override bool RequiresLoading() => !isAnswered;

    protected override void Begin()
    {
        if (Player.GetContainer(playerUid) is { } container)
            container.Player.WhenAnswered(OnAnswer);
        else
            OnAnswer(null);
    }

    private void OnAnswer(Player? player)
    {
        if (!IsAwaited)
            return;
        isAnswered = true;
        if (player != null)
            onPlayerLoaded(player);
        Complete();
    }
}
