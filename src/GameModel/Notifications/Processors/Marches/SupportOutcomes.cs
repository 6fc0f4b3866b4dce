/*
 * Keeps both ends of an assist or a delivery between allies up to date. For the sender, an
 * arriving assist becomes a StationedUnits record, which HandleStationReturning later exchanges
 * for a march home. For the receiver, the troops are stationed in the city and taken out again
 * when they depart. A delivery empties the sender's march and fills the receiver's currencies.
 * Events are raised after the model has changed.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>Troops and goods that allies send each other.</summary>
internal static class SupportOutcomes
{
    /// <summary>
    /// The record is built from the report and not from the march, so the troops are known as
    /// stationed even if the march is not found; in that case no event is raised.
    /// </summary>
    public static void HandleInteractAssist(Player player, TargetMarchNotification report)
    {
        StationedUnits station = StationedUnits.Create(
            report.destinationX,
            report.destinationY,
            report.targetOwnerUid,
            report.targetOwnerName,
            report.targetOwnerIcon,
            report.units.Copies());
        // An origin is noted just for outposts; troops from the home city keep the default.
        if (player.GetCity(report.startX, report.startY) is { } origin && origin.IsOutpost())
            station.CityOriginUid = origin.GetUniqueId();
        player.AddStationedUnits(station);
        if (player.GetMarch(report.marchId) is not { } march)
        {
            LogUtils.LogError("Could not find interact assist for march");
            return;
        }

        // The hero does not stay with the troops.
        march.units.Clear();
        march.Interact();
        // What a march still has on completion is at home at once. The units were cleared above
        // because the station record now holds them; otherwise they would exist in both places.
        march.CompleteThere();
        RaiseStationed(StationedUnitEventType.ArrivedAlly);
    }

    /// <summary>
    /// Finds the record by the same owner and tile that HandleInteractAssist stored, and makes the
    /// march home from the units in the report.
    /// </summary>
    public static void HandleStationReturning(Player player, TargetMarchNotification report)
    {
        player.RemoveStationedUnits(report.targetOwnerUid, report.destinationX, report.destinationY);
        player.AddMarch(player.CreateReturning(report, MarchIntent.Assist, report.targetOwnerName, report.targetOwnerIcon));
        RaiseStationed(StationedUnitEventType.DepartedAlly);
    }

    public static void HandleReceivedAssist(Player player, MarchNotification report)
    {
        var (x, y) = (report.destinationX, report.destinationY);
        if (player.GetCity(x, y) is { } city)
            city.StationAssistUnits(report.units, report.ownerName, report.ownerIcon);
        else
            LogUtils.LogWarning($"Received an assist at a location that does not have a city: {x}, {y}");
        // Raised even when no city was found on the tile, with the units the report tells.
        RaiseStationed(StationedUnitEventType.AssistArrived, report.units);
    }

    public static void HandleAssistDeparted(Player player, MarchNotification report)
    {
        City? city = player.GetCity(report.destinationX, report.destinationY);
        // Takes the troops from the city's first unit station. A missing city or station is passed
        // over without a log, and the event still follows.
        city?.structures.Find(structure => structure.IsUnitStation())?.RemoveUnits(report.units);
        RaiseStationed(StationedUnitEventType.AssistDeparted);
    }

    public static void HandleInteractDelivery(Player player, MarchNotification report)
    {
        if (player.GetMarch(report.marchId) is not { } march)
            return;
        // The goods have been handed over, so the march must not bring them home.
        march.currencies.Clear();
        march.EndInteraction();
    }

    /// <summary>
    /// An empty delivery is logged and raises no event.
    /// </summary>
    public static void HandleReceivedDelivery(Player player, MarchNotification report)
    {
        if (report.currencies.Count == 0)
        {
            LogUtils.LogError("Received a delivery but no currencies were present");
            return;
        }

        // Each currency is credited before the event, so listeners see the new amounts.
        report.currencies.ForEach(currency => player.CurrencySet.Add(currency, RewardSource.MarchDelivery));
        CorePlayerEvents.FireWorldMapEvent(new WorldMapEventArgs(
            WorldMapEventType.MarchDeliveryArrived, report.destinationX, report.destinationY, report.currencies));
    }

    /// <summary>
    /// Units are passed on just for an arrived assist; the other events have null there.
    /// </summary>
    private static void RaiseStationed(StationedUnitEventType type, IReadOnlyList<Unit>? units = null) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeUnitEvent(new StationedUnitEventArgs(type, units)));
}
