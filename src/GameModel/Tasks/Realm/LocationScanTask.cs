/*
 * Asks the server for locations of the given subtypes and answers with the list from the reply,
 * provided that the home has the scanning structure and the player's scan range is at least 1.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Looks for locations of certain kinds as far as the player's station can see.</summary>
public sealed class LocationScanTask(IReadOnlyList<string>? locationSubtypes) : QueryTask<IReadOnlyList<Location>>
{
    public EventSlot<IReadOnlyList<Location>?> OnLocationsReceived => Answered;

    protected override bool ForgetsHandlers => true;

    public override bool Validate()
    {
        // A null or empty list of subtypes is refused here, which is why CreateNetCommand can use
        // it unchecked.
        if (Player.GetCurrentPlayer() is not { } player || locationSubtypes is not { Count: > 0 }
            || SharedPlayerUtils.GetServiceNoErrors<IStructureService>()?.GetScanningStructureSubtype() is not { } scanner
            || player.GetHome()?.GetStructureByBuildingSubtype(scanner) == null)
            return false;
        if (player.GetStatValue("scan_range") >= 1)
            return true;
        LogUtils.LogError("Your 'scan_range' Stat is too low to scan Locations");
        return false;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.Scan).AddEach(WireWords.LocationSubtypes, locationSubtypes!).Build();

    /// <summary>
    /// Answer runs even when GetList gives null, so handlers must accept null.
    /// </summary>
    protected override void Read(JsonData? data) => Answer(this.GetList<Location, LocationMold>(data.Get(LinkWords.Result)));
}
