/*
 * Reports the steps of a production queue and the units they concern. The shorter constructors
 * pass no unit or a single one to the primary constructor, so units may be empty but is never
 * null.
 */
namespace Solvane.GameModel.Events;

public enum ProductionEventType
{
    Started = 0,
    Resumed = 1,
    UnitQueued = 2,
    UnitCompleted = 3,
    UnitsProduced = 4,
    Ended = 5,
    Collected = 6,
}

/// <summary>Keeps the units as they are listed now: the queue goes on before the event is delivered.</summary>
public sealed class ProductionQueueEventArgs(
    ProductionQueue queue,
    IEnumerable<Unit> units,
    ProductionEventType eventType,
    bool collected) : EventArgs
{
    public readonly ProductionEventType eventType = eventType;
    /// <summary>
    /// The live queue, which may have moved on by delivery; units tells what the event was about.
    /// </summary>
    public readonly ProductionQueue queue = queue;
    /// <summary>
    /// The spread makes a new list but does not clone its elements, so later changes inside a Unit
    /// object still show.
    /// </summary>
    public readonly IReadOnlyList<Unit> units = [.. units];
    public readonly bool collected = collected;

    public ProductionQueueEventArgs(ProductionQueue queue, ProductionEventType eventType, bool collected)
        : this(queue, [], eventType, collected)
    {
    }

    public ProductionQueueEventArgs(ProductionQueue queue, Unit unit, ProductionEventType eventType, bool collected)
        : this(queue, [unit], eventType, collected)
    {
    }
}
