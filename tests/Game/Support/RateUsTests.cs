/*
 * Checks when the player is asked to rate the game and what the answer leads to. The question
 * comes either from an event of the headquarters or from a direct call to RateUsPanel.Show, and in
 * both cases it may be held back by other windows or by an earlier answer. The settings are shared
 * by the whole process, so the constructor replaces them and Dispose puts the old ones back.
 */
namespace Solvane.Game.Tests.Support;

public sealed class RateUsTests : IDisposable
{
    private const int Week = 604_800;
    private const string Page = "https://example.com/game";

    /// <summary>
    /// The initializer keeps the old settings before the constructor body replaces them.
    /// </summary>
    private readonly DeploymentSettings settings = DeploymentSettings.Current;
    private readonly TestGame game = NewCity.Open();

    public RateUsTests() => DeploymentSettings.Current = new DeploymentSettings { DownloadPage = Page };

    public void Dispose()
    {
        DeploymentSettings.Current = settings;
        game.Dispose();
    }

    /// <summary>
    /// Level 12 opens an age. An upgrade started at 11 leads there and one completed at once at 12
    /// has arrived, whereas a start at 8 and a completion at 11 do not reach it.
    /// </summary>
    [Theory]
    [InlineData(StructureEventType.StructureConstructionStarted, 11, true)]
    [InlineData(StructureEventType.StructureConstructionStarted, 8, false)]
    [InlineData(StructureEventType.StructureInstantCompleted, 12, true)]
    [InlineData(StructureEventType.StructureInstantCompleted, 11, false)]
    public void A_new_age_of_the_headquarters_is_the_moment_to_ask(StructureEventType type, int level, bool isAsked)
    {
        Structure headquarters = game.Home().GetStructureByType(StructureType.Headquarters)!;
        headquarters.Level = level;
        SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(new StructureEventArgs(headquarters, type)));
        game.Run(0.5f);
        // The tips for that age come first.
        if (game.IsShown("TutorialGameplayTipsPanel"))
            ActivityManager.Close(false);
        game.Run(3);
        Assert.Equal(isAsked, game.IsShown("RateUsPanel"));
    }

    [Fact]
    public void Players_are_asked_once_a_week_until_they_have_rated()
    {
        Assert.True(IsAsked());
        game.Click("laterButton");
        game.Run(0.5f);
        // Putting it off counts as having been asked, so the week starts here.
        Assert.False(IsAsked());

        game.Session.Wait(Week);
        Assert.True(IsAsked());
        game.Click("rateNowButton");
        game.Run(0.5f);
        Assert.Equal([Page], game.OpenedAddresses);

        game.Session.Wait(Week);
        // Another week has passed, but pressing the rate button ends the questions for good.
        Assert.False(IsAsked());
    }

    [Fact]
    public void What_an_upgrade_at_once_has_brought_is_celebrated_first()
    {
        Structure headquarters = game.Home().GetStructureByType(StructureType.Headquarters)!;
        headquarters.Level = 8;
        foreach (StructureEventType type in new[] { StructureEventType.StructureConstructionCompleted,
            StructureEventType.StructureInstantCompleted })
            SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(new StructureEventArgs(headquarters, type)));
        // The headquarters itself is seen before anything lies over it.
        game.Run(WorldUIController.CelebrationSeconds - 0.2f);
        Assert.False(ActivityManager.HasActivity());
        game.Run(1);
        // The second passes the end of the celebration by 0.8 seconds, and the upgrade window
        // comes before the question.
        Assert.Equal((true, false), (game.IsShown("HeadquartersUpgradePanel"), game.IsShown("RateUsPanel")));
        ActivityManager.Close(false);
        game.Run(0.5f);
        if (game.IsShown("TutorialGameplayTipsPanel"))
            ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.True(game.IsShown("RateUsPanel"));
    }

    [Fact]
    public void The_question_waits_for_other_windows()
    {
        game.Show<MissionPanel>();
        Assert.False(IsAsked());
        ActivityManager.Close(false);
        game.Run(0.5f);
        // Show was not called again: the earlier request was kept and is met once the other window
        // is closed.
        Assert.True(game.IsShown("RateUsPanel"));
    }

    /// <summary>
    /// Asks for the panel and tells whether it came. When it did, it stays open, so the caller can
    /// press its buttons.
    /// </summary>
    private bool IsAsked()
    {
        RateUsPanel.Show();
        game.Run(0.5f);
        return game.IsShown("RateUsPanel");
    }
}
