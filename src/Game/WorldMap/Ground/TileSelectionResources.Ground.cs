namespace Solvane.Game.WorldMap;

/// <content>The ground and whose it is.</content>
public sealed partial class TileSelectionResources
{
    /// <summary>The ground of one grid, with a material for each of its pictures.</summary>
    [Wired] private MeshRenderer terrainChunkTemplate = null!;

    /// <summary>Each holds 64 kinds of tiles. They are large, so they are read when the map is first asked for.</summary>
    [Wired] public List<Sprite> terrainPictures = [];

    /// <summary>What grows on the ground of one grid.</summary>
    [Wired] public MeshRenderer woodsChunkTemplate = null!;

    /// <summary>What terrain files place on the ground, such as bridges.</summary>
    [Wired] private List<Scenery> scenery = [];

    /// <summary>The territory of one grid, with a material for each group of the generator.</summary>
    [Wired] public MeshRenderer territoryChunkTemplate = null!;

    // Free ground that a city is about to win.
    [Wired] public SimplePoolableObject contestedTerritoryFriendly = null!;
    [Wired] public SimplePoolableObject contestedTerritoryNAP = null!;
    [Wired] public SimplePoolableObject contestedTerritoryUnfriendly = null!;

    /// <summary>The template, once its pictures have been read.</summary>
    public MeshRenderer GetTerrainChunkTemplate()
    {
        for (int i = 0; i < terrainPictures.Count; i++)
            terrainChunkTemplate.SharedMaterials[i].SetTexture(Material.MainTexture, terrainPictures[i].Texture);
        return terrainChunkTemplate;
    }

    /// <summary>Null for one of no known kind.</summary>
    public SpriteRenderer? GetScenery(string? id) => scenery.Find(one => one.Id == id)?.Template;
}
