/*
 * Reports events on the world map, with one class for several payloads: coordinates, currencies, a
 * moved city, a location or a march. Fields that the chosen constructor doesn't set stay 0 or
 * null.
 */
namespace Solvane.GameModel.Events;

public enum WorldMapEventType
{
    DestroyEnemyCity = 0,
    DefeatedMonster = 1,
    MarchDeliveryArrived = 2,
    TriggerWorldUpdate = 3,
    TriggerTerritoryUpdate = 4,
    TriggerUpdate = 5,
    RemoveLocation = 6,
    MoveCity = 7,
    BeginTeleportCity = 8,
    RemovedRealmObject = 9,
    MarchDespawned = 10,
}

public sealed class WorldMapEventArgs(WorldMapEventType eventType) : EventArgs
{
    public readonly WorldMapEventType eventType = eventType;
    public readonly int x;
    public readonly int y;
    public readonly int oldX;
    public readonly int oldY;
    public readonly Location? location;
    public readonly City? city;
    public readonly March? march;
    public readonly IReadOnlyList<Currency>? currencies;

    public WorldMapEventArgs(WorldMapEventType eventType, int x, int y, IReadOnlyList<Currency>? currencies = null)
        : this(eventType)
    {
        (this.x, this.y) = (x, y);
        this.currencies = currencies;
    }

    /// <summary>
    /// The old position comes before the new one: (type, city, 3, 4, 7, 8) means from 3, 4 to 7, 8.
    /// </summary>
    public WorldMapEventArgs(WorldMapEventType eventType, City? city, int oldX, int oldY, int x, int y)
        : this(eventType, x, y)
    {
        this.city = city;
        (this.oldX, this.oldY) = (oldX, oldY);
    }

    /// <summary>
    /// Copies no coordinates out of the location, so x and y stay 0; the march constructor does the
    /// same.
    /// </summary>
    public WorldMapEventArgs(WorldMapEventType eventType, Location? location)
        : this(eventType) => this.location = location;

    public WorldMapEventArgs(WorldMapEventType eventType, March? march)
        : this(eventType) => this.march = march;
}
