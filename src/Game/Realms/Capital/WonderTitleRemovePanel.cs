/*
 * Takes a title from its holder in two steps: ticking the box enables the button, and the button
 * sends the request. Init must come first, since it sets the holder that the click reads; after
 * the reply the windows close and TellRuler gets the holder and the title.
 */
namespace Solvane.Game.Realms;

/// <summary>Takes a title from its holder, once the player has ticked that they mean it.</summary>
[LanguageKeys]
public sealed class WonderTitleRemovePanel : Component
{
    private const string AlreadyAssignedInfo = "wonder_already_assigned_info";
    private const string RemoveInfo = "wonder_remove_title_info";
    private const string Revoked = "title_revoked_notification_title";
    private const string RevokedInfo = "chat_title_revoked_chat";

    [Wired] private Toggle checkbox = null!;
    [Wired] private Button removeTitleButton = null!;
    [Wired] private SceneObject spinner = null!;
    [Wired] private Label infoLabel = null!;

    private readonly RequestButton request;
    private Player targetPlayer = null!;

    public WonderTitleRemovePanel() => request = new RequestButton(this);

    /// <param name="holder">Who has the title.</param>
    /// <param name="doesTargetOwnTitle">It is the one for whom the window was opened.</param>
    public void Init(Player holder, bool doesTargetOwnTitle)
    {
        request.Forget();
        targetPlayer = holder;
        // Only the text about somebody else names the holder and the alliance; the target's own
        // title gets a fixed text.
        infoLabel.Text = doesTargetOwnTitle
            ? LanguageContext.GetText(AlreadyAssignedInfo)
            : LanguageContext.GetText(RemoveInfo, TextUtils.ColorTag($"<b>{PlayerTexts.GetName(holder)}</b>", TextUtils.mainHex),
                DescribeAlliance(holder));
        // Set silently, the box does not raise OnCheckboxChange, so the button is turned off
        // separately below.
        checkbox.SetSilently(false);
        removeTitleButton.Interactable = false;
    }

    /// <summary>
    /// The leading space belongs to the result, so that a holder without an alliance leaves no gap
    /// in the text.
    /// </summary>
    private static string DescribeAlliance(Player holder) => holder.HasAlliance()
        ? $" <b>{TextUtils.ColorTag(Label.Escape($"({PlayerTexts.GetAllianceTag(holder)})"), AllianceUtils.AllianceColorHex(Player.GetCurrentPlayer()!, holder))}</b>"
        : "";

    private void OnCheckboxChange(bool isTicked) => removeTitleButton.Interactable = isTicked;

    private void OnRemoveClick()
    {
        // Read before the request and kept for OnRemoved, as the holder's Title may have changed
        // by the time of the reply.
        string title = targetPlayer.Title?.subtype ?? "";
        var task = new AllianceRevokeTitleTask(SecurableController.Get()?.GetCapitalLandmark(), targetPlayer, title);
        request.Ask(task, removeTitleButton, spinner, OnRemoved, tell: Errors.All);

        void OnRemoved()
        {
            ActivityManager.CloseWindows(true);
            TitleUtils.TellRuler(Revoked, RevokedInfo, targetPlayer, title);
        }
    }
}
