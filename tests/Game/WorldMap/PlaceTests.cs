/*
 * Puts cities, outposts, silos, the capital and alliance nodes on the open map and checks their
 * signs, sounds and camera moves. Cities go through ReadNeighbour and Show, which hand them
 * straight to the map; locations go through Put, which feeds them in as grid data of realm 1, as
 * the alliance test does with its nodes. Part and IsOn then read the objects below the canvas by
 * name. The game moves only when a test steps, runs or waits, so the order of change, step and
 * check matters, and the numbers of seconds are part of what is tested.
 */
namespace Solvane.Game.Tests.WorldMap;

/// <summary>What signs on the map tell of a city or a place.</summary>
public sealed class PlaceTests : IDisposable
{
    /// <summary>
    /// The tile of the player's own city, on which the map opens. Other places are given relative
    /// to it.
    /// </summary>
    private const int X = 100;
    private const int Y = 120;

    private readonly TestGame game = NewCity.Open();

    public PlaceTests() => OpenMap.Visit(game, X, Y);

    private static WorldMapController Map => WorldMapController.Get()!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The bar never looks quite empty while there is a maximum: its fill is 0.125 + 0.875 * health
    /// / most, so 500 of 1000 gives 0.125 + 0.4375 = 0.5625. Smoke begins below a fifth: 200 of
    /// 1000 does not burn, 190 does. With a maximum of 0 the bar is full and the city burns all the
    /// same. A shield takes the place of the bar.
    /// </summary>
    [Theory]
    [InlineData(1000, 1000, 0, true, 1, false)]
    [InlineData(500, 1000, 0, true, 0.5625f, false)]
    [InlineData(200, 1000, 0, true, 0.3f, false)]
    [InlineData(190, 1000, 0, true, 0.29125f, true)]
    [InlineData(0, 0, 0, true, 1, true)]
    [InlineData(1000, 1000, 60, false, 1, false)]
    public void A_city_shows_how_it_is(int health, int most, int shieldSeconds, bool hasBar, float fill, bool burns)
    {
        Player player = ReadNeighbour();
        // With 0 seconds the shield ends at this very moment, which already counts as no shield.
        City city = player.cities[0];
        (city.Health, city.MaxHealth, city.ShieldExpireTime) = (health, most, TimerManager.GetServerTimeSeconds() + shieldSeconds);

        CityCanvas shown = Show<CityCanvas>(player);

        Assert.Equal((hasBar, burns, !hasBar), (IsOn(shown, "healthBarBG"), IsOn(shown, "worldStructureSmoke"), IsOn(shown, "shield")));
        Assert.Equal(fill, Part(shown, "healthBarFill").Get<Image>()!.FillAmount, 4);

        // Taking a burning city off the map must not leave the noise of its fire among the sounds.
        Map.RemoveCity(city, teleportAnimation: false);
        Assert.DoesNotContain("fire_large_1", game.Sounds);
    }

    [Fact]
    public void Plates_make_room_for_the_players_own_and_keep_their_size_on_the_screen()
    {
        Player player = ReadNeighbour();
        (player.cities[0].X, player.cities[0].Y) = (X + 1, Y);
        CityCanvas shown = Show<CityCanvas>(player);
        game.Step(2);
        NamePlate[] plates = [.. NamePlate.Shown.Where(one => one.Object.Get<Canvas>()!.Enabled)];
        Rect[] areas = [.. plates.Select(AreaOf)];
        Assert.Equal(2, areas.Length);
        Assert.False(areas[0].Overlaps(areas[1]));
        Vector3 own = plates.Single(one => one.Tile == new RealmVectorStruct(X, Y)).Transform.LocalPosition;
        // The player's own plate keeps its place sideways and lies lower on the map than the
        // neighbour's, which is the one to move.
        Assert.Equal(0, own.X);
        Assert.True(own.Z < shown.Object.GetInChildren<Canvas>()!.Transform.LocalPosition.Z);

        // A smaller camera size shows less of the world on the same screen. A plate that keeps its
        // size on the screen must therefore shrink in the world by the same factor: one 10 wide
        // becomes 8 wide.
        Camera.Main!.Size *= 0.8f;
        game.Step(2);

        Assert.Equal(areas[0].Width * 0.8f, AreaOf(plates[0]).Width, 0.01f);
    }

