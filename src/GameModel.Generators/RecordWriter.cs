using Microsoft.CodeAnalysis;

namespace Solvane.GameModel.Generators;

/// <summary>
/// Writes how a runtime record is made from its document, as far as the record does not say so itself, and how it becomes one again.
/// </summary>
internal static class RecordWriter
{
    public static void Write(DocumentModel document, CodeText code)
    {
        // Callers must pass a document that has a Runtime.
        INamedTypeSymbol record = document.Runtime!;
        code.Line();
        code.Open($"partial class {record.Name}");
        // The names are those of the metadata, so string is "String" here.
        if (!HasConstructor(record, "String", "String"))
        {
            code.Open($"public {record.Name}(string type, string subtype) : base(type, subtype)");
            code.Close();
            code.Line();
        }
        if (!HasConstructor(record, document.Name))
        {
            // Chaining to the other constructor means that field initializers have run before
            // CopyFrom, which adds to lists that must already exist.
            code.Open($"public {record.Name}({document.Name} document) : this(document.type, document.subtype)");
            code.Line("CopyFrom(document);");
            code.Close();
            code.Line();
        }
        // Any explicit operator declared in the record suppresses this one, whatever type it
        // converts.
        if (!record.GetMembers("op_Explicit").Any())
        {
            code.Line("[return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(document))]");
            code.Line(
                $"public static explicit operator {record.Name}?({document.Name}? document) => document is null ? null : new {record.Name}(document);");
            code.Line();
        }
        code.Line("/// <summary>Takes over every member that is marked with the document's field.</summary>");
        code.Open($"private void CopyFrom({document.Name} document)");
        // Walks from the record up to GameData, which is left out, so members inherited from bases
        // in between are copied too.
        for (INamedTypeSymbol? at = record; at != null && at.Name != "GameData"; at = at.BaseType)
        {
            foreach (ISymbol member in at.GetMembers())
                Copy(document, member, code);
        }
        code.Close();
        code.Line();
        WriteWayBack(document, record, code);
        code.Close();
    }

    private static void WriteWayBack(DocumentModel document, INamedTypeSymbol record, CodeText code)
    {
        code.Open($"public override {document.Name} ToDocument()");
        code.Line($"var document = NewDocument<{document.Name}>();");
        for (INamedTypeSymbol? at = record; at != null && at.Name != "GameData"; at = at.BaseType)
        {
            foreach (ISymbol member in at.GetMembers())
            {
                AttributeData? from = Symbols.Attribute(member, "FromAttribute");
                // Four conditions must hold: the member names a field, is not marked IsFixed, the
                // field exists, and CopyBack has a line for it. A member that takes the whole
                // document names no field and is skipped. A missing field needs no report here,
                // since Copy has already made one.
                if (from?.ConstructorArguments[0].Value is string name
                    && from.Named("IsFixed") is not true
                    && document.Fields.Find(one => one.Symbol.Name == name) is { } field
                    && CopyBack(document, field, TypeOf(member), Symbols.Identifier(member.Name)) is { } line)
                    code.Line(line);
            }
        }
        // Runs after the lines above, so it may overwrite what they set. Without an implementation
        // the compiler drops the call.
        code.Line("Complete(document);");
        code.Line("return document;");
        code.Close();
        code.Line();
        code.Line("/// <summary>Adds what the record does not take over field by field.</summary>");
        code.Line($"partial void Complete({document.Name} document);");
    }

    /// <summary>
    /// The attribute is expected on fields and properties; another kind of member fails the cast.
    /// </summary>
    private static ITypeSymbol TypeOf(ISymbol member) => member is IFieldSymbol field ? field.Type : ((IPropertySymbol)member).Type;

    /// <summary>The line that fills a document's field; null for what only templates tell.</summary>
    private static string? CopyBack(DocumentModel document, FieldModel field, ITypeSymbol type, string source)
    {
        string target = "document." + field.Name;
        ITypeSymbol? element = type.Argument("List") ?? type.Argument("IReadOnlyList");
        // Lazy references are not copied back, so the field keeps what NewDocument gave it.
        if (type.Name == "LazyInstance" || element?.Name == "LazyInstance" || field.Type.Name.StartsWith("Lazy"))
            return null;
        // The spread builds a new list, so record and document do not share one.
        if (field.Type.Argument("List") != null)
            return $"{target} = [.. {source}];";
        if (field.Type is IArrayTypeSymbol { ElementType: var kind })
        {
            // Plain elements: an array is handed over as the same object, a list is copied, and a
            // null list stays null.
            if (!kind.DerivesFrom("JsonGameMold"))
                return element == null ? $"{target} = {source};" : $"{target} = {source}?.ToArray();";
            // Elements that are documents must be converted one by one, which needs a list of
            // records: the member itself, or what its class shows through Giver. With neither, no
            // line is written.
            string list = element != null ? source : Giver(type, kind) is { } giver ? $"{source}.{giver}" : "";
            return list == "" ? null : $"{target} = ToDocuments<{kind.Code()}>({list});";
        }
        if (type.Name == "UniqueIdObject")
        {
            // For a field uid this gives: if (uid.HasUniqueId()) { document.uid =
            // uid.GetUniqueId(); document.hasUid = true; }. The flag is left out if the document
            // has no such field.
            string known = document.Fields.Exists(one => one.Symbol.Name == "hasUid") ? " document.hasUid = true;" : "";
            return $"if ({source}.HasUniqueId()) {{ {target} = {source}.GetUniqueId();{known} }}";
        }
        if (type.DerivesFrom("GameData"))
            return $"{target} = {source}?.ToDocument();";
        // Copy turns a null text into "". To undo that, "" is written only over a field that is
        // not null, so a null field stays null instead of becoming empty.
        if (type.SpecialType == SpecialType.System_String && type.NullableAnnotation != NullableAnnotation.Annotated)
            return $"if ({target} != null || {source} != \"\") {target} = {source};";
        if (type.Name == "Nullable" && field.Type.IsValueType)
            return $"{target} = {source} ?? default;";
        // Differing types need a cast: an enum member kind going into an int field gives
        // document.kind = (int)kind;
        string cast = SymbolEqualityComparer.Default.Equals(type, field.Type) ? "" : $"({field.Type.Code()})";
        return $"{target} = {cast}{source};";
    }

