/*
 * Describes a sale aimed at one target subtype, with its price multiplier, priority and purchase
 * limits. Nothing here checks the active flag or the limit; readers must do so.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("target_sale", Runtime = typeof(TargetSale))]
public partial class TargetSaleMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;
    [Key] public bool active;
    [Key(Lenient | Quiet)] public int priority;
    [Key(Lenient | Quiet)] public bool repurchasable;
    [Key(Lenient)] public double premium_multiply;
    [Key(Lenient | Quiet)] public int purchase_limit;

    public string? GetTargetSubtype() => target_subtype;
}
