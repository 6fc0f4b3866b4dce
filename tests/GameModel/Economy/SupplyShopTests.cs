/*
 * Buys from a supply shop with a stock of 3 at 2 notes each, by running BuySupplyShopItemTask
 * against a TestSession whose player holds 10 notes. The bool from Execute tells whether a
 * purchase went through.
 */
namespace Solvane.GameModel.Tests;

public sealed class SupplyShopTests
{
    [Fact]
    public void No_more_is_sold_than_there_is()
    {
        using var game = new TestSession(
            """{ "item": { "_subtypes": { "boost": {}, "notes": {} } } }""",
            """
            {
              "items": [{ "subtype": "notes", "quantity": 10 }],
              "_supply_shop": {
                "currencies": [{ "subtype": "item", "target_subtype": "notes" }],
                "supply_items": [{ "target_subtype": "boost", "cost": 2, "available_quantity": 3 }]
              },
              "_supply_shop_bundle": { "bundle": "shelf" }
            }
            """);
        Assert.Empty(game.Server.Sent);
        Assert.True(Buy(2));
        Assert.False(Buy(2));
        Assert.True(Buy(1));
        // The stock is used up here, while the 4 notes left would still pay for two more, so it is
        // the stock that refuses.
        Assert.False(Buy(1));
        Assert.Equal((3, 4), (game.Player.Inventory.Quantity("boost"), game.Player.Inventory.Quantity("notes")));
    }

    private static bool Buy(int quantity) =>
        new BuySupplyShopItemTask("boost", "boost", "shelf", quantity, ActionLocation.SupplyShop, ActionType.Buy).Execute();
}
