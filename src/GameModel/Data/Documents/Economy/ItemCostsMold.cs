/*
 * One price option of an item; ItemMold picks it by index.
 */
namespace Solvane.GameModel.Data;

[Document("item_costs", Runtime = typeof(ItemCosts))]
public partial class ItemCostsMold : JsonGameMold
{
    [Key] public CostMold[]? costs;
    [Key] public RequirementMold[]? requirements;
}
