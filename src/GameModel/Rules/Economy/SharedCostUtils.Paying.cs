/*
 * Answers whether a player can pay a cost, and takes a cost as far as the player's holdings reach.
 * The CanAffordCost overloads all end in the one that takes names and a quantity, which picks the
 * currency set or the inventory by the cost's subtype. GetAmountAvailable makes the same choice,
 * and TakeUntilEmpty uses it to cap what it takes. A cost that is neither currency nor item is
 * logged as an error and cannot be paid.
 */
namespace Solvane.GameModel.Rules;

/// <content>Whether a player can pay, and paying as far as it goes. Without a player named, the current one is meant.</content>
public static partial class SharedCostUtils
{
    public static bool CanAffordCost(Cost cost, long multiplier = 1) => CanAffordCost(Player.GetCurrentPlayer(), cost, multiplier);

    public static bool CanAffordCost(string? subtype, string? targetSubtype, long quantity, long multiplier = 1) =>
        CanAffordCost(Player.GetCurrentPlayer(), subtype, targetSubtype, quantity, multiplier);

    public static bool CanAffordCost(Player? player, Cost cost, long multiplier = 1) =>
        CanAffordCost(player, cost.subtype, cost.TargetSubtype, cost.Quantity, multiplier);

    public static bool CanAffordCost(Player? player, CostMold cost, long multiplier = 1) =>
        CanAffordCost(player, cost.subtype, cost.target_subtype, cost.quantity, multiplier);

    /// <summary>
    /// A missing player can afford nothing, and that is not logged. The multiplier is applied
    /// before the check, so a quantity of 200 with a multiplier of 3 asks for 600 at once.
    /// </summary>
    public static bool CanAffordCost(Player? player, string? subtype, string? targetSubtype, long quantity, long multiplier = 1)
    {
        if (player == null)
            return false;
        long amount = quantity * multiplier;
        if (IsCurrency(subtype))
            return player.CurrencySet.CanSubtract(targetSubtype, amount);
        if (IsItem(subtype))
            return player.Inventory.HasItem(targetSubtype, amount);
        LogUtils.LogError($"You cannot pay the required cost of {amount} x {subtype} {targetSubtype}");
        return false;
    }

    /// <summary>
    /// Each cost is checked on its own against all that the current player holds. An empty list
    /// counts as affordable, even without a player.
    /// </summary>
    public static bool CanAffordCosts(IReadOnlyList<Cost> costs, long multiplier = 1) => costs.All(cost => CanAffordCost(cost, multiplier));

    /// <summary>What the player holds of what the cost asks for.</summary>
    public static long GetAmountAvailable(Cost cost, Player? player)
    {
        if (player == null)
            return 0;
        if (IsCurrency(cost))
            return player.CurrencySet.Quantity(cost.TargetSubtype);
        if (IsItem(cost))
            return player.Inventory.Quantity(cost.TargetSubtype);
        LogUtils.LogError($"Amount available not handled: {cost.Quantity} x {cost.subtype} {cost.TargetSubtype}");
        return 0;
    }

    /// <summary>Takes as much of the cost as the player has.</summary>
    public static long TakeUntilEmpty(
        CostMold cost, Player player, ActionType action, ActionLocation location, object? usingObject = null, long multiplier = 1) =>
        TakeUntilEmpty((Cost)cost, player, action, location, usingObject, multiplier);

    /// <inheritdoc cref="TakeUntilEmpty(CostMold, Player, ActionType, ActionLocation, object, long)"/>
    public static long TakeUntilEmpty(
        Cost cost, Player player, ActionType action, ActionLocation location, object? usingObject = null, long multiplier = 1)
    {
        long amount = cost.Quantity * multiplier;
        // Leaving here keeps GetAmountAvailable from logging a second error for the same unknown
        // kind.
        if (!IsCurrency(cost) && !IsItem(cost))
        {
            LogUtils.LogError($"You cannot take the required cost of {amount} x {cost.subtype} {cost.TargetSubtype}");
            return 0;
        }
        // With 30 held and a cost of 20 times 2, the smaller of 30 and 40 is taken, and the
        // returned 30 tells the caller that 10 are still unpaid.
        long taken = Math.Min(GetAmountAvailable(cost, player), amount);
        if (taken <= 0)
            return taken;
        if (IsItem(cost))
        {
            player.Inventory.TakeItem(cost.TargetSubtype, (int)taken, action, location, usingObject);
            return taken;
        }
        player.CurrencySet.Subtract(cost.TargetSubtype, taken, RewardSource.Unknown);
        // Only currency gets this far, as items have returned above. Premium currency earns
        // challenge points by what was really taken, not by what was asked.
        if (SharedPlayerUtils.GetServiceNoErrors<ICostService>()?.GetPremiumCurrencySubtype() == cost.TargetSubtype)
            player.AddChallengePoints(ChallengePoint.SpendPremiumCurrency, taken);
        return taken;
    }
}
