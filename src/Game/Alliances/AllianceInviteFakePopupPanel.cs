/*
 * Presents one alliance and lets the player join it with a single button. Init must run before the
 * button is used, because it keeps the alliance that the AllianceJoinTask is made from. Once the
 * player has joined, the window of their own alliance opens.
 */
namespace Solvane.Game.Alliances;

/// <summary>Offers an open alliance to a player who has none.</summary>
public sealed class AllianceInviteFakePopupPanel : WindowPanel
{
    [Wired] private Image allianceIcon = null!;
    [Wired] private Label allianceName = null!;
    [Wired] private Label alliancePower = null!;
    [Wired] private Label allianceNumMembers = null!;
    [Wired] private Label allianceMessage = null!;
    [Wired] private Button joinButton = null!;
    [Wired] private SceneObject joinButtonSpinner = null!;

    private readonly RequestButton request;
    private Alliance alliance = null!;

    public AllianceInviteFakePopupPanel() => request = new RequestButton(this);

    /// <param name="offered">The alliance.</param>
    /// <param name="greeting">The language key of what it says.</param>
    public void Init(Alliance offered, string greeting)
    {
        alliance = offered;
        SpriteResourceUtils.SetAllianceEmblemSprite(offered.Icon, allianceIcon);
        allianceName.Text = Label.Escape($"{offered.Name} ({offered.Tag})");
        alliancePower.Text = SharedCostUtils.LargeValueFormat(offered.NetworkPower);
        // Members against places, for example 47/50.
        allianceNumMembers.Text = $"{offered.NetworkMemberCount}/{offered.NetworkMaxMemberCount}";
        allianceMessage.Text = LanguageContext.GetText(greeting);
    }

    private void OnJoinAllianceButtonClick()
    {
        var task = new AllianceJoinTask(alliance);
        // Errors.None keeps the request from reporting a failure, since the join task tells the
        // player itself.
        request.Ask(task, joinButton, joinButtonSpinner, OnJoined, tell: Errors.None);
    }

    private void OnJoined()
    {
        // OpenOwn looks up the alliance through the current player, so the membership must have
        // reached the player by now; otherwise it logs an error and opens nothing.
        AllianceInformationPanel.OpenOwn(animate: true);
    }
}
