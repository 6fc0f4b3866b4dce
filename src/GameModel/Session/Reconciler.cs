namespace Solvane.GameModel.Session;

/// <summary>
/// Brings client and server together again. What ends, begins or is told while an order is on its way may have come in another order on the
/// server, and then both have counted differently. So the client looks at what the server has as soon as no order
/// is on its way, and follows it.
/// </summary>
public sealed class Reconciler : IDisposable
{
    private static readonly TimeSpan shortestPause = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan longestPause = TimeSpan.FromMinutes(1);

    private readonly HashSet<RewardSource> awaited = [];
    private long lastOrder;
    private bool isLookDue;
    private TimeSpan pause;
    private System.Threading.ITimer? later;

    /// <summary>The running session's; null where nobody is asked, as on a server.</summary>
    public static Reconciler? Current => GameClient.Session?.GetReconciler();

    /// <summary>Looks after an order if anything has happened while it was on its way.</summary>
    /// <param name="order">What goes to the server now.</param>
    /// <param name="moment">The second in which it was given.</param>
    /// <param name="countsAtOnce">Whether it has changed the player already, or will do so behind what is ordered until its answer.</param>
    public void Watch(NetCommand order, long moment, bool countsAtOnce)
    {
        if (!Orders.IsDeed(order))
            return;
        // A look that has not gone out yet would not tell anything about this order.
        isLookDue |= Orders.Withdraw(ReconcileTask.IsLook);
        var sent = new Question();
        order.ResponseReceived += (_, _) => OnAnswer(sent.HasMetOthers || (!countsAtOnce && Orders.FindDeed() != null));
        // Later orders have counted on what a refusal takes back, and it may not be able to take back everything.
        order.ResponseFailed += (request, _) =>
            OnAnswer(sent.HasMetOthers || (request is NetCommandRequest { Error: var error } && !ErrorUtils.IsRetryError((int)error)));

        void OnAnswer(bool mayDiffer)
        {
            lastOrder = moment;
            // The server looks back no further, so what has begun with the order ends later there.
            if (mayDiffer || TimerManager.GetServerTimeSeconds() > moment + BaseTask.LongestWay)
                Expect();
            else
                LookWhenQuiet();
        }
    }

    /// <summary>The player hears of what has happened in a second, and may have done or produced something since.</summary>
    public void AfterNewsOf(long second)
    {
        if (second < lastOrder || GameClient.Session?.GetResourceProducer()?.LastMinute > second / CommonTimeUtils.SecondsPerMinute)
            Expect();
    }

    /// <summary>The two sides may differ.</summary>
    public void Expect()
    {
        (isLookDue, pause) = (true, shortestPause);
        LookWhenQuiet();
    }

    /// <summary>The server has booked something that a window will book here only when the player has seen or taken it.</summary>
    public void AwaitReward(RewardSource source) => awaited.Add(source);

    public void EndAwaiting(RewardSource source)
    {
        if (awaited.Remove(source))
            LookWhenQuiet();
    }

    /// <summary>
    /// The answer was not true any more. It is asked for less and less often, since with some clocks and links it never is.
    /// </summary>
    internal void LookLater()
    {
        isLookDue = pause <= longestPause;
        if (!isLookDue)
            return;
        later?.Dispose();
        later = TimerManager.Clock.CreateTimer(_ => MessageQueue.InvokeAction(LookWhenQuiet), null, pause, Timeout.InfiniteTimeSpan);
        pause *= 2;
    }

    public void Dispose()
    {
        isLookDue = false;
        later?.Dispose();
    }

    private void LookWhenQuiet()
    {
        if (!isLookDue || awaited.Count > 0 || Orders.FindDeed() != null || Orders.IsUnderWay(ReconcileTask.IsLook))
            return;
        isLookDue = false;
        later?.Dispose();
        // The server answers as of this second, which the last tick need not have reached.
        TimerManager.Instance()?.UpdateTick();
        GameClient.Session?.GetResourceProducer()?.CatchUp();
        new ReconcileTask(this).Execute();
    }
}
