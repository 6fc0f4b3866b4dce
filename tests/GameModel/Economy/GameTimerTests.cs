/*
 * Runs timers against the session's clock, which moves when a test calls Wait. GenericTimer covers
 * adjusting, completing and cancelling, and UpgradeTimer covers boosting and the call to the timer
 * service at its end. Being completed and having told the listeners are separate states, so the
 * tests check them separately.
 */
namespace Solvane.GameModel.Tests;

public class GameTimerTests
{
    [Fact]
    public void A_timer_ends_once_and_tells_later()
    {
        using var game = new TestSession();
        int told = 0;
        var timer = new GenericTimer(game.Now + 10, 10);
        timer.TimerCompleted += (_, _) => told++;

        game.Wait(9);
        Assert.Equal((1, false), (timer.GetTimeRemaining(), timer.IsCompleted()));
        timer.Boost(5);
        Assert.Equal(["E Boosting this timer is not allowed."], game.Log);

        // Moving the end to now completes the timer at once, but the handler runs later, so told
        // is still 0. The Complete and Wait that follow must bring it to exactly 1.
        timer.Adjust(game.Now, 10);
        Assert.Equal((true, 0), (timer.IsCompleted(), told));
        timer.Complete();
        game.Wait(10);
        Assert.Equal(1, told);
    }

    [Fact]
    public void A_cancelled_timer_says_nothing()
    {
        using var game = new TestSession();
        var timer = new GenericTimer(game.Now + 1, 1);
        timer.TimerCompleted += (_, _) => Assert.Fail("It was cancelled");

        timer.Cancel();
        game.Wait(5);

        Assert.True(timer.IsCompleted());
    }

    [Fact]
    public void A_boosted_upgrade_ends_at_once_and_a_failure_at_its_end_is_logged()
    {
        using var game = new TestSession();
        var ended = new List<object?>();
        // The fake records the upgrade before it throws, so the test can tell that the call was
        // made although it failed.
        game.Services.AddService(FakeService.Of<IGameTimerService>((nameof(IGameTimerService.UpgradeTimerOnComplete), (Func<object?[], object?>)(arguments =>
        {
            ended.Add(arguments[0]);
            throw new InvalidOperationException("no next level");
        }))));
        var upgrade = FakeService.Of<IUpgradeable>();
        var timer = new UpgradeTimer(upgrade, game.Now + 100, 100, allowAllianceHelp: true);

        // A negative boost lengthens the timer: 100 + 20 = 120. Boosting by 120 then ends it
        // without any waiting.
        timer.Boost(-20);
        Assert.Equal(120, timer.GetTimeRemaining());
        timer.Boost(120);

        Assert.True(timer.IsCompleted());
        Assert.Same(upgrade, Assert.Single(ended));
        Assert.Same(upgrade, GameTimerUtils.GetBoostable(timer));
        Assert.Single(game.Log);
    }
}
