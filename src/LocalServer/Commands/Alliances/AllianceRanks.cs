using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.Commands;

/// <summary>Sends a member away.</summary>
public sealed class AllianceKick() : AllianceCommand(CommandInterface.Alliance + WireWords.Kick)
{
    public override bool SettlesChallenges(FormParameters parameters) => true;

    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        Player target = FindMember(call, player);
        Report report = Report.By(player).Add(TargetUid, target.UniqueId).Add(TargetName, target.Name);
        // The task forgets them too, but only here: the player's client does not know what others build.
        AllianceNews.DropRequests(call.Store, player, target.UniqueId);
        ServerReply reply = Grant(new AllianceEditMemberTaskSLV(AllianceMemberActionType.Kick, target));
        if (!reply.IsSuccess)
            return reply;
        AllianceNews.Tell(call.Store, player, NotificationSource.Kick, report, except: target.UniqueId);
        ChatRooms.Announce(call.Store, call.World.Design, player, new JsonData
        {
            [Source] = "kick", [PlayerName] = player.GetDisplayName(), [TargetName] = target.GetDisplayName(),
        });
        call.VisitLater(target.UniqueId, one =>
        {
            call.Later.Add(RallyErrand.Leave(call, one, isSentAway: true));
            Spoils.Share(call, one, ChallengePrizes.GrantParting(call.Store, one));
            var outside = new MarchesOutside(call, one);
            outside.LeaveGround();
            TellPrivately(call, one, NotificationSource.Kick, About(player, alliance));
            outside.Settle();
        });
        return reply;
    }
}

/// <summary>Gives a member another rank. Everyone hears of it from the alliance, and the member in private too.</summary>
public abstract class AllianceRankCommand(string verb) : AllianceCommand(CommandInterface.Alliance + verb)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        Player target = FindMember(call, player);
        (AllianceMemberActionType action, AllianceRank? rank) = Choose(call, target);
        // Two who promote a member in the same moment mean one rank, not two.
        if (call.Parameters.Has(WireWords.RankSubtype) && call.Parameters.Text(WireWords.RankSubtype) != rank?.subtype)
            return OutOfStep("The member has another rank by now.");
        NotificationSource source = action is AllianceMemberActionType.Promote or AllianceMemberActionType.PromoteByRank
            ? NotificationSource.Promote
            : NotificationSource.Demote;
        if (FindFlood(call, player, source) is { } flood)
            return flood;
        ServerReply reply = Grant(new AllianceEditMemberTask(action, target, rank?.subtype));
        if (!reply.IsSuccess)
            return reply;
        Report report = Report.By(player).Add(TargetUid, target.UniqueId).Add(TargetName, target.Name).Add(NewRank, rank!.subtype);
        Report letter = About(player, alliance).Add(NewRank, rank.subtype);
        call.VisitLater(target.UniqueId, one =>
        {
            AllianceNews.Tell(call.Store, one, source, report);
            TellPrivately(call, one, source, letter);
        });
        return reply;
    }

    /// <summary>What happens to the member, and the rank that they will have.</summary>
    protected abstract (AllianceMemberActionType Action, AllianceRank? Rank) Choose(CommandCall call, Player target);
}

public sealed class AlliancePromote() : AllianceRankCommand(WireWords.Promote)
{
    protected override (AllianceMemberActionType Action, AllianceRank? Rank) Choose(CommandCall call, Player target) =>
        (AllianceMemberActionType.Promote, AllianceRank.Promote(target.AllianceRank));
}

public sealed class AllianceDemote() : AllianceRankCommand(WireWords.Demote)
{
    protected override (AllianceMemberActionType Action, AllianceRank? Rank) Choose(CommandCall call, Player target) =>
        (AllianceMemberActionType.Demote, AllianceRank.Demote(target.AllianceRank));
}