    [Fact]
    public void What_is_told_of_a_place_leaves_its_name_in_sight()
    {
        Put(9, "scavengers_sector_5", X + 3, Y + 3);
        WorldSelectionController selected = WorldSelectionController.GetSelectionController()!;
        selected.selection.SelectTile(new RealmVector(X + 3, Y + 3), null, force: false);
        game.Step(2);
        var told = (UIRect)game.Find("TileInfoPanelActivity").Transform;
        Assert.Equal(1, told.Pivot.Y); // Above the place there is no room.

        NamePlate name = NamePlate.Shown.Single(one => one.Tile == new RealmVectorStruct(X + 3, Y + 3));
        // AreaOf lays the map's Z on the Y of the rectangle, so its Y is the lower edge of the
        // plate and goes back into Z here.
        var foot = new Vector3(name.Transform.Position.X, name.Transform.Position.Y, AreaOf(name).Y);
        Vector2 seen = CoreCanvasScene.Current!.GetCanvas().FromViewport(selected.GetSelectionCamera().WorldToViewport(foot));
        // With a pivot of 1 the anchored position is the panel's top edge. It has to lie below the
        // foot of the plate, measured in the same canvas units.
        Assert.True(told.AnchoredPosition.Y < seen.Y, "It covers the name.");
    }

    [Fact]
    public void Damage_is_seen_at_once()
    {
        Player player = ReadNeighbour();
        (player.cities[0].Health, player.cities[0].MaxHealth) = (300, 1000);
        CityCanvas shown = Show<CityCanvas>(player);
        Assert.False(IsOn(shown, "worldStructureSmoke"));

        player.cities[0].Nuke();
        // The test raises no event and does not update the city again; one step has to be enough
        // for the canvas to notice.
        game.Step();

        Assert.True(IsOn(shown, "worldStructureSmoke"));
    }

    [Fact]
    public void A_shield_vanishes_when_it_has_run_out()
    {
        Player player = ReadNeighbour();
        player.cities[0].ShieldExpireTime = TimerManager.GetServerTimeSeconds() + 5;
        CityCanvas shown = Show<CityCanvas>(player);
        Assert.True(IsOn(shown, "shield"));

        // Seven seconds carry the clock past the five of the shield. Nobody updates the city
        // meanwhile, so the canvas must watch the time itself and bring the health bar back.
        game.Wait(7);

        Assert.Equal((false, true), (IsOn(shown, "shield"), IsOn(shown, "healthBarBG")));
    }

