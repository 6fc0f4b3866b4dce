/*
 * Holds one supply shop: its group and tier, its requirements, the goods and currencies in it, and
 * the time of its next reset.
 */
namespace Solvane.GameModel.Data;

public partial class SupplyShop : GameData
{
    [From("group")] public string Group { get; set; } = "";
    [From("tier")] public int Tier { get; set; }
    [From("supply_items")] public readonly List<SupplyShopItem> supplyItems = [];
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("currencies")] public readonly List<SupplyShopCurrency> currencies = [];
    [From("_next_reset")] public long NextResetTime { get; set; }
}
