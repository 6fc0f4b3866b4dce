/*
 * Names a supply shop currency by target subtype and exposes it through IDataTarget.
 */
namespace Solvane.GameModel.Data;

[Document("supply_shop_currency", Runtime = typeof(SupplyShopCurrency))]
public partial class SupplyShopCurrencyMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;

    public string? GetTargetSubtype() => target_subtype;
}
