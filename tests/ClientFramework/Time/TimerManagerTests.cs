/*
 * Drives a TimerManager with a clock that moves only on demand, and checks server time, midnight
 * events and the order in which timers end. A test sets the server time, then calls Tick, which
 * advances the clock, ticks the manager and runs a frame. The constructor installs the manager for
 * the static TimerManager methods, so static and instance calls reach the same one until a test
 * replaces it.
 */
namespace Solvane.ClientFramework.Tests.Time;

public sealed class TimerManagerTests : IDisposable
{
    private const long Start = 1_700_000_000;
    /// <summary>
    /// This is 19,676 whole days of 86,400 seconds after 1970 and 6,400 seconds after Start, so
    /// Start lies in the day that ends here.
    /// </summary>
    private const long Midnight = 1_700_006_400;

    private readonly FrameworkHost host = new();
    private readonly TimerManager manager = new();

    public TimerManagerTests() => TimerManager.SetTimerManager(manager);

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Before a time is set the answer is 0. Seconds are cut off, not rounded: 0.9 seconds later
    /// the second is still Start while the milliseconds show 900 more.
    /// </summary>
    [Fact]
    public void The_server_second_is_known_once_set_and_moves_with_the_ticks()
    {
        Assert.Equal(0, TimerManager.GetServerTimeSeconds());
        Assert.False(manager.HasTime());

        manager.SetServerTime(Start);
        Assert.Equal(Start, TimerManager.GetServerTimeSeconds());
        Tick(seconds: 0.9);
        Assert.Equal(Start, TimerManager.GetServerTimeSeconds());
        Assert.Equal((Start * 1000) + 900, TimerManager.GetServerTimeMilliSeconds());
        Tick(seconds: 0.1);
        Assert.Equal(Start + 1, TimerManager.GetServerTimeSeconds());

        // Zero is no valid time: it is logged, and the clock goes on from where it was.
        manager.SetServerTime(0);
        Assert.Equal([$"E Server time was set to an invalid time, current time: {Start}"], host.Log);
        Assert.Equal(Start + 1, manager.GetServerTimeNow());
    }

    /// <summary>
    /// A .NET tick is 100 nanoseconds, so 10,000,000 make a second and 10,000 a millisecond.
    /// Without a manager the seconds are 0, but the milliseconds still come from the clock.
    /// </summary>
    [Fact]
    public void The_client_clock_counts_from_year_1()
    {
        Assert.Equal(host.Clock.GetUtcNow().Ticks / 10_000_000, TimerManager.GetClientTimeSeconds());
        TimerManager.SetTimerManager(null);
        Assert.Equal(0, TimerManager.GetClientTimeSeconds());
        Assert.Equal(host.Clock.GetUtcNow().Ticks / 10_000, TimerManager.GetClientTimeMilliseconds());
    }

    /// <summary>
    /// The event comes at Midnight + 1, not at Midnight itself. A jump of three days adds one event
    /// and not three, and the tick after it does not catch up on the others.
    /// </summary>
    [Fact]
    public void Midnight_is_announced_once_the_server_second_is_past_it()
    {
        int midnights = 0;
        manager.MidnightEvent += (_, _) => midnights++;
        manager.SetServerTime(Midnight - 1);

        Tick(seconds: 1);
        Assert.Equal(0, midnights);
        Tick(seconds: 1);
        Assert.Equal(1, midnights);
        Tick(seconds: 3 * 86_400);
        Tick(seconds: 1);
        Assert.Equal(2, midnights);
    }

    /// <summary>
    /// Starting exactly on Midnight counts as before it, so the next second still brings the event.
    /// </summary>
    [Fact]
    public void Whoever_comes_at_midnight_sharp_hears_of_it_like_those_who_were_there()
    {
        int midnights = 0;
        manager.MidnightEvent += (_, _) => midnights++;
        manager.SetServerTime(Midnight);

        Tick(seconds: 1);
        Assert.Equal(1, midnights);
    }

    /// <summary>
    /// The clock jumps from Midnight - 1 to Midnight + 1 without a tick, so both timers and the
    /// midnight are due together. The midnight handler must find the timer of the old day ended and
    /// the one of the new day still open.
    /// </summary>
    [Fact]
    public void What_ends_with_a_day_comes_before_midnight_and_what_the_new_one_ends_after_it()
    {
        TestTimer[] ends = [new(Midnight), new(Midnight + 1)];
        bool[] before = [];
        manager.MidnightEvent += (_, _) => before = [.. ends.Select(one => one.IsCompleted())];
        manager.SetServerTime(Midnight - 1);
        Array.ForEach(ends, TimerManager.AddTimer);

        host.Clock.Advance(TimeSpan.FromSeconds(2));
        manager.EndWhatIsDue();
        // These ticks leave the clock alone; they only give what is still due its turn.
        Tick(seconds: 0);
        Tick(seconds: 0);

        Assert.Equal([true, false], before);
        Assert.True(ends[1].IsCompleted());
    }

