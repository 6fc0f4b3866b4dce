namespace Solvane.GameModel.WorldMap;

/// <summary>The tiles that the camera sees, and the grids that they are in.</summary>
public sealed class WorldMapCulling
{
    public readonly HashSet<RealmVectorStruct> visibleTiles = [];
    public readonly List<RealmVectorStruct> visibleGrids = [];

    /// <summary>The same for what lies beyond the realm's border.</summary>
    public readonly List<RealmVectorStruct> edgeGrids = [];

    /// <summary>The corners of the view: top left, bottom left, top right, bottom right.</summary>
    public (RealmVectorStruct, RealmVectorStruct, RealmVectorStruct, RealmVectorStruct) Corners { get; private set; }

    /// <summary>Looks at the tiles again; false when the view is where it was.</summary>
    public bool SetCorners(
        RealmVectorStruct topLeft, RealmVectorStruct bottomLeft, RealmVectorStruct topRight, RealmVectorStruct bottomRight)
    {
        if (Corners == (topLeft, bottomLeft, topRight, bottomRight))
            return false;
        Corners = (topLeft, bottomLeft, topRight, bottomRight);
        SharedWorldMapUtils.FastGetTiles(visibleTiles, topLeft, bottomLeft, topRight, bottomRight);
        SharedWorldMapUtils.FastFloodFill(visibleTiles);
        return true;
    }

    public void CalculateVisibleGrids(RealmMold? realmMold)
    {
        int dimension = realmMold.GetRealmGridDimension();
        var inside = new HashSet<RealmVectorStruct>();
        var outside = new HashSet<RealmVectorStruct>();
        foreach (RealmVectorStruct tile in visibleTiles)
        {
            RealmVectorStruct grid = SharedRealmDefines.GetGrid(tile.x, tile.y);
            if (tile.x >= 0 && tile.y >= 0 && grid.x < dimension && grid.y < dimension)
                inside.Add(grid);
            else
                outside.Add(new RealmVectorStruct(tile.x < 0 ? grid.x - 1 : grid.x, tile.y < 0 ? grid.y - 1 : grid.y));
        }
        visibleGrids.Clear();
        visibleGrids.AddRange(inside);
        edgeGrids.Clear();
        edgeGrids.AddRange(outside);
    }

    public void Clear()
    {
        visibleTiles.Clear();
        visibleGrids.Clear();
        edgeGrids.Clear();
        Corners = (RealmVectorStruct.Invalid, RealmVectorStruct.Invalid, RealmVectorStruct.Invalid, RealmVectorStruct.Invalid);
    }
}
