namespace Solvane.GameModel.Rules;

/// <content>Whether the player can pay, and paying. A failed check raises its event once, if it is asked to.</content>
public static partial class SharedUpgradeUtils
{
    public static bool ValidateCosts(Player? player, IReadOnlyList<Cost>? costs, bool fireEvents, long multiplier = 1)
    {
        foreach (Cost cost in costs ?? [])
        {
            if (SharedCostUtils.CanAffordCost(player, cost, multiplier))
                continue;
            if (fireEvents)
                SharedPlayerUtils.Raise(hub => hub.InvokeInsufficientCostEvent(cost));
            return false;
        }
        return true;
    }

    public static bool ValidateCosts(Player? player, IUpgradeLevel? level, bool fireEvents)
    {
        if (level != null)
            return ValidateCosts(player, level.GetUpgradeCosts(), fireEvents);
        LogUtils.LogWarning("UpgradeUtils.ValidateCosts-> level == null");
        return false;
    }

    public static bool ValidateCosts(Player? player, IUpgradeable upgradeable, bool fireEvents) =>
        ValidateCosts(player, upgradeable.GetNextLevel() as IUpgradeLevel, fireEvents);

    public static bool ValidatePremiumCosts(Player? player, long premiumUpgradeCost, bool fireEvents)
    {
        if (premiumUpgradeCost < 1)
            return true;
        string premium = SharedCurrencyDefines.PremiumCurrencySubtype;
        long held = player?.CurrencySet.Quantity(premium) ?? 0;
        if (held >= premiumUpgradeCost)
            return true;
        if (fireEvents)
            SharedPlayerUtils.Raise(hub => hub.InvokeInsufficientCostEvent(new Cost("currency", premium, held)));
        return false;
    }

    public static bool ValidatePremiumCosts(Player? player, IUpgradeLevel? level, bool fireEvents) =>
        ValidatePremiumCosts(player, GetPremiumCurrencyUpgradeCost(player, level), fireEvents);

    public static bool ValidatePremiumCosts(Player? player, IUpgradeable upgradeable, bool fireEvents) =>
        ValidatePremiumCosts(player, upgradeable.GetNextLevel() as IUpgradeLevel, fireEvents);

    public static bool ValidatePremiumCosts(Player? player, string structureSubtype, int level, bool fireEvents) =>
        SharedPlayerUtils.GetServiceNoErrors<ICostService>() != null
        && ValidatePremiumCosts(player, GetStructurePremiumCurrencyUpgrade(player, structureSubtype, level, -1), fireEvents);

    /// <summary>Whether the player can pay for the rest of a running upgrade.</summary>
    public static bool ValidateCompletePremiumCosts(Player? player, long upgradeTimeRemaining, bool fireEvents) =>
        ValidatePremiumCosts(player, GetRestPrice(player, upgradeTimeRemaining), fireEvents);

    public static bool ValidateRequirements(Player? player, City? city, IUpgradeLevel? level) =>
        level != null && level.GetUpgradeRequirements().All(requirement => RequirementUtils.CheckRequirementMet(player, city, requirement));

    public static bool ValidateRequirements(Player? player, City? city, ILevelable levelable) =>
        ValidateRequirements(player, city, levelable.GetNextLevel() as IUpgradeLevel);

    /// <summary>Takes the costs so many times and tells what was taken.</summary>
    public static List<Cost> DeductCosts(
        Player? player, IReadOnlyList<Cost>? costs, ActionType action, ActionLocation location, object? usingObject, long multiplier)
    {
        var taken = new List<Cost>();
        if (player == null || costs is not { Count: > 0 })
            return taken;
        foreach (Cost cost in costs)
        {
            cost.Take(player, multiplier, action, location, usingObject);
            taken.Add(new Cost(cost.subtype, cost.TargetSubtype, multiplier * cost.Quantity));
        }
        return taken;
    }

    /// <summary>
    /// Takes what the next level costs. Premium currency pays for the whole level, or with <paramref name="skipTime"/> for what is
    /// missing; what the player has of the real costs is taken too.
    /// </summary>
    public static List<Cost> DeductCosts(ILevelable levelable, bool usePremium, ActionType action, ActionLocation location, bool skipTime)
    {
        if (!usePremium)
            return levelable.DeductCosts(location);
        var taken = new List<Cost>();
        if (Player.GetCurrentPlayer() is not { } player)
            return taken;
        var next = levelable.GetNextLevel() as IUpgradeLevel;
        long price = skipTime ? GetPremiumCostUpgrade(next) : GetPremiumCurrencyUpgradeCost(next);
        if (TakePremium(player, price) is { } premium)
            taken.Add(premium);
        return TakeCostsUntilEmpty(next, player, action, location, levelable, taken) ?? taken;
    }

    /// <summary>Takes as much of each cost as the player has, and adds it to the list.</summary>
    public static List<Cost>? TakeCostsUntilEmpty(
        IReadOnlyList<Cost>? costs, Player player, ActionType action, ActionLocation location, object? usingObject, List<Cost>? totalCosts)
    {
        foreach (Cost cost in costs ?? [])
        {
            long amount = SharedCostUtils.TakeUntilEmpty(cost, player, action, location, usingObject, 1);
            if (amount != 0)
                (totalCosts ??= []).Add(new Cost(cost.subtype, cost.TargetSubtype, amount));
        }
        return totalCosts;
    }

    /// <inheritdoc cref="TakeCostsUntilEmpty(IReadOnlyList{Cost}, Player, ActionType, ActionLocation, object, List{Cost})"/>
    public static List<Cost>? TakeCostsUntilEmpty(
        CostMold[]? costs, Player player, ActionType action, ActionLocation location, object? usingObject, List<Cost>? totalCosts) =>
        TakeCostsUntilEmpty(costs?.Select(cost => (Cost)cost).ToList(), player, action, location, usingObject, totalCosts);

    /// <inheritdoc cref="TakeCostsUntilEmpty(IReadOnlyList{Cost}, Player, ActionType, ActionLocation, object, List{Cost})"/>
    public static List<Cost>? TakeCostsUntilEmpty(
        IUpgradeLevel? level, Player player, ActionType action, ActionLocation location, object? usingObject, List<Cost>? totalCosts) =>
        TakeCostsUntilEmpty(level?.GetUpgradeCosts(), player, action, location, usingObject, totalCosts);

    /// <summary>Pays a price in premium currency and tells what was taken; null where the game has none.</summary>
    internal static Cost? TakePremium(Player player, long price)
    {
        if (SharedPlayerUtils.GetServiceNoErrors<ICostService>()?.GetPremiumCurrencySubtype() is not { } premium)
            return null;
        player.CurrencySet.Subtract(premium, price, RewardSource.Unknown);
        player.AddChallengePoints(ChallengePoint.SpendPremiumCurrency, price);
        return new Cost("currency", premium, price);
    }
}
