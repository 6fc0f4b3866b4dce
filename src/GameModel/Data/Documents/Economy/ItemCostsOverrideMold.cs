/*
 * Holds replacement costs for the target subtype, which it exposes through IDataTarget.
 */
namespace Solvane.GameModel.Data;

[Document("item_costs_override", Runtime = typeof(ItemCostsOverride))]
public partial class ItemCostsOverrideMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;
    [Key] public CostMold[]? costs;

    public string? GetTargetSubtype() => target_subtype;
}
