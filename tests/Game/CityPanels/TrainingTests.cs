/*
 * Clicks through the barracks and wall windows of a test game, then checks the texts they show and
 * the requests that reach the server. Most tests open a window, choose a row by number and let the
 * game run for half a second before they read what it shows. Orders go out through game.Server:
 * Sent holds the requests, and Reply answers them. The player's balances, buffs and units are also
 * changed behind an open window, which has to follow without being opened again. xUnit makes a new
 * instance for each test, so no city or order is shared.
 */
namespace Solvane.Game.Tests.CityPanels;

/// <summary>From a tap on the barracks to troops that are on their way.</summary>
public sealed class TrainingTests : IDisposable
{
    /// <summary>
    /// Each "medicalbay" in the player's text becomes "walls" before the game opens, as the tests
    /// on defenses look for a structure of type Wall.
    /// </summary>
    private readonly TestGame game = NewCity.Open(player => player.Replace("medicalbay", "walls", StringComparison.Ordinal));

    public void Dispose() => game.Dispose();

    [Fact]
    public void Troops_are_chosen_ordered_and_arrive()
    {
        OpenBarracks();
        game.Click("selectButton[1]");
        game.Run(0.5f);
        Assert.Equal("/ 30", game.Text("maximumAmountText"));
        Assert.StartsWith("Speed\n", game.Text("unitGraphPanel/statLabels[4]"), StringComparison.Ordinal);
        // The window offers the full 30 at first, so one step down gives the 29 that the request
        // must carry.
        game.Click("minusButton");
        game.Click("standardTrainButton");
        game.Run(0.5f);

        // Assert.Single hands back the only request, and fails if there was none or more than one.
        Assert.Equal("/structure/produce_multi?structure_uid=7&unit_subtypes[]=tier_1_light_infantry&unit_quantities[]=29",
            Assert.Single(game.Server.Sent));
        game.Server.Reply();
        Assert.Equal("29 x Marines", game.Text("productionText"));
        // Counted after the reply, so the 29 that are added come from the wait and not from the
        // order itself.
        long before = Marines;
        game.Wait(90);
        Assert.Equal(before + 29, Marines);
        Assert.Equal("Waiting for orders", game.Text("productionText"));
    }

    /// <summary>The counters stand over the order, and lead to more of what it costs.</summary>
    [Fact]
    public void Whoever_gets_more_resources_or_shards_goes_on_with_the_same_order()
    {
        OpenBarracks();
        game.Click("selectButton[1]");
        game.Run(0.5f);
        // 29 differs from the 30 that a freshly set window offers, so an order that was started
        // over would be noticed.
        game.Click("minusButton");

        Touch(CurrencyType.Shards);
        Touch(CurrencyType.Food);
        // The shop is open already, and is not to be closed twice.
        Touch(CurrencyType.Shards);
        game.Click("ShopPanel/closeButton");
        game.Run(0.5f);
        Assert.Equal("29", game.Find("amountField").Get<InputField>()!.Text);

        // The same counter twice in a row, with nothing closed in between, must leave the amount
        // alone too.
        Touch(CurrencyType.Food);
        Touch(CurrencyType.Food);
        Assert.Equal("29", game.Find("amountField").Get<InputField>()!.Text);

        void Touch(CurrencyType counter)
        {
            // The counter's handler is called directly instead of through a click, and the half
            // second lets the window that it opens or closes settle.
            UIController.Window<ItemsResourcePanel>()!.OnHeaderButtonPressClick(counter);
            game.Run(0.5f);
        }
    }

    /// <summary>Items that the player has may bring what is missing, so shards are not the only way.</summary>
    [Fact]
    public void What_is_too_dear_leads_to_more_of_what_is_missing()
    {
        OpenBarracks();
        game.Click("selectButton[1]");
        game.Run(0.5f);
        Assert.False(game.IsShown("getMoreButton"));

        // The balance falls to 0 while the window is open and no click follows, so the window has
        // to notice the change by itself.
        game.Player.CurrencySet.SetCurrency("currency4", 0, default);
        game.Run(0.5f);
        Assert.False(game.IsEnabled("standardTrainButton"));
        game.Click("getMoreButton");
        game.Run(0.5f);
        Assert.Equal("30K Food", game.Text("ItemsResourcePanel/itemName"));
    }

    [Fact]
    public void What_cannot_be_made_yet_tells_why_and_takes_no_order()
    {
        OpenBarracks();
        Assert.Equal("Needs research", Reason(2));
        game.Click("Tab[2]");
        // The barracks is one level short for this row. LevelUp below lifts that, and the
        // requirement must vanish from the list while it stays open.
        Assert.Equal("Requires Barracks level 2", Reason(1));
        game.Home().GetStructureByBuildingSubtype("barracks")!.LevelUp(wasInstant: false, upgrading: true);
        game.Run(0.2f);
        Assert.Equal("", game.Text("requirements"));
        game.Click("Tab[3]");
        Assert.Equal("Specialists are trained in a facility of their own.", Reason(1));
    }

