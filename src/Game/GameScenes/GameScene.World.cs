namespace Solvane.Game.GameScenes;

public sealed partial class GameScene
{
    [Wired] public WorldSelectionController? worldSelectionController;
    [Wired] public WorldMapController? worldMapController;
    [Wired] public RegionController? regionController;

    /// <summary>Holds marches, marks and effects of the world map.</summary>
    [Wired] public SceneObject? worldObjectGroup;
}
