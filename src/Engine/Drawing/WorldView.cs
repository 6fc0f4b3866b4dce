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

    /// <summary>
    /// Looks at a canvas that has no camera. It may follow one all the same, so what is below it is anywhere in the world.
    /// </summary>
    public void Start(Canvas canvas)
    {
        var (place, toPixels) = (canvas.Transform.WorldMatrix, canvas.ToPixels(Size));
        Matrix4x4.Invert(place, out var fromWorld);
        ToPixels = fromWorld * toPixels;
        PixelsPerUnit = new Vector2(toPixels.M11, toPixels.M12).Length() / new Vector3(place.M11, place.M12, place.M13).Length();
    }
}
