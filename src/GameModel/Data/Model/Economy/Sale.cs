namespace Solvane.GameModel.Data;

/// <summary>A purchase on offer to this player for a while.</summary>
public partial class Sale : GameData
{
    private const long GraceSeconds = CommonTimeUtils.SecondsPerDay;

    [From("purchased")] public bool Purchased { get; set; }
    [From("repurchasable")] public bool Repurchasable { get; set; }
    [From("active")] public bool Active { get; set; }
    [From("discardable")] public bool Discardable { get; set; }
    [From("target_purchase")] public string TargetPurchase { get; set; } = "";
    [From("sku_overwrite")] public string? SkuOverwrite { get; set; }
    [From("tier_overwrite")] public int TierOverwrite { get; set; }
    [From("discount")] public int Discount { get; set; }
    [From("duration")] public int Duration { get; set; }
    [From("reoffer_expire_delay")] public int ReofferExpireDelay { get; set; }
    [From("reoffer_purchase_delay")] public int ReofferPurchaseDelay { get; set; }
    [From("sales_group")] public int SalesGroup { get; set; }
    [From("expire_ts")] public long ExpireTime { get; set; }
    [From("purchase_count")] public int PurchaseCount { get; set; }
    [From("purchase_limit")] public int PurchaseLimit { get; set; }
    [From("premium_multiply")] public double PremiumMultiply { get; set; }
    [From("priority")] public int Priority { get; set; }
    public bool purchaseInProgress;
    [From("costs")] public readonly List<Cost> costs = [];

    /// <summary>Whether the offer is over; one without an end never is. A purchase may still be finished in the grace period.</summary>
    /// <param name="includeGracePeriod">Whether that period counts as well.</param>
    /// <param name="at">The second that is meant; null for this one.</param>
    public bool IsExpired(bool includeGracePeriod, long? at = null) =>
        ExpireTime >= 1 && (at ?? TimerManager.GetServerTimeSeconds()) >= ExpireTime + (includeGracePeriod ? GraceSeconds : 0);

    public void SetPurchaseInProgress(bool value) => purchaseInProgress = value;

    public bool IsPurchaseInProgress() => purchaseInProgress;
}
