/*
 * Generates the other part of a runtime record: two constructors, a cast from the document and
 * CopyFrom, leaving out the constructors and the cast where the record brings its own. The cast
 * calls the document's constructor, which calls the one for type and subtype and then CopyFrom.
 * CopyFrom gets a statement for each member with the From attribute, and the types on both sides
 * decide its form.
 */
using Microsoft.CodeAnalysis;

namespace Solvane.ClientCore.Generators;

/// <summary>Writes how a runtime record is made from its document, as far as the record does not say so itself.</summary>
internal static class RecordWriter
{
    public static void Write(DocumentModel document, CodeText code)
    {
        INamedTypeSymbol record = document.Runtime!;
        code.Line();
        code.Open($"partial class {record.Name}");
        if (!HasConstructor(record, "String", "String"))
        {
            code.Open($"public {record.Name}(string type, string subtype) : base(type, subtype)");
            code.Close();
            code.Line();
        }
        if (!HasConstructor(record, document.Name))
        {
            code.Open($"public {record.Name}({document.Name} document) : this(document.type, document.subtype)");
            code.Line("CopyFrom(document);");
            code.Close();
            code.Line();
        }
        // This is the compiler's name for explicit operators; the record having any of them,
        // whatever it converts, leaves this one out.
        if (!record.GetMembers("op_Explicit").Any())
        {
            code.Line("[return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(document))]");
            code.Line($"public static explicit operator {record.Name}?({document.Name}? document) => document is null ? null : new {record.Name}(document);");
            code.Line();
        }
        code.Line("/// <summary>Takes over every member that is marked with the document's field.</summary>");
        code.Open($"private void CopyFrom({document.Name} document)");
        // GetMembers gives only what a class declares itself, so the base classes are walked as
        // well, up to GameData, which is left out.
        for (INamedTypeSymbol? at = record; at != null && at.Name != "GameData"; at = at.BaseType)
        {
            foreach (ISymbol member in at.GetMembers())
                Copy(document, member, code);
        }
        code.Close();
        code.Close();
    }

    /// <summary>
    /// Compares simple type names in order, with the framework's spelling: a string parameter is
    /// "String".
    /// </summary>
    private static bool HasConstructor(INamedTypeSymbol record, params string[] parameters) =>
        record.InstanceConstructors.Any(one => !one.IsImplicitlyDeclared && one.Parameters.Select(p => p.Type.Name).SequenceEqual(parameters));

    private static void Copy(DocumentModel document, ISymbol member, CodeText code)
    {
        if (Symbols.Attribute(member, "FromAttribute") is not { } from)
            return;
        string target = Symbols.Identifier(member.Name);
        ITypeSymbol type = member is IFieldSymbol f ? f.Type : ((IPropertySymbol)member).Type;
        // Without a name the member takes the document itself.
        if (from.ConstructorArguments[0].Value is not string name)
        {
            code.Line($"{target} = document;");
            return;
        }
        FieldModel? field = document.Fields.Find(one => one.Symbol.Name == name);
        if (field == null)
        {
            // Noted instead of thrown, so the remaining members are still handled.
            document.Faults.Add($"{document.Runtime!.Name}.{member.Name} takes \"{name}\", which {document.Name} does not have");
            return;
        }
        code.Line(Copy(document, field, type, target));
    }

    /// <summary>The method with which a collection of its own class takes documents of this kind.</summary>
    private static string? Taker(ITypeSymbol collection, ITypeSymbol documents) =>
        documents is not IArrayTypeSymbol array || collection.DerivesFrom("GameData") ? null : collection.GetMembers().OfType<IMethodSymbol>()
            .FirstOrDefault(one => one.MethodKind == MethodKind.Ordinary && one.Parameters.Length == 1
                && one.Parameters[0].Type is IArrayTypeSymbol taken
                && SymbolEqualityComparer.Default.Equals(taken.ElementType, array.ElementType))?.Name;

    /// <summary>
    /// The first case that fits wins, so the special types must stay above the general ones and the
    /// plain assignment last.
    /// </summary>
    private static string Copy(DocumentModel document, FieldModel field, ITypeSymbol type, string target)
    {
        string source = "document." + field.Name;
        if (type.Argument("List") is { } element)
        {
            // The target list must exist already; a null source adds nothing.
            if (field.Type.Argument("List") != null)
                return $"{target}.AddRange({source} ?? []);";
            string copy = field.Type.Argument("LazyMoldArray") != null ? "CopyLazyArrayToList" : element.Name == "LazyInstance" ? "CopyLazyArrayToList" : "CopyArrayToList";
            // A nullable list stays as it is when the document has no array, and is otherwise
            // created at the right size. Any other list is filled in place.
            return type.NullableAnnotation == NullableAnnotation.Annotated
                ? $"if ({source} != null) {copy}({source}, {target} = new({source}.Length));"
                : $"{copy}({source}, {target});";
        }
        // Sets the id only if the document has one: hasUid decides where that field exists,
        // otherwise the number must be above 0.
        if (type.Name == "UniqueIdObject")
            return $"if ({(document.Fields.Exists(one => one.Symbol.Name == "hasUid") ? "document.hasUid" : source + " > 0")}) {target}.SetUniqueId({source});";
        // If the collection's class has a method taking Foo[] and the field is a Foo[], the whole
        // array goes to that method.
        if (Taker(type, field.Type) is { } taker)
            return $"{target}.{taker}({source});";
        if (type.Name == "LazyInstance")
            return $"{target} = {source} == null ? null : new({source});";
        // Goes through the explicit cast, for records the kind generated above. The question mark
        // lets a null document through as null; an enum, being a value, gets none.
        if (type.TypeKind == TypeKind.Enum || (type.DerivesFrom("GameData") && !SymbolEqualityComparer.Default.Equals(type, field.Type)))
            return $"{target} = ({type.Code()}{(type.IsReferenceType ? "?" : "")}){source};";
        // A string that may not be null becomes empty instead.
        if (type.SpecialType == SpecialType.System_String && type.NullableAnnotation != NullableAnnotation.Annotated)
            return $"{target} = {source} ?? \"\";";
        return $"{target} = {source};";
    }
}
