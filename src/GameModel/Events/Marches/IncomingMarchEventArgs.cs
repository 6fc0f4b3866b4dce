/*
 * Announces an incoming march by its intent, its owner's uid and the coordinates it heads for.
 */
namespace Solvane.GameModel.Events;

public sealed class IncomingMarchEventArgs(MarchIntent marchIntent, long ownerUid, int destinationX, int destinationY) : EventArgs
{
    public readonly MarchIntent marchIntent = marchIntent;
    public readonly long ownerUid = ownerUid;
    public readonly int destinationX = destinationX;
    public readonly int destinationY = destinationY;
}
