namespace Solvane.GameModel.Rules;

/// <summary>Content that the server changes at fixed hours, counted from midnight UTC.</summary>
/// <param name="period">The seconds from one change to the next.</param>
/// <param name="onExpired">What is shown is out of date; told once, however many changes were missed.</param>
public sealed class RefreshWindow(Func<long> period, Action onExpired)
{
    /// <summary>When the content changes next; 0 while unknown.</summary>
    public long Next { get; private set; }

    public bool IsExpired { get; private set; }

    public void Update()
    {
        if (TimerManager.Instance()?.HasTime() != true)
            return;
        long now = TimerManager.GetServerTimeSeconds();
        if (Next == 0)
        {
            // What was on its way here while the hour struck is out of date already.
            long since = GameClient.Session is { PlayerLoadTime: > 0 and var loaded } ? Math.Min(loaded, now) : now;
            Next = TimeWindow.NextBoundary(since - (since % CommonTimeUtils.SecondsPerDay), period(), since);
        }

        if (now >= Next)
        {
            Next = TimeWindow.NextBoundary(Next, period(), now);
            IsExpired = true;
            onExpired();
        }
    }

    /// <summary>New content is here.</summary>
    public void Renew() => IsExpired = false;
}
