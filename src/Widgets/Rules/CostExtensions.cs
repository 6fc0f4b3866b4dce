namespace Solvane.Widgets;

/// <summary>Whether the player can pay; who cannot is told once, by the event of the first cost that is too high.</summary>
public static class CostExtensions
{
    public static bool CheckCostsMet(this IReadOnlyList<Cost>? costs, Player player) => costs.GetMissingCost(player) == null;

    /// <summary>A copy of the first cost that the player cannot pay, after telling about it; null when all can be paid.</summary>
    public static Cost? GetMissingCost(this IReadOnlyList<Cost>? costs, Player player)
    {
        if (costs?.FirstOrDefault(cost => !cost.CheckCostMet(player, 1)) is not { } missing)
            return null;
        var copy = new Cost(missing.subtype, missing.TargetSubtype, missing.Quantity);
        SharedPlayerUtils.Raise(events => events.InvokeInsufficientCostEvent(copy));
        return copy;
    }

    public static Cost? GetCostTargetSubtype(this IReadOnlyList<Cost> costs, string costSubtype, string targetSubtype) =>
        costs.FirstOrDefault(cost => cost.subtype == costSubtype && cost.TargetSubtype == targetSubtype);

    public static bool CheckCostMet(this Cost cost, Player player, long multiplier) =>
        SharedCostUtils.CanAffordCost(player, cost, multiplier);

    public static string? GetTranslatedName(this Cost cost)
    {
        if (cost.IsCurrency())
            return LanguageContextHelper.GetCurrencyNameFromMold(cost.TargetSubtype);
        if (cost.IsItem())
            return LanguageContextHelper.GetItemNameFromMold(cost.TargetSubtype);
        LogUtils.LogError($"Cannot find the name for {cost.subtype} Target: {cost.TargetSubtype}");
        return null;
    }
}
