/*
 * Reads a document class, its attribute and its instance fields into the form that the writers
 * work from. The constructor calls itself for a base class that is a document too, so Fields holds
 * inherited fields before the class's own. Faults starts empty and grows while the code is
 * written, so read it after the writers have run.
 */
using Microsoft.CodeAnalysis;

namespace Solvane.GameModel.Generators;

/// <summary>What a document class declares.</summary>
internal sealed class DocumentModel
{
    public DocumentModel(INamedTypeSymbol type)
    {
        Type = type;
        AttributeData attribute = Symbols.Attribute(type, "DocumentAttribute")!;
        Key = (string)attribute.ConstructorArguments[0].Value!;
        Client = attribute.Named("Client") is true;
        Runtime = attribute.Named("Runtime") as INamedTypeSymbol;
        // Looks at the direct base alone: an unmarked class in between ends the chain.
        HasDocumentBase = type.BaseType != null && Symbols.Attribute(type.BaseType, "DocumentAttribute") != null;
        OwnFields = FieldsOf(type).ToList();
        Fields = HasDocumentBase ? new DocumentModel(type.BaseType!).Fields.Concat(OwnFields).ToList() : OwnFields;
    }

    public INamedTypeSymbol Type { get; }

    public string Name => Type.Name;

    public string Key { get; }

    public bool Client { get; }

    /// <summary>The record that the document converts to.</summary>
    public INamedTypeSymbol? Runtime { get; }

    /// <summary>Whether the class only adds keys to another document class.</summary>
    public bool HasDocumentBase { get; }

    public List<FieldModel> OwnFields { get; }

    public List<FieldModel> Fields { get; }

    public List<string> Faults { get; } = [];

    /// <summary>
    /// Skips implicitly declared fields, such as the backing fields of auto-properties.
    /// </summary>
    private IEnumerable<FieldModel> FieldsOf(INamedTypeSymbol type) =>
        type.GetMembers().OfType<IFieldSymbol>().Where(field => !field.IsStatic && !field.IsImplicitlyDeclared)
            .Select(field => new FieldModel(field));
}
