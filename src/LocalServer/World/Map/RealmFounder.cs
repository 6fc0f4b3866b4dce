/*
 * Builds a realm's first content in an order that matters. Landmarks go first onto the tiles the
 * design gives them, then the landing is set, then the home realm gets its settlers, and last the
 * spawners scatter the rest over what is still free. Each placement blocks its surroundings in a
 * shared set of tiles, which the later steps check.
 */
namespace Solvane.LocalServer.World;

/// <summary>Fills a new realm with all that stands there before its first player comes. The same seed gives the same realm.</summary>
internal sealed class RealmFounder
{
    private readonly StoreChange store;
    private readonly GameDesign design;
    private readonly long realm;
    /// <summary>
    /// Homes and spawners draw from this one generator in turn, so an added or reordered draw
    /// shifts the tiles chosen after it.
    /// </summary>
    private readonly Random random;
    private readonly HashSet<(int, int)> taken = [];

    public RealmFounder(StoreChange store, GameDesign design, long realm)
    {
        (this.store, this.design, this.realm) = (store, design, realm);
        random = new Random(Realms.GetSeed(store, realm));
    }

    public void Found()
    {
        if (design.GetTerrain(RealmMold.DefaultRealmMold) is not { } terrain || design.ReadNewWorld() is not { } world)
            return;
        List<LocationMold> kinds = design.Documents.GetMolds<LocationMold>() ?? [];
        // Reserves one run of ids up front: a kind with 3 spawns and 2 fixed tiles takes 5.
        long uid = GameWorld.NextIds(store, kinds.Sum(kind => kind.spawn_amount + (kind.valid_tiles?.Length ?? 0)));
        foreach (LocationMold kind in kinds)
        {
            foreach (TileMold tile in kind.valid_tiles ?? [])
                Put(kind, uid++, (tile.x, tile.y), Spawner.ClearingOfLandmarks);
        }

        JsonData landing = world["landing"]!;
        Realms.SetLanding(store, realm, (int)landing[WireWords.X], (int)landing[WireWords.Y]);
        // Nobody lives in two realms.
        if (realm == Realms.Home)
            new Settlers(store, design, realm, FindHome).Settle(world);
        foreach (LocationMold kind in kinds.Where(kind => kind.spawn_amount > 0))
        {
            var spawner = new Spawner(kind, random);
            // A null tile ends this kind early, with fewer placed and the ids left over unused.
            for (int i = 0; i < kind.spawn_amount && spawner.FindTile(IsFree) is { } tile; i++)
                Put(kind, uid++, tile, Spawner.Clearing);
        }

        bool IsFree(int x, int y) => !terrain.IsBlocked(x, y) && !taken.Contains((x, y));

        (int X, int Y) FindHome(int x, int y, int distance)
        {
            // Next excludes its upper bound, so distance 2 draws offsets from -2 to 2.
            while (true)
            {
                (int X, int Y) tile = (x + random.Next(-distance, distance + 1), y + random.Next(-distance, distance + 1));
                if (IsFree(tile.X, tile.Y))
                {
                    // Taken before it is returned, so that the next search cannot pick it again.
                    Take(tile, Spawner.Clearing);
                    return tile;
                }

                // A full neighbourhood grows.
                distance++;
            }
        }
    }

    private void Put(LocationMold kind, long uid, (int X, int Y) tile, int clearing)
    {
        store.Places.Write(Spawner.Create(kind, uid, realm, tile, store.Now));
        Take(tile, clearing);
    }

    private void Take((int X, int Y) tile, int clearing)
    {
        foreach (RealmVectorStruct one in TileArea.Around(tile.X, tile.Y, clearing))
            taken.Add((one.x, one.y));
    }
}
