/*
 * Holds the length limits that SchemaParser reads, so ["str", 1, 20] prints as "String (1, 20)";
 * texts aren't checked here.
 */
namespace Solvane.GameModel.Data;

/// <summary>A text with limits of its length.</summary>
public sealed class StringConstraint(string type, int minLength, int maxLength, bool allowNull, JsonConstraintDataType dataType)
    : JsonConstraint(type, allowNull, dataType)
{
    public readonly int minLength = minLength;
    public readonly int maxLength = maxLength;

    public override string ToString() => $"String ({minLength}, {maxLength})";
}
