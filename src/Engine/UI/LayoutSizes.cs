namespace Solvane.Engine;

/// <summary>What the components of an object say about its size, for own layout rules.</summary>
public static class LayoutSizes
{
    private static readonly Func<ILayoutInput, Axis, float> min = static (i, axis) => i.MinSize(axis);
    private static readonly Func<ILayoutInput, Axis, float> preferred = static (i, axis) => i.PreferredSize(axis);
    private static readonly Func<ILayoutInput, Axis, float> flexible = static (i, axis) => i.FlexibleSize(axis);

    public static float Min(UIRect rect, Axis axis) => Ask(rect, axis, min) ?? 0;

    /// <summary>Without any word on it, the size that the object has of itself.</summary>
    public static float Preferred(UIRect rect, Axis axis) =>
        Math.Max(Min(rect, axis), Ask(rect, axis, preferred) ?? (Ask(rect, axis, min) == null ? rect.OwnSizeOn(axis) : 0));

    public static float Flexible(UIRect rect, Axis axis) => Ask(rect, axis, flexible) ?? 0;

    // The highest priority that says something counts, and among equals the largest size.
    private static float? Ask(UIRect rect, Axis axis, Func<ILayoutInput, Axis, float> question)
    {
        float? best = null;
        var priority = int.MinValue;
        var components = rect.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutInput input || !components[i].IsActiveAndEnabled || input.LayoutPriority < priority)
                continue;
            var size = question(input, axis);
            if (size < 0 || (input.LayoutPriority == priority && size <= best))
                continue;
            (best, priority) = (size, input.LayoutPriority);
        }
        return best;
    }
}
