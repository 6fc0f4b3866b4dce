namespace Solvane.Engine;

/// <summary>Draws what it sees of the world, without perspective.</summary>
/// <remarks>The first camera of a picture clears it to its background, the others draw over it.</remarks>
public sealed class Camera : Component
{
    /// <summary>Farthest distance that relief can tell apart.</summary>
    private const float DepthRange = 20_000;

    private const float SmallestSize = 0.0001f;

    private static readonly List<Camera> enabled = [];
    private float size = 5;

    /// <summary>The view camera that was enabled last.</summary>
    public static Camera? Main => enabled.FindLast(c => c.IsView);

    [Wired] public bool IsView { get; set; }

    /// <summary>Half the visible height.</summary>
    [Wired] public float Size
    {
        get => size;
        set => size = Math.Max(value, SmallestSize);
    }

    /// <summary>Cameras draw in rising order.</summary>
    [Wired] public int Order { get; set; }

    /// <summary>The layers it draws, a bit each.</summary>
    [Wired] public int Mask { get; set; } = -1;

    /// <summary>Whether it also draws the canvases that stand in the world.</summary>
    public bool ShowsCanvases { get; set; } = true;

    [Wired] public Colour Background { get; set; } = Colour.Black;

    internal GroundPicture Ground { get; } = new();

    /// <summary>Where it looks. Straight down must be exactly that, or equal heights would differ far from the world's middle.</summary>
    internal Vector3 Forward
    {
        get
        {
            var exact = Vector3.Transform(Vector3.UnitZ, Transform.Rotation);
            var straight = new Vector3(MathF.Round(exact.X), MathF.Round(exact.Y), MathF.Round(exact.Z));
            return Vector3.DistanceSquared(exact, straight) < 1e-6f ? straight : exact;
        }
    }

    /// <param name="pixel">From the lower left of the window.</param>
    /// <param name="depth">How far in front of the camera.</param>
    public Vector3 ScreenToWorld(Vector2 pixel, float depth = 0) => ViewportToWorld(pixel / Painter.Display.Size, depth);

    /// <param name="p">From 0 to 1 in both directions.</param>
    /// <param name="depth">How far in front of the camera.</param>
    public Vector3 ViewportToWorld(Vector2 p, float depth = 0)
    {
        var screen = Painter.Display.Size;
        var across = (p - new Vector2(0.5f)) * new Vector2(2 * Size * screen.X / screen.Y, 2 * Size);
        return Transform.Position + Vector3.Transform(new Vector3(across, depth), Transform.Rotation);
    }

    public Vector2 WorldToViewport(Vector3 w)
    {
        var screen = Painter.Display.Size;
        var pixel = Vector3.Transform(w, ToPixels(screen));
        return new Vector2(pixel.X, pixel.Y) / screen;
    }

    /// <summary>Draws now what this camera sees.</summary>
    public void RenderTo(RenderTarget target)
    {
        UILayout.RunFrame();
        Painter.Render(this, target, clear: true);
    }

    /// <summary>Fills the list with all that draw, first the one that draws first.</summary>
    internal static void CopyInOrder(List<Camera> into)
    {
        into.Clear();
        foreach (var camera in enabled)
        {
            var place = into.Count;
            while (place > 0 && into[place - 1].Order > camera.Order)
                place--;
            into.Insert(place, camera);
        }
    }

    /// <summary>From the world to pixels of a target of that size, with the depth from 0 to 1.</summary>
    internal Matrix4x4 ToPixels(Vector2 target)
    {
        var scale = target.Y / (2 * Size);
        return Matrix4x4.CreateTranslation(-Transform.Position) *
            Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation)) *
            Matrix4x4.CreateScale(scale, scale, 1 / DepthRange) *
            Matrix4x4.CreateTranslation(target.X / 2, target.Y / 2, 0);
    }

    protected override void HandleEnabled() => enabled.Add(this);

    protected override void HandleDisabled()
    {
        enabled.Remove(this);
        Ground.Forget();
    }
}
