namespace Solvane.LocalServer.World;

/// <summary>A player who has a bit of everything, for looking at windows and trying things out.</summary>
internal static class SamplePlayer
{
    private const string File = "sample_player.json";
    private const int ItemsOfAKind = 5;
    private const int OutpostDistance = 6;

    /// <summary>Whose troops the sample's file names.</summary>
    private const long FirstPlayer = 1;

    /// <summary>The first cache has just come, the last one is too old.</summary>
    private const int SecondsBetweenCaches = 43_000;

    /// <param name="newPlayer">How others begin. What the sample does not name stays as it is there.</param>
    /// <param name="content">Holds the sample's file.</param>
    /// <param name="documents">Tell which items there are.</param>
    public static JsonData Grow(JsonData newPlayer, ContentFiles content, MoldManager documents)
    {
        JsonData player = JsonData.Parse(newPlayer.ToJson())!;
        JsonData sample = JsonData.Parse(System.IO.File.ReadAllText(
            content.Find(File) ?? throw new FileNotFoundException($"The content has no {File}.")))!;
        foreach ((string key, JsonData? value) in sample.Members)
            player[key] = value;
        player["items"] = JsonData.NewArray((documents.GetMolds<ItemMold>() ?? [])
            .Select(item => new JsonData { ["subtype"] = item.subtype, [WireWords.Quantity] = ItemsOfAKind }));
        return player;
    }

    /// <summary>Gives the home its place in the world, so that marches can leave at once, and the player allies.</summary>
    public static void Settle(JsonData player, RealmMap map, GameDesign design, StoreChange store)
    {
        JsonData home = player["cities"]![0]!;
        foreach (JsonData? troops in home["structures"]!.Items.SelectMany(json => json?["units"]?.Items ?? []))
        {
            if (troops!["owner"].GetLong(warn: false) == FirstPlayer)
                troops["owner"] = player[WireWords.Uid];
        }

        if (Realms.FindLanding(store, Realms.Home) is not { } landing
            || map.FindHome(Realms.Home, landing.X, landing.Y) is not { } tile)
            return;
        (home[WireWords.X], home[WireWords.Y], player["realm"], player["home_realm"]) = (tile.X, tile.Y, Realms.Home, Realms.Home);
        foreach (JsonData? outpost in player["cities"]!.Items.Skip(1))
        {
            // Beyond the tiles that the home keeps free.
            if (map.FindFree(Realms.Home, tile.X + OutpostDistance, tile.Y, room: 1, promised: tile) is { } place)
                (outpost![WireWords.X], outpost[WireWords.Y]) = (place.X, place.Y);
        }

        Join(player, design, store);
    }

    /// <summary>
    /// The sample names the tag of an alliance of neighbours, and its rank there. One of them has shared what they have found.
    /// </summary>
    private static void Join(JsonData player, GameDesign design, StoreChange store)
    {
        string? tag = player["_alliance_tag"].GetString(warn: false);
        if (store.Documents.ReadAll(AllianceRegister.Kind).Find(one => (string)one.Document["tag"] == tag) is not (var uid, { } alliance))
            return;
        (player["alliance"], player["_alliance_name"], player["alliance_join_ts"]) = (uid, alliance["name"], store.Now);
        AllianceRegister.OpenChannel(store, design, alliance, (long)player[WireWords.Uid]);
        store.Documents.Write(AllianceRegister.Kind, uid, alliance);
        AllianceNews.Keep(store, uid,
            Report.By(player).Write(NotificationType.Alliance, NotificationSource.Join, GameWorld.NextId(store), store.Now));
        (long friend, JsonData hunter) = AllianceRegister.FindMembers(store, uid).Find(static one => Neighbours.IsNeighbour(one.Id));
        player["caches"] = JsonData.NewArray(Spoils.Trophies.Select((trophy, age) => Spoils.Sign(
            new JsonData { ["subtype"] = trophy, [WireWords.Quantity] = Spoils.Trophies.Length - age },
            friend, hunter.GetPlayerName(), hunter.GetPortrait(), store.Now - 3600 - (age * SecondsBetweenCaches))));
    }
}
