namespace Solvane.Widgets;

/// <summary>What brings another place for a march.</summary>
public enum CarrierUnlockType
{
    Headquarters = 0,
    Airstrip = 1,
    Research = 2,
}

/// <summary>Another place for a march, and the level of the structure that brings it.</summary>
/// <param name="Subtype">The research to be done; null for a structure.</param>
public sealed record CarrierUnlock(CarrierUnlockType Type, int Level, string? Subtype = null);
