namespace Solvane.Game.Support;

/// <summary>The player writes to support: how to reach them, what kind of trouble it is, and what has happened.</summary>
[LanguageKeys]
public sealed class SupportPanel : WindowPanel
{
    private const string SupportMessageSentText = "support_message_sent";
    private const string EmailInvalid = "support_email_invalid";
    private const string EnterMessageBeforeSending = "support_enter_message";
    private const string SupportError = "support_error";

    private static readonly string[] kinds =
    [
        "support_kind_unknown", "support_kind_account", "support_kind_payment", "support_kind_bug", "support_kind_technical", "support_kind_abuse",
        "support_kind_other", "support_kind_deletion",
    ];

    [Wired] private InputField emailInput = null!;
    [Wired] private InputField messageInput = null!;
    [Wired] private Dropdown dropdown = null!;
    [Wired] private Button submitButton = null!;
    [Wired] private SceneObject spinner = null!;

    private IReadOnlyList<string> tags = SupportUtils.GetDefaultTags();
    private IReadOnlyDictionary<string, string>? data;
    private Action? onTicketPanelClosed;

    public override bool BlockInput => true;

    private bool IsAboutWords => tags.Contains("bad_language");

    /// <summary>A ticket about anything.</summary>
    public void Init() => Init(SupportUtils.GetDefaultTags(), null, null);

    public void Init(IReadOnlyList<string> newTags, IReadOnlyDictionary<string, string>? newData, Action? onClosed)
    {
        (tags, data, onTicketPanelClosed) = (newTags, newData, onClosed);
        ResetUI();
        if (IsAboutWords)
            dropdown.Index = (int)SupportCategory.VerbalAbuse;
    }

    public override void OnPanelActivityRemove()
    {
        base.OnPanelActivityRemove();
        onTicketPanelClosed?.Invoke();
    }

    private void ResetUI()
    {
        emailInput.Text = messageInput.Text = "";
        dropdown.Options = [.. kinds.Select(key => new Option(LanguageContext.GetText(key)))];
        dropdown.Index = 0;
        ShowSending(false);
    }

    private void ShowSending(bool isSending)
    {
        submitButton.Interactable = !isSending;
        spinner.SetActive(isSending);
    }

    private void Send()
    {
        string email = emailInput.Text.Trim();
        if (!SharedSupportUtils.ValidateEmailAddress(email))
        {
            Notices.Error(EmailInvalid);
            return;
        }

        if (string.IsNullOrWhiteSpace(messageInput.Text))
        {
            Notices.Error(EnterMessageBeforeSending);
            return;
        }

        ShowSending(true);
        SharedSupportUtils.SendSupportRequest(
            email, messageInput.Text, SharedSupportUtils.GetSupportCategory(dropdown.Index), GameBuildInfo.buildVersion, data, tags, OnRequestFinished);
    }

    private void OnRequestFinished(bool isTaken)
    {
        if (IsDestroyed)
            return;
        ShowSending(false);
        if (!isTaken)
        {
            Notices.Error(SupportError, DeploymentSettings.Current.SupportPage ?? "");
            return;
        }

        NotificationBox? box = Notices.Show(NotificationBoxStyle.Success, "success_text", SupportMessageSentText);
        if (box == null)
            ActivityManager.Back(false);
        else
            box.ResultEvent += (_, _) => ActivityManager.Back(false);
    }
}
