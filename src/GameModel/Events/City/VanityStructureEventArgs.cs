/*
 * Tells what happened to vanity structures by type alone. It names no structure, so handlers have
 * to look up the current state themselves.
 */
namespace Solvane.GameModel.Events;

public enum VanityStructureEventType
{
    Constructed = 0,
    RewardsGranted = 1,
    Demolished = 2,
    DemolishedMultiple = 3,
    Moved = 4,
    Purchased = 5,
}

public sealed class VanityStructureEventArgs(VanityStructureEventType eventType) : EventArgs
{
    public readonly VanityStructureEventType eventType = eventType;
}
