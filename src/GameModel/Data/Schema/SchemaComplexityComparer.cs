namespace Solvane.GameModel.Data;

/// <summary>Orders types so that those whose documents hold others come after them.</summary>
internal sealed class SchemaComplexityComparer : IComparer<string>
{
    private readonly Dictionary<string, int> complexity = new(StringComparer.Ordinal);
    private readonly int direction;

    public SchemaComplexityComparer(JsonSchema schema, bool reverse = false)
    {
        ArgumentNullException.ThrowIfNull(schema, "Schema cannot be null");
        direction = reverse ? -1 : 1;
        int[] numbers = schema.GetComplexity();
        for (int i = 0; i < numbers.Length; i++)
            complexity.TryAdd(schema.GetDocuments()[i].name, numbers[i]);
    }

    public int Compare(string? x, string? y) => direction * GetComplexity(x!).CompareTo(GetComplexity(y!));

    /// <summary>A type that the schema does not name comes last.</summary>
    public int GetComplexity(string type) => complexity.GetValueOrDefault(type, int.MaxValue);
}
