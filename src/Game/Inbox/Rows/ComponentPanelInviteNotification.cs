/*
 * Shows an invitation and keeps its two answers in step with what is known of the alliance. Init
 * resets the state and calls LookUp, which draws the row at once and again when the alliance
 * arrives. Refresh alone sets the buttons and their notes, from the invitation, the alliance and
 * hasJoined, so whatever changes one of these must call it afterwards. Alliance events and the
 * callbacks of an answer lead back to it too.
 */
using static Solvane.GameModel.Tasks.AllianceJoinTask;

namespace Solvane.Game.Inbox;

/// <summary>An invitation to an alliance, with the answers that are still possible.</summary>
[LanguageKeys]
public sealed class ComponentPanelInviteNotification : NotificationRow
{
    private const string Answered = "invitation_answered";
    private const string TooLate = "alliance_invite_expired_error";
    private const string Disbanded = "alliance_disbanded";

    [Wired] private Button joinButton = null!;
    [Wired] private Label joinText = null!;
    [Wired] private Button declineButton = null!;

    private readonly RequestButton request;
    private InviteSocialNotification notification = null!;
    private Alliance? alliance;
    private bool hasJoined;

    public ComponentPanelInviteNotification()
    {
        request = new RequestButton(this);
        this.Listen(hub => hub.AllianceEvent, (_, args) =>
        {
            // Joining, leaving and being kicked set the flag; other events keep it, so a later
            // unrelated event does not make declining possible again after a join.
            hasJoined = args.EventType switch
            {
                AllianceEventType.Join => true,
                AllianceEventType.Leave or AllianceEventType.Kicked => false,
                _ => hasJoined,
            };
            Refresh();
        });
    }

    /// <summary>
    /// Closed once answered, once the player is in that very alliance, or once too old. The limit
    /// itself still counts: with a timeout of 100 seconds, an age of 100 is open and 101 is not.
    /// </summary>
    private bool IsOpen => !notification.responded
        && Player.GetCurrentPlayer()?.GetAllianceUid() != notification.allianceUid
        && TimerManager.GetServerTimeSeconds() - notification.notification.SentTime <= SharedAllianceUtils.GetAllianceInviteTimeout();

    public void Init(InviteSocialNotification invitation)
    {
        (notification, alliance, hasJoined) = (invitation, null, false);
        LookUp();
    }

    private void LookUp()
    {
        // Drawn before the lookup, so a reused row does not keep the buttons of its previous
        // invitation while it waits.
        Refresh();
        if (IsOpen && SharedAllianceUtils.GetAllianceContainer(notification.allianceUid) is { } container)
        {
            // Somebody may have opened it or made room since the player has heard of it.
            if (container.Alliance.Value is { } known
                && Validation(known) is not (ValidationResult.Success or ValidationResult.AlreadyInAnAlliance))
                container.Alliance.Force();
            this.AwaitLatest(container.Alliance, found =>
            {
                alliance = found;
                Refresh();
            });
        }
    }

    private void Refresh()
    {
        ValidationResult result = Validation(alliance);
        joinButton.Interactable = IsOpen && result == ValidationResult.Success;
        // A closed invitation gets the wording for Success, as its reason is told by the note
        // below and not by the button.
        joinText.Text = AllianceJoinErrors.GetButtonText(IsOpen ? result : ValidationResult.Success);
        // Declining does not ask whether joining would succeed, so a player can refuse an alliance
        // that cannot be joined. It does wait until the alliance is found.
        declineButton.Interactable = IsOpen && alliance != null && !hasJoined;
        // The order matters: an answered invitation is also not open, so asking IsOpen first would
        // call it too late. A disbanded alliance is likewise told before the result of the
        // validation.
        string? obstacle = notification.responded ? LanguageContext.GetText(Answered)
            : !IsOpen ? LanguageContext.GetText(TooLate)
            : SharedAllianceUtils.GetAllianceContainer(notification.allianceUid)?.Alliance.IsGone == true
                ? LanguageContext.GetText(Disbanded)
            : AllianceJoinErrors.Get(result);
        OffNote.Set(joinButton, obstacle);
        OffNote.Set(declineButton, obstacle);
    }

    private void OnViewAllianceClick() => AllianceJoinPanel.Open(notification.allianceUid);

    private void OnJoinClick() => Answer(new AllianceJoinTask(alliance), joinButton, Errors.None);

    private void OnDeclineClick() => Answer(new AllianceInviteDeclineTask(notification.allianceUid), declineButton, Errors.ClientSafe);

    /// <summary>An answer counts once the server has taken it; until then it can be given again.</summary>
    private void Answer(BaseTask task, Button pressed, Errors tell) => request.Ask(task, pressed, null, Refresh, _ => LookUp(), tell);
}
