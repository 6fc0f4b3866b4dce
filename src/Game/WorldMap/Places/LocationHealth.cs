namespace Solvane.Game.WorldMap;

/// <summary>How much is left of the enemies on a tile.</summary>
public static class LocationHealth
{
    /// <summary>In percent of what they began with: at least 1 as long as they are there, 0 when it cannot be told.</summary>
    public static int GetHealthValueFromLocation(Location location) => location.IsUnitTile()
        ? GetHealthValueFromUnits(location.subtype, location.units)
        : GetPercentage(location.subtype, location.MonsterHealth, location.GetMaxMonsterHealth());

    /// <summary>The same for troops that were seen at such a place.</summary>
    /// <param name="subtype">The kind of place.</param>
    /// <param name="seen">Who is there.</param>
    /// <param name="warn">Logs when it cannot be told.</param>
    public static int GetHealthValueFromUnits(string subtype, IEnumerable<Unit> seen, bool warn = true) =>
        GetPercentage(subtype, seen.Sum(static unit => unit.GetTotalHealthByQuantity()), GetFullHealth(subtype), warn);

    private static int GetPercentage(string subtype, long left, long whole, bool warn = true)
    {
        if (whole >= 1)
            return Math.Max(1, (int)((float)left / whole * 100));
        if (warn)
            LogUtils.LogWarning("No full health is known of " + subtype);
        return 0;
    }

    private static long GetFullHealth(string subtype) =>
        MoldManager.Get()?.FindMold<LocationMold>(subtype)?.units?.Sum(static unit => unit.GetTotalHealthByQuantity()) ?? 0;
}
