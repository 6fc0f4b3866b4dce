/*
 * Plays rallies through the windows: calling, joining, departure, battle, return, calling off, and
 * what shields and speed do to them. ChooseTarget leads to the window in which a rally is called,
 * and CallRally goes on until the leader's own troops are sent. AwaitCall and WatchMarchingRally
 * instead wait for a rally of an ally, one that still gathers and one that marches. Changes made
 * with game.Visit happen at the server, so the tests let time pass before they compare windows,
 * the rally cache and AwayTroops with it. Troop counts are taken before a rally and compared once
 * everybody is home.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>A rally through the windows, from the call to the way home, with allies whom the server or somebody else plays.</summary>
public sealed class RallyTests : PlayedTests
{
    /// <summary>
    /// Looked up anew at each use, so a wait sees the present state of the building and not an
    /// object from before an update.
    /// </summary>
    private static Structure Room => Home.GetStructureByBuildingSubtype("war_room")!;

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.Run(0.5f);
    }

    [Fact]
    public void Allies_gather_strike_together_and_part()
    {
        // The leader's troops are only on their way to the room when this returns, hence the wait
        // that follows.
        CallRally();
        game.Until(() => Room.HasUnitGroupFor(Player.UniqueId));

        other = new SecondGame(game.Server.Address);
        long friend = long.Parse(other.Do("uid"));
        other.Do("rally");
        game.Until(() => Room.HasUnitGroupFor(friend), frame: 1);
        // More than two groups means that somebody besides the leader and the second game has
        // joined, without this test ordering it.
        game.Until(() => Room.unitGroups.Count > 2, frame: 1);

        Open<RalliesOverviewPanel>();
        game.Until(() => game.IsShown("cancelRallyButton"));
        // The structure is too small to leave early, and says so.
        Assert.True(game.IsShown("deployNowInfo"));
        game.ClickThrough("ComponentPanelOpenRally/infoButton");
        // The window must count the same groups as the room. This is read before the rally
        // departs.
        Assert.Equal(Room.unitGroups.Count.ToString(), game.Text("contributorsValue"));
        game.Until(() => Player.GetRallyMarch() != null, frame: 1);
        game.ClickThrough("RallyTroopInformationPanel/backButton");
        game.Until(() => game.IsShown("ComponentPanelDeployedRally"));
        ActivityManager.Close(false);

        // Both conditions are needed: the rally's march and the player's own marches are kept
        // apart, and the notices are read only when both are over.
        game.Until(() => Player.marches.Count == 0 && Player.GetRallyMarch() == null, frame: 1);
        string?[] told = [.. Player.notifications.Select(one => one["source"])];
        foreach (string news in new[] { "interact_join_rally", "received_join_rally", "rally_start", "interact_rally_npc", "return" })
            Assert.Contains(news, told);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// A single player is not offered an attack on the target, but a rally on it can be called and
    /// won, and its spoils reach the inventory.
    /// </summary>
    [Fact]
    public void What_is_too_strong_for_one_is_won_by_a_rally()
    {
        const string Found = "megaship_component";
        long realm = Player.GetRealmUid();
        var place = game.Server.Change(store => store.Places.OfKinds(realm, ["invader_alien_megaship_40"]))[0];
        // Cuts the first group of defenders to ten on the server, so that the leader's troops
        // suffice without allies. Change hands the altered location back to the map.
        game.Visit(Player.UniqueId, (_, map) =>
        {
            Location megaship = map.FindLocation(place.Uid)!;
            megaship.units[0].Quantity = 10;
            map.Change(megaship);
        });
        HudStateManager.Get()!.ShowWorld();
        MapJump.To(place.X, place.Y);
        var target = new WorldTarget(realm, new RealmVector(place.X, place.Y), March: null);
        // The location is unknown until the map has loaded the tile, and the menu opened below
        // depends on it.
        game.Until(() => target.Location != null);
        WorldSelectionController.GetSelectionController()!.selection.SelectTile(target.Position, null, force: true);
        game.Run(0.5f);
        // Together with the click on Rally below, this shows that the menu withholds the one
        // action and offers the other.
        Assert.False(game.IsShown("Attack"));

        int before = Player.Inventory.Quantity(Found);
        game.ClickThrough("Rally", "radioButtons[0]", "createButton", "NotificationBoxButton[2]/button");
        game.Until(() => game.IsShown("outlookText"));
        // An earlier rally has left nobody else.
        Assert.EndsWith("You should win.", game.Text("outlookText"), StringComparison.Ordinal);
        game.ClickThrough("MarchDeployContentPanel/deployButton");
        game.Until(() => Player.GetRallyMarch() != null, frame: 10);
        game.Until(() => Player.marches.Count == 0 && Player.GetRallyMarch() == null, frame: 10);
        // The amount found is not fixed here, only that there is more than before.
        Assert.True(Player.Inventory.Quantity(Found) > before);
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Calling off must work with no carrier left, and must bring back as many troops as were at
    /// home before the call.
    /// </summary>
    [Fact]
    public void Whoever_calls_a_rally_off_gets_everybodys_troops_home()
    {
        // All dropships are out. The leader's own troops need none.
        Location[] fields = [.. game.FindPlaces(one => one.IsResourceTile() && !one.IsPremiumResourceTile())
            .Take(SharedMarchUtils.NumberOfCarriersAvailable(Player))];
        // One march for each available carrier: with three carriers, three fields get ten units
        // each, and no dropship remains.
        Array.ForEach(fields, field => game.March(MarchIntent.Gather, (field.X, field.Y), units: 10));
        // Counted after the gathering marches have left, so that their units are not expected back
        // when the rally is called off.
        long troops = Home.GetTotalUnitCount();
        CallRally();
        game.Until(() => Room.HasUnitGroupFor(Player.UniqueId));
        Open<RalliesOverviewPanel>();
        game.ClickThrough("cancelRallyButton");
        // The question stays as long as the rally gathers.
        game.Run(1.5f);
        game.ClickThrough("NotificationBoxButton[2]/button");
        // The rally ends before its troops are counted at home again, so both are awaited
        // together.
        game.Until(() => !Player.HasRallyInProgress() && Home.GetTotalUnitCount() == troops);
        game.Until(() => game.IsShown("RalliesOverviewPanel/noneNote"));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The question is answered twice, first with no and then with yes, so the refusal is shown to
    /// leave everything as it was.
    /// </summary>
    [Fact]
    public void A_rally_ends_the_shield_of_its_leader_only_if_they_agree()
    {
        // An hour, far longer than the test's first steps take, so the shield cannot run out by
        // itself before the answer.
        Home.ApplyShield(3600);
        ChooseTarget();
        game.ClickThrough("createButton", "NotificationBoxButton[1]/button");
        // After the refusal the shield stands and no rally exists. The calling window stays
        // usable, as the next click goes to the same button.
        Assert.Equal((true, false), (Home.HasShield(), Player.HasRallyInProgress()));
        game.ClickThrough("createButton", "NotificationBoxButton[2]/button");
        game.Until(Player.HasRallyInProgress);
        Assert.False(Home.HasShield());
        game.AssertInStep();
        // Its time runs although the leader has sent nobody yet.
        game.Until(() => AwayTroops.GetAll().Exists(one => one.Rally?.GetOwnerUid() == Player.UniqueId));
        Assert.Empty(game.Errors);
    }

    /// <summary>Else somebody could attack others day after day, and nobody could ever come to them.</summary>
    [Fact]
    public void Nobody_attacks_another_player_from_behind_a_shield_in_the_rally_of_an_ally()
    {
        // A shield for a day, which cannot lapse during the test, and an item to raise another one
        // later.
        game.Prepare(player =>
        {
            player.GetHome()!.ApplyShield(86_400);
            player.Inventory.AddItem("shield_8h", 1, ignoreMax: true);
        });
        // The target has to be a stranger's home without a shield, neither the player's own nor a
        // friend's. First throws if there is none nearby.
        City enemy = game.Fetch(Player.GetRealmUid(), Home.X, Home.Y).GetPlayers()!
            .Where(one => one.UniqueId != Player.UniqueId && !one.IsFriendlyWith(Player))
            .SelectMany(one => one.cities).First(one => one.IsHome() && !one.HasShield());
        other = new SecondGame(game.Server.Address);
        // The second game leads this rally, so the player here is a mere participant and the rule
        // is tested for joining, not for calling.
        other.Do("call", $"{enemy.X} {enemy.Y}");
        long leader = long.Parse(other.Do("uid"));
        AllianceRallyCache rallies = Player.Controller!.GetRallyCache()!;
        rallies.RequestRallies();
        game.Until(() => rallies.GetBriefingRally(leader) != null, frame: 1);

        // Counted before joining, to prove at the end that the recalled troops are complete.
        long troops = Home.GetTotalUnitCount();
        ComponentPanelOpenRally.GoToAddTroopsPanel(rallies.GetBriefingRally(leader)!);
        game.ClickThrough("selectButton", "NotificationBoxButton[2]/button");
        game.SendOff();
        game.Until(() => Player.marches.Exists(one => one.Intent == MarchIntent.JoinRally));
        // The shield falls as soon as the troops set out, not when they reach the rally.
        Assert.False(Home.HasShield());
        game.AssertInStep();

        game.Until(() => Player.GetRalliedUnits(leader) != null, frame: 1);
        Assert.True(RallyUtils.HasJoinedAttack);
        // A new shield while the troops stand in the rally. The steps below show its price: they
        // leave the rally and come home.
        game.Do(new UseShieldItemTaskSLV("shield_8h", Home, ActionLocation.Inventory));
        game.Until(() => Player.GetRalliedUnits(leader) == null && Player.marches.Count == 0, frame: 1);
        Assert.Equal((true, troops), (Home.HasShield(), Home.GetTotalUnitCount()));
        // The rally departs nonetheless, and the player must have no group in it.
        game.Until(() => rallies.GetDeployedRally(leader) != null);
        Assert.Null(rallies.GetDeployedRally(leader)!.GetUnitGroup(Player.UniqueId));
        game.AssertInStep();
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Troops are taken from the amount at the moment of the click. Neither an event that makes
    /// windows refresh nor a later entry may change the order.
    /// </summary>
    [Fact]
    public void The_leaders_troops_stay_as_many_as_were_sent_whatever_changes_while_their_window_closes()
    {
        ChooseTarget();
        game.ClickThrough("createButton", "NotificationBoxButton[2]/button");
        game.Until(() => game.IsShown("MarchDeployContentPanel/deployButton"));
        game.Run(0.5f);
        // Few stay at home.
        ScrollElementDeployUnit row = game.Find("MarchDeployContentPanel").GetInChildren<ScrollElementDeployUnit>()!;
        // Five fewer than the window proposes, so the amount differs from the default and a reset
        // to it would be noticed.
        row.SetAmount(row.GetAmount() - 5);
        game.Click("MarchDeployContentPanel/deployButton");
        // The march may be over between two steps, so troops already in the room count as sent
        // too.
        game.Until(() => Player.marches.Count > 0 || Room.HasUnitGroupFor(Player.UniqueId));
        // Raised by hand to hit the short time in which the window closes, which a real
        // construction would rarely do.
        SharedPlayerUtils.Raise(
            hub => hub.InvokeStructureEvent(new StructureEventArgs(Home.structures[0], StructureEventType.StructureConstructionCompleted)));
        // What was being typed when the answer came counts no more.
        row.SetAmount(0);
        game.Until(() => Room.HasUnitGroupFor(Player.UniqueId));
        // Compares both sides once the group has arrived, which is where a changed amount would
        // show.
        game.AssertInStep();
        // Whoever comes back finds the rally as it was.
        game.Restart();
        game.EnterCity();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_looks_at_the_rally_of_an_ally_sees_others_join()
    {
        AllianceRallyCache rallies = Player.Controller!.GetRallyCache()!;
        // Chooses a rally without contributors yet, so that there are still joiners to come while
        // the window is open.
        game.Until(() =>
            rallies.GetRallies()?.Exists(one => one.GetOwnerUid() != Player.UniqueId && one.GetContributorsCount() == 0) == true, frame: 1);
        Open<RalliesOverviewPanel>();
        game.Until(() => game.IsShown("ComponentPanelOpenRally/infoButton"));
        string before = game.Text("allianceMembersCountLabel");
        // Compares with the text read before, because who joins, and how many, is not set by the
        // test.
        game.Until(() => game.Text("allianceMembersCountLabel") != before, frame: 1);

        game.ClickThrough("ComponentPanelOpenRally/infoButton");
        before = game.Text("contributorsValue");
        game.Until(() => game.Text("contributorsValue") != before, frame: 1);
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody knows what an ally has learnt, but it makes their rally faster.</summary>
    [Fact]
    public void Allies_know_when_a_rally_arrives()
    {
        AllianceRallyCache rallies = Player.Controller!.GetRallyCache()!;
        Rally called = AwaitCall();
        long leader = called.GetOwnerUid();
        // Gives the leader the research at the server only. The player's side cannot work out the
        // arrival from what it knows of the leader.
        game.Visit(leader, player =>
            player.research.Add(new Research(MoldManager.Get()!.FindMold<ResearchMold>("efficiencyrallyspeed")!) { Level = 10 }));
        City camp = called.GetSituationRoom()!.City!;
        // Joining makes the rally one of the player's own away troops, which is where its arrival
        // is read below.
        game.March(MarchIntent.JoinRally, (camp.X, camp.Y), units: 50);
        game.Until(() => rallies.GetDeployedRally(leader) != null, frame: 1);

        long arrival = 0;
        game.Visit(leader, player => arrival = player.GetRallyMarch()!.StageCompleteTime);
        // Single also fails if the joined rally were listed twice or not at all.
        Assert.Equal(arrival, AwayTroops.GetAll().Single().March!.StageCompleteTime);

        // Those whose troops are with it see that the leader has sped it up: on the map at once, elsewhere soon.
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => WorldMapController.Get()?.IsViewingWorldMap() == true);
        rallies.RequestRallies();
        game.Run(1);
        // Moves the arrival and keeps the new value in one step: from 1000 both become 990. On the
        // map a second must be enough to learn of it.
        game.Visit(leader, player => arrival = player.GetRallyMarch()!.StageCompleteTime -= 10);
        game.Run(1);
        Assert.Equal(arrival, AwayTroops.GetAll().Single().March!.StageCompleteTime);
        HudStateManager.Get()!.ShowCity();
        game.Visit(leader, player => arrival = player.GetRallyMarch()!.StageCompleteTime -= 40);
        // Away from the map the news may take longer, so twelve seconds pass instead of one.
        game.Run(12);
        Assert.Equal(arrival, AwayTroops.GetAll().Single().March!.StageCompleteTime);

        // Also in the second of the battle, of which the list tells a little later.
        game.Until(() =>
        {
            // Asserted at each step of the wait and not just at its end, since a gap of a moment
            // is what must not happen. The small frame keeps such a gap from being stepped over.
            Assert.NotEmpty(AwayTroops.GetAll());
            return rallies.GetDeployedRally(leader)?.GetMarch()?.Stage == MarchStage.Returning;
        }, frame: 0.25f);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_is_late_for_the_rally_of_an_ally_hears_so_when_it_leaves()
    {
        Rally called = AwaitCall();
        City camp = called.GetSituationRoom()!.City!;
        March late = game.March(MarchIntent.JoinRally, (camp.X, camp.Y), units: 50);
        // Puts the leader's own troops in the room and sets the start one second ahead, so the
        // rally leaves while the player's march is still under way.
        game.Visit(called.GetOwnerUid(), leader =>
        {
            Structure room = SharedRallyUtils.FindRoom(leader)!;
            room.AddUnitGroup(leader.UniqueId, leader.GetHome()!.GetUniqueId(), leader.GetHome()!.units[0]);
            room.RallyStartTime = TimerManager.GetServerTimeSeconds() + 1;
        });
        game.Until(() => IsTold(LanguageContext.GetText("notification_rally_missed")));
        // The march has not turned back or arrived when the notice comes, so the notice belongs to
        // the rally's departure.
        Assert.Equal(MarchStage.Marching, late.Stage);
    }

    [Fact]
    public void Whoever_watches_the_rally_of_an_ally_sees_that_it_has_become_faster()
    {
        AllianceRallyCache rallies = Player.Controller!.GetRallyCache()!;
        long leader = WatchMarchingRally();
        long arrival = 0;
        // The rally was chosen with more than 90 seconds left. After 60 are taken off, over 30
        // remain, enough for the 15 below.
        game.Visit(leader, player => arrival = player.GetRallyMarch()!.StageCompleteTime -= 60);
        game.Run(15);
        // The player has no troops in this rally, so the change has to come through the cache of
        // rallies.
        Assert.Equal(arrival, rallies.GetDeployedRally(leader)!.GetMarch()!.StageCompleteTime);
        AwaitTime("ComponentPanelDeployedRally/timerLabel", arrival);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_speeds_up_the_rally_of_an_ally_on_the_map_sees_what_the_item_has_done()
    {
        long leader = WatchMarchingRally();
        game.ClickThrough("ComponentPanelDeployedRally/expandButton", "ComponentPanelDeployedRally/goToButton", "bar/Boost");
        // The list of rallies is asked for again meanwhile.
        Player.Controller!.GetRallyCache()!.RequestRallies();
        // Lets the answer to that request arrive before the item is used, so the window must keep
        // working on the rally it was opened for.
        game.Run(1);
        game.ClickThrough("MarchBoostPanel/useButton");
        game.Run(1);

        long arrival = 0;
        // The arrival is read from the server after the item was used, so the label is held
        // against what really happened and not against a computed gain.
        game.Visit(leader, player => arrival = player.GetRallyMarch()!.StageCompleteTime);
        AwaitTime("MarchBoostPanel/timeRemainingLabel", arrival);
        Assert.Empty(game.Errors);
    }

    /// <summary>Opens the list with the rally of an ally that is on its way, and tells who leads it.</summary>
    private long WatchMarchingRally()
    {
        Rally? marching = null;
        // The condition also stores the rally it finds, so the one returned is the one that passed
        // the check. The list itself may be null until it has been fetched.
        game.Until(
            () => (marching = Player.Controller!.GetRallyCache()!.GetRallies()?.Find(one =>
                one.GetOwnerUid() != Player.UniqueId && one.GetMarch()?.Stage == MarchStage.Marching && one.GetTimeRemaining() > 90)) != null,
            frame: 1);
        Open<RalliesOverviewPanel>();
        // Switches from the gathering rallies to those under way, and reloads so that the list
        // does not show an earlier state.
        UIController.Window<RalliesOverviewPanel>()!.DisplayRallies(RalliesOverviewPanel.PanelState.Deployed, forceReload: true);
        game.Until(() => game.IsShown("ComponentPanelDeployedRally"));
        return marching!.GetOwnerUid();
    }

    /// <summary>Windows count each second, and may have done so just before an answer.</summary>
    private void AwaitTime(string label, long arrival) => game.Until(
        () => game.Text(label) == TimeUtils.GetTimeDurationText(arrival - TimerManager.GetServerTimeSeconds()));

    /// <summary>A rally of an ally that still gathers.</summary>
    private Rally AwaitCall()
    {
        Rally? called = null;
        // Keeps the rally found in the last check. It may leave at any time, so callers should
        // send their troops without delay.
        game.Until(
            () => (called = Player.Controller!.GetRallyCache()!.GetRallies()?.Find(one =>
                one.GetOwnerUid() != Player.UniqueId && one.GetState() == Rally.RallyState.Briefing)) != null,
            frame: 1);
        return called!;
    }

    private static void Open<T>()
        where T : WindowPanel => ActivityManager.NewActivity(UIController.Window<T>()!, false);

    /// <summary>
    /// Chooses an enemy on the map, and calls the alliance for a quarter of an hour. One's own troops join at the next click.
    /// </summary>
    private void CallRally()
    {
        // The clicks that follow need the calling window, which opens from the action run at the
        // end of ChooseTarget.
        ChooseTarget();
        game.ClickThrough("radioButtons[2]", "createButton", "NotificationBoxButton[2]/button", "MarchDeployContentPanel/deployButton");
    }

    /// <summary>
    /// Stops at the window for calling, with nothing confirmed, so that each test picks its own
    /// waiting time and its own answer to the question.
    /// </summary>
    private void ChooseTarget()
    {
        HudStateManager.Get()!.ShowWorld();
        long realm = Player.GetRealmUid();
        // Takes the first place with units and throws if there is none. The order of FindPlaces
        // decides which one it is.
        Location enemy = game.FindPlaces(one => one.HasUnits()).First();
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        var target = new WorldTarget(realm, new RealmVector(enemy.X, enemy.Y), March: null);
        // The rally action is run only when the map knows what stands on the tile.
        game.Until(() => target.Location != null);
        WorldActions.Run(WorldActionType.Rally, target);
    }
}
