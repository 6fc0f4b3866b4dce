/*
 * Lets the player write to support, with one draft for each subject. Init stores the fields under
 * the old subject and fills them from the draft of the new one, Send checks the input and hands
 * the letter over, and OnRequestFinished clears what was delivered. The field subject tells what
 * the window shows now and sentSubject which letter awaits its answer; while they are equal, the
 * button is locked and the spinner turns.
 */
namespace Solvane.Game.Support;

/// <summary>The player writes to support: how to reach them, what kind of trouble it is, and what has happened.</summary>
[LanguageKeys]
public sealed class SupportPanel : WindowPanel
{
    private const string SupportMessageSentText = "support_message_sent";
    private const string EmailInvalid = "support_email_invalid";
    private const string EnterMessageBeforeSending = "support_enter_message";

    /// <summary>
    /// Positions matter: LikelyKind uses the number of a SupportCategory as an index here, and Send
    /// turns the chosen index back with GetSupportCategory.
    /// </summary>
    private static readonly string[] kinds =
    [
        "support_kind_unknown", "support_kind_account", "support_kind_payment", "support_kind_bug", "support_kind_technical",
        "support_kind_abuse", "support_kind_other", "support_kind_deletion",
    ];

    [Wired] private InputField emailInput = null!;
    [Wired] private InputField messageInput = null!;
    [Wired] private Dropdown dropdown = null!;
    [Wired] private Button submitButton = null!;
    [Wired] private SceneObject spinner = null!;

    /// <summary>What was begun on other subjects, and not sent.</summary>
    private readonly Dictionary<string, (string Text, int Kind)> drafts = [];

    private IReadOnlyList<string> tags = [];
    private IReadOnlyDictionary<string, string>? data;
    private string subject = "";
    private string? sentSubject;
    private Action? onTicketPanelClosed;

    public override bool BlockInput => true;

    private int LikelyKind => (int)(tags.Contains("bad_language") ? SupportCategory.VerbalAbuse : SupportCategory.Unknown);

    /// <summary>A ticket about anything.</summary>
    public void Init() => Init(SupportUtils.GetDefaultTags(), null, null);

    /// <summary>A ticket on a subject. What was begun on it before is still there, until it is sent.</summary>
    public void Init(IReadOnlyList<string> newTags, IReadOnlyDictionary<string, string>? newData, Action? onClosed)
    {
        (tags, data, onTicketPanelClosed) = (newTags, newData, onClosed);
        // Tags and data together are the key of a draft: tags a and b with data id = 7 give the
        // lines "a", "b" and "id: 7". The same tags in another order make another subject.
        string next = string.Join('\n', [.. newTags, .. newData?.Select(pair => $"{pair.Key}: {pair.Value}") ?? []]);
        // Saved before subject changes, or the text would land under the new key. If the subject
        // stays the same, the next read brings back what was just stored.
        drafts[subject] = (messageInput.Text, dropdown.Index);
        subject = next;
        (messageInput.Text, int kind) = drafts.GetValueOrDefault(next, ("", LikelyKind));
        dropdown.Options = [.. kinds.Select(key => new Option(LanguageContext.GetText(key)))];
        dropdown.Index = kind;
        ShowSending();
    }

    public override void OnPanelActivityRemove()
    {
        base.OnPanelActivityRemove();
        onTicketPanelClosed?.Invoke();
    }

    private void ShowSending()
    {
        bool isSending = subject == sentSubject;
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

        if (StringUtils.IsBlank(messageInput.Text))
        {
            Notices.Error(EnterMessageBeforeSending);
            return;
        }

        (string about, string letter) = (subject, messageInput.Text);
        // Marked before the request goes out, so that even an immediate answer finds the mark and
        // can clear it.
        sentSubject = about;
        ShowSending();
        SharedSupportUtils.SendSupportRequest(
            email, letter, SharedSupportUtils.GetSupportCategory(dropdown.Index),
            GameBuildInfo.buildVersion, data, tags, isTaken => OnRequestFinished(about, letter, isTaken));
    }

    /// <summary>The answer. The player may be writing on another subject by now, or be elsewhere.</summary>
    private void OnRequestFinished(string about, string letter, bool isTaken)
    {
        if (IsDestroyed)
            return;
        // A letter sent later on another subject has replaced sentSubject, and the wait for that
        // one must go on.
        if (sentSubject == about)
            sentSubject = null;
        ShowSending();
        if (isTaken)
        {
            drafts.Remove(about);
            // Text changed since sending was not part of the delivered letter, so it stays in the
            // field.
            if (subject == about && messageInput.Text == letter)
                (messageInput.Text, dropdown.Index) = ("", LikelyKind);
        }

        SupportUtils.Tell(isTaken, SupportMessageSentText, () =>
        {
            // Runs once the notice is read, so the player may have changed the subject or begun a
            // new letter by then; either keeps the window open.
            if (subject == about && messageInput.Text.Length == 0)
                CloseAlone();
        });
    }
}
