namespace Solvane.Game.Alliances;

/// <summary>Somebody who wants to join.</summary>
public sealed class ScrollElementAllianceApplication : Component
{
    [Wired] private PlayerBadge badge = null!;
    [Wired] private Label time = null!;
    [Wired] private Button inviteButton = null!;

    private AllianceApplication application = null!;
    private Player? applicant;

    public void Init(AllianceApplication shown)
    {
        application = shown;
        time.Text = AgeText.Of(shown.CreatedTime);
        inviteButton.Interactable = false;
        badge.Object.SetActive(false);
        if (Player.GetContainer(shown.Sender) is { } container)
            this.Await(container.Player, ShowApplicant);
    }

    private void ShowApplicant(Player? player)
    {
        applicant = player;
        badge.Object.SetActive(player != null);
        inviteButton.Interactable = player != null;
        if (player != null)
            badge.Show(player);
    }

    private void OnInviteClick() => this.Try(new AllianceInviteTask(applicant, Player.GetCurrentPlayer()?.NetworkAlliance));

    private void OnDeclineClick() => this.Try(new AllianceApplicationDeclineTask(application));
}
