/*
 * Carries the sale settings for one target subtype, such as priority, premium multiplier and
 * purchase limit; GetTargetSubtype hands back the stored subtype as it is, null included.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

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