    /// <summary>Where a collection of its own class shows its records.</summary>
    private static string? Giver(ITypeSymbol collection, ITypeSymbol document)
    {
        var record = Symbols.Attribute(document, "DocumentAttribute")?.Named("Runtime") as ITypeSymbol;
        // The first match in the class's own members wins; inherited ones are not searched.
        foreach (ISymbol member in collection.GetMembers().Where(one => one.DeclaredAccessibility == Accessibility.Public && !one.IsStatic))
        {
            if (member is IPropertySymbol property && Shows(property.Type))
                return property.Name;
            // Ordinary leaves out property accessors, which are methods to Roslyn as well.
            if (member is IMethodSymbol { MethodKind: MethodKind.Ordinary, Parameters.Length: 0 } method && Shows(method.ReturnType))
                return method.Name + "()";
        }
        return null;

        bool Shows(ITypeSymbol type) =>
            SymbolEqualityComparer.Default.Equals(type.Argument("List") ?? type.Argument("IReadOnlyList"), record);
    }

    /// <summary>
    /// Compares the simple type names of the parameters in order, without namespaces, and ignores
    /// constructors that the compiler supplies.
    /// </summary>
    private static bool HasConstructor(INamedTypeSymbol record, params string[] parameters) =>
        record.InstanceConstructors.Any(
            one => !one.IsImplicitlyDeclared && one.Parameters.Select(p => p.Type.Name).SequenceEqual(parameters));

    private static void Copy(DocumentModel document, ISymbol member, CodeText code)
    {
        if (Symbols.Attribute(member, "FromAttribute") is not { } from)
            return;
        string target = Symbols.Identifier(member.Name);
        ITypeSymbol type = member is IFieldSymbol f ? f.Type : ((IPropertySymbol)member).Type;
        // An attribute whose argument is not a text, such as null, asks for the document itself.
        if (from.ConstructorArguments[0].Value is not string name)
        {
            code.Line($"{target} = document;");
            return;
        }
        FieldModel? field = document.Fields.Find(one => one.Symbol.Name == name);
        // Recorded and skipped, so the remaining members are still written.
        if (field == null)
        {
            document.Faults.Add($"{document.Runtime!.Name}.{member.Name} takes \"{name}\", which {document.Name} does not have");
            return;
        }
        code.Line(Copy(document, field, type, target));
    }

    /// <summary>The method with which a collection of its own class takes documents of this kind.</summary>
    private static string? Taker(ITypeSymbol collection, ITypeSymbol documents) =>
        documents is not IArrayTypeSymbol array || collection.DerivesFrom("GameData") ? null : collection.GetMembers()
            .OfType<IMethodSymbol>()
            .FirstOrDefault(one => one.MethodKind == MethodKind.Ordinary && one.Parameters.Length == 1
                && one.Parameters[0].Type is IArrayTypeSymbol taken
                && SymbolEqualityComparer.Default.Equals(taken.ElementType, array.ElementType))?.Name;

    private static string Copy(DocumentModel document, FieldModel field, ITypeSymbol type, string target)
    {
        string source = "document." + field.Name;
        // Lists come first because they are filled, not replaced, unless they are nullable.
        if (type.Argument("List") is { } element)
        {
            if (field.Type.Argument("List") != null)
                return $"{target}.AddRange({source} ?? []);";
            string copy = field.Type.Argument("LazyMoldArray") != null
                ? "CopyLazyArrayToList"
                : element.Name == "LazyInstance" ? "CopyLazyArrayToList"
                : "CopyArrayToList";
            // A nullable list stays null when the document has no array, and is otherwise created
            // with room for its length. A list that is not nullable must exist before CopyFrom
            // runs.
            return type.NullableAnnotation == NullableAnnotation.Annotated
                ? $"if ({source} != null) {copy}({source}, {target} = new({source}.Length));"
                : $"{copy}({source}, {target});";
        }
        // With a hasUid field the flag decides, so even 0 can count as an id; without it, only
        // values above 0 do.
        if (type.Name == "UniqueIdObject")
            return $"if ({(document.Fields.Exists(one => one.Symbol.Name == "hasUid") ? "document.hasUid" : source + " > 0")}) {target}.SetUniqueId({source});";
        // Such a collection takes the whole array through its own method, so nothing is assigned
        // to the member.
        if (Taker(type, field.Type) is { } taker)
            return $"{target}.{taker}({source});";
        if (type.Name == "LazyInstance")
            return $"{target} = {source} == null ? null : new({source});";
        // For a record the cast calls its explicit operator, and the question mark lets null
        // through. An enum is a value type and is cast without it.
        if (type.TypeKind == TypeKind.Enum || (type.DerivesFrom("GameData") && !SymbolEqualityComparer.Default.Equals(type, field.Type)))
            return $"{target} = ({type.Code()}{(type.IsReferenceType ? "?" : "")}){source};";
        // A text that may not be null gets "" instead; CopyBack relies on this.
        if (type.SpecialType == SpecialType.System_String && type.NullableAnnotation != NullableAnnotation.Annotated)
            return $"{target} = {source} ?? \"\";";
        // Plain assignment, so a reference such as an array is then shared with the document.
        return $"{target} = {source};";
    }
}
