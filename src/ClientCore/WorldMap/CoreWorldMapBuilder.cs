namespace Solvane.ClientCore.WorldMap;

/// <summary>Turns terrain into scene objects, and knows where its tiles are.</summary>
public abstract class CoreWorldMapBuilder : Component, IWorldBuilder
{
    /// <summary>Builds what is missing of some grids.</summary>
    /// <param name="grids">Those in view.</param>
    /// <param name="edgeGrids">Those beyond the realm's border.</param>
    public abstract void BuildChunks(IReadOnlyList<RealmVectorStruct> grids, IReadOnlyList<RealmVectorStruct> edgeGrids);

    /// <summary>Chunks are built when they come near the view; else all of them at once.</summary>
    public abstract bool DelayChunkBuilding();

    public Vector3 GetBuilderPosition() => Transform.Position;

    public abstract ITerritoryBuilder? GetTerritoryBuilder();

    public abstract RealmVectorStruct GetTilePosition(float worldX, float worldZ);

    public abstract int GetVisibilityPadding(string realmSubtype);

    /// <summary>The corner where a tile begins.</summary>
    public abstract Vector3 GetWorldPosition(int tileX, int tileY);

    public abstract Vector3 GetWorldPositionCenter(int tileX, int tileY);

    /// <param name="height">Above the ground.</param>
    public Vector3 GetWorldPositionCenter(int tileX, int tileY, float height) =>
        GetWorldPositionCenter(tileX, tileY) + new Vector3(0, height, 0);

    public virtual void OnEnableWorld()
    {
    }

    public virtual void OnDisableWorld()
    {
    }

    public virtual void OnWorldChanged()
    {
    }

    public virtual void RefreshWorldObjects()
    {
    }
}
