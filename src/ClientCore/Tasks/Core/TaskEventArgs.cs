namespace Solvane.ClientCore.Tasks;

/// <summary>Names the task that an answer belongs to.</summary>
public class TaskEventArgs(BaseTask task) : EventArgs
{
    public readonly BaseTask task = task;
}
