/*
 * Plays through the armory windows and the bag: materials or gear are added, windows opened,
 * buttons clicked, and then labels, rows and sent orders are read. An order stays open until the
 * test calls Reply, and reading Server.Sent empties it, so an assertion sees only what was sent
 * since the last reading. A change in the bag needs a step or two before open windows show it. The
 * tests near the end check the design data behind the gear, namely that it can be shown and that
 * its materials can be found.
 */
namespace Solvane.Game.Tests.Heroes;

/// <summary>Making gear, and finding it again in armory and bag.</summary>
public sealed class ArmoryTests : ArmoryOwner
{
    /// <summary>
    /// Fetched from the current player at each use, so it belongs to the game of the running test.
    /// </summary>
    private static InventoryItemHandler NewItems => Player.GetCurrentPlayer()!.Controller!.GetInventoryItemHandler();

    [Fact]
    public void A_piece_is_crafted_and_worn_and_a_second_one_only_after_a_question()
    {
        // One helmet takes 4 plastic and 3 leather. This is enough for two, so the second attempt
        // at the end is not stopped by missing materials.
        Have("crafting_plastic", 8);
        Have("crafting_leather", 6);
        OpenArmory(HeroArmoryPanelController.PagesUI.StandardGear);
        Assert.Equal("Helmets", game.Text("HeroArmoryPanelController/headerText"));
        Assert.True(game.IsShown("readyNote"));
        game.Click("viewButton");
        game.Run(0.5f);
        Assert.Equal("Craft Recruit’s Helmet", game.Text("panelTitle"));

        game.Click("craftButton");
        Assert.Equal("/player/buy?item_subtype=gear_recruit_helmet&quantity=1&itemcosts_id=0", Assert.Single(game.Server.Sent));
        // The order is out but not answered: the spinner shows, and only the reply below brings
        // the level.
        Assert.True(game.IsShown("craftSpinner"));
        game.Server.Reply();
        game.Step(2);
        Assert.Equal("Level 1", game.Text("gearCurrentLv"));

        game.Click("equipButton");
        game.Server.Reply();
        game.Step(2);
        Assert.Equal("gear_recruit_helmet", Assert.Single(Hero.equipped).subtype);
        Assert.True(game.IsShown("unequipButton"));

        // The first gear in the shop is the helmet that the hero now wears, opened for crafting
        // once more.
        ViewGearPanel.Open(SharedPlayerUtils.GetInstanceManager()!.Shop.GetItemsByCategory(ShopCategoryType.Gear)![0], isCrafting: true);
        game.Run(0.5f);
        // The equip order has not been read yet. Reading it here empties the list, or the check
        // below would find it.
        _ = game.Server.Sent;
        game.Click("craftButton");
        game.Run(0.5f);
        // The question must come before the order, so nothing may have been sent yet.
        Assert.Empty(game.Server.Sent);
        Assert.Equal("You have this already", game.Text("NotificationBox/headerText"));
    }

    /// <summary>What the armory cannot make yet says why; what lacks a material counts it in red.</summary>
    [Theory]
    [InlineData("gear_recruit_helmet", 4, 3, false, true)]
    [InlineData("gear_recruit_helmet", 4, 2, false, false)]
    [InlineData("gear_veteran_helmet", 99, 99, true, false)]
    public void Crafting_waits_for_materials_and_the_armory(string subtype, int first, int second, bool isLocked, bool isPossible)
    {
        Item gear = Item.Create(subtype, 1, 1)!;
        // Zip pairs the amounts with the costs in the order of the design. The helmet needs 4 and
        // 3: the first row has just enough, the second lacks one.
        foreach ((Cost cost, int held) in gear.GetCosts(0)!.Zip([first, second]))
            Have(cost.TargetSubtype, held);
        ViewGearPanel.Open(gear, isCrafting: true);
        game.Run(0.5f);

        // The third row has 99 of each material, so only the armory, at level 5 from the base
        // class, can be what locks the piece.
        Assert.Equal((isLocked, isPossible), (game.IsShown("requiredLevelValue"), game.IsEnabled("craftButton")));
    }

