using System.Reflection;

namespace Solvane.Engine;

/// <summary>
/// The classes that content files may name: components, data assets and state behaviours of every project that uses the engine.
/// </summary>
internal static class ComponentTypes
{
    private static readonly Type[] bases = [typeof(Component), typeof(DataAsset), typeof(StateBehaviour)];
    private static readonly Assembly engine = typeof(Component).Assembly;
    private static readonly Dictionary<string, Type> types = [];
    private static readonly HashSet<string> seen = [];
    private static volatile bool isStale = true;

    public static IEnumerable<string> Names => NamesOf(typeof(Component));

    public static IEnumerable<string> DataNames => NamesOf(typeof(DataAsset));

    public static Type? Find(string name) => All().GetValueOrDefault(name);

    private static IEnumerable<string> NamesOf(Type kind) =>
        All().Where(e => e.Value.IsSubclassOf(kind) && !e.Value.IsAbstract).Select(e => e.Key);

    private static Dictionary<string, Type> All()
    {
        if (!isStale)
            return types;
        if (seen.Count == 0)
        {
            AppDomain.CurrentDomain.AssemblyLoad += (_, _) => isStale = true;
            LoadNeighbours();
        }

        isStale = false;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            Read(assembly);
        return types;
    }

    /// <summary>Loads the program's other projects, since no code may have needed them so far.</summary>
    private static void LoadNeighbours()
    {
        var family = engine.GetName().Name!.Split('.')[0] + ".";
        // The program's own list: its folder may hold files of other builds.
        var files = ((string?)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES") ?? "").Split(Path.PathSeparator);
        foreach (var name in files.Select(Path.GetFileNameWithoutExtension))
        {
            if (name?.StartsWith(family, StringComparison.Ordinal) == true)
                Assembly.Load(name);
        }
    }

    private static void Read(Assembly assembly)
    {
        if (assembly.IsDynamic || !seen.Add(assembly.FullName!))
            return;
        if (assembly != engine && assembly.GetReferencedAssemblies().All(r => r.Name != engine.GetName().Name))
            return;
        foreach (var type in assembly.GetTypes())
        {
            if (bases.Any(type.IsSubclassOf) && !type.ContainsGenericParameters)
                types.TryAdd(type.Name, type);
        }
    }
}
