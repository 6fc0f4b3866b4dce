namespace Solvane.Game.Chats;

/// <summary>The field under the unfolded chat. What is written there goes to the active room.</summary>
[LanguageKeys]
public sealed class ChatInputPanel : Component
{
    private const string TooManyAlerts = "security_limit_error";
    private const string Sending = "chat_sending";
    private const string WriteHint = "chat_write_hint";

    /// <summary>Most words have arrived by then, and the hint would only flicker.</summary>
    private const float UsualSeconds = 1;

    /// <summary>A room that was just switched to settles first.</summary>
    private const float SettleSeconds = 0.05f;

    /// <summary>A click on the button to send takes the focus for so long; the player goes on writing.</summary>
    private const float PauseSeconds = 0.5f;

    [Wired] private ChatExpandedPanel chatPanel = null!;
    [Wired] private RowLayout writing = null!;
    [Wired] private InputField chatInputField = null!;
    [Wired] private Button sendButton = null!;
    [Wired] private PushAlertPanel pushAlertPanel = null!;
    [Wired] private PushAlertConfirmPanel pushAlertConfirmPanel = null!;
    [Wired] private ChatEmoteSystem emotes = null!;

    /// <summary>Whom the words in the field are meant for.</summary>
    private ChatReader? reader;

    /// <summary>Any window would fold the chat up, and the next letters would be taken for keys of the game.</summary>
    private LiteAction? withoutWindows;

    public ChatInputPanel()
    {
        this.Listen(() => ChatManager.Get()?.RoomChangedEvent, (_, _) => RefreshLater());
        // In another region the room is the same, and others read it.
        this.Listen(() => ChatManager.Get()?.ClearChatRoomEvent, (_, _) => RefreshLater());
        this.Listen(() => ChatManager.Get()?.ChatPollEvent, (_, _) => Refresh());
        this.Listen(hub => hub.BlockEvent, (_, _) => RefreshLater());
        WhileEnabled(() => ChatDrafts.Answered.Add(ShowHint), () => ChatDrafts.Answered.Remove(ShowHint));
        this.WhenLanguageChanges(ShowHint);
    }

    /// <summary>What is in the field, as others will read it.</summary>
    private string Said => emotes.ParseEmotes(StringUtils.TrimBlanks(chatInputField.Text)).content;

    private Conversation? CurrentConversation => chatPanel.messageRoomPanel?.OpenConversation;

    /// <summary>Puts words into the field that the player may want to say.</summary>
    public void Suggest(string text)
    {
        TurnToReader();
        chatInputField.Text = text;
    }

    /// <summary>The question about an alert goes with the right to send one.</summary>
    public void OfferAlert(bool isOffered)
    {
        pushAlertPanel.Object.SetActive(isOffered);
        if (!isOffered)
            pushAlertConfirmPanel.Object.SetActive(false);
    }

    /// <summary>
    /// Looks again whether there is somebody to write to. What is typed beside the field would be taken for keys of the game.
    /// </summary>
    public void RefreshLater() => Schedule(nameof(GoOnWriting), SettleSeconds);

    protected override void HandleCreated()
    {
        ChatDrafts.Recover();
        chatInputField.Changed.Add(_ =>
        {
            // The question was about the words as they were.
            pushAlertConfirmPanel.Object.SetActive(false);
            Refresh();
        });
        chatInputField.EndEdit.Add(end =>
        {
            if (end.Submitted)
                OnSubmit();
        });
        chatInputField.Selected.Add(KeepWindowsAway);
        chatInputField.Deselected.Add(() => Schedule(nameof(LetWindowsOpen), PauseSeconds));
        pushAlertConfirmPanel.Sent.Add(() =>
        {
            chatInputField.Text = "";
            pushAlertPanel.SetPushActive(false);
            Schedule(nameof(ShowHint), UsualSeconds);
        });
        pushAlertConfirmPanel.Refused.Add(said =>
        {
            if (Player.GetCurrentPlayer() is { } player)
                GiveBack(said, new ChatReader(player.UniqueId, ChatRoomType.Alliance, player.GetAllianceUid()));
            Tell(() => Notices.Error(TooManyAlerts));
        });
    }

    protected override void HandleEnabled()
    {
        ShowHint();
        Refresh();
        RefreshLater();
    }

