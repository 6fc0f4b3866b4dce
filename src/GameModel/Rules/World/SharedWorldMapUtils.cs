namespace Solvane.GameModel.Rules;

/// <summary>Where marches are, where cities may go, and which zone a tile is in.</summary>
public static partial class SharedWorldMapUtils
{
    /// <summary>The tile, or the point between tiles, that the march is at; without one the player's home.</summary>
    public static Vector2 GetCurrentMarchLocation(March? march)
    {
        if (march == null)
            return Player.GetCurrentHome() is { } home ? new Vector2(home.X, home.Y) : Vector2.Zero;
        var start = new Vector2(march.StartX, march.StartY);
        var destination = new Vector2(march.DestinationX, march.DestinationY);
        return march.Stage switch
        {
            MarchStage.Marching => ApproxMarchLocation(march, MarchStage.Marching, start, destination),
            MarchStage.Returning => ApproxMarchLocation(march, MarchStage.Marching, destination, start),
            MarchStage.Interacting => destination,
            _ => start,
        };
    }

    /// <summary>How far the march has come by the time that is left of the stage.</summary>
    public static Vector2 ApproxMarchLocation(March march, MarchStage stage, Vector2 start, Vector2 end)
    {
        float stageTime = march.GetStageTime(stage);
        // A way without length has been made.
        float progress = GameMath.Share(stageTime - march.GetStageTimeRemaining(), stageTime, ofNothing: 1);
        return CurrentMarchPosition(start, end, Math.Clamp(progress, 0, 1));
    }

    /// <summary>Where the march is by the share of its leg that is done. On its way home it goes the other way round.</summary>
    public static Vector2 CurrentMarchPosition(March march)
    {
        (Vector2 start, Vector2 end) = (new Vector2(march.StartX, march.StartY), new Vector2(march.DestinationX, march.DestinationY));
        return march.Stage switch
        {
            MarchStage.Interacting => end,
            MarchStage.Returning => CurrentMarchPosition(end, start, march.GetProgress()),
            _ => CurrentMarchPosition(start, end, march.GetProgress()),
        };
    }

    public static Vector2 CurrentMarchPosition(Vector2 start, Vector2 end, float progress) => start + ((end - start) * progress);

    /// <summary>The zone that decides for the tile: the one around it, else the nearest; null in a realm without zones.</summary>
    public static ZoneMold? GetZone(string? realmSubtype, int x, int y)
    {
        if (MoldManager.Get() is not { } registry)
        {
            LogUtils.LogError("MoldManager is null");
            return null;
        }
        if (realmSubtype == null)
        {
            LogUtils.LogError("Realm subtype is null");
            return null;
        }
        if (registry.FindMold<RealmMold>(realmSubtype) is not { } realm)
        {
            LogUtils.LogError("realm mold is null");
            return null;
        }
        return realm.zones is not { } zones ? null
            : Array.Find(zones, zone => zone.triangles?.Any(one => IsPointInsideTriangle(x, y, one)) == true)
                ?? GetNearestZone(zones, x, y);
    }

    /// <summary>The zone with the nearest corner, of several the first.</summary>
    public static ZoneMold? GetNearestZone(ZoneMold[] zones, int x, int y)
    {
        var tile = new Vector2(x, y);
        return zones.Where(zone => zone.triangles is { Length: > 0 })
            .MinBy(zone => zone.triangles!.SelectMany(one => one.Points)
                .Min(corner => Vector2.Distance(tile, new Vector2(corner.x, corner.y))));
    }

    /// <summary>Edges and corners are inside.</summary>
    public static bool IsPointInsideTriangle(int x, int y, ZoneTriangleMold triangle)
    {
        int first = Sign(x, y, triangle.x3, triangle.y3, triangle.x1, triangle.y1);
        int second = Sign(x, y, triangle.x2, triangle.y2, triangle.x3, triangle.y3);
        int third = Sign(x, y, triangle.x1, triangle.y1, triangle.x2, triangle.y2);
        return (first <= 0 && second <= 0 && third <= 0) || (first >= 0 && second >= 0 && third >= 0);
    }

    /// <summary>On which side of a line a point lies.</summary>
    public static int Sign(int p1x, int p1y, int p2x, int p2y, int p3x, int p3y) =>
        ((p1x - p3x) * (p2y - p3y)) + ((p1y - p3y) * (p3x - p2x));
}
