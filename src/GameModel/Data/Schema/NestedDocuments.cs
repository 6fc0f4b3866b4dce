namespace Solvane.GameModel.Data;

/// <summary>Follows the documents that others hold, by numbers, since a schema has hundreds that all lead to most of the others.</summary>
internal sealed class NestedDocuments
{
    private readonly int[][] held;
    private readonly int[] seenIn;
    private readonly List<int> found = [];
    private int walk;

    public NestedDocuments(IReadOnlyList<JsonDocument> documents)
    {
        var numbers = new Dictionary<string, int>(StringComparer.Ordinal);
        for (int i = 0; i < documents.Count; i++)
            numbers.TryAdd(documents[i].name, i);
        // Names without a document get numbers above all others.
        int next = documents.Count;
        held = new int[documents.Count][];
        for (int i = 0; i < held.Length; i++)
        {
            string own = documents[i].name;
            held[i] = [.. (documents[i].GetDependencies() ?? []).Where(name => name != own).Select(NumberOf)];
        }
        seenIn = new int[next];

        int NumberOf(string name) => numbers.TryGetValue(name, out int number) ? number : numbers[name] = next++;
    }

    /// <summary>How many documents are met from this one on that lead to new ones.</summary>
    public int CountSteps(int document)
    {
        walk++;
        found.Clear();
        return Walk(document);
    }

    private int Walk(int document)
    {
        int first = found.Count;
        foreach (int one in held[document])
        {
            if (seenIn[one] == walk)
                continue;
            seenIn[one] = walk;
            found.Add(one);
        }
        int end = found.Count;
        if (end == first)
            return 0;
        int steps = 1;
        for (int i = first; i < end; i++)
        {
            if (found[i] < held.Length)
                steps += Walk(found[i]);
        }
        return steps;
    }
}
