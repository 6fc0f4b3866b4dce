/*
 * Checks how toasts share the screen: their order, which of them may go ahead, when a repeated one
 * is dropped, and how they change their look over a window. Most tests queue notices and let Watch
 * run the game in small steps, collecting the titles in the order they appear. Told is a small
 * queued toast for the test of one panel with several entries.
 */
namespace Solvane.Game.Tests.Widgets;

public sealed class ToastTests
{
    [Fact]
    public void Five_notices_at_once_come_one_after_the_other_and_none_is_lost()
    {
        using var game = TestGame.With();
        // The titles differ because Watch counts equal titles in a row only once.
        for (int number = 1; number <= 5; number++)
            GenericToastPanel.ShowToast($"Notice {number}", "");

        Assert.Equal(["Notice 1", "Notice 2", "Notice 3", "Notice 4", "Notice 5"], Watch(game));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Answers_and_alerts_come_before_all_that_wait()
    {
        using var game = TestGame.With();
        // This one takes the screen at once, so even an alert has to wait until it is done.
        // Answers and alerts then go to the very front, the latest first: "second answer" passes
        // "first answer", and the alert passes both. Plain notices join the end.
        GenericToastPanel.ShowToast("shown", "");
        GenericToastPanel.ShowToast("waiting", "");
        GenericToastPanel.ShowToast("first answer", "", ToastStyle.Success, isActionResponse: true);
        GenericToastPanel? taken = GenericToastPanel.ShowToast("taken back", "", ToastStyle.Success, isActionResponse: true);
        GenericToastPanel.ShowToast("second answer", "", ToastStyle.Success, isActionResponse: true);
        // A toast is taken back by the reference that ShowToast returned; true says that it was
        // still there to remove.
        Assert.True(ToastAreaPanel.RemoveAll(taken));
        GenericToastPanel.ShowToast("alert", "", ToastStyle.Alert);
        GenericToastPanel.ShowToast("waiting, too", "");

        Assert.Equal(["shown", "alert", "second answer", "first answer", "waiting", "waiting, too"], Watch(game));
    }

    /// <summary>Scouts cost nothing. Whoever sent one after the other would keep all other notices from the screen.</summary>
    [Fact]
    public void What_others_do_over_and_over_is_told_again_only_once_it_has_left_the_screen()
    {
        using var game = TestGame.With();
        // The two kinds alternate, so comparing with the newest notice alone would not catch the
        // repeats. Of ten calls only two notices remain.
        for (int i = 0; i < 5; i++)
        {
            GenericToastPanel.ShowNews("scouted", "by Joel", ToastStyle.Alert);
            GenericToastPanel.ShowNews("promoted", "by Lea", ToastStyle.Success);
        }

        Assert.Equal(["scouted", "promoted"], Watch(game));
        // Watch has run for 30 seconds and the first one has gone, so the same news counts as new
        // again.
        GenericToastPanel.ShowNews("scouted", "by Joel", ToastStyle.Alert);
        Assert.Equal(["scouted"], Watch(game));
    }

    [Fact]
    public void What_was_ordered_is_told_when_the_server_has_agreed()
    {
        using TestGame game = NewCity.Open();
        Collect(1);
        game.Server.Refuse(Error.LookupNotFound);
        game.Run(1);
        Assert.False(game.IsShown("toastAreaPanel/titleText"));

        // Collect runs the game for a second after sending, long enough for a toast that came too
        // early to be seen. Only the reply may bring it up.
        Collect(2);
        Assert.False(game.IsShown("toastAreaPanel/titleText"));
        game.Server.Reply();
        game.Run(1);
        Assert.True(game.IsShown("toastAreaPanel/titleText"));

        void Collect(int level)
        {
            Assert.True(new ObjectiveCollectTaskSLV("objective_headquarters", level).Execute());
            game.Run(1);
        }
    }

    [Fact]
    public void One_toast_tells_all_that_it_was_given_and_is_still_seen_when_raised_while_it_fades()
    {
        using var game = TestGame.With();
        Tell("one");
        Tell("two");
        // Watching stops at 7.5 seconds, while the toast fades after "two". If display or fade
        // times change, this number has to change with them, or "three" no longer meets a fading
        // toast.
        Assert.Equal(["one", "two"], Watch(game, until: 7.5f));
        Tell("three");
        game.Run(1.5f);

        Assert.Equal("three", game.Text("toastAreaPanel/titleText"));
        // The entry must also undo the fade: the right title on a half transparent panel would not
        // be enough.
        Assert.Equal(1, ToastAreaPanel.GetPanel()!.Get<Told>()!.CanvasGroup.Alpha);

        static void Tell(string text) => ToastAreaPanel.Show<Told>(toast => toast.Enqueue(text));
    }

    [Fact]
    public void Over_a_window_a_notice_is_a_line_below_all_that_can_be_read_or_pressed()
    {
        using var game = TestGame.With();
        GenericToastPanel.ShowToast("Done", "All collected");
        game.Run(0.5f);
        Assert.True(game.IsShown("toastAreaPanel/card"));

        // The notice is already up when the window opens, so it has to change its look in place,
        // and back again on closing. The three runs take 1.5 seconds together, within its time on
        // screen.
        ActivityManager.NewActivity(UIController.Window<FacilityOverviewMainPanel>()!, false);
        game.Run(0.5f);
        Assert.False(game.IsShown("toastAreaPanel/card"));
        Assert.Equal("All collected", game.Text("toastAreaPanel/line/messageText"));

        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.True(game.IsShown("toastAreaPanel/card"));
    }

    /// <summary>The titles that are seen, in their order.</summary>
    private static List<string> Watch(TestGame game, float until = 30)
    {
        // The screen is sampled every 0.1 seconds, so a title shown for less could be missed. A
        // title is added when it differs from the last one seen; one that returns after another is
        // listed twice.
        List<string> seen = [];
        for (float time = 0; time < until; time += 0.1f)
        {
            game.Run(0.1f);
            if (game.IsShown("toastAreaPanel/titleText")
                && game.Text("toastAreaPanel/titleText") is var title && seen.LastOrDefault() != title)
                seen.Add(title);
        }

        return seen;
    }

    private sealed class Told : QueuedToastPanel<string>
    {
        protected override void SetDetails(string entry) => Show(new ToastSpec(entry));
    }
}
