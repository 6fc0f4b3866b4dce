using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>Completes the document with which everyone begins.</summary>
internal static class Newcomer
{
    /// <param name="player">What the design gives to new players.</param>
    /// <param name="store">Gives numbers that nobody else has.</param>
    /// <param name="playerUid">Who has come.</param>
    public static JsonData Create(JsonData player, StoreChange store, long playerUid)
    {
        player[WireWords.Uid] = playerUid;
        player["name"] ??= playerUid.ToString(CultureInfo.InvariantCulture);
        // For neighbours who were here before all players, the document tells how long.
        player["created_ts"] = store.Now + player["created_ts"].GetLong(warn: false);
        // Clients take a document with devices for the signed-in player's own.
        player["devices"] ??= JsonData.NewArray([PlayerDevices.CreateNew().Write()]);
        player["_challenges"] ??= JsonData.NewObject();
        player["_battle_passes"] ??= JsonData.NewObject();
        foreach (JsonData city in Parts(player["cities"]))
        {
            Number(store, city);
            BeginWork(city, store.Now);
            foreach (JsonData hero in Parts(city["structures"]).SelectMany(structure => Parts(structure[WireWords.Heroes])))
                hero["owner"] ??= playerUid;
        }

        return player;
    }

    /// <summary>What the player finds under way has as long to go as its document says.</summary>
    private static void BeginWork(JsonData city, long now)
    {
        foreach (JsonData structure in Parts(city["structures"]).Where(json => json["upgrading_for"] != null))
            structure["upgrade_ts"] = now + (long)structure["upgrading_for"]!;
        foreach (JsonData hero in Parts(city["structures"])
            .SelectMany(structure => Parts(structure[WireWords.Heroes])).Where(one => one["away_for"] != null))
            hero["return_ts"] = now + (long)hero["away_for"]!;
        foreach (JsonData queue in Parts(city["production_queues"]).Where(json => json["units"] != null))
            (queue["start_ts"], queue["finish_ts"]) = (now - 2400, now + 3600);
    }

    private static IEnumerable<JsonData> Parts(JsonData? list) => list?.Items.OfType<JsonData>().Where(part => part.IsObject) ?? [];

    /// <summary>Numbers a thing, and those in it that came with numbers.</summary>
    private static void Number(StoreChange store, JsonData thing)
    {
        if (thing.Contains(WireWords.Uid))
            thing[WireWords.Uid] = GameWorld.NextId(store);
        foreach (JsonData part in thing.Members.ToArray().SelectMany(member => Parts(member.Value)))
            Number(store, part);
    }
}
