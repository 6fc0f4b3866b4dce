/*
 * Covers the outpost windows: the places for outposts, their upgrade, demolition and troops, and
 * the outposts of allies. Tests put outposts into the player's city list through Found, or read an
 * ally from JSON, and hand the structure to a window before showing it. Later changes reach open
 * windows through city, alliance or march events, followed by a short run of the game in which the
 * windows catch up. Expected texts and visible elements are then read by name.
 */
using static Solvane.Game.Realms.OutpostEngineeringButtonPanel.OutpostState;

namespace Solvane.Game.Tests.Realms;

public sealed class OutpostWindowTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Owned outposts count even beyond what research allows: with 2 owned and 1 allowed, both
    /// places stay strategic and the third is unavailable. With 0 owned and 1 allowed, the first
    /// place becomes available.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "unlockOutpostPanel", unavailable, unavailable, unavailable)]
    [InlineData(0, 1, "newOutpostPanel", available, unavailable, unavailable)]
    [InlineData(2, 1, "activeOutpostPanel", strategic, strategic, unavailable)]
    [InlineData(3, 3, "activeOutpostPanel", strategic, strategic, strategic)]
    public void Each_place_is_taken_free_or_locked(
        int owned, int allowed, string shown, params OutpostEngineeringButtonPanel.OutpostState[] states)
    {
        for (int i = 1; i <= owned; i++)
            Found("outpost_strategic", level: 1, uid: i);
        // One research per place, numbered from 1, so allowed = 3 adds depots 1, 2 and 3.
        for (int i = 1; i <= allowed; i++)
            game.Player.research.Add(
                new Research(MoldManager.Get()!.FindMold<ResearchMold>($"operationsunlockoutpostdepot{i}")!) { Level = 1 });

        OutpostEngineeringPanel window = game.Show<OutpostEngineeringPanel>();

        List<OutpostEngineeringButtonPanel> places = [];
        window.Object.GetAll(places, inactive: true);
        // The comparison is by sequence, so the places must also be collected in the order in
        // which they fill up.
        Assert.Equal(states, places.Select(place => place.State));
        Assert.Equal($"Outposts: {owned} / 3", game.Text("outpostsConstructedLabel"));
        foreach (string layout in new[] { "activeOutpostPanel", "newOutpostPanel", "unlockOutpostPanel" })
            Assert.Equal(layout == shown, game.IsShown(layout));
    }

    [Fact]
    public void Who_has_no_engineering_bay_hears_which_headquarters_allows_one()
    {
        game.Show<OutpostSlotRequired>();
        Assert.EndsWith("Requires Headquarters level 7</color>", game.Text("informationText"), StringComparison.Ordinal);

        // The window is closed and shown again because its text has to be made anew for the raised
        // level. At level 7 the headquarters no longer stands in the way, and the missing bay is
        // named instead.
        ActivityManager.Close(false);
        game.Home().GetStructureByBuildingSubtype("headquarters")!.Level = 7;
        game.Show<OutpostSlotRequired>();
        Assert.Equal("You need an engineering bay to lead outposts.", game.Text("informationText"));
    }

    [Fact]
    public void A_demolished_outpost_is_looked_at_no_longer_and_another_one_stays_chosen()
    {
        City first = Found("outpost_strategic", level: 1, uid: 1);
        City second = Found("outpost_harvest", level: 2, uid: 2);
        // The second outpost is chosen on purpose: if the window fell back to the first one, the
        // level text would differ from "Level 2 / 5".
        game.Show<OutpostEngineeringPanel>().SelectOutpostByCity(second);
        game.Step();
        Assert.Contains("Level 2 / 5", game.Text("levelLabel"));
        Assert.True(game.IsShown("demolishButton"));

        // With an end 100 seconds ahead, the button gives way to the timer.
        second.StartDemolish(TimerManager.GetServerTimeSeconds() + 100);
        game.Run(0.2f);
        Assert.False(game.IsShown("demolishButton"));
        Assert.True(game.IsShown("demolishTimerLabel"));
        // After a sleep of the computer its end has yet to be told.
        second.StartDemolish(TimerManager.GetServerTimeSeconds() - 100);
        // The end now lies 100 seconds in the past, and the label must stop at zero instead of
        // counting below it.
        game.Run(1.2f);
        Assert.Equal("0s", game.Text("demolishTimerLabel"));

        // The city leaves the player before the event is raised, so whoever handles the event
        // already finds it gone. The order is the same for the second outpost below.
        game.Player.RemoveCity(first);
        CorePlayerEvents.Get()!.InvokeCityEvent(new CityEventArgs(first, CityEventType.DemolishComplete));
        game.Run(0.2f);
        Assert.Contains("Level 2 / 5", game.Text("levelLabel"));
        game.Player.RemoveCity(second);
        CorePlayerEvents.Get()!.InvokeCityEvent(new CityEventArgs(second, CityEventType.DestroyedOutpost));
        game.Run(0.2f);
        // No outpost is left and no research was added, which is the same state as the 0, 0 row of
        // the places test.
        Assert.True(game.IsShown("unlockOutpostPanel"));
    }

    [Fact]
    public void What_is_asked_about_an_outpost_ends_with_it()
    {
        City outpost = Found("outpost_strategic", level: 1, uid: 1);
        TestGame.Make<DemolishOutpostPanel>().SetOutpost(outpost.GetOutpostStructure()!);
        TestGame.Make<OutpostTroopPanel>().SetOutpost(outpost.GetOutpostStructure()!);
        game.Show<DemolishOutpostPanel>();
        // Two windows about the same outpost are open at once, so HasActivity turns false only if
        // both of them close.
        ActivityManager.Show(game.Show<OutpostTroopPanel>(), false);
        Assert.True(ActivityManager.HasActivity());

        game.Player.RemoveCity(outpost);
        CorePlayerEvents.Get()!.InvokeCityEvent(new CityEventArgs(outpost, CityEventType.DestroyedOutpost));
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
    }

    /// <summary>
    /// In the first row the owner of the outpost, uid 8, leaves; in the second a different uid, 1,
    /// is kicked. Either change must end the upgrade.
    /// </summary>
    [Theory]
    [InlineData(AllianceEventType.MemberLeave, 8)]
    [InlineData(AllianceEventType.Kicked, 1)]
    public void Nobody_pays_for_the_outpost_of_a_former_ally(AllianceEventType change, long who)
    {
        var ally = (Player)game.Session.Read<PlayerMold>("""
            { "uid": 8, "cities": [{ "subtype": "outpost", "uid": 901, "structures": [{ "subtype": "outpost_strategic", "uid": 951, "level": 1 }] }] }
            """);
        TestGame.Make<ViewOutpost>().SetRealmCity(new RealmCity(ally.cities[0], ally));
        game.Show<ViewOutpost>();
        // The upgrade window is reached through the view window, so both have to be gone at the
        // end, not just the one in front.
        game.Click("ViewOutpost/upgradeButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("UpgradeOutpost"));

        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, change, who));
        game.Run(0.5f);
        Assert.False(game.IsShown("UpgradeOutpost") || game.IsShown("ViewOutpost"));
    }

    [Fact]
    public void Troops_that_were_folded_away_stay_so_when_a_march_sets_out()
    {
        const string First = nameof(ComponentPanelOutpostDonatedTroops);
        Structure core = Found("outpost_strategic", level: 1, uid: 1).GetOutpostStructure()!;
        // Units have to be in the outpost before the window is shown, so that there is a list to
        // fold away.
        core.AddUnit(Unit.Create("tier_1_light_infantry", 5, 20)!);
        TestGame.Make<OutpostTroopPanel>().SetOutpost(core);
        game.Show<OutpostTroopPanel>();
        game.Click($"{First}/expandButton");
        Assert.False(game.IsShown($"{First}/unitsPanel"));
        // The march has nothing to do with this outpost, yet its event may refresh the window.
        // Three steps give such a refresh time to happen, and it must not unfold the list.
        SharedPlayerUtils.Raise(hub =>
            hub.InvokeMarchEvent(new MarchEventArgs(null, new March("march", "march"), MarchEventType.MarchStart, silent: false)));
        game.Step(3);
        Assert.False(game.IsShown($"{First}/unitsPanel"));
    }

    /// <summary>
    /// Enough goods offer the ordinary upgrade, and shards stand in where goods are missing. Level
    /// 5 is the highest, so there neither is offered, however much the player owns.
    /// </summary>
    [Theory]
    [InlineData(2, 10_000_000, 0, true, false)]
    [InlineData(2, 0, 1_000_000, false, true)]
    [InlineData(2, 0, 0, false, false)]
    [InlineData(5, 10_000_000, 1_000_000, false, false)]
    public void The_next_level_costs_resources_or_shards_where_they_are_missing(
        int level, long goods, long shards, bool canPay, bool canBuy)
    {
        foreach (string currency in new[] { "currency4", "currency5" })
            Set(currency, goods);
        Set("currency1", shards);
        UpgradeOutpost window = TestGame.Make<UpgradeOutpost>();
        window.SetOutpost(Found("outpost_harvest", level, uid: 3).GetOutpostStructure()!);
        game.Show<UpgradeOutpost>();

        Assert.Equal(canPay, game.IsShown("upgradeButton"));
        // The instant button may be visible but disabled when shards are short, so being shown is
        // not enough to count as able to buy.
        Assert.Equal(canBuy, game.IsShown("instantButton") && game.IsEnabled("instantButton"));
    }

    [Fact]
    public void An_outpost_makes_as_much_in_the_window_that_raises_it_as_in_the_list()
    {
        City city = Found("outpost_harvest", level: 2, uid: 2);
        // The modifier of 0.6 sets the boosted income apart from the plain one. A window that left
        // the buff out would show a different number and fail.
        game.Player.BuffManager.AddBuff(
            Buff.CreateBuff("currency7_generate_modifier", BuffSourceType.Item, 0, 0.6, 3600, permanent: false), 1);
        game.Show<OutpostEngineeringPanel>();
        long made = SharedStructureUtils.GetIncomePerHour(game.Player.GetHome()!, "currency7");
        Assert.Contains($"{made:N0}", game.Text("activeOutpostPanel/statValue"), StringComparison.Ordinal);

        TestGame.Make<UpgradeOutpost>().SetOutpost(city.GetOutpostStructure()!);
        game.Show<UpgradeOutpost>();
        // The upgrade window shortens the number and puts the present income before " > ", so the
        // start of the text is compared with the same value in shortened form.
        Assert.StartsWith(TextUtils.DisplayShortenedValue(made) + " > ", game.Text("UpgradeOutpost/statValue"), StringComparison.Ordinal);
    }

    /// <summary>
    /// The kind of outpost comes from the march's own destination subtype; null, meaning no
    /// resource there, gives the strategic one.
    /// </summary>
    [Theory]
    [InlineData("neutronium", "Harvest outpost")]
    [InlineData(null, "Strategic outpost")]
    public void A_march_says_what_it_founds_though_the_map_was_not_looked_at(string? destination, string expected)
    {
        var march = new March("march", "march") { DestinationSubtype = destination, Intent = MarchIntent.Build };
        TestGame.Make<OutpostBuildPanel>().PopulatePanel(march);
        game.Show<OutpostBuildPanel>();

        Assert.Equal(expected, game.Text("resourceTargetDestinationLabel"));
    }

    /// <summary>
    /// Reads a throwaway player from JSON and moves its one city to the game's player. The uid is
    /// offset to keep city and structure apart: uid 2 gives city 902, structure 952 and tag 2.
    /// Outposts within a test therefore need different uids. No event is raised here, so call it
    /// before showing a window.
    /// </summary>
    private City Found(string core, int level, int uid)
    {
        City city = ((Player)game.Session.Read<PlayerMold>($$"""
            { "cities": [{ "subtype": "outpost", "uid": {{900 + uid}}, "tag": {{uid}}, "structures": [{ "subtype": "{{core}}", "uid": {{950 + uid}}, "level": {{level}} }] }] }
            """)).cities[0];
        game.Player.AddCity(city);
        return city;
    }

    private void Set(string currency, long quantity) => game.Player.CurrencySet.SetCurrency(currency, quantity, RewardSource.Unknown);
}
