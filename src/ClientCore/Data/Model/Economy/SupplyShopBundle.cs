/*
 * Records one supply shop bundle, with the quantities bought from it listed under its generation
 * stamp.
 */
namespace Solvane.ClientCore.Data;

public partial class SupplyShopBundle : GameData
{
    [From("bundle")] public string Bundle { get; set; } = "";
    [From("generation_ts")] public int GenerationTs { get; set; }
    [From("bought_quantity")] public readonly List<SupplyShopQuantity> boughtQuantity = [];
}
