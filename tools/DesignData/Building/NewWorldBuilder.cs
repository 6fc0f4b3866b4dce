namespace Solvane.DesignData.Building;

/// <summary>
/// What a new world has before its first player comes: realms, alliances, and cities that the model player built. Whoever makes the world
/// adds numbers, and places the cities.
/// </summary>
internal static class NewWorldBuilder
{
    private const int SecondsPerHour = 3600;
    private const int StartEnergy = 1000;

    /// <summary>In cities of this level, heroes are twice as far, so that they can be taken prisoner.</summary>
    private const int GreatCity = 10;

    /// <summary>For each of the troops at home, so many were trained.</summary>
    private const double TrainedForEach = 1.6;

    private const string HeroHome = "commandpost";
    private const string Station = "securitystation";

    public static JsonData Write(Design design)
    {
        DesignRow landing = design.Tables["landing"].Single();
        return new JsonData
        {
            ["realms"] = JsonData.NewArray(design.Tables["region"].Select(row => (JsonData?)row.Name)),
            ["landing"] = new JsonData { ["x"] = int.Parse(landing.Name), ["y"] = landing.Int("y") },
            ["alliances"] = JsonData.NewArray(design.Tables["neighbour_alliance"].Select(row => Alliance(design, row).Write(design.Molds))),
            ["players"] = JsonData.NewArray(design.Tables["neighbour"].Select(row => Player(design, row).Write(design.Molds))),
        };
    }

    private static AllianceMold Alliance(Design design, DesignRow row) => design.Part<AllianceMold>(null, alliance =>
    {
        (alliance.tag, alliance.name) = (row.Name, row["name"]);
        (alliance.icon, alliance.status) =
            (row.Int("icon"), (int)(row["takes"] == "invited" ? AllianceStatus.InviteOnly : AllianceStatus.Open));
        alliance.nodes = [design.Part<TerritoryNodeMold>("headquarters", node =>
            (node.uid, node.x, node.y, node.level) = (1, row.Int("x"), row.Int("y"), row.Int("level")))];
    });

    private static PlayerMold Player(Design design, DesignRow row)
    {
        var city = ModelCity.Begin(design.Molds, NewPlayerBuilder.Settled(design));
        new ModelPlayer(design.Molds, city).Live(row.Real("hours") * SecondsPerHour);
        return design.Part<PlayerMold>("player", player =>
        {
            player.name = row.Name;
            // Before the world's first second.
            player.created_ts = -(long)(row.Real("hours") * SecondsPerHour);
            player._alliance_tag = row.Has("alliance") ? row["alliance"] : null;
            player.cities = [City(design, city, row["hero"])];
            player.core_level = city.HeadquartersLevel;
            player._network_power = PowerOf(design, city, player.cities[0]);
            // Whoever has troops has trained them, and others who have fallen since.
            player.counters = [.. player.cities[0].units!.Select(unit => design.Part<CounterMold>(
                $"{unit.unit_type!.subtype}_t{unit.tier}_produced",
                counter => counter.quantity = Design.Neat(unit.quantity * TrainedForEach)))];
            player.research = [.. city.Researches.OrderBy(one => one.Key, StringComparer.Ordinal)
                .Select(one => design.Part<ResearchMold>(one.Key, research => research.level = one.Value))];
        });
    }

    /// <summary>As the game will count it when somebody first comes there.</summary>
    private static long PowerOf(Design design, ModelCity city, CityMold home) =>
        city.Structures.Sum(one => one.Mold.GetLevelAt(one.Level)!.power)
        + city.Researches.Sum(one => design.Molds.FindMold<ResearchMold>(one.Key)!.GetLevelAt(one.Value)!.power)
        + home.units!.Sum(unit => unit.power * unit.quantity)
        + home.structures!.SelectMany(one => one.heroes ?? []).Sum(hero =>
            design.Molds.FindMold<HeroMold>(hero.subtype!)!.levels!.Last(level => level.xp_required <= hero.xp).power);

    private static CityMold City(Design design, ModelCity model, string heroName) => design.Part<CityMold>("home", city =>
    {
        city.uid = 1;
        var plots = new Dictionary<string, int>();
        city.structures = [.. model.Structures.Where(one => one.Level > 0).Select((one, index) =>
            design.Part<StructureMold>(one.Mold.subtype, structure =>
            {
                string plot = one.Mold.slot!.subtype;
                (structure.uid, structure.hasUid, structure.level) = (index + 1, true, one.Level);
                structure.position = plots[plot] = plots.GetValueOrDefault(plot, -1) + 1;
            }))];
        city.structures.First(one => one.subtype == HeroHome).heroes = [design.Part<HeroMold>("general", hero =>
        {
            (hero.uid, hero.hasUid, hero.name, hero.energy) = (1, true, heroName, StartEnergy);
            hero.xp = Design.Neat(design.At("hero_xp", model.HeadquartersLevel * (model.HeadquartersLevel < GreatCity ? 1 : 2)));
        })];
        city.units = Garrison(design, model);
        // Allies can help whoever has not been visited yet, too.
        city._station_capacity = model.Structures.Where(one => one.Mold.subtype == Station)
            .Sum(one => one.Mold.GetLevelAt(one.Level)?.unit_capacity ?? 0);
    });

    /// <summary>The best troops of each kind that the city's structures can train; the model player researches none of them.</summary>
    private static UnitMold[] Garrison(Design design, ModelCity model) => [.. model.Structures
        .SelectMany(one => one.Mold.GetLevelAt(one.Level)?.production ?? [])
        .GroupBy(unit => unit.unit_type!.subtype)
        .Select(kind => kind.MaxBy(unit => unit.tier)!.subtype)
        .Select(best => design.Part<UnitMold>(best, unit => unit.quantity = Design.Neat(design.At("garrison", model.HeadquartersLevel))))];
}
