namespace Solvane.GameModel.Rules;

/// <summary>Something short, such as a change of the view. Windows that wait for a free screen go on waiting until it has ended.</summary>
public sealed class LiteAction
{
    public event Action? ActionCompleted;

    public event Action? ActionCancelled;

    public bool IsCancelled { get; private set; }

    public bool IsCompleted { get; private set; }

    public bool IsInProgress => !IsCancelled && !IsCompleted;

    public void Complete()
    {
        if (!IsInProgress)
            return;
        IsCompleted = true;
        ActionCompleted?.Invoke();
        Tell(LiteActionEventType.Complete);
    }

    public void Cancel()
    {
        if (!IsInProgress)
            return;
        IsCancelled = true;
        ActionCancelled?.Invoke();
        Tell(LiteActionEventType.Cancel);
    }

    private void Tell(LiteActionEventType type) => CorePlayerEvents.Get()?.LiteActionEvent.RaiseNow(this, new LiteActionEventArgs(type));
}
