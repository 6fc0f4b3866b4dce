/*
 * Checks the window stack of ActivityManager and the ActivityQueue that opens waiting windows when
 * the screen gets free. The manager is static, so the constructor resets it, sets a recording
 * Screen as its presenter and notes in news when the first activity starts and the last one ends.
 * Screen and its FakePanels write into one shared log, so a test can compare the exact order of
 * hiding, showing and refreshing. Reading that log empties it, and a discarded read drops the
 * entries of the preparation. The queue tests register callbacks, close windows or complete lite
 * actions, and look at what opens.
 */
namespace Solvane.ClientCore.Tests;

/// <summary>What the window stack shows and hides, with the options that the game uses.</summary>
public sealed class ActivityTests : IDisposable
{
    private readonly TestSession game = new();
    private readonly Screen screen = new();
    private readonly List<string> news = [];

    public ActivityTests()
    {
        ActivityManager.Reset();
        ActivityManager windows = ActivityManager.GetActivityManager();
        windows.ActivityPresenter = screen;
        windows.PreventDuplicateWindows = windows.PreventWindowToWindowAnimation =
            windows.BackRestoresWindows = windows.ClearRemovesPanels = true;
        windows.FirstActivityStarted.Add((_, _) => news.Add("first"));
        windows.LastActivityEnded.Add((_, _) => news.Add("last"));
    }

    [Fact]
    public void Going_back_from_a_window_brings_back_the_popup_and_the_window_that_it_had_covered()
    {
        ActivityManager.Show(screen.Panel("A"), true);
        ActivityManager.Show(screen.Panel("P"), PanelType.Popup, true);
        Assert.Equal("+A~ +P~", screen.Log);

        ActivityManager.Show(screen.Panel("B"), true);
        // Though an animation is asked for, there is none when one window follows another. The
        // popup goes before the window beneath it.
        Assert.Equal("-P -A +B", screen.Log);

        Assert.True(ActivityManager.Back());
        Assert.Equal("-B +A !A +P !P", screen.Log);

        ActivityManager.Show(screen.Panel("Q"), PanelType.Popup, true);
        ActivityManager.Show(screen.Panel("B"), true);
        _ = screen.Log;
        ActivityManager.Back();
        // All that B had covered returns from the bottom up: the window, then its popups in the
        // order in which they were opened.
        Assert.Equal("-B +A !A +P !P +Q !Q", screen.Log);
        ActivityManager.Back();
        _ = screen.Log;
        Assert.True(ActivityManager.Back());
        // Closing a popup shows and refreshes the window under it once more.
        Assert.Equal("-P +A !A", screen.Log);
        Assert.True(ActivityManager.Back());
        // Nothing comes after A, so this time the animation is kept.
        Assert.Equal("-A~", screen.Log);
        Assert.False(ActivityManager.Back());
        Assert.Equal(["first", "last"], news);
    }

    [Fact]
    public void A_new_activity_closes_the_old_one_without_a_pause_between_them()
    {
        ActivityManager.Show(screen.Panel("A"), true);
        ActivityManager.Show(screen.Panel("B"), true);
        _ = screen.Log;

        IActivity activity = ActivityManager.NewActivity(screen.Panel("C"), true);
        // Both old windows go without animation, and just the new one is animated. As news shows
        // at the end, the change does not count as the last activity ending.
        Assert.Equal("-B -A +C~", screen.Log);
        // Screen returns the same panel for the same name, so the manager recognizes C and gives
        // back the running activity. Showing it as a popup does nothing either.
        Assert.Same(activity, ActivityManager.NewActivity(screen.Panel("C"), true));
        ActivityManager.Show(screen.Panel("C"), PanelType.Popup, true);
        Assert.Equal("", screen.Log);

        ActivityManager.Close(true);
        Assert.Equal("-C~", screen.Log);
        Assert.Equal(["first", "last"], news);
    }

