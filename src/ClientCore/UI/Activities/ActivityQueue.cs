namespace Solvane.ClientCore.UI;

public enum ActivityDuplicateBehaviour
{
    /// <summary>The request that waits already stays, the new one is dropped.</summary>
    Ignore = 0,

    /// <summary>The new request takes the place of those that wait.</summary>
    Replace = 1,
}

/// <summary>Opens a window that had to wait; false when there is nothing to show any more.</summary>
public delegate bool ShowActivityDelegate();

/// <summary>
/// Windows that open by themselves and wait here until the player has closed all others. One opens at a time, the oldest first.
/// </summary>
public sealed class ActivityQueue
{
    private readonly List<(object? Key, ShowActivityDelegate Show)> waiting = [];

    /// <summary>What there is to see at the moment. Several may overlap.</summary>
    private readonly List<LiteAction> holds = [];

    private bool destroyed;

    /// <summary>The player goes from one window to what it leads to.</summary>
    private bool isPassing;

    /// <summary>Whether an activity was due to open during a lite action.</summary>
    private bool hasMissedEnd;

    private bool IsHeld => holds.Count > 0 || CorePlayerController.HasLiteActionInProgress();

    /// <summary>Called when all that waited had nothing to show.</summary>
    public Action? OnNoActivityQueued { get; set; }

    /// <summary>The queue of the current player.</summary>
    public static ActivityQueue? GetQueue() => SharedPlayerUtils.GetCurrentPlayer()?.Controller?.ActivityQueue;

    public static bool HasActivities() => GetQueue()?.HasQueuedActivities() == true;

    /// <summary>Opens a window now, or when the screen is free. True when it was shown now.</summary>
    public static bool ShowActivityQueued(ShowActivityDelegate show) => ShowActivityQueued(null, ActivityDuplicateBehaviour.Ignore, show);

    /// <inheritdoc cref="ShowActivityQueued(ShowActivityDelegate)"/>
    /// <param name="key">The window or its class: one of each waits.</param>
    /// <param name="duplicateBehaviour">What happens when one waits already.</param>
    /// <param name="show">Opens the window.</param>
    public static bool ShowActivityQueued(object? key, ActivityDuplicateBehaviour duplicateBehaviour, ShowActivityDelegate show)
    {
        if (GetQueue() is { } queue)
            return queue.ShowOrWait(key, duplicateBehaviour, show);
        LogUtils.LogError("Activity Queue was missing");
        return false;
    }

    /// <summary>Opens what belongs to something that the player has just seen: now, or before all others that wait.</summary>
    public static void ShowActivityNext(ShowActivityDelegate show)
    {
        if (GetQueue() is { } queue && (queue.IsHeld || !IsActivityAvailable()))
        {
            queue.waiting.Insert(0, (null, show));
            queue.hasMissedEnd |= queue.IsHeld;
        }
        else
        {
            show();
        }
    }

    /// <summary>Closes all windows and does what the player has chosen there. What waits here opens after that, not in between.</summary>
    /// <param name="next">Such as opening another window.</param>
    public static void CloseAnd(Action next)
    {
        ActivityQueue? queue = GetQueue();
        queue?.isPassing = true;
        try
        {
            ActivityManager.Close(false);
            next();
        }
        finally
        {
            queue?.isPassing = false;
            queue?.OpenNext();
        }
    }

    /// <summary>Lets windows wait while there is something short to see, whatever else they wait for.</summary>
    public static LiteAction HoldFor(float seconds)
    {
        var hold = new LiteAction();
        if (GetQueue() is { } queue)
            Routiner.Start(queue.Hold(hold, seconds));
        return hold;
    }

    public static bool IsActivityAvailable() => !ActivityManager.HasActivity();

    /// <summary>Begins to follow the window stack, and the lite actions behind it.</summary>
    public void Init()
    {
        ActivityManager.GetActivityManager().LastActivityEnded.Add(OnLastActivityEnded);
        CorePlayerEvents.Get()?.LiteActionEvent.Add(OnLiteActionEvent);
    }

    public void Destroy()
    {
        destroyed = true;
        Clear();
        ActivityManager.GetActivityManager().LastActivityEnded.Remove(OnLastActivityEnded);
        CorePlayerEvents.Get()?.LiteActionEvent.Remove(OnLiteActionEvent);
    }

    public void Clear()
    {
        waiting.Clear();
        OnNoActivityQueued = null;
    }

    public void RegisterActivityAvailability(ShowActivityDelegate show) => waiting.Add((null, show));

    public bool HasQueuedActivities() => waiting.Count > 0;

    public bool ContainsKey(object? key) => key != null && waiting.Exists(one => one.Key == key);

    public void RemoveAll(object? key)
    {
        if (key != null)
            waiting.RemoveAll(one => one.Key == key);
    }

    private IEnumerator<Wait> Hold(LiteAction hold, float seconds)
    {
        holds.Add(hold);
        yield return Wait.Seconds(seconds);
        holds.Remove(hold);
        hold.Complete();
    }

    private bool ShowOrWait(object? key, ActivityDuplicateBehaviour duplicateBehaviour, ShowActivityDelegate show)
    {
        if (duplicateBehaviour == ActivityDuplicateBehaviour.Replace)
            RemoveAll(key);
        else if (ContainsKey(key))
            return false;
        if (!IsHeld && IsActivityAvailable())
            return show();
        waiting.Add((key, show));
        hasMissedEnd |= IsHeld;
        return false;
    }

    private void OnLastActivityEnded(object? sender, IActivity activity)
    {
        if (!isPassing)
            OpenNext();
    }

    private void OpenNext()
    {
        if (IsHeld)
            hasMissedEnd = true;
        else if (!destroyed && IsActivityAvailable())
            DequeueActivity();
    }

    private void OnLiteActionEvent(object? sender, LiteActionEventArgs args)
    {
        if (IsHeld)
            return;
        bool isNext = hasMissedEnd && !destroyed && IsActivityAvailable();
        // What opens now may be a lite action itself, whose end counts again.
        hasMissedEnd = false;
        if (isNext)
            DequeueActivity();
    }

    private void DequeueActivity()
    {
        while (waiting.Count > 0)
        {
            ShowActivityDelegate show = waiting[0].Show;
            waiting.RemoveAt(0);
            if (!HasShown(show))
                continue;
            // What is no window ends without one that closes.
            hasMissedEnd |= IsHeld;
            return;
        }

        OnNoActivityQueued?.Invoke();
    }

    // What fails may have opened its window before, so the others wait.
    private static bool HasShown(ShowActivityDelegate show)
    {
        try
        {
            return show();
        }
        catch (Exception e)
        {
            LogUtils.LogException(e);
            return true;
        }
    }
}
