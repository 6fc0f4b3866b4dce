/*
 * Removes a conversation or marks it as read, each in a task of its own. Both change the local
 * data in OnExecute and name the conversation to the server by its target. Validate keeps out a
 * missing conversation, on which the later steps rely.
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

/// <summary>The player has seen what somebody wrote.</summary>
public sealed class MarkConversationReadTask(Conversation? conversation) : BaseTask
{
    /// <summary>
    /// A conversation with nothing unread is refused, which spares the server a needless command.
    /// </summary>
    public override bool Validate() => conversation?.HasUnreadMessages() == true;

    protected override bool OnExecute()
    {
        // Listeners are told before the messages are marked, so they can still see what was
        // unread.
        CorePlayerEvents.FireConversationEvent(new ConversationEventArgs(ConversationEventType.Read, conversation));
        conversation!.MarkRead();
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.MarkConversationRead).Add(WireWords.TargetUid, conversation!.Target).Build();
}
