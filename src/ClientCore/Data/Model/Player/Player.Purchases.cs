namespace Solvane.ClientCore.Data;

public partial class Player
{
    [From("claimed_news_rewards")] public readonly List<ClaimedNewsReward> claimedNewsRewards = [];
    [From("purchasable_rewards")] public readonly List<PurchasableReward> purchasableRewards = [];
    public readonly List<PurchaseLevel> purchaseLevels = [];
    [From("sales")] public readonly List<Sale> sales = [];
    [From("purchase_xp")] public long PurchaseXp { get; set; }
    [From("_overwrites")] public List<Overwrite>? Overwrites { get; set; }
    public List<ItemCostsOverride>? CostOverrides { get; set; }
}
