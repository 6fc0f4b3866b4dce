/*
 * Applies news about the alliance's people to the player's local copy and, where something has
 * changed, raises an alliance event for listeners. The state sits in two places: `NetworkAlliance`
 * holds invitations, applications and help requests, while the `AllianceContainer` holds the
 * members and the alliance, either of which may still be unfetched. Handlers therefore wait with
 * `WhenKnown` or work from cached players. Leave and kick share `RemoveMember`, and both ways of
 * changing the leader end in `MakeLeader`. State is written before the event goes out, so
 * listeners can read the new values.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>Who belongs to the alliance, and with which rank.</summary>
internal static class AllianceMemberNews
{
    public static void HandleDeclineInvite(Player player, AllianceNotification report)
    {
        if (player.NetworkAlliance is not { } alliance
            || alliance.invites.Find(one => one.TargetUniqueId == report.playerUid) is not { } invite)
            return;
        // The invitation stays in the list and is merely stamped. `HandleInvite` raises the same
        // `Invite` type, so a listener tells a refusal by `DeclineTime` and by the arguments,
        // which name no sender here.
        invite.DeclineTime = TimerManager.GetServerTimeSeconds();
        Raise(new AlliancePlayerUidEventArgs(alliance, AllianceEventType.Invite, report.playerUid));
    }

    public static void HandleJoin(Player player, AllianceNotification report)
    {
        // Both are cleared before the container is looked up, so that somebody who has joined
        // doesn't stay listed as pending when there is no container.
        AllianceNotificationUtils.RemoveInvites(player, report.playerUid);
        AllianceNotificationUtils.RemoveApplications(player, report.playerUid);
        if (AllianceNotificationUtils.GetContainer(player) is not { } container)
            return;
        // The list holds the player's own record already.
        if (!container.HasMembersCached() || report.playerUid == player.UniqueId)
        {
            AnnounceJoin(container, report.playerUid);
            return;
        }

        // With a cached member list the newcomer is looked up first, and the announcement waits
        // for the answer. The callback is added before `Execute`, so that an answer arriving at
        // once isn't missed.
        var lookup = new PlayerLookupListTask(report.playerUid);
        lookup.PlayerReceived.Add((_, _) => AnnounceJoin(container, report.playerUid));
        lookup.Execute();
    }

    public static void HandleLeave(Player player, AllianceNotification report) => RemoveMember(
        player, report.playerUid, alliance => new AlliancePlayerUidEventArgs(alliance, AllianceEventType.MemberLeave, report.playerUid));

    /// <summary>
    /// `targetUid` is the member who goes and `playerUid` the one who sent them away, the reverse
    /// of what `HandleLeave` reads from `playerUid`.
    /// </summary>
    public static void HandleKick(Player player, AllianceTargetNotification report) => RemoveMember(
        player,
        report.targetUid,
        alliance => new AlliancePlayerSourceTargetUidEventArgs(
            alliance, AllianceEventType.MemberKicked, report.targetUid, report.playerUid));

    public static void HandleInvite(Player player, AllianceTargetNotification report)
    {
        if (player.NetworkAlliance is not { } alliance)
            return;
        // An invitation replaces the same player's application. This runs before the check for the
        // player's own invitation, so the application goes away even if the invitation is listed
        // already.
        if (AllianceNotificationUtils.RemoveApplications(player, report.targetUid) is { } application)
            Raise(new AllianceApplicationEventArgs(alliance, application, AllianceApplicationEventType.Remove));
        // The sender's own task has written the invitation down, unless the player has applied in the same moment.
        if (report.playerUid == player.UniqueId && alliance.invites.Exists(one => one.TargetUniqueId == report.targetUid))
            return;
        alliance.AddInvite(AllianceInvite.Create(report.targetUid, report.playerUid));
        Raise(new AlliancePlayerSourceTargetUidEventArgs(alliance, AllianceEventType.Invite, report.targetUid, report.playerUid));
    }

    public static void HandleLeader(Player player, AllianceTargetNotification report)
    {
        if (AllianceNotificationUtils.GetContainer(player) is not { } container)
            return;
        // Both leaders are looked up inside the callback, so that they come from the list as it is
        // once known.
        container.Members.WhenKnown(members =>
        {
            if (members.Find(one => one.UniqueId == report.targetUid) is not { } leader)
                return;
            // The previous leader is the first member who still holds the leader's rank. If the
            // list already shows the target with it, the search finds the target itself and
            // `MakeLeader` leaves both ranks alone.
            MakeLeader(leader, members.Find(one => one.AllianceRank?.subtype == AllianceRank.GetLeaderRankSubtype()));
            Raise(new AllianceMemberEventArgs(player.NetworkAlliance, AllianceEventType.MemberMakeLeader, leader));
        });
    }

    public static void HandleRank(Player player, AllianceRankNotification report)
    {
        if (FindMember(player, report.targetUid) is not { } member)
            return;
        member.AllianceRank = AllianceRank.GetRankBySubtype(report.newRank ?? "");
        // Registered for `Promote` and `Demote`. The source only picks the event type; the rank
        // comes from the report, so a change over several ranks needs no counting.
        bool isPromoted = report.source == NotificationSource.Promote;
        Raise(new AllianceMemberEventArgs(
            player.NetworkAlliance, isPromoted ? AllianceEventType.MemberPromote : AllianceEventType.MemberDemote, member));
    }

    public static void HandleNameChange(Player player, AllianceNotification report)
    {
        // Help requests carry their own copy of the name, so they are renamed even if the member
        // isn't found below.
        foreach (AllianceHelpRequest request in player.NetworkAlliance?.helpRequests.FindAll(one => one.Player == report.playerUid) ?? [])
            request.PlayerName = report.playerName;
        if (FindMember(player, report.playerUid) is { } member)
        {
            member.Name = report.playerName;
            Raise(new AllianceMemberEventArgs(player.NetworkAlliance, AllianceEventType.NameChanged, member));
            return;
        }

        // A missing member is an error only if the list was fetched. The event goes out either
        // way, with just the uid, so listeners to `NameChanged` must accept both kinds of
        // arguments.
        if (AllianceNotificationUtils.GetContainer(player)?.HasMembersCached() == true)
            LogUtils.LogError("Failed to find player to update for name change.");
        Raise(new AlliancePlayerUidEventArgs(player.NetworkAlliance, AllianceEventType.NameChanged, report.playerUid));
    }

    public static void HandleMutinyStarted(Player player, AllianceStartMutinyNotification report)
    {
        if (AllianceNotificationUtils.GetContainer(player)?.GetCachedPlayer(report.leaderUid) is not { } leader)
            return;
        // The time is set on the leader under challenge, whoever started the mutiny. The event is
        // left out when the player started it.
        leader.AllianceMutinyTime = TimerManager.GetServerTimeSeconds();
        if (report.playerUid != player.UniqueId)
            Raise(new AllianceMemberEventArgs(player.NetworkAlliance, AllianceEventType.MutinyStart, player));
    }

    public static void HandleMutinyClaimed(Player player, AllianceMutinyClaimNotification report)
    {
        // Both people must be cached, and the new leader must be in the player's alliance;
        // otherwise no rank is touched.
        if (AllianceNotificationUtils.GetContainer(player) is not { } container
            || container.GetCachedPlayer(report.playerUid) is not { } leader
            || container.GetCachedPlayer(report.leaderUid) is not { } former
            || leader.GetAllianceUid() != player.GetAllianceUid())
            return;
        // The report names the former leader, so no search by rank is needed as in `HandleLeader`.
        MakeLeader(leader, former);
        // A former leader no longer leads the realm through the alliance; the server tells who does.
        if (former.GetHome()?.Capturable == null && SharedTitleUtils.IsRealmLeader(former))
            former.Title = null;
        if (report.playerUid != player.UniqueId)
            Raise(new AllianceMemberEventArgs(player.NetworkAlliance, AllianceEventType.MutinyClaim, leader));
    }

    private static void AnnounceJoin(AllianceContainer container, long playerUid) => container.Alliance.WhenKnown(alliance =>
    {
        // A fetched list is counted, which stays right if the news is repeated. Without one the
        // old number goes up by one: 40 becomes 41.
        alliance.NetworkMemberCount = container.Members.Value?.Count ?? alliance.NetworkMemberCount + 1;
        Raise(new AlliancePlayerUidEventArgs(alliance, AllianceEventType.MemberJoin, playerUid));
    });

    /// <summary>
    /// The event is built by a callback because the alliance is at hand only inside `WhenKnown`.
    /// The member is taken out and the count lowered before that, so listeners see the smaller
    /// alliance.
    /// </summary>
    private static void RemoveMember(Player player, long memberUid, Func<Alliance, AllianceEventArgs> announce)
    {
        if (AllianceNotificationUtils.GetContainer(player) is not { } container)
            return;
        AllianceNotificationUtils.RemoveAllianceMember(memberUid, container);
        // A rally this member leads that is already on its way stays in the cache and is only
        // marked. If there is no such rally, nothing is assigned.
        player.Controller?.GetRallyCache()?.GetDeployedRally(memberUid)?.HasLeaderLeft = true;
        container.Alliance.WhenKnown(alliance => Raise(announce(alliance)));
    }

    private static void MakeLeader(Player leader, Player? previous)
    {
        // If the members were fetched since, they have their new ranks already.
        if (leader == previous)
            return;
        // The new leader gets the rank even if no previous one is found; then nobody is demoted
        // and an error is logged.
        AllianceRank? rank = AllianceRank.GetLeaderRank();
        leader.AllianceRank = rank;
        if (previous != null)
            previous.AllianceRank = AllianceRank.Demote(rank);
        else
            LogUtils.LogError("Failed to find previous leader, state may be inconsistent");
    }

    /// <summary>Somebody's card may be open, or a conversation with them, before the list of members was ever needed.</summary>
    private static Player? FindMember(Player player, long uid) =>
        uid == player.UniqueId ? player
        : AllianceNotificationUtils.GetContainer(player)?.GetCachedPlayer(uid) ?? Player.GetContainer(uid)?.Player.Value;

    private static void Raise(AllianceEventArgs args) => CorePlayerEvents.FireAllianceEvent(args);
}
