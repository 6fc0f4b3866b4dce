namespace Solvane.Game.Chats;

/// <summary>All known messages of the realm or of the alliance.</summary>
public sealed class ChatExpandedTextAreaPanel : Component
{
    [Wired] private ChatRoomType roomType;
    [Wired] private ScrollView listScrollView = null!;
    [Wired] private ComponentMessageChat chatPlayerTemplate = null!;
    [Wired] private ComponentMessageChat chatOtherTemplate = null!;
    [Wired] private ComponentMessageChat chatAdminTemplate = null!;
    [Wired] private ComponentMessageChat chatSystemTemplate = null!;
    [Wired] private ComponentMessageBlockedChat chatBlockedTemplate = null!;
    [Wired] private UIRect emptyNote = null!;

    private LineList<ChatWrapper>? lines;

    public ChatExpandedTextAreaPanel()
    {
        this.Follow(hub => hub.BlockEvent, Refresh);
        this.WhenLanguageChanges(Refresh);
    }

    /// <summary>Lines come before the list is first seen.</summary>
    private LineList<ChatWrapper> Lines => lines ??= new LineList<ChatWrapper>(this, listScrollView, FindTemplate, keepsPlace: true);

    /// <summary>Shows these in place of what there was.</summary>
    public void HandleChatPoll(IEnumerable<Chat> history)
    {
        Lines.Fill(history.Select(one => new ChatWrapper(one, roomType)));
        ShowEmptyNote();
    }

    /// <summary>The player's own line brings the list to its end; those of others leave it where the player reads.</summary>
    public void AddChat(Chat line)
    {
        int place = Lines.Items.Count(one => one.Chat.Id <= line.Id);
        Lines.Insert(place, new ChatWrapper(line, roomType));
        while (Lines.Count > ChatUtils.GetLimit(roomType))
            Lines.RemoveFirst();
        if (Player.IsCurrentPlayer(line.Sender))
            Lines.GoToEnd();
        ShowEmptyNote();
    }

    /// <summary>A translation has come.</summary>
    public void UpdateChat(Chat line)
    {
        foreach (ChatWrapper one in Lines.Items.Where(one => one.Chat.Id == line.Id))
            one.Translate(line);
        Refresh();
    }

    public void Purge() => HandleChatPoll([]);

    public void Refresh() => Lines.Refresh();

    protected override void HandleEnabled() => ShowEmptyNote();

    private void ShowEmptyNote() => emptyNote.Object.SetActive(Lines.Count == 0 && !ChatManager.IsHistoryMissing(roomType));

    private Component FindTemplate(ChatWrapper item) => item.Chat.Display switch
    {
        ChatDisplayType.System => chatSystemTemplate,
        ChatDisplayType.Admin => chatAdminTemplate,
        _ when Player.IsCurrentPlayer(item.Chat.Sender) => chatPlayerTemplate,
        _ when ChatTexts.IsHidden(item.Chat) => chatBlockedTemplate,
        _ => chatOtherTemplate,
    };
}
