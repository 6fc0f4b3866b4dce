/*
 * Works through the sample player's bag item by item, pressing the button on each card and
 * checking that the item was spent, that no error appeared, and that client and server end with
 * the same quantities. For each item, StartWork first provides something for it to act on, Show
 * opens the bag at the right tab and returns the card, Press raises its button, and IsLedOn deals
 * with whatever window follows. Items that only point to another place are collected apart from
 * those that must be spent. Faults are gathered and reported together, so one run can name several
 * items.
 */
namespace Solvane.Tests.EndToEnd;

public sealed class ItemUseTests
{
    private const string Infantry = "tier_1_light_infantry";

    /// <summary>These are asked of allies or worn; their own windows use them.</summary>
    private static readonly string[] otherWindows = ["category_coreupgrades", "category_craftingcomponents", "category_gear"];

    /// <summary>The bag leads to where they are used, or tells where that is.</summary>
    private static readonly string[] needTargets =
    [
        "category_marchitems", "category_recall", "category_rallyitems", "category_teleports", "category_mov", "category_misc",
        "category_rename", "category_heroname", "category_icon",
    ];

    /// <summary>Every kind of item, used as the player does it: in the bag, with the button of its card.</summary>
    [Fact]
    public async Task Every_item_in_the_bag_does_something_that_the_server_agrees_with()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        Player player = Player.GetCurrentPlayer()!;
        // Errors from the start of the game are not charged to the first item. The mark moves on
        // after each item, so an error is reported under the item whose turn it came up in.
        int known = game.Errors.Count;
        List<string> faults = [];
        List<Item> led = [];
        // ToList fixes the set of items beforehand, because using them changes the inventory
        // during the loop.
        foreach (Item item in player.Inventory.GetItems().Where(one => !otherWindows.Contains(one.Category?.subtype)).ToList())
        {
            // The proof of use is a quantity below this one: with 3 beforehand, 2 passes and 3 is
            // a fault.
            int before = item.Quantity;
            StartWork(game, item);
            UsableItemRow row = Show(game, item);
            Press(row.Object, "useButton");
            game.Run(0.1f);
            if (IsLedOn(game, item, faults))
                led.Add(item);

            // Some are spent only when the server has agreed.
            for (int look = 0; look < 100 && !led.Contains(item) && player.Inventory.Quantity(item.subtype) >= before; look++)
            {
                // At most 100 rounds of 0.02 seconds, so about two seconds of game time. The loop
                // ends sooner once the quantity has dropped, and is skipped for items that only
                // lead elsewhere.
                game.Run(0.02f);
                game.Settle();
            }

            if (!led.Contains(item) && player.Inventory.Quantity(item.subtype) >= before)
                faults.Add(item.subtype + ": nothing was used");
            ActivityManager.Close(false);
            foreach (string error in game.Errors.Skip(known))
                faults.Add($"{item.subtype}: {error.Split('\n')[0]}");
            known = game.Errors.Count;
            // A notice ends the test at once, unlike the faults, which wait for the end of the
            // loop.
            Assert.True(game.Notices.Count == 0, $"{item.subtype}: {game.Notices.FirstOrDefault()}");
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
        // Items in this list were excused from being spent, and IsLedOn excuses whatever opens a
        // window it does not know. Without this check an item that should be spent could pass by
        // merely opening something.
        Assert.All(led, item => Assert.Contains(item.Category!.subtype, needTargets));
        // Whole dictionaries are compared, so an item that only one side still lists fails as
        // well. ToDictionary throws on a repeated subtype, so each may occur once per side.
        Assert.Equal(
            game.Server.GetPlayer(player.UniqueId)["items"]!.Items.ToDictionary(one =>
                one.Get("subtype").GetString()!, one => one.Get(WireWords.Quantity).GetInt()),
            player.Inventory.GetItems().ToDictionary(one => one.subtype, one => one.Quantity));
        Assert.True(player.dailyTrials.Get("trial_use_items")!.IsComplete);

        // One pass is enough; the others only show the way.
        Press(Show(game, player.Inventory.Get("high_spin")!).Object, "useButton");
        game.Run(0.1f);
        Assert.True(game.IsShown(nameof(CasinoPanel)));
    }

