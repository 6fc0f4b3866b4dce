/*
 * Stacks two windows and checks that the lower one is hidden while it is covered, comes back when
 * the upper one closes, and takes the blurred background with it when it closes last.
 */
namespace Solvane.Game.Tests;

/// <summary>How windows look to the player: what lies behind them, and how they close.</summary>
public sealed class WindowStackTests
{
    [Fact]
    public void The_scene_stays_covered_until_the_last_window_closes()
    {
        using var game = TestGame.With();
        ActivityManager.Show(TestGame.Make<FirstWindow>(), true);
        game.Run(0.5f);
        ActivityManager.Show(TestGame.Make<SecondWindow>(), true);
        Assert.False(game.IsShown(nameof(FirstWindow)));

        ActivityManager.Back();
        game.Run(0.5f);
        Assert.True(game.IsShown(nameof(FirstWindow)));
        Assert.True(game.IsShown("panelBackgroundBlur"));

        // A click on the background, not on the window, is what closes the window here.
        game.Click("panelBackgroundBlur");
        game.Run(0.5f);
        Assert.False(game.IsShown(nameof(FirstWindow)));
        Assert.False(game.IsShown("panelBackgroundBlur"));
        Assert.Empty(game.Errors);
    }

    private sealed class FirstWindow : WindowPanel;

    private sealed class SecondWindow : WindowPanel;
}
