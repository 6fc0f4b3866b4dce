/*
 * Checks videos watched for a reward, from whether one is offered to what happens when it fails or
 * the server refuses to pay. Install adds the services, puts in a test video of the wanted kind
 * and starts AdManager, in that order; the tests then ask AdManager for the state of a placement
 * and compare it with the buttons on screen. AdManager is one shared instance, so Dispose has to
 * reset it for the next test.
 */
namespace Solvane.Game.Tests.Rewards;

public sealed class RewardedVideoTests : IDisposable
{
    private const float Start = 3.5f;

    private readonly TestGame game = NewCity.Open();

    public void Dispose()
    {
        AdManager.Instance.Use(null);
        game.Dispose();
    }

    /// <summary>
    /// The first state is read 3.5 after the start, the later one 11 further on, at 14.5. Only the
    /// slow video changes in between, from NotAvailable to Available. With null no test video is
    /// installed at all, which reads as NotSupported. The button in the HUD must agree with the
    /// state both times.
    /// </summary>
    [Theory]
    [InlineData(null, VideoAdAvailability.NotSupported, VideoAdAvailability.NotSupported)]
    [InlineData(VideoTest.Ready, VideoAdAvailability.Available, VideoAdAvailability.Available)]
    [InlineData(VideoTest.Slow, VideoAdAvailability.NotAvailable, VideoAdAvailability.Available)]
    [InlineData(VideoTest.Empty, VideoAdAvailability.NotAvailable, VideoAdAvailability.NotAvailable)]
    [InlineData(VideoTest.Broken, VideoAdAvailability.NotInitialised, VideoAdAvailability.NotInitialised)]
    public void A_video_is_offered_only_while_there_is_one(VideoTest? test, VideoAdAvailability first, VideoAdAvailability later)
    {
        Install(test);
        Assert.Equal(first, AdManager.Instance.GetAdAvailability(VideoPlacements.Hud));
        Assert.Equal(first == VideoAdAvailability.Available, game.IsShown("videoReward"));
        game.Run(11);
        Assert.Equal(later, AdManager.Instance.GetAdAvailability(VideoPlacements.Hud));
        Assert.Equal(later == VideoAdAvailability.Available, game.IsShown("videoReward"));
    }

    [Fact]
    public void A_video_that_fails_is_told_once_and_leaves_the_reward_as_it_was()
    {
        Install(VideoTest.Failing);
        OpenDailyReward();
        game.Click("watchVideoButton");
        game.Step(3);
        Assert.Equal("No video right now", game.Text("NotificationBox/headerText"));
        Assert.False(AdManager.Instance.IsVideoShowing);
        game.Click("NotificationBoxButton/button");
        game.Run(0.5f);
        Assert.False(game.IsShown("NotificationBox"));
        Assert.False(game.IsShown("watchVideoButton"));
        game.Click("DailyRewardPanel/collectButton");
        // Single also proves that the failed video sent nothing to the server: collecting the
        // plain reward is the one request.
        Assert.Equal("/player/collect_daily", Assert.Single(game.Server.Sent));
    }

    [Fact]
    public void A_reward_that_the_server_does_not_pay_is_not_promised()
    {
        Install(VideoTest.Ready);
        OpenDailyReward();
        game.Click("watchVideoButton");
        game.Run(0.5f);
        Assert.True(AdManager.Instance.IsVideoShowing);
        game.Click("NotificationBoxButton[2]/button");
        // The click on the second button of the box leads to a request, and this is the answer to
        // it. The refusal caps the placement that asked, while the one in the HUD stays available.
        game.Server.Refuse(Error.ControlFailure);
        game.Run(0.5f);
        Assert.Equal("No video right now", game.Text("NotificationBox/headerText"));
        Assert.Equal(VideoAdAvailability.PlacementCapped, AdManager.Instance.GetAdAvailability(VideoPlacements.DoubleDailyReward));
        Assert.Equal(VideoAdAvailability.Available, AdManager.Instance.GetAdAvailability(VideoPlacements.Hud));
    }

    [Fact]
    public void A_session_that_ends_during_a_video_leaves_no_silence_behind()
    {
        Install(VideoTest.Ready);
        Assert.True(AdManager.Instance.ShowVideoAd(VideoPlacements.Hud));
        // Starting the ads again while a video is showing must drop that video and still leave one
        // to offer.
        AdManager.Instance.InitAds(game.Player);
        Assert.False(AdManager.Instance.IsVideoShowing);
        Assert.True(AdManager.Instance.IsVideoAvailable);
    }

    [Fact]
    public void Without_videos_the_player_just_collects_and_hears_of_tomorrow()
    {
        // Install is not called here, so the panel has no video to offer and its label speaks of
        // the next day instead.
        OpenDailyReward();
        Assert.False(game.IsShown("watchVideoButton"));
        Assert.Equal("Tomorrow there is another one", game.Text("doubleRewardLabel"));
    }

    private void Install(VideoTest? test)
    {
        game.Session.Services.AddService(new AdsService());
        game.Session.Services.AddService(new NotificationBoxService());
        // Null leaves the test video out but still starts the ads, which is the case of a platform
        // without videos.
        if (test is { } wanted)
            TestVideos.Install(wanted);
        AdManager.Instance.InitAds(game.Player);
        game.Run(Start);
    }

    private void OpenDailyReward()
    {
        // The window is filled before it is shown, because Show on the game takes no reward.
        TestGame.Make<DailyRewardPanel>().Show(game.Player.dailyRewards[0]);
        game.Show<DailyRewardPanel>();
    }
}
