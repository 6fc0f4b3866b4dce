using System.Collections;

namespace Solvane.Engine;

/// <summary>Finds what a reference into a copied tree means in the copy.</summary>
internal static class Twins
{
    /// <summary>The value for the copy. References out of the tree stay as they are.</summary>
    public static object? Copy(object? value, WiredKind kind) => (value, kind) switch
    {
        (null, _) or (_, WiredKind.Plain) => value,
        (_, WiredKind.Reference) => Find(value),
        (Array array, _) => CopyArray(array),
        (IList list, _) => CopyList(list),
        _ => CopyRecord(value),
    };

    /// <summary>Binds the template's calls of one signal to the other.</summary>
    public static void CopyCalls(ISignal source, ISignal copy)
    {
        foreach (var call in source.Calls)
            copy.Bind(call.CopyForTwin());
    }

    public static SceneObject Find(SceneObject o) => o.Twin ?? o;

    public static Component Find(Component component)
    {
        if (component.Object.Twin is not { } twin)
            return component;
        // A component whose constructor failed is missing in the copy, so places alone do not tell.
        var place = 0;
        foreach (var each in component.Object.Components)
        {
            if (ReferenceEquals(each, component))
                break;
            if (each.GetType() == component.GetType())
                place++;
        }

        foreach (var each in twin.Components)
        {
            if (each.GetType() == component.GetType() && place-- == 0)
                return each;
        }

        return component;
    }

    private static object Find(object reference) => reference switch
    {
        SceneObject o => Find(o),
        Component component => Find(component),
        Transform transform => transform.Object.Twin?.Transform ?? transform,
        _ => reference,
    };

    private static Array CopyArray(Array source)
    {
        var copy = (Array)source.Clone();
        if (WiredKinds.Of(source.GetType().GetElementType()!) is var kind and not WiredKind.Plain)
        {
            for (var i = 0; i < copy.Length; i++)
                copy.SetValue(Copy(copy.GetValue(i), kind), i);
        }

        return copy;
    }

    private static IList CopyList(IList source)
    {
        var kind = WiredKinds.Of(source.GetType().GetGenericArguments()[0]);
        var copy = (IList)Activator.CreateInstance(source.GetType(), source.Count)!;
        foreach (var value in source)
            copy.Add(Copy(value, kind));
        return copy;
    }

    private static object CopyRecord(object source)
    {
        var copy = Activator.CreateInstance(source.GetType())!;
        WiredClass.Of(source.GetType()).Copier.Copy(source, copy);
        return copy;
    }
}
