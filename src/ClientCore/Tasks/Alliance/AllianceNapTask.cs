/*
 * Two tasks add and remove a pact between the current player's alliance and another one. Each
 * checks in Validate, changes the local alliance in OnExecute, and names the other alliance to the
 * server by its uid alone. OnExecute uses the current player without a test, so Validate must have
 * passed before it.
 */
namespace Solvane.ClientCore.Tasks;

/// <summary>Makes a pact with another alliance: neither attacks the other.</summary>
public sealed class AllianceNapAddTask(Alliance alliance) : BaseTask
{
    private readonly long allianceUid = alliance.GetUniqueId();

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        if (player.GetAllianceUid() != allianceUid)
            return true;
        // Only this refusal is logged; a missing player is refused silently.
        LogUtils.LogWarning("Unable to add NAP alliance as it is your current alliance.");
        return false;
    }

    protected override bool OnExecute()
    {
        Player.GetCurrentPlayer()!.NetworkAlliance?.AddNapAlliance(
            allianceUid, alliance.Name, alliance.Tag, alliance.RealmUid, alliance.Faction, alliance.Icon);
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.AddNapAlliance).Add(WireWords.AllianceUid, allianceUid).Build();
}

/// <summary>Ends a pact.</summary>
public sealed class AllianceNapRemoveTask(long allianceUid) : BaseTask
{
    /// <summary>
    /// A missing player or alliance gives null, which does not equal true, so the task is refused;
    /// OnExecute relies on that when it uses both unchecked.
    /// </summary>
    public override bool Validate() => Player.GetCurrentPlayer()?.NetworkAlliance?.HasNapAlliance(allianceUid) == true;

    protected override bool OnExecute() => Player.GetCurrentPlayer()!.NetworkAlliance!.RemoveNapAlliance(allianceUid);

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.RemoveNapAlliance).Add(WireWords.AllianceUid, allianceUid).Build();
}
