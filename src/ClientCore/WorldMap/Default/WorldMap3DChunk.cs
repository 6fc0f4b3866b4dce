namespace Solvane.ClientCore.WorldMap;

/// <summary>The tiles that show one grid of the realm, and later another.</summary>
public sealed class WorldMap3DChunk<TTile>(List<TTile> tiles, RealmVectorStruct grid)
    where TTile : WorldMap3DTile
{
    private readonly List<SceneObject> customWorldObjects = [];

    public IReadOnlyList<TTile> Tiles => tiles;

    /// <summary>What stands on the tiles.</summary>
    public IReadOnlyList<SceneObject> CustomWorldObjects => customWorldObjects;

    public RealmVectorStruct Grid { get; private set; } = grid;

    /// <summary>Whether the chunk is in use.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsShowingTiles { get; private set; } = true;

    public void UpdateChunk(RealmVectorStruct newGrid) => Grid = newGrid;

    public void AddWorldObject(SceneObject sceneObject) => customWorldObjects.Add(sceneObject);

    public void ClearWorldObjects()
    {
        customWorldObjects.ForEach(static target => SceneObject.Destroy(target));
        customWorldObjects.Clear();
    }

    /// <param name="active">Whether it is in use now.</param>
    /// <param name="toggleTiles">Shows or hides it, too. What soon shows another grid can stay in sight until then.</param>
    public void SetActive(bool active, bool toggleTiles)
    {
        IsActive = active;
        if (!toggleTiles)
            return;
        IsShowingTiles = active;
        foreach (TTile tile in tiles)
        {
            if (active)
                tile.Show();
            else
                tile.Hide();
        }

        if (!active)
            ClearWorldObjects();
    }
}

/// <summary>What stands beyond the realm's border.</summary>
public sealed record WorldMap3DEdgeChunk(SceneObject edgeObject, RealmVectorStruct grid);
