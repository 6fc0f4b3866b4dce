namespace Solvane.Game.Chats;

/// <summary>One conversation of the list: with whom, the last message and how old it is, and how many are still to be read.</summary>
public sealed class ComponentPanelConversation : Component
{
    [Wired] private Label playerNameText = null!;
    [Wired] private Label lastMessageText = null!;
    [Wired] private Label timeText = null!;
    [Wired] private Image portraitImage = null!;
    [Wired] private CountBadge unreadNotification = null!;
    [Wired] private UIRect content = null!;
    [Wired] private Toggle selectToggle = null!;
    [Wired] private Button deleteButton = null!;

    /// <summary>How far the row moves aside for its toggle.</summary>
    [Wired] private float toggleRoom = 80;

    public Conversation Conversation { get; private set; } = null!;

    /// <summary>The player wants to delete the conversation.</summary>
    public Signal StartDelete { get; } = new();

    /// <summary>The player has chosen it, or not, among several.</summary>
    public Signal<bool> SelectionChanged { get; } = new();

    /// <summary>Uncovers the toggle with which the conversation is chosen.</summary>
    public void ShowDeleteMode(bool isShown, bool isSelected)
    {
        content.OffsetLow = content.OffsetLow with { X = isShown ? toggleRoom : 0 };
        deleteButton.Object.SetActive(!isShown);
        selectToggle.Object.SetActive(isShown);
        selectToggle.SetSilently(isSelected);
    }

    public void SetConversation(Conversation conversation)
    {
        Conversation = conversation;
        playerNameText.Text = Label.Escape(conversation.GetTargetName());
        FindAlly(conversation.Target, ally => playerNameText.Text = PlayerTexts.GetName(ally));
        SpriteResourceUtils.SetHeroThumbnailSprite(conversation.TargetIcon, portraitImage);
        Player? reader = Player.GetCurrentPlayer();
        lastMessageText.Text = Label.Escape(
            conversation.messages.LastOrDefault()?.GetCorrectLanguageContent(reader?.UniqueId ?? 0, reader?.GetUserLanguage()) ?? "");
        unreadNotification.SetValue(conversation.UnreadMessageCount());
        ShowAge();
    }

    private void FindAlly(long uid, Action<Player> found)
    {
        if (Player.GetCurrentPlayer() is { } player && player.HasAlliance())
            SharedAllianceUtils.SearchMember(player.GetAllianceUid(), one => one.UniqueId == uid, ally => ShowFound(ally, found));
    }

    private void ShowFound(Player ally, Action<Player> found)
    {
        if (!IsDestroyed && Conversation.Target == ally.UniqueId)
            found(ally);
    }

    /// <summary>Writes the age of the last message, again and again as long as the row is shown.</summary>
    private void ShowAge()
    {
        if (Conversation.messages.LastOrDefault() is not { } last)
        {
            timeText.Text = "";
            return;
        }

        timeText.Text = AgeText.Of(last.SentTime);
        Cancel(nameof(ShowAge));
        Schedule(nameof(ShowAge), 60);
    }

    private void OnDeleteClick() => StartDelete.Raise();

    private void OnToggle(bool isSelected) => SelectionChanged.Raise(isSelected);

    /// <summary>Opens the conversation, or chooses it while that is possible.</summary>
    private void OnSelectClick()
    {
        if (selectToggle.Object.ActiveSelf)
            selectToggle.IsOn = !selectToggle.IsOn;
        else
            MessageRoomPanel.FireConversationPanelStateEvent(this,
                new ConversationPanelOpenConversationEventArgs(new ConversationWrapper(Conversation)));
    }
}
