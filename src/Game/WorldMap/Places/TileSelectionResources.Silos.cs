namespace Solvane.Game.WorldMap;

/// <content>What comes down from silos.</content>
public sealed partial class TileSelectionResources
{
    [Wired] public SceneObject fallingNukeTemplate = null!;
    [Wired] public SceneObject nukeExplosionTemplate = null!;
}
