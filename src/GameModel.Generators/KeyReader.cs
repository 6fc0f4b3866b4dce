/*
 * Writes the body of one case in the key switch. Write puts the early exits first, then the
 * assignment, then the flag and the follow-up call, while Value picks the reading expression from
 * the field's type and the key's options. A type that Value cannot handle yields an empty
 * expression, which Write records in the document's Faults.
 */
using Microsoft.CodeAnalysis;

namespace Solvane.GameModel.Generators;

/// <summary>Writes the lines that read one key into its field.</summary>
internal static class KeyReader
{
    public static void Write(DocumentModel document, FieldModel field, KeyModel key, CodeText code)
    {
        // A reading method of its own replaces everything below, so the other options, Sets and
        // Then have no effect on such a key.
        if (key.Read != null)
        {
            code.Line($"    {key.Read}(value.Tree());");
            return;
        }
        // This break leaves the generated switch, so it must come before the assignment for the
        // field to keep its value.
        if (key.Has(KeyOptions.LiveOnly))
            code.Line("    if (this.isMold) break;");
        if (key.Has(KeyOptions.SkipNull))
            code.Line("    if (value.IsNull) break;");
        // Live passes false, so what is nested gets read as live even inside a template.
        string read = Value(field.Type, key, key.Has(KeyOptions.Live) ? "false" : "isMold");
        if (read.Length == 0)
            document.Faults.Add($"{document.Name}.{field.Symbol.Name} is of a type that no key can fill");
        // NullInTemplate wins if both options are set. In a template the value is then not read at
        // all.
        if (key.Has(KeyOptions.NullInTemplate))
            read = $"this.isMold ? null : {read}";
        else if (key.Has(KeyOptions.OrNull))
            read = $"value.IsNull ? null : {read}";
        code.Line($"    this.{field.Name} = {read};");
        // Set after the assignment and also when the value read is null, unless SkipNull has
        // already left the case.
        if (key.Sets != null)
            code.Line($"    this.{key.Sets} = true;");
        // Comes last, so the called method finds both the field and its flag filled.
        if (key.Then != null)
            code.Line($"    if (this.{field.Name} != null) {key.Then}();");
    }

    private static string Value(ITypeSymbol type, KeyModel key, string isMold)
    {
        // Shared tail of the calls that read lazy references; with Quantifiable alone it is
        // "isMold, true, false".
        string references = $"{isMold}, {Word(key.Has(KeyOptions.Quantifiable))}, {Word(key.Has(KeyOptions.Levelable))}";
        if (type is IArrayTypeSymbol { ElementType: var element })
        {
            if (element.SpecialType == SpecialType.System_String)
                return "DocumentReader.ReadTexts(ref value)";
            if (element.SpecialType == SpecialType.System_Int32)
                return "DocumentReader.ReadInts(ref value)";
            // Lazy and factory-made elements must be caught before the general ReadList below,
            // which would accept them as well.
            if (element.Argument("LazyMold") is { } target)
                return $"DocumentReader.ReadLazyList<{target.Code()}>(registry, ref value, {references})";
            if (Symbols.Attribute(element, "DocumentAttribute")?.Named("Factory") is INamedTypeSymbol factory)
                return $"DocumentReader.ReadMade<{element.Code()}>(registry, ref value, {factory.Code()}.Instance)";
            // EmptyList turns a null result into an empty array.
            return $"DocumentReader.ReadList<{element.Code()}>(registry, ref value, {isMold}{(key.Each == null ? "" : ", " + key.Each)})"
                + (key.Has(KeyOptions.EmptyList) ? " ?? []" : "");
        }
        if (type.Argument("LazyMoldArray") is { } entries)
            return $"LazyMoldArray<{entries.Code()}>.Create(DocumentReader.ReadLazyList<{entries.Code()}>(registry, ref value, {references}))";
        if (type.Argument("LazyMold") is { } entry)
            return $"LazyMold<{entry.Code()}>.Parse(registry, ref value, {references})";
        if (type.DerivesFrom("JsonGameMold"))
            return $"DocumentReader.ReadObject<{type.Code()}>(registry, ref value, {isMold}{(key.Has(KeyOptions.Quiet) ? ", warn: false" : "")})";
        // Tested before the plain types, as text would otherwise match String below.
        if (key.Has(KeyOptions.Interned))
            return "value.SharedText()";
        // A long with Narrow is read as an int and widened by the assignment. Together with
        // Lenient and Quiet it becomes value.LenientInt(warn: false).
        string kind = type.SpecialType switch
        {
            SpecialType.System_Int32 => "Int",
            SpecialType.System_Int64 => key.Has(KeyOptions.Narrow) ? "Int" : "Long",
            SpecialType.System_Double => "Double",
            SpecialType.System_Boolean => "Bool",
            SpecialType.System_String => "Text",
            _ => "",
        };
        if (kind.Length == 0)
            return "";
        if (!key.Has(KeyOptions.Lenient))
            return $"value.{kind}()";
        return $"value.Lenient{kind}({(key.Has(KeyOptions.Quiet) && kind != "Double" ? "warn: false" : "")})";
    }

    private static string Word(bool value) => value ? "true" : "false";
}
