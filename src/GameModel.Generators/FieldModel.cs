/*
 * Pairs a field with what its attributes say: whether a clone copies it and which keys fill it.
 */
using Microsoft.CodeAnalysis;

namespace Solvane.GameModel.Generators;

/// <summary>A field of a document with the keys that fill it.</summary>
internal sealed class FieldModel(IFieldSymbol field)
{
    public IFieldSymbol Symbol { get; } = field;

    public string Name { get; } = Symbols.Identifier(field.Name);

    public ITypeSymbol Type { get; } = field.Type;

    public bool Cloned { get; } = Symbols.Attribute(field, "NotClonedAttribute") == null;

    public List<KeyModel> Keys { get; } =
        field.GetAttributes().Where(one => one.AttributeClass?.Name == "KeyAttribute")
            .Select(one => new KeyModel(one, field.Name)).ToList();
}
