namespace Solvane.ClientCore.Data;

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
        var byName = new Dictionary<string, JsonDocument>(StringComparer.Ordinal);
        foreach (JsonDocument document in documents)
            byName.TryAdd(document.name, document);
        return [.. documents.Select(document => Walk(document, byName, []))];
    }

    private static int Walk(JsonDocument document, Dictionary<string, JsonDocument> byName, HashSet<string> seen)
    {
        List<string> added = [.. (document.GetDependencies() ?? []).Where(name => name != document.name && seen.Add(name))];
        return added.Count == 0 ? 0 : 1 + added.Sum(name => byName.TryGetValue(name, out JsonDocument? next) ? Walk(next, byName, seen) : 0);
    }
}