    [Fact]
    public void What_cannot_be_shown_is_left_out()
    {
        ActivityManager.Show(screen.Panel("A"), true);
        ActivityManager.Show(screen.Panel("B"), true);
        ActivityManager.Show(screen.Panel("C"), true);
        // B fails from now on although it already lies in the stack, so the test covers both a new
        // window and one to go back to.
        screen.Broken.UnionWith(["B", "D"]);
        _ = screen.Log;

        ActivityManager.Show(screen.Panel("D"), true);
        // D is hidden although it never appeared, and C, which had made way for it, returns.
        Assert.Equal("-C -D +C !C", screen.Log);
        ActivityManager.Back();
        // B cannot be shown again, so going back passes over it to A.
        Assert.Equal("-C -B +A !A", screen.Log);
        ActivityManager.Show(null, true);
        Assert.Equal(["W Unable to show panel: Window", "E Window was null in WindowActivity.Show()"], game.Log);
    }

    [Fact]
    public void Going_back_leads_to_a_reused_window_though_its_former_subject_is_gone()
    {
        ActivityManager.Show(screen.Panel<ReusedPanel>("A"), true);
        ActivityManager.Show(screen.Panel("B"), true);
        // The name decides which panel comes, so this is the ReusedPanel from above, now in the
        // stack twice with B between.
        ActivityManager.Show(screen.Panel("A"), true);
        ActivityManager.Back();
        _ = screen.Log;
        ActivityManager.Back();
        // Bringing back the subject throws in ReusedPanel, yet A is shown and refreshed.
        Assert.Equal("-B +A !A", screen.Log);
    }

    [Fact]
    public void Panels_of_one_class_can_be_taken_out_of_the_stack()
    {
        ActivityManager.Show(screen.Panel("A"), true);
        ActivityManager.Show(screen.Panel<OtherPanel>("B"), true);
        ActivityManager.Show(screen.Panel("C"), true);
        ActivityManager.Show(screen.Panel<OtherPanel>("D"), true);
        _ = screen.Log;

        Assert.True(ActivityManager.Remove(typeof(OtherPanel), false));
        // D is on top and B lies below C. Both go, and then C, the nearest one left, appears.
        Assert.Equal("-D -B +C", screen.Log);
        Assert.False(ActivityManager.Remove(typeof(OtherPanel), false));
        ActivityManager.Home();
        Assert.Equal("-C +A", screen.Log);

        // A popup does not stay behind over nothing.
        ActivityManager.Show(screen.Panel<OtherPanel>("D"), true);
        ActivityManager.Show(screen.Panel("P"), PanelType.Popup, true);
        _ = screen.Log;
        Assert.True(ActivityManager.Remove(typeof(OtherPanel), false));
        // The window under the popup is taken out, so A comes up in its place and the popup is
        // laid over it again.
        Assert.Equal("-D +A !A +P", screen.Log);
        ActivityManager.Back();

        // Below lies only what is gone, so the screen is free.
        screen.Broken.Add("A");
        ActivityManager.Show(screen.Panel<OtherPanel>("D"), true);
        // A, the one window left below, refuses to be shown, so the stack ends up empty and the
        // first "last" is noted.
        Assert.True(ActivityManager.Remove(typeof(OtherPanel), false));
        Assert.False(ActivityManager.HasActivity());
        ActivityManager.Show(screen.Panel("A"), true);
        ActivityManager.Show(screen.Panel<OtherPanel>("D"), true);
        // A is still broken, so Home finds nothing to return to and leaves no activity.
        ActivityManager.Home();
        Assert.False(ActivityManager.HasActivity());
        Assert.Equal(["first", "last", "first", "last"], news);
    }

