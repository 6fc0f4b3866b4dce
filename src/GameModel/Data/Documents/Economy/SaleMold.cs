/*
 * Describes a sale of the purchase named by target_purchase: its duration and expiry, delays
 * before it's offered again, purchase count and limit, requirements and costs. The overwrite and
 * discount fields belong to this sale, so the PurchaseMold itself keeps its own sku and tier.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("sale", Runtime = typeof(Sale))]
public partial class SaleMold : JsonGameMold
{
    [Key] public string? target_purchase;
    [Key] public bool purchased;
    [Key] public int purchase_count;
    [Key(Lenient | Quiet)] public int sales_group;
    [Key(Lenient | Quiet)] public int duration;
    [Key(Lenient | Quiet)] public long expire_ts;
    [Key(Lenient | Quiet)] public int reoffer_expire_delay;
    [Key(Lenient | Quiet)] public int reoffer_purchase_delay;
    [Key] public bool active;
    [Key] public bool repurchasable;
    [Key(Lenient | Quiet)] public int purchase_limit;
    [Key] public RequirementMold[]? single_requirements;
    [Key] public RequirementMold[]? requirements;
    [Key] public bool discardable;
    [Key(Lenient | Quiet)] public string? sku_overwrite;
    [Key(Lenient | Quiet)] public int discount;
    [Key(Lenient | Quiet)] public int tier_overwrite;
    [Key(Lenient)] public double premium_multiply;
    [Key(Lenient | Quiet)] public int priority;
    [Key] public CostMold[]? costs;
}
