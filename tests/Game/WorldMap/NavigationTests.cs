/*
 * Opens windows of the game and checks what they list, where they lead and what they ask of the
 * server. xUnit makes a new instance for each test case, so each has its own game, with the city
 * at 100, 120 and the map open before the test body begins. Controls are found by name, and a
 * number in brackets counts equal names from one. Tests that talk to the server call RefuseAll
 * first, cause the request, answer it by hand, and let the game run before they read the screen.
 */
namespace Solvane.Game.Tests.WorldMap;

/// <summary>The windows that lead to places of the map.</summary>
public sealed class NavigationTests : IDisposable
{
    /// <summary>
    /// The text goes in right behind the opening bracket of the list, so it needs the trailing
    /// comma to part it from the structure that follows.
    /// </summary>
    private const string Uplink = """{ "subtype": "satelliteuplink", "uid": 900, "position": 5, "level": 10 },""";

    /// <summary>
    /// The search text must match the city's JSON to the blank. Without a match Replace changes
    /// nothing, and the tests that look for the uplink would find none.
    /// </summary>
    private readonly TestGame game =
        NewCity.Open(static player => player.Replace("\"structures\": [", "\"structures\": [" + Uplink, StringComparison.Ordinal));

    public NavigationTests() => OpenMap.Visit(game, 100, 120);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Marked_places_are_renamed_deleted_and_travelled_to()
    {
        game.Session.Bookmarks.LoadBookmarks();
        // Markup in a name has to appear as plain text, so the label is compared with the escaped
        // name. The second bookmark has no name and is shown as "Bookmark".
        game.Session.Bookmarks.AddBookmark(game.Player, new Bookmark(130, 140, "<b>Port</b>"));
        game.Session.Bookmarks.AddBookmark(game.Player, new Bookmark(150, 160, null));
        game.Show<BookmarkPanel>();
        game.Click("bookmarksTab");
        Assert.Equal((Label.Escape("<b>Port</b>"), "Bookmark"), (game.Text("bookmarkName"), game.Text("bookmarkName[2]")));

        Rename("Harbour");
        Assert.Equal(("Harbour", "Harbour"), (game.Text("bookmarkName"), FirstBookmark()));
        // An empty name changes nothing: the last good one stays both on the label and in the
        // stored bookmark.
        Rename("");
        Assert.Equal(("Harbour", "Harbour"), (game.Text("bookmarkName"), FirstBookmark()));

        game.Click("editButton");
        game.Click("deleteButton");
        // Without a number the first match is read, so the second bookmark must have moved up into
        // the place of the deleted one.
        Assert.Equal("[150, 160]", game.Text("bookmarkCoordinates"));

        game.Click("travelButton");
        game.Run(2);
        Assert.False(ActivityManager.HasActivity());
        Assert.Equal(new RealmVectorStruct(150, 160), WorldMapController.Get()!.GetCameraTile());

        void Rename(string name)
        {
            game.Click("editButton");
            game.Type(name);
            game.Click("okButton");
        }

        string? FirstBookmark() => game.Session.Bookmarks.GetBookmarks(game.Player)![0].name;
    }

    [Fact]
    public void Own_cities_are_listed_as_they_are_now()
    {
        game.Show<BookmarkPanel>();
        game.Click("mySectorsTab");
        Assert.Equal("[100, 120]", game.Text("bookmarkCoordinates"));

        // The event carries the old place, 100, 120. The row can show 140 only if it is read from
        // the city itself, which is why X is set before the event is fired.
        game.Home().X = 140;
        CorePlayerEvents.FireCityEvent(new CityEventArgs(game.Home(), 100, 120, CityEventType.CityTeleported));
        Structure headquarters = game.Home().GetStructureByBuildingType(StructureType.Headquarters)!;
        headquarters.LevelUp(wasInstant: false, upgrading: true);
        game.Run(0.1f);
        Assert.Equal(
            ("[140, 120]", TextUtils.Level(headquarters.Level)), (game.Text("bookmarkCoordinates"), game.Text("BookmarkPanel/levelText")));
    }

    [Fact]
    public void The_way_to_the_citadel_appears_as_soon_as_the_server_has_told_of_it()
    {
        game.Session.Configure("""{ "game": { "mothership_subtype": "mothership" } }""");
        // The panel is opened before the server has answered and is not opened again, so the
        // container has to appear in a panel that already stands there.
        game.Show<NavigationPanel>();
        Assert.False(game.IsShown("mothershipContainer"));

        game.Server.RefuseAll();
        SecurableController.Get()!.RequestSecurables();
        game.Server.Reply("""{ "result": [{ "subtype": "mothership", "uid": 9, "x": 233, "y": 278 }] }""");
        game.Step(2);

        Assert.Equal((true, "[233, 278]"), (game.IsShown("mothershipContainer"), game.Text("mothershipCoordinates")));
    }

    /// <summary>
    /// Null means refused: the panel stays open and the camera stays on the city at 100, 120. The
    /// last tile is 549, so 550 is the first number outside, and one bad number is enough to refuse
    /// both. A minus is dropped, which makes 5 of -5.
    /// </summary>
    [Theory]
    [InlineData("0", "0", 0, 0)]
    [InlineData("9", "540", 9, 540)]
    [InlineData("549", "549", 549, 549)]
    [InlineData("550", "3", null, null)]
    [InlineData("-5", "3", 5, 3)]
    [InlineData("5", "9999", null, null)]
    public void Coordinates_lead_only_to_places_on_the_map(string x, string y, int? tileX, int? tileY)
    {
        game.Show<NavigationPanel>();
        // The first number is typed without a click, so the panel must open with the x field ready
        // for input.
        game.Type(x);
        game.Click("yInputField");
        game.Type(y);
        game.Press(KeyCode.Return);
        game.Run(2);

        Assert.Equal(tileX == null, ActivityManager.HasActivity());
        Assert.Equal(new RealmVectorStruct(tileX ?? 100, tileY ?? 120), WorldMapController.Get()!.GetCameraTile());
    }

