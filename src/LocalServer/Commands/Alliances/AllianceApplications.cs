/*
 * Handles requests to join an alliance from both ends: a player asks or takes the request back,
 * and a member turns it down. Whoever asks is not a member, so news of it is told during a visit
 * to the first member listed for the alliance, while a declining member tells it directly. A
 * declined application can remain in the alliance's list, where AllianceApply reads it to hold off
 * the next try.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Asks for an invitation.</summary>
public sealed class AllianceApply : PlayerCommand
{
    /// <summary>How long a player who was turned away has to wait before another try.</summary>
    private const int PauseSeconds = CommonTimeUtils.SecondsPerHour;

    public override string Path => CommandInterface.Alliance + WireWords.Apply;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long uid = call.Parameters.Long(WireWords.AllianceUid);
        Alliance? alliance = AllianceJoin.Find(call, uid);
        AllianceJoin.Check(player, alliance, needsInvite: false);
        AllianceApplication? last = alliance!.applications.Find(one => one.Sender == player.UniqueId);
        // Only an open application blocks outright; a declined one falls through to the pause
        // below, and null means that there is nothing to wait for.
        if (last is { Declined: false })
            return OutOfStep("The player waits for an answer already.");
        // The pause runs from the creation of the earlier application. One created at second
        // 10,000 blocks until 13,599, and at 13,600 the difference is 3,600, which is no longer
        // below the limit.
        if (last != null && call.Store.Now - last.CreatedTime < PauseSeconds)
            return ServerReply.Failure(Error.AllianceJoinFloodLimit, "The alliance has been asked lately.");
        // Stands after the other checks, so that a try refused by them uses up none of the day's
        // allowance. Neighbours skip the allowance altogether, as the second operand is not
        // evaluated for them.
        if (!Neighbours.IsNeighbour(call.Player) && DailyAllowance.Applications.Use(call.Store, player) < 0)
            return ServerReply.Failure(Error.AllianceJoinFloodLimit, "The player has asked for enough invitations today.");
        ServerReply reply = Grant(new AllianceApplyTask(alliance));
        if (!reply.IsSuccess)
            return reply;
        var application = new AllianceApplication { Sender = player.UniqueId, CreatedTime = call.Store.Now, Language = player.Language };
        // Taking the first entry requires that the alliance has at least one member.
        call.VisitLater(AllianceRegister.ListMembers(call.Store, uid)[0], member =>
        {
            // The declined application is withdrawn before the new one is announced, so that
            // members do not end up with two from the same sender.
            if (last != null)
                AllianceNews.TellApplication(call, member, WireWords.AllianceApplicationWithdraw, last);
            AllianceNews.TellApplication(call, member, WireWords.AllianceApplication, application);
        });
        Neighbours.Judge(call.Store, uid, player);
        return reply;
    }
}

/// <summary>No longer wants to join.</summary>
public sealed class AllianceWithdrawApplication : PlayerCommand
{
    public override string Path => CommandInterface.Alliance + WireWords.WithdrawApplication;

    /// <summary>Takes back what the player has asked of alliances.</summary>
    /// <param name="call">The player's command.</param>
    /// <param name="player">Who needs no alliance any more.</param>
    /// <param name="alliance">Only this one; 0 for all.</param>
    internal static int Withdraw(CommandCall call, Player player, long alliance = 0)
    {
        List<long> asked = AllianceRegister.FindAsked(call.Store, player.UniqueId);
        // With 0 nothing is removed and every alliance asked stays in the list; with a number only
        // that alliance is left, or none if it was not asked.
        asked.RemoveAll(one => alliance > 0 && one != alliance);
        foreach (long uid in asked)
        {
            call.VisitLater(AllianceRegister.ListMembers(call.Store, uid)[0], member =>
            {
                // Looked up again during the visit, since the application may have been answered
                // by then; in that case nothing is told.
                if (member.NetworkAlliance?.GetOpenApplication(player.UniqueId) is { } application)
                    AllianceNews.TellApplication(call, member, WireWords.AllianceApplicationWithdraw, application);
            });
        }

        // Counts the alliances for which a visit was requested, not the withdrawals that were
        // told.
        return asked.Count;
    }

    /// <summary>
    /// Withdraw reads 0 as all alliances, so the number is raised to at least 1: a request with 0
    /// or less looks for alliance 1 instead of taking back everything.
    /// </summary>
    protected override ServerReply Handle(CommandCall call, Player player) =>
        Withdraw(call, player, Math.Max(1, call.Parameters.Long(WireWords.AllianceUid))) > 0
            ? ServerReply.Success()
            : OutOfStep("The player waits for no answer there.");
}

/// <summary>Turns somebody away who wants to join.</summary>
public sealed class AllianceDeclineApplication() : AllianceCommand(CommandInterface.Alliance + WireWords.DeclineApplication)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        if (alliance.GetOpenApplication(call.Parameters.Long(WireWords.TargetUid)) is not { } application)
            return OutOfStep("Somebody has answered already.");
        ServerReply reply = Grant(new AllianceApplicationDeclineTask(application));
        if (!reply.IsSuccess)
            return reply;
        // The news carries a fresh application with just the sender and who declined, not the one
        // that was found.
        AllianceNews.TellApplication(
            call, player, WireWords.AllianceApplicationDecline,
            new AllianceApplication { Sender = application.Sender, DeclinedBy = player.UniqueId });
        Report answer = About(player, alliance);
        // The applicant is another player, so their private message waits for a visit to them; the
        // report is built beforehand from the member and the alliance at hand.
        call.VisitLater(application.Sender, one => TellPrivately(call, one, NotificationSource.DeclineInvite, answer));
        return reply;
    }
}
