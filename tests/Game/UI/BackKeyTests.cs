/*
 * Presses Escape against a stack of two windows until none is left and the leave question appears,
 * checking after a press what is still shown. Each press builds on the state that the one before
 * it left, so their order cannot change.
 */
namespace Solvane.Game.Tests;

public sealed class BackKeyTests
{
    [Fact]
    public void The_back_key_closes_window_after_window_and_then_asks_whether_to_leave()
    {
        using var game = TestGame.With();
        game.Find("screen").Add<BaseInputController>();
        game.Show<FirstWindow>();
        game.Show<LockedWindow>();

        game.Press(KeyCode.Escape);
        Assert.True(game.IsShown(nameof(LockedWindow)));
        // The key could not close LockedWindow, so it is taken off here to let the next press
        // reach FirstWindow.
        ActivityManager.Back();
        game.Press(KeyCode.Escape);
        Assert.False(ActivityManager.HasActivity());

        game.Press(KeyCode.Escape);
        Assert.True(game.IsShown(nameof(NotificationBox)));
        game.Press(KeyCode.Escape);
        game.Step();
        Assert.False(game.IsShown(nameof(NotificationBox)));
        Assert.False(Application.IsQuitting);

        game.Press(KeyCode.Escape);
        game.Run(0.3f);
        game.Click("NotificationBoxButton[2]/button");
        game.Step();
        Assert.True(Application.IsQuitting);
    }

    private sealed class FirstWindow : WindowPanel;

    private sealed class LockedWindow : WindowPanel
    {
        public override bool PreventManualClose => true;
    }
}
