/*
 * Covers what the player buys: purchase experience and its levels, sales, price overwrites and
 * claimed news rewards. The level is never stored but worked out from PurchaseXp against
 * purchaseLevels, so AddPurchaseXp compares it before and after to detect a rise. Sales enter only
 * if the player service accepts them, and changes to sales and overwrites are announced by events,
 * except for initial sales.
 */
namespace Solvane.GameModel.Data;

public partial class Player
{
    [From("claimed_news_rewards")] public readonly List<ClaimedNewsReward> claimedNewsRewards = [];
    [From("purchasable_rewards")] public readonly List<PurchasableReward> purchasableRewards = [];
    public readonly IReadOnlyList<PurchaseLevel> purchaseLevels;
    public readonly List<Sale> sales = [];
    [From("purchase_xp")] public long PurchaseXp { get; set; }
    [From("_overwrites")] public List<Overwrite>? Overwrites { get; set; }

    /// <summary>The item prices of the offers that run now. They start and end by the clock, so nothing is kept.</summary>
    public List<ItemCostsOverride>? CostOverrides => Overwrites == null ? null : GetCostOverrides(Overwrites);

    public void AddPurchaseXp(long purchaseXp)
    {
        if (purchaseXp < 1)
        {
            LogUtils.LogError("Invalid purchase xp to add: " + purchaseXp);
            return;
        }
        // Has to be read before PurchaseXp changes, or no rise in level could be seen.
        int before = CalculatePurchaseLevel();
        PurchaseXp += purchaseXp;
        // Without a controller the experience still counts, but no reward is granted and no event
        // is raised.
        if (controller == null)
            return;
        int after = CalculatePurchaseLevel();
        if (after > before)
        {
            if (GetPurchaseLevel(after)?.Reward is { } reward)
                controller.GrantReward(reward, RewardSource.PurchaseLevelup);
            var levelUp = new PurchaseXPLevelUpEventArgs(PurchaseXPEventType.LevelUp, before, after);
            SharedPlayerUtils.Raise(hub => hub.InvokePurchaseXPEvent(levelUp));
        }
        SharedPlayerUtils.Raise(hub => hub.InvokePurchaseXPEvent(new PurchaseXPEventArgs(PurchaseXPEventType.AddPoints)));
    }

    /// <summary>
    /// A level is reached at exactly its XpRequired, since the comparison includes equality.
    /// </summary>
    public int CalculatePurchaseLevel() => purchaseLevels.HighestLevel(one => one.XpRequired <= PurchaseXp);

    public PurchaseLevel? GetPurchaseLevel(int index) => purchaseLevels.At(index);

    /// <summary>
    /// Adds quietly: no event is raised, and sales for the same purchase stay, unlike in AddSale.
    /// </summary>
    public void AddInitialSale(Sale sale)
    {
        if (CanAddSale(sale))
            sales.Add(sale);
    }

    public void AddSale(Sale saleReceived)
    {
        if (!CanAddSale(saleReceived))
            return;
        // The new sale takes the place of those with the same target. This comes after the check,
        // so a refused sale leaves the old ones standing.
        sales.RemoveAll(sale => sale.TargetPurchase == saleReceived.TargetPurchase);
        sales.Add(saleReceived);
        SharedPlayerUtils.Raise(hub => hub.InvokeSaleEvent(new SaleEventArgs(saleReceived, SaleEventType.Added)));
    }

    public List<Sale> GetSalesByPurchaseSubtype(string? purchaseSubtype) =>
        purchaseSubtype == null ? [] : sales.FindAll(sale => sale.TargetPurchase == purchaseSubtype);

    public bool IsAnySaleInProgress() => sales.Exists(sale => sale.purchaseInProgress);

    public void SetOverwrites(List<Overwrite>? overwrites)
    {
        Overwrites = overwrites;
        SharedPlayerUtils.Raise(hub => hub.InvokeOverwriteEvent(new OverwriteEventArgs(OverwriteEventType.Reloaded, null)));
    }

    /// <summary>
    /// A null list gives an empty result, and overwrites without item costs add nothing.
    /// </summary>
    public static List<ItemCostsOverride> GetCostOverrides(IReadOnlyList<Overwrite>? overwrites) =>
        [.. (overwrites ?? []).Where(one => one.IsActive()).SelectMany(one => one.itemCostsOverrides ?? [])];

    /// <summary>
    /// Uids of 0 or below count as unclaimed without a search.
    /// </summary>
    public bool HasClaimedNewsReward(long newsRewardUid) =>
        newsRewardUid > 0 && claimedNewsRewards.Exists(one => one.NewsReward == newsRewardUid);

    public void SetClaimedNewsReward(ClaimedNewsReward claimedNewsReward) => claimedNewsRewards.Add(claimedNewsReward);

    /// <summary>
    /// When the service is missing the answer is false, so no sale is added.
    /// </summary>
    private bool CanAddSale(Sale sale) => SharedPlayerUtils.GetServiceNoErrors<IPlayerService>()?.CanAddSale(this, sale) == true;
}
