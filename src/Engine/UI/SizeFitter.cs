namespace Solvane.Engine;

public enum SizeFit
{
    Free,
    Min,
    Preferred,
}

/// <summary>Gives its own object the size that its content asks for.</summary>
public sealed class SizeFitter : Component, ILayoutControl
{
    [Wired] public SizeFit Horizontal { get; set; }

    [Wired] public SizeFit Vertical { get; set; }

    public void SetLayout(Axis axis)
    {
    }
}
