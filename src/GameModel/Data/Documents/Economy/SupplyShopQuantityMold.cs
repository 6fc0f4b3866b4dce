/*
 * Pairs a quantity with a target subtype, which code working with IDataTarget reads through
 * GetTargetSubtype.
 */
namespace Solvane.GameModel.Data;

[Document("supply_shop_quantity", Runtime = typeof(SupplyShopQuantity))]
public partial class SupplyShopQuantityMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;
    [Key] public int quantity;

    public string? GetTargetSubtype() => target_subtype;
}
