/*
 * Lists the player's conversations with their toggles always shown and keeps the chosen ones in a
 * set. Ticking a row goes through Choose, the delete button opens the question with the current
 * count, and its confirmation runs DeleteSelected. Refresh follows conversation events and prunes
 * the set, so the count and the button never rest on conversations that have left the list.
 */
namespace Solvane.Game.Chats;

/// <summary>All conversations, each with a box: the chosen ones are deleted together.</summary>
[LanguageKeys]
public sealed class MessageConversationManagePanel : Component
{
    private const string ConversationsSelected = "conversations_selected";

    [Wired] private Label selectedText = null!;
    [Wired] private Button deleteButton = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ComponentPanelConversation rowTemplate = null!;
    [Wired] private MobileDeleteMessagesPanel deleteMessagesPanel = null!;

    private readonly HashSet<Conversation> selected = [];
    private readonly RowList<ComponentPanelConversation, Conversation> rows = new();

    public MessageConversationManagePanel()
    {
        this.Follow(hub => hub.ConversationEvent, Refresh);
        this.WhenLanguageChanges(Refresh);
    }

    /// <summary>
    /// Added once at creation and not on each enabling, or a single confirmation would run the
    /// deletion several times.
    /// </summary>
    protected override void HandleCreated() => deleteMessagesPanel.DeleteClicked.Add(DeleteSelected);

    protected override void HandleEnabled()
    {
        // Each visit starts with nothing chosen; the set is cleared before Refresh, which reads it
        // to tick the rows.
        selected.Clear();
        deleteMessagesPanel.Object.SetActive(false);
        Refresh();
    }

    private void Refresh()
    {
        // Must come before the pruning below, which compares the selection with the freshly filled
        // Items.
        rows.Fill(scrollView, rowTemplate, Player.GetCurrentPlayer()?.conversations ?? [], (row, conversation) =>
        {
            row.SetConversation(conversation);
            row.ShowDeleteMode(true, selected.Contains(conversation));
            row.SelectionChanged.Add(isChosen => Choose(conversation, isChosen));
        });
        // The question names how many there are.
        if (selected.RemoveWhere(conversation => !rows.Items.Contains(conversation)) > 0)
            deleteMessagesPanel.Object.SetActive(false);
        ShowSelection();
    }

    private void Choose(Conversation conversation, bool isChosen)
    {
        if (isChosen)
            selected.Add(conversation);
        else
            selected.Remove(conversation);
        // An open question still names the old count: with two chosen and a third ticked it would
        // say 2. It is closed, and the delete button opens it again with 3.
        deleteMessagesPanel.Object.SetActive(false);
        ShowSelection();
    }

    private void ShowSelection()
    {
        selectedText.Text = LanguageContext.GetText(ConversationsSelected, selected.Count);
        deleteButton.Interactable = selected.Count > 0;
    }

    private void OnDeleteClick() => deleteMessagesPanel.Init(selected.Count);

    /// <summary>
    /// Leaves the set as it is; conversations that are gone fall out of it at the next Refresh.
    /// </summary>
    private void DeleteSelected() => this.Delete(rows.Items.Where(selected.Contains));

    private void OnBackClick() => MessageRoomPanel.FireConversationPanelStateEvent(
        this, new ConversationPanelStateEventArgs(ConversationPanelState.ConversationList, ConversationPanelState.Manage));
}
