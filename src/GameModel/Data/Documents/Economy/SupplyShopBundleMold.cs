/*
 * Records a generated supply shop bundle and the quantities bought from it.
 */
namespace Solvane.GameModel.Data;

[Document("supply_shop_bundle", Runtime = typeof(SupplyShopBundle))]
public partial class SupplyShopBundleMold : JsonGameMold
{
    [Key] public string? bundle;
    [Key] public int generation_ts;
    [Key] public SupplyShopQuantityMold[]? bought_quantity;
}
