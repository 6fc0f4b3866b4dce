/*
 * Reports that something was collected: the scope as an event type, and the gains as a change set.
 * City and structure are set by separate constructors, so at most one of them is non-null.
 */
namespace Solvane.GameModel.Events;

public enum CollectEventType
{
    CollectAll = 0,
    CollectCity = 1,
    CollectStructure = 2,
    CollectCurrency = 3,
}

public sealed class CollectEventArgs(CollectEventType eventType, CollectChangeSet changeSet) : EventArgs
{
    public readonly CollectEventType eventType = eventType;
    /// <summary>
    /// Held by reference, so whatever is added to the set before delivery reaches the handlers too.
    /// </summary>
    public readonly CollectChangeSet changeSet = changeSet;
    public readonly City? city;
    public readonly Structure? structure;

    public CollectEventArgs(CollectEventType eventType, CollectChangeSet changeSet, City? city)
        : this(eventType, changeSet) => this.city = city;

    public CollectEventArgs(CollectEventType eventType, CollectChangeSet changeSet, Structure? structure)
        : this(eventType, changeSet) => this.structure = structure;
}
