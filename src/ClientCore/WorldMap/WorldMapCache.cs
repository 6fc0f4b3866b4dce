namespace Solvane.ClientCore.WorldMap;

/// <summary>The terrain of one kind of realm, once it has been loaded.</summary>
public sealed partial class WorldMapCache(string realmSubtype)
{
    private WorldMap? worldMap;

    /// <summary>The terrain has arrived; it is the sender.</summary>
    public EventSlot<EventArgs?> WorldMapInit { get; } = new();

    public WorldMap? WorldMap
    {
        get => worldMap;
        set
        {
            worldMap = value;
            if (value != null)
                WorldMapInit.Post(value, null);
        }
    }

    public string GetRealmSubtype() => realmSubtype;

    public void ClearInitEvent() => WorldMapInit.Clear();
}
