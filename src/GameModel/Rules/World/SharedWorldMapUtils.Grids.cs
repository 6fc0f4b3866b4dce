namespace Solvane.GameModel.Rules;

/// <content>The grids that a march crosses.</content>
public static partial class SharedWorldMapUtils
{
    /// <summary>
    /// Looked for from the corner of the path, not from the corners of the grids; a path along an axis crosses none.
    /// The server lists the grids of a running march by its own means.
    /// </summary>
    public static List<GridNode> GetIntersectingGrids(March march)
    {
        var grids = new List<GridNode>();
        int size = SharedRealmDefines.GridSize;
        var start = new RealmVectorStruct(march.StartX, march.StartY);
        var end = new RealmVectorStruct(march.DestinationX, march.DestinationY);
        for (int x = Math.Min(start.x, end.x); size > 0 && x < Math.Max(start.x, end.x); x += size)
        {
            for (int y = Math.Min(start.y, end.y); y < Math.Max(start.y, end.y); y += size)
            {
                if (PointInBox(start, end, new(x, y), new(x + size, y + size)))
                    grids.Add(new GridNode(x / size, y / size));
            }
        }
        return grids;
    }

    /// <summary>Whether a line touches a box.</summary>
    public static bool PointInBox(RealmVectorStruct lineA, RealmVectorStruct lineB, RealmVectorStruct boxA, RealmVectorStruct boxB)
    {
        int low = Math.Max(Math.Min(lineA.x, lineB.x), boxA.x);
        int high = Math.Min(Math.Max(lineA.x, lineB.x), boxB.x);
        if (low > high)
            return false;
        var (ya, yb) = (lineA.y, lineB.y);
        if (lineB.x - lineA.x >= 1)
        {
            int slope = (lineB.y - lineA.y) / (lineB.x - lineA.x);
            int offset = lineA.y - (slope * lineA.x);
            (ya, yb) = ((slope * low) + offset, (slope * high) + offset);
        }
        return Math.Max(Math.Min(ya, yb), boxA.y) <= Math.Min(Math.Max(ya, yb), boxB.y);
    }
}
