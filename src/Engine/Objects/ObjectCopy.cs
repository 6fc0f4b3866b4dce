namespace Solvane.Engine;

/// <summary>Copies a tree of objects before it joins a scene.</summary>
internal static class ObjectCopy
{
    /// <param name="source">A template or a living object.</param>
    /// <param name="rect">The copy's root needs a rectangle whatever the source has.</param>
    /// <param name="component">One of the source's components, whose copy is returned too.</param>
    public static (SceneObject Copy, Component? Twin) Make(SceneObject source, bool rect, Component? component = null)
    {
        Component? twin = null;
        var copy = Construct(source, rect, component, ref twin);
        Copier.CopyWired(source);
        Finish(source);
        return (copy, twin);
    }

    private static SceneObject Construct(SceneObject source, bool rect, Component? wanted, ref Component? found)
    {
        var copy = SceneObject.NewCopy(source, rect || source.Transform is UIRect);
        copy.Transform.CopyPose(source.Transform);
        source.Twin = copy;
        foreach (var component in source.Components)
        {
            if (Construct(component, copy) is { } twin && ReferenceEquals(component, wanted))
                found = twin;
        }

        foreach (var child in source.Transform.Children)
            Construct(child.Object, copy.Transform is UIRect, wanted, ref found).Transform.Place(copy.Transform);
        return copy;
    }

    /// <summary>One constructor that fails costs only its own component.</summary>
    private static Component? Construct(Component source, SceneObject copy)
    {
        try
        {
            var twin = copy.Add(source.GetType());
            twin.Enabled = source.Enabled;
            twin.Life.IsRemoved = source.Life.IsRemoved;
            return twin;
        }
        catch (Exception e)
        {
            ProgramLog.Error(e, $"Copying {source.LogName}");
            return null;
        }
    }

    /// <summary>Forgets the twins, and takes out copies of what was destroyed but still waits for its sweep.</summary>
    private static void Finish(SceneObject source)
    {
        source.Twin!.Components.RemoveAll(static c => c.Life.IsRemoved);
        source.Twin = null;
        foreach (var child in source.Transform.Children)
        {
            var twin = child.Object.Twin!;
            Finish(child.Object);
            if (child.Object.IsDestroyed && !source.IsDestroyed)
                twin.Transform.Leave();
        }
    }
}
