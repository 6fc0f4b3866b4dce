/*
 * Fills one row of the realm's or the alliance's chat and tells the list how high it must be. Show
 * sends a system line through SystemStory, and other lines through the steps for sender, name,
 * title, words and translation. Both ways measure the texts at the end, so these must be set
 * before CalculateSize. The same row can be given another line later, so Show also sets back what
 * the last one left, and the click handlers work on the line in shown.
 */
namespace Solvane.Game.Chats;

/// <summary>A line of the realm's or the alliance's chat.</summary>
[LanguageKeys]
public sealed class ComponentMessageChat : ComponentMessage, ILineRow<ChatWrapper>
{
    private const string AdminName = "chat_admin_name";
    private const string NoTranslationTitle = "chat_translation_missing_title";
    private const string NoTranslation = "chat_translation_missing";

    private static readonly Colour playerColour = Colour.FromBytes(0xD0, 0xC0, 0xFF);
    private static readonly Colour systemColour = Colour.FromBytes(0x6F, 0xE2, 0x9A);

    [Wired] private Label? titleExtraText;
    [Wired] private Label? titleName;
    [Wired] private Image? titleIcon;
    [Wired] private Image? pushAlertImage;
    [Wired] private Button? combatResultsButton;
    [Wired] private Button? rallyButton;
    [Wired] private Button? translateButton;

    private ChatWrapper shown = null!;
    private (int X, int Y)? rally;

    public ComponentMessageChat()
    {
        // Whether a rally can be joined may change while the row stays as it is, so both events
        // run the check again. Before the first Show there is no rally, and the check only hides
        // the button.
        this.Follow(hub => hub.RallyEvent, OfferRally);
        this.Follow(hub => hub.MarchEvent, OfferRally);
    }

    public long Id => shown.Chat.Id;

    float ILineRow<ChatWrapper>.Show(ChatWrapper item)
    {
        shown = item;
        Chat line = item.Chat;
        combatResultsButton?.Object.SetActive(false);
        // Without this the button of the line shown before would stay; ShowStory sets a rally
        // again if the new line has one.
        rally = null;
        OfferRally();
        pushAlertImage?.Object.SetActive(line.Display == ChatDisplayType.Alert);
        if (line.Display == ChatDisplayType.System)
        {
            ShowTime(line);
            // A story that cannot be told gets height 0 instead of the height of the texts, which
            // are still those of an earlier line.
            return ShowStory(SystemStory.Read(line.Content)) ? CalculateSize() : 0;
        }

        ShowSender(line, line.Icon, line.VipLevel, line.Admin);
        bool isAdminLine = line.Display == ChatDisplayType.Admin;
        titleText.Text = isAdminLine ? LanguageContext.GetText(AdminName) : PlayerTexts.GetName(line.SenderName);
        // The reader's own name is tested first, so it keeps its colour in the alliance's chat
        // too.
        titleText.Colour = Player.IsCurrentPlayer(line.Sender) ? playerColour
            : item.Room == ChatRoomType.Alliance ? TextUtils.friendlyColor : TextUtils.secondary2Color;
        ShowExtension(isAdminLine ? null : ChatTexts.GetExtension(line, item.Room));
        ShowTitle(isAdminLine ? null : line.TitleSubtype);
        string said = GetContent();
        // Only the game's team may write tags.
        contentText.Text = isAdminLine ? said : Label.Escape(said);
        // A request for the line shown before may have locked the button.
        EndWait();
        ShowTranslation(CanTranslate(line), item.DisplayOriginal);
        return CalculateSize();
    }

    private static bool CanTranslate(Chat line)
    {
        if (Player.IsCurrentPlayer(line.Sender))
            return false;
        string supported = SharedChatLanguageUtils.GetSupportedTranslation(Player.GetCurrentPlayer()?.GetUserLanguage());
        // For a reader whose supported language is "en", an untranslated line in "de" gets the
        // button and one in "en" does not. A line without a language gets it only when
        // IsTranslated says so.
        return SharedChatLanguageUtils.IsTranslated(line)
            || (!string.IsNullOrEmpty(line.Language) && line.Language != supported && !SharedChatLanguageUtils.HasTranslation(line));
    }

    private string GetContent() => shown.DisplayOriginal || shown.Chat.Translations.Count == 0
        ? shown.Chat.Content
        : shown.Chat.GetCorrectLanguageContent(Player.GetCurrentPlayer()?.UniqueId ?? 0, Player.GetCurrentPlayer()?.GetUserLanguage());

    private bool ShowStory(SystemStory? story)
    {
        if (story == null)
            return false;
        titleText.Text = LanguageContext.GetText(story.TitleKey);
        titleText.Colour = systemColour;
        contentText.Text = story.Text;
        story.ShowIcon(portraitImage);
        combatResultsButton?.Object.SetActive(story.IsBattle);
        rally = story.Rally;
        OfferRally();
        return true;
    }

    /// <summary>Leads to the rally for as long as the player can join it.</summary>
    private void OfferRally() => rallyButton?.Object.SetActive(
        rally is var (x, y) && RallyUtils.FindGathering(x, y) is { } gathering && RallyUtils.CanJoin(gathering));

    private void ShowExtension(string? text)
    {
        titleExtraText?.Object.SetActive(!string.IsNullOrEmpty(text));
        titleExtraText?.Text = Label.Escape(text ?? "");
    }

    private void ShowTitle(string? subtype)
    {
        var title = string.IsNullOrEmpty(subtype) ? null : (Title?)MoldManager.Get()?.GetMold<TitleMold>(subtype);
        titleName?.Object.SetActive(title != null);
        titleIcon?.Object.SetActive(title != null);
        if (title == null)
            return;
        (string sprite, Colour colour) = TitleUtils.GetLook(title);
        SpriteResourceUtils.SetTitleSprite(sprite, titleIcon);
        titleName?.Text = LanguageContext.GetServerLanguageEntry(title.Name) ?? "";
        titleName?.Colour = colour;
    }

    private void OnTranslateClick()
    {
        if (SharedChatLanguageUtils.HasTranslation(shown.Chat))
        {
            // The getter also counts a missing translation as the original, so this turns round
            // what is seen, not only what was last chosen.
            shown.DisplayOriginal = !shown.DisplayOriginal;
            // The other text may need more room.
            Object.GetInParents<ChatExpandedTextAreaPanel>()?.Refresh();
            return;
        }

        ChatLanguageUtils.RequestTranslate(shown.Chat, shown.Room, task =>
        {
            // Success and failure must both end the wait, or the button would stay locked until
            // the next Show.
            translateButton?.Interactable = false;
            task.RequestReceivedEvent.Add((_, _) => EndWait());
            task.RequestFailedEvent.Add((_, _) =>
            {
                EndWait();
                GenericToastPanel.Answer(ToastStyle.Alert, NoTranslationTitle, NoTranslation);
            });
        });
    }

    private void EndWait()
    {
        // The answer can come when the row is already gone.
        if (!translateButton.IsGone())
            translateButton.Interactable = true;
    }

    private void OnRallyClick() => RalliesOverviewPanel.Open();

    private void OnCombatResultsClick()
    {
        if (SystemStory.ReadReport(shown.Chat.Content) is { } report)
            BattleReportPanel.Open(report);
    }
}
