/*
 * Turns layer names into their positions in one shared list and into bit masks, so indices and
 * masks hold only until Define replaces that list.
 */
namespace Solvane.Engine;

/// <summary>Names of the object layers.</summary>
public static class Layers
{
    private static readonly List<string> names = [];

    internal static IReadOnlyList<string> Names => names;

    /// <summary>-1 for an unknown name.</summary>
    public static int Index(string name) => names.IndexOf(name);

    public static int Mask(params string[] names)
    {
        var mask = 0;
        // Names at 0 and 3 give 1 | 8 = 9; an unknown name adds no bit.
        foreach (var name in names)
            mask |= Index(name) is var index and >= 0 ? 1 << index : 0;
        return mask;
    }

    internal static void Define(IEnumerable<string> all)
    {
        names.Clear();
        names.AddRange(all);
    }
}
