/*
 * Drives the world map through changes of view and checks what it then shows: marches, passing
 * effects, the camera tile and the selected place. xUnit builds the class anew for each case, so a
 * case starts with a new game that has visited the home at (100, 120). Turn changes the view and
 * SetOut sends a march, and both let game time run; Receive only hands over places, so its callers
 * run the game afterwards. Map and Views are looked up at every use and need the open game.
 */
namespace Solvane.Game.Tests.WorldMap;

/// <summary>The world map is true by whatever way the player comes back to it.</summary>
public sealed class MapWaysTests : IDisposable
{
    private const int HomeX = 100;
    private const int HomeY = 120;

    private readonly TestGame game = NewCity.Open();

    public MapWaysTests() => OpenMap.Visit(game, HomeX, HomeY);

    private static WorldMapController Map => WorldMapController.Get()!;

    private static HudStateManager Views => HudStateManager.Get()!;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(HudState.WorldMap)]
    [InlineData(HudState.NuclearWorldView)]
    [InlineData(HudState.RegionView)]
    [InlineData(HudState.PlayerBase)]
    public void Own_marches_are_seen_at_home_and_nowhere_else(HudState detour)
    {
        March first = SetOut(HomeX + 5, HomeY + 3);
        Assert.True(IsSeen(first));

        // The second march sets out only after the change of view, so the case covers both a march
        // that the map already showed and one that began while the player was away.
        Turn(detour);
        March second = SetOut(HomeX - 4, HomeY + 6);
        // The nuclear view counts as home here: both marches must keep their world objects in it,
        // while the region view and the city must show neither.
        bool isHome = detour is HudState.WorldMap or HudState.NuclearWorldView;
        Assert.Equal((isHome, isHome), (IsSeen(first), IsSeen(second)));

        Turn(HudState.WorldMap);
        Assert.True(IsSeen(first) && IsSeen(second));
        // Coming back must not enter a march twice, so exactly the two that set out are expected.
        Assert.Equal(2, Map.MarchController.GetMarches().Count);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false, HomeX + 20)]
    [InlineData(true, HomeX)]
    public void Whoever_looks_for_troops_that_come_from_another_region_sees_where_they_arrive(bool isFromElsewhere, int shown)
    {
        // The march points to column 120. If it is hidden, the jump must end at column 100
        // instead, which is the home's own tile.
        March march = SetOut(HomeX + 20, HomeY);
        march.Stage = MarchStage.Interacting;
        march.Hidden = isFromElsewhere;
        MapJump.To(march);
        game.Run(3);
        Assert.Equal(new RealmVectorStruct(shown, HomeY), Map.GetCameraTile());
    }

    /// <summary>All regions have the same tiles.</summary>
    [Fact]
    public void What_happens_at_home_is_not_shown_in_another_region()
    {
        Map.DestroyedCity(HomeX + 2, HomeY);
        game.Run(1);
        // Proves that there is something to clear; without this the empty check after the change
        // of view would pass for nothing.
        Assert.Single(Map.Passing.Children);
        Turn(HudState.RegionView);
        Assert.Empty(Map.Passing.Children);
        (int x, int y) = (HomeX + 40, HomeY);
        Map.SnapToTile(x, y);
        game.Run(1);

        // The home moves to (140, 121), right beside the tile (140, 120) that the camera shows in
        // the other region. A map that went by coordinates alone would draw the city there.
        game.Player.Controller!.TeleportCity(game.Home(), x, y + 1);
        CorePlayerEvents.FireCityEvent(new CityEventArgs(game.Home(), HomeX, HomeY, CityEventType.DestroyedHome));
        game.Run(5);

        // The event names the old tile (100, 120), and neither it nor the move may pull the camera
        // away from (140, 120).
        Assert.Equal(new RealmVectorStruct(x, y), Map.GetCameraTile());
        Assert.Empty(Map.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects));
        Assert.Empty(game.Errors);
    }

    /// <summary>The way to the city takes a moment, the one to another region none.</summary>
    [Fact]
    public void The_way_that_the_player_takes_last_is_the_one_that_counts()
    {
        // Called directly and not through Turn, because Turn would let time run and the way to the
        // city would be over before the region is asked for.
        Views.ShowCity();
        Turn(HudState.RegionView);
        Assert.True(Map.IsActive);
    }

    /// <summary>The camera waits for the answer to a launch, which tells nothing to whoever looks at another region by then.</summary>
    [Fact]
    public void Another_region_can_be_looked_at_freely_though_a_missile_is_on_its_way()
    {
        Turn(HudState.WorldMap);
        // The lock is set by hand in place of a launch, and changing to the region has to release
        // it.
        Map.Camera.LockCamera(stopCamera: true);
        Turn(HudState.RegionView);
        Assert.False(Map.Camera.IsCameraLocked());
    }

    [Fact]
    public void A_region_that_is_told_of_late_does_not_take_the_player_from_elsewhere()
    {
        // With the server refusing, region 2 becomes known only when the test itself puts it into
        // the cache further down.
        game.Server.RefuseAll();
        Turn(HudState.RegionMap);
        bool isGivenUp = false;
        var visit = new ViewRegionAction(2);
        // Subscribed before ShowRegion, so that a call during ShowRegion itself would be noticed
        // too.
        visit.RegionMissing += () => isGivenUp = true;
        visit.ShowRegion();

        Turn(HudState.PlayerBase);
        // The id 2 is the one the visit asked for, so this is the late answer to it, given when
        // the player is already in the city.
        game.Session.Realms!.GetRealmCache(2, autoRequestRealm: false).SetRealm(OtherRegion());
        game.Run(1);

        Assert.Equal((HudState.PlayerBase, true), (HudStateManager.GetHudState(), isGivenUp));
    }

    [Theory]
    [InlineData(HudState.RegionView)]
    [InlineData(HudState.RegionMap)]
    public void A_key_leads_home_from_other_regions(HudState view)
    {
        Turn(view);
        KeyActions.Run(KeybindType.CenterFacility);
        game.Run(1);
        Assert.Equal((HudState.WorldMap, new RealmVectorStruct(HomeX, HomeY)), (HudStateManager.GetHudState(), Map.GetCameraTile()));
    }

    [Theory]
    [InlineData(HudState.RegionView)]
    [InlineData(HudState.RegionMap)]
    [InlineData(HudState.NuclearWorldView)]
    public void The_back_key_leads_back_to_the_map_of_the_home(HudState view)
    {
        // The controller has to be there before the key is pressed, since it is what takes the
        // input in this test.
        game.Find("screen").Add<BaseInputController>();
        Turn(view);
        game.Press(KeyCode.Escape);
        game.Run(1);
        // The second value demands that Escape changes the view without leaving an activity open.
        Assert.Equal((HudState.WorldMap, false), (HudStateManager.GetHudState(), ActivityManager.HasActivity()));
    }

    [Fact]
    public void What_has_left_while_the_player_was_in_the_city_is_not_gone_to()
    {
        Receive(HomeX + 2);
        Turn(HudState.PlayerBase);
        // Column 102 is known at this point, so a choice made from the old places would select it.
        // Only a choice made after the second grid has come can give 109.
        Surroundings.GoTo(places => places.FirstOrDefault());
        game.Run(1);
        Receive(HomeX + 9);
        // The rest of the map never comes.
        game.Run(9);

        Assert.Equal(HomeX + 9, WorldSelectionController.GetSelectionController()!.selection.GetSelection()?.x);
    }

    /// <summary>A window that opens soon after the map may lead to one of its places.</summary>
    [Fact]
    public void Whoever_is_on_the_map_before_its_places_is_led_there_when_they_come()
    {
        Turn(HudState.WorldMap);
        // No places have been received yet. FirstOrDefault gives null for an empty list, so the
        // choice can be tried early without throwing.
        Surroundings.GoTo(places => places.FirstOrDefault());
        game.Run(1);
        Receive(HomeX + 9);
        game.Run(9);

        Assert.Equal(HomeX + 9, WorldSelectionController.GetSelectionController()!.selection.GetSelection()?.x);
    }

    [Fact]
    public void Whoever_goes_elsewhere_on_the_map_is_not_led_away_from_there_by_places_that_come_late()
    {
        Turn(HudState.WorldMap);
        Surroundings.GoTo(places => places.FirstOrDefault());
        game.Run(0.5f);
        // The jump comes while the request still waits for places. It has to cancel that request,
        // or the grid that comes later would move the camera from column 140 to 109.
        MapJump.To(HomeX + 40, HomeY);
        game.Run(3);
        Receive(HomeX + 9);
        game.Run(9);

        Assert.Equal(new RealmVectorStruct(HomeX + 40, HomeY), Map.GetCameraTile());
    }

    [Fact]
    public void Of_two_places_that_come_late_the_player_is_led_to_the_one_that_was_chosen_last()
    {
        Turn(HudState.WorldMap);
        Surroundings.GoTo(places => places.FirstOrDefault());
        game.Run(0.5f);
        // The two requests choose differently on purpose: from columns 102 and 109 the first would
        // take 102 and the second 109, so the selection tells which of them counted.
        Surroundings.GoTo(places => places.LastOrDefault());
        Receive(HomeX + 2, HomeX + 9);
        game.Run(9);

        Assert.Equal(HomeX + 9, WorldSelectionController.GetSelectionController()!.selection.GetSelection()?.x);
    }

    [Theory]
    [InlineData(true, HomeX + 9)]
    [InlineData(false, HomeX + 2)]
    public void Nobody_is_led_to_where_their_troops_go_already_while_there_is_another_place(bool hasOther, int chosen)
    {
        Turn(HudState.WorldMap);
        Receive(hasOther ? [HomeX + 2, HomeX + 9] : [HomeX + 2]);
        // The march goes to column 102, which the chooser would otherwise take first. With 109 on
        // the map that one is selected; with 102 alone the march does not rule it out.
        SetOut(HomeX + 2, HomeY);
        Surroundings.GoTo(places => places.FirstOrDefault());
        game.Run(1);
        Assert.Equal(chosen, WorldSelectionController.GetSelectionController()!.selection.GetSelection()?.x);
    }

    /// <summary>The grid of the home comes, with places on some of its tiles.</summary>
    private void Receive(params int[] columns)
    {
        // Columns are map coordinates, not offsets within the grid, and the row is always HomeY.
        // The grid is found from the home's tile, so the columns should stay close to it.
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(HomeX, HomeY);
        var data = new RealmGridData(1, grid.x, grid.y, 0);
        data.SetLocations([.. columns.Select(x =>
        {
            Location place = Location.Create("invader_1")!;
            (place.X, place.Y) = (x, HomeY);
            return place;
        })]);
        game.Session.Realms!.GetRealmCache(1, autoRequestRealm: false).UpdateGridData(data);
    }

    /// <summary>
    /// A march that the controller does not know gives null, and the comparison turns that into
    /// false, just as for a known march without a world object.
    /// </summary>
    private static bool IsSeen(March march) => Map.MarchController.GetMarch(Player.GetCurrentPlayer()!, march)?.HasWorldObject() == true;

    private void Turn(HudState view)
    {
        switch (view)
        {
            case HudState.WorldMap:
                Views.ShowWorld();
                break;
            case HudState.NuclearWorldView:
                Views.ShowNuclearWorld();
                break;
            case HudState.RegionView:
                Views.ShowRegion(OtherRegion());
                break;
            case HudState.RegionMap:
                Views.ShowRegionMap();
                break;
            // Any view not listed leads to the city, so a view other than PlayerBase that has no
            // case here fails at the assertion below.
            default:
                Views.ShowCity();
                break;
        }

        // Lets a change that takes a moment finish before the view is checked.
        game.Run(1);
        Assert.Equal(view, HudStateManager.GetHudState());
    }

    private Realm OtherRegion()
    {
        var region = (Realm)game.Session.ServerMolds.CloneMold<RealmMold>("generic")!;
        // The id differs from 1, the realm whose cache Receive fills, and matches the region that
        // the late visit asks for.
        region.UniqueId = 2;
        return region;
    }

    private March SetOut(int x, int y)
    {
        March march = March.Create(game.Home(), game.Player, x, y, MarchIntent.Gather);
        // Taken before the march is added, so the ids run 1, 2 and so on, and two marches of one
        // test stay distinct.
        march.Id = game.Player.marches.Count + 1;
        game.Player.marches.Add(march);
        march.Start();
        // Set after Start so that this end holds. It lies 600 seconds ahead, far beyond what the
        // tests run, so no march arrives by itself.
        march.StageCompleteTime = game.Session.Now + 600;
        game.Run(0.6f);
        return march;
    }
}
