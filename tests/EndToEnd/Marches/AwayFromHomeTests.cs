/*
 * Plays through what the city sends away: goods and troops for allies, and the drone, each from
 * its window until the result is back. InviteAlly moves a member of the alliance next to the
 * player, so that marches are short, and returns the city as the client sees it. Open brings up
 * the window of a building, and Load sets the amount of food in the trade window. After the last
 * wait, tests compare the client with the server through AssertInStep or look for errors.
 */
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// What leaves the city for others or for hours: goods, reinforcements and the drone, from their windows to the server and back.
/// </summary>
public sealed class AwayFromHomeTests : PlayedTests
{
    private const string Food = "currency4";

    [Fact]
    public void Goods_reach_an_ally()
    {
        ActivityManager.NewActivity(UIController.Window<TradePanel>()!, false);
        game.ClickThrough("searchBar");
        game.Until(() => game.IsShown("ScrollElementAllianceMemberTrade"));
        // No member has this name, so the list empties and the note appears; Escape takes the
        // search back.
        game.Type("nobody");
        Assert.Equal((true, false), (game.IsShown("nobodyNote"), game.IsShown("ScrollElementAllianceMemberTrade")));
        game.Press(KeyCode.Escape);
        Assert.False(game.IsShown("nobodyNote"));
        game.ClickThrough("ScrollElementAllianceMemberTrade", "nextButton");
        // Raiders come while the player chooses.
        MarchTradeSelectionPanel chosen = Load(50_000);
        // Server and client each get the same loss, or the two would disagree from here on.
        game.Visit(Player.UniqueId, LeaveLittle);
        LeaveLittle(Player);
        // The 50,000 chosen before must shrink by itself. It ends below the 10,000 that are left,
        // because the tax has to be paid from them as well.
        game.Until(() => chosen.GetAmount() < 10_000);
        long before = Player.CurrencySet.Quantity(Food);
        Load(1000);
        game.ClickThrough("continueButton");
        game.SendOff();
        game.Until(() => Player.marches.Count == 1);
        // The 1000 sent cost at least themselves, and up to 400 more in tax.
        Assert.InRange(before - Player.CurrencySet.Quantity(Food), 1000, 1400);
        Assert.Empty(game.Errors);
        // The ally lives far away. In frames as long as these, a reply may seem to come too late.
        game.Until(() => Player.marches.Count == 0, frame: 1);
        Assert.Contains(Player.notifications, one => one["source"] == "interact_delivery");
        game.AssertInStep();

        static void LeaveLittle(Player player) => player.CurrencySet.SetCurrency(Food, 10_000, RewardSource.Stolen);
    }

