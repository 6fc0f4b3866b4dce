/*
 * Holds a supply shop as keyed data under the "supply_shop" document name: its group and tier,
 * plus nested items, requirements and currencies.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("supply_shop", Runtime = typeof(SupplyShop))]
public partial class SupplyShopMold : JsonGameMold
{
    [Key] public string? group;
    [Key] public int tier;
    [Key] public SupplyShopItemMold[]? supply_items;
    [Key] public RequirementMold[]? requirements;
    [Key] public SupplyShopCurrencyMold[]? currencies;
    [Key(Lenient | Quiet)] public long _next_reset;
}
