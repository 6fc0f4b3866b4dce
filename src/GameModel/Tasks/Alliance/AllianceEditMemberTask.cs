/*
 * Kicks, promotes or demotes an ally, or hands the lead to them. Validate compares rank positions
 * and permissions, and OnExecute only works out the coming rank. The target stays as it is until
 * OnRequestReceived applies the action. The derived class decides what a change of leader does on
 * this side.
 */
namespace Solvane.GameModel.Tasks;

public enum AllianceMemberActionType
{
    Kick = 0,
    Promote = 1,
    Demote = 2,
    AssignLeader = 3,
    PromoteByRank = 4,
    DemoteByRank = 5,
}

/// <summary>Sends a member away, or gives them another rank. Only those below the player's own rank can be acted on.</summary>
public class AllianceEditMemberTask : AnsweredTask
{
    /// <summary>
    /// The keys are also the list of known actions: the constructor refuses a type that is missing
    /// here, which lets later code look up its entry without a check. Both actions by rank use the
    /// same verb, and the rank subtype sent along names the new rank.
    /// </summary>
    private static readonly Dictionary<AllianceMemberActionType, (string Permission, string Verb)> actions = new()
    {
        [AllianceMemberActionType.Kick] = (Alliance.KickPermission, WireWords.Kick),
        [AllianceMemberActionType.Promote] = (Alliance.PromotePermission, WireWords.Promote),
        [AllianceMemberActionType.Demote] = (Alliance.DemotePermission, WireWords.Demote),
        [AllianceMemberActionType.AssignLeader] = (Alliance.ChangeLeaderPermission, WireWords.ChangeLeader),
        [AllianceMemberActionType.PromoteByRank] = (Alliance.PromotePermission, WireWords.PromoteRank),
        [AllianceMemberActionType.DemoteByRank] = (Alliance.DemotePermission, WireWords.PromoteRank),
    };

    protected readonly Player target;
    private readonly AllianceMemberActionType actionType;
    /// <summary>
    /// The actions by rank fail validation without it. It is sent with any action if it isn't
    /// empty.
    /// </summary>
    private readonly string? rankSubtype;

    /// <summary>The rank that the member is to have. News of it may come before the answer.</summary>
    private AllianceRank? next;

    /// <summary>
    /// Throws on an unknown action or a target outside the player's alliance, so callers must check
    /// both before they create the task.
    /// </summary>
    public AllianceEditMemberTask(AllianceMemberActionType actionType, Player target, string? rankSubtype)
    {
        if (!actions.ContainsKey(actionType))
            throw new ArgumentException($"actionType [{actionType}] was not recognised");
        if (!IsAlly(target))
            throw new ArgumentException($"Current Player and target [{target.Name}] should be in the same alliance.");
        (this.actionType, this.target, this.rankSubtype) = (actionType, target, rankSubtype);
    }

    protected static AllianceContainer? Container =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance()
            ? SharedAllianceUtils.GetAllianceContainer(player.GetAllianceUid())
            : null;

    /// <summary>
    /// A higher position is a higher rank. With an own position of 4, a target at 2 whose next rank
    /// is 3 can be promoted; one at 3 whose next rank is 4 cannot, as nobody may be raised to the
    /// player's own level. IsAlly is asked again because either player may have left since the
    /// constructor ran.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { AllianceRank: { } own } player
        && target.UniqueId != player.UniqueId
        && IsAlly(target)
        && target.AllianceRank is { } rank
        && rank.Position < own.Position
        && Alliance.CheckPermission(player, actions[actionType].Permission)
        && actionType switch
        {
            AllianceMemberActionType.Promote => AllianceRank.Promote(rank) is { } next && next.Position < own.Position,
            AllianceMemberActionType.Demote => AllianceRank.Demote(rank) != null,
            AllianceMemberActionType.PromoteByRank => GetNewRank() is { } next && next.Position < own.Position,
            // Else whoever may only demote could raise somebody.
            AllianceMemberActionType.DemoteByRank => GetNewRank() is { } next && next.Position < rank.Position,
            _ => AdditionalValidate(player),
        };

    protected override bool OnExecute()
    {
        // Worked out from the rank held now, not when the answer comes. If news has already moved
        // the target from 2 to 3 by then, promoting again would give 4, while the stored rank just
        // sets 3 once more.
        next = actionType switch
        {
            AllianceMemberActionType.Promote => AllianceRank.Promote(target.AllianceRank),
            AllianceMemberActionType.Demote => AllianceRank.Demote(target.AllianceRank),
            _ => null,
        };
        return true;
    }

    /// <summary>A member who has just got a title can neither give the lead away nor take it.</summary>
    protected virtual bool AdditionalValidate(Player player) =>
        actionType != AllianceMemberActionType.AssignLeader
        || !(SharedTitleUtils.IsLocked(player.Title) || SharedTitleUtils.IsLocked(target.Title));

    /// <summary>The server has agreed that the target leads from now on.</summary>
    protected virtual void ExecuteAssignLeader(Player player)
    {
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(actions[actionType].Verb)
        .Add(WireWords.TargetUid, target.UniqueId)
        .Optional(WireWords.RankSubtype, rankSubtype, !string.IsNullOrEmpty(rankSubtype))
        .Recoverable()
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        switch (actionType)
        {
            case AllianceMemberActionType.Kick:
                target.ExitAlliance();
                // Compares ids, so an entry goes even if it is another object for the same player.
                // A member list that isn't loaded is left alone.
                Container?.Members.Value?.RemoveAll(one => one.UniqueId == target.UniqueId);
                AllianceNotificationUtils.TryRemovePlayerFromCache(target.UniqueId);
                break;
            case AllianceMemberActionType.Promote:
                SetRank(player, AllianceEventType.MemberPromote);
                break;
            case AllianceMemberActionType.Demote:
                SetRank(player, AllianceEventType.MemberDemote);
                break;
            case AllianceMemberActionType.AssignLeader:
                // Does nothing in this class; the derived class moves the title and fires the
                // event.
                ExecuteAssignLeader(player);
                break;
        }
    }

    /// <summary>
    /// Both must have an alliance before the ids are compared, or two players without one could
    /// pass as allies.
    /// </summary>
    private static bool IsAlly(Player target) =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() && target.HasAlliance()
        && target.GetAllianceUid() == player.GetAllianceUid();

    /// <summary>
    /// Null without a subtype, which makes both validations by rank fail.
    /// </summary>
    private AllianceRank? GetNewRank() => string.IsNullOrEmpty(rankSubtype) ? null : AllianceRank.GetRankBySubtype(rankSubtype);

    private void SetRank(Player player, AllianceEventType type)
    {
        target.AllianceRank = next;
        CorePlayerEvents.FireAllianceEvent(new AllianceMemberEventArgs(player.NetworkAlliance, type, target));
    }
}

/// <summary>The title of the realm's leader goes with the lead of the alliance.</summary>
public sealed class AllianceEditMemberTaskSLV(AllianceMemberActionType actionType, Player target, string? rankSubtype = null)
    : AllianceEditMemberTask(actionType, target, rankSubtype)
{
    protected override void ExecuteAssignLeader(Player player)
    {
        // The right side is read in full before anything is assigned, so the target gets the title
        // although the player's is cleared in the same statement. This comes before the event, so
        // that listeners see the title in its new place.
        if (SharedTitleUtils.IsRealmLeader(player))
            (target.Title, player.Title) = (player.Title, null);
        CorePlayerEvents.FireAllianceEvent(
            new AllianceMemberEventArgs(Container?.Alliance.Value, AllianceEventType.MemberMakeLeader, target));
    }
}
