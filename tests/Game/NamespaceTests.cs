using System.Reflection;

namespace Solvane.Game.Tests;

public sealed class NamespaceTests
{
    [Fact]
    public void No_namespace_hides_a_type_of_the_engine()
    {
        // Within Solvane.Game a namespace Solvane.Game.Input would win over the engine's Input.
        var types = typeof(Component).Assembly.GetExportedTypes().Select(t => t.Name).ToHashSet();
        var hiding = Projects(Assembly.Load("Solvane.Game"), [])
            .SelectMany(a => a.GetTypes())
            .Select(t => t.Namespace ?? "")
            .Distinct()
            .Where(n => n.StartsWith("Solvane.", StringComparison.Ordinal) && n.Split('.').Any(types.Contains));
        Assert.Empty(hiding);
    }

    private static HashSet<Assembly> Projects(Assembly assembly, HashSet<Assembly> found)
    {
        if (!found.Add(assembly))
            return found;
        foreach (var reference in assembly.GetReferencedAssemblies().Where(r => r.Name!.StartsWith("Solvane.", StringComparison.Ordinal)))
            Projects(Assembly.Load(reference), found);
        return found;
    }
}
