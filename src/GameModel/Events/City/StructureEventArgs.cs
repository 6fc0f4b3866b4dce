/*
 * Reports what happened to a structure. The hub's slot is typed as the base class, so handlers
 * test for the move or upgrade class to reach the former position or the details of the upgrade.
 */
namespace Solvane.GameModel.Events;

public enum StructureEventType
{
    StructureInit = 0,
    StructureConstructionStarted = 1,
    StructureConstructionResumed = 2,
    StructureConstructionCompleted = 3,
    StructureInstantCompleted = 4,
    StructureDemolished = 5,
    StructureMoved = 6,

    /// <summary>The server has refused the upgrade that had begun here.</summary>
    StructureUpgradeTakenBack = 7,
}

public class StructureEventArgs(Structure structure, StructureEventType eventType) : EventArgs
{
    public Structure Structure { get; } = structure;

    public StructureEventType EventType { get; } = eventType;
}

/// <summary>
/// Fixes the event type, so an event of this class is a move. The reverse does not hold: the base
/// class accepts StructureMoved too, and then has no former position.
/// </summary>
public sealed class StructureMoveEventArgs(Structure structure, int formerPosition)
    : StructureEventArgs(structure, StructureEventType.StructureMoved)
{
    /// <summary>
    /// Carried separately because Structure is the live object, which no longer tells the old
    /// position once it has the new one.
    /// </summary>
    public readonly int formerPosition = formerPosition;
}

public sealed class StructureUpgradeEventArgs(
    Structure structure,
    StructureEventType eventType,
    bool instantComplete,
    int upgradeToLevel,
    IReadOnlyList<Cost>? costs,
    long upgradeTime,
    bool structureClaimed) : StructureEventArgs(structure, eventType)
{
    public readonly bool instantComplete = instantComplete;
    public readonly int upgradeToLevel = upgradeToLevel;
    /// <summary>
    /// May be null, so check it before reading the costs.
    /// </summary>
    public readonly IReadOnlyList<Cost>? costs = costs;
    public readonly long upgradeTime = upgradeTime;
    public readonly bool structureClaimed = structureClaimed;
}
