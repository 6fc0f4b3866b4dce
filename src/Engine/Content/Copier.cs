namespace Solvane.Engine;

/// <summary>Copies what templates may set from one tree of objects to its copy.</summary>
internal static class Copier
{
    /// <summary>
    /// Copies the wired fields of all components. Both trees have the same objects and components in the same order, and each object of
    /// the source knows its copy as its twin; references that point into the source then point into the copy.
    /// </summary>
    internal static void CopyWired(SceneObject source)
    {
        foreach (var component in source.Components)
        {
            var twin = Twins.Find(component);
            if (ReferenceEquals(twin, component))
                continue;
            try
            {
                WiredClass.Of(component.GetType()).Copier.Copy(component, twin);
            }
            catch (Exception e)
            {
                ProgramLog.Error(e.InnerException ?? e, $"Copying {component}");
            }
        }

        foreach (var child in source.Transform.Children)
        {
            if (child.Object.Twin != null)
                CopyWired(child.Object);
        }
    }
}
