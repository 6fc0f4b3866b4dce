/*
 * Offers promoting, demoting, making leader and kicking a member, and sends the first three to the
 * server. Show comes first: it keeps the member that the click handlers use and decides which
 * buttons look usable. Promote and demote go straight to Edit, making leader asks for confirmation
 * before it, and kicking is left to another window. Edit checks the alliance once more and starts
 * the request; Changed is raised whether that succeeds or fails, so a listener can read the rank
 * again.
 */
using static Solvane.GameModel.Tasks.AllianceMemberActionType;

namespace Solvane.Game.Profile;

/// <summary>What an ally of higher rank can do with a member. A window that has it makes room when there is something.</summary>
[LanguageKeys]
public sealed class RankActions : Component
{
    private const string MakeLeaderTitle = "alliance_make_leader_title";
    private const string MakeLeaderMessage = "alliance_make_leader_message";
    private const string LeaderHasNewTitle = "alliance_leader_must_hold_title";
    private const string MemberHasNewTitle = "alliance_member_must_hold_title";
    private const string RankTooLow = "alliance_rank_too_low";
    private const string OwnRankNext = "alliance_promote_to_own_rank";
    private const string IsLowest = "alliance_demote_lowest_rank";
    private const int LowestRankPosition = 1;

    [Wired] private Button promoteButton = null!;
    [Wired] private Button demoteButton = null!;
    [Wired] private Button makeLeaderButton = null!;
    [Wired] private Button kickButton = null!;
    [Wired] private SceneObject promoteSpinner = null!;
    [Wired] private SceneObject demoteSpinner = null!;
    [Wired] private SceneObject makeLeaderSpinner = null!;

    private readonly RequestButton request;
    private Player member = null!;

    public RankActions() => request = new RequestButton(this);

    /// <summary>The member has another rank, or another officer was quicker.</summary>
    [Wired("onChanged")] public Signal Changed { get; } = new();

    /// <summary>Whether the server is being asked.</summary>
    public bool IsPending => request.IsPending;

    /// <summary>False, and hidden, where the player does not stand above the member.</summary>
    public bool Show(Player shown)
    {
        member = shown;
        Player current = Player.GetCurrentPlayer()!;
        // A missing rank counts as position 0, so two players without a rank are level and the
        // buttons stay hidden.
        int own = current.AllianceRank?.Position ?? 0;
        int position = member.AllianceRank?.Position ?? 0;
        bool isBelow = current.IsFriendlyWith(member) && position < own;
        Object.SetActive(isBelow);
        if (!isBelow)
            return false;
        Offer(makeLeaderButton, Alliance.ChangeLeaderPermission);
        // A promoted member must still stand below the player. With own position 5, a member at 3
        // can go to 4, but one at 4 would reach 5 and gets the note instead.
        Offer(promoteButton, Alliance.PromotePermission, position + 1 < own ? null : OwnRankNext);
        Offer(demoteButton, Alliance.DemotePermission, position > LowestRankPosition ? null : IsLowest);
        Offer(kickButton, Alliance.KickPermission, type: ButtonType.SecondaryActive);
        return true;

        void Offer(Button button, string permission, string? obstacle = null, ButtonType type = ButtonType.PrimaryActive)
        {
            // A missing permission replaces any obstacle passed in, so the note speaks of the
            // player's rank before the member's position.
            if (!Alliance.CheckPermission(current, permission))
                obstacle = RankTooLow;
            ButtonUtils.ChangeButtonType(obstacle == null ? type : ButtonType.Disabled, button);
            OffNote.Set(button, obstacle == null ? null : LanguageContext.GetText(obstacle));
        }
    }

    /// <summary>
    /// The next rank is worked out at the click from the member's present one; only its subtype is
    /// sent.
    /// </summary>
    private void OnPromoteClicked() =>
        Edit(Promote, promoteButton, promoteSpinner, "Failed to promote {0}", AllianceRank.Promote(member.AllianceRank));

    private void OnDemoteClicked() =>
        Edit(Demote, demoteButton, demoteSpinner, "Failed to demote {0}", AllianceRank.Demote(member.AllianceRank));

    private void OnKickClicked() => PlayerWindows.Open(PlayerWindows.Kick, member, PanelType.Popup, animate: false);

    /// <summary>
    /// The question is tied to the alliance: Until gets a test that turns true once the two are no
    /// longer friendly, or there is no current player.
    /// </summary>
    private void OnMakeLeaderClicked() => Notices.Ask(
            LanguageContext.GetText(MakeLeaderTitle),
            TitleUtils.WarnRuler(LanguageContext.GetText(MakeLeaderMessage, PlayerTexts.GetName(member)), Player.GetCurrentPlayer()!),
            NotificationButtonStyle.DefaultButtonCancel, NotificationButtonStyle.DefaultButtonOk, MakeLeader)
        .Until(() => Player.GetCurrentPlayer()?.IsFriendlyWith(member) != true);

    private void MakeLeader()
    {
        // True means that the request has started. On false, locked titles are looked for on both
        // sides, and either, both or neither may bring a notice.
        if (Edit(AssignLeader, makeLeaderButton, makeLeaderSpinner, "Failed to make {0} leader"))
            return;
        if (SharedTitleUtils.IsLocked(Player.GetCurrentPlayer()!.Title))
            Notices.Show(NotificationBoxStyle.Attention, "error_text", LeaderHasNewTitle);
        if (SharedTitleUtils.IsLocked(member.Title))
            Notices.Show(NotificationBoxStyle.Attention, "error_text", MemberHasNewTitle);
    }

    /// <summary>False when it cannot be done; then nothing has changed.</summary>
    private bool Edit(AllianceMemberActionType action, Button button, SceneObject spinner, string warning, AllianceRank? next = null)
    {
        // The member may have left while the player was asked for a confirmation.
        if (Player.GetCurrentPlayer()?.IsFriendlyWith(member) != true)
        {
            Notices.Error(Error.TargetNotAlly);
            return false;
        }

        // Promoting and demoting pass the subtype of the rank to reach; for a new leader next is
        // null, and so is the subtype.
        if (request.Run(new AllianceEditMemberTaskSLV(action, member, next?.subtype), button,
            spinner, Changed.Raise, _ => Changed.Raise(), Errors.All))
            return true;
        LogUtils.LogWarning(StringUtils.SafeFormat(warning, member.Name));
        return false;
    }
}
