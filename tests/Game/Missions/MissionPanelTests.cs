/*
 * Plays through the mission window in a test city: objectives, the trials of the day with their
 * season prizes, and daily and alliance missions. The tests set the player's state directly, open
 * a tab, click elements by path and compare what is shown with what was sent. Claims and starts
 * show at once while the server's reply is given by hand, so the order of click, step and reply
 * decides what a test proves. Offer, Open and WantReminders prepare the common starting points. In
 * paths, a number in brackets picks one of several elements of the same name, counted from 1.
 */
using PanelType = Solvane.Game.Missions.MissionPanel.PanelType;

namespace Solvane.Game.Tests.Missions;

public sealed class MissionPanelTests : IDisposable
{
    /// <summary>
    /// Each entry is one step, a subtype with the level to reach, and the sequence is the order in
    /// which steps are recommended. Keys repeat because a subtype has several levels, so whatever
    /// reads this has to keep duplicates instead of letting the last one win.
    /// </summary>
    private const string Order = """
        { "objective_headquarters": 1, "objective_train_marines": 1, "objective_headquarters": 2, "objective_train_marines": 2, "objective_hero_level": 2 }
        """;

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so a case starts with its own
    /// city and Dispose ends it.
    /// </summary>
    private readonly TestGame game = NewCity.Open();

