/*
 * On opening, the panel empties the address field and writes the shard reward into its texts.
 * Signing up checks the address and runs a task, whose later answer is told in toasts because the
 * window has closed by then. The reward amount is kept in a field, from which the success toast
 * reads it.
 */
namespace Solvane.Game.Support;

/// <summary>Has the maker's news sent to the player by e-mail, who gets shards for it.</summary>
[LanguageKeys]
public sealed class MailingListPanel : WindowPanel
{
    private const string BlurbText = "mailing_list_blurb";
    private const string FieldLabelText = "mailing_list_field_label";
    private const string SubmittedEmailHeader = "mailing_list_submitted_email_header";
    private const string SubmittedEmailBody = "mailing_list_submitted_email_body";
    private const string FailedEmailHeader = "mailing_list_failed_email_header";
    private const string FailedEmailBody = "mailing_list_failed_email_body";

    [Wired] private Label blurb = null!;
    [Wired] private Label fieldLabel = null!;
    [Wired] private InputField emailField = null!;
    [Wired] private LitePanel emailInvalidLitePanel = null!;

    private long shardValue;

    public override bool BlockInput => true;

    protected override void HandleEnabled()
    {
        if (IsOpening)
            emailField.Text = "";
        SetupPanelText();
    }

    /// <summary>The texts promise the shards, so without any they stay as the template has them.</summary>
    private void SetupPanelText()
    {
        // Only the first premium currency of the reward counts; no reward, or none with such a
        // currency, gives 0.
        shardValue = JoinMailingListTask.GetMailingListReward() is { } reward
            ? Reward.Create(reward).currencies.Find(currency => currency.Premium)?.Quantity ?? 0
            : 0;
        if (shardValue < 1)
        {
            LogUtils.LogError("Mailing List Reward doesn't seem to contain Shards!");
            return;
        }

        string amount = SharedCostUtils.LargeValueFormat(shardValue);
        blurb.Text = LanguageContext.GetText(BlurbText, amount);
        fieldLabel.Text = LanguageContext.GetText(FieldLabelText, amount);
    }

    private void OnSignUpClick()
    {
        // Spaces around a pasted address are cut off before it is checked and sent.
        string address = emailField.Text.Trim();
        if (!JoinMailingListTask.IsEmailValid(address))
        {
            // A bad address leaves the window open with its text, so the player can correct it.
            emailInvalidLitePanel.Object.SetActive(true);
            return;
        }

        var task = new JoinMailingListTask(address);
        // Both handlers are added before Execute, so that no answer can come before someone
        // listens.
        task.ResultsReceived.Add((_, _) =>
        {
            GenericToastPanel.Answer(ToastStyle.Success, SubmittedEmailHeader, SubmittedEmailBody);
            ToastAreaPanel.Show<PremiumCurrencyToastPanel>(toast => toast.Init(shardValue));
        });
        task.FailureReceived.Add((_, _) => GenericToastPanel.Answer(ToastStyle.Error, FailedEmailHeader, FailedEmailBody));
        // True closes the window without waiting for the answer. On false it stays open with the
        // address still in it, and the same failure toast is shown at once.
        if (task.Execute())
            ActivityManager.Close(false);
        else
            GenericToastPanel.Answer(ToastStyle.Error, FailedEmailHeader, FailedEmailBody);
    }
}
