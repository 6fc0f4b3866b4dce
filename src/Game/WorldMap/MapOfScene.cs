/*
 * Finds each map controller anew on every access, and gives null while the scene lacks the plane
 * or camera that carries it.
 */
namespace Solvane.Game.WorldMap;

public static class MapOfScene
{
    extension(GameScene scene)
    {
        public WorldMapController? worldMapController => scene.worldPlane?.Get<WorldMapController>();

        public WorldSelectionController? worldSelectionController => scene.worldCamera?.Get<WorldSelectionController>();

        public RegionController? regionController => scene.regionPlane?.Get<RegionController>();
    }
}
