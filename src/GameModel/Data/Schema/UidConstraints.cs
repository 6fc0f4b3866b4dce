namespace Solvane.GameModel.Data;

/// <summary>A number that a named counter gives out.</summary>
public sealed class UidConstraints(string type, string uniqueName, bool allowNull, JsonConstraintDataType dataType)
    : JsonConstraint(type, allowNull, dataType)
{
    public readonly string uniqueName = uniqueName;
}
