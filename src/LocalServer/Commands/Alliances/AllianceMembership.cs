/*
 * Founds alliances and handles joining, leaving, inviting and declining. Creating, joining,
 * leaving and inviting check first, run one game model task, and spread the news only once it has
 * succeeded. Other players are reached through VisitLater, and work that has to wait for the end
 * of the command goes into call.Later. AllianceJoin also holds the rules on invitations, which
 * AllianceDecline and AllianceLookup use as well.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.Commands;

/// <summary>Founds an alliance.</summary>
public sealed class AllianceCreate : PlayerCommand
{
    public override string Path => CommandInterface.Alliance + WireWords.Create;

    public override bool SettlesChallenges(FormParameters parameters) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string tag = call.Parameters.Text(WireWords.AllianceTag);
        string name = call.Parameters.Text(WireWords.AllianceName);
        int icon = call.Parameters.Int(WireWords.AllianceIcon);
        var status = (AllianceStatus)call.Parameters.Int(WireWords.AllianceStatus);
        // The cast above accepts any number, so a status outside the enum is caught only here.
        if (!Enum.IsDefined(status) || !SharedPlayerUtils.GetService<IAllianceService>()!.IsValidIcon(icon))
            return ServerReply.Failure(Error.SecurityLimit, "There is no such status or emblem.");
        // Has to come before the task, since choosing the headquarters below takes the home for
        // granted.
        if (player.GetHomeRealmUid() < 1)
            return ServerReply.Failure(Error.SecurityLimit, "The player has no home yet.");
        if (RealmClosing.IsLeaving(player))
            return ServerReply.Failure(Error.TeleportInProgress, "The alliance would stay behind when the home arrives.");
        // Refuses by throwing, so there is no result to look at. No alliance of one's own is
        // passed, as there is none yet whose name could be left out.
        AllianceNames.Check(call, name, tag);
        RealmMap map = call.World.OpenMap(call.Store);
        // The ids and the place of the headquarters are supplied by a delegate, so they are not
        // worked out before Grant asks for them.
        ServerReply reply = Grant(new AllianceCreateTask(tag, name, status, icon), () => new JsonData
        {
            [WireWords.Uid] = GameWorld.NextId(call.Store),
            [WireWords.ChannelUid] = GameWorld.NextId(call.Store),
            [WireWords.Headquarters] =
                Headquarters.Choose(call.Store, map, player.GetHomeRealmUid(), player.GetHome()!.X, player.GetHome()!.Y),
        });
        if (reply.IsSuccess)
        {
            // The task has set NetworkAlliance by now; before its success this would still be
            // empty.
            player.NetworkAlliance!.CreatedTime = call.Store.Now;
            AllianceNews.Tell(call.Store, player, NotificationSource.Create, Report.By(player));
            // The alliance is entered as owner by its negated uid, for example -57 for alliance
            // 57, which keeps it apart from the positive uids.
            foreach (TerritoryNode node in player.NetworkAlliance.nodes)
                map.PutNode(new Place(node.UniqueId, player.GetHomeRealmUid(), node.X, node.Y, -player.GetAllianceUid()));
            // The reply need not hold a place for the headquarters; the territory is counted only
            // where there is one.
            if (reply.Data[WireWords.Headquarters] is { IsObject: true } place)
                place[WireWords.Territory] = NodeGround.Count(call.Store, player.GetHomeRealmUid(), place);
            Neighbours.Welcome(call.Store, player.NetworkAlliance, player);
            AllianceWithdrawApplication.Withdraw(call, player);
        }

        return reply;
    }
}

/// <summary>Takes the player into an alliance that is open or has invited them.</summary>
public sealed class AllianceJoin : PlayerCommand
{
    /// <summary>
    /// Each time the members are told, in their chat and their log, which have room for a hundred lines. So often a player may come within
    /// an hour.
    /// </summary>
    private const int MostWelcomes = 5;

    /// <summary>
    /// Only these results have an error of their own; for all others Check falls back to
    /// SecurityLimit. A player without an invitation is told the same as for a closed alliance.
    /// </summary>
    private static readonly Dictionary<AllianceJoinTask.ValidationResult, Error> refusals = new()
    {
        // Its last member has left while the player was looking at it.
        [AllianceJoinTask.ValidationResult.AllianceInvalid] = Error.AllianceClosed,
        [AllianceJoinTask.ValidationResult.AllianceClosed] = Error.AllianceClosed,
        [AllianceJoinTask.ValidationResult.NotInvited] = Error.AllianceClosed,
        [AllianceJoinTask.ValidationResult.MaxMembers] = Error.AllianceFull,
    };

    public override string Path => CommandInterface.Alliance + WireWords.Join;

    /// <summary>
    /// An invitation counts if it names the caller, was not declined and is not too old. A missing
    /// document or list gives null, which the final comparison turns into false.
    /// </summary>
    public static bool IsInvited(CommandCall call, long alliance) =>
        call.Store.Documents.Read(AllianceRegister.Kind, alliance)?["invites"]?.Items.Any(json =>
            (long)json!["target"] == call.Player && json["decline_ts"].GetLong(warn: false) <= 0
            && !IsTooOld(call, json)) == true;

    /// <summary>An alliance as it stands to the player; null when there is none.</summary>
    internal static Alliance? Find(CommandCall call, long uid)
    {
        // Described as to a member, though the player is none yet. InvitedPlayer is filled in
        // afterwards because it depends on who is asking.
        Alliance? alliance = AllianceRegister.Read(AllianceRegister.Describe(call.Store, uid, isMember: true));
        if (alliance != null)
            alliance.InvitedPlayer = IsInvited(call, uid);
        return alliance;
    }

    /// <summary>Refuses whoever cannot join.</summary>
    /// <param name="player">Who wants to.</param>
    /// <param name="alliance">Where to.</param>
    /// <param name="needsInvite">False to learn whether an invitation would do.</param>
    internal static void Check(Player player, Alliance? alliance, bool needsInvite = true)
    {
        // Throws on refusal and returns nothing otherwise, so callers may go on as if the alliance
        // exists.
        AllianceJoinTask.ValidationResult judgement = AllianceJoinTask.Validation(alliance, needsInvite);
        if (judgement != AllianceJoinTask.ValidationResult.Success)
            throw new RefusedException(refusals.GetValueOrDefault(judgement, Error.SecurityLimit), $"The player cannot join: {judgement}.");
        // An invitation lifts the level limit. Without one, a minimum of 10 turns away level 9 and
        // takes level 10.
        if (!alliance!.InvitedPlayer && player.GetHomeLevel() < alliance.MinCoreLevel)
            throw new RefusedException(Error.AllianceClosed, $"The alliance takes players from level {alliance.MinCoreLevel} on.");
    }

    public override bool SettlesChallenges(FormParameters parameters) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long uid = call.Parameters.Long(WireWords.AllianceUid);
        Alliance? alliance = Find(call, uid);
        // Comes before the limits below, so a player who cannot join anyway does not use up any of
        // the day's joins.
        Check(player, alliance);
        // Neighbours come and go as the server wants.
        if (!Neighbours.IsNeighbour(call.Player)
            && (AllianceNews.CountDeeds(call, uid, NotificationSource.Join, CommonTimeUtils.SecondsPerHour) >= MostWelcomes
                || DailyAllowance.Joins.Use(call.Store, player) < 0))
            return ServerReply.Failure(Error.AllianceJoinFloodLimit, "The player has come and gone too often lately.");
        ServerReply reply = Grant(new AllianceJoinTask(alliance), () => new JsonData { [WireWords.Alliance] = Open(call, uid) });
        if (!reply.IsSuccess)
            return reply;
        // The server's own record has been read from it by now.
        AllianceWords.Translate(call.Store, call.World.Design, reply.Data[WireWords.Alliance]!, call.Player);
        AllianceNews.Tell(call.Store, player, NotificationSource.Join, Report.By(player));
        ChatRooms.Announce(call.Store, call.World.Design, player, new JsonData
        {
            [Source] = "join", [PlayerUid] = player.UniqueId, [PlayerName] = player.GetDisplayName(),
        });
        SmallTalk.Greet(call.Store, player, player.NetworkAlliance!);
        if (Neighbours.IsNeighbour(call.Player))
            Neighbours.AnswerOpen(call.Store, player);
        // Where nobody played before, there is something for the first one to open.
        if (alliance!.Channel < 1)
            Spoils.Inspire(call.Store, player);
        AllianceWithdrawApplication.Withdraw(call, player);
        // Read now and kept for the delegate below, which runs later and should not depend on the
        // player object.
        long joined = player.GetAllianceUid();
        call.Later.Add(() =>
        {
            NeighbourRequests.Expect(call.World, call.Store, joined);
            if (!Neighbours.IsNeighbour(call.Player))
                NeighbourRallies.Greet(call.World, call.Store, call.Player);
        });
        return reply;
    }

    /// <summary>The alliance as its new member gets it.</summary>
    private static JsonData Open(CommandCall call, long uid)
    {
        // Never null here, because Check has refused a missing alliance before the task was made.
        JsonData alliance = AllianceRegister.Describe(call.Store, uid, isMember: true)!;
        // Has to happen before the description is handed over, so that the new member receives the
        // alliance with its channel.
        AllianceRegister.OpenChannel(call.Store, call.World.Design, alliance, call.Player);
        return alliance;
    }

    /// <summary>
    /// An invitation exactly as old as the timeout still holds: with a timeout of 3,600 seconds, an
    /// age of 3,600 is valid and 3,601 is not.
    /// </summary>
    private static bool IsTooOld(CommandCall call, JsonData invite) =>
        call.Store.Now - invite["created_ts"].GetLong(warn: false) > ServerConfigKeys.AllianceInviteTimeout.Read(call.World.Design.Config);
}

/// <summary>Takes the player out of the alliance.</summary>
public sealed class AllianceLeave() : AllianceCommand(CommandInterface.Alliance + WireWords.Leave)
{
    public override bool SettlesChallenges(FormParameters parameters) => true;

    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        var departure = new Departure(call, player, alliance);
        // Ends the command before any march, member list or alliance has been changed.
        if (departure.Refusal is { } refusal)
            return refusal;
        // Prepared while the player is still a member, but carried out only through call.Later and
        // only if leaving succeeds.
        Action sendHome = RallyErrand.Leave(call, player, isSentAway: false);
        // The rules ask who is left. Who comes later would be missing in a list that is kept.
        AllianceContainer known = SharedAllianceUtils.GetAllianceContainer(alliance.GetUniqueId())!;
        // Holds for the task alone. The list includes the leaving player, and it is cleared right
        // after Grant, before the result is checked, so a failed task leaves no outdated list
        // behind.
        known.SetMembers([player, .. departure.Others]);
        var outside = new MarchesOutside(call, player);
        // Without others nobody remains in the alliance, and this step is left out.
        if (departure.Others.Length > 0)
            outside.LeaveGround();
        ServerReply reply = Grant(new AllianceLeaveTask());
        known.SetMembers(null);
        if (!reply.IsSuccess)
            return reply;
        // The object was made before the task, while the player still belonged to the alliance,
        // and is settled only now that they have left.
        outside.Settle();
        call.Later.Add(sendHome);
        departure.Complete();
        return reply;
    }
}

/// <summary>Asks another player to join.</summary>
public sealed class AllianceInvitePlayer() : AllianceCommand(CommandInterface.Alliance + WireWords.Invite)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        long uid = call.Parameters.Long(WireWords.TargetUid);
        JsonData document = Known(call.Store.Documents.Read(WireWords.Player, uid), "acquaintance");
        Player target = call.World.OpenMap(call.Store).ReadPlayer(uid)!;
        // An old invitation is none.
        alliance.invites.RemoveAll(invite => invite.IsExpired());
        if (target.GetAllianceUid() == alliance.GetUniqueId())
            return ServerReply.Failure(Error.TargetIsAlly, "The player has joined in this moment.");
        // Works only because expired invitations were removed above; otherwise an old one would
        // block a new one.
        if (alliance.GetInvite(target) != null)
            return ServerReply.Failure(Error.AllianceAlreadyInvited, "The player has been invited already.");
        ServerReply reply = Do(new AllianceInviteTask(target, alliance));
        if (!reply.IsSuccess)
            return reply;
        AllianceNews.Tell(
            call.Store, player, NotificationSource.Invite, Report.By(player).Add(TargetUid, uid).Add(TargetName, target.Name));
        // AllianceDecline looks for this false in the notification to tell an open invitation from
        // an answered one.
        Report invitation = About(player, alliance).Add(Responded, false);
        // A neighbour gets the invitation through Neighbours with their stored document; other
        // players find it in their inbox after a visit.
        if (Neighbours.IsNeighbour(uid))
            Neighbours.Invite(call.Store, alliance.GetUniqueId(), document);
        else
            call.VisitLater(uid, one => TellPrivately(call, one, NotificationSource.Invite, invitation));
        return reply;
    }
}

/// <summary>Turns an invitation down.</summary>
public sealed class AllianceDecline : PlayerCommand
{
    public override string Path => CommandInterface.Alliance + WireWords.Decline;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long uid = call.Parameters.Long(WireWords.AllianceUid);
        // The first member is enough to tell the alliance. If the invitation no longer counts or
        // the alliance has no members, the player's own inbox decides whether there is still
        // something to decline.
        if (AllianceJoin.IsInvited(call, uid) && AllianceRegister.ListMembers(call.Store, uid) is [var member, ..])
        {
            Report report = Report.By(player);
            call.VisitLater(member, one => AllianceNews.Tell(call.Store, one, NotificationSource.DeclineInvite, report));
        }
        else if (player.GetInviteNotification(uid)?.ParseBoolean(Responded) != false)
        {
            // Reached if the inbox holds no invitation from this alliance or one already answered,
            // since both null and true differ from false.
            return OutOfStep("The player has not been invited.");
        }

        // Where the alliance is no more, nobody hears of the answer, but the inbox must not go on asking.
        return Grant(new AllianceInviteDeclineTask(uid));
    }
}