    /// <summary>
    /// The places lie 40, 5 and 3 tiles from the city. The first row puts the higher level first
    /// and, within level 8, the nearer one. In the other rows the expected order agrees with the
    /// distances 3, 5, 40.
    /// </summary>
    [Theory]
    [InlineData(WorldLocationBaseType.Aliens, 0, "8 near, 8 far, 2 near")]
    [InlineData(WorldLocationBaseType.Aliens, 3, "2 near, 8 near, 8 far")]
    [InlineData(WorldLocationBaseType.Invader, 1, "2 near, 8 near, 8 far")]
    [InlineData(WorldLocationBaseType.NeutroniumVein, 0, "2 near, 8 near, 8 far")]
    public void A_scan_lists_what_the_player_wants_first(WorldLocationBaseType kind, int choice, string expected)
    {
        string subtype = kind switch
        {
            WorldLocationBaseType.Aliens => "invasion_alien_hive_8",
            WorldLocationBaseType.Invader => "invader_8",
            _ => "neutronium",
        };
        Location[] found = [Place(8, 40, "far"), Place(8, 5, "near"), Place(2, 3, "near")];

        IEnumerable<string> order = new SectorScan(Known(), kind).Order(found, choice, game.Home())
            .Select(one => $"{one.Level} {one.Name}");

        Assert.Equal(expected, string.Join(", ", order));

        Location Place(int level, int distance, string name)
        {
            Location place = Location.Create(subtype)!;
            (place.Level, place.X, place.Y, place.Name) = (level, 100 + distance, 120, name);
            return place;
        }
    }

    [Fact]
    public void A_scan_can_begin_as_soon_as_there_is_an_uplink()
    {
        Structure uplink = game.Home().GetStructureByBuildingType(StructureType.SatelliteUplink)!;
        // An uplink of level 0 counts as none. LevelUp then happens while the panel is open, and
        // the buttons must change places without its being opened again.
        uplink.Level = 0;
        game.Show<BookmarkPanel>();
        Assert.True(game.IsShown("showMeButton"));

        uplink.LevelUp(wasInstant: false, upgrading: true);
        game.Run(0.1f);
        Assert.Equal((false, true), (game.IsShown("showMeButton"), game.IsShown("updateListButton")));
    }

    [Fact]
    public void A_scan_can_be_repeated_after_a_refusal()
    {
        game.Session.LocationCache = Known();
        game.Show<BookmarkPanel>();
        game.Server.RefuseAll();

        game.Click("updateListButton");
        // The button is off while the request is under way. It must come on again after the
        // refusal, or the second click below would send nothing.
        Assert.False(game.IsEnabled("updateListButton"));
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(0.5f);
        Assert.True(game.IsShown("refusedNote"));

        game.Click("updateListButton");
        Assert.StartsWith("/player/scan?location_subtypes[]=abandoned_warehouse_1&", game.Server.Sent.Last(), StringComparison.Ordinal);
        game.Server.Reply("""
            { "result": [
                { "type": "location", "subtype": "abandoned_warehouse_2", "level": 2, "x": 103, "y": 124 },
                { "type": "location", "subtype": "abandoned_warehouse_3", "level": 3, "x": 100, "y": 150 }
            ] }
            """);
        game.Run(0.5f);
        // The higher level comes first although it is 30 tiles away. The second place is 3 and 4
        // tiles off, and the root of 9 + 16 gives the 5.
        Assert.Equal(("[100, 150]", "Tiles away: 5"), (game.Text("locationCoords"), game.Text("distanceLabel[2]")));

        // Whoever comes back may have emptied one of them.
        ActivityManager.Close(false);
        game.Show<BookmarkPanel>();
        // Nothing has been clicked since the panel was reopened, so this reply answers a scan that
        // the panel began by itself.
        game.Server.Reply("""{ "result": [] }""");
        game.Run(0.5f);
        Assert.True(game.IsShown("noneNote") && game.IsEnabled("updateListButton"));
    }

    [Fact]
    public void A_scan_looks_for_the_chosen_levels()
    {
        // Choice 0 takes all twelve levels, 1 takes 6 to 12 and 2 only the first. A choice that
        // does not exist gives an empty list instead of an exception.
        var scan = new SectorScan(Known(), WorldLocationBaseType.Farm);

        Assert.Equal(12, scan.GetSubtypes(0).Count);
        Assert.Equal(["farm_6", "farm_7", "farm_8", "farm_9", "farm_10", "farm_11", "farm_12"], scan.GetSubtypes(1));
        Assert.Equal(["farm_1"], scan.GetSubtypes(2));
        Assert.Empty(scan.GetSubtypes(99));
        Assert.Equal(["neutronium"], new SectorScan(Known(), WorldLocationBaseType.NeutroniumVein).GetSubtypes(0));
    }

    /// <summary>
    /// Fills a cache from the server's molds. The function passed in files each subtype under the
    /// number of its base type.
    /// </summary>
    private LocationCache Known()
    {
        var known = new LocationCache(subtype => (int)EnumUtils.FindWorldLocationBaseType(subtype));
        known.Init(game.Session.ServerMolds, null);
        return known;
    }
}
