/*
 * Tells that units entered or left a city's hospital. The hub also passes that city as sender.
 */
namespace Solvane.GameModel.Events;

public enum HospitalEventType
{
    UnitsAdded = 0,
    UnitsRemoved = 1,
}

public sealed class HospitalEventArgs(HospitalEventType eventType, City city) : EventArgs
{
    public readonly HospitalEventType eventType = eventType;
    public readonly City city = city;
}
