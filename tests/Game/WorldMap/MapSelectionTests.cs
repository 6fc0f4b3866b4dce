/*
 * Plays on the world map around the player's home at X, Y in realm 1 and checks what can be
 * selected, what the panels tell and which actions are refused or questioned. Know fills the realm
 * cache from JSON, and AddMarch sends a march of the player's. Tap then clicks on a tile, or
 * WorldActions.Run starts an action without a tap, and the test reads the labels by name. Panels
 * that are open must also follow later changes, so many tests alter the data and let time run
 * without tapping again.
 */
namespace Solvane.Game.Tests.WorldMap;

/// <summary>What taps on the map select, and what is told of it.</summary>
public sealed class MapSelectionTests : IDisposable
{
    /// <summary>
    /// The player's home. Much of the JSON below writes its coordinates out as plain numbers near
    /// 300, 320, so this tile cannot be moved by itself.
    /// </summary>
    private const int X = 300;
    private const int Y = 320;
    /// <summary>
    /// The tile at which the JSON places the silo. Tiles beside it belong to the silo as well, such
    /// as the one at SiloX - 1.
    /// </summary>
    private const int SiloX = 301;
    private const int SiloY = 327;
    /// <summary>
    /// So far ahead of Session.Now that whatever ends then is still going on when a test looks.
    /// Some of the JSON writes the same number out.
    /// </summary>
    private const long Later = 9999999999;

    private readonly TestGame game = NewCity.Open();
    /// <summary>
    /// An empty object that Tap moves to the wanted point, because Click finds its target by the
    /// name of an object.
    /// </summary>
    private readonly SceneObject finger;

    public MapSelectionTests()
    {
        game.Player.HomeRealm = 1;
        // The panel of the own city is expected to show this name.
        game.Player.Name = "Ysolde";
        OpenMap.Visit(game, X, Y);
        finger = new SceneObject("finger");
    }

    private static WorldMapController Map => WorldMapController.Get()!;

    private static WorldMapSelection Selection => WorldSelectionController.GetSelectionController()!.selection;

