namespace Solvane.Game.WorldMap;

/// <summary>How much is left of the enemies on a tile.</summary>
public static class LocationHealth
{
    /// <summary>In percent of what they began with: at least 1 as long as they are there, 0 when it cannot be told.</summary>
    public static int GetHealthValueFromLocation(Location location)
    {
        (long left, long whole) = location.IsUnitTile()
            ? (location.units.Sum(static unit => unit.GetTotalHealthByQuantity()), GetFullHealth(location.subtype))
            : (location.MonsterHealth, location.GetMaxMonsterHealth());
        if (whole >= 1)
            return Math.Max(1, (int)((float)left / whole * 100));
        FrameworkLogger.Warning("No full health is known of " + location.subtype);
        return 0;
    }

    private static long GetFullHealth(string subtype) =>
        MoldManager.Get()?.FindMold<LocationMold>(subtype)?.units?.Sum(static unit => unit.GetTotalHealthByQuantity()) ?? 0;
}
