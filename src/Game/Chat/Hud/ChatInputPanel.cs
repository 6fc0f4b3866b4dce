namespace Solvane.Game.Chats;

/// <summary>The field under the unfolded chat. What is written there goes to the active room.</summary>
[LanguageKeys]
public sealed class ChatInputPanel : Component
{
    private const string TooManyAlerts = "security_limit_error";

    /// <summary>A room that was just switched to settles first.</summary>
    private const float SettleSeconds = 0.05f;

    [Wired] private ChatExpandedPanel chatPanel = null!;
    [Wired] private RowLayout writing = null!;
    [Wired] private InputField chatInputField = null!;
    [Wired] private Button sendButton = null!;
    [Wired] public PushAlertPanel pushAlertPanel = null!;
    [Wired] private PushAlertConfirmPanel pushAlertConfirmPanel = null!;
    [Wired] private ChatEmoteSystem emotes = null!;

    public ChatInputPanel()
    {
        this.Listen(() => ChatManager.Get()?.RoomChangedEvent, (_, _) => RefreshLater());
        this.Listen(hub => hub.BlockEvent, (_, _) => RefreshLater());
    }

    private Conversation? CurrentConversation => chatPanel.messageRoomPanel?.OpenConversation;

    /// <summary>Puts words into the field that the player may want to say.</summary>
    public void Suggest(string text) => chatInputField.Text = text;

    /// <summary>Looks again whether there is somebody to write to.</summary>
    public void RefreshLater() => Schedule(nameof(Refresh), SettleSeconds);

    protected override void HandleCreated()
    {
        chatInputField.Changed.Add(_ => Refresh());
        chatInputField.EndEdit.Add(end =>
        {
            if (end.Submitted)
                DoChat(end.Text);
        });
        pushAlertConfirmPanel.Sent.Add(() =>
        {
            chatInputField.Text = "";
            pushAlertPanel.SetPushActive(false);
        });
        pushAlertConfirmPanel.Refused.Add(said =>
        {
            GiveBack(said, ChatRoomType.Alliance, Player.GetCurrentPlayer()?.GetAllianceUid());
            ReturnAfter(Notices.Error(TooManyAlerts));
        });
    }

    protected override void HandleEnabled() => Refresh();

    /// <summary>Who gets it; null when there is nobody.</summary>
    private long? FindTarget(ChatRoomType room) => Player.GetCurrentPlayer() is not { } player ? null : room switch
    {
        ChatRoomType.Realm => player.realmUID.HasUniqueId() ? player.GetRealmUid() : null,
        ChatRoomType.Alliance => player.HasAlliance() ? player.GetAllianceUid() : null,
        _ => CurrentConversation is { } conversation && !Player.IsTargetBlocked(player, conversation.Target) ? conversation.Target : null,
    };

    private void Refresh()
    {
        ChatRoomType room = ChatManager.GetActiveRoom();
        chatInputField.Interactable = FindTarget(room) != null;
        // What is typed beside a field would be taken for keys of the game.
        writing.Object.SetActive(chatInputField.Interactable || room != ChatRoomType.Message);
        sendButton.Interactable = chatInputField.Interactable && Chat.IsContentValid(chatInputField.Text);
    }

    private void OnSubmit() => DoChat(chatInputField.Text);

    private void DoChat(string text)
    {
        ChatRoomType room = ChatManager.GetActiveRoom();
        string said = emotes.ParseEmotes(text.Trim()).content;
        if (!Chat.IsContentValid(said) || FindTarget(room) is not { } target)
            return;
        if (room == ChatRoomType.Alliance && pushAlertPanel.IsActiveAndEnabled && pushAlertPanel.IsToggledOn)
        {
            pushAlertConfirmPanel.Init(said);
            return;
        }

        chatInputField.Text = "";
        if (HandleTask(new ChatMessageTask(room, ChatUtils.GetDisplayFromRoomType(room), said, target), () => GiveBack(said, room, target)) && room == ChatRoomType.Message)
            KeepConversation(CurrentConversation!);
    }

    /// <summary>Nobody has to write again what was refused, unless they write something else or to somebody else by now.</summary>
    private void GiveBack(string said, ChatRoomType room, long? target)
    {
        if (!IsDestroyed && room == ChatManager.GetActiveRoom() && FindTarget(room) == target && chatInputField.Text.Length == 0)
            chatInputField.Text = said;
    }

    /// <summary>The chat folds up under any window, and the player wants to go on.</summary>
    private static void ReturnAfter(NotificationBox? box) => box?.ResultEvent += (_, _) => ChatUtils.Panel?.ExpandChatPanel();

    private bool HandleTask(ChatMessageTask task, Action onRefused)
    {
        task.RequestFailedEvent.Add((sender, _) =>
        {
            if (sender is not NetCommandRequest { Error: var error } || !ErrorUtils.IsClientSafeError((int)error))
                return;
            onRefused();
            ReturnAfter(Notices.Error(error));
        });
        if (!task.Execute())
        {
            LogUtils.LogWarning("Failed to send chat.");
            onRefused();
            return false;
        }

        // The player goes on writing. The field is still being left when Enter was pressed.
        Schedule(nameof(GoOnWriting), 0);
        return true;
    }

    private void GoOnWriting() => chatInputField.Select();

    /// <summary>With the first message a new conversation becomes one of the player's.</summary>
    private static void KeepConversation(Conversation conversation)
    {
        if (Player.GetCurrentPlayer() is { } player && !player.conversations.Exists(one => one.Target == conversation.Target))
            player.AddConversation(conversation);
    }
}
