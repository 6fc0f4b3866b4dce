/*
 * Wraps a realm's grid data so that it can be passed to event handlers.
 */
namespace Solvane.GameModel.Events;

public sealed class RealmGridArgs(RealmGridData gridData) : EventArgs
{
    public readonly RealmGridData gridData = gridData;
}
