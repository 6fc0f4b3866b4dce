namespace Solvane.Engine;

/// <summary>Sizes that layout groups respect; -1 is unset.</summary>
public sealed class LayoutElement : Component, ILayoutInput
{
    [Wired] public bool Ignore { get; set; }

    [Wired] public float MinWidth { get; set; } = -1;

    [Wired] public float MinHeight { get; set; } = -1;

    [Wired] public float PreferredWidth { get; set; } = -1;

    [Wired] public float PreferredHeight { get; set; } = -1;

    [Wired] public float FlexibleWidth { get; set; } = -1;

    [Wired] public float FlexibleHeight { get; set; } = -1;

    [Wired("priority")] public int LayoutPriority { get; set; } = 1;

    public void CalculateLayoutInput(Axis axis)
    {
    }

    public float MinSize(Axis axis) => axis == Axis.Horizontal ? MinWidth : MinHeight;

    public float PreferredSize(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;

    public float FlexibleSize(Axis axis) => axis == Axis.Horizontal ? FlexibleWidth : FlexibleHeight;
}
