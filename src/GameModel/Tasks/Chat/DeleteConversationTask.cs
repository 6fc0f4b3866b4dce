/*
 * Takes a conversation from the current player at once and tells the server by the number of its
 * target, while Validate refuses a missing conversation.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Throws a private conversation away.</summary>
public sealed class DeleteConversationTask(Conversation? conversation) : BaseTask
{
    public override bool Validate() => conversation != null;

    protected override bool OnExecute()
    {
        Player.GetCurrentPlayer()?.RemoveConversation(conversation!);
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.DeleteConversation).Add(WireWords.TargetUid, conversation!.Target).Build();
}
