using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.ClientCore.WorldMap;

/// <summary>What a terrain is made of.</summary>
public interface IWorldMapResourceManager
{
    WorldMapTileSet GetTileSet(Terrain worldMap);

    /// <summary>Finds the template of what stands on the terrain, at once or later.</summary>
    void GetCustomWorldObject(string id, Action<SceneObject?> onSuccess);

    /// <summary>Where it stands, from the builder's place.</summary>
    Vector3 GetCustomWorldObjectPosition(string id, int tileX, int tileY, float spawnHeight, float singleTileSize, float offset);
}