    [Fact]
    public void A_facility_that_rises_behind_its_window_shows_whom_it_trains_now()
    {
        // A structure of its own, cloned from its mold and added to the city at level 2, where it
        // trains one kind of troops.
        var bay = (Structure)MoldManager.Get()!.CloneMold<StructureMold>("robotics_bay")!;
        bay.Level = 2;
        game.Home().AddStructure(bay);
        UnitProductionPanel window = UIController.Window<UnitProductionPanel>()!;
        // The window is told its structure before it is shown, since no click on a building does
        // that here.
        window.SetStructure(bay);
        ActivityManager.Show(window, false);
        game.Run(0.5f);
        Assert.Single(window.Entries);

        // One level more, while the window stays open, must bring the entries from 1 to 3.
        bay.LevelUp(wasInstant: false, upgrading: true);
        game.Run(0.2f);
        Assert.Equal(3, window.Entries.Count);
    }

    [Fact]
    public void The_first_offer_is_what_the_player_can_pay()
    {
        // 700 is enough for 10 of these troops, so the offer starts at 10 and not at the 30 that
        // the barracks would take.
        game.Player.CurrencySet.SetCurrency("currency4", 700, default);
        OpenBarracks();
        game.Click("selectButton[1]");
        Assert.Equal("10", game.Find("amountField").Get<InputField>()!.Text);
        // The maximum goes past what can be paid, so the click on the order button after it must
        // send nothing.
        game.Click("maxButton");
        game.Click("standardTrainButton");
        Assert.Empty(game.Server.Sent);
    }

    [Fact]
    public void A_double_click_pays_premium_currency_once()
    {
        game.Player.CurrencySet.SetCurrency(SharedCurrencyDefines.PremiumCurrencySubtype, 50_000, default);
        OpenBarracks();
        game.Click("selectButton[1]");
        _ = game.Server.Sent;
        // Both clicks fall before the server's reply, while the first order is still open. Just
        // one of them may become a request.
        game.Click("instantButton");
        game.ClickAgain();
        game.Server.Reply();
        Assert.Single(game.Server.Sent);

        game.Run(0.7f);
        game.ClickAgain();
        Assert.Single(game.Server.Sent);
    }

    [Fact]
    public void The_barracks_own_bonus_is_among_those_of_its_troops_as_are_boosts_that_begin_meanwhile()
    {
        OpenBarracks();
        game.Click("selectButton[1]");
        game.Run(0.5f);
        game.Click("pageTabs/Tab[2]");

        Assert.Equal("Armor", game.Text("bonusesPanel/label[2]"));
        Assert.Equal("+ 0.5%", game.Text("bonusesPanel/value[2]"));

        // The buff's 0.1 is a share and shows as 10 percent. It is added to the 0.5 of the
        // barracks: 0.5 + 10 = 10.5.
        game.Player.BuffManager.AddBuff(
            Buff.CreateBuff("light_infantry_defense_modifier", BuffSourceType.Item, 0, 0.1, 3600, permanent: false), 1);
        game.Run(0.1f);
        Assert.Equal("+ 10.5%", game.Text("bonusesPanel/value[2]"));
    }

    [Fact]
    public void What_the_shop_has_no_price_for_shows_none()
    {
        OpenBarracks();
        game.Click("selectButton[1]");
        Assert.True(game.IsShown("instantPrice"));

        game.Session.Shop = new Shop();
        // Changing the amount makes the window look up the price again, this time in a shop that
        // has none.
        game.Click("minusButton");

        Assert.False(game.IsShown("instantPrice"));
    }

    [Fact]
    public void Bonuses_make_room_on_the_wall_for_orders_too()
    {
        // 200 defenses fill the wall's 200 places, so there is nothing left to order until the
        // buff comes.
        game.Home().AddUnits(Unit.Create("tier_0_defense", game.Player.UniqueId, 200));
        Assert.True(SlotSelectionPanel.OpenFromHighest(SlotButtonType.Defenses, StructureType.Wall));
        game.Run(0.5f);
        Assert.Equal(("200 / 200", "Your wall is full"), (game.Text("totalUnitsValue"), game.Text("productionText")));

        // The buff adds a flat 30 places: 200 + 30 = 230, of which 200 are taken, so the largest
        // order is 30.
        game.Player.BuffManager.AddBuff(
            Buff.CreateBuff("bonus_static_unit_capacity", BuffSourceType.Item, 30, 0, 3600, permanent: false), 1);
        game.Run(0.5f);
        Assert.Equal(("200 / 230", "Waiting for orders"), (game.Text("totalUnitsValue"), game.Text("productionText")));
        game.Click("selectButton[1]");
        Assert.Equal("/ 30", game.Text("maximumAmountText"));
    }

