namespace Solvane.Game.Chats;

/// <summary>One conversation of the list: with whom, the last message and how old it is, and how many are still to be read.</summary>
[LanguageKeys]
public sealed class ComponentPanelConversation : Component
{
    private const string Minutes = "minutes_ago";
    private const string Hours = "hours_ago";
    private const string Days = "days_ago";

    [Wired] private Label playerNameText = null!;
    [Wired] private Label lastMessageText = null!;
    [Wired] private Label timeText = null!;
    [Wired] private Image portraitImage = null!;
    [Wired] private CountBadge unreadNotification = null!;

    public Conversation Conversation { get; private set; } = null!;

    public void SetConversation(Conversation conversation)
    {
        Conversation = conversation;
        playerNameText.Text = Label.Escape(conversation.GetTargetName());
        FindAlly(conversation.Target, ally => playerNameText.Text = PlayerTexts.GetName(ally));
        SpriteResourceUtils.SetHeroThumbnailSprite((HeroAvatarType)Math.Max(0, conversation.TargetIcon), portraitImage);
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

        TimeSpan age = TimeSpan.FromSeconds(Math.Max(0, TimerManager.GetServerTimeSeconds() - last.SentTime));
        timeText.Text =
            age.TotalMinutes < 1 ? ""
            : age.TotalHours < 1 ? LanguageContext.GetText(Minutes, (int)age.TotalMinutes)
            : age.TotalDays < 1 ? LanguageContext.GetText(Hours, (int)age.TotalHours)
            : LanguageContext.GetText(Days, (int)age.TotalDays);
        Cancel(nameof(ShowAge));
        Schedule(nameof(ShowAge), age.TotalMinutes < 1 ? 1 : age.TotalHours < 1 ? 60 : 3600);
    }

    private void OnSelectClick() => MessageRoomPanel.FireConversationPanelStateEvent(
        this, new ConversationPanelOpenConversationEventArgs(new ConversationWrapper(Conversation)));
}
