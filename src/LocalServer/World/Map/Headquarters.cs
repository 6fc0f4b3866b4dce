namespace Solvane.LocalServer.World;

/// <summary>The node with which an alliance begins. It stands near its leader's city, and the land around is the alliance's.</summary>
internal static class Headquarters
{
    /// <summary>The nearest place to a city, if possible on land that no other alliance holds; null where there is no room.</summary>
    public static JsonData? Choose(StoreChange store, RealmMap map, long realm, int x, int y) =>
        (map.FindFree(realm, x, y, room: 1, isWanted: tile => map.Ground.GetOwner(realm, tile.X, tile.Y) == 0)
            ?? map.FindAnywhere(realm, x, y, room: 1)) is not { } tile ? null
            : new JsonData { [WireWords.Uid] = GameWorld.NextId(store), [WireWords.X] = tile.X, [WireWords.Y] = tile.Y };

    /// <summary>Gives one to every alliance of an older world that has none.</summary>
    public static void BuildMissing(StoreChange store, RealmMap map)
    {
        foreach (var (uid, alliance) in store.Documents.ReadAll(AllianceRegister.Kind)
            .Where(one => one.Document["nodes"] is not { Count: > 0 }))
        {
            List<(long Id, JsonData Document)> members = AllianceRegister.FindMembers(store, uid);
            long leader = Neighbours.FindLeader(members);
            if (members.Find(one => one.Id == leader).Document?.GetHome() is not { } home)
                continue;
            long realm = (long)alliance["realm"];
            if (Choose(store, map, realm, (int)home[WireWords.X], (int)home[WireWords.Y]) is not { } node)
                continue;
            (node["subtype"], node["level"]) = (SharedAllianceUtils.GetHQNodeSubtype(), 1);
            alliance["nodes"] = JsonData.NewArray([node]);
            store.Documents.Write(AllianceRegister.Kind, uid, alliance);
            map.PutNode(new Place((long)node[WireWords.Uid], realm, (int)node[WireWords.X], (int)node[WireWords.Y], -uid));
        }
    }
}
