namespace Solvane.GameModel.Rules;

/// <content>What premium currency buys: missing resources, and time.</content>
public static partial class SharedUpgradeUtils
{
    /// <summary>The price of what the player lacks of a cost.</summary>
    public static long AddMissingCurrencyPremiumCost(Player? player, Cost cost, bool unit) =>
        SharedCostUtils.CanAffordCost(player, cost, 1)
            ? 0
            : GetMissingInPremium(cost, cost.Quantity - SharedCostUtils.GetAmountAvailable(cost, player), unit);

    /// <summary>The price of what the ledger lacks of a cost, which is then spent there.</summary>
    public static long AddMissingCurrencyPremiumCost(CurrencyTransaction transaction, Cost cost, bool unit)
    {
        long held = transaction.Quantity(cost.TargetSubtype);
        transaction.Subtract(cost.TargetSubtype, Math.Min(held, cost.Quantity));
        return held >= cost.Quantity ? 0 : GetMissingInPremium(cost, cost.Quantity - held, unit);
    }

    public static long GetPremiumCurrencyCosts(IReadOnlyList<Cost> costs, bool unit)
    {
        Player? player = Player.GetCurrentPlayer();
        return costs.Where(cost => cost.Quantity >= 1).Sum(cost => AddMissingCurrencyPremiumCost(player, cost, unit));
    }

    public static long GetPremiumCurrencyCosts(CurrencyTransaction transaction, IReadOnlyList<Cost> costs, bool unit) =>
        costs.Sum(cost => AddMissingCurrencyPremiumCost(transaction, cost, unit));

    /// <summary>The price of the resources that are missing for a level.</summary>
    public static long GetPremiumCostUpgrade(IUpgradeLevel? level) =>
        level == null ? 0 : GetPremiumCurrencyCosts(level.GetUpgradeCosts(), false);

    /// <summary>The price of a level at once: its time, and the resources that are missing.</summary>
    public static long GetPremiumCurrencyUpgradeCost(IUpgradeLevel? level) =>
        level == null
            ? 0
            : GetTimePrice(useStats => GetUpgradeTimeSeconds(level, useStats)) + GetPremiumCostUpgrade(level);

    public static long GetPremiumCurrencyUpgradeCost(ILevelable levelable) =>
        GetPremiumCurrencyUpgradeCost(levelable.GetNextLevel() as IUpgradeLevel);

    /// <summary>The price of a structure's level. Of one that is being built only the rest of the time is paid; -1 is none of it.</summary>
    public static long GetStructurePremiumCurrencyUpgrade(string structureSubtype, int level, long timeRemaining)
    {
        if (Player.GetCurrentPlayer() == null)
            return 0;
        long time = GetTimePrice(useStats => GetStructureUpgradeTimeSeconds(structureSubtype, level, useStats), timeRemaining);
        return time + GetPremiumCostUpgrade(GetStructureLevel(structureSubtype, level));
    }

    public static long GetPremiumCurrencyResearch(string researchSubype, int level) =>
        GetTimePrice(useStats => GetResearchUpgradeTimeSeconds(researchSubype, level, useStats))
        + GetPremiumCostUpgrade(GetResearchLevel(researchSubype, level));

    private static long GetMissingInPremium(Cost cost, long missing, bool unit)
    {
        if (missing > 0)
            return SharedCostUtils.GetCostInPremium(cost.subtype, cost.TargetSubtype, missing, unit);
        LogUtils.LogError($"Remainder was invalid, but cost {cost.TargetSubtype} x {cost.Quantity} was not met.");
        return 0;
    }

    /// <summary>The price of the time that the player would wait: nothing for what can be finished for free as soon as it has begun.</summary>
    /// <param name="getSeconds">How long the work takes, with the player's bonuses or without.</param>
    /// <param name="timeRemaining">The rest of a running work, which is paid as it is; -1 before it begins.</param>
    private static long GetTimePrice(Func<bool, long> getSeconds, long timeRemaining = -1)
    {
        long free = SharedCostDefines.OptimalInstantVip ? Player.GetCurrentPlayer()?.FreeFinishSeconds ?? 0 : 0;
        long paid = getSeconds(SharedCostDefines.OptimalInstantReductions) - free;
        return paid < 1 || getSeconds(true) <= free ? 0 : SharedCostUtils.GetTimeCost(timeRemaining == -1 ? paid : timeRemaining, false);
    }
}
