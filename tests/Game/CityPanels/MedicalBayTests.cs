/*
 * Plays through healing in a city where 30 wounded Marines are split over two medical bays, 20 in
 * one and 10 in the other. The constructor sets this up and opens the panel, so each test starts
 * with the window showing; those that need other funds close it, change the city and show it
 * again. After wounding more with the window left open, a test raises the hub event by hand and
 * runs the game briefly before it reads the texts. What the panel tells is then compared with the
 * city, the purse or the requests sent.
 */
using System.Globalization;

namespace Solvane.Game.Tests.CityPanels;

/// <summary>The wounded of a city with two medical bays.</summary>
public sealed class MedicalBayTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public MedicalBayTests()
    {
        Structure second = (Structure)game.Session.Read<StructureMold>(
            """{ "subtype": "medicalbay", "uid": 30, "position": 2, "level": 1 }""");
        game.Home().AddStructure(second);
        Wound("medicalbay", "tier_1_light_infantry", 20);
        // Wound finds a bay by its subtype and so reaches only one of the two. These 10 have to go
        // in through the variable to lie in the other.
        second.AddUnit(Unit.Create("tier_1_light_infantry", game.Player.UniqueId, 10)!);
        Assert.True(SlotSelectionPanel.OpenFromHighest(SlotButtonType.Heal, StructureType.MedicalBay));
        game.Run(0.5f);
    }

    private string Chosen => game.Find("amountField").Get<InputField>()!.Text;

    public void Dispose() => game.Dispose();

    [Fact]
    public void All_are_chosen_and_each_bay_heals_those_who_lie_in_it()
    {
        Assert.Equal("30 / 100", game.Text("unitsInjuredValue"));

        // A quick hand takes two away, although the price changes with each.
        game.Click("minusButton");
        game.ClickAgain();
        game.Click("healButton");
        game.Run(0.5f);

        // One request goes out per bay, and the second only after the first is answered. Of the 28
        // chosen, one bay heals its 20 and the other 8 of its 10, which leaves 2 waiting.
        Assert.EndsWith("quantities[]=20", game.Server.Sent[^1], StringComparison.Ordinal);
        game.Server.Reply();
        Assert.EndsWith("quantities[]=8", game.Server.Sent[^1], StringComparison.Ordinal);
        Assert.Equal("2 / 100", game.Text("unitsInjuredValue"));
        Assert.Equal("28 x Marines", game.Text("productionText"));
        Assert.False(game.IsEnabled("healButton"));
    }

    [Fact]
    public void Who_cannot_pay_for_all_begins_with_as_many_as_possible_and_keeps_the_choice_when_more_are_wounded()
    {
        ActivityManager.Close(false);
        Cost price = Unit.Create("tier_1_light_infantry", game.Player.UniqueId, 15)!.GetProductionCosts(hospital: true)!.First(
            cost => cost.IsCurrency());
        // The player now holds just what 15 Marines cost in this currency, so the panel must begin
        // with 15 although 30 are waiting.
        game.Player.CurrencySet.SetCurrency(price.TargetSubtype, price.Quantity, RewardSource.Unknown);
        game.Show<MedicalBayPanel>();
        Assert.Equal("15", Chosen);
        Assert.True(game.IsEnabled("healButton"));

        Wound("medicalbay", "tier_1_light_infantry", 5);
        SharedPlayerUtils.Raise(hub => hub.InvokeHospitalEvent(new HospitalEventArgs(HospitalEventType.UnitsAdded, game.Home())));
        game.Run(0.2f);
        // The total follows the event from 30 to 35, but the chosen amount is not worked out anew.
        Assert.Equal(("35 / 100", "15"), (game.Text("unitsInjuredValue"), Chosen));

        // 14 differs from the 15 that the panel would propose by itself. If it started over on the
        // way back from the other window, the last check would show it.
        game.Click("minusButton");
        game.Show<ItemsResourcePanel>();
        ActivityManager.Back(false);
        game.Run(0.5f);
        Assert.Equal("14", Chosen);
    }

    /// <summary>Both bays round up what they ask for: 21 Marines cost 110 oil in one, and another one costs 6 in the other.</summary>
    [Fact]
    public void Whoever_can_pay_for_some_is_not_offered_one_too_many()
    {
        ActivityManager.Close(false);
        Wound("medicalbay", "tier_1_light_infantry", 1);
        // A 22nd Marine would bring the sum to 110 + 6 = 116, one more than there is. Dividing the
        // oil by an average price would miss this.
        game.Player.CurrencySet.SetCurrency("currency5", 115, RewardSource.Unknown);
        game.Show<MedicalBayPanel>();
        Assert.Equal(("21", true), (Chosen, game.IsEnabled("healButton")));
    }

    [Fact]
    public void Those_whom_the_server_has_not_healed_wait_again()
    {
        game.Click("healButton");
        game.Run(0.2f);
        // The wounded leave the waiting count as soon as healing is asked for, before the server
        // has replied.
        Assert.Equal("0 / 100", game.Text("unitsInjuredValue"));

        // Puts 20 back by hand and reports a correction. The panel must then count who lies in the
        // bays again and not rely on what it sent.
        Wound("medicalbay", "tier_1_light_infantry", 20);
        SharedPlayerUtils.Raise(hub => hub.InvokeUnitEvent(new UnitEventArgs(UnitEventType.UnitsCorrected)));
        game.Run(0.2f);
        Assert.Equal("20 / 100", game.Text("unitsInjuredValue"));
    }

    /// <summary>They lie in the beds of those who are treated already, so there may be more of them than can join.</summary>
    [Fact]
    public void New_wounded_join_the_treatment_as_far_as_there_is_room()
    {
        game.Click("healButton");
        Wound("medicalbay", "tier_1_light_infantry", 50);
        Wound("medicalbay", "tier_1_heavy_infantry", 30);
        SharedPlayerUtils.Raise(hub => hub.InvokeHospitalEvent(new HospitalEventArgs(HospitalEventType.UnitsAdded, game.Home())));
        game.Run(0.2f);
        // 30 are in treatment and 80 are waiting, so of the 100 places 70 are free. Choosing all
        // 80 must lock the button and name the room.
        game.Click("queueAllButton");
        Assert.Equal((false, "Room for 70 more in treatment"),
            (game.IsEnabled("healButton"), game.Text("timeValue")));

        // Ten clicks bring the choice from 80 down to 70, the first amount that fits.
        for (int more = 80; more > 70; more--)
            game.Click("minusButton");
        game.Click("healButton");
        game.Run(0.2f);
        Assert.Equal("10 / 100", game.Text("unitsInjuredValue"));

        // By now 30 + 70 = 100 are in treatment. With one bay fewer, the room must be told as 0
        // and not as a negative number.
        game.Home().RemoveStructure(game.Home().structures.Last(structure => structure.IsHospital()));
        game.Click("queueAllButton");
        Assert.Equal("Room for 0 more in treatment", game.Text("timeValue"));
    }

    /// <summary>Two bays send their wounded one after the other, and others join them later.</summary>
    [Fact]
    public void Everybody_in_treatment_counts_wherever_it_is_told()
    {
        game.Click("healButton");
        game.Run(0.5f);
        // The 20 and the 10 are told as one sum, although each bay has a request of its own.
        Assert.Equal(("30 x Marines", "30 x Marines"), (game.Text("productionText"), game.Text("TimerComponentPanel/targetText")));

        Wound("medicalbay", "tier_1_heavy_infantry", 8);
        SharedPlayerUtils.Raise(hub => hub.InvokeHospitalEvent(new HospitalEventArgs(HospitalEventType.UnitsAdded, game.Home())));
        game.Run(0.2f);
        game.Click("queueAllButton");
        game.Click("healButton");
        game.Run(0.5f);
        // A single kind is told with its name, as in 30 x Marines. With two kinds the texts give
        // only the sum, 30 + 8 = 38, and the speed-up window lists the names.
        Assert.Equal(("38 in all", "38 in all"), (game.Text("productionText"), game.Text("TimerComponentPanel/targetText")));
        SpeedUpPanel.Open(game.Home().GetProductionQueue(ProductionQueue.HospitalSubtype));
        game.Run(0.5f);
        Assert.Equal(("38 in all", "Marines, Heavy Weapons Squad"),
            (game.Text("SpeedUpPanel/levelString"), game.Text("SpeedUpPanel/nameString")));
    }

    /// <summary>With exactly the shards that the button asks for, everybody is healed, whichever bay they lie in.</summary>
    [Fact]
    public void The_price_on_the_button_is_what_is_paid()
    {
        Wound("medicalbay", "tier_1_ground_vehicle", 7);
        ActivityManager.Close(false);
        // Without ordinary goods, the instant price has to cover those as well. ToList takes a
        // copy first, so that setting quantities cannot disturb the loop.
        foreach (Currency held in game.Player.CurrencySet.GetCurrencies().ToList())
            game.Player.CurrencySet.SetCurrency(held.subtype, held.Premium ? 10_000 : 0, RewardSource.Unknown);
        game.Show<MedicalBayPanel>();
        long price = long.Parse(game.Text("instantPrice"), CultureInfo.InvariantCulture);
        // From here on the player holds exactly the price shown. The price itself may not change
        // with the purse, which the next check makes sure of.
        game.Player.CurrencySet.SetCurrency(SharedCurrencyDefines.PremiumCurrencySubtype, price, RewardSource.Unknown);
        game.Run(0.2f);
        Assert.Equal(price, long.Parse(game.Text("instantPrice"), CultureInfo.InvariantCulture));

        game.Click("instantHeal");
        game.Run(0.2f);
        // Both must be zero: shards left over would mean that less was charged than shown, and
        // wounded left over that the sum did not reach for both bays.
        Assert.Equal((0L, 0L), (game.Player.CurrencySet.Quantity(SharedCurrencyDefines.PremiumCurrencySubtype),
            game.Home().structures.Where(one => one.IsHospital()).Sum(one => one.GetTotalUnitCount())));
    }

    /// <summary>
    /// The subtype must name a building that the city has; otherwise the call ends in a null
    /// reference.
    /// </summary>
    private void Wound(string bay, string unit, int count) =>
        game.Home().GetStructureByBuildingSubtype(bay)!.AddUnit(Unit.Create(unit, game.Player.UniqueId, count)!);
}