    [Fact]
    public void An_alliances_tag_is_asked_for_when_nobody_has_told_it()
    {
        // The player's data names alliance 5 but no tag, so the text stays hidden. When the tag
        // arrives later, the canvas that is already there must show it.
        CityCanvas shown = Show<CityCanvas>(ReadNeighbour(""" "alliance": 5, """));
        Assert.False(IsOn(shown, "allianceText"));

        SharedAllianceUtils.GetAllianceContainer(5)!.SetAlliance(
            (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 5, "tag": "SRD" }"""));
        game.Step(2);

        Assert.True(IsOn(shown, "allianceText"));
        Assert.Equal("[SRD]", Part(shown, "allianceText").Get<Label>()!.Text);
    }

    /// <summary>
    /// The leader's title has a medal of its own, even with a modifier of -1. For the others the
    /// sign of the modifier decides: below zero gives the debuff medal, above zero the buff medal.
    /// </summary>
    [Theory]
    [InlineData("realm_leader", -1, "icon_title_defender")]
    [InlineData("coward", -1, "icon_title_debuff")]
    [InlineData("builder", 1, "icon_title_buff")]
    public void A_title_is_worn_on_the_map(string title, int modifier, string medal)
    {
        CityCanvas shown = Show<CityCanvas>(ReadNeighbour(
            $$""" "title": { "subtype": "{{title}}", "stats": [{ "subtype": "attack", "modifier": {{modifier}} }] }, """));

        Assert.Equal(medal, Part(shown, "titleMedalIcon").Get<Image>()!.Sprite!.Name);
    }

    /// <summary>
    /// The number in the picture's name is a step and not the level: level 20 has picture 4, while
    /// the label shows 20. Demolishing with 0 counts as not ending, so the icon stays off.
    /// </summary>
    [Theory]
    [InlineData("outpost_strategic", 1, 0, "world_outpost_strategic_1", false)]
    [InlineData("outpost_harvest", 20, 5, "world_outpost_harvest_4", true)]
    public void An_outpost_shows_its_kind_its_level_and_its_end(string kind, int level, int demolished, string picture, bool isEnding)
    {
        Player player = ReadNeighbour();
        City outpost = (City)game.Session.Read<CityMold>($$"""
            { "subtype": "outpost", "uid": 8, "x": {{X - 2}}, "y": {{Y}},
              "structures": [{ "subtype": "{{kind}}", "uid": 1, "level": {{level}} }] }
            """);
        outpost.StartDemolish(demolished);
        // Show takes the first city of the player, so the home has to make way for the outpost.
        player.cities.Clear();
        player.AddCity(outpost);

        OutpostCanvas shown = Show<OutpostCanvas>(player);

        Assert.Equal((picture, isEnding),
            (Part(shown, "worldStructureRenderer").Get<SpriteRenderer>()!.Sprite!.Name, IsOn(shown, "demolishIcon")));
        Assert.Equal(("Mira", $"{level}"), (Part(shown, "ownerText").Get<Label>()!.Text, Part(shown, "levelText").Get<Label>()!.Text));

        Structure core = outpost.GetOutpostStructure()!;
        // The level is raised before the event, so that a canvas that reads the structure when it
        // hears the news finds the new number.
        core.Level++;
        SharedPlayerUtils.Raise(
            hub => hub.InvokeStructureEvent(new StructureEventArgs(core, StructureEventType.StructureConstructionCompleted)));
        game.Step();
        Assert.Equal($"{level + 1}", Part(shown, "levelText").Get<Label>()!.Text);
    }

    /// <summary>
    /// The times add up from the launch. After 1 second the camera is held at the silo, after 9.5
    /// it is at the target and free again, and by 12 the missile has struck and the warning lights
    /// are out. Changing the length of the flight or of the camera's ride means changing these
    /// steps.
    /// </summary>
    [Fact]
    public void A_missile_is_followed_from_its_silo_to_its_target()
    {
        Location silo = Put(9, "missile_silo", X + 4, Y);
        CorePlayerEvents.FireSecurableEvent(new SecurableEventArgs(SecurableEventType.LaunchNuke, new WorldMapSilo(silo, 1), X - 20, Y));
        game.Run(1);
        SiloController shown = Map.GetSiloLocation(X + 4, Y)!;
        Assert.Equal((new RealmVectorStruct(X + 4, Y), true), (Map.GetCameraTile(), Map.Camera.IsCameraLocked()));
        Assert.Single(Below(shown.Transform), one => one is { Name: "warningLights", ActiveSelf: true });

        game.Run(8.5f);
        Assert.Equal((new RealmVectorStruct(X - 20, Y), false), (Map.GetCameraTile(), Map.Camera.IsCameraLocked()));
        game.Run(2.5f);
        Assert.Contains("silo_missile_impact_1", game.Sounds);
        Assert.DoesNotContain(Below(shown.Transform), one => one is { Name: "warningLights", ActiveSelf: true });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_silo_sends_missiles_of_its_own_and_leaves_the_camera_free()
    {
        Put(9, "missile_silo", X + 4, Y);
        SiloController shown = Map.GetSiloLocation(X + 4, Y)!;
        // Called on the silo itself and not through an event, the launch must not lock the camera,
        // even though it stands over the silo.
        shown.LaunchNuke(Map.GetPosition(X - 2, Y, 0));
        game.Run(1);
        Assert.Equal((new RealmVectorStruct(X + 4, Y), false), (Map.GetCameraTile(), Map.Camera.IsCameraLocked()));
        game.Run(11);
        Assert.Contains("silo_missile_impact_1", game.Sounds);

        shown.LaunchIdly();
        int seconds = 0;
        // The sounds are looked at before each second is run, so a launch first heard after 20
        // seconds leaves 20 in the counter. If none comes, the counter stops at 62 and fails the
        // range; a sound that was there from the beginning leaves 0 and fails as well.
        while (!game.Sounds.Contains("silo_missile_launch_1") && ++seconds < 62)
            game.Run(1);
        Assert.InRange(seconds, 20, 61);
    }

    [Fact]
    public void A_missile_does_its_damage_when_it_strikes()
    {
        Player player = ReadNeighbour();
        City city = player.cities[0];
        (city.Health, city.MaxHealth) = (1000, 1000);
        Image bar = Part(Show<CityCanvas>(player), "healthBarFill").Get<Image>()!;
        // The launch has to be shown before the city is damaged. Without a missile on its way the
        // damage would be seen at once, and the bar could not still be full after half a second.
        Map.ShowLaunch(siloX: 0, siloY: 0, city.X, city.Y);
        // The server has told of it by now.
        city.Nuke();
        game.Run(0.5f);
        Assert.Equal(1, bar.FillAmount);
        game.Run(1);
        // The strike falls between 0.5 and 1.5 seconds. The wide range only asks that the bar has
        // dropped and is not empty.
        Assert.InRange(bar.FillAmount, 0.1f, 0.9f);
    }

    /// <summary>
    /// The same shot can reach the map in two ways. Either it already stands in the realm's chat
    /// when the map opens, or chat and launch both tell of it just afterwards. In both cases one
    /// missile must fly and strike.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_opens_the_map_while_a_missile_flies_sees_it_strike_once(bool isAnnouncedMeanwhile)
    {
        var chats = new ChatManager();
        game.Session.Services.AddService(chats);
        RealmCache.Get(1)!.Realm!.Channel = 5;
        chats.SetActiveRealmChannel(1);
        game.Click("cityButton");
        game.Until(() => !OpenMap.IsShown());
        game.Run(1);
        game.Session.Wait(1);
        // The time of sending is read only now, after the map was left, so the shot is news that
        // the player has not seen on the map.
        var shot = (Chat)new ChatMold
        {
            display = (int)ChatDisplayType.System, sent_ts = TimerManager.GetServerTimeSeconds(),
            content = $$"""{ "source": "nuke", "from_x": 1, "from_y": 1, "target_x": {{X}}, "target_y": {{Y}} }""",
        };
        if (!isAnnouncedMeanwhile)
            chats.RealmChannel!.AddChat(shot);

        game.Click("worldButton");
        game.Until(OpenMap.IsShown);
        if (isAnnouncedMeanwhile)
        {
            chats.RealmChannel!.AddChat(shot);
            Map.ShowLaunch(siloX: 1, siloY: 1, X, Y);
        }

        game.Run(2);
        Assert.Contains("silo_missile_impact_1", game.Sounds);
        // A second child here would be the same shot shown twice.
        Assert.Single(Map.Passing.Children);
    }

    /// <summary>
    /// Silo and target are four tiles apart and both in view, so the popup must wait for the
    /// flight. It is still hidden after 11 seconds and there after 12.5, which fits the strike
    /// within 12 seconds in the tests above.
    /// </summary>
    [Fact]
    public void Whoever_sees_silo_and_target_sees_the_whole_flight_before_it_is_told()
    {
        Put(9, "missile_silo", X + 4, Y);
        string shot =
            $$"""{"source": "nuke", "alliance_name": "Crows", "from_x": {{X + 4}}, "from_y": {{Y}}, "target_x": {{X}}, "target_y": {{Y}}}""";
        GameHUD.Get()!.OnChatReceived(this, new NetworkChatEventArgs(1, new ChatMold
        {
            display = (int)ChatDisplayType.System, content = shot, sent_ts = TimerManager.GetServerTimeSeconds(),
        }));
        game.Run(11);
        Assert.False(game.IsShown("NuclearLaunchPopupPanel"));
        game.Run(1.5f);
        Assert.True(game.IsShown("NuclearLaunchPopupPanel"));
    }

    [Fact]
    public void Without_its_silo_a_launch_gives_the_camera_back()
    {
        // No silo stands at 0, 0. The camera is locked all the same, and it must be free after 6
        // seconds although no silo is there to end the flight.
        Map.LaunchNuke(siloX: 0, siloY: 0, X, Y);
        game.Run(1);
        Assert.True(Map.Camera.IsCameraLocked());
        game.Run(5);
        Assert.False(Map.Camera.IsCameraLocked());
    }

    /// <summary>
    /// Without a lock time the capital counts as free, even though an alliance has points there. A
    /// time in the past means held but not secured, and only one in the future brings the firework.
    /// </summary>
    [Theory]
    [InlineData(null, false, false)]
    [InlineData(-60, true, false)]
    [InlineData(60, true, true)]
    public void The_capital_tells_who_has_it_and_celebrates_who_has_secured_it(int? lockedFor, bool isHeld, bool isSecured)
    {
        game.Session.Configure("""{ "game": { "mothership_subtype": "mothership" } }""");
        Location capital = Put(10, "mothership", X - 3, Y, one =>
        {
            one.LockTime = lockedFor is { } seconds ? TimerManager.GetServerTimeSeconds() + seconds : 0;
            one.allianceControl.Add(
                new AllianceControl("", "") { Alliance = 5, Points = 3, networkAllianceTag = "SRD", networkAllianceName = "Salt Road" });
        });
        Assert.Equal((isHeld, !isHeld), (game.IsShown("statusText"), game.IsShown("freePlate")));
        if (isHeld)
            Assert.Equal("[SRD] Salt Road", game.Text("statusText"));

        // The status is Contested in all three rows, so the firework has to follow from the lock
        // time and not from what the event says.
        CorePlayerEvents.FireSecurableEvent(
            new SecurableEventArgs(SecurableEventType.CapitalCityStateChanged, CapitalCityStatusType.Contested, capital));
        game.Step();
        Assert.Equal(isSecured, Scenes.Active.Find<Firework>() != null);

        // What was in the air is gone when the player comes back.
        Map.Object.SetActive(false);
        Map.Object.SetActive(true);
        // The same capital comes back without alliance or lock time. Neither the old owner nor the
        // old firework may be left from before the map was switched off.
        Put(10, "mothership", X - 3, Y);
        Assert.Equal((true, null), (game.IsShown("freePlate"), Scenes.Active.Find<Firework>()));
    }

    [Fact]
    public void The_capitals_sign_changes_when_its_peace_is_over()
    {
        game.Session.Configure("""{ "game": { "mothership_subtype": "mothership" } }""");
        Put(10, "mothership", X - 3, Y, one =>
        {
            // The peace ends after 5 seconds and the test waits 7 without sending news, so the
            // sign must change by the clock alone.
            one.LockTime = TimerManager.GetServerTimeSeconds() + 5;
            one.allianceControl.Add(
                new AllianceControl("", "") { Alliance = 5, Points = 3, networkAllianceTag = "SRD", networkAllianceName = "Salt Road" });
        });
        Image sign = game.Find("statusText").Transform.Parent!.Object.Get<Image>()!;
        Sprite? secured = sign.Sprite;

        game.Wait(7);

        Assert.NotEqual(secured, sign.Sprite);
    }

    [Fact]
    public void An_alliances_headquarters_tells_whose_it_is_and_follows_its_news()
    {
        game.Player.allianceUID.SetUniqueId(5);
        var alliance = (Alliance)game.Session.Read<AllianceMold>($$"""
            { "uid": 5, "tag": "SRD", "name": "Salt Road", "nodes": [{ "subtype": "headquarters", "uid": 8, "x": {{X + 2}}, "y": {{Y}}, "level": 3, "life": 500, "max_life": 1000 }] }
            """);
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(X + 2, Y);
        // The node reaches the map as part of the grid in which its tile lies, so the grid is
        // worked out from the same coordinates as in the JSON.
        var data = new RealmGridData(1, grid.x, grid.y, requestTime: 0);
        data.SetTerritoryNodes([.. alliance.nodes]);
        game.Session.Realms!.GetRealmCache(1, autoRequestRealm: false).UpdateGridData(data);
        game.Step(2);
        Assert.Equal(("3", "[SRD]"), (game.Text("TerritoryNode/levelText"), game.Text("TerritoryNode/allianceText")));

        WorldSelectionController.GetSelectionController()!.selection.SelectTile(new RealmVector(X + 2, Y), null, force: false);
        game.Step(2);
        Assert.Equal(
            ("Alliance headquarters", "[SRD] Salt Road", "50%"),
            (game.Text("TileInfoPanelNode/title"), game.Text("TileInfoPanelNode/owner"), game.Text("TileInfoPanelNode/healthValue")));

        // 500 + 250 of 1000 makes three quarters. The sign on the map and the open panel both have
        // to follow, and the 4 seconds give them time to do so.
        alliance.nodes[0].AdjustHealth(250);
        game.Run(4);
        Assert.Equal((0.75f, "75%"),
            (game.Find("TerritoryNode/healthBar").Get<Image>()!.FillAmount, game.Text("TileInfoPanelNode/healthValue")));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Places a location on the map as if the server had told of its grid. It is cloned from a mold
    /// and arranged before the grid is updated, so that the map first sees it complete; changes
    /// that should be there from the start belong in arrange. The two steps let the map build its
    /// object before the caller looks for it.
    /// </summary>
    private Location Put(long uid, string subtype, int x, int y, Action<Location>? arrange = null)
    {
        var location = (Location)(LocationMold)game.Session.ServerMolds.CloneMold("location", subtype)!;
        (location.UniqueId, location.X, location.Y) = (uid, x, y);
        arrange?.Invoke(location);
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(x, y);
        var data = new RealmGridData(1, grid.x, grid.y, requestTime: 0);
        data.SetLocations([location]);
        game.Session.Realms!.GetRealmCache(1, autoRequestRealm: false).UpdateGridData(data);
        game.Step(2);
        return location;
    }

    /// <summary>
    /// The plate lies flat on the map, so X and Z of two opposite corners make the rectangle. It is
    /// measured in world units, not in pixels.
    /// </summary>
    private static Rect AreaOf(NamePlate plate)
    {
        var corners = new Vector3[4];
        ((UIRect)plate.Transform.Children[0]).GetWorldCorners(corners);
        return Rect.Between(new Vector2(corners[0].X, corners[0].Z), new Vector2(corners[2].X, corners[2].Z));
    }

    /// <summary>
    /// Single makes a missing name fail, and a name that occurs twice as well, instead of reading
    /// the wrong part.
    /// </summary>
    private static SceneObject Part(Component canvas, string name) => Below(canvas.Transform).Single(one => one.Name == name);

    /// <summary>
    /// Walks through all objects below the given one, each before its own children. The top itself
    /// is left out, and parts that are switched off are included.
    /// </summary>
    private static IEnumerable<SceneObject> Below(Transform top) => top.Children.SelectMany(one => Below(one).Prepend(one.Object));

    /// <summary>
    /// Asks only for the part's own switch; a parent that is switched off goes unnoticed.
    /// </summary>
    private static bool IsOn(Component canvas, string name) => Part(canvas, name).ActiveSelf;

    /// <summary>
    /// Puts the player's first city on the map and returns the canvas that stands on its tile. The
    /// pools are searched until one has an object there, and the cast fails if the city got another
    /// kind of canvas than the test expects. Health, shield and place must be set before the call
    /// if the first picture is to show them.
    /// </summary>
    private T Show<T>(Player player)
        where T : CityBaseCanvas
    {
        City city = player.cities[0];
        Map.UpdateCity(player, city, Map.GetCameraTile(), spawn: true);
        game.Step();
        Assert.Empty(game.Errors);
        return (T)Map.GetWorldMapObjectPools().Select(pool => pool.GetObjectAt(city.X, city.Y)).First(one => one != null)!;
    }

    /// <summary>
    /// Reads a player with one city three tiles from the own one. What is passed in stands in the
    /// middle of the JSON object, so it has to end with a comma.
    /// </summary>
    private Player ReadNeighbour(string more = "") => (Player)game.Session.Read<PlayerMold>(
        $$"""{ "uid": 7, "name": "Mira", {{more}} "realm": 1, "cities": [{ "subtype": "home", "uid": 7, "x": {{X + 3}}, "y": {{Y}} }] }""");
}