    /// <summary>
    /// With true the ally has already been chosen and the goods are being loaded, so the window
    /// must also go back to the choice of an ally.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_left_the_alliance_is_not_offered_for_goods_any_more(bool isLoading)
    {
        ActivityManager.NewActivity(UIController.Window<TradePanel>()!, false);
        game.ClickThrough("ScrollElementAllianceMemberTrade");
        string name = game.Text("ScrollElementAllianceMemberTrade/playerName");
        Assert.True(game.IsEnabled("nextButton"));
        if (isLoading)
            game.ClickThrough("nextButton");

        // Takes the first member who is not the player. The wait below needs this to be the one at
        // the top of the window's list, whose name was noted above.
        long gone = SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!.Members.Value!.First(one =>
            one.UniqueId != Player.UniqueId).UniqueId;
        game.Server.Change(store => game.Server.World.Visit(
            store, gone, player => AllianceNews.Tell(store, player, NotificationSource.Leave, Report.By(player))));
        game.Until(() => game.IsShown("selectAllyPanel") && game.Text("ScrollElementAllianceMemberTrade/playerName") != name);
        // The choice went with the member who left, so there is nobody to go on with until another
        // is selected.
        Assert.False(game.IsEnabled("nextButton"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_waits_for_a_dropship_goes_on_when_one_is_home()
    {
        City ally = InviteAlly();
        // Each march takes a dropship, so the loop ends when none is left and the window has to
        // make the player wait.
        while (SharedMarchUtils.NumberOfCarriersAvailable(Player) > 0)
            game.March(MarchIntent.Assist, (ally.X, ally.Y), units: 1);
        ActivityManager.NewActivity(UIController.Window<TradePanel>()!, false);
        game.Until(() => game.IsShown("deploymentButton"));
        // No button is pressed here: the list must replace the waiting view as soon as a ship has
        // returned.
        game.Until(() => game.IsShown("ScrollElementAllianceMemberTrade"), frame: 0.25f);
        Assert.False(game.IsShown("deploymentButton"));

        // The ship that came home is sent off again, to bring about the same shortage for
        // reinforcements.
        while (SharedMarchUtils.NumberOfCarriersAvailable(Player) > 0)
            game.March(MarchIntent.Assist, (ally.X, ally.Y), units: 1);
        WorldActions.Run(WorldActionType.Reinforce, new WorldTarget(Player.GetRealmUid(), new RealmVector(ally.X, ally.Y), March: null));
        game.Until(() => game.IsShown("noDropshipNote"));
        game.ClickThrough("selectButton");
        // First the panel without a choice appears, as no ship is there; the next wait sees it
        // give way once one has landed.
        game.Until(() => game.IsShown("nothingSelectedPanel"));
        game.Until(() => game.IsShown("selectedPanel"), frame: 0.25f);
    }

    [Fact]
    public void Goods_and_tax_come_back_from_who_is_no_ally_any_more()
    {
        City ally = InviteAlly();
        // Noted before anything is loaded, so that the last check covers both the goods and the
        // tax.
        long had = Player.CurrencySet.Quantity(Food);
        WorldActions.Run(WorldActionType.Trade, new WorldTarget(Player.GetRealmUid(), new RealmVector(ally.X, ally.Y), March: null));
        game.ClickThrough("assignButton");
        Load(50_000);
        game.ClickThrough("continueButton", "MarchConfirmContentPanel/deployButton");
        game.Until(() => Player.marches.Count == 1);
        // More than the goods has gone: from 200,000, less than 150,000 would be left, the rest
        // being tax.
        Assert.True(Player.CurrencySet.Quantity(Food) < had - 50_000);
        // The ally leaves the alliance while the goods are on their way, so they cannot be
        // delivered and must return.
        game.Visit(ally.Owner!.UniqueId, one => one.allianceUID.SetUniqueId(0));
        game.Until(() => Player.marches.Count == 0, frame: 0.25f);
        game.AssertInStep();
        Assert.Equal(had, Player.CurrencySet.Quantity(Food));
    }

    [Fact]
    public void Troops_stay_with_an_ally_until_they_are_called_back()
    {
        City ally = InviteAlly();
        long troops = Home.GetTotalUnitCount();
        WorldActions.Run(WorldActionType.Reinforce, new WorldTarget(Player.GetRealmUid(), new RealmVector(ally.X, ally.Y), March: null));
        game.SendOff();
        game.Until(() => Player.marches.Count == 1);
        // The troops count as stationed only after the march has arrived, and only then can they
        // be recalled.
        game.Until(() => Player.stationedUnits.Count > 0, frame: 0.25f);

        Open<SecurityStationPanel>(StructureType.SecurityStation);
        game.ClickThrough("donatedTroopsButton", "recallButton");
        game.Until(() => Player.stationedUnits.Count == 0);
        // Leaving the ally is not yet being home; the march back must end before the number of
        // troops is whole again.
        game.Until(() => Player.marches.Count == 0 && Home.GetTotalUnitCount() == troops, frame: 0.25f);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Troops_of_an_ally_are_sent_home_again()
    {
        // Two have sent some already.
        Structure station = Open<SecurityStationPanel>(StructureType.SecurityStation);
        // Keeps the owners in the order of their first units. The button clicked below must belong
        // to the first of them, as the second is expected to stay.
        long[] owners = [.. station.units.Select(one => one.Owner).Distinct()];
        Assert.Equal(2, owners.Length);
        game.ClickThrough("dismissButton");
        game.Until(() => station.units.TrueForAll(one => one.Owner == owners[1]));
        game.Until(() => !game.IsShown("dismissButton[2]"));
        // TrueForAll also holds for an empty list, so this makes sure that the second owner's
        // troops were not dismissed too.
        Assert.NotEmpty(station.units);
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_drone_flies_brings_something_and_rests()
    {
        Structure uplink = Open<DroneDeploymentPanel>(StructureType.SatelliteUplink);
        game.ClickThrough("dispatchButton");
        game.Run(1);
        Assert.Equal(Drone.DroneState.OnMission, uplink.Drone!.GetState());
        // One second more than the flight still takes, so that the drone has surely landed when
        // the game opens again.
        var flight = TimeSpan.FromSeconds(uplink.Drone.GetTimeRemaining() + 1);
        game.Restart(meanwhile: () => game.Clock.Advance(flight));
        game.EnterCity();
        // The restart has built the player anew, so the building has to be fetched again; the old
        // object would still show the drone on its mission.
        uplink = Open<DroneDeploymentPanel>(StructureType.SatelliteUplink);
        game.ClickThrough("collectRewardButton");
        game.Until(() => game.IsShown("DroneMissionResultPanel"));
        Assert.Equal(Drone.DroneState.OnCooldown, uplink.Drone!.GetState());
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    /// <summary>Lets a member of the player's alliance live next door.</summary>
    private City InviteAlly()
    {
        (long own, long alliance, long realm, int x, int y) =
            (Player.UniqueId, Player.GetAllianceUid(), Player.GetRealmUid(), Home.X, Home.Y);
        // The player is in the alliance too and must be passed over; First throws if there is no
        // other member.
        long ally = game.Server.Change(store => store.Documents.FindAllies(alliance).First(one => one.Id != own).Id);
        (x, y) = game.Server.Change(store => game.Server.World.OpenMap(store).FindFree(realm, x + 4, y)!.Value);
        game.Visit(ally, player => (player.GetHome()!.X, player.GetHome()!.Y) = (x, y));
        // The move was made on the server, so the map is fetched until the client finds a city on
        // the new tile.
        game.Until(() => game.Fetch(realm, x, y).GetCityAt(x, y) != null);
        return game.Fetch(realm, x, y).GetCityAt(x, y)!;
    }

    private MarchTradeSelectionPanel Load(long quantity)
    {
        game.Until(() => game.IsShown("continueButton"));
        List<MarchTradeSelectionPanel> rows = [];
        Engine.Scenes.Active.FindAll(rows);
        MarchTradeSelectionPanel food = rows.First(row => row.CurrencySubtype == Food);
        // Setting the amount is not enough: the slider's handler is called as well, as it would be
        // if a player had dragged it.
        food.SetAmount(quantity);
        food.OnSliderModified();
        return food;
    }

    private Structure Open<T>(StructureType type)
        where T : WindowPanel, IStructurePanel
    {
        Structure structure = Home.GetHighestLevelStructureByBuildingType(type)!;
        T window = UIController.Window<T>()!;
        // The window is told its building before it opens, since it shows that building's state.
        window.SetStructure(structure);
        ActivityManager.NewActivity(window, false);
        game.Run(0.5f);
        return structure;
    }
}
