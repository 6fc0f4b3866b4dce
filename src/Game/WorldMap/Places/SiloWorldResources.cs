namespace Solvane.Game.WorldMap;

/// <summary>What comes down from silos. The doors of each silo have lights of their own.</summary>
public sealed class SiloWorldResources : DataAsset
{
    [Wired] public SceneObject fallingNukeTemplate = null!;
    [Wired] public SceneObject nukeExplosionTemplate = null!;
}
