namespace Solvane.Engine;

/// <summary>Copies what templates may set from one tree of objects to another.</summary>
internal static class Copier
{
    /// <summary>
    /// Copies the wired fields of all components. Both trees have the same objects, components and order, and each object of the source
    /// knows its copy as its twin; references that point into the source then point into the copy.
    /// </summary>
    internal static void CopyWired(SceneObject source, SceneObject copy)
    {
    }
}
