namespace Solvane.Engine;

/// <summary>Finds components by the class names that content files use. A class also answers to those of its base classes.</summary>
internal static class ComponentNames
{
    public static bool IsA(this Component component, string className)
    {
        for (var t = component.GetType(); t != null; t = t.BaseType)
        {
            if (t.Name == className)
                return true;
        }

        return false;
    }

    public static Component? Find(this SceneObject o, string className)
    {
        foreach (var component in o.Components)
        {
            if (component.IsA(className))
                return component;
        }

        return null;
    }
}
