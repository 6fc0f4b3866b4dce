/*
 * Keeps what concerns purchases: the purchase experience and levels, sales, cost overrides and
 * claimed news rewards. The level table is built once in the private constructor, while the sales
 * and claimed rewards grow in their lists. Overwrites and CostOverrides are null until set.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    [From("claimed_news_rewards")] public readonly List<ClaimedNewsReward> claimedNewsRewards = [];
    [From("purchasable_rewards")] public readonly List<PurchasableReward> purchasableRewards = [];
    /// <summary>
    /// Assigned in the private constructor from the mold's purchase_levels; the field cannot be
    /// pointed at another list later.
    /// </summary>
    public readonly IReadOnlyList<PurchaseLevel> purchaseLevels;
    public readonly List<Sale> sales = [];
    [From("purchase_xp")] public long PurchaseXp { get; set; }
    [From("_overwrites")] public List<Overwrite>? Overwrites { get; set; }
    public List<ItemCostsOverride>? CostOverrides { get; set; }

    public void AddPurchaseXp(long purchaseXp) => throw new NotImplementedException();

    public int CalculatePurchaseLevel() => throw new NotImplementedException();

    public PurchaseLevel? GetPurchaseLevel(int index) => throw new NotImplementedException();

    public void AddInitialSale(Sale sale) => throw new NotImplementedException();

    public void AddSale(Sale saleReceived) => throw new NotImplementedException();

    /// <summary>
    /// Gives out the live list, so adding to the result adds a sale to the player.
    /// </summary>
    public List<Sale> GetSaleData() => sales;

    public List<Sale> GetSalesByPurchaseSubtype(string? purchaseSubtype) => throw new NotImplementedException();

    public bool IsAnySaleInProgress() => throw new NotImplementedException();

    public void SetOverwrites(List<Overwrite>? overwrites) => throw new NotImplementedException();

    public static List<ItemCostsOverride> GetCostOverrides(IReadOnlyList<Overwrite>? overwrites) => throw new NotImplementedException();

    public bool HasClaimedNewsReward(long newsRewardUid) => throw new NotImplementedException();

    /// <summary>
    /// Appends the claim to those already there.
    /// </summary>
    public void SetClaimedNewsReward(ClaimedNewsReward claimedNewsReward) => claimedNewsRewards.Add(claimedNewsReward);
}
