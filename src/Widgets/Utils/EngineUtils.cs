namespace Solvane.Widgets;

/// <summary>Copies templates into place, and other small services for scene objects.</summary>
public static class EngineUtils
{
    private const float LeastProgress = 0.01f;

    /// <summary>A copy in the middle of its parent.</summary>
    public static SceneObject Instantiate(SceneObject template, SceneObject parent)
    {
        ArgumentNullException.ThrowIfNull(template);
        ArgumentNullException.ThrowIfNull(parent);
        return AttachToParent(SceneObject.Clone(template, parent.Transform), parent);
    }

    /// <inheritdoc cref="Instantiate(SceneObject, SceneObject)"/>
    public static T Instantiate<T>(T template, SceneObject parent)
        where T : Component => Instantiate(template.Object, parent).Get<T>()!;

    /// <summary>A copy that stands under its parent as the template does.</summary>
    public static SceneObject InstantiateFromTemplate(SceneObject template, Transform? parent)
    {
        SceneObject copy = SceneObject.Clone(template, parent);
        copy.Transform.LocalPosition = copy.Transform.LocalPosition with { Z = 0 };
        return copy;
    }

    /// <inheritdoc cref="InstantiateFromTemplate(SceneObject, Transform)"/>
    public static T InstantiateFromTemplate<T>(T template, Transform? parent)
        where T : Component => InstantiateFromTemplate(template.Object, parent).Get<T>()!;

    /// <inheritdoc cref="InstantiateFromTemplate(SceneObject, Transform)"/>
    public static T InstantiateFromTemplate<T>(T template, SceneObject parent)
        where T : Component => InstantiateFromTemplate(template, parent.Transform);

    /// <summary>A copy of a part of the UI at its anchors' place in the parent.</summary>
    public static SceneObject Instantiate2D(SceneObject template, SceneObject parent, float scale = 1)
    {
        SceneObject copy = SceneObject.Clone(template, parent.Transform);
        PutAtAnchors((UIRect)copy.Transform, scale);
        copy.Transform.LocalAngles = default;
        return copy;
    }

    /// <inheritdoc cref="Instantiate2D(SceneObject, SceneObject, float)"/>
    public static T Instantiate2D<T>(T template, SceneObject parent, float scale = 1)
        where T : Component => Instantiate2D(template.Object, parent, scale).Get<T>()!;

    /// <summary>Moves a part of the UI to its anchors' place in another parent. What stretches over the whole parent fills it.</summary>
    public static void Reparent(SceneObject o, SceneObject parent, float scale = 1)
    {
        var rect = (UIRect)o.Transform;
        rect.SetParent(parent.Transform);
        PutAtAnchors(rect, scale);
        if (rect.AnchorLow == Vector2.Zero && rect.AnchorHigh == Vector2.One)
            (rect.OffsetLow, rect.OffsetHigh) = (Vector2.Zero, Vector2.Zero);
    }

    public static SceneObject AttachToParent(SceneObject o, SceneObject parent)
    {
        o.Transform.SetParent(parent.Transform);
        o.Transform.LocalPosition = default;
        o.Transform.LocalScale = Vector3.One;
        return o;
    }

    /// <summary>Makes the object the first child of its parent.</summary>
    public static void MoveToTop(SceneObject o)
    {
        ArgumentNullException.ThrowIfNull(o);
        o.Transform.SetFirst();
    }

    /// <summary>Destroys the components' objects and empties the list.</summary>
    public static void ClearComponentList<T>(List<T>? list)
        where T : Component
    {
        list?.ForEach(static c => SceneObject.Destroy(c?.Object));
        list?.Clear();
    }

    /// <summary>Destroys the objects and empties the list.</summary>
    public static void ClearSceneObjectList(List<SceneObject>? list)
    {
        list?.ForEach(static target => SceneObject.Destroy(target));
        list?.Clear();
    }

    /// <summary>How much of a time has passed, from 0 to 1. What has begun always shows a sliver.</summary>
    public static float UpdateProgressSlider(long duration, long remaining)
    {
        if (duration < 1)
            return 1;
        float share = 1 - ((float)remaining / duration);
        return share < 0.011f ? LeastProgress : Math.Min(share, 1);
    }

    /// <summary>Whether pictures may be thrown away now; a tutorial would show the gaps.</summary>
    public static bool DelayedCleanupCondition() => !UIController.IsTutorialInProgress();

    public static bool IsIndexInBounds<T>(int index, T[] array) => index >= 0 && index < array.Length;

    /// <summary>Gives back the memory of all content that nothing shows or holds.</summary>
    public static void ForceClearMemory()
    {
        if (!Application.IsQuitting)
            Resources.UnloadUnused();
    }

    private static void PutAtAnchors(UIRect rect, float scale)
    {
        rect.LocalPosition = default;
        rect.AnchoredPosition = default;
        rect.LocalScale = new Vector3(scale);
    }
}
