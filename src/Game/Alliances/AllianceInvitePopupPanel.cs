/*
 * Lets the player accept or decline an invitation, or look at the alliance first. Init stores the
 * alliance, and ShowAnswer sets the accept button by what AllianceJoinTask.Validation says of it.
 * If the button is off when the window is enabled, fresh data is requested and the button judged
 * again. Both answers go through Answer, which closes the popup.
 */
namespace Solvane.Game.Alliances;

/// <summary>An alliance has just invited the player.</summary>
[LanguageKeys]
public sealed class AllianceInvitePopupPanel : WindowPanel, IAlliancePanel
{
    private const string Invitation = "alliance_invite_popup_message";

    [Wired] private Image allianceImage = null!;
    [Wired] private Label message = null!;
    [Wired] private Button acceptButton = null!;
    [Wired] private Label acceptText = null!;

    private Alliance alliance = null!;

    /// <summary>Whoever has joined another alliance meanwhile has no use for it.</summary>
    public AllianceInvitePopupPanel() => this.ListenAlways(hub => hub.AllianceEvent, (_, args) =>
    {
        if (args.EventType is AllianceEventType.Join or AllianceEventType.Create)
            ActivityManager.Remove(GetType(), includeContentPanels: false);
    });

    public override bool BlockInput => true;

    public void Init(Alliance inviting)
    {
        alliance = inviting;
        SpriteResourceUtils.SetAllianceEmblemSprite(inviting.Icon, allianceImage);
        message.Text = LanguageContext.GetText(Invitation, Label.Escape($"{inviting.Name} [{inviting.Tag}]"));
        ShowAnswer();
    }

    protected override void HandleEnabled()
    {
        // Fresh data is only worth asking for while accepting is impossible, and only if there is
        // a container to ask.
        if (acceptButton.Interactable || SharedAllianceUtils.GetAllianceContainer(alliance.GetUniqueId()) is not { } known)
            return;
        // Somebody may have made room since the player has heard of the alliance.
        known.Alliance.Force();
        this.AwaitLatest(known.Alliance, latest =>
        {
            // A null answer keeps the alliance from the invitation, so that there is still one to
            // validate and to answer.
            alliance = latest ?? alliance;
            ShowAnswer();
        });
    }

    private void ShowAnswer()
    {
        // Text, state and note come from one result, so they agree: anything but Success switches
        // the button off and gives the reason.
        AllianceJoinTask.ValidationResult result = AllianceJoinTask.Validation(alliance);
        acceptText.Text = AllianceJoinErrors.GetButtonText(result);
        acceptButton.Interactable = result == AllianceJoinTask.ValidationResult.Success;
        OffNote.Set(acceptButton, AllianceJoinErrors.Get(result));
    }

    private void OnAcceptClick()
    {
        var task = new AllianceJoinTask(alliance);
        task.RequestReceivedEvent.Add((_, _) => AllianceRecommendedPanel.EndSearch());
        Answer(task);
    }

    private void OnDeclineClick() => Answer(new AllianceInviteDeclineTask(alliance.GetUniqueId()));

    private void Answer(BaseTask task)
    {
        // If Try returns false the popup stays, and the player can answer again.
        if (this.Try(task))
            ActivityManager.Back();
    }

    private void OnViewAllianceClick()
    {
        // Goes back first, because Open lays its window over the current one and a later Back
        // would close that instead of the popup.
        ActivityManager.Back();
        AllianceJoinPanel.Open(alliance.GetUniqueId());
    }
}
