using static Solvane.Widgets.Localization.WorldLocationBaseType;

namespace Solvane.Game.WorldMap;

/// <summary>What the player has chosen to scan for: a kind of location, and its levels.</summary>
/// <param name="known">The locations that realms may have.</param>
/// <param name="kind">The kind of location.</param>
public sealed class SectorScan(LocationCache known, WorldLocationBaseType kind)
{
    /// <summary>From here on levels count as high.</summary>
    public const int highLevel = 6;

    private readonly List<string> subtypes = known.GetLocationSubtypes(RealmMold.DefaultRealmMold, (int)kind) ?? [];

    public WorldLocationBaseType Kind => kind;

    public IReadOnlyList<string> Subtypes => subtypes;

    public bool HasHighChoice => kind is not (Unknown or NeutroniumVein or MissileSilo or Mothership or RaidMegaship or RaidTitanicStrider);

    /// <summary>Each level that there is, as they first occur.</summary>
    public IReadOnlyList<int> Levels => [.. subtypes.Select(LevelOf).Distinct().Where(static level => level > 0)];

    /// <summary>How many choices stand before the single levels.</summary>
    private int Common => HasHighChoice ? 2 : 1;

    /// <param name="choice">0 for any level, then high levels where there is that choice, then level by level.</param>
    public IReadOnlyList<string> GetSubtypes(int choice)
    {
        if (choice == 0 || subtypes.Count < 2)
            return subtypes;
        if (choice < Common)
            return subtypes.FindAll(static one => LevelOf(one) >= highLevel);
        if (choice - Common < Levels.Count)
            return known.GetLocationSubtypesByLevel(RealmMold.DefaultRealmMold, (int)kind, Levels[choice - Common]) ?? [];
        LogUtils.LogWarning("Cache miss on scan level");
        return [];
    }

    /// <summary>Near ones first. Where levels are mixed, first the strongest; of invaders, the weakest.</summary>
    /// <param name="found">What was found.</param>
    /// <param name="choice">The levels that were asked for.</param>
    /// <param name="home">Where distances are measured from.</param>
    public IReadOnlyList<Location> Order(IReadOnlyList<Location> found, int choice, City? home)
    {
        if (kind == NeutroniumVein || choice >= Common)
            return [.. found.OrderBy(DistanceOf)];
        int direction = found.Count > 0 && EnumUtils.GetWorldLocationBaseType(found[0].subtype) == Invader ? 1 : -1;
        return [.. found.OrderBy(location => direction * location.Level).ThenBy(DistanceOf)];

        float DistanceOf(Location one) => home == null ? 0 : GetDistance(home, one);
    }

    public static float GetDistance(City home, Location location) =>
        Vector2.Distance(new Vector2(home.X, home.Y), new Vector2(location.X, location.Y));

    private static int LevelOf(string subtype) => MoldManager.Get()?.FindMold<LocationMold>(subtype)?.level ?? 0;
}
