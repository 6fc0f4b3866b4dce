namespace Solvane.Engine;

/// <summary>Finds and calls the components that take a pointer event.</summary>
internal static class PointerTargets
{
    /// <summary>The object itself or the nearest one above that takes such events.</summary>
    public static SceneObject? Find<T>(SceneObject from) where T : class
    {
        for (var t = from.Transform; t != null; t = t.Parent)
        {
            foreach (var component in t.Object.Components)
            {
                if (component is T && component.IsActiveAndEnabled)
                    return t.Object;
            }
        }

        return null;
    }

    /// <summary>What a press there will click; null also for what has only just come there.</summary>
    public static SceneObject? FindClickable(SceneObject from, Vector2 pixel) =>
        Find<IPointerClick>(from) is { } found && !RecentPlaces.IsNew(found, pixel) ? found : null;

    public static void Call<T>(SceneObject? o, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        if (o == null || o.IsDestroyed)
            return;
        for (var i = 0; i < o.Components.Count; i++)
        {
            if (o.Components[i] is not T target || !o.Components[i].IsActiveAndEnabled)
                continue;
            try
            {
                call(target, e);
            }
            catch (Exception error)
            {
                ProgramLog.Error(error, $"{o.Path} ({typeof(T).Name})");
            }
        }
    }
}
