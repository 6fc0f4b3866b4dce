namespace Solvane.GameModel.WorldMap;

/// <summary>The locations that the world map draws. What disappears is told by an event.</summary>
public interface IShownLocations
{
    /// <summary>
    /// The map on the screen; null while there is none. A server in the same program changes its players by the same rules, on threads of
    /// its own, and must not move anything there.
    /// </summary>
    [field: ThreadStatic]
    static IShownLocations? Current { get; set; }

    /// <summary>Lets a march deal with what stands there, on maps that show it.</summary>
    void SetTarget(Location location, March march)
    {
    }

    /// <summary>Shows the location as it is now.</summary>
    void ForceUpdateLocation(Location location);

    /// <summary>A player's home stands on the landmark now; maps that draw cities from the model know it already.</summary>
    void UpdateLandmarkCity(string landmarkSubtype, City city)
    {
    }
}
