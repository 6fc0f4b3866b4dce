/*
 * Checks how regions are laid out, shown as cards or as a list, and entered, and what the HUD
 * tells of one that is about to close. The player belongs to realm 1, which OpenMap.Visit has set
 * up, so region 1 in the answers is the own one. Panels ask the server when they open: a test
 * calls RefuseAll, clicks, and then hands over the data through Answer. A region is entered only
 * once its realm is in the cache, which the tests fill through Cache.
 */
namespace Solvane.Game.Tests.WorldMap;

/// <summary>The map of all regions, and what the HUD says of them.</summary>
public sealed class RegionTests : IDisposable
{
    /// <summary>
    /// The second name carries markup to show that it is escaped on cards and in the list. Only the
    /// second region has an age and a top player.
    /// </summary>
    private const string TwoRegions = """
        { "realms": [
            { "type": "realm", "subtype": "generic", "uid": 1, "name": "Home Reach", "_population": 1, "shutdown": true },
            { "type": "realm", "subtype": "generic", "uid": 2, "name": "<b>Far</b>", "_population": 5, "_age": 2, "shutdown": true, "_top_player": { "type": "player", "name": "Mira" } }
        ], "total": 2 }
        """;

    private readonly TestGame game = NewCity.Open();

    public RegionTests() => OpenMap.Visit(game, 100, 120);

    private static IReadOnlyList<RegionInstance> Cards => GameScene.Get()!.regionController!.GetRegionInstances();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Each full ring ends on a corner: 9 places on 55, 25 on 66 and 81 on 88, counted around the
    /// middle 4, 4. The 82nd steps out to 89 and begins the next ring. Only the end of the row is
    /// compared, and the distinct count shows that no place comes twice.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "44")]
    [InlineData(9, "44 45 35 34 33 43 53 54 55")]
    [InlineData(25, "66")]
    [InlineData(81, "88")]
    [InlineData(82, "89")]
    public void Regions_lie_in_a_spiral(int count, string expected)
    {
        List<RealmVector> places = RegionController.GenerateSpiral(count, 4, 4);

        Assert.Equal(count, places.Distinct().Count());
        Assert.EndsWith(expected, string.Join(" ", places.Select(one => $"{one.x}{one.y}")), StringComparison.Ordinal);
    }

    /// <summary>
    /// A distance of 0 gives the middle itself. A distance of 1 gives the eight places around it
    /// without the middle, ordered by x and then by y.
    /// </summary>
    [Theory]
    [InlineData(0, "0,0")]
    [InlineData(1, "-1,-1 -1,0 -1,1 0,-1 0,1 1,-1 1,0 1,1")]
    public void Regions_at_one_distance_lie_around_the_middle(int radius, string expected) =>
        Assert.Equal(expected, string.Join(" ", RegionController.GenerateEdge(radius).Select(one => $"{one.x},{one.y}")));

    /// <summary>
    /// Time is rounded down to its largest unit: 77 hours are 3 days and 5 hours and show as 03d,
    /// 20 days as 2w, and 75 days as 10w. Under two hours, or when the time is over, the text only
    /// says to move.
    /// </summary>
    [Theory]
    [InlineData(77 * 3600, "<color=#FFAC4B>03d</color> to move")]
    [InlineData(5 * 3600, "<color=#FFAC4B>05h</color> to move")]
    [InlineData(7199, "<color=#FFAC4B>Move now</color>")]
    [InlineData(-5, "<color=#FFAC4B>Move now</color>")]
    [InlineData(20 * 86400, "<color=#FFAC4B>2w</color> to move")]
    [InlineData(75 * 86400, "<color=#FFAC4B>10w</color> to move")]
    public void Players_are_told_how_long_a_region_stays_open(int seconds, string expected) =>
        Assert.Equal(expected, RegionHUDPanel.UpdateRelocationTimerText(TimerManager.GetServerTimeSeconds() + seconds));

