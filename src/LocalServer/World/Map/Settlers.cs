namespace Solvane.LocalServer.World;

/// <summary>Brings those into a new realm whom the server plays: players, and alliances with ground around their headquarters.</summary>
/// <param name="store">Keeps them.</param>
/// <param name="design">Has the alliances' words.</param>
/// <param name="realm">Where they live.</param>
/// <param name="findHome">Takes a free tile at most so far from another one.</param>
internal sealed class Settlers(StoreChange store, GameDesign design, long realm, Func<int, int, int, (int X, int Y)> findHome)
{
    /// <summary>How far from their alliance, or from where newcomers land, people live.</summary>
    private const int Neighbourhood = 13;

    /// <summary>The faces that players can choose from.</summary>
    private const int Portraits = 6;

    /// <param name="world">Who they are, as the design tells.</param>
    public void Settle(JsonData world)
    {
        JsonData landing = world["landing"]!;
        var alliances = world["alliances"]!.Items.Select(json => Found(json!)).ToDictionary(json => (string)json["tag"]);
        long uid = PlayerTable.FirstServed;
        foreach (JsonData? player in world["players"]!.Items)
        {
            JsonData? alliance = player!["_alliance_tag"] is { } tag ? alliances[(string)tag] : null;
            Settle(Newcomer.Create(player, store, uid++), alliance, alliance?["nodes"]![0] ?? landing);
        }

        foreach (JsonData alliance in alliances.Values)
        {
            AllianceChronicle.Write(store, alliance);
            store.Documents.Write(AllianceRegister.Kind, (long)alliance[WireWords.Uid], alliance);
        }
    }

    private JsonData Found(JsonData alliance)
    {
        long uid = GameWorld.NextId(store);
        alliance["subtype"] = AllianceRegister.Kind;
        AllianceWords.Write(design, alliance);
        (alliance[WireWords.Uid], alliance["realm"], alliance["_members_count"]) = (uid, realm, 0);
        foreach (JsonData? node in alliance["nodes"]!.Items)
        {
            (int x, int y) = findHome((int)node![WireWords.X], (int)node[WireWords.Y], 0);
            (node[WireWords.Uid], node[WireWords.X], node[WireWords.Y]) = (GameWorld.NextId(store), x, y);
            store.Places.Write(new Place((long)node[WireWords.Uid], realm, x, y, -uid));
        }

        return alliance;
    }

    private void Settle(JsonData player, JsonData? alliance, JsonData near)
    {
        JsonData city = player["cities"]![0]!;
        int portrait = (int)((long)player[WireWords.Uid] % Portraits);
        player["player_icon"] = portrait;
        foreach (JsonData? hero in city["structures"]!.Items.SelectMany(structure => structure![WireWords.Heroes]?.Items ?? []))
            hero!["icon"] = portrait;
        (int x, int y) = findHome((int)near[WireWords.X], (int)near[WireWords.Y], Neighbourhood);
        (city[WireWords.X], city[WireWords.Y], player["realm"], player["home_realm"]) = (x, y, realm, realm);
        if (alliance != null)
        {
            player["alliance"] = alliance[WireWords.Uid];
            player["_alliance_name"] = alliance["name"];
            int members = (int)alliance["_members_count"];
            alliance["_members_count"] = members + 1;
            player["alliance_rank"] = new JsonData { ["subtype"] = AllianceChronicle.GetRank(members) };
        }

        long uid = (long)player[WireWords.Uid];
        store.Documents.Write(WireWords.Player, uid, player);
        store.Places.Write(new Place((long)city[WireWords.Uid], realm, x, y, uid));
    }
}
