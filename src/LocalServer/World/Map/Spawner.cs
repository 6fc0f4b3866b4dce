namespace Solvane.LocalServer.World;

/// <summary>Chooses tiles for one kind of fields, camps or monsters, in the zones where it appears.</summary>
internal sealed class Spawner(LocationMold kind, Random random)
{
    /// <summary>Landmarks cover the tiles around their own, and armies want to pass between them and the rest.</summary>
    public const int ClearingOfLandmarks = 3;

    /// <summary>A city cannot move to a tile that has anything beside it, so there must be gaps.</summary>
    public const int Clearing = 1;

    /// <summary>What is gone comes back after this time.</summary>
    public const int SecondsUntilReturn = 1200;

    /// <summary>For a tile in one part of the map: most tiles of a zone lie in others, and are passed over at once.</summary>
    public const int TriesNearBy = 20_000;

    /// <summary>Where so many tiles in a row are taken, there is hardly a free one.</summary>
    private const int MostTries = 500;

    private readonly ZoneTriangleMold[] ground = [.. (kind.spawn_zones ?? []).SelectMany(zone => zone.triangles ?? [])];
    private readonly double size = (kind.spawn_zones ?? []).SelectMany(zone => zone.triangles ?? []).Sum(SizeOf);

    public (int X, int Y)? FindTile(Func<int, int, bool> isFree, int tries = MostTries)
    {
        for (int i = 0; ground.Length > 0 && i < tries; i++)
        {
            (int x, int y) = PickTile();
            if (isFree(x, y))
                return (x, y);
        }

        return null;
    }

    public static Place Create(LocationMold kind, long uid, long realm, (int X, int Y) tile, long now) => new(
        uid, realm, tile.X, tile.Y, Json: new JsonData
        {
            ["subtype"] = kind.subtype,
            [WireWords.Uid] = uid,
            [WireWords.X] = tile.X,
            [WireWords.Y] = tile.Y,
            ["realm"] = realm,
            ["created_ts"] = now,
        }.ToJson());

    /// <summary>Any tile of the triangles, each as likely as the others.</summary>
    private (int X, int Y) PickTile()
    {
        double drawn = random.NextDouble() * size;
        int at = 0;
        while (at < ground.Length - 1 && (drawn -= SizeOf(ground[at])) >= 0)
            at++;
        ZoneTriangleMold one = ground[at];
        (double along, double across) = (random.NextDouble(), random.NextDouble());
        // Beyond the long side lies the other half of a parallelogram, which is turned back into the triangle.
        if (along + across > 1)
            (along, across) = (1 - along, 1 - across);
        return (
            (int)Math.Round(one.x1 + ((one.x2 - one.x1) * along) + ((one.x3 - one.x1) * across)),
            (int)Math.Round(one.y1 + ((one.y2 - one.y1) * along) + ((one.y3 - one.y1) * across)));
    }

    private static double SizeOf(ZoneTriangleMold one) =>
        Math.Abs(((one.x2 - one.x1) * (one.y3 - one.y1)) - ((one.x3 - one.x1) * (one.y2 - one.y1)));
}
