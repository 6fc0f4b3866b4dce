namespace Solvane.GameModel.Data;

public static class JsonDocumentExtensions
{
    /// <summary>Whether the document is the base one of its type.</summary>
    public static bool IsBaseDocument(this IJsonDocument document) => document.GetDocumentType() == document.GetDocumentSubtype();
}
