/*
 * Carries one boost event to its listeners: whether it was a boost or a free completion, with two
 * subtypes that may be null.
 */
namespace Solvane.GameModel.Events;

public enum BoostEventType
{
    Boost = 0,
    FreeComplete = 1,
}

public sealed class BoostEventArgs(BoostEventType eventType, BoostType boostType, string? targetSubtype, string? itemSubtype) : EventArgs
{
    public readonly BoostEventType eventType = eventType;
    public readonly BoostType boostType = boostType;
    public readonly string? targetSubtype = targetSubtype;
    public readonly string? itemSubtype = itemSubtype;
}
