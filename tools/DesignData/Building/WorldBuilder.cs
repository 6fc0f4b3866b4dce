/*
 * Builds zones, realms and the locations on the map from their tables. Fields, dens, monsters,
 * raids and landmarks all pass through AddPlace, which sets what locations have in common and then
 * calls the filler for the kind. Fillers build on one another: a raid is filled as a den, and dens
 * and guarded landmarks share FillGuards. Amounts that grow with the level are evaluated at
 * location.level, so AddPlace must set it before the filler runs. Crates are molds of their own,
 * created at first need and shared by name.
 */
using System.Text.RegularExpressions;

namespace Solvane.DesignData.Building;

/// <summary>Realms, and what lies on their maps.</summary>
internal sealed partial class WorldBuilder(Design design)
{
    /// <summary>
    /// The chance handed to design.Chance for a crate, the same for dens, raids and monsters.
    /// </summary>
    private const double CrateChance = 0.5;
    private const int LandmarkPoints = 10000;
    private const int LandmarkSeconds = 3600;
    private const int SiloShots = 1;
    private const int SiloPause = 86400;

    public void Build()
    {
        foreach (DesignRow row in design.Tables["zone"])
            AddZone(row);
        foreach (DesignRow row in design.Tables["realm"])
            design.Add<RealmMold>(row.Name, realm => (realm.size, realm.zones) = (row.Int("size"), Zones("")));
        foreach (DesignRow row in design.Tables["field"])
            AddPlace(row, location => FillField(row, location));
        foreach (DesignRow row in design.Tables["den"])
            AddPlace(row, location => FillDen(row, location));
        foreach (DesignRow row in design.Tables["monster"])
            AddPlace(row, location => FillMonster(row, location));
        foreach (DesignRow row in design.Tables["raid"])
        {
            AddPlace(row, location =>
            {
                FillDen(row, location);
                // Comes on top of all that a den has: guards, reward, crate and cache are already
                // filled in by FillDen.
                location.require_rally = location.require_alliance = true;
            });
        }
        foreach (DesignRow row in design.Tables["landmark"])
            AddPlace(row, location => FillLandmark(row, location));
    }

    /// <summary>Places of one kind share their name over all levels: "farm_3" is called like "farm".</summary>
    private static string NameOf(string subtype) => LanguageUtils.DocumentNameKey("location", Level().Replace(subtype, ""));

    /// <summary>
    /// The filler runs last, so it can read the level and may replace any of the common values.
    /// </summary>
    private void AddPlace(DesignRow row, Action<LocationMold> fill) => design.Add<LocationMold>(row.Name, location =>
    {
        location.name = NameOf(row.Name);
        // The fallback passed for the level is at least 1, so a row whose Number is 0 does not
        // hand in level 0 to the curves.
        location.level = row.Int("level", Math.Max(row.Number, 1));
        location.spawn_amount = row.Int("count");
        location.spawn_chance = 1;
        // Null when the row names no zones, as opposed to a list of the zones whose names begin
        // with the given text.
        location.spawn_zones = row.Has("zones") ? Zones(row["zones"]) : null;
        fill(location);
    });

    private void FillField(DesignRow row, LocationMold location)
    {
        string goods = design.Currency(row["goods"]);
        // Both amounts are of the same currency; only the column with the curve differs. The curve
        // is evaluated at the location's level.
        CurrencyMold Held(string column) =>
            design.Part<CurrencyMold>(goods, one => one.quantity = Design.Neat(design.At(row[column], location.level)));
        location.currencies = [Held("amount")];
        location.currencies_per_hour = [Held("rate")];
        location.expire_on_empty = true;
    }

    private void FillGuards(DesignRow row, LocationMold location)
    {
        location.race = design.Part<RaceMold>(row.Has("race") ? row["race"] : "alien");
        string[] troops = row.List("troops");
        // The strength is split evenly over the entries of the list, not added per troop: 900 for
        // three troops gives 300 of each before Neat. Adding a troop to the row therefore makes
        // the others fewer.
        long each = Design.Neat(design.At(row["strength"], location.level) / troops.Length);
        location.units = [.. troops.Select(troop => design.Part<UnitMold>(troop, unit => unit.quantity = each))];
    }

    private void FillDen(DesignRow row, LocationMold location)
    {
        FillGuards(row, location);
        location.reward = design.Reward(row, "reward", location.level);
        // Dens hand the crate out through random_rewards, monsters through hero_rewards; the crate
        // itself is built in the same way.
        location.random_rewards = Crate(row);
        location.cache = CacheOf(row);
        location.expire_on_empty = true;
    }

