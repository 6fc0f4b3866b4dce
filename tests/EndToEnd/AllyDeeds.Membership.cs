/*
 * Gives tests a word for each step of alliance life, and for blocking and renaming. AddMembership
 * enters the words into the table of deeds, where each takes one string, often an id, and turns it
 * into a task for the game to run. The helpers below first run the game until the alliance, player
 * or member that a task needs has been loaded.
 */
namespace Solvane.Tests.EndToEnd;

/// <content>Who belongs to an alliance, and as what.</content>
internal sealed partial class AllyDeeds
{
    /// <summary>
    /// Looked up anew at each use, so it follows the player into another alliance. It may only be
    /// used while there is one.
    /// </summary>
    private static AllianceContainer OwnAlliance => SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!;

    private void AddMembership()
    {
        deeds["found"] = tag => Found(tag);
        deeds["leave"] = _ => Leave();
        deeds["apply"] = uid => Run(new AllianceApplyTask(Know(long.Parse(uid))));
        deeds["withdraw"] = uid => Run(new AllianceWithdrawTask(Know(long.Parse(uid))));
        deeds["turn-away"] = uid => Run(new AllianceApplicationDeclineTask(Player.NetworkAlliance!.GetOpenApplication(long.Parse(uid))!));
        // Here the id is a player's, whereas apply, withdraw and befriend take an alliance's.
        deeds["invite"] = uid => Run(new AllianceInviteTask(Meet(long.Parse(uid)), Player.NetworkAlliance));
        deeds["decline"] = uid => Run(new AllianceInviteDeclineTask(long.Parse(uid)));
        deeds["promote"] = uid => Edit(AllianceMemberActionType.Promote, uid);
        deeds["demote"] = uid => Edit(AllianceMemberActionType.Demote, uid);
        deeds["crown"] = uid => Edit(AllianceMemberActionType.AssignLeader, uid);
        deeds["befriend"] = uid => Run(new AllianceNapAddTask(Know(long.Parse(uid))));
        deeds["break"] = uid => Run(new AllianceNapRemoveTask(long.Parse(uid)));
        deeds["block"] = uid => Run(new PlayerBlockTask(long.Parse(uid), Meet(long.Parse(uid)).Name, 1));
        deeds["unblock"] = uid => Run(new PlayerUnblockTask(long.Parse(uid)));
        deeds["rename"] = name => Run(new PlayerRenameTask(name, ActionLocation.Inventory));
        deeds["ask"] = item => Run(new RequestItemHelpTaskSLV(item));
    }

    /// <summary>
    /// Returns the new alliance's id instead of the task's answer, so that a test can pass it on to
    /// another game.
    /// </summary>
    private string Found(string tag)
    {
        Run(new AllianceCreateTask(tag, "Road " + tag, AllianceStatus.InviteOnly, 2));
        Listen();
        return Player.GetAllianceUid().ToString();
    }

    private string Leave()
    {
        game.Until(() => OwnAlliance.LookupMembers() != null);
        return Run(new AllianceLeaveTask());
    }

    /// <summary>
    /// The task wants the member and not just the id, so the wait ends only when that member is
    /// cached.
    /// </summary>
    private string Edit(AllianceMemberActionType action, string uid)
    {
        game.Until(() => OwnAlliance.GetCachedPlayer(long.Parse(uid)) != null);
        return Run(new AllianceEditMemberTaskSLV(action, OwnAlliance.GetCachedPlayer(long.Parse(uid))!));
    }

    /// <summary>
    /// The container is there before its content; the value is read only after the lookup has
    /// brought it.
    /// </summary>
    private Alliance Know(long uid)
    {
        AllianceContainer container = SharedAllianceUtils.GetAllianceContainer(uid)!;
        game.Until(() => container.LookupAlliance() != null);
        return container.Alliance.Value!;
    }

    private Player Meet(long uid)
    {
        PlayerContainer container = Player.GetContainer(uid)!;
        game.Until(() => container.Player.Lookup() != null);
        return container.Player.Value!;
    }
}
