namespace Solvane.Engine;

/// <summary>Header lines of a request or an answer. Names differ in more than their letter case.</summary>
public sealed class Headers
{
    private readonly Dictionary<string, string> lines = new(StringComparer.OrdinalIgnoreCase);

    public IReadOnlyCollection<string> Names => lines.Keys;

    public string? this[string name]
    {
        get => lines.GetValueOrDefault(name);
        set
        {
            if (value == null)
                lines.Remove(name);
            else
                lines[name] = value;
        }
    }
}