    [Fact]
    public void Midnights_are_those_around_the_server_second()
    {
        // No server time counts as second 0, whose next midnight is the end of the first day.
        // Without a manager the answer is 0 instead, as the last line shows.
        Assert.Equal(86_400, CommonTimeUtils.GetMidnight());
        manager.SetServerTime(Start);

        Assert.Equal(Midnight, CommonTimeUtils.GetMidnight(5));
        // Yesterday's midnight is the one that began the current day, 86,400 seconds before the
        // next.
        Assert.Equal(Midnight - 86_400, CommonTimeUtils.GetMidnightYesterday());
        Assert.Equal(Midnight - (2 * 86_400), CommonTimeUtils.GetMidnight(-3));
        Assert.Equal(Start, CommonTimeUtils.ToUnixTimeTicks(CommonTimeUtils.FromUnixTimeSeconds(Start).Ticks));
        TimerManager.SetTimerManager(null);
        Assert.Equal(0, CommonTimeUtils.GetMidnight());
    }

    /// <summary>
    /// Both timers are due at Start + 1, but the first removes itself while the manager is going
    /// through them, so the second is reached only in the following tick. Half a second is enough
    /// for that, as a tick is needed and not more time.
    /// </summary>
    [Fact]
    public void A_timer_that_removes_itself_delays_the_next_one_by_a_tick()
    {
        var events = new List<TimerEventType>();
        manager.TimerEvent += (_, args) => events.Add(args.EventType);
        manager.SetServerTime(Start);
        var first = new TestTimer(Start + 1);
        var second = new TestTimer(Start + 1);
        TimerManager.AddTimer(first);
        TimerManager.AddTimer(second);

        Tick(seconds: 1);
        Assert.True(first.IsCompleted());
        Assert.False(second.IsCompleted());
        Tick(seconds: 0.5);
        Assert.True(second.IsCompleted());
        Assert.Empty(manager.GetTimers());
        Assert.Equal([TimerEventType.TimerAdded, TimerEventType.TimerAdded, TimerEventType.TimerRemoved, TimerEventType.TimerRemoved],
            events);
    }

    /// <summary>
    /// Two failures stand ahead of two sound parts. Calling the combined delegate as one would stop
    /// at its first throw, so a count of 1 shows that the handlers are called separately. The log
    /// also shows that timers are checked before the tick actions.
    /// </summary>
    [Fact]
    public void A_failing_timer_or_action_does_not_stop_the_tick()
    {
        int ticks = 0;
        manager.SetServerTime(Start);
        manager.Add(new TestTimer(Start) { Fails = true });
        var sound = new TestTimer(Start);
        manager.Add(sound);
        manager.TickDelegate += () => throw new InvalidOperationException("tick");
        manager.TickDelegate += () => ticks++;

        Tick(seconds: 0.5);

        Assert.True(sound.IsCompleted());
        Assert.Equal(1, ticks);
        Assert.Equal(["X timer", "X tick"], host.Log);
    }

    /// <summary>
    /// Unlike a tick, this call reaches each due timer although they remove themselves on the way;
    /// the one for Start + 1 stays.
    /// </summary>
    [Fact]
    public void Timers_that_end_together_can_be_ended_together()
    {
        manager.SetServerTime(Start);
        TestTimer[] due = [new(Start), new(Start), new(Start), new(Start + 1)];
        Array.ForEach(due, TimerManager.AddTimer);

        manager.EndWhatIsDue();

        Assert.Equal([true, true, true, false], due.Select(one => one.IsCompleted()));
    }

    /// <summary>
    /// The tick comes four seconds late. While the timer is checked, the server time reads as its
    /// own second, Start + 1, and afterwards it is Start + 5.
    /// </summary>
    [Fact]
    public void What_a_device_ends_late_has_ended_in_its_own_second()
    {
        manager.SetServerTime(Start);
        var timer = new TestTimer(Start + 1);
        manager.Add(timer);

        Tick(seconds: 5);

        Assert.Equal(Start + 1, timer.End);
        Assert.Equal(Start + 5, TimerManager.GetServerTimeSeconds());
    }

    /// <summary>
    /// Replacing the manager empties its timers and handlers, and what is added to it later is
    /// ignored, so a tick by a late holder has no effect.
    /// </summary>
    [Fact]
    public void A_replaced_manager_is_dead()
    {
        int ticks = 0;
        manager.TickDelegate += () => ticks++;
        manager.Add(new TestTimer(Start));

        TimerManager.SetTimerManager(new TimerManager());
        manager.TickDelegate += () => ticks++;
        manager.Add(new TestTimer(Start));
        manager.OnTick();

        Assert.Equal(0, ticks);
        Assert.Empty(manager.GetTimers());
    }

    /// <summary>
    /// The clock must move before the tick, which works with the new time; the frame comes last to
    /// deliver events posted by the tick.
    /// </summary>
    private void Tick(double seconds)
    {
        host.Clock.Advance(TimeSpan.FromSeconds(seconds));
        manager.OnTick();
        FrameworkHost.Frame();
    }

    /// <summary>
    /// Ends itself at its completion second and removes itself through the static manager, from
    /// inside the manager's own check.
    /// </summary>
    private sealed class TestTimer(long completionTime) : ITimer
    {
        private bool completed;

        public bool Fails { get; init; }

        public long End { get; private set; }

        public long GetCompletionTime() => completionTime;

        public void CheckComplete(long serverTime)
        {
            if (Fails)
                throw new InvalidOperationException("timer");
            if (completed || serverTime < completionTime)
                return;
            // Set before the removal and tested above, so a further check neither changes End nor
            // removes the timer twice.
            completed = true;
            End = TimerManager.GetServerTimeSeconds();
            TimerManager.RemoveTimer(this);
        }

        public bool IsBoostingAllowed() => false;

        public bool IsAllianceHelpAllowed() => false;

        public bool IsCompleted() => completed;
    }
}
