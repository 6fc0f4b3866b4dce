/*
 * Leaves the dismissal to the server and changes no troops here; Validate keeps out the null city
 * on which CreateNetCommand would fail.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Sends an ally's troops home that are stationed here.</summary>
public sealed class DismissStationedUnitsTask(City? city, long targetPlayerId) : AnsweredTask
{
    public override bool Validate() => city != null;

    protected override NetCommand CreateNetCommand() => TaskCommand.City(WireWords.Dismiss)
        .Uid(WireWords.CityUid, city!.UniqueIdObject)
        .Add(WireWords.TargetUid, targetPlayerId)
        .Recoverable()
        .Build();
}
