/*
 * Puts boosts, titles and shields to work in a test city and checks what the badge, the list of
 * buffs and the purchase window show. The tests change the player's state through items, the buff
 * manager or the home city, let some frames pass and read the texts on the screen. Use is the
 * short way to a working boost: it adds one item and executes its task. Badge gives an empty
 * string while the badge is hidden.
 */
namespace Solvane.Game.Tests.Buffs;

public sealed class BuffTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    private string Badge => game.IsShown("buffsHUDPanel/badge") ? game.Text("buffsHUDPanel/badge") : "";

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_boost_of_all_troops_is_one_boost_to_the_player()
    {
        Use("combat_attack_boost_12h");
        Use("combat_defense_boost_12h");
        Use("boost_currency4_1d");
        // Each combat item raises a stat for several kinds of troops but counts as one, so three
        // items make 3.
        Assert.Equal("3", Badge);

        game.Click("buffsButton");
        game.Run(0.5f);
        Assert.Equal(["Attack boost", "Defense boost"], Enumerable.Range(1, 2).Select(row => game.Text($"buffName[{row}]")));
        Assert.EndsWith(">3</color></b>", game.Text("buffsActivatedLabel"));

        // What the player reads stays open when another one comes.
        game.Click("expandButton[2]");
        Use("boost_currency3_1d");
        Assert.Equal([false, true],
            Enumerable.Range(1, 2).Select(row => game.Find($"BuffScrollElement[{row}]").Get<BuffScrollElement>()!.IsUnfolded));

        // One kind of troops has lost its boost, so the others are told one by one.
        game.Player.BuffManager.RemoveBuff("hero_attack_modifier", BuffSourceType.Item);
        game.Step(2);
        // The badge writes more than nine as 9+, so the split boosts are not counted exactly.
        Assert.Equal("9+", Badge);
    }

    /// <summary>Items name stats for which these windows may have no words and no picture yet.</summary>
    [Fact]
    public void Every_boost_on_offer_tells_what_it_does_before_it_is_used_and_while_it_works()
    {
        Item[] offers = [.. BuffPurchasePanel.Offers];
        Assert.NotEmpty(offers);
        // Compares names with an empty list, so that a failure says which items lack a
        // description.
        Assert.Equal([], offers.Where(item => BuffItems.Describe(item).Length == 0).Select(item => item.subtype));

        foreach (Item item in offers)
        {
            // Boosts pile up over the loop. Counting before each use lays only what is new at this
            // item's door.
            int known = CountUntold();
            Use(item.subtype);
            Assert.True(CountUntold() == known, $"{item.subtype} has no name, description or picture while it works");
        }

        int CountUntold() => ActiveBuffs.Of(game.Player)
            .Count(buff => buff.Name.Length == 0 || buff.Description.Length == 0 || buff.Picture is null or "");
    }

    [Fact]
    public void The_sign_of_a_title_leads_to_what_the_title_does()
    {
        SharedTitleUtils.GrantTitle(game.Player, "realm_buff_speed", allianceUid: 5, playerUid: 7);
        // Puts a second entry in the list, so that the title's place in row 1 is not a given.
        Use("boost_currency4_1d");

        game.Click("titleIndicator");
        game.Run(0.5f);
        Assert.Contains("The Motivator", game.Text("buffName[1]"));
    }

    [Fact]
    public void What_an_alliance_gains_from_the_capital_is_told_to_all_its_members()
    {
        game.Session.Configure("""{ "game": { "mothership_subtype": "mothership" } }""");
        Add(isHeld: true);
        game.Show<BuffPanel>();
        Assert.Equal(("Solvane Citadel", "+ 10% Combat on the march"), (game.Text("buffName[1]"), ReadFirst()));

        Add(isHeld: false);
        // The buff that is not held lasts 1 second and has run out after this wait.
        game.Wait(2);
        game.Show<BuffPanel>();
        Assert.True(game.IsShown("BuffPanel/emptyNote"));

        string ReadFirst()
        {
            game.Click("expandButton[1]");
            return game.Text("BuffScrollElement[1]/description");
        }

        // As the server gives it, and takes it.
        void Add(bool isHeld)
        {
            // Removed first, so that the new buff replaces the old one and does not join it.
            game.Player.BuffManager.RemoveBuff("march_combat_modifier", BuffSourceType.Capturable);
            // The value 0.1 is what the description shows as "+ 10%".
            game.Player.BuffManager.AddBuff(Buff.CreateBuff(
                "march_combat_modifier", BuffSourceType.Capturable, 0, 0.1, isHeld ? int.MaxValue : 1, isHeld), 1);
        }
    }

    [Fact]
    public void A_shield_leaves_the_screen_in_the_second_in_which_it_ends_and_the_player_is_told()
    {
        game.Home().ApplyShield(30);
        game.Step(2);
        Assert.Equal("1", Badge);
        Assert.Equal("30s", game.Text("cityShieldHUDPanel"));

        // After 29 of the 30 seconds the shield still shows; two more make 31, and it is gone.
        game.Wait(29);
        Assert.True(game.IsShown("shieldContainer"));
        game.Wait(2);
        Assert.False(game.IsShown("shieldContainer"));
        Assert.Equal("", Badge);
        Assert.Equal("Your shield is down", game.Text("toastAreaPanel/titleText"));

        // The computer sleeps, and no frame counts the time.
        game.Home().ApplyShield(100);
        game.Step(2);
        game.Session.Wait(101);
        // The clock has passed the end without a frame, so the display gets 1.1 seconds to notice.
        game.Run(1.1f);
        Assert.False(game.IsShown("shieldContainer"));
    }

    [Fact]
    public void What_is_not_owned_is_bought_and_then_used()
    {
        game.Player.CurrencySet.SetCurrency("currency1", 300, default);
        game.Show<BuffPurchasePanel>();
        // Row 4 is combat_attack_boost_12h, as the request in the double click test shows. A new
        // order of the offers would move it.
        game.Click("BuffPurchaseScrollElement[4]/buyButton");
        // The item is counted before the server has replied.
        Assert.Equal("You have: 1", game.Text("BuffPurchaseScrollElement[4]/haveItemText"));

        game.Server.Reply();
        game.Click("BuffPurchaseScrollElement[4]/useButton");
        Assert.Equal("1", Badge);
        // The only one is used up, so the row offers to buy again.
        Assert.False(game.IsShown("BuffPurchaseScrollElement[4]/useButton"));
        Assert.True(game.IsShown("BuffPurchaseScrollElement[4]/buyButton"));
    }

    [Fact]
    public void A_double_click_uses_one()
    {
        game.Player.Inventory.AddItem("combat_attack_boost_12h", 3, ignoreMax: true);
        game.Show<BuffPurchasePanel>();
        game.Click("BuffPurchaseScrollElement[4]/useButton");
        // The second click comes before any reply. One request goes out, and the count falls from
        // 3 to 2, not to 1.
        game.ClickAgain();

        Assert.Equal("/player/item?item_subtype=combat_attack_boost_12h", Assert.Single(game.Server.Sent));
        Assert.Equal("You have: 2", game.Text("BuffPurchaseScrollElement[4]/haveItemText"));
        Assert.True(game.IsShown("BuffPurchaseScrollElement[4]/useSpinner"));
    }

    private void Use(string item)
    {
        game.Player.Inventory.AddItem(item, 1, ignoreMax: true);
        // A task that refuses to run fails here, and not later as a badge that is missing.
        Assert.True(ItemUtils.IdentifyItemTaskType(Item.Create(item, 1)!, ActionLocation.ItemStore, 1)!.Execute());
        // Two frames let the display take up the new boost before a test reads it.
        game.Step(2);
    }
}
