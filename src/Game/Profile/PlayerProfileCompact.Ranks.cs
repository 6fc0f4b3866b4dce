using static Solvane.GameModel.Tasks.AllianceMemberActionType;

namespace Solvane.Game.Profile;

/// <content>What an ally of higher rank can do.</content>
public sealed partial class PlayerProfileCompact
{
    private const string MakeLeaderTitle = "alliance_make_leader_title";
    private const string MakeLeaderMessage = "alliance_make_leader_message";
    private const string LeaderHasNewTitle = "alliance_leader_must_hold_title";
    private const string MemberHasNewTitle = "alliance_member_must_hold_title";
    private const int LowestRankPosition = 1;

    [Wired] private SceneObject allianceOptionsContainer = null!;
    [Wired] private Button promoteButton = null!;
    [Wired] private Button demoteButton = null!;
    [Wired] private Button makeLeaderButton = null!;
    [Wired] private Button kickButton = null!;
    [Wired] private SceneObject promoteSpinner = null!;
    [Wired] private SceneObject demoteSpinner = null!;
    [Wired] private SceneObject makeLeaderSpinner = null!;

    private readonly RequestButton request;

    private void SetupAllianceButtons()
    {
        Player current = Player.GetCurrentPlayer()!;
        int own = current.AllianceRank?.Position ?? 0;
        int position = TargetPlayer!.AllianceRank?.Position ?? 0;
        bool isBelow = ProfileType == PlayerProfileType.Ally && position < own;
        allianceOptionsContainer.SetActive(isBelow);
        panel.SetSize(Axis.Horizontal, isBelow ? LargePanelWidth : SmallPanelWidth);
        if (!isBelow)
            return;
        Offer(makeLeaderButton, "change_leader", true);
        Offer(promoteButton, "promote", position + 1 < own);
        Offer(demoteButton, "demote", position > LowestRankPosition);
        Offer(kickButton, "kick", true, ButtonType.SecondaryActive);

        void Offer(Button button, string permission, bool isPossible, ButtonType type = ButtonType.PrimaryActive) =>
            ButtonUtils.ChangeButtonType(isPossible && Alliance.CheckPermission(current, permission) ? type : ButtonType.Disabled, button);
    }

    private void OnPromoteClicked() => DoEditMemberTask(Promote, promoteButton, promoteSpinner, "Failed to promote {0}");

    private void OnDemoteClicked() => DoEditMemberTask(Demote, demoteButton, demoteSpinner, "Failed to demote {0}");

    private void OnKickClicked() => PlayerWindows.Open(PlayerWindows.Kick, TargetPlayer!, PanelType.Popup, animate: false);

    private void OnMakeLeaderClicked() => Notices.Ask(MakeLeaderTitle, MakeLeaderMessage, MakeLeader, PlayerTexts.GetName(TargetPlayer!));

    private void MakeLeader()
    {
        if (DoEditMemberTask(AssignLeader, makeLeaderButton, makeLeaderSpinner, "Failed to make {0} leader"))
            return;
        if (SharedTitleUtils.IsLocked(Player.GetCurrentPlayer()!.Title))
            Notices.Show(NotificationBoxStyle.Attention, "error_text", LeaderHasNewTitle);
        if (SharedTitleUtils.IsLocked(TargetPlayer!.Title))
            Notices.Show(NotificationBoxStyle.Attention, "error_text", MemberHasNewTitle);
    }

    /// <summary>False when it cannot be done; then nothing has changed.</summary>
    private bool DoEditMemberTask(AllianceMemberActionType action, Button button, SceneObject spinner, string warning)
    {
        Player player = TargetPlayer!;
        // They may have left while the player was asked whether they mean it.
        if (Player.GetCurrentPlayer()?.IsFriendlyWith(player) != true)
            return false;
        if (request.Run(new AllianceEditMemberTaskSLV(action, player), button, spinner, Refresh, _ => SetupAllianceButtons(), Errors.All))
            return true;
        LogUtils.LogWarning(StringUtils.SafeFormat(warning, player.Name));
        return false;
    }

    /// <summary>What is kept of players may speak of another rank or alliance.</summary>
    private void OnAllianceEvent(AllianceEventArgs args)
    {
        if (GameClient.Session?.GetPlayerCache() is not { } cache || Player.GetCurrentPlayer() is not { } current)
            return;
        // Allies are told more than strangers.
        if (args.EventType is AllianceEventType.Join or AllianceEventType.Leave or AllianceEventType.Kicked)
        {
            cache.ClearCache();
            cache.AddPlayer(current);
            if (IsActiveAndEnabled)
                Refresh();
            return;
        }

        if (args is AllianceMemberEventArgs { member: Player ally })
            FollowMember(ally, current);
        long changed = args switch
        {
            AllianceMemberEventArgs { EventType: AllianceEventType.MemberMakeLeader, member: { } member } => member.GetUniqueId(),
            AlliancePlayerUidEventArgs { EventType: AllianceEventType.MemberJoin or AllianceEventType.MemberKicked or AllianceEventType.MemberLeave } one
                => one.targetPlayerUid,
            _ => 0,
        };
        if (changed == current.UniqueId || !cache.HasContainer(changed))
            return;
        cache.GetContainer(changed, PlayerSystemCache.RefreshSeconds).SetPlayer(null);
        if (changed == TargetPlayer?.UniqueId && IsActiveAndEnabled)
            Refresh();
    }

    /// <summary>Somebody has risen, fallen or taken another name while the card is open. It offers what the ranks allow now.</summary>
    private void FollowMember(Player member, Player current)
    {
        if (!IsActiveAndEnabled || !contentContainer.ActiveSelf || request.IsPending || TargetPlayer is not { } shown)
            return;
        if (member.UniqueId == shown.UniqueId)
            (shown.AllianceRank, shown.Name) = (member.AllianceRank, member.Name);
        else if (member.UniqueId != current.UniqueId)
            return;
        playerNameHeaderText.Text = PlayerTexts.GetName(shown);
        allianceRankLabel.Text = PlayerTexts.GetAllianceRank(shown);
        SetupAllianceButtons();
    }
}
