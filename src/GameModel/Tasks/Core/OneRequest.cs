namespace Solvane.GameModel.Tasks;

/// <summary>Lets one task of a kind run at a time, and is free again however it ends.</summary>
public sealed class OneRequest
{
    public bool IsRunning { get; private set; }

    /// <summary>Runs the task unless another one is under way; false when it did not start.</summary>
    /// <param name="task">What to ask.</param>
    /// <param name="done">The server has answered: whether it did what it was asked.</param>
    public bool Run(BaseTask task, Action<bool>? done = null)
    {
        if (IsRunning)
            return false;
        IsRunning = true;
        task.RequestReceivedEvent.Add((_, _) => End(true));
        task.RequestFailedEvent.Add((_, _) => End(false));
        return IsRunning = task.Execute();

        void End(bool success)
        {
            IsRunning = false;
            done?.Invoke(success);
        }
    }
}