    [Fact]
    public void What_waits_opens_neither_before_the_view_behind_it_has_changed_nor_never()
    {
        game.Player.Controller = new CorePlayerController();
        var queue = new ActivityQueue();
        queue.Init();
        ActivityManager.Show(screen.Panel("A"), true);
        queue.RegisterActivityAvailability(Open);
        _ = screen.Log;

        // While this action is in progress, closing A must not open B. Completing it is what lets
        // the waiting window through.
        LiteAction change = game.Player.Controller.BeginLiteAction();
        ActivityManager.Close(false);
        Assert.Equal("-A", screen.Log);
        change.Complete();
        Assert.Equal("+B", screen.Log);

        // Nothing has closed meanwhile, and what is on the screen stays alone.
        queue.RegisterActivityAvailability(Open);
        game.Player.Controller.BeginLiteAction().Complete();
        Assert.Equal("", screen.Log);
        queue.Destroy();

        bool Open()
        {
            // Returning true tells the queue that something was opened, so it stops there and
            // leaves the rest waiting.
            ActivityManager.Show(screen.Panel("B"), false);
            return true;
        }
    }

    [Fact]
    public void A_window_opens_after_all_that_is_celebrated_before_it()
    {
        game.Player.Controller = new CorePlayerController();
        var queue = new ActivityQueue();
        queue.Init();
        ActivityManager.Show(screen.Panel("A"), true);
        const int celebrations = 3;
        for (int i = 0; i < celebrations; i++)
            queue.RegisterActivityAvailability(() => game.Player.Controller.BeginLiteAction().IsInProgress);
        queue.RegisterActivityAvailability(() =>
        {
            ActivityManager.Show(screen.Panel("B"), false);
            return true;
        });

        // Closing A begins the first celebration. Completing the first begins the second, and so
        // on, and B opens after the third is complete.
        ActivityManager.Close(false);
        _ = screen.Log;
        for (int i = 0; i < celebrations; i++)
        {
            Assert.Equal("", screen.Log);
            CorePlayerController.GetLiteActionInProgress()!.Complete();
        }

        Assert.Equal("+B", screen.Log);
        queue.Destroy();
    }

    [Fact]
    public void Windows_that_waited_open_one_by_one_as_the_screen_gets_free()
    {
        var queue = new ActivityQueue();
        queue.Init();
        ActivityManager.Show(screen.Panel("A"), true);
        // False means that nothing was opened, so the queue goes straight on to B.
        queue.RegisterActivityAvailability(() => false);
        queue.RegisterActivityAvailability(() => Open("B"));
        queue.RegisterActivityAvailability(() => throw new InvalidOperationException("broken"));
        queue.RegisterActivityAvailability(() => Open("C"));
        _ = screen.Log;

        ActivityManager.Close(false);
        Assert.Equal("-A +B", screen.Log);
        ActivityManager.Close(false);
        // The exception is logged and does not reach the caller of Close. C does not open in the
        // same round but waits for the next time the screen gets free.
        Assert.Equal(["X broken"], game.Log);
        ActivityManager.Show(screen.Panel("A"), false);
        ActivityManager.Close(false);
        // C comes after A has closed, not between B and A, which shows that the failed callback
        // used up its turn.
        Assert.Equal("-B +A -A +C", screen.Log);
        queue.Destroy();

        bool Open(string name)
        {
            ActivityManager.Show(screen.Panel(name), false);
            return true;
        }
    }

    [Fact]
    public void What_waits_does_not_come_between_a_window_and_what_it_leads_to()
    {
        game.Player.Controller = new CorePlayerController();
        // CloseAnd is static and is given no queue, so the test uses the one of the player's
        // controller.
        ActivityQueue queue = game.Player.Controller.ActivityQueue;
        queue.Init();
        ActivityManager.Show(screen.Panel("A"), true);
        queue.RegisterActivityAvailability(() => Open("C"));
        queue.RegisterActivityAvailability(() => Open("D"));
        _ = screen.Log;

        ActivityQueue.CloseAnd(() => Open("B"));
        // Closing A frees the screen, but the window that the callback opens comes before C and D,
        // which wait on.
        Assert.Equal("-A +B", screen.Log);
        ActivityManager.Close(false);
        Assert.Equal("-B +C", screen.Log);

        // Where it leads to no window, they need not wait any longer.
        ActivityQueue.CloseAnd(() => { });
        // The callback opens nothing, so the next waiting window follows at once.
        Assert.Equal("-C +D", screen.Log);
        queue.Destroy();

        bool Open(string name)
        {
            ActivityManager.Show(screen.Panel(name), false);
            return true;
        }
    }

