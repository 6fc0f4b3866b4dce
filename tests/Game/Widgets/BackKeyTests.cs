/*
 * Sends Escape, and once a close request, to a running game and checks which part of the screen
 * answers. One press undoes one layer: an open list goes before its window, the emotes before the
 * chat, the chat before the selection, and the question whether to leave comes when nothing else
 * is open. The tests press the key repeatedly and look at the screen in between, so a press that
 * undid two layers at once would be noticed.
 */
namespace Solvane.Game.Tests.Widgets;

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
        // Escape left LockedWindow open, but a call from code still removes it, which uncovers
        // FirstWindow for the next press.
        ActivityManager.Back();
        game.Press(KeyCode.Escape);
        Assert.False(ActivityManager.HasActivity());

        game.Press(KeyCode.Escape);
        Assert.True(game.IsShown(nameof(NotificationBox)));
        // On the question itself Escape means no: the box goes and the program runs on. Only the
        // second button, clicked further down, quits.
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

    /// <summary>From the task bar, for example.</summary>
    [Fact]
    public void Whoever_closes_the_program_while_it_is_minimised_sees_the_question()
    {
        using var game = TestGame.With();
        game.Find("screen").Add<BaseInputController>();
        (game.Display.Focused, game.Display.Minimised, game.Display.CloseRequested) = (false, true, true);
        game.Step();
        game.Display.CloseRequested = false;
        Assert.True(game.IsShown(nameof(NotificationBox)));
        // Both flags were the other way round before the step. The program has brought itself back
        // to the front, since a question in a minimised window would not be seen.
        Assert.Equal((true, false), (game.Display.Focused, game.Display.Minimised));
    }

    [Fact]
    public void The_back_key_folds_the_chat_and_drops_the_selection_before_it_asks_to_leave()
    {
        using TestGame game = NewCity.Open();
        game.Server.RefuseAll();
        game.Find("screen").Add<BaseInputController>();
        game.Click("Headquarters0");
        Assert.True(game.IsShown("currentlySelectedText"));
        ChatUtils.Panel!.ShowChatPanel();
        ChatUtils.Panel!.ExpandChatPanel();
        game.Step(2);

        // Chat and selection are both open now. The first press may fold only the chat, the second
        // drops the selection without asking anything, and the third brings the question.
        game.Press(KeyCode.Escape);
        Assert.False(ChatUtils.Panel!.chatPanelExpanded.Object.ActiveInHierarchy);
        Assert.True(game.IsShown("currentlySelectedText"));
        game.Press(KeyCode.Escape);
        Assert.False(game.IsShown("currentlySelectedText"));
        Assert.False(game.IsShown(nameof(NotificationBox)));
        game.Press(KeyCode.Escape);
        Assert.True(game.IsShown(nameof(NotificationBox)));
    }

    [Fact]
    public void The_back_key_closes_an_open_list_before_the_window_and_the_emotes_before_the_chat()
    {
        using TestGame game = NewCity.Open();
        game.Server.RefuseAll();
        game.Find("screen").Add<BaseInputController>();
        SupportPanel letter = game.Show<SupportPanel>();
        letter.Init();
        game.Run(0.5f);
        Dropdown kinds = letter.Object.GetInChildren<Dropdown>()!;
        kinds.Open();
        game.Press(KeyCode.Escape);
        Assert.Equal((false, true), (kinds.IsOpen, game.IsShown("SupportPanel")));
        game.Press(KeyCode.Escape);
        game.Run(0.5f);
        Assert.False(game.IsShown("SupportPanel"));

        ChatUtils.Panel!.ShowChatPanel();
        ChatUtils.Panel!.ExpandChatPanel();
        game.Step(2);
        game.Click("emoteButton");
        game.Press(KeyCode.Escape);
        // The press took the emotes away and left the chat unfolded; the next one folds it.
        Assert.Equal((false, true), (game.IsShown("ChatEmoteButton"), ChatUtils.Panel!.chatPanelExpanded.Object.ActiveInHierarchy));
        game.Press(KeyCode.Escape);
        Assert.False(ChatUtils.Panel!.chatPanelExpanded.Object.ActiveInHierarchy);
    }

    private sealed class FirstWindow : WindowPanel;

    private sealed class LockedWindow : WindowPanel
    {
        /// <summary>
        /// Keeps the back key from closing this window, while ActivityManager.Back still can.
        /// </summary>
        public override bool PreventManualClose => true;
    }
}