    [Fact]
    public void A_wall_takes_no_more_than_it_holds_until_something_is_scrapped()
    {
        // 190 of 200 places are taken, which leaves 10 for the order.
        game.Home().AddUnits(Unit.Create("tier_0_defense", game.Player.UniqueId, 190));
        Assert.True(SlotSelectionPanel.OpenFromHighest(SlotButtonType.Defenses, StructureType.Wall));
        game.Run(0.5f);
        game.Click("selectButton[1]");
        Assert.Equal("/ 10", game.Text("maximumAmountText"));

        // The whole 10 are ordered at once. The wall counts as full before the server has replied:
        // 190 + 10 = 200.
        game.Click("instantButton");
        game.Run(0.5f);
        Assert.Equal("Your wall is full", game.Text("obstacleText"));
        Assert.False(game.IsShown("orderPanel"));

        game.Server.Reply();
        game.Click("trashDefensesButton");
        // Nothing goes that the player has not chosen, and what they drag comes in tens.
        Assert.False(game.IsEnabled("discardButton"));
        Assert.Equal("25% of their cost is paid back.", game.Text("refundText"));
        var slider = game.Find("DiscardTrapsPanel/amountSlider").Get<Slider>()!;
        // Dragged values go to the nearest ten: 74 gives 70 and 75 gives 80. Both ends, 0 and all
        // 200, can be reached.
        foreach ((float dragged, string amount) in ((float, string)[])[(74, "70"), (75, "80"), (200, "200"), (0, "0")])
        {
            slider.Value = dragged;
            Assert.Equal(amount, game.Find("DiscardTrapsPanel/amountField").Get<InputField>()!.Text);
        }

        // The button goes by ones, unlike the slider, so two clicks from 0 choose 2.
        game.Click("DiscardTrapsPanel/plusButton");
        game.Click("DiscardTrapsPanel/plusButton");
        game.Click("discardButton");
        game.Run(0.5f);
        // The instant order was sent earlier, so the last request is the one to look at.
        Assert.Equal("/city/discard?city_uid=1&unit_subtype=tier_0_defense&quantity=2", game.Server.Sent[^1]);
        // The 2 places that came free are offered at once, without waiting for a reply.
        Assert.Equal(("2", "/ 2"), (game.Find("TroopBuildingPanel/amountField").Get<InputField>()!.Text, game.Text("maximumAmountText")));

        // An attack makes room, too.
        game.Home().RemoveUnits("tier_0_defense", 30);
        // The combat event makes the window count again: 2 places from before and 30 from the
        // units lost make 32.
        SharedPlayerUtils.Raise(hub => hub.InvokeCombatResultEvent(
            new CombatResultEventArgs(CombatResultType.Defeat, CombatOutcome.DefeatPower, MarchIntent.AttackPlayerRaid, npc: false)));
        game.Run(0.1f);
        Assert.Equal("/ 32", game.Text("maximumAmountText"));
    }

    [Fact]
    public void Defenses_that_are_not_there_cannot_be_scrapped()
    {
        // No units are added first here, so the chosen row has nothing that could be scrapped.
        Assert.True(SlotSelectionPanel.OpenFromHighest(SlotButtonType.Defenses, StructureType.Wall));
        game.Run(0.5f);
        game.Click("selectButton[2]");
        game.Run(0.5f);

        Assert.False(game.IsEnabled("trashDefensesButton"));
        Assert.Equal("Buckshot level 1", game.Text("currencyRequirementPanel/descriptionText"));
    }

    /// <summary>
    /// Counted anew at each read, so a value from before has to be kept in a local.
    /// </summary>
    private long Marines => game.Home().GetUnitCountByUnit("tier_1_light_infantry");

    /// <summary>
    /// Opens a row that cannot be ordered and returns the reason shown in place of the order. It
    /// fails if the order panel is there, so it does not suit rows that can be trained. It closes
    /// the troop window again, which leaves the list open for the next call or a change of tab.
    /// </summary>
    private string Reason(int row)
    {
        game.Click($"selectButton[{row}]");
        game.Run(0.5f);
        Assert.False(game.IsShown("orderPanel"));
        string reason = game.Text("obstacleText");
        game.Click("TroopBuildingPanel/closeButton");
        game.Run(0.5f);
        return reason;
    }

    /// <summary>
    /// Leaves the list of troops open with no row chosen. The half second lets the window appear
    /// before the next click looks for its buttons.
    /// </summary>
    private void OpenBarracks()
    {
        game.Click("Barracks0");
        game.Click("Train");
        game.Run(0.5f);
    }
}
