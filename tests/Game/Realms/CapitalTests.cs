/*
 * Tests the windows around the capital and the missile silos by putting a capital on a cached map,
 * opening a window, changing the state or raising an event, and reading the widgets after some
 * steps. Found comes first in the capital's tests, and its lock time picks the state: 0 is
 * contested, a time ahead is secured, a past one is controlled. OfferTitles, Choose, Arrive and
 * TellLandmarks then play the server, the player and a rival alliance. Replies answer the oldest
 * open request, so helpers refuse what is pending before they count on an answer.
 */
namespace Solvane.Game.Tests.Realms;

/// <summary>The capital's windows, and the titles that its holder grants.</summary>
public sealed class CapitalTests : IDisposable
{
    /// <summary>
    /// Target is the player for whom OfferTitles opens the window; Other is somebody else who may
    /// hold the same title.
    /// </summary>
    private const long Target = 7;
    private const long Other = 8;
    private const int Hour = 3600;
    /// <summary>
    /// This is the title that the window lists as "The Motivator", so tests grant it by this key
    /// and choose it by that name.
    /// </summary>
    private const string Speed = "realm_buff_speed";

    private readonly TestGame game = NewCity.Open();
    private readonly RealmController realms = new();

    public CapitalTests()
    {
        game.Session.Realms = realms;
        // The subtype is the one that Describe writes for the capital; the two have to stay the
        // same.
        game.Session.Configure("""{ "game": { "mothership_subtype": "mothership" } }""");
        game.Player.realmUID.SetUniqueId(1);
        game.Server.RefuseAll();
    }

    /// <summary>
    /// Ages and lock times are reckoned from the server's clock on each use, so a value taken
    /// before a wait is older afterwards.
    /// </summary>
    private static long Now => TimerManager.GetServerTimeSeconds();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// For each case: who has the chosen title, since how many seconds, and how long the target has had its own one; -1 for none.
    /// </summary>
    [Theory]
    [InlineData(null, 0, -1, "assignPanel")]
    [InlineData(null, 0, 2 * Hour, "assignPanel")]
    [InlineData(null, 0, 60, "cooldownPanel")]
    [InlineData(Target, 60, 60, "cooldownPanel")]
    [InlineData(Target, 2 * Hour, 2 * Hour, "removePanel")]
    [InlineData(Other, 60, -1, "cooldownPanel")]
    [InlineData(Other, 2 * Hour, 60, "removePanel")]
    public void There_is_one_thing_to_do_with_each_title(long? holder, int age, int ownAge, string panel)
    {
        Found(Now - Hour);
        List<string> titled = [];
        if (holder != null)
            titled.Add(Describe(holder.Value, Speed, age));
        // Somebody holds one title at a time, so the target gets a second description only when
        // the chosen title is not already theirs.
        if (holder != Target && ownAge >= 0)
            titled.Add(Describe(Target, "realm_buff_healer", ownAge));
        OfferTitles(titled);

        // A holder's age decides first: with Other at two hours the title can be removed, although
        // the target's own is only 60 seconds old. With no holder, the target's own fresh title
        // brings the cooldown.
        Choose("The Motivator");

        // The filter collects whichever of the three are shown, so two panels at once fail as
        // surely as none.
        Assert.Equal([panel], new[] { "assignPanel", "cooldownPanel", "removePanel" }.Where(game.IsShown));
        Assert.Equal("The Motivator", game.Text("titleDetails/titleName"));
        if (panel == "removePanel")
        {
            // Removal has to be confirmed with the checkbox before the button works.
            Assert.False(game.IsEnabled("removePanel/removeTitleButton"));
            game.Click("removePanel/checkbox");
            Assert.True(game.IsEnabled("removePanel/removeTitleButton"));
        }
    }

    [Fact]
    public void A_title_can_be_taken_away_as_soon_as_its_time_is_over()
    {
        Found(Now - Hour);
        // Granted 3,598 seconds ago, the title is two seconds short of an hour; the three seconds
        // waited below carry it past the end of the cooldown.
        OfferTitles([Describe(Target, Speed, Hour - 2)]);
        Choose("The Motivator");
        Assert.Equal((true, true), (game.IsShown("cooldownPanel"), game.IsShown("padlock")));

        game.Wait(3);

        Assert.Equal((false, false, true), (game.IsShown("cooldownPanel"), game.IsShown("padlock"), game.IsShown("removePanel")));
    }

