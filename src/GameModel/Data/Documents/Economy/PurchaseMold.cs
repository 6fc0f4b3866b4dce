/*
 * Describes a purchase that can be bought: its name, reward, tier and store identifiers. A
 * SaleMold refers to a purchase by text and has its own sku and tier overwrites.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("purchase", Runtime = typeof(Purchase))]
public partial class PurchaseMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key] public RewardMold? reward;
    [Key] public bool require_unlock;
    [Key] public int tier;
    [Key] public int style;
    [Key] public int extra_value;
    [Key] public string? sku;
    [Key(Lenient | Quiet)] public string? live_ops_type;
    [Key(Lenient | Quiet)] public string? bundle_type;
    [Key(Lenient | Quiet)] public string? epic_id;
    [Key(Lenient | Quiet)] public string? epic_audience_id;

    public string? GetName() => name;
}
