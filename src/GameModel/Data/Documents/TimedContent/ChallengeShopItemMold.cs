/*
 * Offers a quantity of one subtype for an array of costs, within a challenge's shop.
 */
namespace Solvane.GameModel.Data;

[Document("challenge_shop_item", Runtime = typeof(ChallengeShopItem))]
public partial class ChallengeShopItemMold : ServerGameMold
{
    [Key] public string? target_subtype;
    [Key] public int quantity;
    [Key] public CostMold[]? costs;
}
