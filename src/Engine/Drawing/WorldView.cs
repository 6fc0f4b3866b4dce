namespace Solvane.Engine;

/// <summary>What one camera sees while it draws.</summary>
internal sealed class WorldView(Batcher batcher)
{
    private Vector3 place;
    private Vector3 forward;

    public Batcher Batcher { get; } = batcher;

    public Vector2 Size => Batcher.Size;

    /// <summary>From the world to pixels of the target.</summary>
    public Matrix4x4 ToPixels { get; private set; }

    public void Start(Camera camera)
    {
        ToPixels = camera.ToPixels(Batcher.Size);
        place = camera.Transform.Position;
        var exact = Vector3.Transform(Vector3.UnitZ, camera.Transform.Rotation);
        // A camera that looks straight down must see equal heights as equal, also far from the middle of the world.
        var straight = new Vector3(MathF.Round(exact.X), MathF.Round(exact.Y), MathF.Round(exact.Z));
        forward = Vector3.DistanceSquared(exact, straight) < 1e-6f ? straight : exact;
    }

    /// <summary>How far in front of the camera.</summary>
    public float Distance(Vector3 point) => Vector3.Dot(point - place, forward);
}