    /// <summary>The readers of the next message; null when there are none.</summary>
    private ChatReader? FindReader()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return null;
        ChatRoomType room = ChatManager.GetActiveRoom();
        long? target = room switch
        {
            ChatRoomType.Realm => player.realmUID.HasUniqueId() ? player.GetRealmUid() : null,
            ChatRoomType.Alliance => player.HasAlliance() ? player.GetAllianceUid() : null,
            _ => CurrentConversation is { } conversation && !Player.IsTargetBlocked(player, conversation.Target)
                ? conversation.Target
                : null,
        };
        return target is { } uid ? new ChatReader(player.UniqueId, room, uid) : null;
    }

    /// <summary>
    /// Puts aside what was begun for somebody else, and brings back what was begun for who reads now. False when that is the same one.
    /// </summary>
    private bool TurnToReader()
    {
        if (reader is { } before)
            ChatDrafts.Keep(before, chatInputField.Text);
        if (FindReader() is var now && now == reader && !(now is { } same && ChatDrafts.HasUnanswered(same)))
            return false;
        reader = now;
        // The question was about words for others.
        pushAlertConfirmPanel.Object.SetActive(false);
        chatInputField.Text = now is { } next ? ChatDrafts.Find(next) : "";
        ShowHint();
        return true;
    }

    /// <summary>Whoever sees their words neither in the field nor among the lines would write them again.</summary>
    private void ShowHint() => ((Label)chatInputField.Placeholder!).Text =
        LanguageContext.GetText(reader is { } target && ChatDrafts.IsSending(target) ? Sending : WriteHint);

    private void Refresh()
    {
        TurnToReader();
        ChatRoomType room = ChatManager.GetActiveRoom();
        chatInputField.Interactable = reader != null;
        // What is typed beside a field would be taken for keys of the game.
        writing.Object.SetActive(chatInputField.Interactable || room != ChatRoomType.Message);
        sendButton.Interactable = chatInputField.Interactable && Chat.IsContentValid(Said);
    }

    private void OnSubmit()
    {
        string said = Said;
        // Words for others stay unsaid when the room has just changed.
        if (TurnToReader() || !Chat.IsContentValid(said) || reader is not { } target)
            return;
        ChatRoomType room = target.Room;
        if (room == ChatRoomType.Alliance && pushAlertPanel.IsActiveAndEnabled && pushAlertPanel.IsToggledOn)
        {
            pushAlertConfirmPanel.Init(said);
            return;
        }

        Conversation? conversation = room == ChatRoomType.Message ? CurrentConversation : null;
        Conversation? displaced = null;
        chatInputField.Text = "";
        var task = new ChatMessageTask(room, ChatUtils.GetDisplayFromRoomType(room), said, target.Uid);
        bool isSent = HandleTask(task, () =>
        {
            GiveBack(said, target);
            if (conversation is { messages.Count: 0 })
                ForgetConversation(conversation, displaced);
        });
        if (!isSent)
            return;
        ChatDrafts.Await(target, said, task);
        Schedule(nameof(ShowHint), UsualSeconds);
        if (conversation != null)
            displaced = KeepConversation(conversation);
    }

    /// <summary>Nobody has to write again what was refused, unless they have begun something else by now.</summary>
    private void GiveBack(string said, ChatReader target)
    {
        if (IsDestroyed)
            return;
        TurnToReader();
        if (target != reader && ChatDrafts.Find(target).Length == 0)
            ChatDrafts.Keep(target, said);
        else if (target == reader && chatInputField.Text.Length == 0)
            chatInputField.Text = said;
    }

    /// <summary>The chat folds up under any window. Whoever has not left it before wants to go on.</summary>
    private void Tell(Func<NotificationBox?> showBox)
    {
        bool isHere = !this.IsGone() && IsActiveAndEnabled;
        if (showBox() is { } box && isHere)
            box.ResultEvent += (_, _) => ChatUtils.Panel?.ExpandChatPanel();
    }

    private bool HandleTask(ChatMessageTask task, Action onRefused)
    {
        task.RequestFailedEvent.Add((sender, _) =>
        {
            if (sender is not NetCommandRequest { Error: var error } || !ErrorUtils.IsClientSafeError((int)error))
                return;
            onRefused();
            Tell(() => Notices.Error(error));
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

    private void GoOnWriting()
    {
        Refresh();
        chatInputField.Select();
    }

    private void KeepWindowsAway()
    {
        if (withoutWindows?.IsInProgress != true)
            withoutWindows = Player.GetCurrentPlayer()?.Controller?.BeginLiteAction();
    }

    private void LetWindowsOpen()
    {
        if (!chatInputField.IsEditing)
            withoutWindows?.Complete();
    }

    /// <summary>With the first message a new conversation becomes one of the player's.</summary>
    /// <returns>The conversation that has made room for it, if one had to.</returns>
    private static Conversation? KeepConversation(Conversation conversation)
    {
        if (Player.GetCurrentPlayer() is not { } player || player.conversations.Exists(one => one.Target == conversation.Target))
            return null;
        Conversation[] known = [.. player.conversations];
        ConversationRoom.Add(player, conversation);
        return known.Except(player.conversations).FirstOrDefault();
    }

    /// <summary>
    /// Nothing was said, so that the server still has the conversation that has made room, unless somebody else has written since.
    /// </summary>
    private static void ForgetConversation(Conversation conversation, Conversation? displaced)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        player.RemoveConversation(conversation);
        if (displaced != null && player.GetConversationCount() < SharedPlayerUtils.GetConversationLimit())
            player.conversations.Add(displaced);
    }
}
