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

    public static long GetPremiumCurrencyCosts(IReadOnlyList<Cost> costs, bool unit) =>
        GetPremiumCurrencyCosts(Player.GetCurrentPlayer(), costs, unit);

    public static long GetPremiumCurrencyCosts(Player? player, IReadOnlyList<Cost> costs, bool unit) =>
        costs.Where(cost => cost.Quantity >= 1).Sum(cost => AddMissingCurrencyPremiumCost(player, cost, unit));

    public static long GetPremiumCurrencyCosts(CurrencyTransaction transaction, IReadOnlyList<Cost> costs, bool unit) =>
        costs.Sum(cost => AddMissingCurrencyPremiumCost(transaction, cost, unit));

    /// <summary>The price of the resources that are missing for a level.</summary>
    public static long GetPremiumCostUpgrade(IUpgradeLevel? level) => GetPremiumCostUpgrade(Player.GetCurrentPlayer(), level);

    /// <inheritdoc cref="GetPremiumCostUpgrade(IUpgradeLevel)"/>
    public static long GetPremiumCostUpgrade(Player? player, IUpgradeLevel? level) =>
        level == null ? 0 : GetPremiumCurrencyCosts(player, level.GetUpgradeCosts(), unit: false);

    /// <summary>The price of a level at once: its time, and the resources that are missing.</summary>
    public static long GetPremiumCurrencyUpgradeCost(IUpgradeLevel? level) =>
        GetPremiumCurrencyUpgradeCost(Player.GetCurrentPlayer(), level);

    /// <inheritdoc cref="GetPremiumCurrencyUpgradeCost(IUpgradeLevel)"/>
    public static long GetPremiumCurrencyUpgradeCost(Player? player, IUpgradeLevel? level) =>
        level == null
            ? 0
            : GetTimePrice(player, useStats => GetUpgradeTimeSeconds(player, level, useStats)) + GetPremiumCostUpgrade(player, level);

    public static long GetPremiumCurrencyUpgradeCost(ILevelable levelable) =>
        GetPremiumCurrencyUpgradeCost(levelable.GetNextLevel() as IUpgradeLevel);

    /// <summary>The price of a structure's level. Of one that is being built only the rest of the time is paid; -1 is none of it.</summary>
    public static long GetStructurePremiumCurrencyUpgrade(string structureSubtype, int level, long timeRemaining) =>
        GetStructurePremiumCurrencyUpgrade(Player.GetCurrentPlayer(), structureSubtype, level, timeRemaining);

    /// <inheritdoc cref="GetStructurePremiumCurrencyUpgrade(string, int, long)"/>
    public static long GetStructurePremiumCurrencyUpgrade(Player? player, string structureSubtype, int level, long timeRemaining)
    {
        if (player == null)
            return 0;
        long time = GetTimePrice(
            player, useStats => GetStructureUpgradeTimeSeconds(player, structureSubtype, level, useStats), timeRemaining);
        return time + GetPremiumCostUpgrade(player, GetStructureLevel(structureSubtype, level));
    }

    public static long GetPremiumCurrencyResearch(string researchSubype, int level) =>
        GetTimePrice(Player.GetCurrentPlayer(), useStats => GetResearchUpgradeTimeSeconds(researchSubype, level, useStats))
        + GetPremiumCostUpgrade(GetResearchLevel(researchSubype, level));

    /// <summary>The price of ending a running work at once: nothing while its rest can be finished for free.</summary>
    public static long GetRestPrice(Player? player, long seconds) =>
        SharedCostDefines.OptimalInstantVip && player?.CheckInstantFinish(seconds) == true
            ? 0
            : SharedCostUtils.GetTimeCost(seconds, false);

    private static long GetMissingInPremium(Cost cost, long missing, bool unit)
    {
        if (missing > 0)
            return SharedCostUtils.GetCostInPremium(cost.subtype, cost.TargetSubtype, missing, unit);
        LogUtils.LogError($"Remainder was invalid, but cost {cost.TargetSubtype} x {cost.Quantity} was not met.");
        return 0;
    }

    /// <summary>
    /// The price of the time that the player would wait: nothing for what can be finished for free as soon as it has begun.
    /// </summary>
    /// <param name="player">Who would wait.</param>
    /// <param name="getSeconds">How long the work takes, with the player's bonuses or without.</param>
    /// <param name="timeRemaining">The rest of a running work, which is paid as it is; -1 before it begins.</param>
    private static long GetTimePrice(Player? player, Func<bool, long> getSeconds, long timeRemaining = -1)
    {
        long free = SharedCostDefines.OptimalInstantVip ? player?.FreeFinishSeconds ?? 0 : 0;
        long paid = getSeconds(SharedCostDefines.OptimalInstantReductions) - free;
        return paid < 1 || getSeconds(true) <= free ? 0 : SharedCostUtils.GetTimeCost(timeRemaining == -1 ? paid : timeRemaining, false);
    }
}
