namespace Solvane.Game.CityScene;

/// <summary>The ways that a street can lead from a crossing, as they are seen on the screen.</summary>
public enum Direction
{
    NorthEast = 0,
    SouthEast = 1,
    SouthWest = 2,
    NorthWest = 3,
}
