namespace Solvane.Game.Chats;

/// <summary>The list of conversations with a button that leads to managing them.</summary>
public sealed class MessageConversationListPanel : ConversationListPanel
{
    [Wired] private Button manageButton = null!;

    public override void Refresh()
    {
        base.Refresh();
        manageButton.Interactable = Player.GetCurrentPlayer()?.conversations.Count > 0;
    }

    private void OnManageClick() => MessageRoomPanel.FireConversationPanelStateEvent(
        this, new ConversationPanelStateEventArgs(ConversationPanelState.Manage, ConversationPanelState.ConversationList));
}
