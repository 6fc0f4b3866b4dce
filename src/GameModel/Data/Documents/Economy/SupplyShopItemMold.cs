/*
 * Offers a target subtype in the supply shop at a cost, with the quantity available.
 */
namespace Solvane.GameModel.Data;

[Document("supply_shop_item", Runtime = typeof(SupplyShopItem))]
public partial class SupplyShopItemMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;
    [Key] public int cost;
    [Key] public int available_quantity;

    public string? GetTargetSubtype() => target_subtype;
}
