namespace Solvane.GameModel.Tasks;

/// <summary>Takes the player into an alliance. Nobody can belong to two, so another one has to wait for the first one's answer.</summary>
public abstract class EnterAllianceTask : AnsweredTask
{
    protected override bool UndoesTheLast => true;

    protected override string Kind => nameof(EnterAllianceTask);
}
