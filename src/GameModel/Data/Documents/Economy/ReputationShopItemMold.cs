/*
 * Describes a reputation shop item: its costs and required points, and the weekly and total
 * purchase counts beside the weekly maximum.
 */
namespace Solvane.GameModel.Data;

[Document("reputation_shop_item", Runtime = typeof(ReputationShopItem))]
public partial class ReputationShopItemMold : ServerGameMold
{
    [Key] public string? target_subtype;
    [Key] public int week_purchased;
    [Key] public int total_purchased;
    [Key] public int max_weekly;
    [Key] public int required_points;
    [Key] public int quantity;
    [Key] public CostMold[]? costs;
}
