namespace Solvane.GameModel.Rules;

/// <summary>Whose troops are added to a group, and where they come from.</summary>
public readonly record struct UnitGroupOwnerData(long owner, long cityOriginUid, string? ownerName, int ownerIcon);
