namespace Solvane.Game.Chats;

/// <summary>What somebody has written: who, when and what. The template decides which of the parts there are.</summary>
[LanguageKeys]
public abstract class ComponentMessage : Component
{
    /// <summary>What a row needs around its text.</summary>
    public const float BaseChatHeight = 72;

    private const float TranslateHeight = 40;
    private const string TranslateKey = "chat_translate_button_title";
    private const string Vip = "vip_capitals";
    private const string OriginalKey = "chat_translated_button_title";

    [Wired] protected Label titleText = null!;
    [Wired] protected Label contentText = null!;
    [Wired] protected Image? portraitImage;
    [Wired] private Label? timeLabelText;

    /// <summary>Tells how long ago it was said, as on phones, and not the time of day.</summary>
    [Wired] private bool tellsAge;
    [Wired] private UIRect? adminField;
    [Wired] private Image? vipImage;
    [Wired] private UIRect? vipBadge;
    [Wired] private Label? vipLevelText;
    [Wired] private UIRect? translatePanel;
    [Wired] private Label? translateButtonText;

    private IMessage? shown;

    /// <summary>As in the folded chat: whoever comes back may have been away for a day, or in another time zone.</summary>
    protected override void HandleFocus(bool focused)
    {
        if (focused)
            ShowTime();
    }

    /// <summary>As the texts are now.</summary>
    protected float CalculateSize() =>
        contentText.PreferredHeight + BaseChatHeight + (translatePanel?.Object.ActiveSelf == true ? TranslateHeight : 0);

    /// <summary>Shows what does not depend on the words.</summary>
    /// <param name="message">The line.</param>
    /// <param name="icon">The sender's portrait; the reader's own hero goes before it.</param>
    /// <param name="vipLevel">0 or negative when the sender's time has run out.</param>
    /// <param name="isAdmin">They belong to the game's team.</param>
    protected void ShowSender(IMessage message, int icon, int vipLevel, bool isAdmin)
    {
        if (Player.GetCurrentPlayer() is { } reader && reader.UniqueId == message.Sender)
        {
            icon = reader.FindHero()?.Icon ?? icon;
            vipLevel = reader.IsVipActive() ? reader.GetDisplayVipLevel() : -reader.GetDisplayVipLevel();
        }

        if (portraitImage != null)
            SpriteResourceUtils.SetHeroThumbnailSprite(icon, portraitImage);
        ShowTime(message);
        adminField?.Object.SetActive(isAdmin);
        ShowVip(Math.Abs(vipLevel), vipLevel > 0);
    }

    protected void ShowTime(IMessage message)
    {
        shown = message;
        ShowTime();
    }

    /// <summary>Offers the other of the two texts, or none.</summary>
    protected void ShowTranslation(bool isOffered, bool displayOriginal)
    {
        translatePanel?.Object.SetActive(isOffered);
        translateButtonText?.Text = LanguageContext.GetText(displayOriginal ? TranslateKey : OriginalKey);
    }

    private void ShowTime()
    {
        if (shown == null)
            return;
        timeLabelText?.Text = tellsAge
            ? AgeText.Of(shown.SentTime)
            : TimeUtils.GetMomentText(shown.SentTime, Player.GetCurrentPlayer()?.GetUserLanguage());
        if (!tellsAge)
            return;
        Cancel(nameof(ShowTime));
        Schedule(nameof(ShowTime), 60);
    }

    private void ShowVip(int level, bool isActive)
    {
        vipBadge?.Object.SetActive(level > 0);
        vipImage?.Colour = isActive ? Colour.White : TextUtils.secondary1Color;
        vipLevelText?.Text = $"{LanguageContext.GetText(Vip)} {level}";
    }

    private void OnProfileClick()
    {
        if (shown is not { } message || Player.GetContainer(message.Sender) is not { } container)
            return;
        this.Await(container.Player, ActivityManager.WhileHere<Player?>(player =>
        {
            // The row may belong to somebody else by now.
            if (player != null && shown == message)
                PlayerProfileCompact.Open(player, message);
        }));
    }
}
