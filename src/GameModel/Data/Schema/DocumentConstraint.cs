/*
 * Names the document type that a value holds and reports it as a dependency, once even when
 * several constraints add to the same list.
 */
namespace Solvane.GameModel.Data;

public sealed class DocumentConstraint(string type, string documentType, bool allowNull, JsonConstraintDataType dataType)
    : JsonConstraint(type, allowNull, dataType)
{
    public readonly string documentType = documentType;

    public override void GetDependencies(List<string> dependencies)
    {
        if (!dependencies.Contains(documentType))
            dependencies.Add(documentType);
    }

    public override string ToString() => documentType;
}