    /// <summary>The armory's upgrade ends while the player looks at what waits for it.</summary>
    [Fact]
    public void What_the_armory_has_become_able_to_make_is_unlocked_in_open_windows()
    {
        Structure armory = game.Home().GetStructureByBuildingType(StructureType.HeroArmory)!;
        (Action Open, string Lock)[] windows =
        [
            (() => game.Show<HeroArmoryPanel>(), "HeroArmoryPanel/lockIcon"),
            (() => OpenArmory(HeroArmoryPanelController.PagesUI.StandardGear), "HeroArmoryPanelController/lockIcon"),
            (() => ViewGearPanel.Open(Item.Create("gear_veteran_helmet", 1, 1)!, isCrafting: true), "ViewGearPanel/requiredLevelValue"),
        ];
        foreach ((Action open, string locked) in windows)
        {
            // The level goes back to 0 before each window opens, since the round before has left
            // it at 25.
            armory.Level = 0;
            open();
            game.Run(0.5f);
            // The path is passed as the message, so that a failure names the window.
            Assert.True(game.IsShown(locked), locked);
            armory.Level = 25;
            // The level was set directly on the structure. The event tells the open windows that
            // the building is finished, and they must unlock without being opened again.
            SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(
                new StructureEventArgs(armory, StructureEventType.StructureConstructionCompleted)));
            game.Step(2);
            Assert.False(game.IsShown(locked), locked);
        }
    }

    /// <summary>Allies send some while the player looks at what is missing.</summary>
    [Fact]
    public void Materials_that_come_show_at_once_and_leave_the_list_where_it_is()
    {
        HeroArmoryPanelController armory = OpenArmory(HeroArmoryPanelController.PagesUI.StandardGear);
        // Nothing is held yet, so the note that appears further down can only come from the
        // materials added while the window is open.
        Assert.False(game.IsShown("readyNote"));
        Have("crafting_plastic", 8);
        Have("crafting_leather", 6);
        game.Step(2);
        Assert.True(game.IsShown("readyNote"));

        armory.OnSwitchPage(HeroArmoryPanelController.PagesUI.Materials);
        game.Click("allMaterialsTab");
        game.Run(0.2f);
        ScrollView list = game.Find("HeroArmoryPanelController/scrollView").GetInParents<ScrollView>()!;
        // Halfway down, so that a jump to the top or to the bottom would both be noticed.
        list.VerticalNormalizedPosition = 0.5f;
        Have("crafting_gunpowder", 1);
        game.Run(0.2f);
        Assert.Equal(0.5f, list.VerticalNormalizedPosition, 2);
        game.Click("myMaterialsTab");
        game.Run(0.2f);
        // Only kinds that are held are listed here: plastic, leather and gunpowder. The rubber
        // below makes the fourth.
        Assert.Equal(3, list.Content.Children.Count);
        Have("crafting_rubber", 1);
        game.Run(0.2f);
        Assert.Equal(4, list.Content.Children.Count);
    }

    [Fact]
    public void New_pieces_come_first_in_the_locker_and_are_marked_once()
    {
        Have("gear_veteran_helmet", 1, 1);
        Wear("gear_ranger_helmet", 1);
        game.Step(2);
        // Marks everything in the bag as seen, so that only the two helmets added afterwards are
        // new.
        foreach (Item item in game.Player.Inventory.GetItems())
            NewItems.ItemSeen(item.subtype, item.Level);
        Have("gear_recruit_helmet", 2, 1);
        game.Step(2);

        HeroArmoryPanelController armory = OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        // Two alike make two rows, not one with a quantity. The new ones stand before the ranger
        // helmet that the hero wears, and the veteran one comes last although it is rarer.
        Assert.Equal(["gear_recruit_helmet", "gear_recruit_helmet", "gear_ranger_helmet", "gear_veteran_helmet"],
            Rows(armory).Select(row => row.Gear.subtype));
        Assert.Equal(2, Marks(armory));

        // Another place and back: they have been seen.
        game.Click("bootsTab");
        // Boots are not held at all, so this place is empty, and leaving the helmets is what
        // clears their marks.
        Assert.True(game.IsShown("emptyNote"));
        game.Click("helmetTab");
        Assert.Equal(0, Marks(armory));

        // The rarer one goes onto the hero, and the other comes back.
        game.Click("equipButton[1]");
        game.Step(2);
        Assert.Equal("gear_veteran_helmet", Assert.Single(Hero.equipped).subtype);
        // Two recruit helmets, the ranger one back in the bag and the veteran one on the hero:
        // swapping neither loses nor doubles a piece.
        Assert.Equal(4, Rows(armory).Count);

        // What the hero has taken off is nothing new.
        game.Step(2);
        game.Click("bootsTab");
        game.Click("helmetTab");
        Assert.Equal(0, Marks(armory));

        // Of three alike only the one is new that has just come.
        game.Click("bootsTab");
        Have("gear_recruit_helmet", 1, 1);
        game.Step(2);
        game.Click("helmetTab");
        Assert.Equal(1, Marks(armory));

        armory.OnSwitchPage(HeroArmoryPanelController.PagesUI.GearsSets);
        Assert.Equal("Set helmets", game.Text("HeroArmoryPanelController/headerText"));

        // The back key leads through the menu.
        game.Find("screen").Add<BaseInputController>();
        game.Press(KeyCode.Escape);
        Assert.Equal("Hero armory", game.Text("HeroArmoryPanelController/headerText"));
        // The first press only went back from the page to the menu. From there the second one
        // closes the window.
        game.Press(KeyCode.Escape);
        game.Run(0.5f);
        Assert.False(game.IsShown("HeroArmoryPanelController"));
    }

    [Fact]
    public void A_locker_full_of_gear_has_only_the_rows_in_sight()
    {
        Have("gear_veteran_helmet", 300, 1);
        Have("gear_recruit_helmet", 1, 1);
        // The bag now holds 301 pieces, with the recruit helmet as the only one of its kind, so it
        // can serve to tell the end of the list from its beginning.
        game.Step(2);
        HeroArmoryPanelController armory = OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        // A range, not a fixed number, because the count depends on how many rows fit in sight.
        // What matters is that it stays far below 301.
        Assert.InRange(Rows(armory).Count, 8, 16);
        Assert.DoesNotContain(Rows(armory), row => row.Gear.subtype == "gear_recruit_helmet");

        // Position 0 is the bottom end. The rows need a few steps to take on the pieces that are
        // in sight there.
        game.Find("gearList").GetInParents<ScrollView>()!.VerticalNormalizedPosition = 0;
        game.Step(3);
        Assert.Contains(Rows(armory), row => row.Gear.subtype == "gear_recruit_helmet");
        // Scrolling must reuse or replace rows, not add to them.
        Assert.InRange(Rows(armory).Count, 8, 16);

        // Who has looked at a piece goes on where it was.
        ViewGearPanel.Open(Rows(armory)[^1].Gear, isCrafting: false);
        game.Run(0.5f);
        ActivityManager.Back(false);
        game.Run(0.5f);
        Assert.Contains(Rows(armory), row => row.Gear.subtype == "gear_recruit_helmet");
    }

    /// <summary>What was put on goes to the top of the list, and another piece comes to its place.</summary>
    [Fact]
    public void A_double_click_in_the_locker_puts_on_one_piece()
    {
        Have("gear_veteran_helmet", 1, 1);
        Have("gear_ranger_helmet", 1, 1);
        Have("gear_recruit_helmet", 1, 1);
        OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        // Long enough for the next click to count as a first one. The two clicks that follow are
        // only 0.15 seconds apart, so the second must be ignored.
        game.Run(0.7f);
        game.Click("equipButton[2]");
        game.Run(0.15f);
        game.ClickAgain();
        game.Run(0.15f);
        // No reply was given: the hero wears the piece as soon as it is clicked.
        Assert.Equal("gear_ranger_helmet", Assert.Single(Hero.equipped).subtype);
    }

    [Fact]
    public void The_bag_leads_to_gear_place_by_place_and_marks_where_something_is_new()
    {
        Have("gear_recruit_helmet", 1, 1);
        game.Step(2);
        InventoryPanel bag = game.Show<InventoryPanel>();
        bag.UpdateInventoryList(MainShopCategoryType.Gear);
        game.Click("armoryButton");
        game.Run(0.5f);
        // From the bag the armory opens on what can be crafted, so the rows are schematics at
        // first.
        Assert.NotEmpty(Listed<ComponentGearSchematic>());

        game.Click("HeroArmoryPanel/bootsTab");
        game.Click("HeroArmoryPanel/storageLockerButton");
        Assert.True(game.IsShown("HeroArmoryPanel/emptyNote"));
        // The boots tab is open, so the dot has to point to the helmets. Opening that tab clears
        // it, as checked below.
        Assert.True(game.IsShown("HeroArmoryPanel/helmetTab/newDot"));
        game.Click("HeroArmoryPanel/helmetTab");
        Assert.Equal("gear_recruit_helmet", Assert.Single(Listed<ComponentGearPanel>()).Gear.subtype);
        Assert.False(game.IsShown("HeroArmoryPanel/helmetTab/newDot"));

        game.Click("HeroArmoryPanel/materialButton");
        // The player holds no materials, so their own list shows the note, while the list of all
        // materials has entries regardless.
        Assert.True(game.IsShown("noMaterialsNote"));
        game.Click("allMaterialsTab");
        Assert.False(game.IsShown("noMaterialsNote"));

        // The same list holds schematics or pieces of gear depending on the page, hence the type
        // parameter.
        List<T> Listed<T>()
            where T : Component
        {
            List<T> rows = [];
            game.Find("HeroArmoryPanel/gearList").GetAll(rows);
            return rows;
        }
    }

    [Fact]
    public void The_bag_lists_each_piece_and_what_the_hero_wears()
    {
        Have("gear_recruit_helmet", 2, 1);
        Wear("gear_ranger_gun", 1);
        game.Show<InventoryPanel>().UpdateInventoryList(MainShopCategoryType.Gear);
        game.Step();
        List<ComponentGearPanel> rows = [];
        game.Find("InventoryPanel").GetAll(rows);
        // The two helmets get a row each, and the worn gun is the third.
        Assert.Equal(3, rows.Count);

        game.Click("InventoryPanel/gearList/equipButton");
        game.Step(3);
        // The helmet goes to another place than the gun, so both are worn.
        Assert.Equal(2, Hero.equipped.Count);
    }

    /// <summary>Sets that the design knows need pictures and words here.</summary>
    [Fact]
    public void Every_piece_of_gear_can_be_shown()
    {
        List<Item> all = [.. MoldManager.Get()!.GetMolds<ItemMold>()!.Where(one => one.slot != null).Select(one => (Item)one)];
        // The number is fixed so that the loop cannot pass by running over nothing. It must be
        // changed whenever the design gains or loses a piece.
        Assert.Equal(36, all.Count);
        foreach (Item gear in all)
        {
            ViewGearPanel.Open(gear, isCrafting: true);
            // Only pieces that belong to a set need a title for it.
            if (gear.ItemSet is { } set)
                Assert.NotNull(GearSetTypeConverter.GetSetTitle(GearSetTypeConverter.GetGearEquipmentSetType(set.subtype)));
        }

        Assert.Empty(game.Errors);
        Assert.DoesNotContain(game.Session.Log, line => line.Contains("mapped", StringComparison.Ordinal));
    }

    [Fact]
    public void Everything_that_gear_is_made_of_is_found_outside()
    {
        // Collects the subtypes of all items that places outside give, and also keeps Add from
        // visiting an item twice.
        var found = new HashSet<string>();
        foreach (LocationMold place in MoldManager.Get()!.GetMolds<LocationMold>()!)
        {
            Add(place.reward);
            // A place may lack any of the three lists, and a missing one counts as empty.
            foreach (LazyMold<RandomRewardMold> find in (place.hero_rewards ?? []).Concat(place.random_rewards ?? [])
                .Concat(place.annihilate_rewards ?? []))
                Add(find.GetMold()!.reward);
        }

        // Takes the materials from the first cost entry of each piece and removes those that were
        // found. What is left could not be obtained outside, so nothing may be left.
        Assert.Empty(MoldManager.Get()!.GetMolds<ItemMold>()!.Where(one => one.slot != null)
            .SelectMany(one => one.item_costs![0].costs!).Select(one => one.target_subtype!).Distinct().Except(found));

        void Add(RewardMold? reward)
        {
            foreach (ItemMold item in reward?.items?.OfType<ItemMold>() ?? [])
            {
                // HashSet.Add returns false for an item already known, which ends the recursion
                // even if boxes contain each other. An item without contents of its own in the
                // reward is looked up by subtype, as its full mold may have them.
                if (found.Add(item.subtype))
                    Array.ForEach(item.contains_random ?? MoldManager.Get()!.GetMold<ItemMold>(item.subtype)!.contains_random
                        ?? [], one => Add(one.reward));
            }
        }
    }

    /// <summary>
    /// Gives the rows that exist at the moment, in the order of the list. In a long list these are
    /// only the ones near the visible part.
    /// </summary>
    private static List<ComponentGearPanel> Rows(HeroArmoryPanelController armory)
    {
        List<ComponentGearPanel> rows = [];
        armory.Object.GetAll(rows);
        return rows;
    }

    /// <summary>
    /// Counts rows whose indicator is active. One that is there but hidden does not count.
    /// </summary>
    private static int Marks(HeroArmoryPanelController armory) =>
        Rows(armory)
            .Count(row => row.Transform.Children.Any(child => child.Object is { Name: "newItemIndicator", ActiveInHierarchy: true }));
}
