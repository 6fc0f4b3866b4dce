/*
 * Checks how an inventory stacks items by subtype and level, respects max_quantity and takes items
 * back out. Sessions start from the Items molds, with or without player JSON. Changes are made
 * through Inventory, then its entries, events and log are compared.
 */
namespace Solvane.GameModel.Tests;

public class InventoryTests
{
    private const string Items = """
        { "hero": {}, "city": { "_subtypes": { "home": {} } }, "structure": {},
          "item": { "_subtypes": { "flare": { "max_quantity": 5 }, "brick": {}, "sword": { "rarity": 3 } } } }
        """;

    /// <summary>
    /// One flare is in the bag and one is worn by a hero, so a maximum of 5 leaves room for 3.
    /// Asking for 10 therefore adds 3, asking for 1 adds 1, and ignoreMax adds all 10.
    /// </summary>
    [Theory]
    [InlineData(10, false, 3)]
    [InlineData(1, false, 1)]
    [InlineData(10, true, 10)]
    public void What_is_worn_counts_for_the_limit(int quantity, bool ignoreMax, int added)
    {
        using var game = new TestSession(Items, """
            { "items": [{ "subtype": "flare", "quantity": 1 }],
              "cities": [{ "subtype": "home", "structures": [{ "subtype": "structure", "heroes": [{ "subtype": "hero", "equipped": [{ "subtype": "flare", "quantity": 1 }] }] }] }] }
            """);
        Inventory inventory = game.Player.Inventory;

        inventory.AddItem("flare", quantity, ignoreMax);

        Assert.Equal(1 + added, inventory.Quantity("flare"));
        if (!ignoreMax)
        {
            // Filling up first makes the next add find no room, which is answered with null.
            // GetQuantityAll counts the worn flare too, hence 5 and not 4.
            inventory.AddItem("flare", 100, ignoreMax: false);
            Assert.Null(inventory.AddItem("flare", 1, ignoreMax: false));
            Assert.Equal(5, inventory.GetQuantityAll("flare"));
        }
    }

    [Fact]
    public void Taking_across_levels_starts_with_the_last_entry_and_keeps_what_it_got()
    {
        using var game = new TestSession(Items);
        Inventory inventory = game.Player.Inventory;
        inventory.AddItem("brick", 2, 1, ignoreMax: true);
        inventory.AddItem("brick", 4, 0, ignoreMax: true);
        // This frame lets the events of the two adds pass before the listener is attached, so the
        // list holds removals alone.
        game.Frame();
        var events = new List<(InventoryEventType, int)>();
        inventory.InventoryEvent.Add((_, change) => events.Add((change.eventType, change.itemQuantity)));

        // The last entry, level 0 with 4 bricks, is emptied first, and the fifth brick comes from
        // level 1, leaving (1, 1).
        Assert.True(inventory.Subtract("brick", 5));
        Assert.Equal([(1, 1)], inventory.GetItems().Select(one => (one.Level, one.Quantity)));
        // Just 1 brick is left, so the answer is false, yet that brick is taken and not put back.
        // Callers can't read false as nothing changed.
        Assert.False(inventory.Subtract("brick", 3));

        game.Frame();
        Assert.Equal([(InventoryEventType.ItemRemoved, 5), (InventoryEventType.ItemRemoved, 1)], events);
        Assert.Equal(["E Can't subtract item: brick quantity: 3 taken: 1"], game.Log);
    }

    [Fact]
    public void Taking_from_one_level_leaves_the_others_alone()
    {
        using var game = new TestSession(Items,
            """{ "items": [{ "subtype": "sword", "quantity": 2, "level": 1 }, { "subtype": "sword", "quantity": 3 }] }""");
        Inventory inventory = game.Player.Inventory;

        Assert.False(inventory.TakeItem("sword", 1, level: 2));
        // Without a level the 3 swords come from level 0, although level 1 comes first in the
        // list.
        Assert.True(inventory.TakeItem("sword", 3));
        Assert.True(inventory.TakeItem("sword", 1, level: 1));

        Assert.Equal((1, 1), (inventory.Quantity("sword"), inventory.GetHighestLevel("sword")!.Level));
        Assert.True(inventory.HasItem("sword", 1, level: 1));
        // Levels are matched exactly: the sword left at level 1 doesn't count as one of level 0.
        Assert.False(inventory.HasItem("sword", 1, level: 0));
    }

    [Fact]
    public void The_rarest_come_first_and_equals_keep_their_order()
    {
        Item[] items = [.. new[] { 1, 3, 2, 3 }.Select(rarity => new Item("item", "gear") { Rarity = rarity })];

        // The two items of rarity 3 must stay in the order 1, 3, which an unstable sort such as
        // List.Sort doesn't guarantee.
        Assert.Equal([items[1], items[3], items[2], items[0]], Inventory.SortItemsByRarity([.. items]));
    }
}
