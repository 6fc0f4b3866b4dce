/*
 * Compares the parts of the namespaces in five assemblies with the names of the engine's exported
 * types and lists the namespaces that clash.
 */
namespace Solvane.Game.Tests;

public sealed class NamespaceTests
{
    /// <summary>In a namespace Solvane.Game.Input the name Input would mean the namespace, in all of Solvane.Game.</summary>
    [Fact]
    public void No_namespace_hides_a_type_of_the_engine()
    {
        var engine = typeof(Component).Assembly;
        // Reflection names a generic type with a backtick and its number of parameters, which no
        // namespace has, so that tail is cut off.
        var types = engine.GetExportedTypes().Select(t => t.Name.Split('`')[0]).ToHashSet();

        var hiding = new[] { engine, typeof(Player).Assembly, typeof(GameManager).Assembly,
            typeof(UIController).Assembly, typeof(Solvane.Game.Gallery.GalleryPanel).Assembly }
            .SelectMany(a => a.GetTypes()).Select(t => t.Namespace).OfType<string>().Distinct()
            .Where(n => n.StartsWith("Solvane.", StringComparison.Ordinal) && n.Split('.').Skip(1).Any(types.Contains));

        // Joined to one text, so that a failure shows the clashing namespaces.
        Assert.Equal("", string.Join(", ", hiding));
    }
}
