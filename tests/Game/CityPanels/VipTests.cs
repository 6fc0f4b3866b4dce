/*
 * Sets a player's VIP points and time, then checks what the VIP windows show, how the row of level
 * signs scrolls and when the daily streak ends. Points are taken from the game's own level table
 * through Required, so the tests name levels and not amounts. Time is moved by the session's
 * clock, after which the game runs for a moment so that open windows can catch up. Whether the
 * right arrow is enabled tells if the row has reached its last sign.
 */
namespace Solvane.Game.Tests.CityPanels;

/// <summary>VIP levels, and what they bring while VIP time runs.</summary>
public sealed class VipTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Points_and_time_are_shown_and_bought_with_items()
    {
        // Halfway between two levels the lower one counts: level 3 is reached and ticked, level 4
        // is not.
        game.Player.VipPoints = Required(3) + ((Required(4) - Required(3)) / 2);
        game.Click("vipButton");
        game.Run(0.5f);
        Assert.Equal(("3", "VIP status", "Activate"), (game.Text("vipLevel"), game.Text("vipStatus"), game.Text("addVipTimeText")));
        Assert.Equal(0.15f, game.Find("vipProgressSlider").Get<Slider>()!.Value, 0.001f);
        Assert.True(game.IsShown("VipIcon[3]/tick"));
        Assert.False(game.IsShown("VipIcon[4]/tick"));

        game.Click("addVipTime");
        game.Run(0.5f);
        Assert.Equal("00:00:00", game.Text("VipBuyTimePanel/vipTimeRemaining"));
        game.Click("VipBuyTimePanel/useButton");
        Assert.Equal("/player/item?item_subtype=vip_time_1d", Assert.Single(game.Server.Sent));
        game.Server.Reply();
        game.Run(0.1f);
        Assert.Equal("24:00:00", game.Text("VipBuyTimePanel/vipTimeRemaining"));

        game.Click("VipBuyTimePanel/backButton");
        game.Run(0.5f);
        Assert.Equal(("Active", "Add time"), (game.Text("vipStatus"), game.Text("addVipTimeText")));
        // 86400 seconds are the whole day that was bought, so VIP has just run out and the button
        // offers to activate it again.
        game.Session.Wait(86400);
        game.Run(2);
        Assert.Equal("Activate", game.Text("addVipTimeText"));
    }

    /// <summary>
    /// The player stands at level 5. Level 4 is reached and lacks just the time, level 6 lacks the
    /// points, and level 5 with an hour of VIP shows no banner until that hour is over.
    /// </summary>
    [Theory]
    [InlineData(0, 4, "Activate VIP to use the bonuses of level 4.")]
    [InlineData(0, 6, "Reach VIP level 6 for these bonuses.")]
    [InlineData(3600, 5, "Activate VIP to use the bonuses of level 5.")]
    public void A_level_tells_what_it_brings_and_what_it_takes(int seconds, int level, string banner)
    {
        game.Player.VipPoints = Required(5);
        game.Player.AddVipTime(seconds);

        VipPanel.OnVipIconClick(level);
        game.Run(0.5f);

        Assert.Equal(seconds == 0, game.IsShown("reachBanner"));
        IReadOnlyList<VipGain> gains = UIController.Window<VipLevelInfoPanel>()!.Gains;
        Assert.Contains(new VipGain("Construction speed", $"+ {level}%"), gains);
        Assert.Contains(gains, gain => gain.Name == "Free building time");
        // The division drops the remainder: levels 4 and 5 give 6 + 1 = 7 missions, level 6 gives
        // 6 + 2 = 8.
        Assert.Contains(new VipGain("Alliance missions", $"{6 + (level / 3)}"), gains);

        // Lets the time run out, if there was any, so that the banner's text can be checked in all
        // three cases.
        game.Session.Wait(seconds);
        game.Run(2);
        Assert.Equal(banner, game.Text("reachBannerText"));
    }

    [Fact]
    public void At_the_top_nothing_more_can_be_gained()
    {
        game.Player.VipPoints = Required(20);
        game.Click("vipButton");
        game.Run(0.5f);
        Assert.Equal(1, game.Find("vipProgressSlider").Get<Slider>()!.Value);
        Assert.False(game.IsEnabled("vipAddPointsButton"));
        // The last sign is in sight.
        Assert.False(game.IsEnabled("rightArrowButton"));

        // Moves the row away from its end, so that a row that was set anew on return would show by
        // a disabled right arrow.
        game.Click("leftArrowButton");
        game.Run(0.1f);
        game.Click("addVipTime");
        game.Run(0.5f);
        game.Click("VipBuyTimePanel/backButton");
        game.Run(0.5f);
        // The signs are where the player has left them.
        Assert.True(game.IsEnabled("rightArrowButton"));
    }

    [Fact]
    public void A_level_that_was_just_reached_is_in_sight()
    {
        game.Player.VipPoints = Required(9);
        game.Click("vipButton");
        game.Run(0.5f);
        game.Click("vipAddPointsButton");
        game.Run(0.5f);
        // The level rises from 9 to 20 while another window is in front. On return the row must
        // scroll to the new level, which is its last.
        game.Player.VipPoints = Required(20);
        game.Click("VipBuyPointsPanel/backButton");
        game.Run(0.5f);
        Assert.False(game.IsEnabled("rightArrowButton"));
    }

    [Fact]
    public void No_level_stands_half_in_sight()
    {
        game.Player.VipPoints = Required(9);
        game.Click("vipButton");
        game.Run(0.5f);
        var row = game.Find("iconScrollView").Get<ScrollView>()!;
        float width = ((UIRect)game.Find("VipIcon[1]").Transform).Rect.Width;
        float beginning = HiddenLevels();
        // Some signs are scrolled away at level 9, but at most the 8 before it, so the player's
        // own level stays in sight.
        Assert.InRange(beginning, 1, 8);
        // The visible part is a whole number of signs wide, or the last one would be cut off.
        Assert.Equal(0, row.Viewport!.Rect.Width % width, 0.5f);

        game.Click("leftArrowButton");
        game.Run(0.1f);
        // One click on the arrow must uncover at least one whole level.
        Assert.InRange(HiddenLevels(), 0, beginning - 1);

        float HiddenLevels()
        {
            // The content moves left as the row scrolls, so its X is negative: at minus three sign
            // widths, 3 levels are hidden. The check below refuses a row that has stopped between
            // two signs.
            float levels = -row.Content.AnchoredPosition.X / width;
            Assert.Equal(MathF.Round(levels), levels, 0.01f);
            return MathF.Round(levels);
        }
    }

    [Fact]
    public void A_day_without_its_reward_ends_the_row_of_days_at_midnight()
    {
        // A reward taken yesterday keeps the streak alive, so the next one is the base and three
        // times the bonus.
        game.Player.LastDailyRewardTime = game.Session.Now - CommonTimeUtils.SecondsPerDay;
        game.Player.AdjustCounter(Counter.ConsecutiveVIPPoints, 3);
        game.Show<VipPanel>();
        Assert.Equal(("3", $"+{VipUtils.GetDailyVipPointsBase() + (3 * VipUtils.GetDailyVipPointsBonus())}"), Shown());
        // One second past midnight the last reward is two calendar days back, which sets the
        // streak to 0 and leaves the base alone.
        game.Session.Wait(CommonTimeUtils.GetMidnight() - game.Session.Now + 1);
        game.Step(2);
        Assert.Equal(("0", $"+{VipUtils.GetDailyVipPointsBase()}"), Shown());

        (string, string) Shown() => (game.Text("vipLoginStreak"), game.Text("nextDailyRewardQuantity"));
    }

    /// <summary>
    /// Reads the points from the player's level table, and works just for levels that the table
    /// has.
    /// </summary>
    private long Required(int level) => game.Player.GetVipLevelAt(level)!.PointsRequired;
}
