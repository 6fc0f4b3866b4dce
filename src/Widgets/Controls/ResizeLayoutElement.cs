namespace Solvane.Widgets;

/// <summary>Part of what a <see cref="ResizeLayoutFitter"/> above it makes room for.</summary>
public sealed class ResizeLayoutElement : Component
{
    /// <summary>What its <see cref="LayoutElement"/> asks for; null without one.</summary>
    public float? GetPreferredSize(Axis axis) => Object.Get<LayoutElement>() is not { } element ? null
        : axis == Axis.Horizontal ? element.PreferredWidth : element.PreferredHeight;

    protected override void HandleRectChanged() => Object.GetInParents<ResizeLayoutFitter>()?.PerformResize();
}
