/*
 * Offers a free title to one player and sends the grant when the button is clicked. Init sets the
 * player and the title, which OnAssignClick sends and OnAssigned passes on to TellRuler once the
 * windows are closed.
 */
namespace Solvane.Game.Realms;

/// <summary>Grants a title that is free.</summary>
[LanguageKeys]
public sealed class WonderTitleAssignPanel : Component
{
    private const string AssignTitle = "assign_title_label";
    private const string ChangeTitle = "change_title_label";

    private const string Granted = "title_granted_notification_title";
    private const string GrantedInfo = "title_given_info";

    [Wired] private PlayerBadge badge = null!;
    [Wired] private Label assignTitleLabel = null!;
    [Wired] private Button assignTitleButton = null!;
    [Wired] private SceneObject spinner = null!;

    private readonly RequestButton request;
    private Player targetPlayer = null!;
    private string titleSubtype = "";

    public WonderTitleAssignPanel() => request = new RequestButton(this);

    public void Init(Player player, string title)
    {
        // OnAssigned reads the two fields only when the reply comes, so an earlier request is
        // dropped before they change.
        request.Forget();
        (targetPlayer, titleSubtype) = (player, title);
        badge.Show(player);
        // A player who already carries another title is offered a change instead.
        assignTitleLabel.Text = LanguageContext.GetText(player.Title == null ? AssignTitle : ChangeTitle);
    }

    private void OnAssignClick()
    {
        var task = new AllianceGrantTitleTask(SecurableController.Get()?.GetCapitalLandmark(), targetPlayer, titleSubtype);
        request.Ask(task, assignTitleButton, spinner, OnAssigned, tell: Errors.All);
    }

    private void OnAssigned()
    {
        ActivityManager.CloseWindows(true);
        TitleUtils.TellRuler(Granted, GrantedInfo, targetPlayer, titleSubtype);
    }
}
