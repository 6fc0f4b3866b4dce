/*
 * Turns a DocumentModel into the other part of the document's class, and into a creator class
 * beside it. Write opens the class, then adds a constructor, the key switch, the key writer and
 * the clone method in turn, all into the same CodeText. A class whose base is a document too gets
 * neither constructor nor creator, and its reading and writing fall back on the base. Reading and
 * writing use the class's own fields, while cloning uses the inherited ones as well.
 */
using Microsoft.CodeAnalysis;

namespace Solvane.GameModel.Generators;

/// <summary>Writes what follows from a document's keys: reading, writing, cloning and its creator.</summary>
internal static class DocumentWriter
{
    public static void Write(DocumentModel document, CodeText code)
    {
        code.Line();
        code.Open($"partial class {document.Name}");
        if (!document.HasDocumentBase)
        {
            code.Open($"public {document.Name}() : base(\"{document.Key}\")");
            code.Close();
            code.Line();
        }
        Parse(document, code);
        code.Line();
        WriteKeys(document, code);
        code.Line();
        Clone(document, code);
        code.Close();
        if (!document.HasDocumentBase)
            Creator(document, code);
    }

    private static void Parse(DocumentModel document, CodeText code)
    {
        code.Open("protected internal override void OnParseKey(MoldManager registry, string key, ref DocumentValue value)");
        // Without keys and without a base to ask, the body stays empty, since the compiler warns
        // about a switch that has no cases.
        if (!document.OwnFields.Exists(one => one.Keys.Count > 0) && !document.HasDocumentBase)
        {
            code.Close();
            return;
        }
        code.Open("switch (key)");
        foreach (FieldModel field in document.OwnFields)
        {
            // A field with several keys gets a case for each, and all of them fill the same field.
            foreach (KeyModel key in field.Keys)
            {
                code.Line($"case \"{key.Name}\":");
                KeyReader.Write(document, field, key, code);
                code.Line("    break;");
            }
        }
        // Keys that this class does not know go to the base; without a document base they match no
        // case and change nothing.
        if (document.HasDocumentBase)
        {
            code.Line("default:");
            code.Line("    base.OnParseKey(registry, key, ref value);");
            code.Line("    break;");
        }
        code.Close();
        code.Close();
    }

    private static void WriteKeys(DocumentModel document, CodeText code)
    {
        code.Open("protected internal override void WriteKeys(KeyWriter writer, JsonGameMold template)");
        if (document.HasDocumentBase)
            code.Line("base.WriteKeys(writer, template);");
        // Declared only when a line below compares with it, which keeps an unused variable out of
        // the generated code.
        if (document.OwnFields.Exists(one => one.Keys.Count > 0))
            code.Line($"var before = ({document.Name})template;");
        foreach (FieldModel field in document.OwnFields.Where(one => one.Keys.Count > 0))
        {
            // Only the first key is written; further ones are merely other names for reading.
            KeyModel key = field.Keys[0];
            // Has is true if either option is set. A LiveOnly field count gives: if (!isMold)
            // writer.Add("count", this.count, before.count);
            string live = key.Has(KeyOptions.LiveOnly | KeyOptions.NullInTemplate) ? "if (!isMold) " : "";
            // Text passes on whether it may be null. Other fields with a Sets flag pass a
            // condition that holds when the flag is set here but not in the template.
            string more = field.Type.SpecialType == SpecialType.System_String
                ? $", nullable: {(key.Has(KeyOptions.Lenient | KeyOptions.OrNull) ? "true" : "false")}"
                : key.Sets != null ? $", always: {key.Sets} && !before.{key.Sets}" : "";
            code.Line($"{live}writer.Add(\"{key.Name}\", this.{field.Name}, before.{field.Name}{more});");
        }
        code.Close();
    }

    private static void Clone(DocumentModel document, CodeText code)
    {
        code.Open("protected override JsonGameMold DoClone()");
        code.Open($"var copy = new {document.Name}");
        // Inherited fields are listed too, because the copy is made here without calling the base.
        // The values are simply assigned, so arrays and objects are shared with the copy until
        // AfterClone replaces them.
        foreach (FieldModel field in document.Fields.Where(one => one.Cloned))
            code.Line($"{field.Name} = {field.Name},");
        code.Close("};");
        code.Line("AfterClone(copy);");
        code.Line("return copy;");
        code.Close();
        code.Line();
        code.Line($"partial void AfterClone({document.Name} copy);");
    }

    private static void Creator(DocumentModel document, CodeText code)
    {
        code.Line();
        code.Open($"public sealed class {document.Name}Creator() : MoldCreator<{document.Name}>(\"{document.Key}\")");
        code.Line($"public override {document.Name} Create() => new();");
        code.Line();
        // With a record, the cast goes through the record's explicit operator and keeps null as
        // null. A client document quietly converts to null, and any other document logs an error
        // first.
        if (document.Runtime != null)
        {
            code.Line($"public override GameData? Convert(JsonGameMold? mold) => ({document.Runtime.Name}?)({document.Name}?)mold;");
        }
        else if (document.Client)
        {
            code.Line("public override GameData? Convert(JsonGameMold? mold) => null;");
        }
        else
        {
            code.Open("public override GameData? Convert(JsonGameMold? mold)");
            code.Line($"LogUtils.LogError(\"Unable to convert {document.Key}, should not be used.\");");
            code.Line("return null;");
            code.Close();
        }
        code.Close();
    }
}
