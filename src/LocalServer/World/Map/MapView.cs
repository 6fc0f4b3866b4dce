using System.Globalization;
using System.Text;

namespace Solvane.LocalServer.World;

/// <summary>Tells clients what a part of a realm holds: who and what stands there, who crosses it, and whose ground it is.</summary>
internal sealed class MapView(StoreChange store, GameDesign design, PublicProfiles profiles)
{
    /// <summary>Landmarks cover the tiles around their own.</summary>
    private const int LandmarkReach = 2;

    private const int GroundSide = (2 * Alliances.NodeReach) + 1;

    private static readonly string[] OfMap = ["cities", "marches"];

    public JsonData DescribeGrid(long realm, int gridX, int gridY)
    {
        int size = design.GridSize;
        var grid = new TileBox(gridX * size, gridY * size, ((gridX + 1) * size) - 1, ((gridY + 1) * size) - 1);
        return new JsonData { ["contains"] = Describe(realm, grid, "alliances"), ["control"] = DescribeGround(realm, grid) };
    }

    public JsonData DescribeSurroundings(long realm, int x, int y) =>
        new() { ["contains"] = Describe(realm, TileBox.Around(x, y, LandmarkReach), "alliance") };

    private JsonData Describe(long realm, TileBox box, string alliances)
    {
        List<Place> places = store.Places.In(realm, box);
        List<MarchEntry> paths = store.Marches.Through(realm, box);
        IEnumerable<long> players = places.Where(place => place.IsCity).Select(place => place.Owner).Concat(paths.Select(path => path.Player));
        return new JsonData
        {
            ["player"] = JsonData.NewArray(players.Distinct().Select(player => Describe(player, places, paths)).OfType<JsonData>()),
            ["location"] = JsonData.NewArray(places.Where(place => place.IsLocation).Select(place => JsonData.Parse(place.Json))),
            [alliances] = JsonData.NewArray(places.Where(place => place.IsNode).Select(place => place.Owner).Distinct()
                .Select(owner => Alliances.Describe(store, -owner)).OfType<JsonData>()),
        };
    }

    /// <summary>A player with those cities and marches alone that belong to this part of the map.</summary>
    private JsonData? Describe(long player, List<Place> places, List<MarchEntry> paths)
    {
        if (profiles.Find(store, player) is not { } profile)
            return null;
        var shown = JsonData.NewObject();
        foreach (JsonMember member in profile.Members.Where(one => !OfMap.Contains(one.Name)))
            shown[member.Name] = member.Value;
        shown["cities"] = Pick(profile["cities"], WireWords.Uid, uid => places.Exists(place => place.Uid == uid));
        shown["marches"] = Pick(profile["marches"], "id", id => paths.Exists(path => path.Player == player && path.Id == id));
        return shown;
    }

    private static JsonData Pick(JsonData? list, string idKey, Predicate<long> isWanted) =>
        JsonData.NewArray((list?.Items ?? []).Where(one => isWanted((long)one![idKey])));

    /// <summary>One cell for each tile, row by row: the alliance whose ground it is, or nothing.</summary>
    private string DescribeGround(long realm, TileBox grid)
    {
        var owners = new Dictionary<(int, int), long>();
        foreach (Place place in store.Places.In(realm, grid.Widen(Alliances.NodeReach)))
        {
            if (place.IsNode)
            {
                foreach (RealmVectorStruct tile in TileArea.Box(place.X, place.Y, GroundSide, GroundSide))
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
                if (owners.TryGetValue((x, y), out long owner))
                    ground.Append(CultureInfo.InvariantCulture, $"{owner}");
                ground.Append(',');
            }
        }

        return ground.ToString(0, ground.Length - 1);
    }
}