    /// <summary>Both stand in one small panel.</summary>
    [Theory]
    [MemberData(nameof(ShippedTexts.Languages), MemberType = typeof(ShippedTexts))]
    public void The_time_to_move_is_read_beside_the_button_that_tells_more(string language)
    {
        ShippedTexts.Load(language);
        // 200,000 seconds are a little over 2.3 days, so the text must contain 02 in each
        // language.
        Cache(1).SetRealm(new Realm("realm", "generic")
        {
            UniqueId = 1, Name = "Varrow Reach", Shutdown = true, ShutdownTime = TimerManager.GetServerTimeSeconds() + 200_000,
        });
        // The map was open before the language and the region were changed. Going to the city and
        // back lets the HUD show both before it is measured.
        HudStateManager.Get()!.ShowCity();
        game.Run(1);
        HudStateManager.Get()!.ShowWorld();
        game.Run(1);

        Label time = game.Find("relocationTimer").Get<Label>()!;
        Assert.Contains("02", time.Text, StringComparison.Ordinal);
        // The text may shrink to fit, but not below 20. Its right edge, corner 2, must not pass
        // the left edge of the button, corner 0.
        Assert.InRange(time.FittedSize, 20, 24);
        Assert.True(game.Corners("relocationTimer")[2].X <= game.Corners("regionMergeInfoButton")[0].X);
    }

