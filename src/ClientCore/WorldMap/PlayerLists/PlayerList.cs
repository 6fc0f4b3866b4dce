namespace Solvane.ClientCore.WorldMap;

/// <summary>What one player keeps on this device, in the order in which it was added.</summary>
public abstract class PlayerList<T>(long playerUid) : IPlayerList
{
    /// <summary>Null until there has been one.</summary>
    protected List<T>? Entries { get; private set; }

    public long GetPlayerUid() => playerUid;

    protected void Add(T entry) => (Entries ??= []).Add(entry);
}
