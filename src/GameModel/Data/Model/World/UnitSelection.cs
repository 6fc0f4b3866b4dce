namespace Solvane.GameModel.Data;

/// <summary>A chosen amount of one kind of unit.</summary>
public readonly record struct UnitSelection(string unitSubtype, long quantity);
