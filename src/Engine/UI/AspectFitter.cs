namespace Solvane.Engine;

public enum AspectMode
{
    None,
    WidthControlsHeight,
    HeightControlsWidth,
    FitInParent,
    CoverParent,
}

/// <summary>Keeps width and height in one ratio.</summary>
public sealed class AspectFitter : Component, ILayoutControl
{
    [Wired] public AspectMode Mode { get; set; }

    /// <summary>Width divided by height.</summary>
    [Wired] public float Ratio { get; set; } = 1;

    public void SetLayout(Axis axis)
    {
    }
}
