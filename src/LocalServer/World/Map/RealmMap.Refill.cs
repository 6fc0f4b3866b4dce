namespace Solvane.LocalServer.World;

/// <content>
/// The upgrade of realms in which what was taken came back anywhere: around players who hunt and gather every day nothing is left there.
/// </content>
public sealed partial class RealmMap
{
    /// <summary>The plan of it. The store's own upgrade makes one for each realm.</summary>
    internal const string Refill = "/realm/refill";

    /// <summary>
    /// Parts of the map that have lost more than a third of their fields, or of their enemies, get as many back from the others.
    /// </summary>
    public void FillEmptiedParts(long realm)
    {
        List<LocationMold> kinds = (design.Documents.GetMolds<LocationMold>() ?? []).FindAll(kind => kind.spawn_amount > 0);
        FillEmptiedParts(realm, kinds.Where(kind => kind.currencies_per_hour != null));
        FillEmptiedParts(realm, kinds.Where(kind => kind.currencies_per_hour == null));
    }

    private void FillEmptiedParts(long realm, IEnumerable<LocationMold> kinds)
    {
        var random = new Random(Realms.GetSeed(store, realm));
        Dictionary<string, Spawner> spawners = kinds.ToDictionary(kind => kind.subtype, kind => new Spawner(kind, random));
        List<(Place Place, string Kind, (int X, int Y) NewTile)> all = store.Places.OfKinds(realm, spawners.Keys).ConvertAll(place =>
        {
            string kind = (string)JsonData.Parse(place.Json)!["subtype"]!;
            return (place, kind, spawners[kind].FindTile((x, y) => IsOpen(realm, x, y)) ?? (place.X, place.Y));
        });

        // Where they would stand in a new realm tells how many belong into each part.
        Dictionary<RealmVectorStruct, int> missing = all.CountBy(one => PartOf(one.NewTile)).ToDictionary();
        foreach (var (part, count) in all.CountBy(one => PartOf((one.Place.X, one.Place.Y))))
            missing[part] = missing.GetValueOrDefault(part) * 2 > count * 3 ? missing[part] - count : 0;
        foreach (var (place, kind, tile) in all)
        {
            if (missing[PartOf(tile)] < 1 || missing[PartOf((place.X, place.Y))] > 0 || store.Marches.To(realm, place.X, place.Y).Count > 0)
                continue;
            missing[PartOf(tile)]--;
            store.Places.Delete(place.Uid);
            store.Returns.Add(realm, kind, store.Now, tile);
        }

        static RealmVectorStruct PartOf((int X, int Y) tile) => SharedRealmDefines.GetGrid(tile.X, tile.Y);
    }
}