    public MissionPanelTests()
    {
        // The short order takes the place of the session's own before the window is first asked
        // for, so the counts and recommendations below follow from these five steps alone.
        game.Session.ObjectiveCache = new ObjectiveCache(game.Session.ServerMolds, Order);
        _ = UIController.Window<MissionPanel>();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_button_of_the_HUD_opens_and_closes_the_window()
    {
        MissionPanel window = game.Show<MissionPanel>();
        // Leaving the window on another tab first shows that the HUD button leads to the
        // objectives and not to the tab last used.
        window.SetSelectedPanel(PanelType.Routine);
        ActivityManager.Close(false);
        game.Run(0.5f);

        game.Click("missionHUDPanel/hudButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("objectivePage"));
        // The objectives are already in front, so toggling that same tab closes the window instead
        // of switching to it.
        MissionPanel.ToggleMissionsPanel(PanelType.Objective, playSound: true);
        game.Run(0.5f);
        Assert.False(game.IsShown("MissionPanel"));
    }

    [Fact]
    public void An_objective_is_recommended_led_to_and_paid_once()
    {
        // Twelve marines fulfil the first training step, and the headquarters already stands at
        // level 1. That makes two steps to claim, and headquarters at level 2 is the first in the
        // order still to be reached.
        game.Player.AdjustCounter("light_infantry_t1_produced", 12);
        game.Show<MissionPanel>();
        Assert.Equal("Headquarters at level 2", game.Text("nextBox/objectiveHeaderText"));
        Assert.Equal("Collect all: 2", game.Text("collectMultiButton"));
        Assert.Equal("Headquarters at level 1", game.Text("scrollView/objectiveHeaderText"));

        Button collect = game.Find("scrollView/collectButton").Get<Button>()!;
        // Both clicks reach the same button before a step passes, like a quick double tap. The
        // second must neither send another request nor claim a further level.
        collect.Clicked.Raise();
        collect.Clicked.Raise();
        game.Step(3);
        Assert.Equal("/player/levelup_objective?objective_subtype=objective_headquarters", Assert.Single(game.Server.Sent));
        // No reply has been given yet: the level rises and the count falls from 2 to 1 on the
        // client's own account.
        Assert.Equal(1, game.Player.GetObjective("objective_headquarters")!.Level);
        Assert.Equal("Collect all: 1", game.Text("collectMultiButton"));
        // What can be claimed stands above what is still to do.
        Assert.DoesNotContain("Headquarters", game.Text("scrollView/objectiveHeaderText"), StringComparison.Ordinal);

        game.Click("nextBox/showMeButton");
        game.Run(0.5f);
        Assert.Contains("Headquarters to level 2", game.Text("windowTitle"));
    }

    [Fact]
    public void Who_has_reached_every_objective_is_told_so()
    {
        game.Show<MissionPanel>();
        Assert.False(game.IsShown("objectivePage/emptyNote"));
        ActivityManager.Close(false);
        // An order without steps leaves nothing to recommend, and that brings up the note. The
        // window is closed beforehand and shown again so that it is filled from the new order.
        game.Session.ObjectiveCache = new ObjectiveCache(game.Session.ServerMolds, "{}");
        game.Show<MissionPanel>();
        Assert.True(game.IsShown("objectivePage/emptyNote"));
    }

    /// <summary>
    /// The training count is 5 + 7 = 12 of 50. The hero counter holds level-ups, not levels: 1 + 2
    /// = 3 level-ups on top of the first level give 4 of 5. A headquarters step has nothing to
    /// count, so its bar stays hidden.
    /// </summary>
    [Theory]
    [InlineData("objective_train_marines", 2, "12/50")]
    [InlineData("objective_hero_level", 2, "4/5")]
    [InlineData("objective_headquarters", 2, null)]
    public void Objectives_that_count_show_how_far_they_are(string subtype, int level, string? shown)
    {
        // With a single step in the order, the paths into the scroll view can only mean the row
        // under test.
        game.Session.ObjectiveCache = new ObjectiveCache(game.Session.ServerMolds, $$"""{ "{{subtype}}": {{level}} }""");
        game.Player.AdjustCounter("light_infantry_t1_produced", 5);
        game.Player.AdjustCounter("hero_levelups", 1);
        game.Show<MissionPanel>();
        // The player looks while more is done.
        game.Player.AdjustCounter("light_infantry_t1_produced", 7);
        game.Player.AdjustCounter("hero_levelups", 2);
        game.Step(2);

        Assert.Equal(shown != null, game.IsShown("scrollView/progressBar"));
        if (shown != null)
            Assert.Equal(shown, game.Text("scrollView/progressLabel"));
    }

    [Fact]
    public void An_objective_leads_to_the_hero_as_long_as_there_is_one_and_forgets_no_level()
    {
        game.Session.ObjectiveCache = new ObjectiveCache(game.Session.ServerMolds, """{ "objective_hero_level": 2 }""");
        game.Player.AdjustCounter("hero_levelups", 3);
        game.Show<MissionPanel>();
        Assert.True(game.IsShown("scrollView/showMeButton"));

        Hero hero = game.Player.GetHero()!;
        // The hero is moved from the building to the captives before the event is raised, so
        // whoever reacts to the event finds the finished state.
        game.Home().GetPrimaryHeroStructure()!.RemoveHero(hero);
        CapturedHeroes captivity = CapturedHeroes.Create(4, 5, 7, "Joel");
        captivity.heroes.Add(hero);
        game.Player.NetworkCapturedHeroes = [captivity];
        SharedHeroUtils.Raise(hero, HeroEventType.Captured);
        game.Step(2);
        Assert.False(game.IsShown("scrollView/showMeButton"));
        // Progress comes from the counter of level-ups, 3 + 1 = 4, and so survives the loss of the
        // hero. Only the way to the hero disappears.
        Assert.Equal("4/5", game.Text("scrollView/progressLabel"));
    }

    [Fact]
    public void Several_levels_are_claimed_together_once_until_the_server_has_answered()
    {
        // Sixty marines cover both training steps, the second of which needs 50. With headquarters
        // at level 1 that makes three claims.
        game.Player.AdjustCounter("light_infantry_t1_produced", 60);
        game.Show<MissionPanel>();
        Assert.Equal("Collect all: 3", game.Text("collectMultiButton"));

        // Something is left to claim while the answer is on its way.
        game.Player.AdjustCounter("hero_levelups", 9);
        game.Click("collectMultiButton");
        game.Step(2);
        Assert.Equal(2, game.Player.GetObjective("objective_train_marines")!.Level);
        // The one left is the hero step, reached by the nine level-ups added after the count of
        // three was taken.
        Assert.Equal("Collect all: 1", game.Text("collectMultiButton"));
        game.Click("collectMultiButton");
        // One request carried all three claims, and the second click added none because the first
        // was still unanswered. Reading Sent empties it, so the same check after the reply counts
        // only the hero's claim.
        Assert.Single(game.Server.Sent);
        game.Server.Reply();
        game.Step(2);
        game.Click("collectMultiButton");
        Assert.Single(game.Server.Sent);
    }

    [Fact]
    public void One_mission_runs_at_a_time_and_its_reward_is_collected_once()
    {
        Offer(("supply_run_rarity1", 300), ("scrap_hunt_rarity1", 300));
        Open(PanelType.DailyMissions);
        game.Click("dailyPage/dailyAllianceMissionStartButton");
        game.Step(2);
        // The mission_id is the mission's position in the player's list, starting at 0, not a
        // lasting identity.
        Assert.StartsWith("/mission/start?mission_id=0", Assert.Single(game.Server.Sent));
        Assert.False(game.IsEnabled("dailyPage/dailyAllianceMissionStartButton"));
        Assert.Equal("5m", game.Text("dailyPage/dailyAllianceMissionSliderText"));

        game.Server.Reply();
        // One second more than the 300 of the mission, so that it is over. The tab then counts it,
        // and the second mission may start although the first is not collected yet.
        game.Session.Wait(301);
        game.Run(1.5f);
        Assert.Equal("1", game.Text("MissionTab[3]/waitingCount"));
        Assert.Equal("Collect", game.Text("dailyPage/dailyAllianceMissionStartButton"));
        Assert.True(game.IsEnabled("dailyPage/dailyAllianceMissionStartButton[2]"));
        // The stock is noted before the double click. An increase of exactly 4000 shows that the
        // reward was credited once, and without waiting for a reply.
        long food = game.Player.CurrencySet.Quantity("currency4");
        Button collect = game.Find("dailyPage/dailyAllianceMissionStartButton").Get<Button>()!;
        collect.Clicked.Raise();
        collect.Clicked.Raise();
        game.Step(3);
        Assert.Equal("/mission/collect?mission_id=0", Assert.Single(game.Server.Sent));
        Assert.Equal(food + 4000, game.Player.CurrencySet.Quantity("currency4"));
        // The collected mission leaves the list, so the other one moves up to first place and no
        // second button remains.
        Assert.False(game.IsShown("dailyPage/dailyAllianceMissionStartButton[2]"));
        Assert.False(game.IsShown("MissionTab[3]/waitingCount"));
    }

    [Fact]
    public void Vip_players_finish_missions_at_once_and_first_the_one_under_way()
    {
        WantReminders();
        Offer(("supply_run_rarity1", 300), ("scrap_hunt_rarity1", 300));
        Open(PanelType.DailyMissions);
        game.Click("dailyPage/dailyAllianceMissionStartButton");
        game.Server.Reply();
        Assert.Equal((1, 1), Awaited());
        // Both are needed: points for the level that may finish missions at once, and time during
        // which VIP is active.
        game.Player.AddVipPoints(game.Player.GetVipLevelAt(6)!.PointsRequired);
        game.Player.AddVipTime(3600);
        game.Step(2);
        Assert.Equal("Finish now", game.Text("dailyPage/dailyAllianceMissionStartButton"));
        // The mission under way has to be finished first; until then the other one cannot be
        // started or finished.
        Assert.False(game.IsEnabled("dailyPage/dailyAllianceMissionStartButton[2]"));

        game.Click("dailyPage/dailyAllianceMissionStartButton");
        game.Step(2);
        // Finishing early must also take back the timer and the planned reminder, or the player
        // would be told later of a mission long gone.
        Assert.Equal((0, 0), Awaited());
        // The first mission has left the list, so the same path now means the second. It is
        // finished without ever having been started, which empties the list.
        game.Click("dailyPage/dailyAllianceMissionStartButton");
        game.Step(2);
        Assert.Empty(game.Player.missions);
        Assert.False(game.IsShown("FrameNote"));

        static (int Timers, int Reminders) Awaited() => (TimerLists.GetRunning().Count, SharedPushNotificationUtils.Planned.Count);
    }

    [Fact]
    public void Midnight_begins_the_trials_anew_while_the_player_looks()
    {
        // The trial at index 0 counts the others, so an ordinary one is taken from index 1.
        Trial trial = game.Player.dailyTrials[1];
        trial.AddProgress((int)trial.MaxProgress);
        Open(PanelType.Routine);
        Assert.Equal("1", game.Text("MissionTab[2]/waitingCount"));
        game.Click("trialView/button");
        game.Step(2);
        Assert.Equal("Collected", game.Text("trialView/button"));

        // Waits until one second past midnight. The window stays open, so the reset has to reach
        // rows that are already on show.
        game.Session.Wait(CommonTimeUtils.GetMidnight() - game.Session.Now + 1);
        game.Run(1.5f);
        Assert.Equal("Show me", game.Text("trialView/button"));
        Assert.StartsWith("0 / ", game.Text("trialView/sliderText"));
        Assert.Equal(0, game.Find("trialView/slider").Get<Slider>()!.Value);
        // A few seconds of the new day are gone, and the remaining time is rounded down to whole
        // minutes: 23h 59m, not 24h.
        Assert.Equal(("New ones in 23h 59m", true), (game.Text("refreshTimerLabel"), game.IsShown("collectNote")));
        // Missions wait until they are collected.
        Open(PanelType.DailyMissions);
        Assert.False(game.IsShown("collectNote"));
    }

    /// <summary>
    /// The prizes lie at 180 and 360 points, and the second number is the next one to reach. With
    /// 200 points the first is passed and 360 is next; with 400 both are passed and the last
    /// threshold stays on show.
    /// </summary>
    [Theory]
    [InlineData(0, false, "Season: 0 of 2 prizes reached, paid out in ", "0 / 180")]
    [InlineData(200, false, "Season: 1 of 2 prizes reached, paid out in ", "200 / 360")]
    [InlineData(400, true, "Season pass: 2 of 2 prizes reached, paid out in ", "400 / 360")]
    public void The_tasks_of_the_day_tell_how_far_the_season_has_come(int points, bool hasPass, string told, string progress)
    {
        game.Player.battlePasses = (BattlePasses)game.Session.Read<BattlePassesMold>($$"""
            { "active": [{ "subtype": "season", "uid": 5, "start_ts": 1, "end_ts": {{game.Session.Now + 90_000}},
              "tiers": [{ "points_required": 180 }, { "points_required": 360 }] }] }
            """);
        if (hasPass)
            game.Player.GrantBattlePassPremium("season");
        Open(PanelType.Routine);
        // Points are added after the tab is open, so the label has to follow the change. The case
        // with 0 shows the label as it was first filled.
        if (points > 0)
            game.Player.AddBattlePassPoints(points);
        game.Run(0.5f);

        Assert.StartsWith(told, game.Text("seasonLabel"), StringComparison.Ordinal);
        Assert.Equal(progress, game.Text("seasonPoints"));
    }

    [Fact]
    public void All_prizes_of_the_season_can_be_looked_through()
    {
        game.Player.battlePasses = (BattlePasses)game.Session.Read<BattlePassesMold>($$"""
            { "active": [{ "subtype": "season", "uid": 5, "start_ts": 1, "end_ts": {{game.Session.Now + 90}}, "name": "~battle_pass_season", "tiers": [
              { "points_required": 180, "reward": { "items": [{ "subtype": "boost_1h", "quantity": 2 }] } },
              { "points_required": 1360, "premium_reward": { "items": [{ "subtype": "boost_1h", "quantity": 1 }, { "subtype": "boost_3h", "quantity": 3 }] } }] }] }
            """);
        Open(PanelType.Routine);
        game.Player.AddBattlePassPoints(200);
        game.Run(0.5f);
        game.Click("prizesButton");
        game.Run(0.5f);

        // The columns are the points needed, the free reward and the reward of the pass. A missing
        // reward leaves its cell empty, and a quantity of 1 is not written out.
        Assert.Equal(["180", "Speed-Up (1 h) x 2", ""], Cells(1));
        Assert.Equal(["1,360", "", "Speed-Up (1 h), Speed-Up (3 h) x 3"], Cells(2));
        // Only the highest prize reached is marked. 200 points pass 180 but not 1,360; another
        // 1200 make 1,400, and the mark moves from the first row to the second.
        Assert.Equal((true, false), (game.IsShown("ScrollElement[1]/atLevelImage"), game.IsShown("ScrollElement[2]/atLevelImage")));
        game.Player.AddBattlePassPoints(1200);
        game.Run(0.5f);
        Assert.Equal((false, true), (game.IsShown("ScrollElement[1]/atLevelImage"), game.IsShown("ScrollElement[2]/atLevelImage")));

        // Labels contain non-breaking spaces, which look the same but compare as different, so
        // they are replaced before the comparison.
        IEnumerable<string> Cells(int row) =>
            game.Find($"ScrollElement[{row}]/dataFields").Transform.Children
                .Select(cell => cell.Object.Get<Label>()!.Text.Replace('\u00a0', ' '));
    }

    /// <summary>Nobody presses a button for it.</summary>
    [Fact]
    public void What_a_season_pays_at_its_end_is_told()
    {
        const string oneHour = """{ "items": [{ "subtype": "boost_1h", "quantity": 1 }] }""",
            twoHours = """{ "items": [{ "subtype": "boost_1h", "quantity": 2 }] }""";
        // The season ended one second ago and is therefore listed under past. Its uid 5 is what
        // links it to the player's contribution below.
        game.Player.battlePasses = (BattlePasses)game.Session.Read<BattlePassesMold>($$"""
            { "past": [{ "subtype": "season", "uid": 5, "start_ts": 1, "end_ts": {{game.Session.Now - 1}}, "tiers": [
              { "points_required": 180, "reward": {{oneHour}}, "premium_reward": {{twoHours}} }, { "points_required": 360, "reward": {{twoHours}} }] }] }
            """);
        // 200 points reach the prize at 180 but not the one at 360. With the pass, both rewards of
        // the first count: 1 + 2 = 3 speed-ups, added up in one line.
        BattlePassContrib part = BattlePassContrib.Create(5);
        (part.Points, part.Premium) = (200, true);
        game.Player.battlePassContrib.Add(part);
        CorePlayerEvents.Get()!.InvokeBattlePassEvent(
            new BattlePassEventArgs(game.Player.GetBattlePass(5), BattlePassEventType.BattlepassEnded));
        game.Run(0.5f);

        Assert.Equal("Season prizes", game.Text("PurchasableRewardCompletePanel/itemName"));
        Assert.Equal("3 x Speed-Up (1 h)", game.Text("PurchasableRewardCompletePanel/RewardItemPanel"));
    }

    /// <summary>The first task is for doing the others.</summary>
    [Theory]
    [InlineData(0, "header/button", 50)]
    [InlineData(1, "trialView/button", 10)]
    public void A_claim_after_the_end_of_the_day_is_refused_with_a_word(int task, string button, int points)
    {
        game.Player.battlePasses = (BattlePasses)game.Session.Read<BattlePassesMold>($$"""
            { "active": [{
                "subtype": "season", "uid": 5, "start_ts": 1, "end_ts": {{game.Session.Now + 90_000}}, "tiers": [{ "points_required": 180 }]
            }] }
            """);
        Trial trial = game.Player.dailyTrials[task];
        trial.AddProgress((int)trial.MaxProgress);
        // The amounts are copied into an array before the claim, so that they can be compared both
        // after the advance payment and after the refusal.
        long[] before = Count();
        Open(PanelType.Routine);
        game.Click(button);
        game.Step(2);
        // The claim is credited before the server answers. Without this check the test would also
        // pass if the click had done nothing at all.
        Assert.NotEqual(before, Count());
        Assert.Equal($"{points} / 180", game.Text("seasonPoints"));
        Assert.False(game.IsShown("MissionTab[2]/waitingCount"));

        // On the server's clock it is midnight already.
        game.Server.Refuse(Error.Sync);
        // The refusal has to undo every part of the claim: the currencies, the season points, the
        // state of the button and the count on the tab.
        game.Step(2);
        Assert.Equal(before, Count());
        Assert.Contains("The reward was not paid", game.Text("FrameNote"));
        Assert.Equal(("Collect", "0 / 180", "1"), (game.Text(button), game.Text("seasonPoints"), game.Text("MissionTab[2]/waitingCount")));

        long[] Count() => Array.ConvertAll(["currency1", "currency2"], game.Player.CurrencySet.Quantity);
    }

    /// <summary>The world map, where two of them lead, only opens with a server.</summary>
    [Fact]
    public void Every_trial_leads_somewhere_or_offers_no_way()
    {
        TrialSource[] outside = [TrialSource.GatherCurrency, TrialSource.HuntLocations];
        // The first trial is left out along with those that lead to the map; the rest are tried
        // one after the other.
        Assert.All(game.Player.dailyTrials.Skip(1).Where(one => !outside.Contains(one.Source)), trial =>
        {
            Open(PanelType.Routine);
            // A null result means that the trial offers no way, which is allowed. A way that is
            // offered, however, has to lead away from here.
            if (MissionUtils.FindTrialHelp(trial) is not { } help)
                return;
            help();
            game.Run(0.5f);
            // It counts as a failure only if the trial page is visible and the mission window is
            // still the current panel. The subtype is passed as the message, so a failing trial is
            // named.
            Assert.False(game.IsShown("trialPage")
                && ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel() is MissionPanel, trial.subtype);
            ActivityManager.Close(false);
            game.Run(0.5f);
        });
    }

    [Fact]
    public void Whoever_is_to_help_allies_and_has_none_is_led_to_an_alliance()
    {
        game.Server.RefuseAll();
        game.Player.realmUID.SetUniqueId(1);
        Open(PanelType.Routine);
        // The player belongs to no alliance, so this way first ends at a notice. Its button then
        // opens the recommended alliances, and the mission window must not stay behind.
        MissionUtils.FindTrialHelp(game.Player.dailyTrials.Find(one => one.Source == TrialSource.AllianceHelp)!)!();
        game.Run(0.5f);
        game.Click("NotificationBoxButton");
        game.Run(0.5f);
        Assert.True(game.IsShown("AllianceRecommendedPanel"));
        Assert.False(game.IsShown("MissionPanel"));
    }

    [Fact]
    public void Nobody_is_asked_to_upgrade_when_all_is_complete()
    {
        Trial trial = game.Player.dailyTrials.Find(one => one.Source == TrialSource.UpgradeStructure)!;
        Assert.True(IsListed());
        // With each building at its highest level the trial can no longer be fulfilled, so it
        // drops out of the list unless its progress is already full.
        game.Home().structures.ForEach(one => one.Level = one.GetMaxLevel());
        Assert.False(IsListed());
        // What was done before still pays.
        trial.Progress = trial.MaxProgress;
        Assert.True(IsListed());

        bool IsListed()
        {
            // Closing and opening again has the list filled anew, since levels and progress are
            // changed here without any event.
            ActivityManager.Close(false);
            Open(PanelType.Routine);
            List<Label> labels = [];
            game.Find("trialView").GetAll(labels);
            return labels.Exists(one => one.Text == trial.GetTitle());
        }
    }

    [Fact]
    public void What_is_complete_is_not_recommended_for_an_upgrade()
    {
        Structure headquarters = game.Home().structures.Get("headquarters")!;
        // The headquarters can rise no further, so the way has to pass over it and offer a
        // building that still can.
        headquarters.Level = headquarters.GetMaxLevel();
        MissionUtils.FindTrialHelp(game.Player.dailyTrials.Find(one => one.Source == TrialSource.UpgradeStructure)!)!();
        game.Run(0.5f);
        Assert.Equal("Hydroponic Farm to level 2", game.Text("BaseConfirmPanel/windowTitle"));
    }

    [Theory]
    [InlineData(PanelType.Objective, "objectivePage", nameof(ComponentMissionExpanded))]
    [InlineData(PanelType.Routine, "trialPage", nameof(MissionRoutine))]
    [InlineData(PanelType.DailyMissions, "dailyPage", nameof(ComponentPanelMissionDailyAlliance))]
    public void Every_page_scrolls_its_own_rows(PanelType tab, string page, string row)
    {
        Offer(("supply_run_rarity1", 300));
        Open(tab);
        // Compares identity, not equality: the row's parent must be the very object that this
        // page's scroll view moves. Otherwise the rows would stay put or another page's list would
        // scroll.
        Assert.Same(game.Find(page).GetInChildren<ScrollView>()!.Content, game.Find($"{page}/viewport/{row}").Transform.Parent);
    }

    [Theory]
    [InlineData(PanelType.Objective, "scrollView")]
    [InlineData(PanelType.DailyMissions, "dailyPage")]
    public void Rewards_that_were_unfolded_stay_so_when_an_ally_asks_for_help_or_an_objective_is_reached(PanelType tab, string list)
    {
        Offer(("supply_run_rarity1", 300));
        Open(tab);
        game.Click($"{list}/infoButton");
        Assert.True(game.IsShown($"{list}/rewardsPanel"));
        // Both events concern the window without changing this row, so a refresh must not fold it
        // up again. They carry null for the alliance and the objective, and handlers have to
        // manage without them.
        SharedPlayerUtils.Raise(hub => hub.InvokeAllianceEvent(new AllianceEventArgs(null, AllianceEventType.HelpAdded)));
        SharedPlayerUtils.Raise(hub => hub.InvokeObjectiveEvent(new ObjectiveEventArgs(null, null, ObjectiveEventType.Complete)));
        game.Step(3);
        Assert.True(game.IsShown($"{list}/rewardsPanel"));
    }

    [Fact]
    public void New_missions_are_bought_used_and_shown()
    {
        Offer(("supply_run_rarity1", 300));
        game.Player.CurrencySet.SetCurrency("currency1", 100, default);
        Open(PanelType.DailyMissions);
        game.Click("expandPanelButton");
        game.Click("buyItemButton/buyButton");
        game.Step(2);
        // The bought item is counted before the server has confirmed the purchase.
        Assert.Equal("You have: 1", game.Text("itemsHaveLabel"));
        game.Server.Reply();
        game.Click("useItemButton");
        Assert.False(game.IsShown("expandedPanel"));
        // Once the use of the item is answered, the missions are loaded. Sent has not been read
        // until now, so it holds all three requests in order.
        game.Server.Reply();
        game.Step(2);
        Assert.Equal(["/player/buy?item_subtype=new_missions_category1&quantity=1&itemcosts_id=0",
            "/player/item?item_subtype=new_missions_category1", "/player/load?fields[]=missions"], game.Server.Sent);

        // The loaded list replaces the old one instead of adding to it, so only one row remains.
        game.Server.Reply("""{ "result": { "missions": [{ "subtype": "scrap_hunt_rarity1" }] } }""");
        game.Step(2);
        Assert.Equal("Scrap Hunt", game.Text("dailyPage/missionName"));
        Assert.False(game.IsShown("dailyPage/missionName[2]"));
    }

    [Fact]
    public void Nobody_pays_for_new_missions_that_would_find_no_place()
    {
        int places = MissionController.CountPlaces(game.Player, "category1");
        Offer([.. Enumerable.Repeat(("supply_run_rarity1", 300), places)]);
        // A completion time of 1 lies far in the past, so these missions are finished but not
        // collected and still take up their places.
        game.Player.missions.ForEach(mission => mission.CompleteTime = 1);
        game.Player.CurrencySet.SetCurrency("currency1", 100, default);
        Open(PanelType.DailyMissions);
        game.Click("expandPanelButton");
        Assert.False(game.IsShown("buyItemButton/buyButton"));
        Assert.Equal(LanguageContext.GetText("item_place_missions_started"), game.Text("refreshMissionsDescription"));

        game.Player.missions.RemoveAt(0);
        // The first click folds the panel up and the second opens it again, which makes it look at
        // the places once more. One is free now, so buying is offered.
        game.Click("expandPanelButton");
        game.Click("expandPanelButton");
        Assert.True(game.IsShown("buyItemButton/buyButton"));
    }

    [Fact]
    public void No_mission_starts_while_new_ones_are_on_their_way()
    {
        Offer(("supply_run_rarity1", 300));
        Open(PanelType.DailyMissions);
        // After this wait the list is out of date and is asked for without a click. Until the
        // answer comes the start button stays locked, since a start names its mission by position
        // and positions may change.
        game.Session.Wait(MissionController.GetMissionRefreshSeconds());
        game.Step(2);
        Assert.Equal("/player/load?fields[]=missions", Assert.Single(game.Server.Sent));
        Assert.False(game.IsEnabled("dailyPage/dailyAllianceMissionStartButton"));
        // Nothing is under way.
        Assert.Equal("5m", game.Text("dailyPage/dailyAllianceMissionTimeDisplay"));

        game.Server.Reply("""{ "result": { "missions": [{ "subtype": "scrap_hunt_rarity1" }] } }""");
        game.Step(2);
        Assert.True(game.IsEnabled("dailyPage/dailyAllianceMissionStartButton"));
    }

    [Fact]
    public void A_mission_under_way_can_be_sped_up_although_new_ones_have_come_meanwhile()
    {
        // The duration has to outlast the wait for new missions, so that the mission is still
        // running when the list is replaced.
        Offer(("supply_run_rarity1", 50_000));
        Open(PanelType.DailyMissions);
        game.Click("dailyPage/dailyAllianceMissionStartButton");
        game.Server.Reply();
        game.Session.Wait(MissionController.GetMissionRefreshSeconds());
        game.Step(2);
        game.Click("dailyPage/speedUpButton");
        game.Step(2);
        // The end is read before the reply and sent back in it, so the running mission returns
        // with the same end but at position 1 instead of 0.
        long end = game.Player.missions[0].CompleteTime;
        game.Server.Reply($$"""
            { "result": { "missions": [{ "subtype": "scrap_hunt_rarity1" },
                { "subtype": "supply_run_rarity1", "duration": 50000, "complete_ts": {{end}} }] } }
            """);
        game.Step(2);

        game.Click("SpeedUpPanel/useButton");
        game.Step(2);
        game.Click("MultipleUseItemPanel/useButton");
        game.Step(2);
        // The speed-up panel was opened while the mission stood at position 0. The request must
        // name its present position 1, or the boost would go to the wrong mission. Three minutes
        // take 180 seconds off the end.
        Assert.Equal("/mission/item?item_subtype=boost_3m&mission_id=1&quantity=1", game.Server.Sent[^1]);
        Assert.Equal(end - 180, game.Player.missions[1].CompleteTime);
    }

    /// <summary>
    /// The borders of the display: nothing waiting hides the number, 9 is the last one written out,
    /// and from 10 on it reads 9+.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(9, "9")]
    [InlineData(10, "9+")]
    public void Tabs_count_what_waits(int missions, string? shown)
    {
        Offer([.. Enumerable.Repeat(("supply_run_rarity1", 300), missions)]);
        game.Player.missions.ForEach(one => one.CompleteTime = 1);
        game.Show<MissionPanel>();
        Assert.Equal(shown != null, game.IsShown("MissionTab[3]/waitingCount"));
        if (shown != null)
            Assert.Equal(shown, game.Text("MissionTab[3]/waitingCount"));
    }

    [Fact]
    public void Only_members_of_an_alliance_are_told_of_its_missions()
    {
        Offer(("joint_exercise_rarity1", 300));
        var alliance = (Alliance)new AllianceMold { uid = 5 };
        Open(PanelType.AllianceMissions);
        Assert.False(game.IsShown("waitingNote"));
        game.Player.missions[0].CompleteTime = 1;
        Tell();
        // The mission is finished, but outside an alliance it is neither counted on the tab nor
        // can new ones be had. A note says that it is waiting.
        Assert.Equal((false, false), Shown());
        Assert.True(game.IsShown("waitingNote"));
        game.Player.JoinAlliance(alliance);
        Tell();
        Assert.Equal((true, true), Shown());
        game.Player.ExitAlliance();
        Tell();
        Assert.Equal((false, false), Shown());

        WantReminders();
        game.Player.missions[0].CompleteTime = 0;
        game.Player.missions[0].Start();
        // The first round runs without an alliance and plans no reminder. Joining at its end lets
        // the second round plan one for the same running mission.
        foreach (int reminders in (int[])[0, 1])
        {
            Tell();
            Assert.Equal(reminders, SharedPushNotificationUtils.Planned.Count);
            game.Player.JoinAlliance(alliance);
        }

        (bool OnTab, bool CanRenew) Shown() => (game.IsShown("MissionTab[4]/waitingCount"), game.IsShown("expandPanelButton"));

        // Joining and leaving change the player without telling anyone, so an event has to follow.
        // It says Leave even after joining, so the result must come from the player's membership
        // and not from the kind of event.
        void Tell()
        {
            CorePlayerEvents.FireAllianceEvent(new AllianceLeaveEventArgs(alliance, 1, AllianceEventType.Leave, relocating: false));
            game.Step(2);
        }
    }

    private void WantReminders()
    {
        // The planned reminders are static and outlast a single test, so they are cleared first;
        // otherwise the counts would include those of earlier tests.
        SharedPushNotificationUtils.CancelAllScheduledNotifications();
        // The preferences are a bit mask with one bit for each kind of message. Only the bit for
        // finished missions is set, on an active device that accepts messages.
        game.Player.devices.Add((Device)new DeviceMold { active = true, push_enabled = true,
            push_preferences = 1L << (int)PushPreferenceType.MissionComplete });
    }

    private void Open(PanelType tab)
    {
        game.Show<MissionPanel>().SetSelectedPanel(tab);
        // Gives the window two steps to fill the chosen tab before anything is read or clicked.
        game.Step(2);
    }

    /// <summary>
    /// Replaces the player's missions with the given ones, durations in seconds. Their order
    /// matters, because the position in the list becomes the mission_id in requests. None of them
    /// is started, and an empty call leaves the player without missions.
    /// </summary>
    private void Offer(params (string Subtype, int Duration)[] missions)
    {
        game.Player.missions.Clear();
        foreach ((string subtype, int duration) in missions)
        {
            var mission = (Mission)MoldManager.Get()!.GetMold<MissionMold>(subtype)!;
            mission.Duration = duration;
            game.Player.AddMission(mission);
        }
    }
}
