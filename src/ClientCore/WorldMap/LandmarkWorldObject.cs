namespace Solvane.ClientCore.WorldMap;

/// <summary>A landmark in the scene.</summary>
public abstract class LandmarkWorldObject : Component
{
    [Wired] public LandmarkType LandmarkType { get; set; }

    /// <summary>Shows the city that has it now.</summary>
    public abstract void UpdateLandmarkCity(City city);

    /// <summary>Shows it as it is in the realm that is viewed now.</summary>
    public abstract void Refresh();
}
