namespace Solvane.ClientCore.Session;

/// <summary>Stands for a player, whether or not the server has told about it yet.</summary>
public partial class PlayerContainer(long playerUid) : CachedContainer
{
    private Player? player;

    /// <summary>The sender is the player.</summary>
    public EventSlot<EventArgs> PlayerRetrieved { get; } = new();

    public long PlayerUid { get; } = playerUid;

    public bool HasPlayerCached() => player != null;

    /// <summary>The player as far as it is known; asks the server once when it is not.</summary>
    public Player? LookupPlayer()
    {
        if (player == null)
            RetrievePlayer();
        return player;
    }

    public void RetrievePlayer() => throw new NotImplementedException();

    public void SetPlayer(Player? newPlayer)
    {
        player = newPlayer;
        if (newPlayer != null)
            PlayerRetrieved.Post(newPlayer, EventArgs.Empty);
    }
}
