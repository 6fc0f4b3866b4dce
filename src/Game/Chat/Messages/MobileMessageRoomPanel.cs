namespace Solvane.Game.Chats;

/// <summary>The room of private messages in which several conversations can be managed at once.</summary>
public sealed class MobileMessageRoomPanel : MessageRoomPanel
{
    [Wired] private MessageConversationManagePanel conversationManagePanel = null!;

    protected override void ShowState()
    {
        base.ShowState();
        conversationManagePanel.Object.SetActive(PanelState == ConversationPanelState.Manage);
    }
}
