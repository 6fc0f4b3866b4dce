/*
 * Tells what happened to one alliance item. The base event type is fixed to AllianceItem, so
 * handlers read itemEventType to tell additions, removals and changes apart.
 */
namespace Solvane.GameModel.Events;

public enum AllianceItemEventType
{
    Added = 0,
    Removed = 1,
    Changed = 2,
}

public sealed class AllianceItemEventArgs(
    Alliance? alliance,
    AllianceItemEventType itemEventType,
    AllianceItem item) : AllianceEventArgs(alliance, AllianceEventType.AllianceItem)
{
    public readonly AllianceItemEventType itemEventType = itemEventType;
    public readonly AllianceItem item = item;
}
