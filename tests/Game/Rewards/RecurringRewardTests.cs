/*
 * Checks the rewards that come round again: the daily gift with its calendar and badge, and the
 * saucer over the city. xUnit builds the class anew for each case, so a test starts from a fresh
 * city and Dispose closes it. The tests set the player's times or hand a reward to a window, let
 * the game run and read what is shown. For the saucer they also play the server: first the click,
 * then Refuse or Reply, then a run in which the answer takes effect.
 */
namespace Solvane.Game.Tests.Rewards;

public sealed class RecurringRewardTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The start is the first day of today's week, but at most count - 28 and at least 0. Day 8 of
    /// 56 lies in the week from 7, which leaves 49 days, so 7. Day 30 of 35 lies in the week from
    /// 28, which leaves only 7, so the start moves back to 35 - 28 = 7. Ten days hold no four
    /// weeks, which gives 0.
    /// </summary>
    [Theory]
    [InlineData(-1, 28, 0)]
    [InlineData(27, 28, 0)]
    [InlineData(6, 35, 0)]
    [InlineData(8, 56, 7)]
    [InlineData(30, 35, 7)]
    [InlineData(3, 10, 0)]
    public void The_calendar_begins_with_this_week_if_four_weeks_follow(int today, int count, int start) =>
        Assert.Equal(start, DailyRewardGuidePanel.GetSpawnStartIndex(today, count));

    [Fact]
    public void The_button_of_the_daily_gift_says_when_there_is_one()
    {
        game.Player.LastDailyRewardTime = TimerManager.GetServerTimeSeconds();
        game.Run(1.5f);
        Assert.False(game.IsShown("dailyReward/badge"));

        // Only the stored time moves back by a day; nothing is told to refresh, so the badge has
        // to follow by itself within the run.
        game.Player.LastDailyRewardTime -= CommonTimeUtils.SecondsPerDay;
        game.Run(1.5f);
        Assert.True(game.IsShown("dailyReward/badge"));
    }

    [Theory]
    [InlineData("es-ES", "{0} XP de héroe")]
    [InlineData("ru-RU", "Опыт героя: {0}")]
    public void The_experience_of_the_day_is_a_phrase_of_the_language(string language, string phrase)
    {
        ShippedTexts.Load(language);
        var reward = (Reward)game.Session.Read<RewardMold>("""{ "hero_xp": 10 }""");
        DailyRewardPanel window = TestGame.Make<DailyRewardPanel>();
        game.Show<DailyRewardPanel>();

        window.ShowReward(reward, 2);

        // The language decides where the amount stands: first in the Spanish phrase, last in the
        // Russian one. The 2 is the factor given to ShowReward, the 10 comes from hero_xp.
        Assert.Equal(phrase.Replace("{0}", TextUtils.Highlight("2 x 10"), StringComparison.Ordinal), game.Text("dailyRewardLabel"));
    }

    [Fact]
    public void A_saucer_warns_once_comes_down_and_pays_when_its_window_closes()
    {
        PeriodicRewardHUDPanel sign = UIController.Part<PeriodicRewardHUDPanel>()!;
        // Eight seconds ahead: the first wait leaves 5 of them, by when the warning must have
        // sounded, and the second ends 2 past the landing.
        game.Player.NextPeriodTime = TimerManager.GetServerTimeSeconds() + 8;
        game.Player.NextPeriodType = (int)PeriodRewardType.Epic;
        sign.Refresh();
        Assert.Equal("Next golden saucer in", game.Text("statusText"));
        Assert.False(game.IsEnabled("incomingUFO/collectButton"));
        game.Wait(3);
        Assert.Contains("vo_pa_ufo_detected", game.Sounds);
        game.Wait(7);
        Assert.Equal("Shoot it down", game.Text("timerText"));

        game.Click("incomingUFO/collectButton");
        Assert.True(game.IsShown("incomingUFO/spinner"));
        // A second click must not go to the city behind the sign.
        Assert.True(game.Find("incomingUFO/collectButton").Get<CanvasGroup>()!.BlocksTouches);
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(0.5f);
        Assert.False(game.IsShown("incomingUFO/spinner"));
        Assert.True(game.IsEnabled("incomingUFO/collectButton"));
        game.Click("NotificationBoxButton");
        game.Run(0.5f);

        var device = new Device("device", "device") { Active = true, PushEnabled = true };
        device.SetPushPreference(PushPreferenceType.PeriodRewardReady);
        game.Player.devices.Add(device);
        // Older plans are cleared so that the single one found below can only come from this
        // collection.
        SharedPushNotificationUtils.CancelAllScheduledNotifications();
        long food = game.Player.CurrencySet.Quantity("currency4");
        game.Click("incomingUFO/collectButton");
        game.Server.Reply($$"""{ "result": 0, "next_period_ts": {{TimerManager.GetServerTimeSeconds() + 3600}}, "next_period_type": 0 }""");
        game.Run(0.5f);
        Assert.True(game.IsShown("PeriodicRewardPanel"));
        Assert.Contains("saucer", Assert.Single(SharedPushNotificationUtils.Planned).Message);
        // The answer is in, yet the food stays as it was while the reward window is open; closing
        // it pays.
        Assert.Equal(food, game.Player.CurrencySet.Quantity("currency4"));
        game.Click("PeriodicRewardPanel/collectButton");
        game.Run(0.5f);
        long found = game.Player.GetEpicPeriodRewards()![0].currencies[0].Quantity;
        Assert.Equal(food + found, game.Player.CurrencySet.Quantity("currency4"));
        Assert.Equal("Next saucer in", game.Text("statusText"));
        Assert.False(game.Find("incomingUFO/collectButton").Get<CanvasGroup>()!.BlocksTouches);
    }

    [Fact]
    public void A_saucer_pays_without_closing_what_the_player_has_opened_meanwhile()
    {
        // Due at once, so the button can be clicked without waiting. The inventory then opens
        // between the click and the answer, and the reward has to be told in a toast instead of a
        // window.
        game.Player.NextPeriodTime = TimerManager.GetServerTimeSeconds();
        UIController.Part<PeriodicRewardHUDPanel>()!.Refresh();
        long food = game.Player.CurrencySet.Quantity("currency4");
        game.Click("incomingUFO/collectButton");
        InventoryPanel.Open();
        game.Run(0.5f);
        game.Server.Reply($$"""{ "result": 0, "next_period_ts": {{TimerManager.GetServerTimeSeconds() + 3600}}, "next_period_type": 0 }""");
        game.Run(1);

        Assert.True(game.IsShown("InventoryPanel"));
        Assert.Equal("On board the saucer", game.Text("toastAreaPanel/titleText"));
        Assert.Equal(food + game.Player.GetPeriodRewards()![0].currencies[0].Quantity, game.Player.CurrencySet.Quantity("currency4"));
    }
}