    private void FillMonster(DesignRow row, LocationMold location)
    {
        location.race = design.Part<RaceMold>("alien");
        location.monster_health = (int)Design.Neat(design.At(row["health"], location.level));
        location.monster_energy_cost = (int)Design.Neat(design.At(row["energy"], location.level));
        location.reward = design.Reward(row, "reward", location.level);
        location.hero_rewards = Crate(row);
        location.cache = CacheOf(row);
        location.expire_on_empty = true;
    }

    /// <summary>What each ally of the winner finds.</summary>
    private CacheMold CacheOf(DesignRow row) => design.Part<CacheMold>(row["cache"], cache => cache.quantity = 1);

    private void FillLandmark(DesignRow row, LocationMold location)
    {
        // Guards are optional here; without troops the landmark gets neither units nor a race from
        // this method.
        if (row.Has("troops"))
            FillGuards(row, location);
        location.require_alliance = location.singular_control = true;
        location.points_required = LandmarkPoints;
        location.secure_seconds = LandmarkSeconds;
        location.spawn_realm_subtype = RealmMold.DefaultRealmMold;
        // The amount of each entry in the column becomes the modifier of a buff marked permanent.
        location.activate_buffs = [.. design.Amounts(row, "gives")
            .Select(one => design.Part<BuffMold>(one.Name, buff => (buff.modifier, buff.permanent) = (one.Amount, true)))];
        // A landmark row without a position of its own is the silo: it takes its tiles from the
        // silo table and gets an activation with a cooldown. A row with x stands on that one tile.
        bool isSilo = !row.Has("x");
        if (isSilo)
            (location.activates, location.activate_cooldown) = (SiloShots, SiloPause);
        IEnumerable<DesignRow> places = isSilo ? design.Tables["silo"] : [row];
        // One location mold lists all its possible tiles, so several silo rows lead to several
        // tiles, not to several molds.
        location.valid_tiles = [.. places.Select(place =>
            design.Part<TileMold>(null, tile => (tile.x, tile.y) = (place.Int("x"), place.Int("y"))))];
    }

    /// <summary>
    /// The find is named after the crate alone, so rows with the same crate share one mold. The
    /// first row to ask creates it with an amount of 1; later ones skip that step and only refer to
    /// it by name. Whatever differs between rows must not go into it.
    /// </summary>
    private LazyMold<RandomRewardMold>[] Crate(DesignRow row)
    {
        string find = $"find_{row["crate"]}";
        if (!design.Molds.HasMold<RandomRewardMold>(find))
            design.Chance(find, CrateChance, design.Reward(row, [(row["crate"], 1)]));
        return [new LazyMold<RandomRewardMold>(design.Molds, find)];
    }

    /// <summary>
    /// Matches by the beginning of the name, so "north_1" would also take in "north_10". The result
    /// keeps the order of the table.
    /// </summary>
    private ZoneMold[] Zones(string beginning) => [.. design.Tables["zone"]
        .Where(row => row.Name.StartsWith(beginning, StringComparison.Ordinal))
        .Select(row => design.Part<ZoneMold>(row.Name))];

    private void AddZone(DesignRow row) => design.Add<ZoneMold>(row.Name, zone =>
    {
        (int left, int bottom, int right, int top) = (row.Int("left"), row.Int("bottom"), row.Int("right"), row.Int("top"));
        // Two triangles that share the diagonal from bottom right to top left cover the rectangle
        // exactly. For corners (0, 0) and (10, 10) they are (0, 0), (10, 0), (0, 10) and (10, 0),
        // (10, 10), (0, 10).
        zone.triangles = [Triangle(left, bottom, right, bottom, left, top), Triangle(right, bottom, right, top, left, top)];
    });

    private ZoneTriangleMold Triangle(int x1, int y1, int x2, int y2, int x3, int y3) => design.Part<ZoneTriangleMold>(null, triangle =>
        (triangle.x1, triangle.y1, triangle.x2, triangle.y2, triangle.x3, triangle.y3) = (x1, y1, x2, y2, x3, y3));

    /// <summary>
    /// Strips a level at the end with an optional letter from a to d: "farm_3" and "farm_12b" both
    /// become "farm", while "farm_3e" stays as it is.
    /// </summary>
    [GeneratedRegex(@"_\d+[a-d]?$")]
    private static partial Regex Level();
}
