/*
 * Opens and closes windows through ActivityManager, NotificationBox, Notices or clicks, and asks
 * the running game by object name what can be seen. Each test makes a game of its own and disposes
 * of it when the method ends. Windows take a moment to open and close, so Run lets that time pass,
 * while a check without a Run before it demands an effect at once. The runs of 0.1 seconds stop on
 * purpose in the middle of such a movement.
 */
namespace Solvane.Game.Tests.Widgets;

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
        // No Run stands between the second Show and this check, so the covered window must be gone
        // at once, not after an animation.
        Assert.False(game.IsShown(nameof(FirstWindow)));

        ActivityManager.Back();
        game.Run(0.5f);
        Assert.True(game.IsShown(nameof(FirstWindow)));
        // The blur has to outlive the second window, because the first still needs it.
        Assert.True(game.IsShown("panelBackgroundBlur"));

        game.Click("panelBackgroundBlur");
        game.Run(0.5f);
        Assert.False(game.IsShown(nameof(FirstWindow)));
        Assert.False(game.IsShown("panelBackgroundBlur"));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_message_that_a_window_has_covered_leaves_nothing_over_the_city(bool isDone)
    {
        using TestGame game = NewCity.Open();
        game.Server.RefuseAll();
        Notices.Error("error_text");
        game.Run(0.5f);
        game.Show<MissionPanel>();
        game.Run(0.5f);
        Assert.True(game.IsShown("panelBackgroundBlur"));

        // One case closes the whole stack, the other just the mission panel on top. HasActivity
        // must be false after both, so the covered message may not come up again.
        if (isDone)
            ActivityManager.CloseWindows(true);
        else
            game.Click("MissionPanel/closeButton");
        game.Run(1);
        Assert.False(ActivityManager.HasActivity());
        Assert.False(game.IsShown("panelBackgroundBlur"));
    }

    [Fact]
    public void Whoever_is_led_back_to_the_first_window_still_reads_the_message_that_has_just_come()
    {
        using var game = TestGame.With();
        game.Show<FirstWindow>();
        game.Show<SecondWindow>();
        Notices.Error("error_text");
        game.Run(0.5f);
        // Home drops SecondWindow but has to spare the message above it. The Back that follows
        // then closes this message, not the window.
        ActivityManager.Home();
        game.Run(0.5f);
        Assert.Equal((true, false), (game.IsShown(nameof(FirstWindow)), game.IsShown(nameof(SecondWindow))));
        Assert.True(game.IsShown(nameof(NotificationBox)));

        ActivityManager.Back();
        game.Run(0.5f);
        Assert.True(game.IsShown(nameof(FirstWindow)));
    }

    /// <summary>Windows grow and shrink for a moment, in which the player may want something else.</summary>
    [Fact]
    public void A_window_that_is_covered_while_it_opens_or_needed_while_it_closes_ends_as_the_last_wish_was()
    {
        using var game = TestGame.With();
        SolvaneWindow window = GlobalWindowFactory.Instance!.GetLegalWindow();
        ActivityManager.Show(window, true);
        game.Run(0.1f);
        ActivityManager.Show(TestGame.Make<FirstWindow>(), true);
        game.Run(0.5f);
        Assert.Equal((false, ContentState.Hidden), (window.Object.ActiveInHierarchy, window.GetContentState()));

        // The first Back removes FirstWindow and uncovers this one, the second begins to close it,
        // and 0.1 seconds later it is still shrinking.
        ActivityManager.Back();
        ActivityManager.Back();
        game.Run(0.1f);
        Assert.True(window.IsClosing());
        // The same instance is wanted again while half closed. Its scale must end at 1, not where
        // the shrinking had brought it.
        ActivityManager.Show(window, false);
        game.Run(0.5f);
        Assert.Equal((true, ContentState.Ready, 1f),
            (window.Object.ActiveInHierarchy, window.GetContentState(), window.Transform.LocalScale.X));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_second_half_of_a_double_click_neither_closes_what_the_first_has_opened_nor_hits_what_lay_under_it()
    {
        using TestGame game = NewCity.Open();
        game.Server.RefuseAll();
        game.Click("missionHUDPanel");
        // No time has passed since the first click, so this one falls on a panel that has only
        // just opened.
        game.ClickAgain();
        Assert.True(game.IsShown(nameof(MissionPanel)));

        game.Run(0.5f);
        game.Click("MissionPanel/closeButton");
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
    }

    /// <summary>Enter would press again what has opened the window, and Escape take back what was written under a message.</summary>
    [Fact]
    public void Keys_are_not_for_what_a_window_covers()
    {
        using TestGame game = NewCity.Open();
        game.Server.RefuseAll();
        game.Find("screen").Add<BaseInputController>();
        int presses = 0;
        // The counter hangs on the button itself, so it would notice a press by Enter as well as a
        // click. It must stay at 1.
        game.Find("missionHUDPanel").GetInChildren<Button>()!.Clicked.Add(() => presses++);
        game.Click("missionHUDPanel");
        game.Run(0.5f);
        game.Press(KeyCode.Return);
        Assert.Equal((1, true), (presses, game.IsShown(nameof(MissionPanel))));

        game.Show<PlayerRenamePanel>();
        game.Type("Mira");
        Notices.Error("error_text");
        // The message covers the text field by now, so the x must not arrive there.
        game.Type("x");
        game.Press(KeyCode.Escape);
        game.Run(0.5f);
        Assert.Equal("Mira", game.Find(nameof(PlayerRenamePanel)).GetInChildren<InputField>()!.Text);
        Assert.False(game.IsShown(nameof(NotificationBox)));
    }

    /// <summary>Else the player answers one and closes the other.</summary>
    [Fact]
    public void A_message_that_comes_over_a_critical_one_lies_above_it()
    {
        using var game = TestGame.With();
        NotificationBox.ShowCritical("Leave?", "Your staff will hold the line.");
        NotificationBox later = NotificationBox.Show("Refused", "Your storage is full.")!;
        game.Run(0.5f);
        // The index picks the second box of that name. The critical one must still be open
        // afterwards, which is why HasActivity stays true.
        game.Click("NotificationBox[2]/closeButton");
        game.Run(0.5f);
        Assert.Equal((true, true), (later.IsDestroyed, ActivityManager.HasActivity()));
    }

    /// <summary>
    /// Windows are looked up by the name of their type, so the tests need two types, though neither
    /// has any content.
    /// </summary>
    private sealed class FirstWindow : WindowPanel;

    private sealed class SecondWindow : WindowPanel;
}