    [Fact]
    public void A_late_answer_leads_only_those_who_are_still_there_and_only_to_what_they_wanted_last()
    {
        List<string> ways = [];
        ActivityManager.Show(screen.Panel("A"), true);
        Action<string> first = ActivityManager.WhileHere<string>(ways.Add, () => ways.Add("nowhere"));
        Action<string> last = ActivityManager.WhileHere<string>(ways.Add, () => ways.Add("elsewhere"));
        // The second call of WhileHere has replaced the first, so the first answer takes its own
        // fallback, while the last one gets through.
        first("first");
        last("last");
        Assert.Equal(["nowhere", "last"], ways);

        ActivityManager.Show(screen.Panel("P"), PanelType.Popup, true);
        // The same delegate worked a moment ago. Now a popup lies over A, so the answer counts as
        // late and leads to the fallback.
        last("late");
        Assert.Equal("elsewhere", ways[^1]);
    }

    public void Dispose()
    {
        // The manager outlives the test, so its stack and presenter must not reach the next one.
        ActivityManager.Reset();
        game.Dispose();
    }

    /// <summary>Writes down what appears (+), disappears (-) and is refreshed (!); ~ stands for an animation.</summary>
    private sealed class Screen : IActivityPresenter
    {
        private readonly Dictionary<string, FakePanel> panels = [];
        private readonly List<string> log = [];

        public HashSet<string> Broken { get; } = [];

        public string Log
        {
            get
            {
                // Reading clears the log, so each comparison covers what happened since the one
                // before.
                string seen = string.Join(' ', log);
                log.Clear();
                return seen;
            }
        }

        public FakePanel Panel(string name) => Panel<FakePanel>(name);

        /// <summary>
        /// The type matters when a name is first used. Later calls return the same panel whatever
        /// type they ask for, so its identity is kept across the stack.
        /// </summary>
        public FakePanel Panel<T>(string name)
            where T : FakePanel, new()
        {
            if (!panels.ContainsKey(name))
                panels[name] = new T { Name = name, Log = log };
            return panels[name];
        }

        public bool Show(PanelData entry, bool animate)
        {
            string name = ((FakePanel)entry.Panel).Name;
            // A refusal is not logged, so a broken panel never gives a plus, though it can give a
            // minus in Hide.
            if (Broken.Contains(name))
                return false;
            log.Add($"+{name}{(animate ? "~" : "")}");
            return true;
        }

        public bool Hide(PanelData entry, bool animate)
        {
            log.Add($"-{((FakePanel)entry.Panel).Name}{(animate ? "~" : "")}");
            return true;
        }

        public IPanelPresenter? CreatePresenter(IPanel panel) => null;
    }

    private class FakePanel : IPanel
    {
        public string Name { get; init; } = "";

        /// <summary>
        /// Screen passes in its own list, which puts refreshes in order among the panels shown and
        /// hidden.
        /// </summary>
        public List<string> Log { get; init; } = [];

        public bool BlockInput => true;

        public bool IsDestroying => false;

        public bool PreventManualClose => false;

        public bool PreventBackAnimation => true;

        public void OnPanelRefresh() => Log.Add("!" + Name);

        public void Open(bool animate)
        {
        }

        public void Close(bool animate)
        {
        }

        public void OnPanelActivityAdd()
        {
        }

        public void OnPanelActivityRemove()
        {
        }

        public void SetPresenter(IPanelPresenter? presenter)
        {
        }

        public IPanelPresenter? GetPresenter() => null;
    }

    private sealed class OtherPanel : FakePanel;

    private sealed class ReusedPanel : FakePanel, IReusedPanel
    {
        /// <summary>
        /// Asking for the subject succeeds, and the exception comes when the returned action is run
        /// on the way back.
        /// </summary>
        public Action KeepSubject() => () => throw new InvalidOperationException("It is gone.");
    }
}
