namespace Solvane.Game.Chats;

/// <summary>
/// The strip of the HUD with the latest lines of the active room. For private messages that is the conversation that lies open in the
/// unfolded chat, else the one that somebody wrote in last.
/// </summary>
public class BaseCollapsedPanel : Component
{
    [Wired] public ChatRoomButtonPanel roomButtonPanel = null!;
    [Wired] private ScrollView scrollView = null!;
    [Wired] private ComponentPanelCollapsedChatMessage rowTemplate = null!;
    [Wired] private Label emptyNote = null!;

    private LineList<IMessage>? lines;

    public BaseCollapsedPanel()
    {
        this.Follow(hub => hub.BlockEvent, Refresh);
        this.WhenPartnersChange(Refresh);
        this.WhenLanguageChanges(Refresh);
    }

    /// <summary>Shows what is known now. While the strip is hidden it waits until it is seen.</summary>
    public virtual void Refresh()
    {
        if (!IsActiveAndEnabled)
            return;
        lines ??= new LineList<IMessage>(this, scrollView, _ => rowTemplate);
        lines.Fill([.. GetLines()]);
        emptyNote.Object.SetActive(lines.Count == 0 && !ChatManager.IsHistoryMissing(ChatManager.GetActiveRoom()));
    }

    protected override void HandleEnabled() => Refresh();

    /// <summary>Whoever comes back may have been away for a day, or in another time zone: the lines tell when they were written.</summary>
    protected override void HandleFocus(bool focused)
    {
        if (focused)
            Refresh();
    }

    protected virtual IEnumerable<IMessage> GetLines()
    {
        ChatRoomType room = ChatManager.GetActiveRoom();
        if (room != ChatRoomType.Message)
            return ChatManager.Get()?.GetChannel(room)?.chat ?? [];
        // Whoever answers what they read here must not write to somebody else.
        Conversation? open = Object.GetInParents<ChatPanel>()?.chatPanelExpanded.messageRoomPanel?.OpenConversation;
        return (open ?? Player.GetCurrentPlayer()?.GetMostRecentConversation())?.messages ?? [];
    }
}