/// <summary>Gives a member a certain rank, which may be a higher or a lower one.</summary>
public sealed class AlliancePromoteRank() : AllianceRankCommand(WireWords.PromoteRank)
{
    protected override (AllianceMemberActionType Action, AllianceRank? Rank) Choose(CommandCall call, Player target)
    {
        string subtype = call.Parameters.Text(WireWords.RankSubtype);
        AllianceRank rank = Known((AllianceRank?)MoldManager.Get()?.FindMold<AllianceRankMold>(subtype), "rank");
        return (
            rank.Position > target.AllianceRank?.Position ? AllianceMemberActionType.PromoteByRank : AllianceMemberActionType.DemoteByRank,
            rank);
    }
}

/// <summary>Hands the lead over.</summary>
public sealed class AllianceChangeLeader() : AllianceCommand(CommandInterface.Alliance + WireWords.ChangeLeader)
{
    /// <summary>Whether it is done for a leader who has not been here for long. Everyone then reads why, the leader too.</summary>
    internal bool IsLeaderAway { get; init; }

    /// <summary>Lets the visited member lead the alliance.</summary>
    internal static void Appoint(CommandCall call, Player member, Report report)
    {
        member.AllianceRank = AllianceRank.GetLeaderRank();
        report.Add(AllianceName, member.NetworkAlliance!.Name);
        TellPrivately(call, member, NotificationSource.Leader, report);
        AllianceNews.Tell(
            call.Store, member, NotificationSource.Leader, report.Add(TargetUid, member.UniqueId).Add(TargetName, member.Name));
    }

    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        Player target = FindMember(call, player);
        if (FindFlood(call, player, NotificationSource.Leader) is { } flood)
            return flood;
        Title? title = player.Title;
        ServerReply reply = Grant(new AllianceEditMemberTaskSLV(AllianceMemberActionType.AssignLeader, target));
        if (!reply.IsSuccess)
            return reply;
        player.AllianceRank = AllianceRank.Demote(AllianceRank.GetLeaderRank());
        Report report = Report.By(player);
        if (IsLeaderAway)
        {
            report = new Report().Add(LeaderName, player.Name);
            TellPrivately(
                call, player, NotificationSource.Demote,
                About(target, alliance).Add(NewRank, player.AllianceRank!.subtype).Add(LeaderName, player.Name));
        }

        Action<Player>? giveTitle = title != null && player.Title == null ? LayDownTitle(call, player, alliance, title) : null;
        call.VisitLater(target.UniqueId, one =>
        {
            giveTitle?.Invoke(one);
            Appoint(call, one, report);
            // Whoever has led the others from another realm had no title to hand over.
            if (Throne.FindCapital(call.World.OpenMap(call.Store), one) is { } capital)
                call.Later.Add(() => Throne.Pass(Happening.Now(call), one.UniqueId, one.GetRealmUid(), capital));
        });
        // Neighbours leave the lead to players: whoever is still here on the next day has it back.
        if (Neighbours.IsNeighbour(target.UniqueId) && !Neighbours.IsNeighbour(player.UniqueId))
            NeighbourPlans.Add(call.Store, target.UniqueId, (int)CommonTimeUtils.SecondsPerDay, WireWords.ChangeLeader,
                $"{WireWords.TargetUid}={player.UniqueId}");
        return reply;
    }

    /// <summary>The title of the realm's ruler has gone with the lead.</summary>
    /// <returns>Gives it to the next leader, while they are visited.</returns>
    private static Action<Player> LayDownTitle(CommandCall call, Player former, Alliance alliance, Title title)
    {
        Report letter = new Report().Add(AllianceUid, alliance.GetUniqueId())
            .Add(AllianceName, alliance.Name).Add(TitleSubtype, title.subtype);
        LetRealmKnow(former, ChatRooms.TitleRevoked);
        return next =>
        {
            Inbox.Tell(call.Store, next, NotificationType.Misc, NotificationSource.TitleGranted, letter);
            LetRealmKnow(next, ChatRooms.TitleGranted);
        };

        void LetRealmKnow(Player holder, string news) => ChatRooms.Announce(
            call.Store, call.World.Design, ChatRooms.OfRealm(holder.GetRealmUid()), holder,
            ChatRooms.DescribeTitle(news, holder, title.subtype, (alliance.GetUniqueId(), alliance.Name, alliance.Tag)));
    }
}
