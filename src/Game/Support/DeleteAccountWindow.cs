/*
 * Open shows the window unless the current account has already sent its request in this run. A
 * click checks the address, locks the button and sends a support request; the answer unlocks the
 * button and tells the player how it went. Accounts whose request was taken are kept in a static
 * set, which outlasts the window.
 */
namespace Solvane.Game.Support;

/// <summary>Asks support to delete the player's account. People do it, after they have asked once more.</summary>
[LanguageKeys]
public sealed class DeleteAccountWindow : WindowPanel
{
    private const string EmailInvalid = "support_email_invalid";
    private const string SupportMessageSentText = "delete_account_support_message_sent";
    private const string SupportMessageAlreadySentText = "delete_account_request_already_sent";

    /// <summary>
    /// Held in memory only, by account id, so another account can still ask and a restart forgets
    /// them all.
    /// </summary>
    private static readonly HashSet<long> submitted = [];

    [Wired] private InputField emailInput = null!;
    [Wired] private Button deleteAccountButton = null!;

    /// <summary>Once in a run is enough for each account.</summary>
    public static bool HasSubmittedDeleteRequest => Player.GetCurrentPlayer() is { } player && submitted.Contains(player.UniqueId);

    public override bool BlockInput => true;

    public static void Open()
    {
        if (HasSubmittedDeleteRequest)
            Notices.Error(SupportMessageAlreadySentText);
        else
            UIController.Show<DeleteAccountWindow>(type: PanelType.Popup);
    }

    protected override void HandleEnabled()
    {
        if (IsOpening)
            emailInput.Text = "";
    }

    private void OnDeleteAccountClick()
    {
        string email = emailInput.Text.Trim();
        if (!SharedSupportUtils.ValidateEmailAddress(email))
        {
            Notices.Error(EmailInvalid);
            return;
        }

        // The id is kept from the moment of sending, so the answer counts for the account that
        // asked, even if another is current by then.
        if (Player.GetCurrentPlayer() is not { UniqueId: var account })
            return;
        // Locked until the answer comes, so that a second click cannot send the request twice.
        deleteAccountButton.Interactable = false;
        SharedSupportUtils.SendSupportRequest(
            email, "AUTOMATED MESSAGE: Please delete my account.\n", SharedSupportUtils.GetSupportCategory(SupportCategory.AccountDeletion),
            GameBuildInfo.buildVersion, data: null, SupportUtils.GetDefaultTags(), isTaken => OnRequestFinished(account, isTaken));
    }

    private void OnRequestFinished(long account, bool isTaken)
    {
        // Noted before the check below, because a request that was taken counts even when the
        // window is gone.
        if (isTaken)
            submitted.Add(account);
        if (IsDestroyed)
            return;
        deleteAccountButton.Interactable = true;
        SupportUtils.Tell(isTaken, SupportMessageSentText, CloseAlone);
    }
}
