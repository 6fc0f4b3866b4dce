namespace Solvane.LocalServer.World;

/// <summary>Neighbours in a world that is older than what the design tells of them by now.</summary>
internal static class EarlierSettlers
{
    private const string Name = "name";
    private const string Counters = "counters";

    /// <summary>Gives their heroes names, and counts the troops that they have trained.</summary>
    public static void Complete(StoreChange store, JsonData world)
    {
        long uid = PlayerTable.FirstServed;
        foreach (JsonData? told in world["players"]!.Items)
        {
            if (store.Documents.Read(WireWords.Player, uid++) is not { } player || FindHero(player) is not { } hero
                || hero[Name].GetString(warn: false) is { Length: > 0 })
                continue;
            hero[Name] = FindHero(told!)?[Name];
            player[Counters] = JsonData.NewArray(
                (player[Counters]?.Items ?? []).UnionBy(told![Counters]!.Items, one => (string)one![WireWords.Subtype]));
            store.Documents.Write(WireWords.Player, (long)player[WireWords.Uid], player);
        }
    }

    /// <summary>The own hero, if it is at home. Prisoners belong to others.</summary>
    private static JsonData? FindHero(JsonData player) => player.GetHome()["structures"]!.Items
        .SelectMany(structure => structure![WireWords.Heroes]?.Items ?? [])
        .FirstOrDefault(hero => hero!["owner"] is not { } owner || (long)owner == (long)player[WireWords.Uid]);
}
