namespace Solvane.Engine;

/// <summary>What of an object a wired field of some type means.</summary>
internal static class References
{
    /// <summary>The object itself, its transform, or its first component of that class or interface; null when it has none.</summary>
    public static object? Find(SceneObject o, Type type)
    {
        if (type == typeof(SceneObject))
            return o;
        if (typeof(Transform).IsAssignableFrom(type))
            return type.IsInstanceOfType(o.Transform) ? o.Transform : null;
        foreach (var component in o.Components)
        {
            if (type.IsInstanceOfType(component))
                return component;
        }

        return null;
    }
}
