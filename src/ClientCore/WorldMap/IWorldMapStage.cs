namespace Solvane.ClientCore.WorldMap;

/// <summary>The drawn world map, as far as a change of the viewed realm concerns it.</summary>
public interface IWorldMapStage
{
    IWorldBuilder WorldBuilder { get; }

    bool IsActive { get; }

    bool IsSecurablesSupported { get; }

    bool IsCapturablesSupported { get; }

    bool IsControllablesSupported { get; }

    /// <summary>Stops to follow what happens in the world.</summary>
    void DisableWorld();

    /// <summary>Takes everything off the map that belongs to the realm: marches, objects, contests and what is still loading.</summary>
    void ClearMap();

    /// <summary>Follows the world again.</summary>
    void EnableWorld();

    /// <summary>Shows the player's own cities and marches, and looks for grids that are missing.</summary>
    void UpdateWorld();
}
