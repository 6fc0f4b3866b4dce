/*
 * Computes a march's power as a plain sum of its parts, and its load in steps. Troops and the
 * hero's level give the base, carriers add theirs, and the load modifier is applied to the total.
 * For gathering marches the currency at the target may then change the load that counts.
 */
namespace Solvane.GameModel.Rules;

/// <content>What a march is worth and what it can carry.</content>
public static partial class SharedMarchUtils
{
    private const string LoadModifier = "march_load_modifier";

    /// <summary>
    /// The owner's unit group is looked up by the owner's id, so a march without an owner counts
    /// none.
    /// </summary>
    public static long GetMarchPower(March march) =>
        GetMarchPower(march.units, march.owner == null ? null : march.GetUnitGroup(march.owner.UniqueId), march.Hero, march.carriers);

    public static long GetMarchPower(
        IReadOnlyList<Unit>? units, UnitGroup? unitGroup, Hero? hero, IReadOnlyList<AssignedCarrier>? carriers) =>
        units.GetCurrentPower() + (unitGroup?.GetCurrentPower() ?? 0) + (hero?.GetCurrentPower() ?? 0) + carriers.GetCurrentPower();

    public static long GetMarchLoad(March march)
    {
        // Without a carrier the modifier comes from the player's stats; with one it comes from the
        // march's own stat value.
        if (!march.HasCarrier())
            return GetMarchLoadNoCarrier(march.owner, march.units, march.Hero, march);
        long load = GetMarchLoadNoModifier(march.owner, march.units, march.Hero, march.carriers, march);
        // Only the bonus is floored: a load of 1003 with a modifier of 0.25 gains 250, not 250.75,
        // and becomes 1253.
        return load + GameMath.Floor(march.GetMarchStatValue(LoadModifier) * load);
    }

    public static long GetMarchLoadNoCarrier(Player? player, IReadOnlyList<Unit> units, Hero? hero, March march)
    {
        long load = GetUnitLoad(units, hero, march);
        return load + GameMath.Floor((player?.GetStatValue(LoadModifier) ?? 0) * load);
    }

    public static long GetMarchLoadNoModifier(
        Player? player, IReadOnlyList<Unit> units, Hero? hero, IReadOnlyList<AssignedCarrier> carriers, March march)
    {
        long load = GetUnitLoad(units, hero, march);
        foreach (AssignedCarrier assigned in carriers)
        {
            // A carrier that can't be found is logged and adds nothing, while the rest still
            // count.
            if (March.TryGetCarrier(march, assigned, out Carrier? carrier))
                load += carrier.GetLoad(player);
            else
                LogUtils.LogError($"Carrier id: {assigned.id} but carrier cannot be retrieved.");
        }
        return load;
    }

    public static long GetMarchLoadValue(StagingMarch stagingMarch) =>
        stagingMarch.March is { } march ? GetMarchLoadValue(march, stagingMarch.GetTarget<Location>()) : 0;

    /// <summary>What the march can bring home from a location, in units of what is gathered there.</summary>
    public static long GetMarchLoadValue(March march, Location? targetLocation)
    {
        if (march.Intent != MarchIntent.Gather)
            return march.CalculateLoad();
        // The march's own location goes first, then the caller's, and the cached tile at the
        // destination is the last resort.
        Location? location = march.location ?? targetLocation ?? SharedDestinationUtils.GetDestinationLocation(march);
        // A missing multiplier and one of exactly 1 both lead to the plain load.
        return location?.GetGeneratingCurrency()?.GetLoadMultiplier() is { } multiplier and not 1
            ? march.CalculateModifiedLoad(multiplier)
            : march.CalculateLoad();
    }

    private static long GetUnitLoad(IReadOnlyList<Unit> units, Hero? hero, March march)
    {
        // This reads the hero's level alone, so gear and hero bonuses don't raise the load here.
        long load = hero?.GetCurrentLevel()?.attributes.Get("load")?.Value ?? 0;
        // Each entry is floored on its own: two entries of 10.6 add 20, not 21.
        foreach (Unit unit in units)
            load += GameMath.Floor(unit.CalculateAttribute(march, "load", multiplyQuantity: true));
        return load;
    }
}
