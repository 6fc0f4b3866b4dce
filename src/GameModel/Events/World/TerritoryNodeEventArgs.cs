/*
 * Reports what happens to a territory node, from building to destruction. The constructor decides
 * whether the node or its coordinates and target id are filled in.
 */
namespace Solvane.GameModel.Events;

public enum TerritoryNodeEventType
{
    NodeBuilt = 0,
    NodeDemolishStarted = 1,
    NodeDemolishComplete = 2,
    NodeDamaged = 3,
    NodeHealed = 4,
    NodeTeleported = 5,
    NodeUpgraded = 6,
    NodeReinforced = 7,
    NodeUnitsRecalled = 8,
    NodeDestroyed = 9,
}

/// <summary>An alliance's node, known either by itself or by its tile.</summary>
public sealed class TerritoryNodeEventArgs : EventArgs
{
    public readonly TerritoryNodeEventType eventType;
    public readonly int x;
    public readonly int y;
    /// <summary>
    /// Null when the event was built from coordinates, so handlers must be ready to go by x and y.
    /// </summary>
    public readonly TerritoryNode? node;
    public readonly long targetUid;

    /// <summary>
    /// Leaves x, y and targetUid at 0, which is no real position here.
    /// </summary>
    public TerritoryNodeEventArgs(TerritoryNodeEventType eventType, TerritoryNode? node) => (this.eventType, this.node) = (eventType, node);

    public TerritoryNodeEventArgs(TerritoryNodeEventType eventType, int x, int y, long targetUid) =>
        (this.eventType, this.x, this.y, this.targetUid) = (eventType, x, y, targetUid);
}
