namespace Solvane.Engine;

/// <summary>Draws what it sees of the world, without perspective.</summary>
public sealed class Camera : Component
{
    /// <summary>The view camera that was enabled last.</summary>
    public static Camera? Main { get; private set; }

    [Wired] public bool IsView { get; set; }

    /// <summary>Half the visible height.</summary>
    [Wired] public float Size { get; set; } = 5;

    /// <summary>Cameras draw in rising order.</summary>
    [Wired] public int Order { get; set; }

    /// <summary>The layers it draws, a bit each.</summary>
    [Wired] public int Mask { get; set; } = -1;

    [Wired] public Colour Background { get; set; } = Colour.Black;

    public Vector3 ScreenToWorld(Vector2 pixel, float depth = 0) => default;

    /// <param name="p">From 0 to 1 in both directions.</param>
    public Vector3 ViewportToWorld(Vector2 p, float depth = 0) => default;

    public Vector2 WorldToViewport(Vector3 w) => default;

    /// <summary>Draws now what this camera sees.</summary>
    public void RenderTo(RenderTarget target)
    {
    }
}
