namespace Solvane.Game.Chats;

/// <summary>The chat of the HUD: a strip with the last lines, which a touch unfolds to all of it.</summary>
public sealed class ChatPanel : Component
{
    private const string NewbieRelocation = "city_relocate_newbie";

    [Wired] private UIRect mainChatPanel = null!;
    [Wired] public BaseCollapsedPanel chatPanelCollapsed = null!;
    [Wired] public ChatExpandedPanel chatPanelExpanded = null!;

    private ChatManager? manager;

    /// <summary>Each face has its own row.</summary>
    private IEnumerable<ChatRoomButtonPanel> RoomButtonPanels => [chatPanelCollapsed.roomButtonPanel, chatPanelExpanded.roomButtonPanel];

    /// <summary>Switches the room with the next frame; nothing without a session.</summary>
    public static void FireRoomChangedEvent(object? source, ChatRoomSwitchEventArgs args) =>
        ChatManager.Get()?.DoFireRoomChangedEvent(source, args);

    /// <summary>Unfolded it stays so.</summary>
    public void ShowChatPanel()
    {
        mainChatPanel.Object.SetActive(true);
        if (!chatPanelExpanded.Object.ActiveSelf)
            chatPanelCollapsed.Object.SetActive(true);
    }

    public void HideChatPanel()
    {
        mainChatPanel.Object.SetActive(false);
        chatPanelCollapsed.Object.SetActive(false);
        chatPanelExpanded.Object.SetActive(false);
    }

    public void ToggleChatPanel()
    {
        Unfold(chatPanelCollapsed.Object.ActiveSelf);
        if (chatPanelExpanded.Object.ActiveSelf && ChatManager.GetActiveRoom() == ChatRoomType.Message)
            chatPanelExpanded.messageRoomPanel?.OpenLatest();
    }

    public void CollapseChatPanel() => Unfold(false);

    public void ExpandChatPanel() => Unfold(true);

    /// <summary>Puts the emotes away, if they are open, else the chat itself.</summary>
    public void FoldOneThing()
    {
        if (chatPanelExpanded.chatInputPanel.Object.Get<ChatEmotePicker>()?.Close() != true)
            CollapseChatPanel();
    }

    /// <summary>The realm can be talked to from now on.</summary>
    public void TryEnableRealmChat()
    {
        foreach (ChatRoomButtonPanel buttons in RoomButtonPanels)
            buttons.SetButtonState(ChatRoomType.Realm, enabled: true);
        if (!ActivityManager.HasActivity())
            CollapseChatPanel();
    }

    public void DisableRealmChat()
    {
        if (Player.GetCurrentPlayer()?.HasAlliance() == true)
            manager?.SetActiveRoom(ChatRoomType.Alliance);
        foreach (ChatRoomButtonPanel buttons in RoomButtonPanels)
            buttons.SetButtonState(ChatRoomType.Realm, enabled: false);
    }

    /// <summary>The player has moved to another realm.</summary>
    /// <param name="itemSubtype">What they have used for it. Newcomers leave their alliance behind, too.</param>
    public void HandleRealmRelocate(string itemSubtype)
    {
        if (manager == null)
            return;
        if (itemSubtype == NewbieRelocation)
        {
            manager.SetActiveRoom(ChatRoomType.Realm);
            ClearChatRoom(ChatRoomType.Alliance);
        }

        ClearChatRoom(ChatRoomType.Realm);
        manager.OnRealmChanged();
    }

    /// <summary>Private messages go back to the list of conversations after a while, unless they are looked at again.</summary>
    public void BeginConversationPanelDropBack(float seconds)
    {
        if (!IsScheduled(nameof(MessageStateDropback)))
            Schedule(nameof(MessageStateDropback), seconds);
    }

    public void CancelDropBack() => Cancel(nameof(MessageStateDropback));

