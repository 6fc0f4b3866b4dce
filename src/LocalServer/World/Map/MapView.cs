using System.Globalization;
using System.Text;

namespace Solvane.LocalServer.World;

/// <summary>Tells clients what a part of a realm holds: who and what stands there, who crosses it, and whose ground it is.</summary>
internal sealed class MapView(StoreChange store, GameDesign design, PublicProfiles profiles)
{
    /// <summary>A grid, or with a box no more of it than lies in there.</summary>
    public JsonData DescribeGrid(long realm, int gridX, int gridY, TileBox? wanted = null)
    {
        int size = design.GridSize;
        var grid = new TileBox(gridX * size, gridY * size, ((gridX + 1) * size) - 1, ((gridY + 1) * size) - 1);
        TileBox seen = grid.Within(wanted ?? grid);
        List<Place> places = store.Places.In(realm, seen.Widen(NodeGround.Reach));
        return new JsonData
        {
            ["contains"] = Describe(realm, seen, places.FindAll(place => seen.Contains(place.X, place.Y)), "alliances"),
            ["control"] = DescribeGround(realm, grid, places),
        };
    }

    public JsonData DescribeSurroundings(long realm, int x, int y)
    {
        TileBox seen = TileBox.Around(x, y, SharedLandmarkUtils.CapitalReach);
        return new JsonData { ["contains"] = Describe(realm, seen, store.Places.In(realm, seen), "alliance") };
    }

    private JsonData Describe(long realm, TileBox box, List<Place> places, string alliances)
    {
        List<MarchEntry> marches = store.Marches.Through(realm, box);
        IEnumerable<long> players = places.Where(place => place.IsCity).Select(place => place.Owner)
            .Concat(marches.Select(march => march.Player)).Distinct();
        return new JsonData
        {
            ["player"] = JsonData.NewArray(players.Select(player => Describe(player, places, marches)).OfType<JsonData>()),
            ["location"] = JsonData.NewArray(places.Where(place => place.IsLocation).Select(place => JsonData.Parse(place.Json))),
            [alliances] = JsonData.NewArray(places.Where(place => place.IsNode).Select(place => place.Owner).Distinct()
                .Select(owner => AllianceRegister.DescribeToAll(store, -owner)).OfType<JsonData>()),
        };
    }

    /// <summary>A player with those cities and marches alone that belong to this part of the map.</summary>
    private JsonData? Describe(long player, List<Place> places, List<MarchEntry> marches) =>
        profiles.Find(store, player) is not { } profile ? null : PublicProfile.Narrow(
            profile,
            uid => places.Exists(place => place.Uid == uid),
            id => marches.Exists(march => march.Player == player && march.Id == id));

    /// <summary>One cell for each tile, row by row: the alliance whose ground it is, or nothing.</summary>
    /// <param name="realm">The realm's number.</param>
    /// <param name="grid">The tiles.</param>
    /// <param name="places">What stands on them, and near enough to own one.</param>
    private string DescribeGround(long realm, TileBox grid, List<Place> places)
    {
        // What was fought for is no longer whose it was by nature.
        var owners = store.Ground.In(realm, grid).ToDictionary(one => (one.X, one.Y), one => one.Owner);
        // Ground that several nodes reach belongs to the one that was built first.
        foreach (Place place in places.OrderBy(place => place.Uid))
        {
            if (place.IsNode)
            {
                foreach (RealmVectorStruct tile in TileArea.Box(place.X, place.Y, NodeGround.Side, NodeGround.Side))
                    owners.TryAdd((tile.x, tile.y), -place.Owner);
            }
            else if (place.IsCity && profiles.Find(store, place.Owner)?["alliance"] is { } alliance)
            {
                owners[(place.X, place.Y)] = (long)alliance;
            }
        }

        var ground = new StringBuilder();
        for (int y = grid.Bottom; y <= grid.Top; y++)
        {
            for (int x = grid.Left; x <= grid.Right; x++)
            {
                if (owners.TryGetValue((x, y), out long owner) && owner > 0)
                    ground.Append(CultureInfo.InvariantCulture, $"{owner}");
                ground.Append(',');
            }
        }

        return ground.ToString(0, ground.Length - 1);
    }
}
