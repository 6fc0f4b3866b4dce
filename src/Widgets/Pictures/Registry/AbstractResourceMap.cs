namespace Solvane.Widgets.Pictures;

/// <summary>Content of one kind that a scene offers by name. Each piece is fetched when it is first asked for.</summary>
/// <param name="comparer">Tells which names are the same.</param>
public abstract class AbstractResourceMap<T>(StringComparer comparer)
    where T : class
{
    /// <summary>What the map itself is called.</summary>
    [Wired] public string ResourceName { get; set; } = "";

    /// <summary>In the order of their numbers.</summary>
    [Wired] private List<string> names = [];

    /// <summary>Folders whose whole content belongs to the map, too.</summary>
    [Wired] private List<string> folders = [];

    private HashSet<string>? known;

    private HashSet<string> Known => known ??= new([.. names, .. folders.SelectMany(Resources.NamesIn<T>)], comparer);

    /// <summary>Null when the map has no such name.</summary>
    public T? Get(string? name) => name != null && Known.TryGetValue(name, out string? own) ? Resources.Load<T>(own) : null;

    /// <param name="index">Among the names that the map lists itself.</param>
    /// <param name="clamp">Gives the first or last one for a number outside, instead of null.</param>
    public T? GetByIndex(int index, bool clamp = false)
    {
        if (clamp)
            index = Math.Clamp(index, 0, Math.Max(0, names.Count - 1));
        return index >= 0 && index < names.Count ? Resources.Load<T>(names[index]) : null;
    }
}
