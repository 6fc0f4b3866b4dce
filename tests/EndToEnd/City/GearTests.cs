
/*
 * Follows gear through crafting, wearing, improving and dismantling, partly by clicks in the
 * windows and partly by tasks, and compares the hero's bonuses with the server's. The tests share
 * a few helpers: Undress gives a known start, Press clicks and compares both sides, and
 * AssertSameStat reads one value on the server. OrderRefusedUpgrade brings about an upgrade that
 * the client allows and the server refuses; the tests that use it then look at what the window
 * shows.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>Gear from a hunt's crate to the hero, in the windows and on the real server.</summary>
public sealed class GearTests : PlayedTests
{
    private const string Crate = "bundle_crafting_loot";
    private const string Helmet = "gear_ranger_helmet";

    private static Hero Hero => Player.GetHero()!;

    [Fact]
    public void What_hunts_bring_becomes_gear_that_counts_on_both_sides()
    {
        game.Prepare(player =>
        {
            // An empty bag makes sure that whatever can be crafted is paid for by the forty
            // crates. The list is copied because taking items changes the inventory while it is
            // being walked through.
            foreach (Item item in player.Inventory.GetItems().ToList())
                player.Inventory.TakeAllItems(item.subtype);
            player.Inventory.AddItem(Crate, 40, ignoreMax: true);
            Undress(player.GetHero()!);
        });
        game.Do(new UsePlayerItemTaskSLV(Player.Inventory.Get(Crate)!, ActionType.OpenChest, ActionLocation.Inventory, 40));
        // What the crates hold is not fixed, so the test takes the first gear whose costs are all
        // covered. First throws if there is none.
        Item made = SharedPlayerUtils.GetInstanceManager()!.Shop.GetItemsByCategory(ShopCategoryType.Gear)!
            .First(gear => gear.GetCosts(0)!.All(cost => Player.Inventory.HasItem(cost.TargetSubtype, cost.Quantity)));
        string bonus = made.GetCurrentLevel()!.stats[0].subtype;
        // Measured while the hero wears nothing, so taking the piece off must lead back to exactly
        // this value.
        double before = Player.GetStatValue(bonus);

        game.Run(1);
        game.Click("HeroArmory0");
        game.Click("HeroArmory");
        game.Run(0.5f);
        game.Click("standardButton");
        ViewGearPanel.Open(made, isCrafting: true);
        game.Run(0.5f);
        // The button to equip appears once the piece is made, and so serves as the sign that
        // crafting is over.
        Press("craftButton", () => game.IsShown("equipButton"));
        Assert.Equal(1, Player.Inventory.Quantity(made.subtype));
        Press("equipButton", () => game.IsShown("unequipButton"));
        Assert.Equal(made.subtype, Assert.Single(Hero.equipped).subtype);
        Assert.True(Player.GetStatValue(bonus) > before);
        AssertSameStat(bonus);

        Press("unequipButton", () => game.IsShown("equipButton"));
        Assert.Equal(before, Player.GetStatValue(bonus));
        AssertSameStat(bonus);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_set_counts_its_pieces_also_after_one_was_improved()
    {
        const string Speed = "march_speed_modifier";
        game.Prepare(player =>
        {
            Undress(player.GetHero()!);
            // Materials for the two upgrades below, to level 2 on the hero and to level 3 in the
            // bag.
            player.Inventory.AddItem("crafting_carbon_fiber", 100, ignoreMax: true);
            player.Inventory.AddItem("crafting_alien_bulwark", 100, ignoreMax: true);
        });
        double bare = Player.GetStatValue(Speed);
        foreach (string piece in (string[])["gear_storm_helmet_set", "gear_storm_gun_set"])
            game.Do(new EquipItemTask(Player.Inventory.Get(piece)!, ActionLocation.HeroEquip));
        game.Do(new EquippedItemUpgradeTask(Hero, Hero.equipped[0], ActionLocation.HeroEquip));
        // The improved piece must keep its place and its subtype, by which it still counts towards
        // the set.
        Assert.Equal((2, "gear_storm_helmet_set"), (Hero.equipped[0].Level, Hero.equipped[0].subtype));
        Assert.True(Player.GetStatValue(Speed) > bare + 0.05);
        AssertSameStat(Speed);

        game.Do(new UnequipItemTask(Hero.equipped[0]));
        // One piece alone brings none of this speed, so the value falls back to that of the bare
        // hero. The gun is now the only thing worn and moves up to index 0, which the last step
        // relies on.
        Assert.Equal(bare, Player.GetStatValue(Speed));
        AssertSameStat(Speed);
        game.Do(new ItemUpgradeGearTask(Player.Inventory.Get("gear_storm_helmet_set", 2), ActionLocation.HeroEquip));
        game.Do(new DismantleItemTask(Player.Inventory.Get("gear_storm_helmet_set", 3)!, ActionLocation.HeroEquip));
        game.Do(new DismantleEquippedItemTask(Hero, Hero.equipped[0]));
        Assert.Empty(Hero.equipped);
    }

    /// <summary>The server knows of fewer materials. The open window shows the piece as it is again.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void A_refused_upgrade_leaves_nothing_behind_in_its_window(bool isWorn, int pieces)
    {
        OrderRefusedUpgrade(isWorn, pieces);
        // The client shows the new level at once, before the server has refused it. After Settle
        // the window must be back at level 1, with the worn state unchanged.
        Assert.Equal("Level 2", game.Text("gearCurrentLv"));
        game.Settle();
        game.Run(0.5f);

        Assert.Equal(("Level 1", isWorn), (game.Text("gearCurrentLv"), game.IsShown("unequipButton")));
    }

    /// <summary>The question was about the level that the piece has not reached.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_refused_upgrade_the_piece_can_be_taken_apart_as_it_is(bool isWorn)
    {
        OrderRefusedUpgrade(isWorn, pieces: 2);
        game.Click("ViewGearPanel/disassembleButton");
        game.Settle();
        game.Run(0.5f);
        // The question about a piece in the bag closes with the refusal, which may also have been quicker than the click.
        if (!game.IsShown("GearDisassemblePanel"))
            game.ClickThrough("ViewGearPanel/disassembleButton");
        game.ClickThrough("checkBoxButton", "GearDisassemblePanel/disassembleButton");
        game.Until(() => !game.IsShown("GearDisassemblePanel"));
        game.Settle();
        game.Run(0.5f);

        // Two helmets less one leave one in the bag, and nobody wears any. This holds in both
        // cases, since the worn one is the one taken apart when isWorn is true.
        Assert.Equal((0, 1), (Hero.equipped.Count, Player.Inventory.Quantity(Helmet)));
    }

    /// <summary>A changed client could ask for it.</summary>
    [Fact]
    public void Prisoners_keep_what_they_wear()
    {
        // The prisoner is searched for twice, once in the player being prepared and once in the
        // client's own, as each has its own hero object.
        game.Prepare(player => FindPrisoner(player).EquipItem(Item.Create("gear_prototype_gun", 1, 3)!));
        Hero prisoner = FindPrisoner(Player);
        game.Refuse(new DismantleEquippedItemTask(prisoner, prisoner.equipped[0]));
    }

    /// <summary>The window of a piece is open, and the player orders what they can only pay for on this side.</summary>
    private void OrderRefusedUpgrade(bool isWorn, int pieces)
    {
        game.Prepare(player =>
        {
            Undress(player.GetHero()!);
            player.Inventory.TakeAllItems(Helmet);
            player.Inventory.AddItem(Helmet, pieces, 1, ignoreMax: true);
        });
        // Has to come before the materials are added, as from then on the two sides differ on
        // purpose.
        if (isWorn)
            game.Do(new EquipItemTask(Player.Inventory.Get(Helmet, 1)!, ActionLocation.HeroEquip));
        Item gear = isWorn ? Hero.equipped[0] : Player.Inventory.Get(Helmet, 1)!;
        // Level 2 holds the price of the step up from level 1. It goes into the client's inventory
        // alone, so the button works here while the server finds too little and refuses.
        foreach (Cost cost in gear.GetLevelAt(2)!.costs)
            Player.Inventory.AddItem(cost.TargetSubtype, (int)cost.Quantity, ignoreMax: true);
        ViewGearPanel.Open(gear, isCrafting: false);
        game.Run(0.5f);
        // Returns without waiting for the answer, so callers can still see the window as it is
        // before the refusal.
        game.Click("upgradeButton");
    }

    /// <summary>
    /// Heroes of the player's own also live in these buildings; a prisoner is one whose owner is
    /// somebody else. Throws if nobody is held.
    /// </summary>
    private static Hero FindPrisoner(Player player) =>
        player.GetHome()!.structures.SelectMany(one => one.heroes).First(hero => hero.OwnerUniqueId != player.UniqueId);

    private static void Undress(Hero hero)
    {
        // Walks through a copy, because UnequipItem changes the list.
        foreach (Item worn in hero.equipped.ToList())
            hero.UnequipItem(worn);
    }

    /// <summary>Clicks, waits for the server's answer, and compares both sides.</summary>
    private void Press(string button, Func<bool> isDone)
    {
        game.Click(button);
        game.Until(isDone);
        game.Run(0.2f);
        game.AssertInStep();
    }

    /// <summary>
    /// The value is read on the server inside the visit and carried out in a local variable. Both
    /// sides must match exactly, without any tolerance.
    /// </summary>
    private void AssertSameStat(string stat)
    {
        double known = 0;
        long uid = Player.UniqueId;
        game.Visit(uid, player =>
        {
            known = player.GetStatValue(stat);
        });
        Assert.Equal(known, Player.GetStatValue(stat));
    }
}