    protected override void HandleCreated()
    {
        manager = Player.GetCurrentPlayer() == null ? null : ChatManager.Get();
        if (manager == null)
            return;
        this.ListenAlways(() => manager.RoomChangedEvent, (_, args) => ShowRoom(args.chatRoom.roomType));
        this.ListenAlways(() => manager.ChatMessageEvent, (channel, args) => AddChat((Channel)channel!, args));
        this.ListenAlways(() => manager.ChatPollEvent, (channel, args) => ShowHistory(args.chatRoom.roomType, (Channel)channel!));
        this.ListenAlways(() => manager.ChatTranslateEvent, (_, args) => ShowTranslation(args));
        this.ListenAlways(() => manager.ClearChatRoomEvent, (_, room) => ClearChatRoom(room));
        this.ListenAlways(() => manager.MessageEvent, (_, args) => AddMessage(args.Message));
        this.ListenAlways(() => manager.IncomingMessageEvent, (_, message) => AddMessage(message));
        this.ListenAlways(() => manager.IncomingConversationEvent, (_, conversation) => AddConversation(conversation));
        chatPanelExpanded.messageRoomPanel?.ParentAwake();

        ShowRoom(manager.ActiveRoom);
        foreach (ChatRoomType room in new[] { ChatRoomType.Alliance, ChatRoomType.Realm })
        {
            if (manager.GetChannel(room) is { IsPolled: true } channel)
                ShowHistory(room, channel);
        }
    }

    private void Unfold(bool isUnfolded)
    {
        chatPanelCollapsed.Object.SetActive(!isUnfolded);
        chatPanelExpanded.Object.SetActive(isUnfolded);
    }

    private void ShowRoom(ChatRoomType room)
    {
        foreach (ChatRoomButtonPanel buttons in RoomButtonPanels)
            buttons.Select(room);
        chatPanelCollapsed.Refresh();
        chatPanelExpanded.ActivateRoom(room);
    }

    private void AddChat(Channel channel, ChatMessageEventArgs said)
    {
        ChatRoomType room = said.chatRoom.roomType;
        chatPanelExpanded.FindList(room)?.AddChat(said.Chat);
        if (room == manager!.ActiveRoom)
            chatPanelCollapsed.Refresh();
        else if (!Player.IsCurrentPlayer(said.Chat.Sender) && !ChatTexts.IsHidden(said.Chat))
            CountUnread(room, channel.Limit);
    }

    private void CountUnread(ChatRoomType room, int limit)
    {
        foreach (ChatRoomButtonPanel buttons in RoomButtonPanels)
        {
            if (buttons.Find(room).NumUnreadMessages < limit)
                buttons.Find(room).AdjustNotificationCount(1);
        }
    }

    private void ShowHistory(ChatRoomType room, Channel channel)
    {
        chatPanelExpanded.FindList(room)?.HandleChatPoll(channel.chat);
        foreach (ChatRoomButtonPanel buttons in RoomButtonPanels)
            buttons.Find(room).SetNotificationCount(0);
        chatPanelCollapsed.Refresh();
    }

    private void ShowTranslation(ChatTranslateEventArgs args)
    {
        if (args.Chat is { } line)
            chatPanelExpanded.FindList(args.chatRoom.roomType)?.UpdateChat(line);
        chatPanelCollapsed.Refresh();
    }

    private void ClearChatRoom(ChatRoomType room)
    {
        chatPanelExpanded.FindList(room)?.Purge();
        foreach (ChatRoomButtonPanel buttons in RoomButtonPanels)
        {
            buttons.Find(room).SetNotificationCount(0);
            buttons.Refresh();
        }

        chatPanelCollapsed.Refresh();
    }

    private void AddMessage(Message message)
    {
        chatPanelExpanded.messageRoomPanel?.AddMessage(message);
        RefreshMessages();
    }

    private void AddConversation(Conversation conversation)
    {
        chatPanelExpanded.messageRoomPanel?.AddIncomingConversation(conversation);
        RefreshMessages();
    }

    private void RefreshMessages()
    {
        foreach (ChatRoomButtonPanel buttons in RoomButtonPanels)
            buttons.RefreshMessageNotification();
        chatPanelCollapsed.Refresh();
    }

    private void MessageStateDropback() => MessageRoomPanel.FireConversationPanelStateEvent(
        this, new ConversationPanelStateEventArgs(ConversationPanelState.ConversationList,
            chatPanelExpanded.messageRoomPanel?.PanelState ?? default));
}
