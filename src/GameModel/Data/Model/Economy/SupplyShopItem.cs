/*
 * Holds one article of a supply shop: its target, the quantity available and the cost.
 */
namespace Solvane.GameModel.Data;

public partial class SupplyShopItem : GameData, IDataTarget
{
    [From("available_quantity")] public int Quantity { get; set; }
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("cost")] public int Cost { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;
}
