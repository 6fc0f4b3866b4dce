/*
 * Plays the greetings that a day begins with, the season's calendar, the daily reward and the
 * news, and checks what each pays and that it pays once. InitializeAsync waits for the calendar,
 * so each test begins with it on the screen. Other tests move the game close to midnight or to the
 * calendar's end, or on into the next season. Where the next season would get in the way,
 * SeasonManager is switched off. AssertAnswered lets the server catch up before both players are
 * compared.
 */
using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

public sealed class DailyRewardTests : PlayedTests
{
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync(isGreeted: true);
        game.Until(() => game.IsShown("SpecialDailyRewardsPanel"));
        game.Run(0.5f);
    }

    [Fact]
    public void The_day_begins_with_its_rewards_one_window_after_the_other_and_pays_once()
    {
        // One click pays for all open days together: with 3 open, the level goes from 0 to 3. The
        // number taken from the rules has to match the covers on the screen.
        int opened = SpecialDailyRewardsPanel.GetClaimableAmount();
        Assert.InRange(opened, 1, 21);
        Assert.Equal(opened, CountOpenDays());
        game.Click("claimButton");
        game.Until(() => Player.tempObjectives![0].Level == opened);
        Assert.Equal("Close", game.Text("claimButton"));
        AssertAnswered(WireWords.LevelUpObjective);
        game.Click("claimButton");

        game.Until(() => game.IsShown("DailyRewardPanel"));
        game.Run(0.5f);
        Assert.Equal("Day 1", game.Text("headerLabel"));
        game.Click("DailyRewardPanel/collectButton");
        game.Until(() => game.IsShown("DailyRewardGuidePanel"));
        game.Run(0.5f);
        AssertAnswered(WireWords.CollectDaily);
        Assert.Equal("Day 2", game.Text("largeDayLabel"));
        Assert.False(game.IsShown("DailyRewardGuidePanel/collectButton"));
        game.Click("DailyRewardCell[3]/button");
        // Day 1 was collected today, so day 3 is two days away.
        Assert.Equal(("Day 3", "Days until you can collect it: 2"), (game.Text("largeDayLabel"), game.Text("largeTimeLabel")));
        // It has told what the reward is, too.
        game.Press(KeyCode.Escape);
        game.Run(0.5f);
        game.Click("DailyRewardGuidePanel/closeButton");

        game.Until(() => game.IsShown("NewsPanel"));
        game.Until(() => game.IsShown("newsImage"));
        game.Run(0.5f);
        long shards = Player.CurrencySet.Quantity("currency1");
        game.Click("claimButton");
        game.Run(0.5f);
        Assert.Equal(shards + 100, Player.CurrencySet.Quantity("currency1"));
        Assert.False(game.IsShown("claimButton"));
        AssertAnswered(WireWords.ClaimNewsReward);

        // Another client of the same player still believes that the day's reward is there.
        Player.LastDailyRewardTime = 0;
        // The zero is set in the client alone. The server goes by its own record of the reward and
        // has to refuse a second one.
        Assert.Equal(Error.FatalSyncError, game.Refuse(new CollectDailyRewardTask()));
    }

    /// <summary>It would open by itself only on the next day.</summary>
    [Fact]
    public void Whoever_leaves_the_gifts_of_the_calendar_reads_where_they_stay()
    {
        game.Press(KeyCode.Escape);
        game.Until(() => game.IsShown("toastAreaPanel/messageText"));
        Assert.Contains("Daily rewards", game.Text("toastAreaPanel/messageText"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_day_that_the_server_refuses_is_covered_again()
    {
        int opened = SpecialDailyRewardsPanel.GetClaimableAmount();
        // The client believes that one more is open.
        ObjectiveLevelMold[] days = MoldManager.Get()!.FindMold<ObjectiveMold>("objective_advent_calendar")!.levels!;
        // Level n stands at index n, so opened + 1 is the first closed day. It is given the
        // requirements of a day already open: with 1 open, day 2 gets those of day 1.
        days[opened + 1].requirements = days[opened].requirements;
        game.Click("claimButton");
        // The client counts the extra day at once, before any answer. The wait below sees the
        // refusal take it back to the days that are really open.
        Assert.Equal(opened + 1, Player.tempObjectives![0].Level);
        game.Until(() => Player.tempObjectives![0].Level == opened);
        game.Run(0.5f);
        Assert.Equal((false, true), (IsCovered(opened), IsCovered(opened + 1)));

        // A cover that is only partly drawn does not count; it has to be shown and completely
        // filled.
        bool IsCovered(int day) => game.IsShown($"SeasonCalendarDay[{day}]/specialDailyRewardImage")
            && game.Find($"SeasonCalendarDay[{day}]/specialDailyRewardImage").Get<Image>()!.FillAmount == 1;
    }

    [Fact]
    public void The_city_is_seen_first_and_a_sale_waits_for_a_start_without_other_greetings()
    {
        ReturnToCity();
        game.Until(() => game.IsShown("SpecialDailyRewardsPanel"));
        game.Run(3);
        // The stored value is still the one that ReturnToCity has set, so no sale has been shown
        // beside the calendar.
        Assert.Equal("none", StoredSettings.LastSaleShown.Value);

        // The calendar has already greeted the player today, and this takes the daily reward, so
        // the next start has no other greeting left and the sale gets its turn.
        game.Do(new CollectDailyRewardTask());
        ReturnToCity();
        game.Until(() => game.IsShown("FullScreenSaleWindow"));

        void ReturnToCity()
        {
            game.Restart(seconds: 60);
            (StoredSettings.LastSaleShown.Value, StoredSettings.LastNewsIdShown.Value) = ("none", int.MaxValue);
            // The settings above are in place before the player is loaded: no sale seen so far,
            // and a news id so high that no news counts as new. When the city appears, no window
            // may be open yet.
            game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
            Assert.False(ActivityManager.HasActivity());
        }
    }

    /// <summary>Their first city has seen the week's news, and each city has a gift of its own there.</summary>
    [Fact]
    public void Whoever_begins_another_city_on_the_same_device_is_shown_its_gift_too()
    {
        AwaitNews();
        game.Click("claimButton");
        game.Run(0.5f);

        long first = Player.UniqueId;
        // Emptying the config files while the game is off makes the device forget its player, so
        // the next start begins another city. The rest of the device's folder stays as it was.
        game.Restart(meanwhile: () =>
            Array.ForEach(Directory.GetFiles(game.DeviceFolder, ConfigFile.ConfigFileName + "*"), path => File.WriteAllText(path, "{}")));
        game.Until(() => game.Notices.Count == 1);
        game.Answer();
        game.EnterCity();
        Assert.NotEqual(first, Player.UniqueId);
        AwaitNews();
        Assert.True(game.IsShown("claimButton"));

        // Whoever leaves it there has seen it.
        game.Restart(seconds: 60);
        game.EnterCity();
        game.Run(5);
        Assert.False(game.IsShown("NewsPanel"));

        void AwaitNews()
        {
            // Whatever stands before the news is closed round by round, since the greetings come
            // one after the other.
            game.Until(() =>
            {
                if (!game.IsShown("NewsPanel"))
                    ActivityManager.Close(false);
                return game.IsShown("NewsPanel");
            });
            game.Run(0.5f);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_reward_that_still_lies_there_at_midnight_is_not_lost(bool isInSight)
    {
        // Restart takes the seconds that are to pass, so the game comes back 15 seconds before the
        // next reward. The wait of 20 further down therefore crosses midnight.
        game.Restart(Player.GetNextDailyRewardTime() - 15);
        game.Until(() => game.IsShown("SpecialDailyRewardsPanel"));
        game.Run(0.5f);
        int opened = CountOpenDays();
        if (isInSight)
        {
            game.Click("SpecialDailyRewardsPanel/closeButton");
            game.Until(() => game.IsShown("DailyRewardPanel"));
        }

        game.Wait(20);
        // An index of 1 shows that the first day was paid although nobody clicked, and the second
        // is ready to be collected.
        Assert.Equal(1, Player.GetDailyRewardIndex());
        Assert.True(Player.CanOpenDailyRewardPanel());
        // The task that asks for it was paid on the same day, and begins anew.
        Assert.False(Player.dailyTrials.Get("trial_daily_reward")!.IsComplete);
        game.AssertInStep();
        // If the calendar was left open, it has to uncover the new day by itself.
        if (!isInSight)
            Assert.Equal(opened + 1, CountOpenDays());
    }

    [Fact]
    public void A_reward_that_was_taken_before_its_turn_is_not_asked_for_again_at_midnight()
    {
        game.Restart(Player.GetNextDailyRewardTime() - 15);
        game.Until(() => game.IsShown("SpecialDailyRewardsPanel"));
        // The reward is taken by a task while the calendar still covers the daily window. A second
        // request for it at midnight would be refused and leave a notice.
        game.Do(new CollectDailyRewardTask());
        game.Wait(20);
        Assert.Empty(game.Notices);
        game.AssertInStep();
    }

    [Fact]
    public void A_new_season_begins_its_calendar_anew()
    {
        game.Click("claimButton");
        AssertAnswered(WireWords.LevelUpObjective);
        game.Restart(seconds: 60);
        game.EnterCity();
        // Without this, finding the list empty in the new season would prove nothing.
        Assert.NotEmpty(Player.tempObjectives!);
        game.WithoutServer(() => game.Clock.Advance(TimeSpan.FromDays(28))).GetAwaiter().GetResult();
        game.Restart();
        game.EnterCity();
        Assert.Empty(Player.tempObjectives ?? []);
        Assert.True(SpecialDailyRewardsPanel.IsOpen);
    }

    [Fact]
    public void A_calendar_that_has_closed_before_its_turn_does_not_open()
    {
        // The last requirement of the last day holds the time at which the calendar closes. If
        // that is 1000 and it is 400 now, the restart lets 580 seconds pass and leaves 20.
        long end = MoldManager.Get()!.FindMold<ObjectiveMold>("objective_advent_calendar")!.levels![^1]!.requirements![^1]!.Time;
        game.Restart(end - TimerManager.GetServerTimeSeconds() - 20);
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        // This window keeps the calendar waiting behind it until its time is over. Once it is
        // closed, the calendar must be passed over in favour of the daily reward.
        ActivityManager.Show(UIController.Window<VipPanel>(), false);
        Engine.Scenes.Active.Find<SeasonManager>()!.Enabled = false;
        game.Wait(end - TimerManager.GetServerTimeSeconds() + 3);
        Assert.True(game.IsShown("VipPanel"));
        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.Equal((false, true), (game.IsShown("SpecialDailyRewardsPanel"), game.IsShown("DailyRewardPanel")));
        AssertAllDaysArePaid();
    }

    [Fact]
    public void A_season_that_ends_while_its_calendar_is_open_closes_it_and_the_next_one_pays_again()
    {
        long end = MoldManager.Get()!.FindMold<ObjectiveMold>("objective_advent_calendar")!.levels![^1]!.requirements![^1]!.Time;
        game.Restart(end - TimerManager.GetServerTimeSeconds() - 20);
        game.Until(() => game.IsShown("SpecialDailyRewardsPanel"));
        // It would fill the calendar anew at any moment.
        Engine.Scenes.Active.Find<SeasonManager>()!.Enabled = false;
        game.Run(0.5f);
        Assert.Equal(("Collect all", true), (game.Text("claimButton"), game.IsShown("timerValue")));
        game.Wait(end - TimerManager.GetServerTimeSeconds() + 3);
        Assert.Equal(("Close", false), (game.Text("claimButton"), game.IsShown("timerValue")));
        Assert.Equal("This calendar is closed", game.Text("nextClaimText"));
        AssertAllDaysArePaid();
        SceneObject day = game.Find("SeasonCalendarDay");
        game.Run(1.5f);
        // The same object after another 1.5 seconds shows that the closed calendar is not built
        // again and again.
        Assert.Same(day, game.Find("SeasonCalendarDay"));
        game.Click("claimButton");
        game.Until(() => !game.IsShown("SpecialDailyRewardsPanel"));

        game.Restart();
        game.Until(() => game.IsShown("SpecialDailyRewardsPanel"));
        game.Run(0.5f);
        game.Click("claimButton");
        AssertAnswered(WireWords.LevelUpObjective);
        // The new season counts from the start: its first day is open and paid, and nothing is
        // left of the 21 days before.
        Assert.Equal((1, 1), (Player.tempObjectives![0].Level, SpecialDailyRewardsPanel.GetClaimableAmount()));
    }

    [Fact]
    public void The_last_second_of_a_calendar_counts_once_although_others_are_in_the_next_season_by_then()
    {
        const int someoneElse = 99;
        ObjectiveMold calendar = MoldManager.Get()!.FindMold<ObjectiveMold>("objective_advent_calendar")!;
        long end = calendar.levels![^1]!.requirements![^1]!.Time;
        game.Restart(end - TimerManager.GetServerTimeSeconds() - 20);
        game.Until(() => game.IsShown("SpecialDailyRewardsPanel"));
        // It would begin the next season at any moment from now on.
        Engine.Scenes.Active.Find<SeasonManager>()!.Enabled = false;
        game.Until(() => TimerManager.GetServerTimeSeconds() == end - 4);
        // What nobody has collected is ordered by itself now.
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.FromSeconds(6), down: TimeSpan.Zero);
        // The order leaves at end - 4 or later and needs 6 seconds, so it arrives at end + 2 at
        // the earliest. Another player's snapshot at end + 1 thus comes before it, and the order
        // must still count.
        game.Until(() => TimerManager.GetServerTimeSeconds() == end + 1);
        game.Server.Change(store => game.Server.World.TakeSnapshot(store, someoneElse));
        AssertAnswered(WireWords.LevelUpObjectives);
        game.Server.Switches.Link = null;
        Assert.Empty(game.Notices);
        // The levels begin with level 0, so the highest day is one less than their number.
        Assert.Equal(calendar.levels.Length - 1, Player.tempObjectives![0].Level);

        // Whoever has begun the next season has given up the last one.
        game.Restart();
        game.EnterCity();
        Assert.Empty(Player.tempObjectives ?? []);
        TimerManager.Instance()!.At(end,
            () => Assert.Equal(Error.Sync, game.Refuse(new ObjectiveCollectTaskSLV(calendar.subtype!, 1))));
    }

    [Fact]
    public void Who_plays_on_when_a_season_starts_has_its_calendar_within_minutes()
    {
        const string calendar = "objective_advent_calendar";
        long end = MoldManager.Get()!.FindMold<ObjectiveMold>(calendar)!.levels![^1]!.requirements![^1]!.Time;
        game.Restart(end - TimerManager.GetServerTimeSeconds() - 40);
        game.Until(() => game.IsShown("SpecialDailyRewardsPanel"));
        game.Run(0.5f);
        game.Click("claimButton");
        AssertAnswered(WireWords.LevelUpObjective);
        Assert.NotEmpty(Player.tempObjectives!);
        // Longer frames get through the minutes of waiting in fewer steps. SeasonManager stays on
        // here, as it has to bring the new season.
        game.Until(() => !SpecialDailyRewardsPanel.IsOpen, frame: 0.25f);
        Assert.True(TimerManager.GetServerTimeSeconds() >= end);

        // Not all games ask for the new season in the same second.
        game.Until(() => SpecialDailyRewardsPanel.IsOpen, frame: 1);
        Assert.True(TimerManager.GetServerTimeSeconds() < end + 180);
        // Index 0 with one day to claim is the first day of the new season, not the rest of the
        // old one.
        Assert.Equal((0, 1), (SpecialDailyRewardsPanel.GetCurrentSpecialDayIndex(), SpecialDailyRewardsPanel.GetClaimableAmount()));
        game.AssertInStep();
        game.Run(0.5f);
        Assert.Equal("Collect all", game.Text("claimButton"));
        game.Click("claimButton");
        AssertAnswered(WireWords.LevelUpObjective);
        Assert.Equal(1, Player.tempObjectives![0].Level);
    }

    /// <summary>Nobody has clicked there, and the next season would have taken them.</summary>
    private void AssertAllDaysArePaid()
    {
        Assert.Equal(21, Player.tempObjectives![0].Level);
        // The verb in the plural is the order that pays all remaining days at once; a click on the
        // button sends the singular one.
        AssertAnswered(WireWords.LevelUpObjectives);
    }

    /// <summary>Those whose cover does not stand in the shade.</summary>
    private int CountOpenDays() => Enumerable.Range(1, 21).Count(day =>
        game.Find($"SeasonCalendarDay[{day}]/specialDailyRewardImage").Get<Image>()!.Colour == Colour.White);

    /// <summary>Once the server has done it all, both sides have the same player.</summary>
    private void AssertAnswered(string verb)
    {
        // A command leaves the handler once it has been dealt with; comparing sooner could find
        // the client ahead of the server. If no such command is waiting, the comparison follows at
        // once.
        game.Until(() => !GameClient.GetManager()!.GetNetworkHandler()!.CommandHandler.ContainsCommand(CommandInterface.Player + verb));
        game.AssertInStep();
    }
}