    /// <summary>Goes on with what the bag's button has opened. Whether it only shows where the item is used.</summary>
    private static bool IsLedOn(RunningGame game, Item item, List<string> faults)
    {
        // Cases are tried from top to bottom, so those with a condition must stay above the
        // general one of their type. The box of the random teleport is confirmed here, while any
        // other box is a fault.
        switch (ActivityManager.GetCurrentPanel())
        {
            case MultipleUseItemPanel several:
                Press(several.Object, "useButton");
                return false;
            case SpeedUpPanel speedUp:
                // The window can list several speed-ups. Pressing another row would spend the
                // wrong item and report this one as unused.
                Press(speedUp.Rows.First(one => one.GetItem()!.subtype == item.subtype).Object, "useButton");
                game.Run(0.1f);
                // If neither an amount nor a confirmation is asked for, nothing more is pressed,
                // and the caller judges by the quantity.
                if (ActivityManager.GetCurrentPanel() is MultipleUseItemPanel amount)
                    Press(amount.Object, "useButton");
                // The work would take less than half of it.
                else if (ActivityManager.GetCurrentPanel() is NotificationBox)
                    game.Click("NotificationBoxButton[2]/button");
                return false;
            case LootBoxRewardPanel:
                game.Until(() => game.IsShown("LootBoxRewardPanel/collectButton"));
                game.Click("LootBoxRewardPanel/collectButton");
                return false;
            case NotificationBox when item.subtype == UseRandomTeleportTask.ItemSubtype:
                game.Click("NotificationBoxButton[2]/button");
                return false;
            case NotificationBox:
                faults.Add($"{item.subtype}: {game.Text("NotificationBox/messageText")}");
                return false;
            // The bag stays until the map is there.
            case null or InventoryPanel when item.subtype == "city_teleport":
                game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
                HudStateManager.Get()!.ShowCity();
                game.Until(() => HudStateManager.GetHudState() == HudState.PlayerBase);
                return true;
            case null or InventoryPanel:
                // With no new window in front, only a note containing this item's hint counts as
                // being led on. Otherwise the item must have been spent directly.
                return game.IsShown("noteText") && game.Text("noteText").Contains(ItemPlaces.GetHint(item), StringComparison.Ordinal);
            default:
                return true;
        }
    }

    /// <summary>Speed-ups need something that takes its time, and skills have to be there before they can be forgotten.</summary>
    private static void StartWork(RunningGame game, Item item)
    {
        City home = Player.GetCurrentPlayer()!.GetHome()!;
        // A queue that is still busy is left alone, so the next speed-up works on what the
        // previous one has left over.
        if (item.Category!.subtype == "category_speedup" && IsIdle("infantry"))
        {
            game.Run(new ProduceUnitTask(home.GetStructureByBuildingSubtype("barracks")!, Infantry, 20));
        }
        else if (item.Category.subtype == "category_hospital_speedup" && IsIdle("hospital"))
        {
            Structure bay = home.GetStructureByBuildingSubtype("medicalbay")!;
            game.Run(new HealUnitTask(bay, [Unit.Create(Infantry, Player.GetCurrentPlayer()!.UniqueId, 5)!]));
        }
        else if (item.Category.subtype == "category_reset")
        {
            string skill = item.subtype == HeroItemUseTask.vanquishSkillResetSubtype ? "hero_skill_attack_1" : "hero_skill_construction_1";
            game.Run(new HeroSkillLevelUpTask(Player.GetCurrentHero(), null, skill, 1));
        }

        bool IsIdle(string queue)
        {
            // This does more than answer: when the queue is free it also lets three seconds pass,
            // so ask only when new work is about to start.
            if (home.GetProductionQueue(queue)!.GetRemainingProductionTime() > 0)
                return false;
            game.Wait(3);
            return true;
        }
    }

    private static UsableItemRow Show(RunningGame game, Item item)
    {
        InventoryPanel bag = UIController.Window<InventoryPanel>()!;
        ActivityManager.Show(bag, false);
        ShopCategoryType category = EnumUtils.GetShopCategoryType(item.Category!.subtype);
        // Highspin is assigned to its tab by hand; other categories go to the first tab that
        // contains them, and First throws if none does.
        bag.UpdateInventoryList(category == ShopCategoryType.Highspin ? MainShopCategoryType.Special
            : Enum.GetValues<MainShopCategoryType>().First(tab => EnumUtils.GetMainShopCategoryContents(tab)!.Contains(category)));
        UsableItemRow? row = null;
        game.Until(() =>
        {
            // Rows are collected afresh in each round until the card is there. The condition also
            // stores the match in row, which is therefore set once the wait is over.
            List<UsableItemRow> rows = [];
            bag.Object.GetAll(rows);
            return (row = rows.LastOrDefault(one => one.GetItem()!.subtype == item.subtype)) != null;
        });
        return row!;
    }

    private static void Press(SceneObject owner, string name)
    {
        List<Button> buttons = [];
        owner.GetAll(buttons);
        // Single fails if the name is missing or occurs twice under the owner. The event is raised
        // directly, so the button's state has to be checked here first.
        Button button = buttons.Single(one => one.Object.Name == name);
        Assert.True(button.IsInteractable);
        button.Clicked.Raise();
    }
}
