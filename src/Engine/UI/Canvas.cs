namespace Solvane.Engine;

public enum CanvasSpace
{
    /// <summary>Fills the view of its camera.</summary>
    Screen,

    /// <summary>Stands in the world like a picture.</summary>
    World,
}

/// <summary>Draws the graphics below it.</summary>
public sealed class Canvas : Component
{
    [Wired] public CanvasSpace Space { get; set; }

    [Wired] public Camera? Camera { get; set; }

    [Wired] public float PlaneDistance { get; set; } = 100;

    /// <summary>0 scales by the width, 1 by the height, in between by both.</summary>
    [Wired] public float Match { get; set; }

    [Wired] public int Order { get; set; }

    /// <summary>World canvases take touches only when asked to.</summary>
    [Wired] public bool TakesTouches { get; set; }

    /// <summary>In the canvas's own units.</summary>
    public Vector2 Size => ReferenceSize;

    [Wired] public Vector2 ReferenceSize { get; set; } = new(1920, 1080);

    /// <summary>From a point of the view (0 to 1) to one of the canvas, from its middle.</summary>
    public Vector2 FromViewport(Vector2 p) => (p - new Vector2(0.5f)) * Size;
}
