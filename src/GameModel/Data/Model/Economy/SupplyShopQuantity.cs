/*
 * Counts how much of one target has been bought; SupplyShopBundle finds the entry by TargetSubtype
 * and raises Quantity.
 */
namespace Solvane.GameModel.Data;

public partial class SupplyShopQuantity : GameData, IDataTarget
{
    public SupplyShopQuantity(string target)
        : base("supply_shop_quantity", "supply_shop_quantity") => TargetSubtype = target;

    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("quantity")] public int Quantity { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;
}
