/*
 * Follows the handler's count of new items while an inventory gains, loses, takes back and
 * corrects items. The handler is attached to the player and reports through OnStateChanged after
 * some frames, so each step runs a few frames before its checks.
 */
namespace Solvane.GameModel.Tests;

public class InventoryItemHandlerTests
{
    [Fact]
    public void Items_are_new_until_the_player_has_seen_them_or_has_none_left()
    {
        using var game = new TestSession("""
            { "item_category": {}, "item": { "_subtypes": { "boost": { "category": { "subtype": "speedup" } }, "stone": { "category": { "subtype": "junk" } } } } }
            """);
        // Items of this category are never counted as new, which is why the stone is left out.
        var handler = new InventoryItemHandler("junk");
        int told = 0;
        handler.OnStateChanged.Add((_, _) => told++);
        handler.Attach(game.Player);

        Inventory inventory = game.Player.Inventory;
        inventory.AddItem("boost", 2, ignoreMax: true);
        inventory.AddItem("boost", 1, ignoreMax: true);
        inventory.AddItem("boost", 1, level: 3, ignoreMax: true);
        inventory.AddItem("stone", 1, ignoreMax: true);
        Frames();
        Assert.Equal((true, true), (handler.IsNewItem("boost", 0), handler.IsNewItem("boost", 3)));
        Assert.Equal((false, 4, 1), (handler.IsNewItem("stone", 0), handler.CountNew(), told));

        handler.ItemSeen("boost", 3);
        // Seeing it again changes nothing: the count of calls rises by two, once for the first
        // sight and once for the item taken.
        handler.ItemSeen("boost", 3);
        inventory.TakeItem("boost", 1);
        Frames();
        Assert.Equal((2, 2, 3), (handler.CountNew("boost", 0), handler.CountNew(), told));

        inventory.TakeItem("boost", 2);
        Frames();
        Assert.Equal((false, 0, 4), (handler.IsNewItem("boost", 0), handler.CountNew(), told));

        inventory.AddItem("boost", 1, ignoreMax: true);
        // What comes back is no news.
        inventory.PutBack("boost", 2);
        Frames();
        Assert.Equal(1, handler.CountNew());

        // The server has refused the new one.
        var known = new Inventory(game.Player);
        // Follow brings the inventory to this state, without the item added last.
        known.AddItem("boost", 2, ignoreMax: true);
        inventory.Follow(known);
        Frames();
        Assert.Equal(0, handler.CountNew());

        void Frames()
        {
            for (int i = 0; i < 3; i++)
                game.Frame();
        }
    }
}
