namespace Solvane.GameModel.Tasks;

/// <summary>A task that changes nothing before the server's answer.</summary>
public abstract class AnsweredTask : BaseTask
{
    protected override bool CountsAtOnce => false;

    protected override bool OnExecute() => true;
}
