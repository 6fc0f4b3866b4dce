/*
 * Describes a list by the constraint of its elements: a list of "hero" documents depends on "hero"
 * and prints as "hero[]".
 */
namespace Solvane.GameModel.Data;

public sealed class ArrayConstraint(string type, JsonConstraint arrayType, bool allowNull, JsonConstraintDataType dataType)
    : JsonConstraint(type, allowNull, dataType)
{
    public readonly JsonConstraint arrayType = arrayType;

    public override void GetDependencies(List<string> dependencies) => arrayType.GetDependencies(dependencies);

    public override string ToString() => arrayType + "[]";
}
