namespace Solvane.LocalServer.World;

/// <summary>What players may know of each other.</summary>
public static class PublicProfile
{
    private static readonly string[] shownOfPlayer =
    [
        WireWords.Uid, "name", "player_icon", "realm", "home_realm", "title", "power", "core_level", "vip_points", "last_active_ts",
        "last_accessed_ts", "alliance", "alliance_rank", "_alliance_tag", "_alliance_name", "_alliance_faction", "counters",
        "profile_vanity",
    ];

    private static readonly string[] shownOfCity =
    [
        "subtype", WireWords.Uid, "tag", "x", "y", "shield_until_ts", "antiscout_until_ts", "capturable", "life", "last_damaged_ts",
        "demolition_ts", "_station_capacity",
    ];

    /// <summary>How strong turrets are is the last that scouts learn to see, and how far the rest has come they never tell.</summary>
    private static readonly string[] shownOfStructure = ["subtype", WireWords.Uid, "position"];

    /// <summary>The level of these is the city's own.</summary>
    private static readonly string[] cores = ["headquarters", "outpost_harvest", "outpost_strategic"];

    /// <summary>Only scouts learn how far a hero has come. What a hero looks like is on the player's page.</summary>
    private static readonly string[] shownOfHero = ["subtype", WireWords.Uid, "owner", "icon"];

    /// <summary>The same page names those whom the player holds captive.</summary>
    private static readonly string[] shownOfPrisoner =
    [
        .. shownOfHero, "name", "xp", "return_ts", "_owner_name", "_owner_icon", "_alliance", "_alliance_tag", "_alliance_faction",
    ];

    private static readonly string[] shownOfMarch =
    [
        "subtype", "id", "intent", "stage", "start_x", "start_y", "destination_x", "destination_y", "stage_start_ts", "stage_complete_ts",
        "hidden", "destination_name", "destination_subtype", "alliance", "_alliance_name", "_alliance_tag",
    ];

    private static readonly string[] shownOfCarrier = ["id", "_carrier_subtype", "_carrier_level"];

    /// <param name="player">The player's own document.</param>
    public static JsonData Of(JsonData player)
    {
        JsonData shown = Pick(player, shownOfPlayer);
        if (Deeds.ListForAll(player) is { } deeds)
            shown["counters"] = deeds;
        shown["cities"] = JsonData.NewArray((player["cities"]?.Items ?? []).Select(city =>
        {
            JsonData one = Pick(city!, shownOfCity);
            one["structures"] = JsonData.NewArray(
                (city!["structures"]?.Items ?? []).Select(structure => DescribeStructure(structure!, (long)player[WireWords.Uid])));
            return one;
        }));
        shown["marches"] = JsonData.NewArray((player["marches"]?.Items ?? []).Select(march => DescribeMarch(march!)));
        return shown;
    }

    /// <summary>The same profile, to which more can be added. What lies deeper is shared.</summary>
    public static JsonData Copy(JsonData profile) => Pick(profile, [.. shownOfPlayer, "cities", "marches"]);

    /// <summary>A profile with those cities and marches alone. The profile itself stays as it is.</summary>
    public static JsonData Narrow(JsonData profile, Predicate<long> isCityWanted, Predicate<long> isMarchWanted)
    {
        JsonData shown = Pick(profile, shownOfPlayer);
        shown["cities"] = JsonData.NewArray(profile["cities"]!.Items.Where(city => isCityWanted((long)city![WireWords.Uid])));
        shown["marches"] = JsonData.NewArray(profile["marches"]!.Items.Where(march => isMarchWanted((long)march!["id"])));
        return shown;
    }

    private static JsonData DescribeStructure(JsonData structure, long player)
    {
        JsonData shown = Pick(
            structure, cores.Contains(structure["subtype"].GetString(warn: false)) ? [.. shownOfStructure, "level"] : shownOfStructure);
        if (structure[WireWords.Heroes] is { } heroes)
        {
            shown[WireWords.Heroes] = JsonData.NewArray(
                heroes.Items.Select(hero => Pick(hero!, IsPrisoner(hero!) ? shownOfPrisoner : shownOfHero)));
        }

        return shown;

        bool IsPrisoner(JsonData hero) => hero["owner"].GetLong(warn: false) is > 0 and var owner && owner != player;
    }

    /// <summary>Clients draw a march where one of its grids is in view, so none may be missing.</summary>
    private static JsonData DescribeMarch(JsonData march)
    {
        JsonData shown = Pick(march, shownOfMarch);
        // The first one is what is seen on its way.
        shown["carriers"] = JsonData.NewArray((march["carriers"]?.Items ?? []).Take(1).Select(one => Pick(one!, shownOfCarrier)));
        shown["intersects"] = RealmNews.ListGrids(
            TileArea.Between(Read("start_x"), Read("start_y"), Read("destination_x"), Read("destination_y")));
        return shown;

        int Read(string key) => march[key].GetInt(warn: false);
    }

    /// <summary>These members of a document, as far as it has them.</summary>
    public static JsonData Pick(JsonData from, string[] names)
    {
        var picked = JsonData.NewObject();
        foreach (string name in names.Where(from.Contains))
            picked[name] = from[name];
        return picked;
    }
}
