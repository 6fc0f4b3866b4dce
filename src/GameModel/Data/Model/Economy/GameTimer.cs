namespace Solvane.GameModel.Data;

/// <summary>A countdown that the server runs and the client mirrors. It registers itself with the clock when it is made.</summary>
public abstract class GameTimer : ITimer
{
    private long completionTime;
    private long duration;
    private readonly bool allowBoosting;
    private bool allowAllianceHelp;
    private bool completed;

    protected GameTimer(long completionTime, long duration, bool allowBoosting = false, bool allowAllianceHelp = false)
    {
        (this.completionTime, this.duration) = (completionTime, duration);
        (this.allowBoosting, this.allowAllianceHelp) = (allowBoosting, allowAllianceHelp);
        OnInit();
    }

    /// <summary>Told on the main thread, after the timer's own step.</summary>
    public event EventHandler? TimerCompleted;

    /// <summary>Hands the timer to the clock.</summary>
    public void OnInit() => TimerManager.AddTimer(this);

    public long GetCompletionTime() => completionTime;

    /// <summary>The full length; boosting does not change it.</summary>
    public long GetDuration() => duration;

    public long GetTimeRemaining() => Math.Max(0, completionTime - TimerManager.GetServerTimeSeconds());

    public bool IsBoostingAllowed() => allowBoosting;

    public bool IsAllianceHelpAllowed() => allowAllianceHelp;

    public bool IsCompleted() => completed;

    public void CheckComplete(long serverTime)
    {
        if (serverTime >= completionTime)
            Complete();
    }

    public void Boost(long seconds)
    {
        if (!allowBoosting)
        {
            LogUtils.LogError("Boosting this timer is not allowed.");
            return;
        }
        completionTime -= seconds;
        CheckComplete(TimerManager.GetServerTimeSeconds());
    }

    public void Adjust(long newCompletionTime, long newDuration)
    {
        (completionTime, duration) = (newCompletionTime, newDuration);
        CheckComplete(TimerManager.GetServerTimeSeconds());
    }

    /// <summary>Allies are asked once.</summary>
    public void RequestAllianceHelp() => allowAllianceHelp = false;

    /// <summary>Lets the player ask for help again, since those who were asked are no allies any more.</summary>
    public void WithdrawAllianceHelp() => allowAllianceHelp = true;

    public void Complete()
    {
        if (completed)
            return;
        completed = true;
        Question.NoteChange();
        Guarded.Run(OnComplete);
        MessageQueue.Invoke(TimerCompleted, this);
        TimerManager.RemoveTimer(this);
    }

    public void ClearEvents() => TimerCompleted = null;

    public abstract TimerType GetTimerType();

    /// <summary>The owner's step at the end of the countdown.</summary>
    protected abstract void OnComplete();

    /// <summary>Ends the countdown without its last step; the clock drops it at its next tick.</summary>
    public void Cancel()
    {
        if (completed)
            return;
        completed = true;
        ClearEvents();
    }
}
