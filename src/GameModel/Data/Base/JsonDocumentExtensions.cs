namespace Solvane.GameModel.Data;

public static class JsonDocumentExtensions
{
    /// <summary>Whether the document is the base one of its type.</summary>
    public static bool IsBaseDocument(this IJsonDocument document) => document.GetDocumentType() == document.GetDocumentSubtype();

    /// <summary>The template that a record points at, of the server's documents unless told otherwise.</summary>
    public static T? GetTargetMold<T>(this IDataTarget target, MoldManager? registry = null)
        where T : JsonGameMold => (registry ?? MoldManager.Get())?.GetMold<T>(target.GetTargetSubtype());
}
