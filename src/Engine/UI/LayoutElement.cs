/*
 * Lets an object state its own layout sizes, which LayoutSizes reads through ILayoutInput. Setters
 * pass their backing field and the object's rectangle to UILayout.Set. Enabling and disabling mark
 * the layout dirty as well, because LayoutSizes passes over components that are not active and
 * enabled.
 */
namespace Solvane.Engine;

/// <summary>Sizes that layout groups respect; -1 is unset.</summary>
public sealed class LayoutElement : Component, ILayoutInput
{
    private bool ignore;
    /// <summary>
    /// LayoutSizes skips sizes below 0, so -1 leaves the answer to other components, while 0 is an
    /// answer that counts.
    /// </summary>
    private Vector2 min = new(-1);
    private Vector2 preferred = new(-1);
    private Vector2 flexible = new(-1);

    /// <summary>Layout groups leave the object where it is.</summary>
    [Wired] public bool Ignore
    {
        get => ignore;
        set => UILayout.Set(UIRect, ref ignore, value);
    }

    [Wired] public float MinWidth
    {
        get => min.X;
        set => Set(ref min, Axis.Horizontal, value);
    }

    [Wired] public float MinHeight
    {
        get => min.Y;
        set => Set(ref min, Axis.Vertical, value);
    }

    [Wired] public float PreferredWidth
    {
        get => preferred.X;
        set => Set(ref preferred, Axis.Horizontal, value);
    }

    [Wired] public float PreferredHeight
    {
        get => preferred.Y;
        set => Set(ref preferred, Axis.Vertical, value);
    }

    [Wired] public float FlexibleWidth
    {
        get => flexible.X;
        set => Set(ref flexible, Axis.Horizontal, value);
    }

    [Wired] public float FlexibleHeight
    {
        get => flexible.Y;
        set => Set(ref flexible, Axis.Vertical, value);
    }

    /// <summary>
    /// Beats the 0 of Label, so a preferred width of 50 here wins over a label's 120, unless the
    /// minimum is larger.
    /// </summary>
    public int LayoutPriority => 1;

    public void CalculateLayoutInput(Axis axis)
    {
    }

    public float MinSize(Axis axis) => min.On(axis);

    public float PreferredSize(Axis axis) => preferred.On(axis);

    public float FlexibleSize(Axis axis) => flexible.On(axis);

    protected override void HandleEnabled() => UILayout.MarkDirty(UIRect);

    protected override void HandleDisabled() => UILayout.MarkDirty(UIRect);

    private void Set(ref Vector2 field, Axis axis, float value) => UILayout.Set(UIRect, ref field, field.With(axis, value));
}
