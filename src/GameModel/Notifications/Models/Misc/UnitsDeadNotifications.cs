/*
 * Reports what became of troops that the player had stationed elsewhere, and brings the player's
 * records in line with it. The base class parses the dead, the saved and the lost beds. For
 * stationed troops, Add merges an earlier report into this one, and RemoveStationedUnits then
 * takes whatever DeadUnits holds at that moment from the records and the power. Both change state,
 * so calling either twice with the same report counts its troops twice.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>Troops that the player had left with others were in a fight.</summary>
public abstract class BaseMiscUnitsDeadNotification(Notification notification) : MiscNotification(notification)
{
    public List<Unit> DeadUnits { get; } = ParseOwnUnits(notification, DeadStationedUnitPrefix);

    public List<Unit> SavedUnits { get; } = ParseOwnUnits(notification, SavedStationedUnitPrefix);

    /// <inheritdoc cref="CombatResult.lostBeds"/>
    public long LostBeds { get; protected set; } = notification.ParseLong(NotificationWords.LostBeds);

    /// <summary>
    /// The units belong to the current player, whom the entry does not have to name. Without a
    /// current player, -1 stands in as owner and the lists are still parsed.
    /// </summary>
    private static List<Unit> ParseOwnUnits(Notification notification, string prefix) =>
        notification.ParseUnits(prefix, Player.GetCurrentPlayer()?.UniqueId ?? -1);
}

/// <summary>
/// Adds nothing to its base; the type itself tells users which kind of loss the entry reports.
/// </summary>
public sealed class TerritoryUnitsDeadMiscNotification(Notification notification) : BaseMiscUnitsDeadNotification(notification);

/// <summary>Troops have died that were in the city of an ally, or in a landmark.</summary>
public sealed class StationedUnitsDeadMiscNotification(Notification notification) : BaseMiscUnitsDeadNotification(notification)
{
    public readonly long playerUid = notification.ParseLong(PlayerUid);
    public readonly string? playerName = notification.GetData(PlayerName);
    public readonly int playerIcon = notification.ParseInt(PlayerIcon);
    public readonly bool capturable = notification.ParseBoolean(IsCapturable);
    public readonly int cityCoordinateX = notification.ParseInt(X);
    public readonly int cityCoordinateY = notification.ParseInt(Y);

    public long GetTotalDeadUnits() => DeadUnits.GetTotalCount();

    /// <summary>Counts with these who was lost in an earlier battle.</summary>
    public void Add(StationedUnitsDeadMiscNotification earlier)
    {
        // Stacks are matched by subtype: 30 dead here and 20 earlier make 50. Where no stack
        // matches, the earlier report's own Unit object is handed over and not a copy, so do not
        // go on changing the earlier report.
        earlier.DeadUnits.ForEach(unit => DeadUnits.AddStack(one => one.subtype == unit.subtype, unit.Quantity, () => unit));
        earlier.SavedUnits.ForEach(unit => SavedUnits.AddStack(one => one.subtype == unit.subtype, unit.Quantity, () => unit));
        LostBeds += earlier.LostBeds;
    }

    /// <summary>Takes the dead from the player's records of troops at this place, and their power from the player.</summary>
    public void RemoveStationedUnits(Player player)
    {
        // Stacks below 1 are passed over, so they cost no power and raise no event.
        foreach (Unit dead in DeadUnits.Where(unit => unit.Quantity >= 1))
        {
            Remove(player.stationedUnits, dead);
            // Reckoned from the dead stack in the report, not from the number that Remove found in
            // the records.
            player.SubtractPower(dead.GetCurrentPower(), PowerChangeSource.StationedUnits);
            SharedPlayerUtils.Raise(hub => hub.InvokeUnitEvent(new StationedUnitEventArgs(StationedUnitEventType.Combat)));
        }
    }

    private void Remove(List<StationedUnits> records, Unit dead)
    {
        long missing = dead.Quantity;
        // Runs backwards because RemoveAt shifts the later entries down, which would make a
        // forward loop skip one. It stops as soon as nobody is missing.
        for (int i = records.Count - 1; i >= 0 && missing > 0; i--)
        {
            StationedUnits record = records[i];
            if (record.X != cityCoordinateX || record.Y != cityCoordinateY)
                continue;
            // Several records can share this place, so the loss is spread over them. With 50
            // missing, a record of 30 leaves 20 to be taken from the next one.
            missing -= record.units.TakeStack(unit => unit.subtype == dead.subtype, missing);
            if (record.units.Count == 0)
                records.RemoveAt(i);
        }
    }
}
