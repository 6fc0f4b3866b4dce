namespace Solvane.Game.Chats;

/// <summary>What the player and somebody else have written to each other. The field of the chat writes to them.</summary>
[LanguageKeys]
public sealed class MessageConversationPanel : Component
{
    private const string Online = "converation_player_online";
    private const string Offline = "converation_player_offline";

    private const float SecondsUntilAskedAgain = 60;

    private static readonly Colour onlineColour = Colour.FromBytes(0x6E, 0xDE, 0x96);
    private static readonly Colour offlineColour = Colour.FromBytes(0x99, 0xA6, 0xBB);

    [Wired] private ScrollView scrollView = null!;
    [Wired] private ComponentMessageMessage ownTemplate = null!;
    [Wired] private ComponentMessageMessage otherTemplate = null!;
    [Wired] private Label playerNameText = null!;
    [Wired] private Label onlineText = null!;
    [Wired] private UIRect blockedListElement = null!;

    /// <summary>A field of its own, as on phones; else that of the whole chat is used.</summary>
    [Wired] private ChatInputPanel? messageInput;

    private LineList<MessageWrapper>? lines;
    private ConversationWrapper? wrapper;

    /// <summary>What each line tells of the partner.</summary>
    private (string Name, int Icon, int VipLevel) shownPartner = ("", 0, 0);

    public MessageConversationPanel()
    {
        this.Listen(hub => hub.PlayerUpdateEvent, (_, args) =>
        {
            if (args.Player is not { } partner || partner.UniqueId != CurrentConversation?.Target)
                return;
            // The partner may have another name or portrait by now.
            PlayerMessageEventProcessor.SetConversationPlayerDetails(CurrentConversation, partner);
            ShowHeader();
        });
        this.Follow(hub => hub.AllianceEvent, ShowHeader);
        this.Follow(hub => hub.BlockEvent, ShowBlocked);
        this.WhenLanguageChanges(() =>
        {
            ShowHeader();
            Refresh();
        });
    }

    /// <summary>Null when none was opened yet.</summary>
    public Conversation? CurrentConversation => wrapper?.conversation;

    /// <summary>Where the player writes.</summary>
    public ChatInputPanel? Input => messageInput ?? Object.GetInParents<ChatExpandedPanel>()?.chatInputPanel;

    /// <summary>Allies have the name that the alliance knows them by.</summary>
    public string PartnerName => shownPartner.Name;

    private LineList<MessageWrapper> Lines => lines ??= new LineList<MessageWrapper>(
        this, scrollView, item => Player.IsCurrentPlayer(item.Message.Sender) ? ownTemplate : otherTemplate);

    /// <summary>Opens the conversation with a player. A new one becomes the player's own with its first message.</summary>
    public static void BeginConversation(object? source, Player? targetPlayer, string? initialMessage = null)
    {
        if (targetPlayer == null || Player.GetCurrentPlayer() is not { } player || player.UniqueId == targetPlayer.UniqueId)
            return;
        Conversation? known = player.conversations.Find(one => one.Target == targetPlayer.UniqueId);
        if ((known ?? Create(targetPlayer)) is not { } conversation)
            return;
        MessageRoomPanel.FireConversationPanelStateEvent(source, new ConversationPanelOpenConversationEventArgs(
            new ConversationWrapper(conversation, isNewConversation: known == null),
            initialMessage, ConversationPanelState.ConversationList));
    }

    public void Init(ConversationWrapper opened)
    {
        wrapper = opened;
        ShowPartner();
        Lines.Fill(opened.conversation.messages.Select(one => new MessageWrapper(one, opened.conversation)));
    }

    /// <summary>Somebody has begun to write to the player, perhaps while the player was about to write to them.</summary>
    public void AddIncomingConversation(Conversation conversation)
    {
        if (CurrentConversation is { } shown && shown != conversation && shown.Target == conversation.Target)
            Init(new ConversationWrapper(conversation));
    }

    /// <summary>Shows the message if it belongs here.</summary>
    public void AddIncomingMessage(Message message)
    {
        // Whoever opens the conversation while the message comes sees it already.
        if (CurrentConversation is not { } conversation || !conversation.IsMatchingConversation(message.Sender, message.Target)
            || Lines.Items.Any(one => one.Message == message))
            return;
        int place = Lines.Items.Count(one => one.Message.SentTime <= message.SentTime);
        Lines.Insert(place, new MessageWrapper(message, conversation));
        if (Lines.Count > conversation.Limit)
            Lines.RemoveFirst();
        if (Player.IsCurrentPlayer(message.Sender))
            Lines.GoToEnd();
        MarkRead();
    }

    public void Refresh() => Lines.Refresh();

    // A player is blocked, and read about, while the chat is folded up.
    protected override void HandleEnabled() => ShowPartner();

    private static Conversation? Create(Player partner)
    {
        var conversation = (Conversation?)MoldManager.Get()?.GetMold<ConversationMold>("conversation");
        conversation?.Target = partner.UniqueId;
        if (conversation != null)
            PlayerMessageEventProcessor.SetConversationPlayerDetails(conversation, partner);
        return conversation;
    }

    private void MarkRead()
    {
        if (IsActiveAndEnabled && CurrentConversation?.HasUnreadMessages() == true
            && !new MarkConversationReadTask(CurrentConversation).Execute())
            LogUtils.LogWarning("MarkConversationReadTask didn't execute");
    }

    private void ShowPartner()
    {
        ShowHeader();
        ShowBlocked();
        MarkRead();
        AskPartner();
    }

    /// <summary>Fetches the partner, who may have another name or alliance by now. The answer shows by itself.</summary>
    private void AskPartner()
    {
        Cancel(nameof(AskPartner));
        if (!IsActiveAndEnabled || CurrentConversation is not { } conversation)
            return;
        Player.GetContainer(conversation.Target)?.ForcePlayerLookup();
        Schedule(nameof(AskPartner), SecondsUntilAskedAgain);
    }

    /// <summary>Of allies one sees whether they are here.</summary>
    private void ShowHeader()
    {
        if (CurrentConversation is not { } conversation)
            return;
        ShowName(conversation, conversation.GetTargetName());
        onlineText.Text = "";
        if (Player.GetCurrentPlayer() is not { } player || !player.HasAlliance())
            return;
        SharedAllianceUtils.SearchMember(player.GetAllianceUid(), one => one.UniqueId == conversation.Target, ally =>
        {
            if (IsDestroyed || CurrentConversation != conversation)
                return;
            ShowName(conversation, ally.GetDisplayName() ?? PartnerName);
            onlineText.Text = LanguageContext.GetText(ally.Online ? Online : Offline);
            onlineText.Colour = ally.Online ? onlineColour : offlineColour;
        });
    }

    private void ShowName(Conversation conversation, string name)
    {
        var partner = (name, conversation.TargetIcon, conversation.TargetVipLevel);
        if (partner == shownPartner)
            return;
        shownPartner = partner;
        playerNameText.Text = Label.Escape(name);
        Refresh();
    }

    private void ShowBlocked() => blockedListElement.Object.SetActive(Player.IsTargetBlocked(CurrentConversation?.Target ?? 0));

    private void OnBackClick() => MessageRoomPanel.FireConversationPanelStateEvent(
        this, new ConversationPanelStateEventArgs(ConversationPanelState.ConversationList, ConversationPanelState.Conversation));
}
