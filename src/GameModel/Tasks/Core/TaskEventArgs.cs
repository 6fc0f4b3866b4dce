namespace Solvane.GameModel.Tasks;

/// <summary>Names the task that an answer belongs to.</summary>
public class TaskEventArgs(BaseTask task) : EventArgs
{
    public readonly BaseTask task = task;
}
