/*
 * Reports that a player was blocked or unblocked; the payload is the same, so only eventType tells
 * which.
 */
namespace Solvane.GameModel.Events;

public enum BlockEventType
{
    Block = 0,
    Unblock = 1,
}

public sealed class BlockEventArgs(BlockEventType eventType, BlockedPlayer player) : EventArgs
{
    public readonly BlockEventType eventType = eventType;
    public readonly BlockedPlayer player = player;
}
