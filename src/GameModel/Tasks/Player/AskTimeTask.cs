namespace Solvane.GameModel.Tasks;

/// <summary>Asks for next to nothing, as each answer tells how late it is for the server.</summary>
public sealed class AskTimeTask : AnsweredTask
{
    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

    public override bool Validate() => Player.GetCurrentPlayer() != null;

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.Load).Add(WireWords.Fields, WireWords.Uid).Build();

    /// <summary>The answer itself counts as of the second of the question.</summary>
    protected override void OnRequestReceived(NetCommandRequest request) =>
        MessageQueue.InvokeAction(static () => GameClient.Session?.GetResourceProducer()?.WakeUp());
}
