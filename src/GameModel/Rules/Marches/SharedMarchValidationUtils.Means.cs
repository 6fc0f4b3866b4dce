/*
 * Checks the player's means against what a march takes along: march cost, troops, hero, delivered
 * goods, places with allies and the price of the destination. ValidateStagingMarch calls most of
 * these in its own order, while ValidateAssaultIntent uses ValidateDestinationCosts and
 * ValidateContestIntent uses GetContestMinUnits. Where marches already under way lay claim to the
 * same means, they are counted in, so that several marches cannot each pass on means that suffice
 * for one. The checks only read; nothing is paid or reserved here.
 */
using static Solvane.GameModel.Data.MarchValidationResult;

namespace Solvane.GameModel.Rules;

/// <content>Whether the player has what the march takes along and costs.</content>
public static partial class SharedMarchValidationUtils
{
    /// <summary>
    /// No currency set, or a cost of 0 or less, makes the march free, and the player's funds are
    /// then not looked at.
    /// </summary>
    public static bool CanAffordMarchCost(MarchIntent intent) =>
        string.IsNullOrEmpty(SharedMarchUtils.GetMarchCostCurrency())
        || SharedMarchUtils.GetMarchCostQuantity(intent) is <= 0
        || SharedCostUtils.CanAffordCost(
            "currency", SharedMarchUtils.GetMarchCostCurrency(), SharedMarchUtils.GetMarchCostQuantity(intent));

    /// <summary>Whether all of the troops are in the city, can move and fit into one march.</summary>
    public static bool HasUnits(Player player, City city, StagingMarch stagingMarch, IReadOnlyList<Unit> units)
    {
        // No troops is no failure here, which lets a march with only a hero or goods through;
        // ValidateComposition decides whether that is allowed.
        if (units.Count == 0)
            return true;
        long capacity = stagingMarch.GetMarchUnitCapacity();
        long total = 0;
        foreach (Unit unit in units)
        {
            if (unit.GetSpeed() <= 0)
            {
                LogUtils.LogError("Unit with speed less or equal to 0 cannot march.");
                return false;
            }
            // The running total spans all entries. With a capacity of 100, entries of 60 and 40
            // pass, while 60 and 41 fail at the second.
            total += unit.Quantity;
            if (city.GetUnitCountByUnit(unit.subtype) < unit.Quantity || total > capacity)
                return false;
        }
        return true;
    }

    /// <summary>
    /// Looks at the hero in the city's primary hero structure, who must be there and have a speed
    /// above 0.
    /// </summary>
    public static bool HasHeroInCity(City city)
    {
        if (city.GetPrimaryHeroStructure()?.GetHero() is not { } hero)
            return false;
        // A missing level or speed attribute gives null, which is not above 0, and so counts as
        // unable to move.
        if (hero.GetCurrentLevel()?.attributes.Get("speed")?.Value > 0)
            return true;
        LogUtils.LogError("Hero with with speed less or equal to 0 cannot march.");
        return false;
    }

    /// <summary>The tax is paid for each currency, on top of what is delivered.</summary>
    public static bool CanAffordDelivery(Player player, IReadOnlyList<Currency> currencies)
    {
        // A fraction of each quantity, rounded up per currency. At 0.25, delivering 10 costs 3 in
        // tax, so 13 must be in hand.
        double tax = player.GetStatValue("march_currency_tax_modifier");
        long capacity = GameMath.Truncate(player.GetStatValue("march_currency_capacity"));
        long total = 0;
        foreach (Currency currency in currencies)
        {
            // A sum of any size could turn negative.
            if (currency.Quantity > capacity - total
                || !player.CurrencySet.CanSubtract(currency.subtype, currency.Quantity + GameMath.Ceiling(tax * currency.Quantity)))
                return false;
            // All currencies share the one capacity, and the tax takes up none of it.
            total += currency.Quantity;
        }
        return true;
    }

    public static bool CanAssist(Player player, IRealmLocation? target) => CanAssist(player, target as City);

    /// <summary>Troops may stand with so many allies; those already on their way are counted.</summary>
    public static bool CanAssist(Player player, City? targetCity)
    {
        if (targetCity == null)
            return false;
        // An ally who already hosts the player's units takes up no further place, so the limit
        // does not matter.
        if (targetCity.Owner != null && player.HasStationedUnitsAt(targetCity.Owner.UniqueId))
            return true;
        // A set of tiles, so that two marches to the same city take one place.
        var heading = new HashSet<(int, int)>();
        foreach (March march in player.marches.Where(one => one.Intent == MarchIntent.Assist && one.Stage == MarchStage.Marching))
        {
            var (x, y) = (march.DestinationX, march.DestinationY);
            // A march already bound for this city has claimed the place that this one would use.
            if ((x, y) == (targetCity.X, targetCity.Y))
                return true;
            // Owners who already host units are left out, because stationedUnits counts them
            // below.
            if (SharedDestinationUtils.GetDestination(player.GetRealmUid(), x, y) is City { Owner: { } owner }
                && !player.HasStationedUnitsAt(owner.UniqueId))
                heading.Add((x, y));
        }
        // With a limit of 5, 3 stationed and 1 heading elsewhere leave room (4 < 5); with 2
        // heading elsewhere there is none.
        return player.stationedUnits.Count + heading.Count < (int)player.GetStatValue("march_stationed_units_limit");
    }

    /// <summary>Whether the player can pay at the location and at all others that marches are on their way to.</summary>
    public static MarchValidationResult ValidateDestinationCosts(Location? location)
    {
        if (location == null || location.costs.Count == 0)
            return Success;
        if (Player.GetCurrentPlayer() is not { } player)
            return CostsNotMet;
        // Returning marches no longer have a price to pay. Only costs aimed at something this
        // location also asks for are kept, so an unrelated shortage elsewhere does not block the
        // march.
        IEnumerable<Cost> pending = player.marches.Where(march => march.Stage != MarchStage.Returning)
            .Select(march => SharedDestinationUtils.GetDestination(player.GetRealmUid(), march.DestinationX, march.DestinationY))
            .OfType<Location>()
            .SelectMany(one => one.costs)
            .Where(cost => location.costs.GetByTargetSubtype(cost.TargetSubtype) != null);
        // Costs of the same kind are summed before the check. If this location and two pending
        // ones ask for 30 each, the player needs 90, though each 30 alone would pass.
        List<Cost> total = [.. location.costs.Concat(pending)
            .GroupBy(cost => (cost.subtype, cost.TargetSubtype))
            .Select(same => new Cost(same.Key.subtype, same.Key.TargetSubtype, same.Sum(cost => cost.Quantity)))];
        return SharedCostUtils.CanAffordCosts(total) ? Success : CostsNotMet;
    }

    public static long GetContestMinUnits() => ServerConfigKeys.MarchContestMinUnits.Value;

    /// <summary>Whether those who die at this work come home wounded.</summary>
    public static bool SendUnitsToHospital(MarchIntent intent) => intent switch
    {
        MarchIntent.Gather => SharedMarchDefines.GatheringDeadToHospital,
        MarchIntent.Contest => SharedMarchDefines.ContestingDeadToHospital,
        MarchIntent.Secure => SharedMarchDefines.SecuringDeadToHospital,
        _ => false,
    };
}
