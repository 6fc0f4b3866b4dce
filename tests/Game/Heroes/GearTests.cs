/*
 * Follows single pieces of gear through the windows that show, compare, equip, improve and
 * dismantle them. The hero's gear changes as soon as a button is clicked, while the orders go to
 * the server one by one: the next is sent only once the one before has been answered. Tests
 * therefore call Reply once per order and read Server.Sent in between, which also empties it. The
 * waits matter as well, since a click that follows another too closely is ignored.
 */
namespace Solvane.Game.Tests.Heroes;

/// <summary>One piece of gear: comparing, wearing, improving it and taking it apart.</summary>
public sealed class GearTests : ArmoryOwner
{
    [Fact]
    public void The_hero_keeps_its_gear_when_the_other_is_not_for_its_level()
    {
        Item worn = Wear("gear_recruit_helmet", 1);
        Have("gear_ranger_helmet", 1, 1);
        Item other = game.Player.Inventory.Get("gear_ranger_helmet", 1)!;
        // Changes the very item that the window shows, so setting it to 0 further down lets the
        // same button work.
        other.RequiredLevel = 50;
        ViewGearPanel.Open(other, isCrafting: false);
        game.Run(0.5f);
        game.Click("equipButton");
        game.Run(0.2f);
        // Not even the unequip order may go out, or the hero would end up with nothing in this
        // place.
        Assert.Empty(game.Server.Sent);
        Assert.Equal([worn], Hero.equipped);
        Assert.Contains("Your gear stays as it is", game.Text("noteText"), StringComparison.Ordinal);

        other.RequiredLevel = 0;
        game.Click("equipButton");
        // A swap takes two orders: the worn piece comes off first, and equip follows only after
        // the reply.
        Assert.StartsWith("/hero/unequip?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        Assert.False(game.IsEnabled("equipButton"));
        game.Server.Reply();
        Assert.StartsWith("/hero/equip?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        // Refusing the second order must end the waiting too, not only a good answer.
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

        // Choosing another entry only selects it; the hero still wears the ranger helmet.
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
        // The fourth entry shows that the new piece is in the list: the worn one, the veteran
        // helmet and the recruit helmet at levels 1 and 2.
        Assert.True(game.IsShown("EquipButtonSetUp[4]"));
        Assert.Equal(("Selected", "Veteran’s Helmet"), (game.Text("gearStatus"), game.Text("gearName")));
        game.Click("equipButton");
        // One reply for taking off the ranger helmet and one for putting on the veteran one.
        game.Server.Reply();
        game.Server.Reply();
        game.Run(0.2f);
        Assert.Equal(("Equipped", "Veteran’s Helmet"), (game.Text("gearStatus"), game.Text("gearName")));

        ActivityManager.Close(false);
        // No boots are held or worn, so the button offers crafting and leads to the armory.
        EquipToHeroPanel.Open(HeroArmoryCategoryType.Boots);
        game.Run(0.5f);
        Assert.Equal("Craft gear", game.Text("buttonLabel"));
        game.Click("armoryButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("HeroArmoryPanelController"));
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
        // The 42 comes from the design of this helmet at level 1. If that value changes, the rows
        // above must follow.
        Wear("gear_veteran_helmet", 1);
        var compared = new GameModel.Data.Attribute("attribute", attribute) { Value = value };
        // Only the sign counts: 80 against 42 gives 1, 42 gives 0 and 30 gives -1. An attack of 80
        // gives 0 in the place that is taken, while in the empty second place a defense of 1 is
        // already more.
        Assert.Equal(difference, Math.Sign(GearAttributeLine.CompareStats(compared, slot)));
    }

    [Fact]
    public void A_set_tells_what_more_pieces_add_and_counts_among_the_hero_s_bonuses()
    {
        Item worn = Wear("gear_storm_chest_set", 1);
        // The number in brackets is how many pieces a bonus needs. With three pieces only the line
        // for two counts.
        Assert.Equal(
            [("(2) March speed", "+5%", true), ("(4) March speed", "+10%", false), ("(4) Ground vehicle attack", "+8%", false)],
            GearTexts.SetBonuses(worn.ItemSet!, worn.ItemSet!.GetItemSetBonus(3)));
        ItemSet set = worn.ItemSet!;
        // With four pieces the line for two no longer counts: the 10% march speed replaces the 5%
        // and is not added to it.
        Assert.Equal([false, true, true], GearTexts.SetBonuses(set, set.GetItemSetBonus(4)).Select(line => line.Counts));

        // One piece of the set gives no bonus yet. The second one below brings the 5%, held as
        // 0.05.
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

        // The left value is what the chosen gun has, the right one the difference to the worn gun.
        // The chosen one has 8 attack, so the loss is the worn attack less 8.
        Assert.Equal(("+8", $"-{Worn("attack") - 8}"), Line(1));
        // The chosen gun has no such attribute, yet the line must be there and show the whole worn
        // value as lost.
        Assert.Equal(("+0", $"-{Worn("monster_attack")}"), Line(2));
        // The opposite case: only the chosen gun has this one, so its value is also the gain. The
        // line after it is again a pure loss, of 1.6%.
        Assert.Equal(("+ 0.4%", "+ 0.4%"), Line(4));
        Assert.Equal(("+ 0%", "- 1.6%"), Line(5));

        // Read from the worn piece itself, so these two expectations follow the design when it
        // changes.
        int Worn(string attribute) => worn.GetCurrentLevel()!.attributes.Get(attribute)!.Value;

        (string, string) Line(int index) =>
            (game.Text($"EquipToHeroPanel/ComponentGearStat[{index}]/statCurrentLvValue"),
                game.Text($"EquipToHeroPanel/ComponentGearStat[{index}]/statNextLvValue"));
    }

    [Fact]
    public void Who_looks_through_the_gear_for_a_place_stays_there_while_more_comes_and_the_hero_changes()
    {
        // Each level is an entry of its own, which makes the list long enough to scroll.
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
        // The second reason for the window to refresh, after the new piece: an event about the
        // hero. Neither may move the list or change the choice.
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroEventArgs(Hero, HeroEventType.Rescued)));
        game.Run(0.2f);

        Assert.Equal(chosen, game.Text("EquipToHeroPanel/rarityAndLevel"));
        // The list has one entry more than before, so the same place is no longer exactly one
        // half.
        Assert.Equal(0.5f, list.VerticalNormalizedPosition, 0.05f);
    }

    /// <summary>Another one like it, or what the hero wears, would take its place unnoticed.</summary>
    [Theory]
    [InlineData("upgradeButton", 1, "Level 2", "Equip")]
    [InlineData("upgradeButton", 2, "Level 2", "Equip")]
    [InlineData("equipButton", 2, "Level 1", "Take off")]
    public void Whoever_has_looked_closely_at_a_piece_goes_on_with_it_as_it_is_now(string button, int held, string level, string next)
    {
        // With another helmet on the hero, the window has something to fall back to if it loses
        // the chosen piece.
        Wear("gear_storm_helmet_set", 1);
        Have("gear_recruit_helmet", held, 1);
        // Exactly the materials for one step from level 1 to 2.
        game.Player.Inventory.Get("gear_recruit_helmet", 1)!.GetLevelAt(2)!.costs
            .ForEach(cost => Have(cost.TargetSubtype, (int)cost.Quantity));
        EquipToHeroPanel.Open(HeroArmoryCategoryType.Helmet);
        game.Run(0.5f);
        game.Click("equipToHeroInventory/EquipButtonSetUp[2]");
        string name = game.Text("EquipToHeroPanel/gearName");
        game.Click("viewButton");
        game.Run(0.5f);
        game.Click("ViewGearPanel/" + button);
        // In the equip row this answers only the first of the two orders of a swap. The windows
        // show the piece as worn all the same.
        game.Server.Reply();
        game.Run(0.5f);
        game.Click("ViewGearPanel/backButton");
        game.Run(0.5f);

        // With two alike, one stays at level 1 after the upgrade. The window must follow the
        // improved one, not the one that still looks like the old choice.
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
        // The box below has to be ticked first.
        Assert.False(game.IsEnabled("GearDisassemblePanel/disassembleButton"));

        // A quarter of 4 and of 8.
        Assert.Equal("Plastic x 3", game.Text("refunds/rewardText"));
        game.Click("checkBoxButton");
        game.Click("GearDisassemblePanel/disassembleButton");
        // The worn piece is still there for the server until the reply; the refund is checked
        // after it.
        Assert.StartsWith("/hero/destroy_item", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        game.Server.Reply();
        game.Run(0.5f);
        Assert.Empty(Hero.equipped);
        // (4 + 8) / 4 = 3: the costs of both levels count, not only those of the last.
        Assert.Equal(3, game.Player.Inventory.Quantity("crafting_plastic"));
        // The piece no longer exists, so its window closes too and the armory behind it is in
        // front.
        Assert.True(game.IsShown("HeroArmoryPanelController"));
        Assert.False(game.IsShown("ViewGearPanel"));
    }

    [Fact]
    public void A_double_click_pays_for_one_level()
    {
        Have("gear_recruit_helmet", 1, 1);
        Item gear = game.Player.Inventory.Get("gear_recruit_helmet", 1)!;
        // Far more than one level costs, so a second order could not fail for want of materials.
        gear.GetLevelAt(2)!.costs.ForEach(cost => Have(cost.TargetSubtype, 1000));
        OpenArmory(HeroArmoryPanelController.PagesUI.StorageLocker);
        ViewGearPanel.Open(gear, isCrafting: false);
        game.Run(0.5f);
        game.Click("upgradeButton");
        game.Server.Reply();
        game.Run(0.1f);
        // The button already works again, so the second click is not stopped by a disabled button
        // but by coming too soon after the first.
        Assert.True(game.IsEnabled("upgradeButton"));
        game.ClickAgain();
        // Nothing has been read since the first click, so the one order covers both clicks.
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
        // Level 6 is the last one, and there are materials to spare, so only the missing level can
        // stop a further order.
        gear.GetLevelAt(6)!.costs.ForEach(cost => Have(cost.TargetSubtype, 1000));
        ViewGearPanel.Open(gear, isCrafting: false);
        game.Run(0.5f);
        game.Click("upgradeButton");
        game.Server.Reply();
        // After a whole second the next click no longer counts as part of a double click. Here it
        // is the hidden button that must stop it.
        game.Run(1);
        Assert.False(game.IsShown("upgradeButton"));
        // Clicks the same spot again, where the button is no longer shown.
        game.ClickAgain();
        Assert.Contains("/upgrade_item?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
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
        // The button now means taking off, but the second click comes only 0.15 seconds after the
        // first and must do nothing.
        game.Run(0.15f);
        game.ClickAgain();
        Assert.StartsWith("/hero/equip?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        // After this wait the very same click is meant, and it takes the piece off.
        game.Run(0.7f);
        game.ClickAgain();
        Assert.StartsWith("/hero/unequip?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(true, "/hero/upgrade_item?hero_uid=1&index=0")]
    [InlineData(false, "/hero/destroy_item?hero_uid=1&index=0")]
    public void What_was_just_put_on_can_be_improved_or_taken_apart_before_the_server_has_answered(bool isImproved, string command)
    {
        // The bag holds just one such helmet and the hero wears nothing, so putting it on takes a
        // single order.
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

        // The second command has been clicked but must wait. It names the piece by its index on
        // the hero, which the server can only know once the piece is on.
        Assert.StartsWith("/hero/equip?", Assert.Single(game.Server.Sent), StringComparison.Ordinal);
        game.Server.Reply();
        // The reply releases the waiting command. Index 0 is the helmet, the only piece worn.
        Assert.Equal(command, Assert.Single(game.Server.Sent));
        game.Server.Reply();
        game.Run(0.5f);
        // Improving leaves the window open with the new level; taking apart closes it with the
        // piece.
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
        // No reply is given in this test, so the other window has to go by what the hero wears now
        // and not by the server's answer.
        game.Run(0.1f);
        game.Click("viewButton");
        game.Run(0.5f);

        // Just one of the two buttons may show; both or neither would fail.
        Assert.Equal((true, false), (game.IsShown("ViewGearPanel/unequipButton"), game.IsShown("ViewGearPanel/equipButton")));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void Whoever_leaves_before_a_piece_is_apart_does_not_find_it_again(int held, bool isLeft)
    {
        // In the row with 0 the bag still gets one recruit helmet, but the piece looked at is the
        // ranger helmet on the hero.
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
        // Goes back at once, with the order still unanswered.
        ActivityManager.Back(false);
        game.Run(0.5f);

        // With two held, one like it is left and its window stays. Otherwise going back must skip
        // that window and end in the armory. Exactly one of the two is in front.
        Assert.Equal((isLeft, !isLeft), (game.IsShown("ViewGearPanel"), game.IsShown("HeroArmoryPanelController")));
    }

    [Theory]
    [InlineData(3, true, "Level 3", "Level 4")]
    [InlineData(5, true, "Level 5", "Level 6 ★")]
    [InlineData(6, false, "Level 6 ★ <color=#C3CEE6>Max</color>", "")]
    public void A_piece_is_improved_up_to_its_last_level(int level, bool canImprove, string now, string next)
    {
        // Level 6 is the last: it has no button and no next level, and the star appears from the
        // step that leads to it.
        ViewGearPanel.Open(Wear("gear_recruit_gun", level), isCrafting: false);
        game.Run(0.2f);
        Assert.Equal((canImprove, now, next), (game.IsShown("upgradeButton"), game.Text("gearCurrentLv"), game.Text("gearNextLv")));
    }
}
