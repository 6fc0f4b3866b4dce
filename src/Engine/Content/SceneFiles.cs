namespace Solvane.Engine;

/// <summary>The scenes of the content folder.</summary>
internal static class SceneFiles
{
    /// <summary>In the order of their numbers.</summary>
    public static IReadOnlyList<string> Names { get; private set; } = [];

    public static bool Has(string name) => Names.Contains(name);

    /// <summary>Builds all objects of the scene, then settles its roots. What is created is enabled after this returns.</summary>
    public static void Build(Scene scene)
    {
    }
}
