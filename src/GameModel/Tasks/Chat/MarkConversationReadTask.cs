namespace Solvane.GameModel.Tasks;

/// <summary>The player has seen what somebody wrote.</summary>
public sealed class MarkConversationReadTask(Conversation? conversation) : BaseTask
{
    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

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
