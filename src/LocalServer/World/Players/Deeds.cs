namespace Solvane.LocalServer.World;

/// <summary>
/// What players have done, as profiles and rankings tell it. Nobody plays the neighbours' days, so what they are said to have done follows
/// from how far they have come.
/// </summary>
internal static class Deeds
{
    private const string Counters = "counters";
    private const string Medals = "challenge_earn_";

    /// <summary>
    /// Of the keenest neighbour with a headquarters of that level, and with so much power. Before level 6 nobody fights others.
    /// </summary>
    private static readonly (string Counter, Func<int, long, double> Most)[] expected =
    [
        ("npc_combat_victories", (level, _) => 4 * Math.Pow(level, 1.5)),
        ("npc_combat_losses", (level, _) => level),
        ("defeated_locations", (level, _) => 3 * Math.Pow(level, 1.5)),
        ("hunt_locations", (level, _) => 3 * Math.Pow(level, 1.5)),
        ("collected_locations", (level, _) => 2 * Math.Pow(level, 1.5)),
        ("currency_gathered", (level, _) => 5000 * Math.Pow(level, 3)),
        ("hero_xp_earned", (level, _) => 500 * Math.Pow(level, 2.2)),
        ("items_category_gear_bought", (level, _) => level / 2.0),
        (Medals + "platinum_tier", (level, _) => level / 4.0),
        ("alliance_members_helped", (level, _) => 5 * Math.Pow(level, 1.5)),
        ("player_combat_victories", (level, _) => Math.Pow(Math.Max(0, level - 5), 1.5)),
        ("player_combat_losses", (level, _) => Math.Max(0, level - 5)),
        ("units_killed", (level, power) => level > 5 ? power / 40.0 : 0),
        ("units_power_killed", (level, power) => level > 5 ? power / 8.0 : 0),
        ("objectives_collected", (level, _) => 8 * level),
        ("carriers_upgraded", (level, _) => level / 2.0),
        ("items_upgraded", (level, _) => level / 3.0),
        (Medals + "entry_tier", (level, _) => level),
        (Medals + "bronze_tier", (level, _) => level / 1.25),
        (Medals + "silver_tier", (level, _) => level / 1.75),
        (Medals + "gold_tier", (level, _) => level / 2.5),
    ];

    public static long Count(JsonData player, string counter) => Read(player, counter) + Guess(player, counter);

    /// <summary>All counters of a player, for their profile.</summary>
    public static JsonData? List(JsonData player)
    {
        if (!Neighbours.IsNeighbour((long)player[WireWords.Uid]))
            return player[Counters];
        IEnumerable<JsonData?> others = (player[Counters]?.Items ?? []).Where(
            one => !Array.Exists(expected, known => known.Counter == NameOf(one)));
        return JsonData.NewArray(others.Concat(expected.Select(one =>
            (JsonData?)new JsonData { [WireWords.Subtype] = one.Counter, [WireWords.Quantity] = Count(player, one.Counter) })));
    }

    /// <summary>
    /// Those that rankings, lists and the profiles of strangers show. Others would tell what only scouts may learn: which troops were
    /// trained and have fallen, how many gather for a rally, who has bought a decoy army.
    /// </summary>
    public static JsonData? ListForAll(JsonData player) => List(player) is not { } all ? null
        : JsonData.NewArray(all.Items.Where(one => NameOf(one) is { } name
            && (RealmRankings.IsCounted(name) || IsMedal(name) || name is "npc_combat_losses" or "alliance_territory_contested")));

    private static string? NameOf(JsonData? counter) => counter.GetPropertyString(WireWords.Subtype);

    private static long Read(JsonData player, string counter) =>
        Math.Max(0, (player[Counters]?.Items.FirstOrDefault(json => NameOf(json) == counter)?[WireWords.Quantity]).GetLong(warn: false));

    private static long Guess(JsonData player, string counter)
    {
        long uid = (long)player[WireWords.Uid];
        int index = Neighbours.IsNeighbour(uid) ? Array.FindIndex(expected, one => one.Counter == counter) : -1;
        if (index < 0)
            return 0;
        // The same in every run of the server. Whoever has won a medal has won all lower ones before.
        int kind = Array.FindIndex(expected, one => one.Counter == counter || (IsMedal(one.Counter) && IsMedal(counter)));
        double eagerness = new Random(unchecked((int)((uid * 7919) + (kind * 104_729)))).NextDouble();
        return (long)(expected[index].Most(player.GetCoreLevel(), player.GetPower()) * eagerness);
    }

    private static bool IsMedal(string counter) => counter.StartsWith(Medals, StringComparison.Ordinal);
}
