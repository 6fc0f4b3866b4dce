namespace Solvane.GameModel.Data;

/// <summary>What the server publishes about the keys of its documents.</summary>
public sealed class JsonSchema(IReadOnlyList<JsonDocument> documents)
{
    public IReadOnlyList<JsonDocument> GetDocuments() => documents;

    public JsonDocument? GetDocument(string? name) => documents.FirstOrDefault(one => one.name == name);

    /// <summary>
    /// For each document, how many documents were met that led to new ones when its nested documents are followed.
    /// </summary>
    public int[] GetComplexity()
    {
        var nested = new NestedDocuments(documents);
        return [.. Enumerable.Range(0, documents.Count).Select(nested.CountSteps)];
    }
}
