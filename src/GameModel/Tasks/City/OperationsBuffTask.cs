/*
 * Returns the result of Research.Activate as its own, and adds Delay to the research's
 * CooldownTime once the answer is there; Validate asks only for a current player.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Switches the buffs of a researched operation on.</summary>
public sealed class OperationsBuffTask(Research research, string researchSubtype) : BaseTask
{
    public override bool Validate() => Player.GetCurrentPlayer() != null;

    protected override bool OnExecute() => research.Activate();

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Research(WireWords.Activate).Add(WireWords.ResearchSubtype, researchSubtype).Build();

    protected override void OnRequestReceived(NetCommandRequest request) => research.CooldownTime += Delay;
}
