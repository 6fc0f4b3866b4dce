namespace Solvane.Game.Alliances;

/// <summary>Asks before a member is sent away. The player has to tick that they mean it.</summary>
[LanguageKeys]
public sealed class AllianceKickConfirmationPanel : WindowPanel, IPlayerPanel
{
    private const string KickFromAllianceLabel = "kick_from_alliance_label";
    private const string ReminderTitle = "kick_from_alliance_notification_title";
    private const string ReminderContent = "kick_from_alliance_notification_content";

    [Wired] private Label kickPlayerLabel = null!;
    [Wired] private Toggle checkbox = null!;
    [Wired] private Button kickButton = null!;

    private readonly RequestButton request;
    private Player? targetPlayer;

    public AllianceKickConfirmationPanel()
    {
        request = new RequestButton(this);
        this.CloseWithoutAlliance();
        // There is nobody left to send away.
        this.ListenAlways(hub => hub.AllianceEvent, (_, args) =>
        {
            if (!args.IsDepartureOf(targetPlayer))
                return;
            targetPlayer = null;
            // The answer closes the window too.
            if (!request.IsPending)
                ActivityManager.Remove(GetType(), includeContentPanels: false);
        });
    }

    public override bool BlockInput => true;

    public void Init(Player member)
    {
        targetPlayer = member;
        kickPlayerLabel.Text = LanguageContext.GetText(KickFromAllianceLabel, $"<b>{PlayerTexts.GetName(member)}</b>");
        checkbox.IsOn = false;
        checkbox.Interactable = true;
    }

    void IPlayerPanel.SetPlayer(Player player) => Init(player);

    private void OnKickClick()
    {
        if (!checkbox.IsOn)
        {
            Notices.Show(NotificationBoxStyle.Attention, ReminderTitle, ReminderContent);
            return;
        }

        if (Player.GetCurrentPlayer()?.IsFriendlyWith(targetPlayer) != true)
        {
            // The member has left already.
            ActivityManager.Back();
            return;
        }

        var task = new AllianceEditMemberTaskSLV(AllianceMemberActionType.Kick, targetPlayer!);
        checkbox.Interactable = !request.Ask(task, kickButton, null, () => ActivityManager.CloseWindows(false), _ => OnRefused(), Errors.All);
    }

    private void OnRefused()
    {
        checkbox.Interactable = true;
        // The member may have left while the answer was on its way.
        if (Player.GetCurrentPlayer()?.IsFriendlyWith(targetPlayer) != true)
            CloseAlone();
    }
}
