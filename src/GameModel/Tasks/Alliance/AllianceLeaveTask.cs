/*
 * Holds two tasks that end a tie to an alliance: leaving it, and declining its invitation. Both
 * change local state only in OnRequestReceived, once the server has answered, and both then fire
 * an alliance event from the cached data.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Leaves the alliance. Whoever is the last member always may.</summary>
public sealed class AllianceLeaveTask : AnsweredTask
{
    /// <summary>
    /// The member list must be obtainable, or the task is refused. A list of one passes without a
    /// permission; from two members on, LeavePermission is needed.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && player.HasAlliance()
        && SharedAllianceUtils.GetAllianceContainer(player.GetAllianceUid())?.LookupMembers() is { } members
        && (members.Count <= 1 || Alliance.CheckPermission(player, Alliance.LeavePermission));

    /// <summary>
    /// Membership stays as it is here, so a failed request leaves nothing to undo.
    /// </summary>
    protected override bool OnExecute() => Player.GetCurrentPlayer() != null;

    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(WireWords.Leave).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player || !player.HasAlliance())
            return;
        if (SharedAllianceUtils.GetAllianceContainer(player.GetAllianceUid()) is { } container)
        {
            // Matched by UniqueId, so an entry that is a different object for the same player goes
            // too.
            container.Members.Value?.RemoveAll(one => one.UniqueId == player.UniqueId);
            if (container.Alliance.Value is { } known)
                known.NetworkMemberCount--;
        }

        // Read before ExitAlliance, so that the event can still name the alliance that was left.
        Alliance? left = player.NetworkAlliance;
        player.ExitAlliance();
        CorePlayerEvents.FireAllianceEvent(new AllianceLeaveEventArgs(left, player.UniqueId, AllianceEventType.Leave, relocating: false));
    }
}

/// <summary>Turns an invitation down.</summary>
public sealed class AllianceInviteDeclineTask(long allianceUid) : AnsweredTask
{
    public override bool Validate() => Player.GetCurrentPlayer() != null;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.Decline).Add(WireWords.AllianceUid, allianceUid).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // The response is recorded even when the alliance is not cached; in that case no event
        // follows.
        Player.GetCurrentPlayer()?.SetInviteResponded(allianceUid);
        if (SharedAllianceUtils.GetAllianceContainer(allianceUid)?.GetCachedAllianceWithoutLookup() is not { } alliance)
            return;
        alliance.InvitedPlayer = false;
        CorePlayerEvents.FireAllianceEvent(new AllianceApplicationEventArgs(alliance, null, AllianceApplicationEventType.Remove));
    }
}
