namespace Solvane.LocalServer.World;

/// <content>What comes back: fields and monsters on other tiles, landmarks on their own.</content>
public sealed partial class RealmMap
{
    /// <summary>The plan of bringing something back.</summary>
    internal const string Renewal = "/realm/renew";

    /// <summary>Lets a landmark that has been held begin anew at that time, whether anybody looks at the map then or not.</summary>
    public void RenewAt(Location landmark, long time)
    {
        store.Returns.Add(landmark.Realm, landmark.subtype, time);
        store.Plans.Add(time, player: 0, Renewal, "");
    }

    /// <summary>Takes the silos and the capital from all alliances that hold them or fight for them: they live elsewhere now.</summary>
    public void FreeSecurables(long realm)
    {
        foreach (Location held in FindSecurables(realm).Where(one => one.allianceControl.Count > 0).ToArray())
            BeginAnew(design.Documents.FindMold<LocationMold>(held.subtype)!, store.Places.Find(held.UniqueId)!);
    }

    /// <summary>Puts on free tiles what was emptied or killed long enough ago.</summary>
    public void BringBack()
    {
        foreach (LocationReturn due in store.Returns.Take(store.Now))
        {
            // There may be room later, and the design may know again what it has given up.
            if (!TryBringBack(due))
                store.Returns.Add(due.Realm, due.Subtype, store.Now + Spawner.SecondsUntilReturn, due.Place);
        }
    }

    /// <summary>Clears the tiles of what the design has given up: nobody could see it, and nothing else could stand there.</summary>
    public void RemoveGivenUp()
    {
        foreach (Place place in store.Places.OfOtherKinds((design.Documents.GetMolds<LocationMold>() ?? []).Select(kind => kind.subtype)))
        {
            store.Places.Delete(place.Uid);
            store.Returns.Add(place.Realm, (string)JsonData.Parse(place.Json)!["subtype"]!, store.Now);
        }
    }

    /// <summary>Lets appear in a realm that is older than they are what the design has added.</summary>
    public void AddNewKinds(long realm)
    {
        HashSet<string> known = store.Places.KindsIn(realm);
        foreach (LocationMold kind in (design.Documents.GetMolds<LocationMold>() ?? []).Where(kind => !known.Contains(kind.subtype)))
        {
            // One return brings a landmark to all its tiles.
            for (int i = 0; i < (kind.valid_tiles is { Length: > 0 } ? 1 : kind.spawn_amount); i++)
                store.Returns.Add(realm, kind.subtype, store.Now);
        }
    }

    /// <summary>Lets a camp or field appear on the free tile that is nearest to another one.</summary>
    /// <param name="subtype">What appears.</param>
    /// <param name="realm">The realm.</param>
    /// <param name="x">The tile's column.</param>
    /// <param name="y">The tile's row.</param>
    /// <param name="promised">A tile that is about to be taken.</param>
    public void SpawnNear(string subtype, long realm, int x, int y, (int X, int Y) promised)
    {
        if (design.Documents.FindMold<LocationMold>(subtype) is { } kind && FindFree(realm, x, y, Spawner.Clearing, promised) is { } tile)
            Spawn(kind, realm, tile);
    }

    private bool TryBringBack(LocationReturn due)
    {
        if (design.Documents.FindMold<LocationMold>(due.Subtype) is not { } kind)
            return false;
        // Landmarks have their own tiles, and never go away.
        if (kind.valid_tiles is { Length: > 0 })
        {
            Renew(kind, due.Realm);
            return true;
        }

        var random = new Random(Realms.GetSeed(store, due.Realm) + (int)due.Id);
        if (FindTile(new Spawner(kind, random), due) is not { } tile)
            return false;
        Spawn(kind, due.Realm, tile);
        return true;
    }

    /// <summary>In the part of the map where it was, or whoever hunts and gathers every day would have to go farther and farther.</summary>
    private (int X, int Y)? FindTile(Spawner spawner, LocationReturn due)
    {
        (int X, int Y)? near = null;
        if (due.Place is var (column, row))
        {
            RealmVectorStruct part = SharedRealmDefines.GetGrid(column, row);
            near = spawner.FindTile((x, y) => SharedRealmDefines.GetGrid(x, y) == part && HasRoom(due.Realm, x, y), Spawner.TriesNearBy);
        }

        return near ?? spawner.FindTile((x, y) => HasRoom(due.Realm, x, y));
    }

    /// <summary>Whether a field or monster would leave the gaps that the realm has had from its beginning.</summary>
    private bool HasRoom(long realm, int x, int y) =>
        IsOpen(realm, x, y)
        && store.Places.In(realm, TileBox.Around(x, y, Spawner.Clearing)).Count == 0
        && !store.Places.In(realm, TileBox.Around(x, y, Spawner.ClearingOfLandmarks)).Exists(IsLandmark);

    private void Spawn(LocationMold kind, long realm, (int X, int Y) tile)
    {
        Place place = Spawner.Create(kind, GameWorld.NextId(store), realm, tile, store.Now);
        store.Places.Write(place);
        news.Tell(place);
    }

    /// <summary>Gives a landmark its first state back where its time has passed, and its place where it has none.</summary>
    private void Renew(LocationMold kind, long realm)
    {
        List<Place> standing = store.Places.OfKinds(realm, [kind.subtype]);
        if (standing.Count == 0)
        {
            foreach (TileMold tile in kind.valid_tiles!.Where(tile => At(realm, tile.x, tile.y) == null))
                Spawn(kind, realm, (tile.x, tile.y));
        }

        foreach (Place held in standing)
        {
            if (JsonData.Parse(held.Json).Get("expire_ts").GetLong(warn: false) is not (> 0 and var end) || end > store.Now)
                continue;
            BeginAnew(kind, held);
        }
    }

    private void BeginAnew(LocationMold kind, Place held)
    {
        Place fresh = Spawner.Create(kind, held.Uid, held.Realm, (held.X, held.Y), store.Now);
        store.Places.Write(fresh);
        news.Tell(fresh, RealmNews.Change);
    }

    private bool IsLandmark(Place place) =>
        place.IsLocation && JsonData.Parse(place.Json).Get("subtype").GetString() is { } kind
        && design.Documents.FindMold<LocationMold>(kind)?.valid_tiles is { Length: > 0 };
}
