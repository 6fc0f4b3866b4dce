/*
 * Pins down when posted events run, in which order, and what happens when a handler throws, is
 * removed or belongs to a destroyed object. Posted events wait for FrameworkHost.Frame, so tests
 * post, run a frame and compare the names gathered in seen. EventSlot.RaiseNow and WhenReady need
 * no frame and call their handlers directly.
 */
namespace Solvane.ClientFramework.Tests.Threading;

public sealed class MessageQueueTests : IDisposable
{
    private readonly FrameworkHost host = new();
    private readonly List<string> seen = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Events_run_in_posting_order_and_what_they_post_runs_a_frame_later()
    {
        // This handler posts "d" while the frame is running, so "d" belongs to the next frame.
        Post("a", () => Post("d"));
        // A frame started from inside a frame must not bring "d" forward.
        Post("b", FrameworkHost.Frame);
        // Waiting for the task fixes the order: "c" is posted from another thread, but surely
        // after "b" and before the frame.
        Task.Run(() => Post("c")).Wait();

        FrameworkHost.Frame();
        Assert.Equal(["a", "b", "c"], seen);

        FrameworkHost.Frame();
        Assert.Equal(["a", "b", "c", "d"], seen);
    }

    /// <summary>
    /// Both handlers belong to one event, so the throw of the first also costs the second its turn.
    /// "after" is an event of its own and still runs.
    /// </summary>
    [Fact]
    public void A_throwing_handler_ends_its_own_event_only()
    {
        EventHandler? handlers = (_, _) => throw new InvalidOperationException("broken");
        handlers += (_, _) => seen.Add("never");

        MessageQueue.Invoke(handlers);
        Post("after");
        FrameworkHost.Frame();

        Assert.Equal(["after"], seen);
        Assert.Equal(["E Caught exception in message queue.", "X broken"], host.Log);
    }

    /// <summary>
    /// The empty frame does not use up the skip; the frame holding "a" does. The event is kept, not
    /// lost, and runs ahead of "b" one frame later.
    /// </summary>
    [Fact]
    public void A_skipped_frame_is_the_next_one_that_has_events()
    {
        MessageQueue.Get().SkipOneFrame();
        FrameworkHost.Frame();
        Post("a");
        FrameworkHost.Frame();
        Assert.Empty(seen);

        Post("b");
        FrameworkHost.Frame();
        Assert.Equal(["a", "b"], seen);
    }

    /// <summary>
    /// Posting fixes the list of handlers, so neither Clear nor the "late" handler changes it.
    /// Whether a target is gone is asked only when the event runs: "dying" was alive at the post
    /// and is skipped all the same.
    /// </summary>
    [Fact]
    public void An_event_keeps_the_handlers_it_was_posted_with_but_skips_destroyed_objects()
    {
        var slot = new EventSlot<string>();
        var alive = new Listener(seen, "alive");
        var dying = new Listener(seen, "dying");
        MessageQueue.TargetIsGone = handler => handler.Target is Listener { Destroyed: true };
        slot.Add(alive.Hear);
        slot.Add(dying.Hear);

        Assert.True(slot.Post(this, "1"));
        slot.Clear();
        slot.Add((_, _) => seen.Add("late"));
        dying.Destroyed = true;
        FrameworkHost.Frame();

        Assert.Equal(["alive 1"], seen);
    }

    /// <summary>
    /// False tells the caller that there was nobody to post to; a null handler is allowed and does
    /// not throw.
    /// </summary>
    [Fact]
    public void Without_handlers_nothing_is_posted()
    {
        EventHandler<int>? none = null;

        Assert.False(MessageQueue.Invoke(null));
        Assert.False(MessageQueue.InvokeAction(null));
        Assert.False(MessageQueue.InvokeGeneric(ref none, this, 1));
        Assert.False(new EventSlot<int>().Post(this, 1));
    }

    /// <summary>
    /// The slot holds twice, once, twice. Removing takes the last equal entry and leaves twice,
    /// once; taking the first would have left once, twice, which is why the order is checked and
    /// not only the count.
    /// </summary>
    [Fact]
    public void A_slot_counts_its_handlers_and_gives_up_the_last_equal_one()
    {
        var slot = new EventSlot<string>();
        EventHandler<string> twice = (_, text) => seen.Add("twice " + text);
        slot.Add(twice);
        slot.Add((_, text) => seen.Add("once " + text));
        slot.Add(twice);

        slot.Remove(twice);
        slot.RaiseNow(this, "now");

        Assert.Equal(2, slot.Count);
        Assert.Equal(["twice now", "once now"], seen);
    }

    /// <summary>
    /// Each callback runs once, with the first value it meets. The one that throws is logged and
    /// does not keep the next from "Mira". After Clear the value is gone, so the last callback
    /// waits for "Tavi".
    /// </summary>
    [Fact]
    public void Callbacks_wait_for_the_value_or_run_at_once()
    {
        var player = new WhenReady<string>();
        player.Run(name => throw new InvalidOperationException(name));
        player.Run(name => seen.Add("waited for " + name));
        Assert.Empty(seen);

        player.Set("Mira");
        player.Run(name => seen.Add("found " + name));
        player.Clear();
        player.Run(name => seen.Add("next is " + name));
        player.Set("Tavi");

        Assert.Equal(["waited for Mira", "found Mira", "next is Tavi"], seen);
        Assert.Equal(["X Mira"], host.Log);
    }

    /// <summary>
    /// The first callback clears the value while Set is still handing it out, and the second must
    /// get "Mira" nevertheless.
    /// </summary>
    [Fact]
    public void All_who_have_waited_get_the_value_though_the_first_of_them_ends_it()
    {
        var player = new WhenReady<string>();
        player.Run(_ => player.Clear());
        player.Run(seen.Add);
        player.Set("Mira");
        Assert.Equal(["Mira"], seen);
    }

    /// <summary>
    /// The name is noted before the follow-up runs, so seen shows the order in which events
    /// started.
    /// </summary>
    private void Post(string name, Action? then = null) =>
        MessageQueue.InvokeAction(() =>
        {
            seen.Add(name);
            then?.Invoke();
        });

    private sealed class Listener(List<string> seen, string name)
    {
        public bool Destroyed { get; set; }

        public void Hear(object? _, string text) => seen.Add($"{name} {text}");
    }
}
