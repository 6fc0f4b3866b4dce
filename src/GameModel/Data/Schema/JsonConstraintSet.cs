/*
 * Pairs a key with its constraint for JsonDocument; ToString appends the data type when it isn't
 * Default, for example "(Secret)".
 */
namespace Solvane.GameModel.Data;

/// <summary>A key of a document with its constraint.</summary>
public sealed class JsonConstraintSet(string key, JsonConstraint constraint)
{
    public readonly string key = key;
    public readonly JsonConstraint constraint = constraint;

    public override string ToString() =>
        $"{key} = {constraint}{(constraint.dataType == JsonConstraintDataType.Default ? "" : $" ({constraint.dataType})")}";
}
