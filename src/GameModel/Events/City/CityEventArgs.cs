/*
 * Describes what happened to a city, along with a tile for handlers to compare with its present
 * one. The primary constructor takes that tile from the caller, and the shorter one reads it from
 * the city.
 */
namespace Solvane.GameModel.Events;

public enum CityEventType
{
    OutpostCreated = 0,
    OutpostUpgraded = 1,
    DemolishStart = 2,
    DemolishComplete = 3,
    DestroyedHome = 4,
    DestroyedOutpost = 5,
    Damaged = 6,
    Healed = 7,
    CityPlacedInRealm = 8,
    CityTeleported = 9,
    CityRelocated = 10,
    SkinUpgraded = 11,
    SkinEquipped = 12,
    UnequippedSkinUpgraded = 13,
    CriticalHealth = 14,
}

public sealed class CityEventArgs(City city, int previousX, int previousY, CityEventType eventType) : EventArgs
{
    /// <summary>Keeps the tile that the city stands on now, wherever it is when the event is delivered.</summary>
    public CityEventArgs(City city, CityEventType eventType, bool initialPlacement = false)
        : this(city, city.X, city.Y, eventType) => InitialPlacement = initialPlacement;

    public CityEventType EventType { get; } = eventType;

    public City City { get; } = city;

    /// <summary>
    /// For a move from (10, 20) to (30, 40), the caller passes 10 and 20. The shorter constructor,
    /// called once the city has its new coordinates, would store 30 and 40.
    /// </summary>
    public int PreviousX { get; } = previousX;

    public int PreviousY { get; } = previousY;

    /// <summary>
    /// Stays false when the primary constructor is called directly.
    /// </summary>
    public bool InitialPlacement { get; }
}