    [Fact]
    public void The_map_of_regions_shows_a_card_for_each_and_leads_there()
    {
        game.Server.RefuseAll();
        game.Click("regionPanelButton");
        game.Run(1);
        Answer(TwoRegions);

        Assert.Equal([1L, 2L], Cards.Select(one => one.Region.GetRegion().UniqueId));
        Assert.True(IsOn(Cards[0], "isHomeRegion") && !IsOn(Cards[0], "padlock"));
        Assert.True(!IsOn(Cards[1], "isHomeRegion") && IsOn(Cards[1], "padlock"));
        Assert.Equal("Population: very high", Text(Cards[1], "populationText"));
        Assert.Equal(Label.Escape("<b>Far</b>"), Text(Cards[1], "regionName"));
        Assert.EndsWith("</color> Mira", Text(Cards[1], "playerText"), StringComparison.Ordinal);
        Assert.EndsWith(" veteran", Text(Cards[1], "ageText"), StringComparison.Ordinal);
        // The language changes while the cards are on the screen, and texts that are already there
        // have to follow.
        ShippedTexts.Load("de-DE");
        game.Step();
        Assert.Equal("Bevölkerung: sehr hoch", Text(Cards[1], "populationText"));

        RegionReportPanel report = TestGame.Make<RegionReportPanel>();
        report.Init(Cards[1].Region.GetRegion());
        ActivityManager.Show(report, false);
        game.Step();
        game.Click("visitRegionButton");
        game.Step(2);
        // The click alone does not lead there. As long as the realm is not in the cache the map of
        // regions stays, and the view opens once the realm has been set below.
        Assert.Equal(HudState.RegionMap, HudStateManager.GetHudState());

        Cache(2).SetRealm(Cards[1].Region.GetRegion());
        game.Run(1);
        Assert.Equal((HudState.RegionView, 2), (HudStateManager.GetHudState(), WorldMapController.Get()!.GetViewingRealm()));
        Assert.True(game.IsShown("regionStatus"));
        ShippedTexts.Load("es-ES");
        game.Step();
        Assert.Equal("Población: muy alta", game.Text("regionInformationPanel/populationLabel"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_list_of_regions_begins_with_the_own_one_and_leads_to_the_others()
    {
        game.Server.RefuseAll();
        game.Click("regionListButton");
        game.Run(1);
        Answer(TwoRegions);
        Assert.Equal("Region: Home Reach", game.Text("ComponentPanelRealmInfo[1]/regionName"));
        Assert.Equal("Region: " + Label.Escape("<b>Far</b>"), game.Text("ComponentPanelRealmInfo[2]/regionName"));
        Assert.Equal("Top commander: Mira", game.Text("ComponentPanelRealmInfo[2]/topPlayerWithNameAndTag"));

        // Here the realm is in the cache before the click, so the view can open without another
        // answer.
        Cache(2).SetRealm(new Realm("realm", "generic") { UniqueId = 2, Name = "Far" });
        game.Click("ComponentPanelRealmInfo[2]/viewRealmButton");
        game.Run(1);
        Assert.Equal((HudState.RegionView, 2), (HudStateManager.GetHudState(), WorldMapController.Get()!.GetViewingRealm()));
        Assert.False(game.IsShown("TempRegionPanel"));
        // It has closed since the player was there.
        Assert.True(game.IsShown("regionStatus"));
        // The rankings follow the region being looked at, and go back to the player's own as soon
        // as the city is shown.
        Assert.Equal(2, RankingsPanel.FindRealm());
        HudStateManager.Get()!.ShowCity();
        game.Run(1);
        Assert.Equal(1, RankingsPanel.FindRealm());
    }

    [Fact]
    public void Beside_the_name_of_the_own_region_tiles_are_found_by_their_numbers()
    {
        game.Click("placeSign/hudButton");
        game.Run(1);
        Assert.True(game.IsShown("NavigationPanel/xInputField"));
    }

    [Fact]
    public void An_answer_that_comes_after_the_player_has_left_is_dropped()
    {
        game.Server.RefuseAll();
        game.Click("regionPanelButton");
        game.Run(1);
        // The player leaves while the request is still open. The late answer must not build cards
        // on a map that is no longer shown.
        game.Click("worldButton");
        game.Run(1);

        Answer(TwoRegions);

        Assert.Empty(Cards);
    }

    /// <summary>A card is 88 wide, and with its island 115 deep.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(30)]
    public void Islands_lie_beside_each_other_and_few_of_them_in_the_middle(int count)
    {
        game.Server.RefuseAll();
        game.Click("regionPanelButton");
        game.Run(1);
        Answer(
            $$"""{ "realms": [{{string.Join(",", Enumerable.Range(1, count).Select(uid => $$"""{ "type": "realm", "subtype": "generic", "uid": {{uid}}, "name": "R{{uid}}" }"""))}}], "total": {{count}} }""");
        game.Run(3);

        List<Vector3> middles = [.. Cards.Select(one => one.Region.Middle)];
        Assert.Equal(count, middles.Count);
        // Two islands are too close only if both gaps are too small: side by side at the same
        // depth is fine from 90 on, one behind the other from 120. Both limits leave a little room
        // beyond the size of a card.
        Assert.DoesNotContain(
            middles.SelectMany((one, i) => middles.Skip(i + 1).Select(other => Vector3.Abs(one - other))),
            gap => gap.X < 90 && gap.Z < 120);
        if (count > 2)
            return;
        Vector2[] places = [.. middles.Select(one => Camera.Main!.WorldToViewport(one))];
        // The viewport runs from 0 to 1, so two places that lie evenly around its middle add up to
        // 1, such as 0.3 and 0.7. With many regions this is not asked.
        Assert.Equal(1, places[0].X + places[1].X, 0.01f);
        Assert.Equal(1, places[0].Y + places[1].Y, 0.01f);
    }

    private static bool IsOn(RegionInstance card, string part) => Find(card, part).ActiveSelf;

    private static string Text(RegionInstance card, string part) => Find(card, part).Get<Label>()!.Text;

    /// <summary>
    /// Looks through switched-off parts too, which is how IsOn can answer false. A name that is
    /// missing or occurs twice on the card fails.
    /// </summary>
    private static SceneObject Find(RegionInstance card, string part) => Below(card.Region.Transform).Single(one => one.Name == part);

    private static IEnumerable<SceneObject> Below(Transform top) => top.Children.SelectMany(one => Below(one).Prepend(one.Object));

    private RealmCache Cache(long realm) => game.Session.Realms!.GetRealmCache(realm, autoRequestRealm: false);

    /// <summary>
    /// Answers the open request and steps twice, so that the panel has taken in the data before the
    /// test reads it. The request must have been caused beforehand.
    /// </summary>
    private void Answer(string data)
    {
        game.Server.Reply(data);
        game.Step(2);
    }
}
