/*
 * Describes a price and charges it to a player. Take multiplies the quantity, then goes by what
 * SharedCostUtils says of the cost: currencies leave the player's CurrencySet and items the
 * Inventory, while anything else is only logged.
 */
namespace Solvane.GameModel.Data;

/// <summary>A currency or an item to pay.</summary>
public partial class Cost : GameData, IDataTarget
{
    public Cost(string subtype, string targetSubtype, long quantity)
        : this("cost", subtype) => (TargetSubtype, Quantity) = (targetSubtype, quantity);

    public Cost(string type, string subtype)
        : base(type, subtype)
    {
    }

    [From("target_subtype")] public string TargetSubtype { get; set; } = "";

    [From("quantity")] public long Quantity { get; set; }

    public bool IsCurrency() => SharedCostUtils.IsCurrency(this);

    public bool IsItem() => SharedCostUtils.IsItem(this);

    public string? GetTargetSubtype() => TargetSubtype;

    /// <summary>Takes the cost from the player, as often as the multiplier says.</summary>
    public void Take(
        Player player,
        long multiplier = 1,
        ActionType action = ActionType.Default,
        ActionLocation location = ActionLocation.Default,
        object? usingObject = null)
    {
        // A quantity of 50 with a multiplier of 3 takes 150 in one go.
        long amount = Quantity * multiplier;
        if (IsCurrency())
            TakeCurrency(player, amount);
        else if (IsItem())
            player.Inventory.TakeItem(TargetSubtype, (int)amount, action, location, usingObject);
        else
            LogUtils.LogError($"You cannot take the required cost of {amount} x {subtype} {TargetSubtype}");
    }

    private void TakeCurrency(Player player, long amount)
    {
        player.CurrencySet.Subtract(TargetSubtype, amount, RewardSource.Unknown);
        // The two challenges are counted apart: a premium currency that is also listed in the
        // config earns points for both.
        if (SharedPlayerUtils.GetService<ICostService>()?.GetPremiumCurrencySubtype() == TargetSubtype)
            player.AddChallengePoints(ChallengePoint.SpendPremiumCurrency, amount);
        // An unset config value counts as an empty list, so no such points are given.
        foreach (string? counted in ServerConfigKeys.SpendCurrencySubtypes.Value ?? [])
        {
            if (counted == TargetSubtype)
                player.AddChallengePoints(ChallengePoint.SpendCurrencies, amount);
        }
    }
}
