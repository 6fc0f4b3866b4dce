/*
 * Shows one application with its age and sender, and sends the player's answer. Init uses the
 * sender's data if it is already there; MeetApplicant waits for it and then calls back, which lets
 * the list ask for its rows in turn. Inviting and declining both go through Answer, and isAnswered
 * keeps the buttons locked from then on unless the request fails.
 */
namespace Solvane.Game.Alliances;

/// <summary>Somebody who wants to join.</summary>
public sealed class ScrollElementAllianceApplication : Component
{
    [Wired] private PlayerBadge badge = null!;
    [Wired] private Label time = null!;
    [Wired] private Button declineButton = null!;
    [Wired] private Button inviteButton = null!;

    private AllianceApplication application = null!;
    private Player? applicant;
    private bool isAnswered;

    public ScrollElementAllianceApplication() => this.EachMinute(ShowAge);

    public void Init(AllianceApplication shown)
    {
        application = shown;
        ShowAge();
        // Null while the sender's data isn't there yet; the badge is then hidden and the invite
        // button locked.
        ShowApplicant(Player.GetContainer(shown.Sender)?.Player.Value);
    }

    /// <summary>Asks who it is, if nobody knows.</summary>
    /// <param name="then">Called with the answer, unless the row has gone by then.</param>
    public void MeetApplicant(Action then)
    {
        if (Player.GetContainer(application.Sender) is not { } container)
            return;
        this.Await(container.Player, player =>
        {
            ShowApplicant(player);
            then();
        });
    }

    private void ShowAge() => time.Text = AgeText.Of(application.CreatedTime);

    private void ShowApplicant(Player? player)
    {
        applicant = player;
        badge.Object.SetActive(player != null);
        ShowButtons();
        if (player != null)
            badge.Show(player);
    }

    /// <summary>
    /// Declining needs the application alone, inviting needs to know who the applicant is.
    /// </summary>
    private void ShowButtons() => (declineButton.Interactable, inviteButton.Interactable) = (!isAnswered, !isAnswered && applicant != null);

    private void OnInviteClick()
    {
        Alliance? alliance = Player.GetCurrentPlayer()?.NetworkAlliance;
        Answer(new AllianceInviteTask(applicant, alliance),
            () => AllianceInviteErrors.ReportError(AllianceInviteTask.Validation(applicant, alliance, checkDeclined: true)));
    }

    private void OnDeclineClick() => Answer(new AllianceApplicationDeclineTask(application));

    /// <summary>One answer is enough. The row goes with the application, of which the server tells after its reply.</summary>
    private void Answer(BaseTask task, Func<bool>? explain = null)
    {
        // A failure opens the buttons for another try; without one they stay locked.
        task.RequestFailedEvent.Add((_, _) => SetAnswered(false));
        if (this.Try(task, explain))
            SetAnswered(true);
    }

    private void SetAnswered(bool value)
    {
        // A failure may be reported after the row is gone.
        if (this.IsGone())
            return;
        isAnswered = value;
        ShowButtons();
    }
}
