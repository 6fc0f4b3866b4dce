/*
 * Adds the deeds of joining, leaving and ranking to the table that Do looks up by name; the
 * constructor calls AddMembership once the table exists. Each deed gets one text, in most cases a
 * number that is parsed as a long, and answers with text. Tasks go through Run, which lets the
 * game settle and then waits for the server's agreement. Know and Meet turn a number into the
 * loaded alliance or player that a task takes.
 */
namespace Solvane.Tests.EndToEnd;

/// <content>Who belongs to an alliance, and as what.</content>
internal sealed partial class AllyDeeds
{
    private static AllianceContainer OwnAlliance => SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!;

    private void AddMembership()
    {
        deeds["found"] = tag => Found(tag);
        deeds["leave"] = _ => Leave();
        deeds["apply"] = uid => Run(new AllianceApplyTask(Know(long.Parse(uid))));
        deeds["withdraw"] = uid => Run(new AllianceWithdrawTask(Know(long.Parse(uid))));
        deeds["turn-away"] = uid => Run(new AllianceApplicationDeclineTask(Player.NetworkAlliance!.GetOpenApplication(long.Parse(uid))!));
        deeds["invite"] = uid => Run(new AllianceInviteTask(Meet(long.Parse(uid)), Player.NetworkAlliance));
        deeds["decline"] = uid => Run(new AllianceInviteDeclineTask(long.Parse(uid)));
        deeds["promote"] = uid => Edit(AllianceMemberActionType.Promote, uid);
        deeds["demote"] = uid => Edit(AllianceMemberActionType.Demote, uid);
        deeds["crown"] = uid => Edit(AllianceMemberActionType.AssignLeader, uid);
        deeds["break"] = uid => Run(new AllianceNapRemoveTask(long.Parse(uid)));
        deeds["restart"] = _ => Restart();
        // Look lets a moment pass before it reads, and a player without a rank answers with an
        // empty text.
        deeds["rank"] = _ => Look(() => Player.AllianceRank?.subtype ?? "");
        deeds["title"] = _ => Look(() => Player.Title?.subtype ?? "");
        deeds["befriend"] = uid => Run(new AllianceNapAddTask(Know(long.Parse(uid))));
    }

    private string Found(string tag)
    {
        Run(new AllianceCreateTask(tag, "Road " + tag, AllianceStatus.InviteOnly, 2));
        // Listen needs the new alliance's channel, so it comes after Run, which returns only when
        // the server has agreed.
        Listen();
        // The number is what join, apply and visit take in another game.
        return Player.GetAllianceUid().ToString();
    }

    private string Leave()
    {
        game.Until(() => OwnAlliance.LookupMembers() != null);
        return Run(new AllianceLeaveTask());
    }

    /// <summary>The player comes back, and has not looked at the alliance yet.</summary>
    private string Restart()
    {
        game.Restart();
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        // Sleep calls Listen at this point if there is an alliance; here neither the channel is
        // subscribed nor the member list awaited.
        return "";
    }

    private string Edit(AllianceMemberActionType action, string uid)
    {
        // The task takes the member as the alliance's cache holds them, so the second lookup
        // relies on this wait.
        game.Until(() => OwnAlliance.GetCachedPlayer(long.Parse(uid)) != null);
        return Run(new AllianceEditMemberTaskSLV(action, OwnAlliance.GetCachedPlayer(long.Parse(uid))!));
    }

    private Alliance Know(long uid)
    {
        AllianceContainer container = SharedAllianceUtils.GetAllianceContainer(uid)!;
        game.Until(() => container.LookupAlliance() != null);
        return container.Alliance.Value!;
    }

    public Player Meet(long uid)
    {
        PlayerContainer container = Player.GetContainer(uid)!;
        game.Until(() => container.Player.Lookup() != null);
        return container.Player.Value!;
    }
}
