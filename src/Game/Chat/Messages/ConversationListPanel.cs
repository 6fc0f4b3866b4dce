namespace Solvane.Game.Chats;

/// <summary>Whom the player writes with; the latest first, and new conversations without a message above them.</summary>
public sealed class ConversationListPanel : Component
{
    [Wired] private UIRect scrollView = null!;
    [Wired] private ComponentPanelConversation rowTemplate = null!;
    [Wired] private UIRect emptyNote = null!;
    [Wired] private UIRect searchButton = null!;

    private readonly RowList<ComponentPanelConversation, Conversation> rows = new();

    public ConversationListPanel()
    {
        this.Listen(hub => hub.ConversationEvent, (_, _) => Refresh());
        this.WhenLanguageChanges(Refresh);
    }

    public void Refresh()
    {
        if (!IsActiveAndEnabled)
            return;
        rows.EmptyNote = emptyNote.Object;
        rows.Fill(
            scrollView, rowTemplate,
            Player.GetCurrentPlayer()?.conversations.OrderByDescending(one => one.GetMostRecentMessage()?.SentTime ?? long.MaxValue) ?? Enumerable.Empty<Conversation>(),
            (row, conversation) => row.SetConversation(conversation));
    }

    protected override void HandleEnabled()
    {
        searchButton.Object.SetActive(Object.GetInParents<MessageRoomPanel>()?.searchPanel != null);
        Refresh();
    }

    private void OnSearchClick()
    {
        if (!ChatUtils.TellLevelTooLow())
        {
            MessageRoomPanel.FireConversationPanelStateEvent(
                this, new ConversationPanelStateEventArgs(ConversationPanelState.Search, ConversationPanelState.ConversationList));
        }
    }
}
