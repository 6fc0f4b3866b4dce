/*
 * Adds and removes pacts on the player's own alliance. Both tasks change the local list in
 * OnExecute, before the server answers, and keep what OnRequestFailed needs to take the change
 * back: a flag when adding, the removed entry when ending.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Makes a pact with another alliance: neither attacks the other.</summary>
public sealed class AllianceNapAddTask(Alliance alliance) : BaseTask
{
    private readonly long allianceUid = alliance.GetUniqueId();
    private bool isNew;

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        // An alliance cannot have a pact with itself; any other uid passes, even one that already
        // has a pact.
        if (player.GetAllianceUid() != allianceUid)
            return true;
        LogUtils.LogWarning("Unable to add NAP alliance as it is your current alliance.");
        return false;
    }

    protected override bool OnExecute()
    {
        // True only if this call added the entry. The rollback depends on it, as removing a pact
        // that existed before would lose a valid one.
        isNew = Player.GetCurrentPlayer()!.NetworkAlliance?.AddNapAlliance(
            allianceUid, alliance.Name, alliance.Tag, alliance.RealmUid, alliance.Faction, alliance.Icon) == true;
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.AddNapAlliance).Add(WireWords.AllianceUid, allianceUid).Recoverable().Build();

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (isNew)
            Player.GetCurrentPlayer()?.NetworkAlliance?.RemoveNapAlliance(allianceUid);
    }
}

/// <summary>Ends a pact.</summary>
public sealed class AllianceNapRemoveTask(long allianceUid) : BaseTask
{
    private NapAlliance? ended;

    public override bool Validate() => Player.GetCurrentPlayer()?.NetworkAlliance?.HasNapAlliance(allianceUid) == true;

    protected override bool OnExecute()
    {
        Alliance own = Player.GetCurrentPlayer()!.NetworkAlliance!;
        // Fetched before the removal, since a failure puts this same entry back with its details.
        ended = own.napAlliances.Find(alliance => alliance.Alliance == allianceUid);
        return own.RemoveNapAlliance(allianceUid);
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.RemoveNapAlliance).Add(WireWords.AllianceUid, allianceUid).Recoverable().Build();

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        // The server may not know it because another member has ended it in the same moment.
        if (request.Error != Error.LookupNotFound)
            Player.GetCurrentPlayer()?.NetworkAlliance?.AddNapAlliance(ended!);
    }
}
