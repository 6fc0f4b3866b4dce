namespace Solvane.GameModel.Session;

/// <summary>Stands for a player, whether or not the server has told about it yet.</summary>
public sealed class PlayerContainer(long playerUid) : CachedContainer
{
    public long PlayerUid { get; } = playerUid;

    public Fetched<Player> Player { get; } = new(() => new PlayerLookupTask(playerUid));

    /// <summary>The player is both sender and argument.</summary>
    public EventSlot<Player> PlayerRetrieved => Player.Retrieved;

    public bool HasPlayerCached() => Player.Value != null;

    /// <summary>The player as far as it is known; asks the server once when it is not.</summary>
    public Player? LookupPlayer() => Player.Lookup();

    /// <summary>Asks the server again, also after a failure.</summary>
    public void ForcePlayerLookup() => Player.Force();

    public void SetPlayer(Player? newPlayer) => Player.Set(newPlayer);
}
