/*
 * Reports unit changes. The base class names the kind of event, and the derived classes each fix
 * that kind and add their own data. UnitsCorrected has no derived class here, so the base can
 * carry it alone. Shelter and stationed events have a second enum for the exact step, so handlers
 * first test the class and then read that enum.
 */
namespace Solvane.GameModel.Events;

public enum UnitEventType
{
    Shelter = 0,
    Discard = 1,
    UnitsCorrected = 2,
    ProductionConfirmed = 3,
    Stationed = 4,
}

public enum ShelterEventType
{
    Sheltered = 0,
    Unsheltered = 1,
    Refresh = 2,
}

public enum StationedUnitEventType
{
    AssistArrived = 0,
    AssistDeparted = 1,
    ArrivedAlly = 2,
    DepartedAlly = 3,
    Combat = 4,
}

public class UnitEventArgs(UnitEventType eventType) : EventArgs
{
    public readonly UnitEventType eventType = eventType;
}

public sealed class DiscardEventArgs(IReadOnlyList<UnitSelection> unitSelections) : UnitEventArgs(UnitEventType.Discard)
{
    /// <summary>
    /// The caller's own list, not a copy: changing it before delivery changes what handlers see.
    /// </summary>
    public readonly IReadOnlyList<UnitSelection> unitSelections = unitSelections;
}

public sealed class UnitProductionConfirmedEventArgs(
    Unit unit,
    long quantity,
    long productionTime,
    bool isInstant,
    IReadOnlyList<Cost>? costs) : UnitEventArgs(UnitEventType.ProductionConfirmed)
{
    public readonly Unit unit = unit;
    public readonly long quantity = quantity;
    public readonly long productionTime = productionTime;
    public readonly bool isInstant = isInstant;
    /// <summary>
    /// May be null, so handlers check it before reading the costs.
    /// </summary>
    public readonly IReadOnlyList<Cost>? costs = costs;
}

public sealed class ShelterEventArgs(
    ShelterEventType shelterEventType,
    Structure? structure,
    IReadOnlyList<Unit>? units) : UnitEventArgs(UnitEventType.Shelter)
{
    public readonly ShelterEventType shelterEventType = shelterEventType;
    public readonly Structure? structure = structure;
    /// <summary>
    /// May be null as well as empty. Unlike the units of ProductionQueueEventArgs, the list is not
    /// copied.
    /// </summary>
    public readonly IReadOnlyList<Unit>? units = units;
}

public sealed class StationedUnitEventArgs(
    StationedUnitEventType stationedUnitEventType,
    IReadOnlyList<Unit>? units = null) : UnitEventArgs(UnitEventType.Stationed)
{
    public readonly StationedUnitEventType stationedUnitEventType = stationedUnitEventType;
    /// <summary>
    /// Null when the caller leaves the argument out, so a handler can't count on a list for any
    /// step.
    /// </summary>
    public readonly IReadOnlyList<Unit>? units = units;
}
