/*
 * Checks the windows around rallies: the list with its open and deployed tabs, the troops of one
 * rally, and the window that calls a new one. Each test opens its own game and puts rallies, war
 * rooms or marches straight into the player's data. Where something changes later, the test raises
 * the event itself and lets the game run, because windows hear of events only in a following
 * frame. Several tests rely on that delay: the data has already moved on when the window learns of
 * the change.
 */
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Marches;

public sealed class RallyListTests
{
    [Fact]
    public void Troops_that_were_unfolded_stay_so_when_somebody_joins()
    {
        using TestGame game = NewCity.Open();
        Assert.Null(WindowPreview.Show(nameof(RallyTroopInformationPanel)));
        game.Run(0.5f);
        game.Click("expandButton");
        Assert.True(game.IsShown("RallyTroopsComponent"));

        // The event names no rally, so the panel cannot tell whether it is meant and has to
        // refresh. The unfolded row must survive that.
        SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(RallyEventType.UnitsContributed, null)));
        game.Run(0.2f);
        Assert.True(game.IsShown("RallyTroopsComponent"));
    }

    [Fact]
    public void Troops_that_join_as_the_rally_sets_out_leave_the_list_with_it()
    {
        using TestGame game = NewCity.Open();
        game.Player.allianceUID.SetUniqueId(5);
        // The alliance is set twice, as the id on the player and as the object with the same id 5.
        // The tests that open the list with an alliance do both.
        game.Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 5 }""");
        var room = new Structure("war_room", "war_room")
        {
            City = game.Home(), RallyTargetType = "location", RallyTargetName = "scavengers_sector_1",
            RallyDuration = 900, RallyStartTime = game.Session.Now + 600, RallyCapacity = 500,
        };
        Rally rally = ListOpenly(game, room);
        Assert.True(game.IsShown("ComponentPanelOpenRally"));

        // Windows hear of both in the next frame, when the rally is on its way already.
        _ = game.Session.Log;
        SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(RallyEventType.UnitsContributed, rally)));
        // The rally starts before the event above has been delivered. The row is then asked to
        // show new troops for a rally that no longer gathers, and has to leave the list quietly.
        rally.Start(March.Create(game.Home(), game.Player, 110, 120, MarchIntent.Rally));
        game.Run(0.2f);
        Assert.False(game.IsShown("ComponentPanelOpenRally"));
        Assert.DoesNotContain(game.Session.Log, line => line.StartsWith("X ", StringComparison.Ordinal));
    }

    /// <summary>Over a slow link the list comes first, and the call that it already tells of a moment later.</summary>
    [Fact]
    public void Rallies_keep_their_places_when_a_call_is_heard_after_the_list()
    {
        using TestGame game = NewCity.Open();
        game.Player.allianceUID.SetUniqueId(5);
        game.Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 5 }""");
        // Two leaders, so that there is an order to keep. Ada is added first and has to stay in
        // the first row.
        Rally first = Call("Ada", 8), second = Call("Joel", 9);
        game.Player.Controller!.GetRallyCache()!.AddRallyToList(first);
        ListOpenly(game, second.GetSituationRoom()!);
        // The name is wrapped in markup. From "<b>Ada</b>", the first split leaves "Ada</b" and
        // the second "Ada".
        Assert.Equal("Ada", game.Text("ComponentPanelOpenRally[1]/rallyLeaderName").Split('>')[1].Split('<')[0]);

        // This is a new object for the rally Ada already leads. It must take the place of the
        // known one; added at the end, it would move Joel into the first row.
        game.Player.Controller!.GetRallyCache()!.AddCreatedRally(Call("Ada", 8));
        game.Run(0.5f);
        Assert.Equal("Ada", game.Text("ComponentPanelOpenRally[1]/rallyLeaderName").Split('>')[1].Split('<')[0]);

        // A row that has just come takes no clicks yet, and the list is asked for every few seconds.
        SceneObject row = game.Find("ComponentPanelOpenRally[1]");
        SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(RallyEventType.CacheUpdated)));
        game.Run(0.2f);
        // The row must be the same object and not merely look the same. If each answer built the
        // rows anew, they would hardly ever be ready for a click.
        Assert.Same(row, game.Find("ComponentPanelOpenRally[1]"));

        // Makes a gathering rally with its own leader. The id is also part of the city's id and
        // its x, so 8 gives city 80 at 8, 9 and the two leaders never share a place.
        Rally Call(string leader, long uid)
        {
            var player = (Player)game.Session.Read<PlayerMold>(
                $$"""{ "uid": {{uid}}, "name": "{{leader}}", "cities": [{ "subtype": "home", "uid": {{uid}}0, "x": {{uid}}, "y": 9 }] }""");
            var room = new Structure("war_room", "war_room")
            {
                City = player.GetHome(), RallyTargetType = "location", RallyTargetName = "scavengers_sector_1",
                RallyDuration = 900, RallyStartTime = game.Session.Now + 600, RallyCapacity = 500,
            };
            return new Rally(leader, 1, 1, room, march: null);
        }
    }

    [Fact]
    public void Whoever_waits_for_the_list_sees_so_until_the_server_has_answered_or_refused()
    {
        using TestGame game = NewCity.Open();
        game.Player.allianceUID.SetUniqueId(5);
        game.Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 5 }""");
        UIController.Show<RalliesOverviewPanel>();
        game.Run(0.5f);
        Assert.True(game.IsShown("RalliesOverviewPanel/waitingRing"));

        // A refusal also ends the waiting. The ring gives way to a note, since a ring that keeps
        // turning would promise a list that is not coming.
        game.Server.RefuseAll();
        game.Run(0.5f);
        Assert.False(game.IsShown("RalliesOverviewPanel/waitingRing"));
        Assert.True(game.IsShown("RalliesOverviewPanel/refusedNote"));
    }

    [Fact]
    public void Whoever_has_no_alliance_reads_so_behind_both_tabs_and_finds_one_there()
    {
        using TestGame game = NewCity.Open();
        UIController.Show<RalliesOverviewPanel>();
        game.Run(0.5f);
        // The window first says in a box that an alliance is needed. That has to be closed before
        // the tabs behind it can be clicked.
        game.Click("NotificationBoxButton/button");
        game.Run(0.5f);
        foreach (string tab in new[] { "deployedRalliesTab", "openRalliesTab" })
        {
            game.Click(tab);
            Assert.StartsWith("Rallies are led by alliances", game.Text("RalliesOverviewPanel/refusedText"), StringComparison.Ordinal);
            // Asking again would change nothing without an alliance, so the button for it is
            // hidden and the one that leads to an alliance is shown.
            Assert.Equal((false, true), (game.IsShown("RalliesOverviewPanel/retryButton"), game.IsShown("findAllianceButton")));
        }
    }

    /// <summary>Windows hear in the next frame that the rally is over, and that its leader was sent away.</summary>
    [Fact]
    public void Whoever_is_sent_away_with_the_list_open_is_not_told_that_rallies_need_an_alliance()
    {
        using TestGame game = NewCity.Open();
        game.Player.allianceUID.SetUniqueId(5);
        game.Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 5 }""");
        var room = new Structure("war_room", "war_room") { City = game.Home(), RallyStartTime = game.Session.Now + 600 };
        Rally rally = ListOpenly(game, room);
        SharedPlayerUtils.Raise(hub => hub.InvokeRallyEvent(new RallyEventArgs(RallyEventType.Cancelled, rally)));
        // The player leaves the alliance before either event is heard. When the list learns that
        // the rally was cancelled, it finds a player without an alliance, and must not take that
        // for its usual case.
        game.Player.ExitAlliance();
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Kicked, game.Player.UniqueId));
        game.Run(0.5f);
        Assert.StartsWith("Your alliance has gone on without you", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        game.Click("NotificationBoxButton/button");
        game.Run(0.5f);
        // Only one box may have been waiting. A second one about needing an alliance would show up
        // here, once the first is closed.
        Assert.False(game.IsShown("NotificationBox/messageText"));
    }

    [Fact]
    public void Whoever_comes_back_from_a_rallys_troops_finds_the_list_as_it_was()
    {
        using TestGame game = NewCity.Open();
        game.Player.allianceUID.SetUniqueId(5);
        game.Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 5 }""");
        March march = March.Create(game.Home(), game.Player, 110, 120, MarchIntent.Rally);
        var group = new UnitGroup { Owner = game.Player.UniqueId };
        group.AddUnit(Unit.Create(MarchRoad.Best, game.Player.UniqueId, 100)!);
        march.AddUnitGroups([group]);
        // A rally with a march and no war room is already on its way, so it belongs on the
        // deployed tab.
        game.Player.Controller!.GetRallyCache()!.AddRallyToList(new Rally("Mira", 1, 1, null, march));
        UIController.Show<RalliesOverviewPanel>();
        game.Click("deployedRalliesTab");
        game.Run(0.5f);
        game.Click("ComponentPanelDeployedRally/expandButton");
        game.Click("ComponentPanelDeployedRally/infoButton");
        game.Run(0.5f);
        game.Click("RallyTroopInformationPanel/backButton");
        game.Run(0.5f);
        // The button is part of the unfolded row, so its being shown proves two things: the same
        // tab is open, and the row is still unfolded.
        Assert.True(game.IsShown("ComponentPanelDeployedRally/infoButton"));

        // The list is asked for again after the return. Even a refusal must leave what is already
        // shown in place.
        game.Server.RefuseAll();
        game.Run(0.5f);
        Assert.True(game.IsShown("ComponentPanelDeployedRally/infoButton"));
    }

    [Fact]
    public void Whoever_looks_at_a_rally_on_its_way_sees_who_is_left_after_the_battle()
    {
        using TestGame game = NewCity.Open();
        March march = March.Create(game.Home(), game.Player, 110, 120, MarchIntent.Rally);
        var group = new UnitGroup { Owner = game.Player.UniqueId };
        group.AddUnit(Unit.Create(MarchRoad.Best, game.Player.UniqueId, 100)!);
        march.AddUnitGroups([group]);
        RallyTroopInformationPanel.Open(window => window.Init(march, showBackButton: false));
        game.Run(0.2f);
        Assert.Equal("100", game.Text("marchUnitsValue"));

        // The losses are written into the march itself, 100 down to 60. The event then tells the
        // panel that the march is on its way back, so it counts again.
        march.unitGroups[0].units[0].Quantity = 60;
        SharedPlayerUtils.Raise(
            hub => hub.InvokeMarchEvent(new MarchEventArgs(game.Player, march, MarchEventType.MarchReturning, silent: true)));
        game.Run(0.2f);
        Assert.Equal("60", game.Text("marchUnitsValue"));
    }

    [Fact]
    public void Whoever_is_slower_than_an_ally_hears_that_the_last_rally_has_been_called()
    {
        using TestGame game = NewCity.Open();
        // From here to the currency, the test meets what a player needs to call a rally: a war
        // room, an alliance, a rank that may do it and enough to pay. Otherwise the click would
        // end at a note and never reach the server.
        game.Session.Configure("""{ "game": { "rally_seconds": [300, 900, 3600] } }""");
        game.Home().AddStructure((Structure)game.Session.Read<StructureMold>("""{ "subtype": "war_room", "uid": 40, "level": 1 }"""));
        game.Player.allianceUID.SetUniqueId(5);
        game.Player.AllianceRank = AllianceRank.GetRankBySubtype("leader");
        game.Player.CurrencySet.SetCurrency("currency8", 10_000, default);
        Assert.Null(WindowPreview.Show(nameof(CreateRallyPanel)));
        game.Run(0.5f);
        game.Click("createButton");
        // The ally was faster, so only the server knows that the limit is reached. Its error has
        // to become a sentence about rallies and not a general one.
        game.Server.Refuse(Error.SecurityLimit);
        game.Run(0.5f);
        Assert.StartsWith("Your alliance already leads as many rallies as it can", game.Text("NotificationBox/messageText"),
            StringComparison.Ordinal);
    }

    [Fact]
    public void A_rally_against_a_city_shows_a_city_and_what_it_is_good_for()
    {
        using TestGame game = NewCity.Open();
        // Rally is listed as a hostile intent, by its number, so that the window takes the combat
        // background.
        game.Session.Configure($$"""{ "combat": { "hostile_intents": [{{(int)MarchIntent.Rally}}] } }""");
        UIController.Show<CreateRallyPanel>(window => window.Init(new RealmVector(110, 120), game.Home(), "Mira", playerIcon: 0));
        game.Run(0.5f);
        Assert.Same(ResourceManager.GetMarchResources()!.backgroundCombat, game.Find("operationBackground").Get<Image>()!.Sprite);
        Assert.True(game.IsShown("cityNote"));
        // An outpost is a city too, and a camp is no city at all. Neither may show the note, which
        // is for home cities only.
        foreach (GameData other in (GameData[])[City.Create(City.OutpostSubtype)!, Location.Create("scavengers_sector_1")!])
        {
            UIController.Show<CreateRallyPanel>(window => window.Init(new RealmVector(110, 120), other, other.subtype, playerIcon: 0));
            game.Run(0.5f);
            Assert.False(game.IsShown("cityNote"));
        }
    }

    [Fact]
    public void Whoever_calls_a_rally_against_gatherers_reads_how_long_they_stay()
    {
        using TestGame game = NewCity.Open();
        // The march is gathering at its target and will be done in 600 seconds, which is the 10m
        // in the note.
        var gatherers = (March)game.Session.Read<MarchMold>($$"""
            { "id": 1, "intent": {{(int)MarchIntent.Gather}},
              "stage": {{(int)MarchStage.Interacting}}, "stage_complete_ts": {{game.Session.Now + 600}} }
            """);
        UIController.Show<CreateRallyPanel>(window => window.Init(new RealmVector(110, 120), gatherers, "Mira", playerIcon: 0));
        game.Run(0.5f);
        Assert.StartsWith("These troops leave in 10m", game.Text("stayNote"), StringComparison.Ordinal);
        // A minute later 540 seconds are left, so the note must say 9m without the window being
        // opened again.
        game.Wait(60);
        Assert.StartsWith("These troops leave in 9m", game.Text("stayNote"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("invader_alien_megaship_40", "background_raid")]
    [InlineData("invader_titanic_strider_40", "background_titanic_raid")]
    public void What_only_rallies_may_attack_is_shown_as_what_it_is(string subtype, string picture)
    {
        using TestGame game = NewCity.Open();
        UIController.Show<CreateRallyPanel>(window =>
            window.Init(new RealmVector(110, 120), Location.Create(subtype)!, subtype, playerIcon: 0));
        game.Run(0.5f);
        Assert.Equal(picture, game.Find("operationBackground").Get<Image>()!.Sprite!.Name);
    }

    /// <summary>
    /// Each row lacks just one thing: the first the alliance, the second a usable war room. A war
    /// room of level 0 is there but does not count yet.
    /// </summary>
    [Theory]
    [InlineData(false, 1, "You need an alliance")]
    [InlineData(true, 0, "Requires: Situation Room")]
    public void Whoever_cannot_call_a_rally_reads_why(bool hasAlliance, int roomLevel, string reason)
    {
        using TestGame game = NewCity.Open();
        game.Home().AddStructure((Structure)game.Session.Read<StructureMold>(
            $$"""{ "subtype": "war_room", "uid": 40, "level": {{roomLevel}} }"""));
        if (hasAlliance)
            game.Player.allianceUID.SetUniqueId(5);
        game.Player.AllianceRank = AllianceRank.GetRankBySubtype("leader");
        UIController.Show<CreateRallyPanel>(window => window.Init(new RealmVector(110, 120), game.Home(), "Mira", playerIcon: 0));
        game.Run(0.5f);
        game.Click("createButton");
        game.Run(0.5f);
        Assert.StartsWith(reason, game.Text("noteText"), StringComparison.Ordinal);
    }

    /// <summary>
    /// A target that has been beaten or has gone reads differently for a place and for a city. A
    /// place held by someone's troops is still a target, even when it is gone from the grid. A city
    /// whose owner has joined the player's alliance is not, although it still stands there.
    /// </summary>
    [Theory]
    [InlineData("location", true, false, "Rally target, level 8")]
    [InlineData("location", false, false, "Already beaten")]
    [InlineData("location", false, true, "Rally target, level 8")]
    [InlineData("city", false, false, "No longer there")]
    [InlineData("city", true, true, "Now an ally")]
    public void Whoever_looks_at_a_rally_reads_whether_its_target_is_still_there(string kind, bool isThere, bool isHeld, string told)
    {
        using TestGame game = NewCity.Open();
        game.Session.Realms = new RealmController();
        game.Player.realmUID.SetUniqueId(1);
        game.Player.allianceUID.SetUniqueId(5);
        game.Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 5 }""");
        Location hive = Location.Create("invasion_alien_hive_8")!;
        (hive.X, hive.Y) = (12, 14);
        var enemy = (Player)game.Session.Read<PlayerMold>(
            """{ "uid": 9, "name": "Ada", "cities": [{ "subtype": "home", "uid": 90, "x": 12, "y": 14 }] }""");
        var grid = new RealmGridData(1, 0, 0, game.Session.Now);
        // The grid is put into the cache by hand and with autoRequestRealm off, so the list judges
        // the target by this data and not by an answer from the server.
        game.Session.Realms.GetRealmCache(1, autoRequestRealm: false).UpdateGridData(grid);
        if (kind == "city")
            grid.SetPlayers([enemy]);
        else
            grid.AddLocation(hive);
        City home = game.Home();
        // Both kinds of target stand at 12, 14. The name stays that of the hive even for a city,
        // so the kind and the position decide what is found.
        var room = new Structure("war_room", "war_room")
        {
            City = home, RallyTargetType = kind, RallyTargetName = hive.subtype, RallyTargetX = hive.X, RallyTargetY = hive.Y,
            RallyDuration = 900, RallyStartTime = game.Session.Now + 600, RallyCapacity = 500,
        };
        ListOpenly(game, room);
        Assert.StartsWith("Rally target", game.Text("ComponentPanelOpenRally/targetText"), StringComparison.Ordinal);

        if (!isThere)
        {
            // Both are cleared whatever the kind is, so nothing is left at 12, 14 unless a holder
            // is added below.
            grid.RemoveLocationByPosition(hive.X, hive.Y);
            grid.SetPlayers([]);
        }

        if (isHeld && kind == "city")
        {
            enemy.allianceUID.SetUniqueId(5);
        }
        else if (isHeld)
        {
            var holder = (Player)game.Session.Read<PlayerMold>("""{ "uid": 8 }""");
            // A march that is interacting at the hive's position marks it as held. Its owner has
            // no city here, so the march is all there is to find.
            holder.marches.Add(
                new March("march", "march") { Stage = MarchStage.Interacting, DestinationX = hive.X, DestinationY = hive.Y });
            grid.SetPlayers([holder]);
        }

        game.Session.Wait(1);
        game.Run(0.2f);
        Assert.Contains(told, game.Text("ComponentPanelOpenRally/targetText"), StringComparison.Ordinal);

        // Its leader would pay for their haste.
        home.AddStructure(room);
        game.Click("ComponentPanelOpenRally/cancelRallyButton");
        game.Run(0.5f);
        // Told texts that begin with "Rally target" mean that the target still stands, and then
        // the question must not promise the cost back. In the other three rows calling it off is
        // free, and the box has to say so.
        Assert.Equal(!told.StartsWith("Rally target", StringComparison.Ordinal),
            game.Text("NotificationBox/messageText").Contains("you get the cost back", StringComparison.Ordinal));
    }

    /// <summary>An ally's rally gathers there, and the player looks at the list.</summary>
    private static Rally ListOpenly(TestGame game, Structure room)
    {
        // Without a march the rally is still gathering, which puts it on the open tab.
        var rally = new Rally("Mira", 1, 1, room, march: null);
        game.Player.Controller!.GetRallyCache()!.AddRallyToList(rally);
        UIController.Show<RalliesOverviewPanel>();
        // Going by way of the other tab makes the click on the open one a real change, whichever
        // tab the window began with.
        game.Click("deployedRalliesTab");
        game.Click("openRalliesTab");
        game.Run(0.5f);
        return rally;
    }
}
