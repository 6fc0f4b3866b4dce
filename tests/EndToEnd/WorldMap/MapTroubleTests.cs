/*
 * Plays on the world map while things change beneath the player: cities move, marches turn back,
 * targets vanish and the link breaks. InitializeAsync opens the map and waits for cities, on which
 * the helpers depend. Tests usually change the server through game.Server.Change or game.Visit,
 * then wait with game.Until for the client to show it. Some advance the clock or cut the link to
 * set the two apart on purpose, and several end with AssertInStep.
 */
using Solvane.LocalServer;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What changes while the player looks at the map or sends a march.</summary>
public sealed class MapTroubleTests : PlayedTests
{
    /// <summary>
    /// Looked up anew at each use, so a wait on it sees fresh data. It covers the grid around the
    /// player's own city, so a place asked for must lie in that grid.
    /// </summary>
    private static RealmGridData Grid =>
        RealmController.Get()!.GetRealmCache(Player.GetRealmUid(), autoRequestRealm: true).GetGridDataFromTile(Home.X, Home.Y)!;

    /// <summary>
    /// Yields nothing while there is no map, so it can be used in a wait before the map exists.
    /// </summary>
    private static IEnumerable<CityCanvas> Cities =>
        WorldMapController.Get()?.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects).OfType<CityCanvas>() ?? [];

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.Run(0.5f);
        HudStateManager.Get()!.ShowWorld();
        // More than two cities means that there are others besides the player's own for
        // FindNeighbour to choose from.
        game.Until(() => Cities.Count() > 2);
    }

    /// <summary>Over a slow link each question takes its time.</summary>
    [Fact]
    public void What_stands_around_is_asked_for_before_landmarks_and_rallies()
    {
        HudStateManager.Get()!.ShowCity();
        game.Until(() => HudStateManager.GetHudState() == HudState.PlayerBase);
        // Gives requests from the first visit to the map time to be sent before the listening
        // starts, as they would spoil the order.
        game.Run(3);
        var asked = new List<string>();
        // Attached after the return to the city and before the map is shown again, so the first
        // entry is the first question of this visit.
        GameManager.Instance.GetNetworkHandler().CommandHandler.SendRequestEvent +=
            (request, _) => asked.Add(((NetCommandRequest)request!).NetCommand.Command);
        HudStateManager.Get()!.ShowWorld();
        // The landmarks' question marks the end of the wait. By then the list holds whatever was
        // asked before it.
        game.Until(() => asked.Contains("/realm/securable"));
        Assert.Equal("/realm/grid", asked[0]);
    }

    /// <summary>The first look at the map builds it, which takes a moment.</summary>
    [Fact]
    public void What_opens_by_itself_while_the_map_is_built_stays_open()
    {
        // The map was already built during the setup, so the game is started again to get a first
        // look.
        game.Restart();
        game.EnterCity();
        game.Run(1);
        HudStateManager.Get()!.ShowWorld();
        // Shows that the change of view is still under way. The window opened next thus falls into
        // the gap the test is about.
        Assert.Equal(HudState.PlayerBase, HudStateManager.GetHudState());
        UIController.ShowWhenFree<SettingsPanel>();
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
        // The window could also be closed shortly after the view has changed, hence two more
        // seconds.
        game.Run(2);
        Assert.True(game.IsShown(nameof(SettingsPanel)));
    }

    [Fact]
    public void A_city_that_moved_while_the_link_was_lost_is_shown_once()
    {
        // The numbers are copied before the move, since the City may take on its new place later.
        City neighbour = FindNeighbour();
        (int oldX, int oldY) = (neighbour.X, neighbour.Y);
        // The link is cut before the move, so the client has to learn of it on reconnecting.
        game.CutLink();
        (int x, int y) = Move(neighbour);
        game.Until(() => Cities.Any(one => (one.GetX(), one.GetY()) == (x, y)));
        Assert.DoesNotContain(Cities, one => (one.GetX(), one.GetY()) == (oldX, oldY));
    }

    [Fact]
    public void The_capital_is_known_again_after_the_link_was_lost()
    {
        game.Until(() => SecurableController.Get()?.GetCapitalLandmark() != null);
        Location known = SecurableController.Get()!.GetCapitalLandmark()!;
        game.CutLink();
        // Waits for another Location than the one noted, so that the one left over from before the
        // cut does not end the wait.
        game.Until(() => SecurableController.Get()!.GetCapitalLandmark() is { } now && now != known);
        Assert.Equal((Player.GetRealmUid(), known.X, known.Y), (known.Realm, 233, 278));
    }

    [Fact]
    public void The_card_of_a_march_follows_it_while_the_link_is_lost()
    {
        long neighbour = FindNeighbour().Owner!.UniqueId;
        (int, int) field = FindNearest(place => place.IsResourceTile());
        // Sent on the server in the neighbour's name, so the client learns of the march as it
        // would of any stranger's.
        Assert.True(game.Server.Change(store =>
            NeighbourMarch.Send(game.Server.World, store, neighbour, field, MarchIntent.Gather, _ => 100)));
        game.Until(() => WorldMapController.Get()!.MarchController.GetMarch(neighbour, 1)?.HasWorldObject() == true);
        // This March is held on to. The wait for its return below ends when the same object is
        // updated, not when a new one takes its place.
        March march = WorldMapController.Get()!.MarchController.GetMarch(neighbour, 1)!.March;
        WorldMapController.Get()!.SnapToMarch(march);
        game.Until(() => game.IsShown("MarchInfoPanel"));

        game.CutLink();
        // The recall happens on the server while the link is down, so no message about it can
        // reach the card directly.
        game.Visit(neighbour, player => player.marches[0].Recall());
        game.Until(() => march.Stage == MarchStage.Returning);
        game.Run(0.1f);
        Assert.Equal(LanguageContext.GetText("returning_deployment_text"), game.Text("marchStatusText"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_fights_for_the_capital_is_seen_there_and_holds_a_tile_alone(bool isLinkLost)
    {
        (long realm, long own) = (Player.GetRealmUid(), Player.GetAllianceUid());
        var capital = new WorldTarget(realm, new RealmVector(233, 278), March: null);
        WorldMapController.Get()!.SnapToTile(233, 278);
        // The target has no mothership until the map around it has been loaded, and the action
        // below needs one.
        game.Until(() => capital.Mothership != null);
        WorldActions.Run(WorldActionType.Mothership, capital);
        game.ClickThrough("WonderContestedPanel/secureButton");
        game.Compose();
        // Nobody can land on the citadel itself.
        Assert.Equal("(231, 276)", game.Text("endPlace/coordinates"));
        ActivityManager.Close(false);

        // The player's march is made ready for (235, 278) but not sent, which leaves time for an
        // ally to take that tile.
        Compose(MarchIntent.Secure, (235, 278));
        (long ally, long rival) = (0, 0);
        game.Server.Change(store =>
        {
            // Neighbours in an alliance are sorted by whether it is the player's own: true holds
            // allies, false holds rivals. There must be at least one of either, or First throws.
            ILookup<bool, long> neighbours = store.Documents.ReadAll("player")
                .Where(one => Neighbours.IsNeighbour(one.Id) && one.Document["alliance"].GetLong(warn: false) > 0)
                .ToLookup(one => one.Document["alliance"].GetLong(warn: false) == own, one => one.Id);
            (ally, rival) = (neighbours[true].First(), neighbours[false].First());
            // The ally takes the very tile the player has chosen, and the rival takes one on the
            // other side.
            foreach ((long sender, int x) in new[] { (ally, 235), (rival, 231) })
            {
                game.Server.World.Visit(store, sender, one =>
                {
                    Assert.True(AlliedMarch.Plan(store, one, AlliedMarch.Muster(one, x, 278, MarchIntent.Secure, 50), seconds: 0));
                });
            }
        });
        // The deploy button is pressed once the client knows of both marches, so here the choice
        // of another tile can rest on what the client sees.
        game.Until(() => AllianceUtils.GetMotherShipContestingMarches(capital.Mothership!, capital.Grid!).Count == 2, frame: 1);
        game.Click("MarchConfirmContentPanel/deployButton");
        game.Until(() => !ActivityManager.HasActivity());
        // The tile belongs to the ally now, so the player's latest march must have been led
        // elsewhere.
        Assert.NotEqual((235, 278), (Player.marches[^1].DestinationX, Player.marches[^1].DestinationY));
        game.AssertInStep();

        WorldMapController.Get()!.SnapToTile(233, 278);
        WorldActions.Run(WorldActionType.Mothership, capital);
        game.Until(() => game.IsShown("WonderContestedPanel"));
        Assert.Equal(("1", "1"),
            (game.Text("ScrollElementWonderContender[1]/dropshipQuantity"), game.Text("ScrollElementWonderContender[2]/dropshipQuantity")));

        // With the link lost, the ally's march ends as well, unseen by the client, so even the
        // first entry has to go. Otherwise the rival's march alone ends and the second entry goes.
        if (isLinkLost)
        {
            game.CutLink();
            game.Visit(ally, player => player.marches[^1].Destroy());
        }

        game.Visit(rival, player => player.marches[^1].Destroy());
        game.Until(() => !game.IsShown($"ScrollElementWonderContender[{(isLinkLost ? 1 : 2)}]"));
    }

    [Fact]
    public void Allies_who_set_out_for_the_capital_in_the_same_moment_get_a_tile_each()
    {
        long ally = FindNeighbour().Owner!.UniqueId;
        WorldMapController.Get()!.SnapToTile(233, 278);
        game.Until(() => new WorldTarget(Player.GetRealmUid(), new RealmVector(233, 278), March: null).Mothership != null);
        Compose(MarchIntent.Secure, (235, 278));
        // Done after the player's march was composed for the same tile, and followed at once by
        // the click. This is what makes the two collide.
        game.Visit(ally, player =>
        {
            March march = March.Create(player.GetHome(), player, 235, 278, MarchIntent.Secure);
            // The units are added before the march is handed to the player, so it is complete when
            // it sets out.
            march.AddUnits([Unit.Create("tier_1_light_infantry", player.UniqueId, 10)!]);
            player.AddMarch(march);
        });

        // The game has not heard of the other march yet.
        game.Click("MarchConfirmContentPanel/deployButton");
        game.Until(() => !ActivityManager.HasActivity());

        // The client could not know that the tile was taken, so the other destination has to come
        // from the server's answer.
        Assert.NotEqual((235, 278), (Player.marches[^1].DestinationX, Player.marches[^1].DestinationY));
        game.AssertInStep();
    }

    [Fact]
    public void The_ships_of_others_are_seen_as_what_they_are()
    {
        long neighbour = FindNeighbour().Owner!.UniqueId;
        (int, int) camp = FindNearest(place => place.IsUnitTile());
        // The ship must belong to the neighbour before the march is sent, or the march could not
        // carry it.
        game.Visit(neighbour, player => player.AddCarrier(MoldManager.Get()!.FindMold<CarrierMold>("combat")!, level: 3));
        Assert.True(game.Server.Change(store =>
            NeighbourMarch.Send(game.Server.World, store, neighbour, camp, MarchIntent.AttackNpc, _ => 100)));
        game.Until(() => WorldMapController.Get()!.MarchController.GetMarch(neighbour, 1)?.HasWorldObject() == true);
        List<SpriteRenderer> pictures = [];
        ((WorldMapMarch)WorldMapController.Get()!.MarchController.GetMarch(neighbour, 1)!).GetDropShip()!.Object.GetAll(pictures);
        // The picture's name must carry both the level, 3, and the kind, combat, given to the ship
        // above.
        Assert.Contains(pictures, one => one.Sprite?.Name.StartsWith("dropship_3_combat", StringComparison.Ordinal) == true);
    }

    [Fact]
    public void What_can_be_done_on_a_tile_changes_when_its_city_leaves()
    {
        City neighbour = FindNeighbour();
        WorldSelectionController.GetSelectionController()!.selection.SelectTile(
            new RealmVector(neighbour.X, neighbour.Y), null, force: false);
        game.Run(0.5f);
        // Attack must be on offer first, or its absence later would prove nothing.
        Assert.Contains(WorldActionType.Attack, Offered());
        Move(neighbour);
        game.Until(() => !Offered().Contains(WorldActionType.Attack));
        // A panel that lost its buttons altogether would also satisfy the wait, so something must
        // still be offered for the empty tile.
        Assert.NotEmpty(Offered());
    }

    [Fact]
    public void A_neighbour_who_joins_an_alliance_stays_in_it()
    {
        City neighbour = FindNeighbour();
        // Any alliance will do, so the first player document with an id above 0 supplies one.
        long alliance = game.Server.Change(store => store.Documents.ReadAll("player")
            .Select(one => one.Document["alliance"].GetLong(warn: false)).First(one => one > 0));
        game.Visit(neighbour.Owner!.UniqueId, player =>
        {
            player.allianceUID.SetUniqueId(alliance);
            player.GetHome()!.Health--;
        });
        // Read from the grid's data for the tile, not from the City found earlier, so the change
        // must have reached the map's own store.
        game.Until(() => Grid.GetRealmCityAt(neighbour.X, neighbour.Y)!.player.GetAllianceUid() == alliance);
    }

    [Fact]
    public void A_march_called_back_in_the_second_of_its_arrival_needs_no_item()
    {
        March march = game.March(MarchIntent.Gather, FindNearest(place => place.IsResourceTile()), units: 10);
        int items = Player.Inventory.Quantity("march_recall");
        // The client has not heard of the arrival yet, as it stands still.
        game.Clock.Advance(TimeSpan.FromSeconds(march.GetStageTimeRemaining() + 1));
        Assert.Equal((int)MarchStage.Interacting, game.Server.GetPlayer(Player.UniqueId)["marches"]![0]!["stage"].GetInt());
        Assert.Equal(MarchStage.Marching, march.Stage);

        game.Run(new RecallMarchTask(march, ActionLocation.March));
        game.Run(2);
        // The client believed the march was under way, where a recall costs an item, yet the count
        // must not change.
        Assert.Equal((MarchStage.Returning, items), (march.Stage, Player.Inventory.Quantity("march_recall")));
        game.AssertInStep();
    }

    [Fact]
    public void The_window_that_calls_a_march_back_follows_it()
    {
        March march = game.March(MarchIntent.Gather, FindNearest(place => place.IsResourceTile()), units: 10);
        UIController.Show<RecallConfirmPanel>(window => window.Init(march));
        game.Until(() => game.IsShown("recallButton"));
        // Time passes in steps of a quarter second until the march arrives and the other button
        // replaces the first in the window that is already open.
        game.Until(() => game.IsShown("locationRecallButton"), frame: 0.25f);
        Assert.False(game.IsShown("recallButton"));
        // No button is pressed here. The window must close by itself once the march is on its way
        // home.
        game.Until(() => !ActivityManager.HasActivity(), frame: 0.25f);
        Assert.Equal(MarchStage.Returning, march.Stage);
    }

    [Fact]
    public void Whoever_is_attacked_can_call_a_march_back_for_nothing()
    {
        March march = game.March(MarchIntent.Gather, FindNearest(place => place.IsResourceTile()), units: 10);
        UIController.Show<RecallConfirmPanel>(window => window.Init(march));
        game.Until(() => game.IsShown("recallButton"));
        // Counted before the attack, so that the free recall can be told from a paid one.
        int items = Player.Inventory.Quantity("march_recall");

        // An attacker must be neither the player nor a friend. First throws if the map shows no
        // such city.
        long enemy = Cities.Select(one => one.GetCity()!.Owner!).First(one => one != Player && !Player.IsFriendlyWith(one)).UniqueId;
        (int, int) home = (Home.X, Home.Y);
        Assert.True(game.Server.Change(store =>
            NeighbourMarch.Send(game.Server.World, store, enemy, home, MarchIntent.AttackPlayerRaid, _ => 100)));
        // The window was opened before the attack, so it must change its offer while it is open.
        game.Until(() => game.IsShown("freeRecallButton"));
        game.Click("freeRecallButton");
        game.Until(() => march.Stage == MarchStage.Returning);
        Assert.Equal(items, Player.Inventory.Quantity("march_recall"));
        game.AssertInStep();
    }

    [Fact]
    public void Nothing_offers_to_call_back_the_chosen_march_when_it_is_on_its_way_home()
    {
        March march = game.March(MarchIntent.Gather, FindNearest(place => place.IsResourceTile()), units: 10);
        WorldMapController.Get()!.SnapToMarch(march);
        // Recall has to be offered first, so that the second wait sees it disappear.
        game.Until(() => Offered().Contains(WorldActionType.Recall));
        game.Run(new RecallMarchTask(march, ActionLocation.March));
        game.Until(() => !Offered().Contains(WorldActionType.Recall));
        // Boost must remain, which shows that the march is still chosen and that the panel was not
        // merely emptied.
        Assert.Contains(WorldActionType.Boost, Offered());
    }

    /// <summary>
    /// The first case clicks one second after the arrival over a link without delay. The second
    /// clicks one second before it, but the request needs three seconds and so reaches the server
    /// about two seconds after the arrival.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(1, 3)]
    public void An_attack_that_begins_closes_the_window_that_would_call_it_back(int secondsLeft, int secondsToServer)
    {
        March march = game.March(MarchIntent.AttackNpc, FindNearest(place => place.IsUnitTile()), units: 10);
        UIController.Show<RecallConfirmPanel>(window => window.Init(march));
        game.Until(() => game.IsShown("recallButton"));
        int items = Player.Inventory.Quantity("march_recall");
        // A negative secondsLeft moves the clock beyond the arrival: with 60 seconds remaining, -1
        // advances it by 61 and 1 by 59.
        game.Clock.Advance(TimeSpan.FromSeconds(march.GetStageTimeRemaining() - secondsLeft));
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.FromSeconds(secondsToServer), down: TimeSpan.Zero);
        game.Click("recallButton");
        game.Until(() => !game.IsShown("RecallConfirmPanel"));
        // The window must close quietly: an attack that has begun is no error to be shown, and no
        // item may be spent on it.
        Assert.False(game.IsShown("NotificationBox/messageText"));
        Assert.Equal(items, Player.Inventory.Quantity("march_recall"));
    }

    [Fact]
    public void A_target_that_vanishes_before_the_march_leaves_is_named_as_the_reason()
    {
        (int x, int y) = FindNearest(place => place.IsUnitTile());
        Compose(MarchIntent.AttackNpc, (x, y));
        long realm = Player.GetRealmUid();
        // The target is removed on the server after the march was composed, so the client still
        // offers to send it there.
        game.Server.Change(store =>
        {
            RealmMap map = game.Server.World.OpenMap(store);
            map.Remove(map.LocationAt(realm, x, y)!);
        });
        game.Click("MarchConfirmContentPanel/deployButton");
        game.Until(() => game.IsShown("noteText"));
        Assert.Contains(LanguageContext.GetText("location_mismatch_error"), game.Text("noteText"));
    }

    [Fact]
    public void Nobody_leaves_the_window_while_a_march_is_being_sent()
    {
        Compose(MarchIntent.Gather, FindNearest(place => place.IsResourceTile()));
        // Set before the click, so that the order to deploy is still unanswered when Escape is
        // pressed.
        game.Server.Switches.RepliesToLose = 1;
        game.Click("MarchConfirmContentPanel/deployButton");
        game.Press(KeyCode.Escape);
        game.CutLink();
        Assert.True(game.IsShown("MarchConfirmContentPanel"));
        // The lost reply must lead to exactly one march. An order carried out twice would leave
        // two, and the wait would not end.
        game.Until(() => Player.marches.Count == 1);
        game.Until(() => !ActivityManager.HasActivity());
        game.AssertInStep();
    }

    /// <summary>
    /// Nearness is the sum of both distances: from (100, 100), a city at (103, 101) is 4 away and
    /// comes before one at (100, 105), which is 5 away. Some other player's city must be on the
    /// map.
    /// </summary>
    private static City FindNeighbour() => Cities.Select(one => one.GetCity()!).Where(one => one.Owner != Player)
        .MinBy(one => Math.Abs(one.X - Home.X) + Math.Abs(one.Y - Home.Y))!;

    /// <summary>
    /// Takes the first match of FindPlaces, so that method's order decides what is nearest. It
    /// throws if there is no match.
    /// </summary>
    private (int X, int Y) FindNearest(Func<Location, bool> isWanted)
    {
        Location found = game.FindPlaces(isWanted).First();
        return (found.X, found.Y);
    }

    /// <summary>
    /// Inactive buttons are left out, so the result is what the player could press now. The
    /// selection panel must exist.
    /// </summary>
    private static WorldActionType[] Offered()
    {
        List<WorldActionButton> buttons = [];
        WorldSelectionController.GetWorldSelectionPanel()!.Object.GetAll(buttons, inactive: false);
        return [.. buttons.Select(one => one.actionType)];
    }

    /// <summary>Goes through the windows up to the last one.</summary>
    private void Compose(MarchIntent intent, (int X, int Y) tile)
    {
        // Opened without animation, so that game.Compose can go on at once. The march is not sent
        // until the test presses the deploy button.
        MarchUIUtils.OpenMarchUI(
            new StagingMarch(Player.GetRealmUid(), new RealmVector(tile.X, tile.Y), intent, (Player?)null), animate: false);
        game.Compose();
    }

    /// <summary>
    /// Moves the city on the server alone and leaves it to the client to find out. The search
    /// starts one tile across and five up from the player's city, and the free place found may
    /// differ from that, so callers must use the returned one.
    /// </summary>
    private (int X, int Y) Move(City city)
    {
        (long realm, int x, int y) = (Player.GetRealmUid(), Home.X + 1, Home.Y + 5);
        (x, y) = game.Server.Change(store => game.Server.World.OpenMap(store).FindFree(realm, x, y)!.Value);
        game.Visit(city.Owner!.UniqueId, player => (player.GetHome()!.X, player.GetHome()!.Y) = (x, y));
        return (x, y);
    }
}
