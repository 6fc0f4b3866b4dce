namespace Solvane.GameModel.Tasks;

/// <summary>The player has seen what somebody wrote.</summary>
public sealed class MarkConversationReadTask(Conversation? conversation) : BaseTask
{
    /// <summary>What comes while its window is open is marked at once, also where nobody looks at the window.</summary>
    protected override bool IsUnattended => true;

    public override bool Validate() => conversation?.HasUnreadMessages() == true;

    protected override bool OnExecute()
    {
        CorePlayerEvents.FireConversationEvent(new ConversationEventArgs(ConversationEventType.Read, conversation));
        conversation!.MarkRead();
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.MarkConversationRead).Add(WireWords.TargetUid, conversation!.Target).Build();
}
