/*
 * Plays rewarded videos in a running game and checks that a reward is paid when a video is watched
 * to the end, even if midnight or new missions come in between. Watch goes through a whole video,
 * from the offer to the button that ends it; tests that need time to pass during a video click the
 * offer and the end themselves. LoadVideos has to run again after a restart, before a video can be
 * offered. CompleteHeader finishes the first task of the day on server and client alike, so that
 * both agree on its reward.
 */
namespace Solvane.Tests.EndToEnd;

public sealed class RewardedVideoTests : PlayedTests
{
    /// <summary>
    /// The test video is ended through a box with two buttons: this one counts as watched to the
    /// end, the other as broken off.
    /// </summary>
    private const string WatchIt = "NotificationBoxButton[2]/button";
    private const string StopIt = "NotificationBoxButton[1]/button";

    private static long Shards => Player.CurrencySet.Quantity("currency1");

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        LoadVideos();
    }

    public override async Task DisposeAsync()
    {
        // The ad manager is reached through a static instance that outlives the test, so the
        // test's videos are taken out before the game is shut down.
        AdManager.Instance.Use(null);
        await base.DisposeAsync();
    }

    [Fact]
    public void Each_video_pays_what_it_was_watched_for_and_no_more()
    {
        long shards = Shards;
        Watch("videoReward/hudButton", StopIt);
        // A video that was broken off pays nothing, and the next one must therefore add 10 to the
        // same starting amount.
        Assert.Equal(shards, Shards);
        Watch("videoReward/hudButton", WatchIt);
        game.Until(() => Shards == shards + 10);
        game.AssertInStep();

        // Twice the day's reward, for a single day.
        int day = Player.GetDailyRewardIndex();
        UIController.Window<DailyRewardPanel>()!.CheckEntry();
        ActivityManager.NewActivity(UIController.Window<DailyRewardPanel>()!, false);
        game.Run(0.5f);
        Watch("watchVideoButton", WatchIt);
        // Watching only marks the reward as doubled; it is paid when the collect button is
        // clicked.
        game.Until(() => game.Text("doubleRewardLabel") == "Doubled");
        game.Click("DailyRewardPanel/collectButton");
        game.Until(() => Player.LastDailyDouble);
        // The amount is doubled, not the progress: the calendar moves on by one day.
        Assert.Equal(day + 1, Player.GetDailyRewardIndex());
        game.Run(0.5f);
        game.AssertInStep();

        Trial header = Player.GetDailyTrials()[0];
        // The task is complete, but no video was watched for it, so asking for the double reward
        // must be refused.
        Assert.Equal(Error.Sync, game.Refuse(new ClaimDailyTrialTask(Complete(header).subtype, doubleReward: true)));
    }

    [Fact]
    public void A_video_that_lasts_over_midnight_doubles_the_reward_of_the_next_day()
    {
        BeginBeforeMidnight();
        int day = Player.GetDailyRewardIndex();
        UIController.Window<DailyRewardPanel>()!.CheckEntry();
        ActivityManager.NewActivity(UIController.Window<DailyRewardPanel>()!, false);
        game.Run(0.5f);
        // Clicked without Watch, which would end the video at once, before midnight.
        game.Click("watchVideoButton");
        // The game began 20 seconds before midnight, so 30 seconds lead past it while the video is
        // still open.
        game.Wait(30);
        // Midnight has collected the old day's reward by itself, and undoubled, because the video
        // was not finished.
        Assert.Equal((day + 1, false), (Player.GetDailyRewardIndex(), Player.LastDailyDouble));
        game.Click(WatchIt);
        game.Until(() => Player.LastDailyDouble);
        // The finished video doubles the next reward: one step came at midnight and one now.
        Assert.Equal(day + 2, Player.GetDailyRewardIndex());
        game.AssertInStep();
    }

    [Fact]
    public void The_notice_of_a_doubled_reward_tells_all_that_came()
    {
        long reward = CompleteHeader().Reward!.GetPremiumQuantity(), shards = Shards;
        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Routine, playSound: false);
        game.Run(0.5f);
        Watch("watchButton", WatchIt);
        // The doubled reward replaces the single one: with a reward of 25 the player gains 50, not
        // 75.
        game.Until(() => Shards == shards + (2 * reward));
        game.Until(() => IsTold($"{2 * reward}"));
    }

    /// <summary>Midnight takes the tasks of the day away, claimed or not.</summary>
    [Fact]
    public void A_video_that_lasts_over_midnight_leaves_the_reward_for_the_tasks_of_the_day_and_pays_for_itself()
    {
        BeginBeforeMidnight();
        RewardLine reward = RewardLines.Of(CompleteHeader().Reward).Order(RewardKind.Item)[0];
        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Routine, playSound: false);
        game.Run(0.5f);
        long owned = Player.Inventory.Quantity(reward.Source!.subtype);
        game.Click("watchButton");
        game.Wait(30);
        // The plain quantity has come at midnight, while the video was still open.
        Assert.Equal(owned + reward.Quantity, Player.Inventory.Quantity(reward.Source.subtype));
        // The first task now belongs to the new day, and the old day's payment must not mark it as
        // claimed.
        Assert.False(Player.GetDailyTrials()[0].Claimed);
        long shards = Shards;
        game.Click(WatchIt);
        // There is nothing left to double, so the video pays the same 10 shards as one watched
        // from the city's button.
        game.Until(() => Shards == shards + 10);
        game.AssertInStep();
    }

    [Fact]
    public void What_is_not_paid_for_any_more_today_is_offered_again_tomorrow()
    {
        BeginBeforeMidnight();
        CompleteHeader();
        // Uses up what this kind of video pays for in a day, so that the next one is turned down.
        for (int i = 0; i < 20; i++)
            game.Do(new VideoWatchedTask(VideoPlacements.DailyMissionReward));
        (MissionPanel.PanelType Page, string Offer)[] pages =
        [
            (MissionPanel.PanelType.Routine, "watchButton"),
            (MissionPanel.PanelType.DailyMissions, "dailyPage/dismissButton"),
        ];
        foreach ((MissionPanel.PanelType page, string offer) in pages)
        {
            ActivityManager.Close(false);
            MissionPanel.ToggleMissionsPanel(page, playSound: false);
            game.Run(0.5f);
            Assert.True(game.IsShown(offer));
            // On the missions page the button that starts the video is not the one whose
            // visibility tells of the offer, so the two are named separately.
            Watch(page == MissionPanel.PanelType.Routine ? offer : "dailyPage/dailyAllianceMissionStartButton", WatchIt);
            // The refusal comes in a box with a single button, which has to be closed before the
            // page can be checked.
            game.Click("NotificationBoxButton/button");
            game.Run(0.5f);
            Assert.False(game.IsShown(offer));
        }

        game.Wait(30);
        // The missions page was opened last and is still open, so its offer is the one that can be
        // seen to return.
        Assert.True(game.IsShown(pages[1].Offer));
    }

    [Fact]
    public void A_mission_is_done_by_watching_a_video()
    {
        // A mission without duration is the one done by video; First fails if the player has none.
        Mission mission = Player.missions.First(one => one.Duration == 0);
        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.DailyMissions, playSound: false);
        game.Run(0.5f);
        Watch("dailyPage/dailyAllianceMissionStartButton", StopIt);
        Assert.Contains(mission, Player.missions);
        Watch("dailyPage/dailyAllianceMissionStartButton", WatchIt);
        game.Until(() => !Player.missions.Contains(mission));
        game.Run(0.5f);
        game.AssertInStep();
    }

    [Fact]
    public void A_video_that_lasts_until_there_are_new_missions_is_not_watched_for_nothing()
    {
        // Starts 20 seconds before the missions change, so that the wait of 30 seconds passes the
        // change during the video.
        game.Restart(Player.Controller!.GetMissionController().GetNextMissionRefresh() - TimerManager.GetServerTimeSeconds() - 20);
        game.EnterCity();
        LoadVideos();
        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.DailyMissions, playSound: false);
        game.Run(0.5f);
        game.Click("dailyPage/dailyAllianceMissionStartButton");
        // Copied, because a mere reference would follow later changes to the list and the
        // comparison below would prove nothing.
        List<Mission> former = [.. Player.missions];
        game.Wait(30);
        Assert.NotEqual(former, Player.missions);
        game.Click(WatchIt);
        // The old video mission is gone, so the finished video has to count for the one among the
        // new missions.
        game.Until(() => !Player.missions.Exists(one => one.Duration == 0));
        game.AssertInStep();
    }

    [Fact]
    public void What_a_task_of_the_day_pays_is_collected_before_midnight_by_itself()
    {
        BeginBeforeMidnight();
        RewardLine reward = RewardLines.Of(CompleteHeader().Reward).Order(RewardKind.Item)[0];
        long owned = Player.Inventory.Quantity(reward.Source!.subtype);
        game.Wait(30);
        // Nothing was clicked: the day's change alone has paid the completed task, once and
        // undoubled.
        Assert.Equal(owned + reward.Quantity, Player.Inventory.Quantity(reward.Source.subtype));
        game.AssertInStep();
    }

    private void BeginBeforeMidnight()
    {
        game.Restart(CommonTimeUtils.GetMidnight() - TimerManager.GetServerTimeSeconds() - 20);
        game.EnterCity();
        LoadVideos();
    }

    /// <summary>The task that asks for the others is done.</summary>
    private Trial CompleteHeader()
    {
        // Visit changes the server's player and the next line the client's. With one of them left
        // out, the two would disagree about the claim.
        game.Visit(Player.UniqueId, player => Complete(player.GetDailyTrials()[0]));
        return Complete(Player.GetDailyTrials()[0]);
    }

    private void LoadVideos()
    {
        // The test videos must be in place before the ads are set up, and a video counts as
        // offered only once it is available.
        TestVideos.Install(VideoTest.Ready);
        AdManager.Instance.InitAds(Player);
        game.Until(() => AdManager.Instance.IsVideoAvailable);
        game.Run(0.5f);
    }

    private static Trial Complete(Trial trial)
    {
        // Adds the whole maximum whatever was done before, so the task is complete from any
        // starting point. The same task is returned so that calls can be chained.
        trial.AddProgress((int)trial.MaxProgress);
        return trial;
    }

    private void Watch(string offer, string end)
    {
        game.Click(offer);
        game.Run(0.5f);
        game.Click(end);
        // The reward is handled after the video has closed, so callers still wait for the payment
        // themselves.
        game.Until(() => !AdManager.Instance.IsVideoShowing);
        game.Run(0.5f);
    }
}
