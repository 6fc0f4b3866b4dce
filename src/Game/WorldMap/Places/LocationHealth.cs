namespace Solvane.Game.WorldMap;

/// <summary>How much is left of the enemies on a tile.</summary>
public static class LocationHealth
{
    /// <summary>In percent of what they began with: at least 1 as long as they are there, 0 when it cannot be told.</summary>
    public static int GetHealthValueFromLocation(Location location) => location.IsUnitTile()
        ? GetHealthValueFromUnits(location.subtype, location.units)
        : GetPercentage(location.subtype, location.MonsterHealth, location.GetMaxMonsterHealth());

    /// <summary>The same for troops that were seen at such a place.</summary>
    public static int GetHealthValueFromUnits(string subtype, IEnumerable<Unit> seen) =>
        GetPercentage(subtype, seen.Sum(static unit => unit.GetTotalHealthByQuantity()), GetFullHealth(subtype));

    private static int GetPercentage(string subtype, long left, long whole)
    {
        if (whole >= 1)
            return Math.Max(1, (int)((float)left / whole * 100));
        LogUtils.LogWarning("No full health is known of " + subtype);
        return 0;
    }

    private static long GetFullHealth(string subtype) =>
        MoldManager.Get()?.FindMold<LocationMold>(subtype)?.units?.Sum(static unit => unit.GetTotalHealthByQuantity()) ?? 0;
}