    [Fact]
    public void A_title_that_another_officer_grants_meanwhile_is_not_offered_any_more()
    {
        Found(Now - Hour);
        OfferTitles([]);
        Choose("The Motivator");

        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleGrantedChatEventArgs(Other, Speed, 5, 9)));
        game.Step(2);
        // The window does not fill itself from the event but asks for the whole list again, and
        // the reply with age 0 is what starts the cooldown.
        Assert.Equal(["/realm/titles?realm_uid=1"], game.Server.Sent);
        game.Server.Reply($$"""{ "results": [{{Describe(Other, Speed, 0)}}] }""");
        game.Step(3);

        Assert.Equal((false, true), (game.IsShown("assignPanel"), game.IsShown("cooldownPanel")));
        // The choice has to survive the rebuilt list.
        Assert.Equal("The Motivator", game.Text("titleDetails/titleName"));
    }

    [Fact]
    public void Whoever_has_lost_the_capital_has_no_titles_to_grant()
    {
        Found(Now - Hour);
        OfferTitles([]);
        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleEventArgs(TitleEventType.Revoked)));
        game.Step(2);
        Assert.False(game.IsShown("WonderTitleApplicationPanel"));
    }

    [Fact]
    public void Whoever_took_the_capital_after_the_map_was_closed_can_grant_titles()
    {
        Found(lockTime: 0);
        // The map still knows a capital that nobody holds, so alliance 5 can only come from the
        // landmark answer that the window asks for on opening.
        OfferTitles([], Describe(lockTime: Now, """, "alliance_control": [{ "alliance": 5, "points": 10 }]"""));

        Assert.True(SharedPlayerUtils.GetService<IAllianceService>()!.IsRealmLeaderLocationCapturedBy(
            SecurableController.Get()!.GetCapitalLandmark()!, 5));
    }

    [Fact]
    public void The_window_follows_the_state_of_the_capital()
    {
        Location capital = Found(lockTime: 0);
        Assert.True(WonderUtils.ShowMothershipPanel(1));
        game.Step();
        Assert.True(game.IsShown("WonderContestedPanel"));
        Assert.Equal("Nobody yet", game.Text("leadContender/allianceName"));
        Assert.Equal(
            """
            Points needed: 10,000
            A march stays for 60m and brings its points when it leaves.
            The alliance that holds it gains: + 10% Combat on the march
            """,
            game.Text("goalText"));

        // The location is changed before the event is fired, because the window reads it in
        // response.
        capital.LockTime = Now + 30;
        capital.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = 5,
            networkAllianceName = "Salt Road", networkAllianceTag = "SRD" });
        // The event says contested, yet the secured window is expected: the lock time decides, not
        // the status that comes along.
        CorePlayerEvents.FireSecurableEvent(
            new SecurableEventArgs(SecurableEventType.CapitalCityStateChanged, CapitalCityStatusType.Contested, capital));
        game.Step(2);
        Assert.Equal((false, true), (game.IsShown("WonderContestedPanel"), game.IsShown("WonderSecuredPanel")));
        Assert.Equal("Salt Road", game.Text("WonderSecuredPanel/allianceName"));
        Assert.StartsWith("00:00:", game.Text("peaceTimer"), StringComparison.Ordinal);

        // The peace ends while the player reads what it means.
        game.Click("WonderSecuredPanel/stateInfoButton");
        // The wait outlasts the 30 seconds of peace, but the change of window holds off until the
        // explanation on top is closed.
        game.Wait(32);
        Assert.True(game.IsShown("WonderStateInfoPanel"));
        game.Click("WonderStateInfoPanel/closeButton");
        game.Wait(2);
        Assert.Equal((false, true), (game.IsShown("WonderSecuredPanel"), game.IsShown("WonderControlledPanel")));
    }

    [Fact]
    public void After_the_peace_its_window_stays_until_another_one_can_open()
    {
        Location capital = Found(Now + 30);
        RealmCache realm = realms.GetRealmCache(1, autoRequestRealm: false);
        // The square is kept aside because clearing the cache below drops it, and it is needed to
        // bring the map back.
        RealmGridData ground = realm.GetGridDataFromTile(capital.X, capital.Y)!;
        WonderUtils.ShowMothershipPanel(1);
        game.Step();

        realm.Expire(clearCache: true);
        game.Wait(32);
        // The peace is over by now, but without map data the next window has nothing to show, so
        // the old one stays.
        Assert.True(game.IsShown("WonderSecuredPanel"));

        realm.UpdateGridData(ground);
        game.Wait(2);
        Assert.Equal((false, true), (game.IsShown("WonderSecuredPanel"), game.IsShown("WonderControlledPanel")));
    }

    [Fact]
    public void Whoever_comes_back_from_the_titles_sees_the_fight_as_it_is_now()
    {
        Location capital = Found(Now - Hour);
        WonderUtils.ShowMothershipPanel(1);
        game.Step();
        Assert.False(game.IsShown("ScrollElementWonderContender"));
        game.Click("seeTitlesButton");
        // No event is fired for this march, so the contender can only appear because going back
        // reads the map again.
        Arrive(capital);

        game.Click("seeContendersButton");
        Assert.Equal("Salt Road", game.Text("ScrollElementWonderContender/allianceName"));

        game.Click("seeTitlesButton");
        // This change is silent too; the click itself has to notice that the state is now secured.
        capital.LockTime = Now + Hour;
        game.Click("seeContendersButton");
        game.Step(2);
        Assert.Equal((false, true), (game.IsShown("WonderControlledPanel"), game.IsShown("WonderSecuredPanel")));
    }

    [Fact]
    public void What_happens_at_the_capital_shows_in_the_open_window()
    {
        Location capital = Found(Now - Hour);
        WonderUtils.ShowMothershipPanel(1);
        game.Step();
        foreach ((long uid, string name, int points) in new[] { (4, "Tin Hats", 5400),
            (6, "Iron Lanterns", 3000), (5L, "Salt Road", 2100) })
            capital.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = uid,
                networkAllianceName = name, Points = points });
        Arrive(capital).FireEvent(MarchEventType.MarchInteract, silent: true);
        game.Step(2);
        // Salt Road comes first with 2,100 points against 3,000 because it has a march at the
        // capital and Iron Lanterns has none. Tin Hats, who hold the capital, are in neither row.
        Assert.Equal(["Salt Road 1 2,100", "Iron Lanterns 0 3,000"], Enumerable.Range(1, 2).Select(one => string.Join(' ', new[] { "allianceName", "dropshipQuantity", "pointsValue" }
            .Select(part => game.Text($"ScrollElementWonderContender[{one}]/{part}")))));

        capital.allianceControl[0].networkAllianceName = "Tin Crowns";
        CorePlayerEvents.FireSecurableEvent(new SecurableEventArgs(SecurableEventType.AllianceControlUpdated, capital));
        game.Step(2);
        Assert.Equal("Tin Crowns", game.Text("WonderControlledPanel/allianceName"));

        game.Click("seeTitlesButton");
        capital.LockTime = Now + Hour;
        // The switch must also work while the titles are open, and again the lock time outweighs
        // the status in the event.
        CorePlayerEvents.FireSecurableEvent(
            new SecurableEventArgs(SecurableEventType.CapitalCityStateChanged, CapitalCityStatusType.Controlled, capital));
        game.Step(2);
        Assert.Equal((false, true), (game.IsShown("WonderControlledPanel"), game.IsShown("WonderSecuredPanel")));
    }

    /// <summary>There nobody tells of the map.</summary>
    [Fact]
    public void Over_the_city_open_windows_ask_again_who_holds_the_capital_and_the_silos()
    {
        // This is a fragment with a leading comma, to be appended to the fields of a capital or a
        // silo.
        const string Holder = """, "alliance_control": [{ "alliance": 5, "points": 40, "_alliance_name": "Salt Road", "_alliance_tag": "SRD" }]""";
        Found(Now - Hour);
        WonderUtils.ShowMothershipPanel(1);
        game.Server.RefuseAll();
        // A title granted to somebody else is enough to make the open window ask for the
        // landmarks; TellLandmarks fails if it does not.
        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleChatEventArgs(TitleEventType.ChatGranted, Other)));
        TellLandmarks(Describe(Now + Hour, Holder));
        Assert.Equal((true, "Salt Road"), (game.IsShown("WonderSecuredPanel"), game.Text("WonderSecuredPanel/allianceName")));

        ActivityManager.Close(false);
        game.Show<ActiveMissileSilosPanel>();
        TellLandmarks(DescribeSilo(0, ""));
        Assert.Equal("0/1", game.Text("securedSilosValue"));
        // The silo list asks again after a minute, so 61 seconds bring the next request.
        game.Wait(61);
        TellLandmarks(DescribeSilo(Now + Hour, Holder));
        Assert.Equal("1/1", game.Text("securedSilosValue"));

        game.Show<SiloLeaderboardPanel>().Init(SecurableController.Get()!.GetSilos()[0]);
        SecurableController.Get()!.RequestSecurables();
        // Only the holder's name differs from the last answer, which shows that the open
        // leaderboard takes over new data.
        TellLandmarks(DescribeSilo(Now + Hour, Holder.Replace("Salt Road", "Tin Hats")));
        Assert.Equal("Tin Hats", game.Text("siloAlliance"));

        // A silo's protection is given as expire_ts, where the capital uses lock_ts.
        static string DescribeSilo(long expireTime, string more) =>
            $$"""{ "subtype": "missile_silo", "uid": 50, "realm": 1, "x": 301, "y": 327, "expire_ts": {{expireTime}}{{more}} }""";
    }

    [Fact]
    public void Nobody_waits_for_a_leader_whom_the_server_does_not_name()
    {
        Found(Now + Hour);
        WonderUtils.ShowMothershipPanel(1);
        game.Run(0.5f);
        Assert.True(game.IsShown("playerNameSpinner"));

        // A refusal has to end the waiting as well: the spinner goes and a dash stands in for the
        // name.
        game.Server.RefuseAll();
        game.Step(2);

        Assert.Equal((false, "-"), (game.IsShown("playerNameSpinner"), game.Text("playerName")));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Rulers_take_titles_away_in_their_own_region_only(long home, bool isOffered)
    {
        game.Session.Configure("""{ "game": { "mothership_subtype": "mothership", "mothership_leader_title": "realm_leader" } }""");
        SharedTitleUtils.GrantTitleByAlliance(game.Player, "realm_leader", 5);
        Found(Now + Hour);
        // The capital stays in realm 1, so with home 2 the player rules there but lives elsewhere,
        // and the button must be missing.
        game.Player.realmUID.SetUniqueId(home);
        WonderUtils.ShowMothershipPanel(1);
        game.Server.Reply($$"""{ "results": [{{Describe(Target, Speed, Hour)}}] }""");
        game.Step(3);

        Assert.Equal("Player 7", game.Text("ScrollElementTitledWonderPlayer/playerName"));
        Assert.Equal(isOffered, game.IsShown("removeTitleButton"));
    }

    [Fact]
    public void Each_list_of_titles_keeps_its_choice()
    {
        Found(Now - Hour);
        OfferTitles([]);
        Choose("The Motivator");
        game.Click("debuffTab");
        string first = game.Text("titleDetails/titleName");
        game.Click($"ScrollElementTitleBuff[2]/toggle");
        string second = game.Text("titleDetails/titleName");
        // The second row must differ from what the tab showed unasked, or the last check could not
        // tell a kept choice from a reset one.
        Assert.NotEqual(first, second);

        game.Click("buffTab");
        Assert.Equal("The Motivator", game.Text("titleDetails/titleName"));
        game.Click("debuffTab");
        Assert.Equal(second, game.Text("titleDetails/titleName"));
    }

    [Theory]
    [InlineData(18182, "05h 03m 02s")]
    [InlineData(273900, "03d 04h 05m")]
    [InlineData(2008800, "3w 2d 06h")]
    [InlineData(6048000, "10w 0d 00h")]
    public void The_time_of_control_is_told_in_three_units(int seconds, string expected)
    {
        // The label starts at the largest unit that is not zero and shows three. For 18,182
        // seconds that is 5 hours (18,000), 3 minutes (180) and 2 seconds; from a week on, days
        // lose their leading zero.
        Found(Now - seconds);
        WonderUtils.ShowMothershipPanel(1);
        Assert.Equal(expected, game.Text("controlledTimerLabel"));
    }

    /// <summary>The capital as the server tells of it.</summary>
    private static string Describe(long lockTime, string more = "")
    {
        TileMold tile = SharedWonderUtils.GetCapitalTile()!;
        return $$"""{ "subtype": "mothership", "uid": 99, "realm": 1, "x": {{tile.x}}, "y": {{tile.y}}, "lock_ts": {{lockTime}}{{more}} }""";
    }

    /// <summary>
    /// With a third argument this describes a player instead of the capital. The age is subtracted
    /// from now, so 60 means granted a minute ago, and a null title leaves the field out together
    /// with its comma.
    /// </summary>
    private static string Describe(long uid, string? title, int age) => $$"""
        { "uid": {{uid}}, "name": "Player {{uid}}", "realm": 1
          {{(title == null ? "" : $$""", "title": { "subtype": "{{title}}", "granted_ts": {{Now - age}} } """)}} }
        """;

    /// <summary>Answers what is asked about the landmarks, and nothing else.</summary>
    private void TellLandmarks(string landmarks)
    {
        bool isAsked = false;
        // Each pass looks at the oldest open request and answers it, so requests that follow from
        // an answer are dealt with too, until none is left.
        while (game.Server.Sent is [var question, ..])
        {
            bool isAboutThem = question.StartsWith("/realm/securable", StringComparison.Ordinal);
            isAsked |= isAboutThem;
            if (isAboutThem)
                game.Server.Reply($$"""{ "result": [{{landmarks}}] }""");
            else
                game.Server.Refuse(Error.LookupNotFound);
        }

        // Without this, a window that never asked could pass a later check on what it already
        // showed.
        Assert.True(isAsked);
        game.Step(2);
    }

    /// <summary>Another alliance is at the capital.</summary>
    private March Arrive(Location capital)
    {
        // The march ends two tiles beside the capital's own coordinates and still counts as being
        // there.
        Player rival = Read($$"""
            { "uid": 9, "realm": 1, "alliance": 5, "_alliance": { "uid": 5, "name": "Salt Road", "tag": "SRD" },
              "marches": [{ "id": 1, "intent": 13, "stage": 2, "destination_x": {{capital.X + 2}}, "destination_y": {{capital.Y}} }] }
            """);
        // The march is only put on the map; a test that needs the open window to hear of it fires
        // the march's event itself.
        realms.GetRealmCache(1, autoRequestRealm: false).GetGridDataFromTile(capital.X, capital.Y)!.AddMarch(rival, rival.marches[0]);
        return rival.marches[0];
    }

    private Player Read(string player) => (Player)game.Session.Read<PlayerMold>(player);

    /// <summary>Opens the window that grants titles.</summary>
    /// <param name="titled">Who has one.</param>
    /// <param name="capital">The capital as it is now; null for as it was.</param>
    private void OfferTitles(IEnumerable<string> titled, string? capital = null)
    {
        _ = game.Server.Sent;
        UIController.Window<WonderTitleApplicationPanel>()!.Init(Read(Describe(Target, null, 0)));
        game.Show<WonderTitleApplicationPanel>();
        // The landmarks are asked for first, and the titles only once that is answered, even by a
        // refusal.
        Assert.Equal(["/realm/securable?realm_uid=1"], game.Server.Sent);
        if (capital == null)
            game.Server.Refuse(Error.LookupNotFound);
        else
            game.Server.Reply($$"""{ "result": [{{capital}}] }""");
        Assert.Equal(["/realm/titles?realm_uid=1"], game.Server.Sent);
        game.Server.Reply($$"""{ "results": [{{string.Join(", ", titled)}}] }""");
        game.Step(3);
    }

    private void Choose(string title)
    {
        // Rows count from 1, and First throws when none of the twenty has the title, so a wrong
        // name fails here.
        int row = Enumerable.Range(1, 20).First(one => game.Text($"ScrollElementTitleBuff[{one}]/titleName") == title);
        game.Click($"ScrollElementTitleBuff[{row}]/toggle");
    }

    [Fact]
    public void Silos_that_the_server_does_not_tell_of_can_be_asked_for_again()
    {
        game.Show<ActiveMissileSilosPanel>();
        game.Server.RefuseAll();
        game.Step();
        Assert.True(game.IsShown("siloList/refusedNote"));

        game.Click("siloList/retryButton");
        game.Server.Reply("""{ "result": [] }""");
        game.Step();
        Assert.True(game.IsShown("siloList/noneNote"));

        // They are asked for anew each minute.
        game.Wait(61);
        // A refused refresh must not replace an answer already given, so the empty list stays.
        game.Server.RefuseAll();
        game.Step();
        Assert.True(game.IsShown("siloList/noneNote"));
    }

    /// <summary>Puts the capital where the design has it, on a square of the map that is known.</summary>
    private Location Found(long lockTime)
    {
        TileMold tile = SharedWonderUtils.GetCapitalTile()!;
        RealmCache cache = realms.GetRealmCache(1, autoRequestRealm: false);
        RealmVectorStruct place = SharedRealmDefines.GetGrid(tile.x, tile.y);
        var grid = new RealmGridData(1, place.x, place.y, Now);
        string json = Describe(lockTime);
        // The map and the landmark answer below are made from the same JSON, so both tell the same
        // state at the start.
        var capital = (Location)game.Session.Read<LocationMold>(json);
        grid.SetLocations([capital]);
        // Later lookups turn off the automatic request, so the square has to be in the cache
        // beforehand.
        cache.UpdateGridData(grid);
        cache.SetRealm((Realm)game.Session.ServerMolds.CloneMold<RealmMold>("generic")!);
        // Anything still open is refused first, so that the reply below reaches the request for
        // the landmarks.
        game.Server.RefuseAll();
        cache.GetSecurableController().RequestSecurables();
        game.Server.Reply($$"""{ "result": [{{json}}] }""");
        game.Step();
        // Tests change this very object, the one placed in the grid, to alter the capital's state.
        return capital;
    }
}
