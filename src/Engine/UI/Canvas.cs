namespace Solvane.Engine;

public enum CanvasSpace
{
    /// <summary>Fills the view of its camera.</summary>
    Screen,

    /// <summary>Stands in the world like a picture.</summary>
    World,
}

/// <summary>Draws the graphics below it. One inside another only gives what is below it an order of its own.</summary>
public sealed class Canvas : Component, IWorldDrawing
{
    private static readonly List<Canvas> screens = [];
    private readonly CanvasContent content = new();
    private CanvasSpace space;
    private Vector2 lastSize;

    public Canvas()
    {
        if (Transform is UIRect rect)
            rect.Canvas = this;
    }

    [Wired] public CanvasSpace Space
    {
        get => space;
        set
        {
            if (space == value)
                return;
            Leave();
            space = value;
            if (IsActiveAndEnabled)
                Join();
        }
    }

    /// <summary>Without one the canvas is drawn over all cameras.</summary>
    [Wired] public Camera? Camera { get; set; }

    [Wired] public float PlaneDistance { get; set; } = 100;

    /// <summary>Canvases of one camera are drawn in rising order.</summary>
    [Wired] public int Order { get; set; }

    [Wired] public int SortingLayer { get; set; }

    /// <summary>World canvases take touches only when asked to.</summary>
    [Wired] public bool TakesTouches { get; set; }

    /// <summary>In the canvas's own units: at least its reference size, so that what fits there fits every screen.</summary>
    public Vector2 Size
    {
        get
        {
            if (!FillsScreen)
                return UIRect?.Rect.Size ?? default;
            if (!Painter.IsRunning)
                return ReferenceSize;
            var (screen, reference) = (Painter.Display.Size, ReferenceSize);
            return screen.X * reference.Y < screen.Y * reference.X
                ? reference with { Y = screen.Y * reference.X / screen.X }
                : reference with { X = screen.X * reference.Y / screen.Y };
        }
    }

    [Wired] public Vector2 ReferenceSize { get; set; } = new(1920, 1080);

    /// <summary>1, and less in a narrow window, where all that it shows is smaller beside the world.</summary>
    public float ShareOfHeight => ReferenceSize.Y / Size.Y;

    Component IWorldDrawing.Component => this;

    /// <summary>All canvases that fill the screen, in the order in which they were enabled.</summary>
    internal static List<Canvas> Screens => screens;

    internal bool IsOutermost => Transform.Parent is not Solvane.Engine.UIRect;

    internal bool FillsScreen => Space == CanvasSpace.Screen && IsOutermost;

    /// <summary>From a point of the view (0 to 1) to one of the canvas, from its middle.</summary>
    public Vector2 FromViewport(Vector2 p) => (p - new Vector2(0.5f)) * Size;

    /// <summary>Null stands for the whole window, over all cameras.</summary>
    internal bool IsShownBy(Camera? camera) => (Camera.IsGone() ? null : Camera) == camera;

    /// <summary>Puts canvases that fill the screen before their cameras, so that points of the world and of the canvas convert.</summary>
    internal static void FollowCameras()
    {
        foreach (var canvas in screens)
            canvas.Follow();
    }

    /// <summary>From this canvas, which fills the screen, to a target of that size.</summary>
    internal Matrix4x4 ToPixels(Vector2 target)
    {
        var scale = target / Size;
        return Matrix4x4.CreateScale(scale.X, scale.Y, 1) * Matrix4x4.CreateTranslation(target.X / 2, target.Y / 2, 0);
    }

    void IWorldDrawing.Draw(WorldView view)
    {
        var toPixels = Transform.WorldMatrix * view.ToPixels;
        if (!IsNear(toPixels, view.Size))
            return;
        content.Start();
        content.Add(this, toPixels);
        content.Sort();
        Painter.Canvases.Paint(content.Shown, view);
    }

    /// <summary>What stands in the world may reach out of its canvas, but not farther than the canvas is large.</summary>
    private bool IsNear(in Matrix4x4 toPixels, Vector2 target)
    {
        const float least = 100;
        var area = UIRect!.Rect;
        var middle = Vector2.Transform(area.Low + (area.Size / 2), toPixels);
        var width = area.Width * new Vector2(toPixels.M11, toPixels.M12);
        var height = area.Height * new Vector2(toPixels.M21, toPixels.M22);
        var reach = new Vector2(least) + (1.5f * (Vector2.Abs(width) + Vector2.Abs(height)));
        return middle.X > -reach.X && middle.Y > -reach.Y && middle.X < target.X + reach.X && middle.Y < target.Y + reach.Y;
    }

    protected override void HandleEnabled() => Join();

    protected override void HandleDisabled() => Leave();

    private void Join()
    {
        if (!IsOutermost)
            return;
        if (Space == CanvasSpace.World)
        {
            WorldOrder.Add(this);
            return;
        }
        screens.Add(this);
        Follow();
    }

    private void Leave()
    {
        screens.Remove(this);
        WorldOrder.Remove(this);
    }

    private void Follow()
    {
        var rect = UIRect!;
        var size = Size;
        if (size != lastSize)
        {
            rect.NoteResized(from: lastSize);
            // What hangs on its edges goes along, also when its own place stays the same.
            rect.Moved();
            lastSize = size;
        }
        rect.Pivot = new Vector2(0.5f);
        if ((Camera ?? Camera.Main) is not { } camera || camera.IsDestroyed)
            return;
        rect.Rotation = camera.Transform.Rotation;
        rect.Position = camera.Transform.Position + Vector3.Transform(new Vector3(0, 0, PlaneDistance), camera.Transform.Rotation);
        rect.LocalScale = new Vector3(2 * camera.Size / size.Y);
    }
}