    private RealmCache Cache => game.Session.Realms!.GetRealmCache(1, autoRequestRealm: false);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_place_is_told_of_in_its_own_way()
    {
        // The first text is a player, who brings three cities along; the others are places without
        // an owner.
        Know(
            """
            { "uid": 7, "name": "Mira", "alliance": 6, "_alliance_tag": "FOE", "_network_power": 1200000, "title": { "subtype": "medic", "stats": [{ "modifier": 0.1 }] },
              "cities": [{ "subtype": "home", "uid": 7, "x": 302, "y": 320 }, { "subtype": "outpost", "uid": 8, "x": 304, "y": 320, "structures": [{ "subtype": "outpost_strategic", "uid": 1, "level": 3 }] },
                { "subtype": "home", "uid": 9, "x": 306, "y": 320, "capturable": "ashen_spire" }] }
            """,
            """{ "subtype": "farm_3", "x": 300, "y": 322, "currencies": [{ "subtype": "currency4", "quantity": 30000 }], "currencies_per_hour": [{ "subtype": "currency4", "quantity": 1000 }] }""",
            """{ "subtype": "neutronium", "x": 304, "y": 322, "currencies": [{ "subtype": "currency7", "quantity": 20000 }], "currencies_per_hour": [{ "subtype": "currency7", "quantity": 400 }] }""",
            """{ "subtype": "scavengers_sector_5", "x": 300, "y": 318, "units": [{ "subtype": "tier_1_light_infantry", "quantity": 1 }] }""",
            """{ "subtype": "invader_3", "x": 302, "y": 322, "monster_health": 50 }""",
            """{ "subtype": "missile_silo", "x": 301, "y": 327 }""");

        // Each tile is paired with the panel that must open, a label in it and the text of that
        // label. The neutronium has 400 an hour in its data but is told as 1.2K, three times as
        // much, so the rate is not simply copied for all resources.
        var told = new Dictionary<(int X, int Y), string[]>
        {
            [(X, Y)] = ["TileInfoPanelCity", "title", "Ysolde"],
            [(302, 320)] = ["TileInfoPanelCity", "allianceTag", "[ FOE ]"],
            [(304, 320)] = ["TileInfoPanelCity", "kind", "Outpost - Level 3"],
            [(306, 320)] = ["TileInfoPanelCity", "kind", "Ashen Spire"],
            [(300, 322)] = ["TileInfoPanelResource", "gatherRate", "1K/h"],
            [(304, 322)] = ["TileInfoPanelResource", "gatherRate", "1.2K/h"],
            [(300, 318)] = ["TileInfoPanelActivity", "title", "Scavengers"],
            [(302, 322)] = ["TileInfoPanelActivity", "locationName", "Hunt it with your hero."],
            [(302, 324)] = ["TileInfoPanel", "title", "Open land"],
            [(SiloX - 1, SiloY)] = ["TileInfoPanelSilo", "title", "Central Silo"],
        };
        foreach (((int x, int y), string[] expected) in told)
        {
            Tap(x, y);
            Assert.Equal(expected[2], game.Text($"{expected[0]}/{expected[1]}"));
            Assert.Equal($"[{x}, {y}]", game.Text($"{expected[0]}/location"));
            // What stands on a tile would hide a mark that lies on the ground.
            bool isOpenLand = expected[2] == "Open land";
            Assert.Equal((isOpenLand, !isOpenLand), (game.IsShown("TileMark"), game.IsShown("PlaceMark")));
        }

        Tap(302, 324);
        // Woods and the shore lie on the ground.
        TileSelectionResources resources = ResourceManager.GetTileInfoPanelResources();
        Assert.True(game.Find("TileMark").Transform.Position.Y
            > Math.Max(game.Find("edgeFade").Transform.Position.Y, resources.woodsChunkTemplate.Transform.Position.Y));
        // A farm appears on the chosen tile without a new tap, so the mark has to change from the
        // ground to the place by itself.
        Know("""{ "uid": 7 }""", """{ "subtype": "farm_3", "x": 302, "y": 324 }""");
        Assert.Equal((false, true), (game.IsShown("TileMark"), game.IsShown("PlaceMark")));

        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_camp_tells_when_the_players_attack_arrives_and_what_it_carries()
    {
        Know(
            """{ "uid": 7, "name": "Mira" }""",
            """{ "subtype": "scavengers_sector_5", "x": 302, "y": 318, "units": [{ "subtype": "tier_1_light_infantry", "quantity": 1 }] }""");
        Tap(X + 2, Y - 2);
        // Without a march on its way the camp's panel must leave this part out, or the next check
        // would prove nothing.
        Assert.False(game.IsShown("outgoingAttack"));
        // AddMarch lets the stage end 100 seconds from now, which is the "1m 40s" expected below.
        AddMarch(stage: 1, X - 8, Y - 2, X + 2, Y - 2, (int)MarchIntent.AttackNpc);
        Tap(X + 2, Y - 2);
        Assert.Equal("1m 40s", game.Text("outgoingAttack/marchTimeRemaining"));
        // Nothing of it lies behind the bar with what can be done. The camera looks straight down, so up on the screen is Z.
        Assert.True(game.Corners("marchReportButton")[0].Z >= game.Corners("worldTilePanel/bar")[2].Z);
        // The goods are put straight into the march, before the report is opened that has to list
        // them.
        game.Player.marches[0].currencies.Add(Currency.Create("currency4", 1500)!);
        game.Click("marchReportButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("DeploymentTroopInformationPanel"));
        Assert.Equal("1,500", game.Text("DeploymentTroopInformationPanel/unitQuantity"));
        // The march ends while its panel is open, and nobody closes the panel: it has to go by
        // itself.
        game.Player.marches[0].Complete(playSound: false, skipOwnedCheck: false);
        game.Run(0.5f);
        Assert.False(game.IsShown("DeploymentTroopInformationPanel"));
    }

    [Fact]
    public void What_becomes_possible_is_offered_for_what_is_chosen_already()
    {
        // The number, the alliance and the rank are three separate settings. The ally in the JSON
        // below has the same alliance 5.
        game.Player.allianceUID.SetUniqueId(5);
        game.Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 5 }""");
        game.Player.AllianceRank = AllianceRank.GetRankBySubtype("leader");
        Know(
            """{ "uid": 7, "name": "Mira", "alliance": 5, "cities": [{ "subtype": "home", "uid": 7, "x": 302, "y": 320 }] }""",
            """{ "subtype": "scavengers_sector_5", "x": 300, "y": 318, "units": [{ "subtype": "tier_1_light_infantry", "quantity": 1 }] }""");
        // At level 0 the war room does not allow a rally yet. LevelUp makes it level 1, and the
        // button must then appear for the camp that is already chosen.
        var room = (Structure)game.Session.Read<StructureMold>("""{ "subtype": "war_room", "uid": 40, "level": 0 }""");
        game.Home().AddStructure(room);
        Tap(X, Y - 2);
        Assert.False(game.IsShown("Rally"));
        room.LevelUp(wasInstant: false, upgrading: true);
        game.Run(0.2f);
        Assert.True(game.IsShown("Rally"));

        // The ally's city is chosen before any rally is known, so there is nothing to join.
        Tap(X + 2, Y);
        Assert.False(game.IsShown("RallyJoin"));
        // The same ally once more, now with a war room whose rally starts in 300 seconds. It goes
        // only into the rally cache below, not onto the map, so the button has to follow that
        // cache.
        var caller = (Player)game.Session.Read<PlayerMold>($$"""
            { "uid": 7, "name": "Mira", "alliance": 5, "cities": [{ "subtype": "home", "uid": 7, "x": 302, "y": 320,
              "structures": [{ "subtype": "war_room", "uid": 41, "level": 1, "rally_start_ts": {{game.Session.Now + 300}} }] }] }
            """);
        game.Player.Controller!.GetRallyCache()!.AddCreatedRally(
            new Rally(caller.Name, caller.PlayerIcon, 1, caller.GetHome()!.structures[0], null));
        game.Run(0.2f);
        Assert.True(game.IsShown("RallyJoin"));

        // Somebody without an alliance now stands on the same tile, under a shield that ends in 5
        // seconds. Waiting 6 takes the clock past it, and scouting must be offered without another
        // tap.
        Know($$"""
            { "uid": 8, "name": "Odalys", "cities": [{ "subtype": "home", "uid": 8, "x": 302, "y": 320, "shield_until_ts": {{game.Session.Now + 5}} }] }
            """);
        Tap(X + 2, Y);
        Assert.False(game.IsShown("Scout"));
        game.Wait(6);
        Assert.True(game.IsShown("Scout"));
    }

    [Fact]
    public void A_shipment_is_as_heavy_as_its_goods()
    {
        AddMarch(stage: 1, X - 8, Y - 2, X, Y - 2, (int)MarchIntent.Delivery);
        March shipment = game.Player.marches[0];
        // Both goods count for the load: 1,500 and 500 make 2,000, which is shortened to "2K".
        shipment.currencies.AddRange([Currency.Create("currency4", 1500)!, Currency.Create("currency5", 500)!]);
        TestGame.Make<DeploymentTroopInformationPanel>().Init(shipment);
        game.Show<DeploymentTroopInformationPanel>();
        Assert.Equal("2K", game.Text("loadLabel"));
    }

    [Fact]
    public void What_is_told_of_a_tile_at_the_edge_stands_beside_the_buttons_of_the_hud()
    {
        Know("""{ "uid": 7, "name": "Mira" }""");
        // Four more in X and four fewer in Y lead straight to the right, by (4 + 4) * 50 = 400,
        // and not at all up or down the screen.
        Tap(X + 4, Y - 4);
        game.Run(3);

        var told = (UIRect)game.Find("TileInfoPanel").Transform;
        // The position is that of the panel's middle, so half its width is added to get the right
        // edge. This edge may go no further than 31% of the canvas width.
        float right = told.AnchoredPosition.X + (told.Rect.Width / 2);
        Assert.InRange(right, 0, 0.31f * CoreCanvasScene.Current!.GetCanvas().Size.X);
    }

    [Fact]
    public void Whichever_part_of_a_silo_is_touched_what_is_told_of_it_stands_in_the_same_place()
    {
        Know("""{ "uid": 7, "name": "Mira" }""", """{ "subtype": "missile_silo", "x": 301, "y": 327 }""");

        // Adding the same number to both coordinates goes straight up the screen, to another tile
        // of the same silo. The three seconds let the panel come to rest before its place is read.
        Vector2 PlaceWhenTouched(int above)
        {
            Selection.SelectTile(new RealmVector(SiloX + above, SiloY + above), null, force: false);
            game.Run(3);
            return ((UIRect)game.Find("TileInfoPanelSilo").Transform).AnchoredPosition;
        }

        Assert.Equal(PlaceWhenTouched(above: 0), PlaceWhenTouched(above: 1));
    }

    /// <summary>Whose the land is, where somebody looks at it, and what kind of panel tells of it.</summary>
    [Theory]
    [InlineData(6, 1, TileInfoPanelType.Tagged)]
    [InlineData(6, 2, TileInfoPanelType.Tagged)]
    [InlineData(0, 1, TileInfoPanelType.Basic)]
    [InlineData(0, 2, TileInfoPanelType.OtherRegion)]
    public void Land_is_told_of_by_its_alliance_or_its_region(long alliance, long realm, TileInfoPanelType expected)
    {
        // The data is built here and not by Know, since the realm varies and the land needs
        // owners.
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(X, Y);
        var data = new RealmGridData(realm, grid.x, grid.y, requestTime: 0);
        data.SetPlayers([(Player)game.Session.Read<PlayerMold>("""{ "uid": 7, "name": "Mira", "alliance": 6, "_alliance_tag": "FOE" }""")]);
        // The chunk wants one entry for each tile of the grid, GridSize times GridSize in number.
        // Land that nobody owns is null.
        data.SetTerritory(new TerritoryChunk(grid.x, grid.y, [.. Enumerable.Range(0,
            SharedRealmDefines.GridSize * SharedRealmDefines.GridSize)
            .Select(_ => alliance > 0 ? new TerritoryTile(alliance, friendly: false, supply: false) : null)]));
        game.Session.Realms!.GetRealmCache(realm, autoRequestRealm: false).UpdateGridData(data);
        // A tile without a city is asked for, so the land alone decides. An alliance counts first,
        // in both realms; just for land without an owner does it matter that realm 2 is not the
        // player's.
        Assert.Equal(expected, WorldTooltipController.GetPanelType(new WorldTarget(realm, new RealmVector(X + 3, Y + 2), March: null)));
    }

    [Fact]
    public void The_own_city_tells_the_power_and_the_title_of_this_moment()
    {
        // The two numbers differ on purpose. The panel must show the 861 set last, not the 224.
        game.Player.NetworkPower = 224;
        game.Player.SetPower(861, PowerChangeSource.Default);
        Know("""{ "uid": 7, "name": "Mira", "cities": [{ "subtype": "home", "uid": 7, "x": 303, "y": 323 }] }""");
        Tap(X, Y);
        Assert.Equal("861", game.Text("TileInfoPanelCity/power"));

        // The title comes while the panel is already open. It is not tapped again, so the panel
        // has to find out within these 3.2 seconds.
        SharedTitleUtils.GrantTitleByAlliance(game.Player, "realm_leader", 5);
        game.Run(3.2f);
        Assert.True(game.IsShown("TileInfoPanelCity/titleName"));
    }

    [Fact]
    public void A_tap_takes_what_the_player_means()
    {
        // A tile reaches 25 up and down from its middle. The tap 32 above therefore lies on tile
        // 304, 324 and the one 33 below on 302, 322, and still both mean the city at 303, 323. A
        // tap in the middle of 302, 322 means that tile itself.
        Know("""{ "uid": 7, "name": "Mira", "cities": [{ "subtype": "home", "uid": 7, "x": 303, "y": 323 }] }""");

        // A city rises over the open land behind it, and its name lies on the land in front.
        Tap(303, 323, above: 32);
        Assert.Equal(new RealmVector(303, 323), Selection.GetSelection());
        Tap(303, 323, above: -33);
        Assert.Equal(new RealmVector(303, 323), Selection.GetSelection());
        Tap(302, 322);
        Assert.Equal(new RealmVector(302, 322), Selection.GetSelection());

        // A march flies over the player's own home.
        March march = AddMarch(stage: 1, X - 3, Y, X + 3, Y);
        // Half of the march's 200 seconds are over, so between 297 and 303 it is at 300 now, right
        // over the home. It comes without units, and these give it a power that can be told from
        // the player's.
        march.units.Add(Unit.Create("tier_1_light_infantry", game.Player.UniqueId, 40)!);
        Tap(X, Y);
        Assert.Equal(march, Selection.GetSelectedMarch());
        // How strong the march is, not the player.
        Assert.Equal($"{march.GetTotalPower()}", game.Text("MarchInfoPanel/power"));

        // One that is at work there stands for its tile.
        march.SetInteracting(game.Session.Now, Later);
        Tap(X + 3, Y);
        Assert.Equal(march, Selection.GetSelectedMarch());

        // Hills far from everything mean nothing.
        RealmVectorStruct hill = TileArea.Box(X, Y, 60, 60).First(tile => Terrain.IsBlocked(tile.x, tile.y)
            && TileArea.Box(tile.x, tile.y, 3, 3).All(one => Terrain.IsBlocked(one.x, one.y)));
        // The hill found may lie outside the view, so the map moves there before the tap.
        Map.SnapToTile(hill.x, hill.y);
        Tap(hill.x, hill.y);
        Assert.False(Selection.HasTileSelection());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_is_told_leaves_with_its_place_and_with_the_selection()
    {
        Know("""{ "uid": 7, "name": "Mira" }""", """{ "subtype": "invader_3", "x": 302, "y": 322, "monster_health": 50 }""");
        Tap(302, 322);
        Assert.True(game.IsShown("TileInfoPanelActivity"));

        // The place is taken out of the data behind the panel's back. No tap follows, so the panel
        // must notice within 3.2 seconds that its place is gone.
        Cache.GetGridDataFromTile(302, 322)!.GetLocations()!.Clear();
        game.Run(3.2f);
        Assert.False(game.IsShown("TileInfoPanelActivity"));

        Tap(X, Y);
        Assert.True(game.IsShown("ViewCity"));
        // A message that opens over the map ends the selection, and the bar with the actions and
        // the panel must go with it.
        NotificationBox.Show("", "");
        game.Run(0.5f);
        Assert.False(Selection.HasTileSelection());
        Assert.False(game.IsShown("ViewCity"));
        Assert.False(game.IsShown("TileInfoPanelCity"));
    }

    [Fact]
    public void A_march_is_let_go_of_when_it_arrives_even_if_that_second_is_skipped()
    {
        Know("""{ "uid": 7, "name": "Mira" }""");
        March march = AddMarch(stage: 1, X - 3, Y, X + 3, Y, intent: (int)MarchIntent.Hunt);
        Tap(X, Y);
        // While the march is still under way the selection has to last, so its loss later can only
        // come from the arrival.
        game.Run(1.5f);
        Assert.Equal(march, Selection.GetSelectedMarch());
        Assert.Contains("HUNT", game.Text("MarchInfoPanel/title"));
        // The march had 100 seconds left when it was made. The clock leaps 102 ahead, past the
        // end, so the map never sees the very second of the arrival.
        game.Session.Wait(102);
        game.Run(1.5f);
        Assert.False(Selection.HasMarchSelection());
        Assert.False(game.IsShown("MarchInfoPanel"));
    }

    [Fact]
    public void What_cannot_be_says_why()
    {
        Know(
            """
            { "uid": 7, "name": "Mira", "cities": [
              { "subtype": "home", "uid": 7, "x": 302, "y": 320, "shield_until_ts": 9999999999 }, { "subtype": "home", "uid": 8, "x": 304, "y": 320, "capturable": "ashen_spire" }] }
            """,
            """{ "subtype": "scavengers_sector_5", "x": 300, "y": 318, "units": [{ "subtype": "tier_1_light_infantry", "quantity": 1000000, "power": 1 }] }""");
        // Scouts may not leave before the next second, which is the "1 s" in the refusal below.
        game.Player.NextAllowedScoutTime = game.Session.Now + 1;
        // Attack and rally lead to the same consequence for this city, so both must ask with the
        // same words.
        const string Settling = "Whoever lives here holds Ashen Spire. If you destroy their city, yours takes its place, damaged and without shield or radar jammer. "
            + "Your bonus while you live there: + 5% Hero experience. Shall we attack?";
        // This march makes 303, 320 a place to which scouts are already on the way, and the next
        // one does the same for gatherers at 301, 322.
        AddMarch(stage: 1, X, Y, 303, Y, intent: 0);
        AddMarch(stage: 1, X, Y, 301, 322, (int)MarchIntent.Gather);
        // Where several reasons apply, one has to win. Scouting 303, 320 is also too early by a
        // second, yet the answer names the scouts already on their way; at 302, 320, where none
        // are, it names the waiting time.
        var refused = new (WorldActionType Action, int X, int Y, string Told)[]
        {
            (WorldActionType.Scout, 303, 320, "You already have scouts on the way there or back."),
            (WorldActionType.Scout, 302, 320, "Your scouts can leave again in 1 s."),
            (WorldActionType.Harvest, 301, 322, "Your troops are already on their way there."),
            (WorldActionType.Attack, 302, 320, "Nobody can attack this city at the moment."),
            (WorldActionType.Rally, 302, 320, "Nobody can attack this city at the moment."),
            (WorldActionType.Attack, 304, 320, Settling),
            (WorldActionType.Rally, 304, 320, Settling),
            (WorldActionType.Attack, 300, 318, "These enemies are dangerous. Shall we attack all the same?"),
            (WorldActionType.RallyJoin, 302, 320, "You need an alliance for this. Join one, or found your own."),
            (WorldActionType.NukeLaunch, 302, 320, "Your alliance must hold a silo whose missile is ready."),
            (WorldActionType.Invite, 302, 320, "This action is missing."),
        };
        foreach ((WorldActionType action, int x, int y, string told) in refused)
        {
            WorldActions.Run(action, new WorldTarget(1, new RealmVector(x, y), March: null));
            game.Run(0.5f);
            Assert.Equal(told, game.Text("messageText"));
            // The message has to be gone before the next action, or its text could be taken for
            // the next answer.
            ActivityManager.Close(false);
            game.Run(0.5f);
        }

        // At that very second scouts may leave.
        game.Player.NextAllowedScoutTime = game.Session.Now;
        // The limit equals Now, so this would be refused if the rule asked for a later moment
        // instead of the same one.
        WorldActions.Run(WorldActionType.Scout, new WorldTarget(1, new RealmVector(302, 320), March: null));
        game.Run(0.5f);
        Assert.True(game.IsShown("MarchConfirmContentPanel"));
    }

    /// <summary>
    /// The ally Mira lives at 302, 320. Aimed at her, the missile meets a shield; at 312 it is ten
    /// tiles away from her and hits nobody; at 304 it is two tiles away, near enough to hit her
    /// city, which has no shield in that case.
    /// </summary>
    [Theory]
    [InlineData(302, "\"shield_until_ts\": 9999999999", "The missile does nothing to this city.")]
    [InlineData(312, "\"shield_until_ts\": 9999999999", "There is nobody within two tiles")]
    [InlineData(304, "\"life\": 100", "The missile would also hit allies: Mira.")]
    public void A_missile_is_not_wasted_without_a_question(int x, string city, string question)
    {
        game.JoinAlliance(5, "leader");
        // The case supplies the shield or the life of the city as a piece of JSON. After two
        // dollar signs single braces belong to the JSON, and double ones hold values.
        Know($$"""
            { "uid": 7, "name": "Mira", "alliance": 5, "cities": [{ "subtype": "home", "uid": 7, "x": 302, "y": 320, {{city}} }] }
            """);
        // Alliance 5, the player's own, holds the silo, and one activation means that its missile
        // is ready.
        var silo = (Location)game.Session.Read<LocationMold>($$"""
            { "subtype": "missile_silo", "uid": 9, "x": {{SiloX}}, "y": {{SiloY}}, "expire_ts": {{Later}}, "activates": 1,
              "alliance_control": [{ "alliance": 5, "points": 1 }] }
            """);
        // The launch looks for a silo among those of the controller, so this one has to be entered
        // there before anything is asked.
        SecurableController.Get()!.GetSilos().Add(new WorldMapSilo(silo, 1));

        Ask();
        // An ally is quicker.
        silo.Activates = 0;
        // The second button agrees. Since the silo may have changed while the question was open,
        // the answer has to check it again, and here it must refuse.
        game.Click("NotificationBoxButton[2]/button");
        game.Run(0.5f);
        Assert.Equal("Your alliance must hold a silo whose missile is ready.", game.Text("messageText"));
        game.Click("NotificationBoxButton/button");
        game.Run(0.5f);

        silo.Activates = 1;
        Ask();
        // Asking alone uses nothing up. Only the consent below brings the number down to 0.
        Assert.Equal(1, silo.Activates);
        game.Click("NotificationBoxButton[2]/button");
        game.Run(0.5f);
        Assert.Equal(0, silo.Activates);

        // Whoever still aims has nothing to aim any more.
        HudStateManager.Get()!.ShowNuclearWorld(skipDelay: true);
        // The silo has no activation left after the launch. When this event tells of it, the HUD
        // must leave the aiming view by itself and return to the map.
        CorePlayerEvents.FireSecurableEvent(new SecurableEventArgs(SecurableEventType.AllianceControlUpdated, silo));
        game.Run(0.5f);
        Assert.Equal(HudState.WorldMap, HudStateManager.GetHudState());

        // Aims at the x of the case and checks the question by its beginning, since the text can
        // go on after that. The question stays open for the caller to answer.
        void Ask()
        {
            WorldActions.Run(WorldActionType.NukeLaunch, new WorldTarget(1, new RealmVector(x, 320), March: null));
            game.Run(0.5f);
            Assert.StartsWith(question, game.Text("messageText"), StringComparison.Ordinal);
        }
    }

    /// <summary>
    /// The pact is with alliance 6, so attack and rally both need a question there. Alliance 8 has
    /// no pact and is attacked without one.
    /// </summary>
    [Theory]
    [InlineData(WorldActionType.Attack, 6, true)]
    [InlineData(WorldActionType.Rally, 6, true)]
    [InlineData(WorldActionType.Attack, 8, false)]
    public void Nobody_breaks_a_pact_without_a_question(WorldActionType action, int alliance, bool isAsked)
    {
        game.JoinAlliance(5, "leader");
        // NetworkAlliance has to be there to take the pact, so the player joins first.
        game.Player.NetworkAlliance!.AddNapAlliance(6, "Salt Road", "SRD", 1, 0, 0);
        // The name contains markup on purpose. The question must show it escaped, or the name
        // could change the look of the text around it.
        Know($$"""
            { "uid": 7, "name": "<b>Mira", "alliance": {{alliance}}, "cities": [{ "subtype": "home", "uid": 7, "x": 302, "y": 320 }] }
            """);

        WorldActions.Run(action, new WorldTarget(1, new RealmVector(302, 320), March: null));
        game.Run(0.5f);

        Assert.Equal(isAsked, game.IsShown("NotificationBox"));
        if (isAsked)
        {
            string question = game.Text("messageText");
            Assert.StartsWith($"Your alliance has promised not to attack {Label.Escape("<b>Mira")}.", question, StringComparison.Ordinal);
            game.Click("NotificationBoxButton[2]/button");
            game.Run(0.5f);
        }

        // Asked or not, both ways must end alike: no question is left, and another panel is open.
        Assert.False(game.IsShown("NotificationBox"));
        Assert.NotNull(ActivityManager.GetCurrentPanel());
    }

    /// <summary>
    /// Player 7 lives on the tile, so revenge on 7 goes ahead without a message. Enemy 9 is not
    /// there any more, so a message must come instead of an attack on Mira.
    /// </summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(9, false)]
    public void Revenge_spares_whoever_lives_there_since_the_enemy_has_moved(long enemy, bool isEnemy)
    {
        Know("""{ "uid": 7, "name": "Mira", "cities": [{ "subtype": "home", "uid": 7, "x": 302, "y": 320 }] }""");

        Surroundings.Attack(302, 320, enemy);
        game.Run(3);

        Assert.Equal(!isEnemy, game.IsShown("NotificationBox"));
        // Something must be open in both cases, be it the message or the next panel. This rules
        // out that the call did nothing at all.
        Assert.NotNull(ActivityManager.GetCurrentPanel());
    }

    /// <summary>Others gather now where the enemy has been met.</summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(9, false)]
    public void Revenge_spares_whoever_works_on_the_field_since_the_enemy_has_gone(long enemy, bool isEnemy)
    {
        // Nobody owns the oil field itself. Who is there follows from the march of player 7, which
        // gathers at the same tile, so the enemy has to be compared with the owner of that march.
        Know(
            $$"""
            { "uid": 7, "name": "Mira", "realm": 1, "alliance": -1, "marches": [{ "id": 4, "intent": {{(int)MarchIntent.Gather}},
              "stage": 2, "start_x": {{X + 6}}, "start_y": {{Y}}, "destination_x": 302, "destination_y": 320 }] }
            """,
            """{ "subtype": "oil_field_1", "uid": 9, "x": 302, "y": 320 }""");

        Surroundings.Attack(302, 320, enemy);
        game.Run(3);

        Assert.Equal(!isEnemy, game.IsShown("NotificationBox"));
        Assert.NotNull(ActivityManager.GetCurrentPanel());
    }

    /// <summary>
    /// 7,260 seconds are two hours and a minute, so the question still says "2h" when a few seconds
    /// have gone by. With -60 the peace ended a minute ago, and nothing needs to be asked.
    /// </summary>
    [Theory]
    [InlineData(7260, true)]
    [InlineData(-60, false)]
    public void Nobody_marches_to_the_capital_in_its_peace_without_a_question(int secondsOfPeace, bool isAsked)
    {
        // The configuration names the subtype that counts as the capital. Without it the place
        // below would be one like others.
        game.Session.Configure("""{ "game": { "mothership_subtype": "mothership" } }""");
        game.JoinAlliance(5, "leader");
        Know(
            """{ "uid": 7 }""",
            $$"""{ "subtype": "mothership", "uid": 9, "x": 304, "y": 322, "lock_ts": {{game.Session.Now + secondsOfPeace}} }""");

        // The target is not the capital at 304, 322 but the ground two tiles beside it, so the
        // peace has to be found from there.
        WorldActions.Run(WorldActionType.Secure, new WorldTarget(1, new RealmVector(302, 322), March: null));
        game.Run(0.5f);

        Assert.Equal(isAsked, game.IsShown("NotificationBox"));
        if (isAsked)
        {
            Assert.StartsWith("There is peace at the citadel for another 2h", game.Text("messageText"), StringComparison.Ordinal);
            game.Click("NotificationBoxButton[2]/button");
            game.Run(0.5f);
        }

        Assert.False(game.IsShown("NotificationBox"));
        Assert.NotNull(ActivityManager.GetCurrentPanel());
    }

    [Fact]
    public void Each_march_to_a_silo_finds_ground_of_its_own()
    {
        Know("""{ "uid": 7, "name": "Mira" }""", """{ "subtype": "missile_silo", "uid": 9, "x": 300, "y": 318 }""");
        var silo = new WorldTarget(1, new RealmVector(300, 318), March: null);
        // While no march goes to the silo, its own tile is free and is returned unchanged.
        Assert.Equal(silo.Position, WorldActions.FindFreeGround(silo).Position);

        AddMarch(stage: 1, X, Y, 300, 318, (int)MarchIntent.Secure);

        RealmVector second = WorldActions.FindFreeGround(silo).Position;
        // The larger of the two distances counts, so 1 means one of the eight tiles around the
        // silo.
        Assert.Equal(1, Math.Max(Math.Abs(second.x - 300), Math.Abs(second.y - 318)));
    }

    /// <summary>The citadel's window leads there, too. Nobody can land on it, and the server knows who leaves first.</summary>
    [Fact]
    public void A_march_to_the_capital_goes_beside_it_also_while_every_tile_is_held()
    {
        game.Session.Configure("""{ "game": { "mothership_subtype": "mothership" } }""");
        Know("""{ "uid": 7 }""", """{ "subtype": "mothership", "uid": 9, "x": 304, "y": 322 }""");
        var capital = new WorldTarget(1, new RealmVector(304, 322), March: null);
        // Each round sends a march to the ground just found, which takes it. The loop ends when
        // the same ground comes twice in a row, and that happens only once nothing free is left.
        for (RealmVector? last = null; WorldActions.FindFreeGround(capital).Position is var ground && ground != last; last = ground)
        {
            // Distance 2 is the ring right around the capital. Nearer tiles must not be offered,
            // since nobody can land there.
            Assert.Equal(2, Math.Max(Math.Abs(ground.x - 304), Math.Abs(ground.y - 322)));
            AddMarch(stage: 1, X, Y, ground.x, ground.y, (int)MarchIntent.Secure);
        }

        // The ring has 5 * 5 - 3 * 3 = 16 tiles. The seventeenth march goes to one that is already
        // held, and after it the same answer comes again, which ends the loop.
        Assert.Equal(16 + 1, game.Player.marches.Count);
    }

    [Fact]
    public void A_place_is_marked_once()
    {
        game.Session.Bookmarks.LoadBookmarks(path: null);
        Know("""{ "uid": 7, "name": "Mira", "cities": [{ "subtype": "home", "uid": 7, "x": 302, "y": 320 }] }""");
        Tap(302, 320);

        // A double click is meant as one.
        game.Click("bookmark");
        game.ClickAgain();
        // Nothing may wait in the queue after a double click. The separate click that follows
        // counts as a wish of its own and puts one notice there.
        Assert.Equal(0, ToastAreaPanel.GetPanel()!.QueueCount);

        game.Click("bookmark");
        Assert.Equal(1, ToastAreaPanel.GetPanel()!.QueueCount);
        // The place has been marked twice by now, and still there may be just one bookmark.
        Bookmark marked = Assert.Single(game.Session.Bookmarks.GetBookmarks(game.Player)!);
        Assert.Equal((302, 320, "Home city (Mira)"), (marked.x, marked.y, marked.name));
    }

    /// <summary>
    /// The terrain that all realms start from by default, in which the test looks for blocked
    /// tiles. The type is written out because WorldMap alone means this namespace.
    /// </summary>
    private static Solvane.GameModel.WorldMap.WorldMap Terrain =>
        SharedPlayerUtils.GetInstanceManager()!.WorldMapCacheManager.GetDefaultWorldMapCache().WorldMap!;

    /// <summary>
    /// Clicks on the middle of a tile, or on a point that lies the given distance further up the
    /// screen, which is Z on the ground; negative values go down.
    /// </summary>
    private void Tap(int x, int y, float above = 0)
    {
        // An earlier selection must not be what the checks find afterwards. The second that
        // follows also keeps this click from being taken for the second half of a double click.
        Selection.Deselect();
        game.Run(1);
        finger.Transform.Position = Map.GetPosition(x, y, 0) + new Vector3(0, 0, above);
        game.Click("finger");
        game.Run(0.1f);
    }

    /// <summary>
    /// Builds new data for one grid with just this player and these places and hands it to the
    /// cache. A later call therefore has to name again whatever shall still be there.
    /// </summary>
    private void Know(string player, params string[] locations)
    {
        // The grid is the one of the home, whatever the JSON says, so the coordinates in it have
        // to lie in the same grid.
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(X, Y);
        var data = new RealmGridData(1, grid.x, grid.y, requestTime: 0);
        data.SetPlayers([(Player)game.Session.Read<PlayerMold>(player)]);
        data.SetLocations([.. locations.Select(one => (Location)game.Session.Read<LocationMold>(one))]);
        Cache.UpdateGridData(data);
        game.Run(0.2f);
    }

    /// <summary>
    /// Adds a march of the player's that is halfway through its stage: it began 100 seconds ago and
    /// ends in 100. Tests rely on both numbers, for the time left and for the place where the march
    /// is now.
    /// </summary>
    private March AddMarch(int stage, int startX, int startY, int x, int y, int intent = 3)
    {
        long now = game.Session.Now;
        // The number is the count of marches plus one, so it is unique as long as no march is
        // removed before another is added.
        var march = (March)game.Session.Read<MarchMold>($$"""
            { "id": {{game.Player.marches.Count + 1}}, "intent": {{intent}}, "stage": {{stage}},
              "start_x": {{startX}}, "start_y": {{startY}}, "destination_x": {{x}}, "destination_y": {{y}},
              "stage_start_ts": {{now - 100}}, "stage_complete_ts": {{now + 100}} }
            """);
        game.Player.AddExistingMarch(march);
        // The march went straight into the player, so the map has to load the player again before
        // it can show it or let it be tapped.
        Map.LoadPlayer();
        game.Run(0.5f);
        return march;
    }
}
