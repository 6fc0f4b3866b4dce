namespace Solvane.LocalServer.World;

/// <summary>
/// What rankings read of a player's document. It is kept beside the documents, as to open those of thousands of players takes seconds.
/// </summary>
internal static class Standing
{
    /// <summary>The points in challenges; null for whoever has none. Those of neighbours follow from their headquarters.</summary>
    public static string? DescribeScores(long player, JsonData document)
    {
        JsonData?[] parts = [.. List(document, "challenge_contrib").Where(one => one.Get("points").GetLong(warn: false) > 0)];
        if (parts.Length == 0 && !Neighbours.IsNeighbour(player))
            return null;
        JsonData scores = PublicProfile.Pick(document, [WireWords.Uid, "alliance", "home_realm", "core_level"]);
        scores["cities"] = Pick(List(document, "cities").Take(1), "teleporting", "teleport_realm");
        scores["challenge_contrib"] = Pick(parts, "challenge", "points", "points_ts");
        return scores.ToJson();
    }

    /// <summary>What the rankings of a realm count.</summary>
    public static string DescribeDeeds(JsonData document)
    {
        JsonData deeds = PublicProfile.Pick(document, [WireWords.Uid, "alliance", "power", "core_level"]);
        deeds["counters"] = JsonData.NewArray(
            List(document, "counters").Where(one => RealmRankings.IsCounted(one.GetPropertyString(WireWords.Subtype))));
        deeds["cities"] = Pick(List(document, "cities"), "capturable");
        deeds["battle_chapters"] = JsonData.NewArray(List(document, "battle_chapters")
            .Select(chapter => new JsonData { ["missions"] = Pick(List(chapter!, "missions"), "total_completed") }));
        return deeds.ToJson();
    }

    private static IReadOnlyList<JsonData?> List(JsonData document, string name) => document[name]?.Items ?? [];

    private static JsonData Pick(IEnumerable<JsonData?> items, params string[] names) =>
        JsonData.NewArray(items.Select(one => PublicProfile.Pick(one!, names)));
}
