using System.Collections.Concurrent;
using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Draws the cameras of a frame.</summary>
internal static class Painter
{
    /// <summary>Drivers let go of a picture some frames after its end.</summary>
    private const int FramesUntilReturned = 120;

    /// <summary>
    /// How many pixels in a row become one where edges are softened. Half-way between four of them, a texture gives their mean.
    /// </summary>
    private const int SoftPixels = 2;

    private static readonly Batcher batcher = new();
    private static readonly WorldView view = new(batcher);
    private static readonly WorldOrder order = new();
    private static readonly CanvasContent canvases = new();
    private static readonly List<Camera> cameras = [];
    private static readonly List<ImageEffect> effects = [];
    private static readonly List<Sprite> missing = [];
    private static readonly ConcurrentQueue<(IDisplay Display, int Id)> unused = new();

    private static IDisplay? display;
    private static RenderTarget? window;
    private static long returnAt;

    public static CanvasPainter Canvases { get; } = new(batcher);

    /// <summary>For steps between a picture and its end.</summary>
    public static TargetPool Targets { get; } = new();

    /// <inheritdoc cref="Application.AntiAliasing"/>
    public static bool AntiAliasing { get; set; }

    public static bool IsRunning => display != null;

    public static IDisplay Display => display ?? throw new InvalidOperationException("Nothing can be drawn before the program runs.");

    /// <summary>Whether anybody sees what is drawn. May be asked from any thread, and when the program has ended meanwhile.</summary>
    public static bool ShowsPictures => display is { ShowsPictures: true };

    /// <summary>Gives the engine a window to draw in.</summary>
    public static void Start(IDisplay on) => (display, window) = (on, null);

    /// <summary>Frees something in the next frame, if that display is still there. May be called from any thread.</summary>
    public static void FreeLater(IDisplay from, int id) => unused.Enqueue((from, id));

    /// <summary>Step 12 of a frame, without showing it yet.</summary>
    public static void RunFrame()
    {
        FreeUnused();
        Targets.RunFrame();
        if (window?.Size != Display.Size)
            window = RenderTarget.Window(Display.Size);
        Canvas.FollowCameras();
        Camera.CopyInOrder(cameras);
        for (var i = 0; i < cameras.Count; i++)
        {
            Render(cameras[i], window, clear: i == 0);
            Lifecycle.Tell(cameras[i].Object, Callbacks.Drawn, static c => c.CallDrawn());
        }
        // Canvases without a camera lie over everything.
        if (cameras.Count > 0 && !Canvas.Screens.Exists(static c => c.IsShownBy(null)))
            return;
        effects.Clear();
        foreach (var canvas in Canvas.Screens)
        {
            if (canvas.IsShownBy(null))
                FindEffects(canvas.Object);
        }
        Render(null, window, cameras.Count == 0 ? Colour.Black : null);
    }

    /// <summary>Draws what a camera sees, with its image effects.</summary>
    public static void Render(Camera camera, RenderTarget target, bool clear)
    {
        effects.Clear();
        FindEffects(camera.Object);
        Render(camera, target, clear ? camera.Background : null);
    }

    private static void FindEffects(SceneObject owner)
    {
        foreach (var component in owner.Components)
        {
            if (component is ImageEffect { IsActiveAndEnabled: true } effect)
                effects.Add(effect);
        }
    }

    /// <param name="camera">Null for what lies over all cameras.</param>
    /// <param name="target">Gets the picture.</param>
    /// <param name="clear">Null draws over what is there.</param>
    private static void Render(Camera? camera, RenderTarget target, Colour? clear)
    {
        if (effects.Count == 0)
        {
            Draw(camera, target, clear);
            return;
        }
        var picture = Targets.Borrow(target.Width, target.Height);
        Draw(camera, picture, clear ?? Colour.Clear);
        for (var i = 0; i < effects.Count; i++)
        {
            var next = i == effects.Count - 1 ? target : Targets.Borrow(target.Width, target.Height);
            try
            {
                effects[i].Run(picture.Picture, next);
            }
            catch (Exception e)
            {
                SwitchOff(effects[i], e);
                next.Fill(picture.Picture);
            }
            Targets.Return(picture);
            picture = next;
        }
    }

