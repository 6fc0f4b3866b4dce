/*
 * Describes what happens to a carrier, from receipt to destruction. The base holds the carrier,
 * the event type and firstUnlock, and the two subclasses add data on upgrades and class changes
 * and pass firstUnlock as false.
 */
namespace Solvane.GameModel.Events;

public enum CarrierEventType
{
    NewReceived = 0,
    Overflow = 1,
    UpgradeCompleted = 2,
    RankUpCompleted = 3,
    ClassChanged = 4,
    OverflowClaimed = 5,
    Revived = 6,
    CitySet = 7,
    Destroyed = 8,
    CityRecalled = 9,
    XPChanged = 10,
}

public class CarrierEventArgs(Carrier carrier, CarrierEventType eventType, bool firstUnlock) : EventArgs
{
    public Carrier Carrier { get; } = carrier;

    public CarrierEventType EventType { get; } = eventType;

    public readonly bool firstUnlock = firstUnlock;
}

/// <summary>
/// The caller picks the event type, so the class can serve UpgradeCompleted and RankUpCompleted
/// alike; costs may be null.
/// </summary>
public sealed class CarrierUpgradeEventArgs(
    Carrier carrier,
    CarrierEventType eventType,
    int upgradeToLevel,
    IReadOnlyList<Cost>? costs) : CarrierEventArgs(carrier, eventType, firstUnlock: false)
{
    public readonly int upgradeToLevel = upgradeToLevel;
    public readonly IReadOnlyList<Cost>? costs = costs;
}

public sealed class CarrierChangedEventArgs(
    Carrier carrier,
    string previousSubtype) : CarrierEventArgs(carrier, CarrierEventType.ClassChanged, firstUnlock: false)
{
    public readonly string previousSubtype = previousSubtype;
}
