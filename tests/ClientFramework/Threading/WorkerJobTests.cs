/*
 * Checks that WorkerJob answers its latest request only, and how dropped, refused and failing work
 * ends. The static WorkerPool.Queue is replaced by one that merely collects the work, so a test
 * decides when the background part runs; a frame then delivers the answers. Dispose puts the real
 * queue back, since other tests share it.
 */
namespace Solvane.ClientFramework.Tests.Threading;

public sealed class WorkerJobTests : IDisposable
{
    private readonly FrameworkHost host = new();
    private readonly List<Action> queued = [];
    private readonly List<string> answers = [];
    /// <summary>
    /// Field initialisers run before the constructor body, so this holds the real queue and not the
    /// collecting one.
    /// </summary>
    private readonly Func<Action, bool> pool = WorkerPool.Queue;

    public WorkerJobTests() => WorkerPool.Queue = work =>
    {
        queued.Add(work);
        // True means that the work was accepted; false would make the job run it inline.
        return true;
    };

    public void Dispose()
    {
        WorkerPool.Queue = pool;
        host.Dispose();
    }

    [Fact]
    public void Only_the_last_request_is_answered_and_on_the_main_thread()
    {
        var job = new WorkerJob<int>();
        job.Run(() => 1, result => answers.Add($"first {result}"));
        job.Run(() => 2, result => answers.Add($"second {result}"));

        // Both pieces of work run, but only the second may answer. The job counts as running until
        // a frame has delivered that answer.
        queued.ForEach(work => work());
        Assert.Empty(answers);
        Assert.True(job.IsRunning);

        FrameworkHost.Frame();
        Assert.Equal(["second 2"], answers);
        Assert.False(job.IsRunning);
    }

    /// <summary>
    /// The queue refuses all work, so nothing is collected and the jobs must do it themselves. Drop
    /// still silences the first one, and the second still answers in the frame.
    /// </summary>
    [Fact]
    public void A_dropped_request_has_no_effect_and_a_refused_one_runs_inline()
    {
        WorkerPool.Queue = _ => false;
        var job = new WorkerJob<int>();
        job.Run(() => 1, result => answers.Add("dropped"));
        job.Drop();
        new WorkerJob<int>().Run(() => 2, result => answers.Add("inline"));

        FrameworkHost.Frame();

        Assert.Equal(["inline"], answers);
    }

    /// <summary>
    /// With a third argument the exception goes to that handler and stays out of the log; without
    /// one it is logged.
    /// </summary>
    [Fact]
    public void A_failure_reaches_its_handler_or_the_log()
    {
        new WorkerJob<int>().Run(() => throw new InvalidOperationException("told"), _ => { }, e => answers.Add(e.Message));
        new WorkerJob<int>().Run(() => throw new InvalidOperationException("logged"), _ => { });

        queued.ForEach(work => work());
        FrameworkHost.Frame();

        Assert.Equal(["told"], answers);
        Assert.Equal(["X logged"], host.Log);
    }

    /// <summary>
    /// The real pool works on another thread, so frames are run until the log entry turns up.
    /// </summary>
    [Fact]
    public void What_fails_on_the_pool_is_told_and_does_not_end_the_program()
    {
        Assert.True(pool(() => throw new InvalidOperationException("Nobody catches this")));
        FrameworkHost.FramesUntil(() => host.Log.Contains("X Nobody catches this"));
    }

    [Fact]
    public void A_full_list_drops_the_oldest_or_refuses_the_newest()
    {
        var dropping = new LastEntries<int>(2);
        var refusing = new LastEntries<int>(2, refuseWhenFull: true);

        // Select is lazy, so the numbers are added while the assertion walks it. With room for 2,
        // the third add pushes out 1 in the first list and is refused in the second, which keeps 1
        // and 2.
        Assert.Equal([true, true, true], new[] { 1, 2, 3 }.Select(dropping.Add));
        Assert.Equal([true, true, false], new[] { 1, 2, 3 }.Select(refusing.Add));

        Assert.Equal([2, 3], dropping);
        Assert.True(refusing.TryTake(out int oldest));
        Assert.Equal(1, oldest);
    }
}