    /// <summary>Covers a whole target with a texture.</summary>
    public static void Fill(RenderTarget target, Texture source, Material? material)
    {
        batcher.Begin(Display, target.Id, target.Size, target.Id == 0 ? null : Colour.Clear);
        batcher.Rect(source, default, target.Size, default, Vector2.One, material?.Look ?? Look.Plain, material);
        batcher.Flush();
    }

    public static void Draw(IWorldDrawing thing, WorldView view)
    {
        try
        {
            thing.Draw(view);
        }
        catch (Exception e)
        {
            SwitchOff(thing.Component, e);
        }
    }

    /// <summary>What failed to draw once would fail in every frame and fill the log.</summary>
    public static void SwitchOff(Component failed, Exception error)
    {
        ProgramLog.Error(error, failed.LogName);
        failed.Enabled = false;
    }

    public static Pixels ReadScreen() => RenderTarget.Window(Display.Size).ReadPixels();

    public static void Reset()
    {
        (display, AntiAliasing) = (null, false);
        Targets.Clear();
        WorldOrder.Reset();
        SpriteAtlas.Reset();
        TextPages.Reset();
        Shader.Reset();
    }

    private static void FreeUnused()
    {
        while (unused.TryDequeue(out var one))
        {
            if (one.Display != display)
                continue;
            display.Free(one.Id);
            returnAt = Clock.Frame + FramesUntilReturned;
        }
        if (Clock.Frame == returnAt)
            FrameLoop.Platform.ReturnFreed();
    }

    private static void Draw(Camera? camera, RenderTarget target, Colour? clear)
    {
        if (!AntiAliasing || camera is not { IsView: true } || !DrawSoftWorld(camera, target, clear))
        {
            batcher.Begin(Display, target.Id, target.Size, clear);
            if (camera != null)
                DrawWorld(camera, target);
        }

        DrawCanvases(camera);
        batcher.Flush();
    }

    private static bool DrawSoftWorld(Camera camera, RenderTarget target, Colour? clear)
    {
        RenderTarget large;
        try
        {
            large = Targets.Borrow(target.Width * SoftPixels, target.Height * SoftPixels);
        }
        catch (InvalidOperationException e)
        {
            ProgramLog.Warning($"Edges stay as they are: {e.Message}");
            return AntiAliasing = false;
        }

        batcher.Begin(Display, large.Id, large.Size, clear ?? Colour.Clear);
        DrawWorld(camera, null);
        batcher.Flush();
        batcher.Begin(Display, target.Id, target.Size, clear: null);
        batcher.Rect(large.Picture, default, target.Size, default, Vector2.One, Look.Plain, null);
        batcher.Flush();
        Targets.Return(large);
        return true;
    }

    /// <param name="camera">Sees it.</param>
    /// <param name="target">Null where a picture of the ground would be too large to keep.</param>
    private static void DrawWorld(Camera camera, RenderTarget? target)
    {
        view.Start(camera);
        order.Look(camera);
        ReadMissing();
        for (var i = target == null ? 0 : camera.Ground.Draw(order.Seen, view, target); i < order.Seen.Count; i++)
            Draw(order.Seen[i].Drawing, view);
    }

    private static void ReadMissing()
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        foreach (var thing in order.Seen)
        {
            if (thing.Drawing is SpriteRenderer { Sprite: { IsMissing: true } sprite } renderer && renderer.IsSeen(view, corners))
                missing.Add(sprite);
        }
        SpriteAtlas.Load(missing);
    }

    private static void DrawCanvases(Camera? camera)
    {
        canvases.Start();
        foreach (var canvas in Canvas.Screens)
        {
            if (!canvas.IsShownBy(camera))
                continue;
            canvases.Add(canvas, canvas.ToPixels(batcher.Size));
            if (camera == null)
                view.Start(canvas);
        }
        canvases.Sort();
        Canvases.Paint(canvases.Shown, view);
    }
}
