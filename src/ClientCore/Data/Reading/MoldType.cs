namespace Solvane.ClientCore.Data;

/// <summary>Where one type stands in a molds file.</summary>
internal sealed class MoldType(string name, int start)
{
    public string Name { get; } = name;

    public int Start { get; } = start;

    /// <summary>Where each subtype's object begins, in the file's order; -1 for one without keys of its own.</summary>
    public OrderedDictionary<string, int> Subtypes { get; } = new(StringComparer.Ordinal);
}
