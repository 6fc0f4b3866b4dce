namespace Solvane.ClientCore.TimedContent;

/// <summary>Keeps a list of timed contests current in the game scene: it asks the server again soon after the next start or end.</summary>
public abstract class ContestManager : Component
{
    private const float LeastRetryDelay = 60;
    private const string Tick = "UpdateTick";
    private const string Watch = "WatchClock";

    private readonly OneRequest request = new();

    protected override void HandleEnabled()
    {
        if (Player.GetCurrentPlayer() != null)
        {
            Begin();
        }
        else if (GameClient.Session is { } session)
        {
            session.PlayerInitEvent.Remove(OnPlayerInit);
            session.PlayerInitEvent.Add(OnPlayerInit);
        }
        else
        {
            LogUtils.LogWarning("Missing session");
        }
    }

    protected override void HandleDisabled() => CancelAll();

    /// <summary>There is a player now.</summary>
    protected abstract void Begin();

    /// <summary>Tells what has changed, and answers when to ask the server next; null when there is nothing to ask for.</summary>
    protected abstract float? Track();

    protected abstract BaseTask CreateReloadTask();

    protected void TrackAndSchedule()
    {
        if (Track() is { } delay)
            Schedule(delay);
    }

    protected static float RandomUpTo(float seconds) => Chance.Range(0, seconds);

    /// <summary>The seconds until the first of these moments; a very long time when there is none.</summary>
    protected static long SecondsUntilFirst(IEnumerable<long> moments) =>
        moments.DefaultIfEmpty(long.MaxValue).Min() - TimerManager.GetServerTimeSeconds();

    private void Schedule(float delay)
    {
        CancelAll();
        Schedule(Tick, delay, Reload);
        // A device that sleeps counts nothing meanwhile.
        long due = TimerManager.GetServerTimeSeconds() + (long)delay;
        Repeat(Watch, 1, 1, () =>
        {
            if (TimerManager.GetServerTimeSeconds() > due)
                Reload();
        });
    }

    private void Reload()
    {
        CancelAll();
        if (!request.Run(CreateReloadTask(), OnAnswer))
            Retry();
    }

    private void OnAnswer(bool success)
    {
        if (!IsActiveAndEnabled)
            return;
        if (success)
            TrackAndSchedule();
        else
            Retry();
    }

    // A lost connection must not end the updates, nor may a server that refuses be asked without a pause.
    private void Retry()
    {
        if (Track() is { } delay)
            Schedule(Math.Max(delay, LeastRetryDelay));
    }

    private void OnPlayerInit(object? sender, EventArgs? args)
    {
        GameClient.Session?.PlayerInitEvent.Remove(OnPlayerInit);
        if (IsActiveAndEnabled)
            Begin();
    }
}
