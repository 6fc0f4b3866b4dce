namespace Solvane.Engine;

/// <summary>Places what layout groups and fitters control, once a frame and only where something changed.</summary>
public static class UILayout
{
    // Groups and fitters that keep contradicting each other are stopped after that many rounds.
    private const int MostRounds = 10;

    private static List<UIRect> dirty = [];
    private static List<UIRect> spare = [];
    private static readonly List<UIRect> resized = [];
    private static readonly List<UIRect> changed = [];

    /// <summary>Something that layout depends on changed on this object. It is laid out before the next drawing.</summary>
    public static void MarkDirty(UIRect? r)
    {
        if (r?.Object.ActiveInHierarchy != true)
            return;
        var root = r;
        while (root.Parent is UIRect { LayoutGroup.IsActiveAndEnabled: true } parent)
            root = parent;
        if (root.IsLayoutDirty || (root == r && !HasControl(r)))
            return;
        root.IsLayoutDirty = true;
        dirty.Add(root);
    }

    /// <summary>Changes a field of a component that layout depends on.</summary>
    public static void Set<T>(UIRect? r, ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkDirty(r);
    }

    /// <summary>Lays out the object and what is below it without waiting for the end of the frame.</summary>
    public static void RebuildNow(UIRect r)
    {
        Rebuild(r);
        RaiseResized();
    }

    /// <summary>Step 10 of a frame: lays out all that is dirty.</summary>
    internal static void RunFrame()
    {
        Canvas.FollowCameras();
        for (var round = 0; dirty.Count > 0 || resized.Count > 0; round++)
        {
            if (round == MostRounds)
            {
                ProgramLog.Warning($"{(dirty.Count > 0 ? dirty : resized)[0].Object.Path}: its layout never settles.");
                Reset();
                return;
            }
            (dirty, spare) = (spare, dirty);
            foreach (var root in spare)
            {
                root.IsLayoutDirty = false;
                if (root.Object.ActiveInHierarchy && !root.Object.IsDestroyed)
                    Rebuild(root);
            }
            spare.Clear();
            RaiseResized();
        }
    }

    internal static void Reset()
    {
        dirty.ForEach(static r => r.IsLayoutDirty = false);
        resized.ForEach(static r => r.IsResized = false);
        dirty.Clear();
        resized.Clear();
    }

    /// <summary>The size of an active object may have changed.</summary>
    internal static void NoteResized(UIRect r) => resized.Add(r);

    private static void Rebuild(UIRect root)
    {
        EngineStats.LayoutRebuilds++;
        Measure(root, Axis.Horizontal);
        Control(root, Axis.Horizontal);
        Measure(root, Axis.Vertical);
        Control(root, Axis.Vertical);
    }

    // Children first, since parents add up what they say.
    private static void Measure(UIRect rect, Axis axis)
    {
        if (!HasLayout(rect))
            return;
        foreach (var child in rect.Children)
        {
            if (child is UIRect { Object: { ActiveInHierarchy: true, IsDestroyed: false } } next)
                Measure(next, axis);
        }
        var components = rect.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is ILayoutInput input && components[i].IsActiveAndEnabled)
                Guard(components[i], input, null, axis);
        }
    }

    // Parents first, since they decide the sizes that children share out. Groups come after what changes their own size.
    private static void Control(UIRect rect, Axis axis)
    {
        if (!HasLayout(rect))
            return;
        var components = rect.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is ILayoutControl control and not LayoutGroup && components[i].IsActiveAndEnabled)
                Guard(components[i], null, control, axis);
        }
        if (rect.LayoutGroup is { IsActiveAndEnabled: true } group)
            Guard(group, null, group, axis);
        foreach (var child in rect.Children)
        {
            if (child is UIRect { Object: { ActiveInHierarchy: true, IsDestroyed: false } } next)
                Control(next, axis);
        }
    }

    private static void Guard(Component component, ILayoutInput? input, ILayoutControl? control, Axis axis)
    {
        try
        {
            input?.CalculateLayoutInput(axis);
            control?.SetLayout(axis);
        }
        catch (Exception e)
        {
            ProgramLog.Error(e, component.LogName);
        }
    }

    private static void RaiseResized()
    {
        for (var i = 0; i < resized.Count; i++)
        {
            var rect = resized[i];
            rect.IsResized = false;
            if (rect.Rect.Size != rect.SizeBefore)
                CollectChanged(rect);
        }
        resized.Clear();
        for (var i = 0; i < changed.Count; i++)
            Tell(changed[i]);
        changed.Clear();
    }

    // Several changes above an object are one change to it.
    private static void CollectChanged(UIRect rect)
    {
        if (rect.IsChanged || !rect.Object.ActiveInHierarchy || rect.Object.IsDestroyed)
            return;
        rect.IsChanged = true;
        changed.Add(rect);
        foreach (var child in rect.Children)
        {
            if (child is UIRect { IsStretched: true } next)
                CollectChanged(next);
        }
    }

    private static void Tell(UIRect rect)
    {
        // A callback may have laid out and told others in between.
        if (!rect.IsChanged)
            return;
        rect.IsChanged = false;
        Lifecycle.Tell(rect.Object, Callbacks.RectChanged, static c => c.CallRectChanged());
        if (rect.LayoutGroup is { } group && group.LaidOutSize != rect.Rect.Size)
            MarkDirty(rect);
    }

    private static bool HasLayout(UIRect rect)
    {
        foreach (var component in rect.Object.Components)
        {
            if (component.Life.Kind.IsLayout)
                return true;
        }
        return false;
    }

    private static bool HasControl(UIRect rect)
    {
        var components = rect.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is ILayoutControl && components[i].IsActiveAndEnabled)
                return true;
        }
        return false;
    }
}
