namespace Solvane.Game.Tests.Heroes;

public sealed class GearTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public GearTests()
    {
        var armory = (Structure)MoldManager.Get()!.CloneMold<StructureMold>("hero_armory")!;
        armory.Level = 5;
        game.Home().structures.Add(armory);
        game.Server.RefuseAll();
    }

    private static Hero Hero => Player.GetCurrentHero()!;

    private static InventoryItemHandler NewItems => Player.GetCurrentPlayer()!.Controller!.GetInventoryItemHandler();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_piece_is_crafted_and_worn_and_a_second_one_only_after_a_question()
    {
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
        Assert.True(game.IsShown("craftSpinner"));
        game.Server.Reply();
        game.Step(2);
        Assert.Equal("Level 1", game.Text("gearCurrentLv"));

        game.Click("equipButton");
        game.Server.Reply();
        game.Step(2);
        Assert.Equal("gear_recruit_helmet", Assert.Single(Hero.equipped).subtype);
        Assert.True(game.IsShown("unequipButton"));

        ViewGearPanel.Open(SharedPlayerUtils.GetInstanceManager()!.Shop.GetItemsByCategory(ShopCategoryType.Gear)![0], isCrafting: true);
        game.Run(0.5f);
        _ = game.Server.Sent;
        game.Click("craftButton");
        game.Run(0.5f);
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
        foreach ((Cost cost, int held) in gear.GetCosts(0)!.Zip([first, second]))
            Have(cost.TargetSubtype, held);
        ViewGearPanel.Open(gear, isCrafting: true);
        game.Run(0.5f);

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
            armory.Level = 0;
            open();
            game.Run(0.5f);
            Assert.True(game.IsShown(locked), locked);
            armory.Level = 25;
            SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(
                new StructureEventArgs(armory, StructureEventType.StructureConstructionCompleted)));
            game.Step(2);
            Assert.False(game.IsShown(locked), locked);
        }
    }

    [Fact]
    public void The_hero_keeps_its_gear_when_the_other_is_not_for_its_level()
    {
        Item worn = Wear("gear_recruit_helmet", 1);
        Have("gear_ranger_helmet", 1, 1);
        Item other = game.Player.Inventory.Get("gear_ranger_helmet", 1)!;
        other.RequiredLevel = 50;
        ViewGearPanel.Open(other, isCrafting: false);
        game.Run(0.5f);
        game.Click("equipButton");
        game.Run(0.2f);
        Assert.Empty(game.Server.Sent);
        Assert.Equal([worn], Hero.equipped);
        Assert.Contains("Your gear stays as it is", game.Text("noteText"), StringComparison.Ordinal);

        other.RequiredLevel = 0;
        game.Click("equipButton");
        Assert.StartsWith("/hero/unequip?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        Assert.False(game.IsEnabled("equipButton"));
        game.Server.Reply();
        Assert.StartsWith("/hero/equip?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        game.Server.Refuse(Error.SecurityLimit);
        game.Step(2);
        Assert.False(game.IsShown("equipSpinner"));
    }

    [Fact]
    public void The_list_for_a_place_begins_with_what_the_hero_wears()
    {
        Have("gear_veteran_helmet", 1, 1);
        Have("gear_recruit_helmet", 1, 1);
        Wear("gear_ranger_helmet", 1);
        EquipToHeroPanel.Open(HeroArmoryCategoryType.Helmet);
        game.Run(0.5f);
        Assert.Equal("Equip: Helmet", game.Text("EquipToHeroPanel/header"));
        Assert.Equal(("Equipped", "Ranger’s Helmet", "Take off"),
            (game.Text("gearStatus"), game.Text("gearName"), game.Text("equipButtonText")));

        game.Click("EquipButtonSetUp");
        Assert.Equal(("Selected", "Veteran’s Helmet"), (game.Text("gearStatus"), game.Text("gearName")));
        // Looking at it more closely does not lose it.
        game.Click("viewButton");
        game.Run(0.5f);
        ActivityManager.Back(false);
        game.Run(0.5f);
        // Nor does another piece that comes meanwhile.
        Have("gear_recruit_helmet", 1, 2);
        game.Run(0.5f);
        Assert.True(game.IsShown("EquipButtonSetUp[4]"));
        Assert.Equal(("Selected", "Veteran’s Helmet"), (game.Text("gearStatus"), game.Text("gearName")));
        game.Click("equipButton");
        game.Server.Reply();
        game.Server.Reply();
        game.Run(0.2f);
        Assert.Equal(("Equipped", "Veteran’s Helmet"), (game.Text("gearStatus"), game.Text("gearName")));

        ActivityManager.Close(false);
        EquipToHeroPanel.Open(HeroArmoryCategoryType.Boots);
        game.Run(0.5f);
        Assert.Equal("Craft gear", game.Text("buttonLabel"));
        game.Click("armoryButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("HeroArmoryPanelController"));
    }

    [Fact]
    public void A_saved_set_is_worn_again_but_for_the_pieces_that_are_gone()
    {
        Wear("gear_ranger_helmet", 1);
        Wear("gear_ranger_boots", 1);
        SaveGear();

        game.Click("statsTab");
        Hero.equipped.Clear();
        Have("gear_ranger_helmet", 1, 1);
        Wear("gear_recruit_helmet", 1);
        Wear("gear_recruit_boots", 1);
        Wear("gear_recruit_chest", 1);
        UseSavedGear();

        Assert.Equal(["gear_ranger_helmet", "gear_recruit_boots"], Hero.equipped.Select(worn => worn.subtype).Order());
        Assert.Equal($"{Hero.GetDefense()}", game.Text("attributeRows/ComponentPanelHeroStat[2]/statValue"));
        Assert.True(game.IsShown("noteText"));
    }

    /// <summary>The set was saved with a helmet of level 1, and the hero wears another one since.</summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(2, 1, 2)]
    [InlineData(3, 2, 3)]
    public void Of_a_saved_piece_that_was_improved_the_best_is_worn(int worn, params int[] held)
    {
        Wear("gear_ranger_helmet", 1);
        SaveGear();

        Hero.equipped.Clear();
        Wear("gear_recruit_helmet", 1);
        foreach (int level in held)
            Have("gear_ranger_helmet", 1, level);
        UseSavedGear();

        Assert.Equal(("gear_ranger_helmet", worn), Hero.equipped.Select(one => (one.subtype, one.Level)).Single());
        Assert.False(game.IsShown("noteText"));
    }

    /// <summary>The set was saved with a helmet of level 3. Only a lesser one is left of it.</summary>
    [Theory]
    [InlineData("gear_recruit_helmet", 1, "gear_recruit_helmet", 1)]
    [InlineData("gear_ranger_helmet", 1, "gear_ranger_helmet", 2)]
    [InlineData(null, 0, "gear_ranger_helmet", 2)]
    public void A_lesser_piece_takes_no_other_gears_place_and_the_player_hears_of_it(
        string? worn, int level, string expected, int expectedLevel)
    {
        Wear("gear_ranger_helmet", 3);
        SaveGear();
        Hero.equipped.Clear();
        if (worn != null)
            Wear(worn, level);
        Have("gear_ranger_helmet", 1, 2);
        UseSavedGear();

        Assert.Equal((expected, expectedLevel), Hero.equipped.Select(one => (one.subtype, one.Level)).Single());
        Assert.True(game.IsShown("noteText"));
    }

    [Fact]
    public void New_pieces_come_first_in_the_locker_and_are_marked_once()
    {
        Have("gear_veteran_helmet", 1, 1);
        Wear("gear_ranger_helmet", 1);
        game.Step(2);
        foreach (Item item in game.Player.Inventory.GetItems())
            NewItems.ItemSeen(item.subtype, item.Level);
        Have("gear_recruit_helmet", 2, 1);
        game.Step(2);

        HeroArmoryPanelController armory = OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        Assert.Equal(["gear_recruit_helmet", "gear_recruit_helmet", "gear_ranger_helmet", "gear_veteran_helmet"],
            Rows(armory).Select(row => row.Gear.subtype));
        Assert.Equal(2, Marks(armory));

        // Another place and back: they have been seen.
        game.Click("bootsTab");
        Assert.True(game.IsShown("emptyNote"));
        game.Click("helmetTab");
        Assert.Equal(0, Marks(armory));

        // The rarer one goes onto the hero, and the other comes back.
        game.Click("equipButton[1]");
        game.Step(2);
        Assert.Equal("gear_veteran_helmet", Assert.Single(Hero.equipped).subtype);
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
        game.Press(KeyCode.Escape);
        game.Run(0.5f);
        Assert.False(game.IsShown("HeroArmoryPanelController"));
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
        Assert.NotEmpty(Listed<ComponentGearSchematic>());

        game.Click("HeroArmoryPanel/bootsTab");
        game.Click("HeroArmoryPanel/storageLockerButton");
        Assert.True(game.IsShown("HeroArmoryPanel/emptyNote"));
        Assert.True(game.IsShown("HeroArmoryPanel/helmetTab/newDot"));
        game.Click("HeroArmoryPanel/helmetTab");
        Assert.Equal("gear_recruit_helmet", Assert.Single(Listed<ComponentGearPanel>()).Gear.subtype);
        Assert.False(game.IsShown("HeroArmoryPanel/helmetTab/newDot"));

        game.Click("HeroArmoryPanel/materialButton");
        Assert.True(game.IsShown("noMaterialsNote"));
        game.Click("allMaterialsTab");
        Assert.False(game.IsShown("noMaterialsNote"));

        List<T> Listed<T>()
            where T : Component
        {
            List<T> rows = [];
            game.Find("HeroArmoryPanel/gearList").GetAll(rows);
            return rows;
        }
    }

    /// <summary>Allies send some while the player looks at what is missing.</summary>
    [Fact]
    public void Materials_that_come_show_at_once_and_leave_the_list_where_it_is()
    {
        HeroArmoryPanelController armory = OpenArmory(HeroArmoryPanelController.PagesUI.StandardGear);
        Assert.False(game.IsShown("readyNote"));
        Have("crafting_plastic", 8);
        Have("crafting_leather", 6);
        game.Step(2);
        Assert.True(game.IsShown("readyNote"));

        armory.OnSwitchPage(HeroArmoryPanelController.PagesUI.Materials);
        game.Click("allMaterialsTab");
        game.Run(0.2f);
        ScrollView list = game.Find("HeroArmoryPanelController/scrollView").GetInParents<ScrollView>()!;
        list.VerticalNormalizedPosition = 0.5f;
        Have("crafting_gunpowder", 1);
        game.Run(0.2f);
        Assert.Equal(0.5f, list.VerticalNormalizedPosition, 2);
        game.Click("myMaterialsTab");
        game.Run(0.2f);
        Assert.Equal(3, list.Content.Children.Count);
        Have("crafting_rubber", 1);
        game.Run(0.2f);
        Assert.Equal(4, list.Content.Children.Count);
    }

    [Fact]
    public void A_locker_full_of_gear_has_only_the_rows_in_sight()
    {
        Have("gear_veteran_helmet", 300, 1);
        Have("gear_recruit_helmet", 1, 1);
        game.Step(2);
        HeroArmoryPanelController armory = OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        Assert.InRange(Rows(armory).Count, 8, 16);
        Assert.DoesNotContain(Rows(armory), row => row.Gear.subtype == "gear_recruit_helmet");

        game.Find("gearList").GetInParents<ScrollView>()!.VerticalNormalizedPosition = 0;
        game.Step(3);
        Assert.Contains(Rows(armory), row => row.Gear.subtype == "gear_recruit_helmet");
        Assert.InRange(Rows(armory).Count, 8, 16);

        // Who has looked at a piece goes on where it was.
        ViewGearPanel.Open(Rows(armory)[^1].Gear, isCrafting: false);
        game.Run(0.5f);
        ActivityManager.Back(false);
        game.Run(0.5f);
        Assert.Contains(Rows(armory), row => row.Gear.subtype == "gear_recruit_helmet");
    }

    /// <summary>The hero wears 42 armor in one place, and nothing in the others.</summary>
    [Theory]
    [InlineData("hero_slot1", "defense", 80, 1)]
    [InlineData("hero_slot1", "defense", 42, 0)]
    [InlineData("hero_slot1", "defense", 30, -1)]
    [InlineData("hero_slot1", "attack", 80, 0)]
    [InlineData("hero_slot2", "defense", 1, 1)]
    public void Gear_is_compared_with_what_the_hero_wears_in_its_place(string slot, string attribute, int value, int difference)
    {
        Wear("gear_veteran_helmet", 1);
        var compared = new GameModel.Data.Attribute("attribute", attribute) { Value = value };
        Assert.Equal(difference, Math.Sign(GearAttributeLine.CompareStats(compared, slot)));
    }

    [Fact]
    public void A_set_tells_what_more_pieces_add_and_counts_among_the_hero_s_bonuses()
    {
        Item worn = Wear("gear_storm_chest_set", 1);
        Assert.Equal(
            [("(2) March speed", "+5%", true), ("(4) March speed", "+10%", false), ("(4) Ground vehicle attack", "+8%", false)],
            GearTexts.SetBonuses(worn.ItemSet!, worn.ItemSet!.GetItemSetBonus(3)));
        ItemSet set = worn.ItemSet!;
        Assert.Equal([false, true, true], GearTexts.SetBonuses(set, set.GetItemSetBonus(4)).Select(line => line.Counts));

        Assert.DoesNotContain(HeroStatsPanel.SumStats(Hero), stat => stat.subtype == "march_speed_modifier");
        Wear("gear_storm_gun_set", 1);
        Assert.Equal(0.05, HeroStatsPanel.SumStats(Hero).Single(stat => stat.subtype == "march_speed_modifier").Modifier, 5);
    }

    [Fact]
    public void A_piece_is_compared_with_the_one_that_it_would_replace_also_in_what_would_be_lost()
    {
        Item worn = Wear("gear_ranger_gun", 2);
        Have("gear_recruit_gun", 1);
        game.Step(2);
        EquipToHeroPanel.Open(HeroArmoryCategoryType.Weapon);
        game.Run(0.5f);
        game.Click("equipToHeroInventory/EquipButtonSetUp[2]");
        game.Run(0.2f);

        Assert.Equal(("+8", $"-{Worn("attack") - 8}"), Line(1));
        Assert.Equal(("+0", $"-{Worn("monster_attack")}"), Line(2));
        Assert.Equal(("+ 0.4%", "+ 0.4%"), Line(4));
        Assert.Equal(("+ 0%", "- 1.6%"), Line(5));

        int Worn(string attribute) => worn.GetCurrentLevel()!.attributes.Get(attribute)!.Value;

        (string, string) Line(int index) =>
            (game.Text($"EquipToHeroPanel/ComponentGearStat[{index}]/statCurrentLvValue"),
                game.Text($"EquipToHeroPanel/ComponentGearStat[{index}]/statNextLvValue"));
    }

    [Fact]
    public void Who_looks_through_the_gear_for_a_place_stays_there_while_more_comes_and_the_hero_changes()
    {
        for (int level = 1; level <= 30; level++)
            Have("gear_recruit_helmet", 1, level);
        game.Step(2);
        EquipToHeroPanel.Open(HeroArmoryCategoryType.Helmet);
        game.Run(0.5f);
        game.Click("equipToHeroInventory/EquipButtonSetUp[3]");
        string chosen = game.Text("EquipToHeroPanel/rarityAndLevel");
        ScrollView list = game.Find("equipToHeroInventory/listView").Get<ScrollView>()!;
        list.VerticalNormalizedPosition = 0.5f;
        game.Run(0.2f);

        Have("gear_recruit_helmet", 1, 31);
        game.Run(0.2f);
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroEventArgs(Hero, HeroEventType.Rescued)));
        game.Run(0.2f);

        Assert.Equal(chosen, game.Text("EquipToHeroPanel/rarityAndLevel"));
        Assert.Equal(0.5f, list.VerticalNormalizedPosition, 0.05f);
    }

    /// <summary>Another one like it, or what the hero wears, would take its place unnoticed.</summary>
    [Theory]
    [InlineData("upgradeButton", 1, "Level 2", "Equip")]
    [InlineData("upgradeButton", 2, "Level 2", "Equip")]
    [InlineData("equipButton", 2, "Level 1", "Take off")]
    public void Whoever_has_looked_closely_at_a_piece_goes_on_with_it_as_it_is_now(string button, int held, string level, string next)
    {
        Wear("gear_storm_helmet_set", 1);
        Have("gear_recruit_helmet", held, 1);
        game.Player.Inventory.Get("gear_recruit_helmet", 1)!.GetLevelAt(2)!.costs
            .ForEach(cost => Have(cost.TargetSubtype, (int)cost.Quantity));
        EquipToHeroPanel.Open(HeroArmoryCategoryType.Helmet);
        game.Run(0.5f);
        game.Click("equipToHeroInventory/EquipButtonSetUp[2]");
        string name = game.Text("EquipToHeroPanel/gearName");
        game.Click("viewButton");
        game.Run(0.5f);
        game.Click("ViewGearPanel/" + button);
        game.Server.Reply();
        game.Run(0.5f);
        game.Click("ViewGearPanel/backButton");
        game.Run(0.5f);

        Assert.EndsWith(level, game.Text("EquipToHeroPanel/rarityAndLevel"), StringComparison.Ordinal);
        Assert.Equal((name, next), (game.Text("EquipToHeroPanel/gearName"), game.Text("EquipToHeroPanel/equipButton")));
    }

    [Fact]
    public void A_piece_is_taken_apart_once_that_is_confirmed()
    {
        Item worn = Wear("gear_recruit_helmet", 2);
        OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        ViewGearPanel.Open(worn, isCrafting: false);
        game.Run(0.5f);
        game.Click("disassembleButton");
        game.Run(0.5f);
        Assert.False(game.IsEnabled("GearDisassemblePanel/disassembleButton"));

        // A quarter of 4 and of 8.
        Assert.Equal("Plastic x 3", game.Text("refunds/rewardText"));
        game.Click("checkBoxButton");
        game.Click("GearDisassemblePanel/disassembleButton");
        Assert.StartsWith("/hero/destroy_item", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        game.Server.Reply();
        game.Run(0.5f);
        Assert.Empty(Hero.equipped);
        Assert.Equal(3, game.Player.Inventory.Quantity("crafting_plastic"));
        Assert.True(game.IsShown("HeroArmoryPanelController"));
        Assert.False(game.IsShown("ViewGearPanel"));
    }

    [Fact]
    public void A_double_click_pays_for_one_level()
    {
        Have("gear_recruit_helmet", 1, 1);
        Item gear = game.Player.Inventory.Get("gear_recruit_helmet", 1)!;
        gear.GetLevelAt(2)!.costs.ForEach(cost => Have(cost.TargetSubtype, 1000));
        OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        ViewGearPanel.Open(gear, isCrafting: false);
        game.Run(0.5f);
        game.Click("upgradeButton");
        game.Server.Reply();
        game.Run(0.1f);
        Assert.True(game.IsEnabled("upgradeButton"));
        game.ClickAgain();
        Assert.Single(game.Server.Sent);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void One_click_more_than_there_are_levels_does_nothing(bool isWorn)
    {
        const string Helmet = "gear_recruit_helmet";
        Have(Helmet, 1, 5);
        Item gear = isWorn ? Wear(Helmet, 5) : game.Player.Inventory.Get(Helmet, 5)!;
        gear.GetLevelAt(6)!.costs.ForEach(cost => Have(cost.TargetSubtype, 1000));
        ViewGearPanel.Open(gear, isCrafting: false);
        game.Run(0.5f);
        game.Click("upgradeButton");
        game.Server.Reply();
        game.Run(1);
        Assert.False(game.IsShown("upgradeButton"));
        game.ClickAgain();
        Assert.Contains("/upgrade_item?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
    }

    /// <summary>What was put on goes to the top of the list, and another piece comes to its place.</summary>
    [Fact]
    public void A_double_click_in_the_locker_puts_on_one_piece()
    {
        Have("gear_veteran_helmet", 1, 1);
        Have("gear_ranger_helmet", 1, 1);
        Have("gear_recruit_helmet", 1, 1);
        OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        game.Run(0.7f);
        game.Click("equipButton[2]");
        game.Run(0.15f);
        game.ClickAgain();
        game.Run(0.15f);
        Assert.Equal("gear_ranger_helmet", Assert.Single(Hero.equipped).subtype);
    }

    /// <summary>The same button takes the piece off again as soon as the server has answered.</summary>
    [Fact]
    public void A_double_click_does_not_take_off_what_it_has_put_on()
    {
        Have("gear_recruit_helmet", 1, 1);
        EquipToHeroPanel.Open(HeroArmoryCategoryType.Helmet);
        game.Run(0.7f);
        game.Click("equipButton");
        game.Server.Reply();
        game.Run(0.15f);
        game.ClickAgain();
        Assert.StartsWith("/hero/equip?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        game.Run(0.7f);
        game.ClickAgain();
        Assert.StartsWith("/hero/unequip?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(true, "/hero/upgrade_item?hero_uid=1&index=0")]
    [InlineData(false, "/hero/destroy_item?hero_uid=1&index=0")]
    public void What_was_just_put_on_can_be_improved_or_taken_apart_before_the_server_has_answered(bool isImproved, string command)
    {
        Have("gear_recruit_helmet", 1, 1);
        Item gear = game.Player.Inventory.Get("gear_recruit_helmet", 1)!;
        gear.GetLevelAt(2)!.costs.ForEach(cost => Have(cost.TargetSubtype, (int)cost.Quantity));
        OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        ViewGearPanel.Open(gear, isCrafting: false);
        game.Run(0.5f);
        game.Click("ViewGearPanel/equipButton");
        game.Run(0.5f);
        if (isImproved)
        {
            game.Click("upgradeButton");
        }
        else
        {
            game.Click("disassembleButton");
            game.Run(0.5f);
            game.Click("checkBoxButton");
            game.Click("GearDisassemblePanel/disassembleButton");
        }

        Assert.StartsWith("/hero/equip?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        game.Server.Reply();
        Assert.Equal(command, Assert.Single(game.Server.Sent));
        game.Server.Reply();
        game.Run(0.5f);
        Assert.Equal(isImproved, game.IsShown("ViewGearPanel"));
        if (isImproved)
            Assert.Equal("Level 2", game.Text("gearCurrentLv"));
    }

    [Fact]
    public void What_was_just_put_on_is_worn_in_the_window_that_looks_at_it_closely()
    {
        Have("gear_recruit_helmet", 1, 1);
        EquipToHeroPanel.Open(HeroArmoryCategoryType.Helmet);
        game.Run(0.5f);
        game.Click("equipButton");
        game.Run(0.1f);
        game.Click("viewButton");
        game.Run(0.5f);

        Assert.Equal((true, false), (game.IsShown("ViewGearPanel/unequipButton"), game.IsShown("ViewGearPanel/equipButton")));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void Whoever_leaves_before_a_piece_is_apart_does_not_find_it_again(int held, bool isLeft)
    {
        Have("gear_recruit_helmet", Math.Max(1, held), 1);
        OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        ViewGearPanel.Open(held > 0
            ? game.Player.Inventory.Get("gear_recruit_helmet", 1)!
            : Wear("gear_ranger_helmet", 1), isCrafting: false);
        game.Run(0.5f);
        game.Click("disassembleButton");
        game.Run(0.5f);
        game.Click("checkBoxButton");
        game.Click("GearDisassemblePanel/disassembleButton");
        ActivityManager.Back(false);
        game.Run(0.5f);

        Assert.Equal((isLeft, !isLeft), (game.IsShown("ViewGearPanel"), game.IsShown("HeroArmoryPanelController")));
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
        Assert.Equal(3, rows.Count);

        game.Click("InventoryPanel/gearList/equipButton");
        game.Step(3);
        Assert.Equal(2, Hero.equipped.Count);
    }

    /// <summary>Sets that the design knows need pictures and words here.</summary>
    [Fact]
    public void Every_piece_of_gear_can_be_shown()
    {
        List<Item> all = [.. MoldManager.Get()!.GetMolds<ItemMold>()!.Where(one => one.slot != null).Select(one => (Item)one)];
        Assert.Equal(36, all.Count);
        foreach (Item gear in all)
        {
            ViewGearPanel.Open(gear, isCrafting: true);
            if (gear.ItemSet is { } set)
                Assert.NotNull(GearSetTypeConverter.GetSetTitle(GearSetTypeConverter.GetGearEquipmentSetType(set.subtype)));
        }

        Assert.Empty(game.Errors);
        Assert.DoesNotContain(game.Session.Log, line => line.Contains("mapped", StringComparison.Ordinal));
    }

    [Fact]
    public void Everything_that_gear_is_made_of_is_found_outside()
    {
        var found = new HashSet<string>();
        foreach (LocationMold place in MoldManager.Get()!.GetMolds<LocationMold>()!)
        {
            Add(place.reward);
            foreach (LazyMold<RandomRewardMold> find in (place.hero_rewards ?? []).Concat(place.random_rewards ?? [])
                .Concat(place.annihilate_rewards ?? []))
                Add(find.GetMold()!.reward);
        }

        Assert.Empty(MoldManager.Get()!.GetMolds<ItemMold>()!.Where(one => one.slot != null)
            .SelectMany(one => one.item_costs![0].costs!).Select(one => one.target_subtype!).Distinct().Except(found));

        void Add(RewardMold? reward)
        {
            foreach (ItemMold item in reward?.items?.OfType<ItemMold>() ?? [])
            {
                if (found.Add(item.subtype))
                    Array.ForEach(item.contains_random ?? MoldManager.Get()!.GetMold<ItemMold>(item.subtype)!.contains_random
                        ?? [], one => Add(one.reward));
            }
        }
    }

    [Theory]
    [InlineData(3, true, "Level 3", "Level 4")]
    [InlineData(5, true, "Level 5", "Level 6 ★")]
    [InlineData(6, false, "Level 6 ★ <color=#C3CEE6>Max</color>", "")]
    public void A_piece_is_improved_up_to_its_last_level(int level, bool canImprove, string now, string next)
    {
        ViewGearPanel.Open(Wear("gear_recruit_gun", level), isCrafting: false);
        game.Run(0.2f);
        Assert.Equal((canImprove, now, next), (game.IsShown("upgradeButton"), game.Text("gearCurrentLv"), game.Text("gearNextLv")));
    }

    private void SaveGear()
    {
        game.Show<HeroPanel>();
        game.Click("savedGearButton");
        game.Run(0.5f);
        game.Click("nameField");
        game.Type("Hunt");
        game.Click("saveButton");
        game.Click("LoadoutsPanel/closeButton");
        game.Run(0.5f);
    }

    private void UseSavedGear()
    {
        game.Click("savedGearButton");
        game.Run(0.5f);
        game.Click("useButton");
        game.Run(0.5f);
    }

    private void Have(string subtype, int quantity, int level = 0) =>
        game.Player.Inventory.AddItem(subtype, quantity, level, ignoreMax: true);

    private static Item Wear(string subtype, int level)
    {
        Item gear = Item.Create(subtype, 1, level)!;
        Hero.EquipItem(gear);
        return gear;
    }

    private HeroArmoryPanelController OpenArmory(HeroArmoryPanelController.PagesUI page)
    {
        HeroArmoryPanelController armory = game.Show<HeroArmoryPanelController>();
        game.Run(0.5f);
        armory.OnSwitchPage(page);
        game.Step(2);
        return armory;
    }

    private static List<ComponentGearPanel> Rows(HeroArmoryPanelController armory)
    {
        List<ComponentGearPanel> rows = [];
        armory.Object.GetAll(rows);
        return rows;
    }

    private static int Marks(HeroArmoryPanelController armory) =>
        Rows(armory)
            .Count(row => row.Transform.Children.Any(child => child.Object is { Name: "newItemIndicator", ActiveInHierarchy: true }));
}
