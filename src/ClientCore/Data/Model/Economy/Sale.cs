/*
 * Holds one offer: the purchase it sells, its limits, timing and price changes. The purchase is
 * named by a string rather than held as an object, so it has to be looked up before its reward can
 * be shown.
 */
namespace Solvane.ClientCore.Data;

public partial class Sale : GameData
{
    [From("purchased")] public bool Purchased { get; set; }
    [From("repurchasable")] public bool Repurchasable { get; set; }
    [From("active")] public bool Active { get; set; }
    [From("discardable")] public bool Discardable { get; set; }
    [From("target_purchase")] public string TargetPurchase { get; set; } = "";
    /// <summary>
    /// Null means that no replacement is given, so test for null before using it.
    /// </summary>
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
    /// <summary>
    /// This flag and the creation time below have no data key; client code has to set them.
    /// </summary>
    public bool purchaseInProgress;
    public long clientCreationTime;
    [From("costs")] public readonly List<Cost> costs = [];
}
