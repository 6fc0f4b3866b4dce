namespace Solvane.Engine;

/// <summary>What a camera sees, on its way to a target.</summary>
internal sealed class WorldView(Batcher batcher)
{
    public Batcher Batcher { get; } = batcher;

    public Vector2 Size => Batcher.Size;

    /// <summary>From the world to pixels of the target.</summary>
    public Matrix4x4 ToPixels { get; private set; }

    public float PixelsPerUnit { get; private set; }

    public void Start(Camera camera) => (ToPixels, PixelsPerUnit) = (camera.ToPixels(Size), Size.Y / (2 * camera.Size));

    /// <summary>Looks at canvases that have no camera: their own space is the world.</summary>
    public void Start(in Matrix4x4 canvasToPixels) =>
        (ToPixels, PixelsPerUnit) = (canvasToPixels, new Vector2(canvasToPixels.M11, canvasToPixels.M12).Length());
}
