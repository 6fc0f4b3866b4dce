using System.Reflection;

namespace Solvane.Engine;

/// <summary>The classes that content files may name: components, data assets and state behaviours of every loaded project that uses the engine.</summary>
internal static class ComponentTypes
{
    private static readonly Type[] bases = [typeof(Component), typeof(DataAsset), typeof(StateBehaviour)];
    private static readonly Dictionary<string, Type> types = [];
    private static readonly HashSet<string> seen = [];
    private static int loadedAssemblies;

    public static IEnumerable<string> Names => All().Where(e => typeof(Component).IsAssignableFrom(e.Value) && !e.Value.IsAbstract).Select(e => e.Key);

    public static IEnumerable<string> DataNames => All().Where(e => typeof(DataAsset).IsAssignableFrom(e.Value) && !e.Value.IsAbstract).Select(e => e.Key);

    public static Type? Find(string name) => All().GetValueOrDefault(name);

    private static Dictionary<string, Type> All()
    {
        var loaded = AppDomain.CurrentDomain.GetAssemblies();
        if (loaded.Length == loadedAssemblies)
            return types;
        foreach (var assembly in loaded)
            Read(assembly);
        loadedAssemblies = AppDomain.CurrentDomain.GetAssemblies().Length;
        return types;
    }

    /// <summary>Reads an assembly and those it refers to, which may not have been needed so far.</summary>
    private static void Read(Assembly assembly)
    {
        var engine = typeof(Component).Assembly;
        if (assembly.IsDynamic || !seen.Add(assembly.FullName!))
            return;
        var references = assembly.GetReferencedAssemblies();
        if (assembly != engine && references.All(r => r.Name != engine.GetName().Name))
            return;
        foreach (var type in assembly.GetTypes())
        {
            if (bases.Any(type.IsSubclassOf) && !type.ContainsGenericParameters)
                types.TryAdd(type.Name, type);
        }

        foreach (var reference in references)
        {
            if (reference.Name!.Split('.')[0] == assembly.GetName().Name!.Split('.')[0])
                Read(Assembly.Load(reference));
        }
    }
}
