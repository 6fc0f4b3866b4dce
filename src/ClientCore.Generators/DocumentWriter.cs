/*
 * Generates the other part of a partial document class: a constructor that passes the key to the
 * base class, unless the document has a document base, and DoClone.
 */
namespace Solvane.ClientCore.Generators;

/// <summary>Writes a document's constructor and what follows from its keys.</summary>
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
        Clone(document, code);
        code.Close();
    }

    private static void Clone(DocumentModel document, CodeText code)
    {
        code.Open("protected override JsonGameMold DoClone()");
        code.Open($"var copy = new {document.Name}");
        // The generated code assigns references, so a copy shares its lists with the source unless
        // AfterClone replaces them.
        foreach (FieldModel field in document.Fields.Where(one => one.Cloned))
            code.Line($"{field.Name} = {field.Name},");
        code.Close("};");
        code.Line("AfterClone(copy);");
        code.Line("return copy;");
        code.Close();
        code.Line();
        // A partial method without a body is dropped along with its call, so a document need not
        // write one.
        code.Line($"partial void AfterClone({document.Name} copy);");
    }
}
