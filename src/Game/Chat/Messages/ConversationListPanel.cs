/*
 * Fills one row per conversation and lets several be picked for deletion. Refresh rebuilds the
 * rows when the events it follows arrive, and each row reports back to Choose, which keeps the
 * selection and opens the delete question. The question's two answers come back as DeleteSelected
 * and Refresh. Whether a row shows its toggle depends on both the selection and the question being
 * open, so the two must be changed before Refresh runs.
 */
namespace Solvane.Game.Chats;

/// <summary>Whom the player writes with; the latest first, and new conversations without a message above them.</summary>
public class ConversationListPanel : Component
{
    [Wired] private UIRect scrollView = null!;
    [Wired] private ComponentPanelConversation rowTemplate = null!;
    [Wired] private UIRect emptyNote = null!;
    [Wired] private DeleteMessagesPanel deleteMessagesPanel = null!;

    /// <summary>What the player has chosen to delete. It stays chosen when they think again, until they turn to something else.</summary>
    private readonly HashSet<Conversation> selected = [];

    private readonly RowList<ComponentPanelConversation, Conversation> rows = new();

    public ConversationListPanel()
    {
        this.Follow(hub => hub.ConversationEvent, Refresh);
        this.WhenPartnersChange(Refresh);
        this.WhenLanguageChanges(Refresh);
    }

    /// <summary>
    /// Does nothing while the panel is inactive, which loses nothing because HandleEnabled
    /// refreshes again.
    /// </summary>
    public virtual void Refresh()
    {
        if (!IsActiveAndEnabled)
            return;
        rows.EmptyNote = emptyNote.Object;
        // A conversation without a message sorts by long.MaxValue, so descending order puts it
        // above one whose last message has any real time. Without a current player the list is
        // filled with nothing.
        rows.Fill(
            scrollView, rowTemplate,
            Player.GetCurrentPlayer()?.conversations.OrderByDescending(one => one.GetMostRecentMessage()?.SentTime ?? long.MaxValue)
                ?? Enumerable.Empty<Conversation>(),
            (row, conversation) =>
            {
                row.SetConversation(conversation);
                row.StartDelete.Add(() => Choose(conversation, true));
                row.SelectionChanged.Add(isChosen => Choose(conversation, isChosen));
                // After a cancel the question is closed, so the toggle is hidden although the
                // conversation is still in the selection.
                row.ShowDeleteMode(deleteMessagesPanel.Object.ActiveSelf && selected.Contains(conversation),
                    selected.Contains(conversation));
            });
    }

    protected override void HandleCreated()
    {
        deleteMessagesPanel.DeleteClicked.Add(DeleteSelected);
        deleteMessagesPanel.DeleteAborted.Add(Refresh);
    }

    protected override void HandleEnabled()
    {
        selected.Clear();
        deleteMessagesPanel.Object.SetActive(false);
        Refresh();
    }

    private void Choose(Conversation conversation, bool isChosen)
    {
        if (isChosen)
            selected.Add(conversation);
        else
            selected.Remove(conversation);
        // Conversations that have left the list since they were chosen are dropped here, so that
        // the count given to the question matches rows that exist.
        selected.IntersectWith(rows.Items);
        deleteMessagesPanel.Init(selected.Count);
        // Rows and Items run in parallel. Only chosen rows are touched, so one that was just
        // unticked keeps its toggle until the next Refresh, while earlier choices kept through a
        // cancel show theirs again.
        for (int row = 0; row < rows.Rows.Count; row++)
        {
            if (selected.Contains(rows.Items[row]))
                rows.Rows[row].ShowDeleteMode(true, isSelected: true);
        }
    }

    private void DeleteSelected()
    {
        // Only what Delete returns leaves the selection; the rest stays chosen.
        selected.ExceptWith(this.Delete(rows.Items.Where(selected.Contains)));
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
