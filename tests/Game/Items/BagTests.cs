/*
 * Drives the inventory window of a running test game and checks which rows, marks, hints and
 * buttons it shows as items, heroes, timers and troops change. xUnit builds a new instance for
 * every test case, so each case plays in its own game, which the field opens and Dispose ends. A
 * test typically changes the player's state directly, steps the game so that panels can follow,
 * and then reads the scene by object name or path. Cards turns the rows of a list into subtypes in
 * the order shown. Requests pile up in game.Server.Sent, and a test that needs an answer calls
 * Reply itself.
 */
namespace Solvane.Game.Tests.Items;

public sealed class BagTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void New_items_come_first_and_are_marked_until_they_were_seen()
    {
        game.Player.Inventory.AddItem("vip_time_1d", 1, ignoreMax: true);
        game.Player.Inventory.AddItem("vip_points_150", 1, ignoreMax: true);
        game.Step(2);
        // Marks what is in the bag so far as seen, so that only player_rename, added afterwards,
        // counts as new. Without this the three items would all be new and the order would prove
        // less.
        foreach (Item item in game.Player.Inventory.GetItems())
            Handler.ItemSeen(item.subtype, 0);
        game.Player.Inventory.AddItem("player_rename", 1, ignoreMax: true);
        game.Step(2);

        InventoryPanel bag = game.Show<InventoryPanel>();
        // The dot announces something unseen before its tab is open. Opening the Special tab puts
        // it out, while the indicator on the row itself stays on for this visit.
        Assert.True(game.IsShown("newDot"));
        bag.UpdateInventoryList(MainShopCategoryType.Special);
        game.Step();
        Assert.Equal("player_rename", Cards()[0]);
        Assert.True(game.IsShown("scrollView/newItemIndicator"));
        Assert.False(game.IsShown("newDot"));

        // What a chest brings shows up while the player looks.
        game.Player.Inventory.AddItem("city_teleport", 1, ignoreMax: true);
        game.Step(3);
        // The later arrival goes ahead of the earlier one, and both keep their indicator. The
        // index in a path counts from 1, so [2] is the second indicator.
        Assert.Equal(["city_teleport", "player_rename"], Cards()[..2]);
        Assert.True(game.IsShown("scrollView/newItemIndicator[2]"));

        game.Player.Inventory.TakeItem("city_teleport", 1);
        game.Step(3);
        Assert.DoesNotContain("city_teleport", Cards());
    }

    /// <summary>A full bag gets its rows little by little.</summary>
    [Fact]
    public void Each_item_has_one_row_whenever_it_comes_and_also_when_it_comes_back()
    {
        for (int level = 1; level <= 60; level++)
            game.Player.Inventory.AddItem("boost_1h", 1, level, ignoreMax: true);
        game.Step(2);
        game.Show<InventoryPanel>();
        // Arrives in the same moment as the window, while the 60 earlier additions may still be
        // waiting for their rows. Run counts in seconds, and two of them let the list finish.
        game.Player.Inventory.AddItem("boost_8h", 1, ignoreMax: true);
        game.Run(2);
        // The expected number is read from the inventory and not set to 60, so the check holds
        // however the inventory stacks the levels. A row made twice or left out breaks the
        // equality.
        Assert.Equal(game.Player.Inventory.GetItems().Count(one => one.subtype == "boost_1h"), Cards().Count(one => one == "boost_1h"));

        game.Player.Inventory.TakeAllItems("boost_8h");
        game.Step(3);
        Assert.DoesNotContain("boost_8h", Cards());
        game.Player.Inventory.PutBack("boost_8h", 1);
        game.Step(3);
        // This overload of Single counts only the entries equal to boost_8h, so the other rows
        // don't disturb it. It fails if the returning item gets no row, or a second one beside a
        // leftover.
        Assert.Single(Cards(), "boost_8h");
    }

    /// <summary>
    /// The marks belong to one visit of the tab: a refresh caused by a new item must not clear
    /// them, but leaving the tab and coming back does.
    /// </summary>
    [Fact]
    public void New_gear_stays_marked_while_the_player_looks_and_other_items_come()
    {
        game.Player.Inventory.AddItem("gear_recruit_helmet", 1, 1, ignoreMax: true);
        game.Step(2);
        InventoryPanel bag = game.Show<InventoryPanel>();
        bag.UpdateInventoryList(MainShopCategoryType.Gear);
        game.Step();
        game.Player.Inventory.AddItem("gear_recruit_boots", 1, 1, ignoreMax: true);
        game.Step(3);
        // The helmet was on show already when the boots came, so 2 means that the refresh kept the
        // old mark and added the new one.
        Assert.Equal(2, CountMarks());

        bag.UpdateInventoryList(MainShopCategoryType.Special);
        bag.UpdateInventoryList(MainShopCategoryType.Gear);
        game.Step();
        Assert.Equal(0, CountMarks());

        // Counts gear rows with an active indicator among their direct children. Checking
        // ActiveInHierarchy leaves out an indicator that is switched off itself or sits under a
        // hidden parent.
        int CountMarks()
        {
            List<ComponentGearPanel> rows = [];
            game.Find("gearList").GetAll(rows);
            return rows.Count(row =>
                row.Transform.Children.Any(child => child.Object is { Name: "newItemIndicator", ActiveInHierarchy: true }));
        }
    }

    /// <summary>
    /// The helmet is never added to the inventory, only put on the hero, so the gear tab can be
    /// filled by worn gear alone. That makes noGearText a direct sign of whether the hero counts as
    /// being at home.
    /// </summary>
    [Fact]
    public void What_the_hero_wears_is_in_the_bag_while_the_hero_is_at_home()
    {
        Hero hero = Player.GetCurrentHero()!;
        hero.EquipItem(Item.Create("gear_recruit_helmet", 1, 1)!);
        game.Show<InventoryPanel>().UpdateInventoryList(MainShopCategoryType.Gear);
        game.Step();
        Assert.False(game.IsShown("noGearText"));

        // The hero has to leave the structure as well as join the dead. The open tab then notices
        // by itself, as nothing here calls UpdateInventoryList again.
        game.Home().GetPrimaryHeroStructure()!.RemoveHero(hero);
        game.Home().AddDeadHero(hero);
        game.Step(2);
        Assert.True(game.IsShown("noGearText"));
        // Neither missions nor hunts nor the store have gear, so what is said of other items would mislead.
        Assert.False(game.IsShown("noItemsText"));

        hero.ReturnTime = 0;
        SharedHeroUtils.Revive(game.Player);
        game.Step(2);
        Assert.False(game.IsShown("noGearText"));
    }

    [Fact]
    public void What_the_moment_asks_for_stands_above_all_tabs()
    {
        game.Player.Inventory.AddItem("boost_1h", 1, ignoreMax: true);
        game.Player.Inventory.AddItem("boost_8h", 1, ignoreMax: true);
        Structure headquarters = game.Home().GetStructureByBuildingSubtype("headquarters")!;
        // Two hours are left on the upgrade. The 1h boost fits into that, while the 8h boost would
        // overshoot by six hours, and the 1h boost is the one expected in first place.
        headquarters.SetUpgradeTimer(new UpgradeTimer(headquarters, game.Session.Now + 7200, 7200, allowAllianceHelp: false));
        game.Step(2);

        InventoryPanel bag = game.Show<InventoryPanel>();
        // Speed-ups have a tab of their own, so finding one while the War tab is open shows that
        // timelyView doesn't depend on the chosen tab.
        bag.UpdateInventoryList(MainShopCategoryType.War);
        game.Step();
        Assert.Equal("boost_1h", Cards("timelyView")[0]);
        Assert.True(game.IsShown("otherItemsHead"));
        bag.UpdateInventoryList(MainShopCategoryType.Gear);
        Assert.False(game.IsShown("otherItemsHead"));

        // The Gear tab is still chosen here, so the click also proves that the timely row stays
        // usable there. The button leads to a panel for speeding up and doesn't use the item
        // directly.
        game.Click("timelyView/useButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("SpeedUpPanel"));
    }

    /// <summary>A newcomer without a VIP level would use up the time for nothing.</summary>
    [Fact]
    public void Vip_time_is_offered_as_soon_as_it_has_run_out_and_there_is_a_level()
    {
        game.Player.Inventory.AddItem("vip_time_1h", 1, ignoreMax: true);
        game.Player.SetVipExpireTime(game.Session.Now + 3);
        game.Show<InventoryPanel>();
        // The VIP time ends after 3 seconds and the wait lasts 5, so it has surely run out. The
        // item is still held back, because the player has no VIP level yet.
        game.Wait(5);
        Assert.DoesNotContain("vip_time_1h", Cards("timelyView"));

        // Reaches the second entry of the level list with exactly the points it requires. Now both
        // conditions hold, a level and no time left, and the item appears in the open window.
        game.Player.VipPoints = game.Player.GetVipLevels()[1].PointsRequired;
        game.Step(3);
        Assert.Contains("vip_time_1h", Cards("timelyView"));
        game.Player.SetVipExpireTime(game.Session.Now + 3);
        game.Step(3);
        Assert.DoesNotContain("vip_time_1h", Cards("timelyView"));
        // Only the clock moves here; neither items nor points change. The list must therefore
        // notice the end of the VIP time by itself.
        game.Wait(5);
        Assert.Contains("vip_time_1h", Cards("timelyView"));
    }

    [Fact]
    public void What_fills_a_store_is_offered_while_the_store_is_low()
    {
        long room = game.Player.GetStorageLimit("currency4");
        game.Player.Inventory.AddItem("currency4_30k", 1, ignoreMax: true);
        // Fills the store to its limit, where 30k more would find no room, and later empties it to
        // 0. The test covers just these two ends, not the amount at which the offer begins.
        game.Player.CurrencySet.SetCurrency("currency4", room, RewardSource.Unknown);
        game.Show<InventoryPanel>();
        Assert.DoesNotContain("currency4_30k", Cards("timelyView"));
        game.Player.CurrencySet.SetCurrency("currency4", 0, RewardSource.Unknown);
        game.Step(3);
        Assert.Contains("currency4_30k", Cards("timelyView"));
    }

    [Fact]
    public void Whoever_moves_the_city_by_chance_hears_first_what_that_ends()
    {
        game.Player.realmUID.SetUniqueId(1);
        // ToList copies the items first, because taking them out while walking through the
        // inventory itself could break the loop. With an empty bag, the only use button in the
        // list belongs to the teleport added next.
        foreach (Item item in game.Player.Inventory.GetItems().ToList())
            game.Player.Inventory.TakeAllItems(item.subtype);
        game.Player.Inventory.AddItem(UseRandomTeleportTask.ItemSubtype, 1, ignoreMax: true);
        game.Step(2);
        game.Show<InventoryPanel>().UpdateInventoryList(MainShopCategoryType.Special);
        game.Step();
        game.Click("scrollView/useButton");
        game.Run(0.5f);
        Assert.Contains("marches are called back", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        // The click may only open the question. A request at this point would mean that the city
        // moves before the player has agreed.
        Assert.Empty(game.Server.Sent);
    }

    /// <summary>
    /// The cases cover both ways to the same toast: a tab of the bag, or the store when tab is
    /// null. With one item the button uses it at once; with 3 owned a window asks for the number
    /// first, and one press on plus raises it from 1 to 2, hence the "2x" in the title.
    /// </summary>
    [Theory]
    [InlineData(MainShopCategoryType.Special, "vip_time_1d", 1, "VIP Time (1 day)", "Switches your VIP bonuses on for 1 day.")]
    [InlineData(
        MainShopCategoryType.Hero, "hero_energy_100", 3, "2x 100 Hero Energy", "Each of them: Restores 100 energy for the hunt.")]
    [InlineData(null, "vip_time_1d", 1, "VIP Time (1 day)", "Switches your VIP bonuses on for 1 day.")]
    public void What_an_item_changes_behind_the_bag_or_the_store_is_told(
        MainShopCategoryType? tab, string subtype, int owned, string title, string effect)
    {
        foreach (Item item in game.Player.Inventory.GetItems().ToList())
            game.Player.Inventory.TakeAllItems(item.subtype);
        game.Player.Inventory.AddItem(subtype, owned, ignoreMax: true);
        game.Player.SetVipExpireTime(game.Session.Now + 60);
        // An empty energy bar leaves room for what the energy items restore.
        game.Player.GetHero()!.SetEnergy(0);
        game.Step(2);
        if (tab is { } shown)
            game.Show<InventoryPanel>().UpdateInventoryList(shown);
        else
            game.Show<ItemsCategoryPanel>().PopulatePanel(ShopCategoryType.VipTime);
        game.Step();
        game.Click("scrollView/useButton");
        game.Run(0.5f);
        if (owned > 1)
        {
            game.Click("MultipleUseItemPanel/plusButton");
            game.Click("MultipleUseItemPanel/useButton");
            game.Run(0.5f);
        }

        // The toast must wait for the server's answer, since until then the use could still be
        // refused. Reply gives that answer, and half a second lets the toast appear.
        Assert.False(game.IsShown("toastAreaPanel/titleText"));
        game.Server.Reply();
        game.Run(0.5f);
        Assert.Equal((title, effect), (game.Text("toastAreaPanel/titleText"), game.Text("toastAreaPanel/messageText")));
    }

    /// <summary>
    /// Each reset item looks only at its own kind of skill. The hero learns a construction skill,
    /// so hero_skill_reset has something to undo and hero_monster_skill_reset has not. Comparing a
    /// pair shows both results at once when the test fails.
    /// </summary>
    [Fact]
    public void Skills_are_forgotten_only_by_a_hero_who_has_some()
    {
        Hero hero = game.Player.GetHero()!;
        // Raises the hero to the experience of level 3 before the skill task runs, so that
        // learning a skill is possible at all.
        hero.SetXpWithoutLevelUp(hero.GetLevelXp(3));
        new HeroSkillLevelUpTask(hero, null, "hero_skill_construction_1", 1).Execute();
        Assert.Equal((true, false), (ItemUtils.HasItemUseTask(Item.Create("hero_skill_reset", 1)!),
            ItemUtils.HasItemUseTask(Item.Create("hero_monster_skill_reset", 1)!)));
    }

    [Fact]
    public void An_item_looks_useless_as_soon_as_there_is_nothing_to_use_it_on()
    {
        ShowAlone("hero_xp_20k", MainShopCategoryType.Hero);
        Assert.Equal("button_standard_sm_0", Look());
        Hero hero = game.Player.GetHero()!;
        game.Home().GetPrimaryHeroStructure()!.RemoveHero(hero);
        game.Home().AddDeadHero(hero);
        game.Step(3);
        Assert.Equal("button_disabled_sm", Look());

        ShowAlone("boost_1h", MainShopCategoryType.Speedup);
        Assert.Equal("button_disabled_sm", Look());
        // Exists stops at the first structure whose task succeeds, so this starts exactly one
        // upgrade and fails if no structure can be upgraded. Replacing it with a count would start
        // more of them.
        Assert.True(game.Home().structures.Exists(one => new UpgradeStructureTask(one).Execute()));
        game.Step(3);
        Assert.Equal("button_standard_sm_0", Look());
        // Waits until the longest running upgrade is over, with 2 seconds to spare. With nothing
        // left to speed up, the button turns grey again without any change to the bag.
        game.Wait((int)game.Home().structures.Max(one => one.GetUpgradeTimeRemaining()) + 2);
        Assert.Equal("button_disabled_sm", Look());

        // Empties the bag before adding the one item, so that the first use button under
        // scrollView, which Look reads, can only be that of the wanted subtype.
        void ShowAlone(string subtype, MainShopCategoryType tab)
        {
            foreach (Item item in game.Player.Inventory.GetItems().ToList())
                game.Player.Inventory.TakeAllItems(item.subtype);
            game.Player.Inventory.AddItem(subtype, 1, ignoreMax: true);
            game.Step(2);
            game.Show<InventoryPanel>().UpdateInventoryList(tab);
            game.Step();
        }

        string? Look() => game.Find("scrollView/useButton").Get<Image>()!.Sprite?.Name;
    }

    /// <summary>
    /// Both cases come to the same number. The hero lacks 1,200,000 points and an item gives
    /// 500,000; VIP lacks 12,000 and an item gives 5,000. Either way 2.4 items are needed, rounded
    /// up to 3, although 9 are owned.
    /// </summary>
    [Theory]
    [InlineData("hero_xp_500k")]
    [InlineData("vip_points_5000")]
    public void Nobody_spends_more_than_the_last_level_takes(string subtype)
    {
        Hero hero = game.Player.GetHero()!;
        hero.SetXp(hero.GetLevelXp(hero.GetMaxLevel()) - 1_200_000);
        game.Player.VipPoints = game.Player.GetVipLevels()[^1].PointsRequired - 12_000;
        game.Player.Inventory.AddItem(subtype, 9, ignoreMax: true);
        MultipleUseItemPanel window = game.Show<MultipleUseItemPanel>(PanelType.Popup);
        window.SetItem(game.Player.Inventory.Get(subtype)!, _ => null, null);
        game.Step();
        Assert.Equal("/ 3", game.Text("maximumAmountText"));
    }

    /// <summary>
    /// One setup blocks all three items: VIP points at the top level, no alliance, which is how a
    /// new city starts, and no realm. Each case then reads the reason for its own item. The second
    /// half lifts all three obstacles, and one missing VIP point is enough to make the points
    /// useful again.
    /// </summary>
    [Theory]
    [InlineData("vip_points_150", "You have reached the highest VIP level.")]
    [InlineData("new_missions_category2", "You need an alliance for this. Join one, or found your own.")]
    [InlineData("city_teleport_random", "Your city has just found its place in the world. Use the item when you want your city to move.")]
    public void What_would_bring_nothing_stays_in_the_bag(string subtype, string reason)
    {
        Item item = Item.Create(subtype, 1)!;
        // Kept so that the second half can put the player back into the same realm after Reset.
        long realm = game.Player.GetRealmUid();
        game.Player.realmUID.Reset();
        game.Player.VipPoints = game.Player.GetVipLevels()[^1].PointsRequired;
        Assert.False(ItemUtils.HasItemUseTask(item));
        Assert.Equal(reason, ItemPlaces.GetHint(item));

        game.Player.VipPoints--;
        game.Player.allianceUID.SetUniqueId(5);
        game.Player.realmUID.SetUniqueId(realm);
        Assert.True(ItemUtils.HasItemUseTask(item));
    }

    /// <summary>Far more than the game has kinds of items.</summary>
    [Fact]
    public void A_full_bag_opens_at_once()
    {
        Item speedUp = Item.Create("boost_1h", 1)!;
        for (int level = 1; level <= 300; level++)
            game.Player.Inventory.AddItem(speedUp.subtype, 1, level, ignoreMax: true);
        game.Step(2);
        game.Show<InventoryPanel>();
        // The first opening is not measured, so one-time costs such as loading and compiling don't
        // count against the limit.
        ActivityManager.Close(false);
        game.Run(0.5f);

        // Takes the best of five rounds, as a pause from garbage collection or the like can only
        // make a round slower. Closing the window and running on after each round makes the next
        // one open it anew.
        double quickest = Enumerable.Range(0, 5).Min(_ =>
        {
            double before = ProcessorTime.OfThread;
            game.Show<InventoryPanel>();
            double spent = ProcessorTime.OfThread - before;
            ActivityManager.Close(false);
            game.Run(0.5f);
            return spent;
        });
        Assert.True(quickest < 100, $"{quickest} ms");

        // Opening quickly must not be bought with missing rows: two seconds later the list has to
        // hold every stack of the item.
        game.Show<InventoryPanel>();
        game.Run(2);
        Assert.Equal(game.Player.Inventory.GetItems().Count(one => one.subtype == speedUp.subtype),
            Cards().Count(subtype => subtype == speedUp.subtype));
    }

    [Fact]
    public void A_look_into_a_chest_does_not_move_a_full_bag()
    {
        for (int level = 1; level <= 60; level++)
            game.Player.Inventory.AddItem("boost_1h", 1, level, ignoreMax: true);
        game.Step(2);
        game.Show<InventoryPanel>();
        game.Run(0.5f);
        var list = game.Find("InventoryPanel/listView").Get<ScrollView>()!;
        // A position away from both ends, so that a list jumping to the top or the bottom is
        // noticed. The tolerance of 0.02 allows for small shifts in the layout.
        list.VerticalNormalizedPosition = 0.25f;
        game.Run(0.5f);

        game.Show<ItemsCategoryPanel>();
        ActivityManager.Back(false);
        game.Run(0.5f);
        Assert.Equal(0.25f, list.VerticalNormalizedPosition, 0.02f);
    }

    /// <summary>
    /// The same rule is checked in the bag and in the buff window, each with its own march and its
    /// own wording of the question.
    /// </summary>
    [Theory]
    [InlineData(nameof(InventoryPanel), "scrollView/useButton", MarchIntent.AttackPlayerRaid, "They turn around")]
    [InlineData(nameof(BuffPurchasePanel), "scrollview/useButton", MarchIntent.Rally, "Your rally and your attacks end")]
    public void Troops_on_the_attack_hold_back_a_shield_until_the_player_agrees(
        string window, string button, MarchIntent intent, string question)
    {
        game.Player.Inventory.AddItem("shield_8h", 1, ignoreMax: true);
        game.Session.Configure("""{ "combat": { "hostile_intents": [2] } }""");
        game.Player.marches.Add(new March("march", "march") { Intent = intent });
        if (window == nameof(InventoryPanel))
            game.Show<InventoryPanel>().UpdateInventoryList(MainShopCategoryType.War);
        else
            game.Show<BuffPurchasePanel>();
        game.Step();

        game.Click(button);
        game.Run(0.5f);
        Assert.StartsWith(question, game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        Assert.Empty(game.Server.Sent);

        // Its rows are made anew while the player thinks.
        SceneObject shown = game.Find(window);
        // Switching the window off and on replaces the row whose button opened the question.
        // Agreeing must still send exactly one request and raise no error, so the answer can't
        // depend on the old row being there.
        shown.SetActive(false);
        shown.SetActive(true);
        game.Run(0.5f);
        game.Click("NotificationBoxButton[2]");
        game.Run(0.5f);
        Assert.Contains("shield_8h", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The marches have the same intents as in the test above, but their stage is Returning. That
    /// alone decides: the click sends the shield at once, with no question between.
    /// </summary>
    [Theory]
    [InlineData(MarchIntent.AttackPlayerRaid)]
    [InlineData(MarchIntent.Rally)]
    public void Troops_on_their_way_home_do_not_hold_back_a_shield(MarchIntent intent)
    {
        game.Player.Inventory.AddItem("shield_8h", 1, ignoreMax: true);
        game.Session.Configure("""{ "combat": { "hostile_intents": [2, 15] } }""");
        game.Player.marches.Add(new March("march", "march") { Intent = intent, Stage = MarchStage.Returning });
        game.Show<InventoryPanel>().UpdateInventoryList(MainShopCategoryType.War);
        game.Step();

        game.Click("scrollView/useButton");
        Assert.Contains("shield_8h", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
    }

    [Fact]
    public void Allies_are_asked_for_components_once_a_day()
    {
        game.Player.Inventory.AddItem("crafting_steel", 1, ignoreMax: true);
        game.Player.Inventory.AddItem("crafting_scope", 1, ignoreMax: true);
        game.Show<InventoryPanel>().UpdateInventoryList(MainShopCategoryType.Crafting);
        game.Step();
        Assert.Contains("Augmented", game.Text("scrollView/rarityText"));
        Assert.Equal("You have no alliance", Ask());

        game.Player.allianceUID.SetUniqueId(5);
        Assert.Null(Ask());
        // The request names crafting_scope, so the first request button belongs to the component
        // that was added last.
        Assert.Equal("/player/request_help?item_subtype=crafting_scope", Assert.Single(game.Server.Sent));
        game.Server.Reply();
        game.Run(0.5f);
        Assert.Equal("Ask your allies", Ask());

        // Exactly one day later the request is still refused and the label still grey; only after
        // another minute is it free. The extra 1.5 seconds give the row time to renew its colour.
        game.Session.Wait(CommonTimeUtils.SecondsPerDay);
        Assert.Equal("Ask your allies", Ask());
        Assert.Equal(TextUtils.inactiveColor, Shade());
        game.Session.Wait(60);
        game.Run(1.5f);
        Assert.Equal(Colour.White, Shade());
        Assert.Null(Ask());

        Colour Shade() => game.Find("scrollView/requestButton").GetInChildren<Label>()!.Colour;

        // Clicks the first request button and returns the title of the box that opens, or null if
        // none does, which means that the request went through. It closes the box again, so that
        // the next call starts from the list.
        string? Ask()
        {
            game.Click("scrollView/requestButton");
            game.Run(0.5f);
            if (!game.IsShown("NotificationBox"))
                return null;
            string title = game.Text("NotificationBox/headerText");
            ActivityManager.Back(false);
            game.Run(0.5f);
            return title;
        }
    }

    private InventoryItemHandler Handler => game.Player.Controller!.GetInventoryItemHandler();

    /// <summary>
    /// Reads the rows under the named object, by default the tab's own list, or timelyView for the
    /// offers above it. The order is that of the scene, which the tests on sorting rely on. Each
    /// row must hold an item already.
    /// </summary>
    private List<string> Cards(string list = "scrollView")
    {
        List<ScrollElementInventory> cards = [];
        game.Find(list).GetAll(cards);
        return [.. cards.Select(card => card.GetItem()!.subtype)];
    }
}
