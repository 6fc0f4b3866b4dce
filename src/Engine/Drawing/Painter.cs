using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Draws the cameras of a frame.</summary>
internal static class Painter
{
    private static readonly Comparer<SortedDrawing> farFirst = Comparer<SortedDrawing>.Create(SortedDrawing.Compare);
    private static readonly Comparer<Camera> byOrder = Comparer<Camera>.Create((a, b) => a.Order.CompareTo(b.Order));

    private static readonly Batcher batcher = new();
    private static readonly WorldView view = new(batcher);
    private static readonly List<IWorldDrawing> drawings = [];
    private static readonly List<SortedDrawing> seen = [];
    private static readonly List<Camera> cameras = [];
    private static readonly List<ImageEffect> effects = [];
    private static readonly TargetPool targets = new();

    private static IDisplay? display;
    private static RenderTarget? window;

    public static IDisplay Display => display ?? throw new InvalidOperationException("Nothing can be drawn before the program runs.");

    /// <summary>Gives the engine a window to draw in.</summary>
    public static void Start(IDisplay on) => (display, window) = (on, null);

    public static void Add(IWorldDrawing drawing) => drawings.Add(drawing);

    public static void Remove(IWorldDrawing drawing) => drawings.Remove(drawing);

    /// <summary>Step 12 of a frame, without showing it yet.</summary>
    public static void RunFrame()
    {
        EngineStats.Draws = EngineStats.Vertices = 0;
        if (window?.Size != Display.Size)
            window = RenderTarget.Window(Display.Size);
        cameras.Clear();
        cameras.AddRange(Camera.AllEnabled);
        StableSort(cameras, byOrder);
        if (cameras.Count == 0)
            Display.Begin(0, Colour.Black, Matrix4x4.Identity);
        for (var i = 0; i < cameras.Count; i++)
            Render(cameras[i], window, clear: i == 0);
    }

    /// <summary>Draws what a camera sees, with its image effects.</summary>
    public static void Render(Camera camera, RenderTarget target, bool clear)
    {
        camera.Object.GetAll(effects);
        effects.RemoveAll(e => !e.IsActiveAndEnabled || e.Object != camera.Object);
        if (effects.Count == 0)
        {
            Draw(camera, target, clear ? camera.Background : null);
            return;
        }
        var picture = targets.Borrow(target.Width, target.Height);
        Draw(camera, picture, clear ? camera.Background : Colour.Clear);
        for (var i = 0; i < effects.Count; i++)
        {
            var next = i == effects.Count - 1 ? target : targets.Borrow(target.Width, target.Height);
            effects[i].Run(picture.Picture, next);
            targets.Return(picture);
            picture = next;
        }
    }

    public static void Fill(RenderTarget target, Texture source, Material? material)
    {
        batcher.Begin(Display, target.Id, target.Size, target.Id == 0 ? null : Colour.Clear);
        batcher.Rect(source, default, target.Size, default, Vector2.One, material?.Look ?? Look.Plain, material);
        batcher.Flush();
    }

    public static Pixels ReadScreen() => RenderTarget.Window(Display.Size).ReadPixels();

    public static void Reset()
    {
        display = null;
        drawings.Clear();
        SpriteAtlas.Reset();
        Shader.Reset();
    }

    private static void Draw(Camera camera, RenderTarget target, Colour? clear)
    {
        batcher.Begin(Display, target.Id, target.Size, clear);
        view.Start(camera);
        seen.Clear();
        for (var i = 0; i < drawings.Count; i++)
        {
            if ((camera.Mask & (1 << drawings[i].Component.Object.Layer)) != 0)
                seen.Add(SortedDrawing.Of(drawings[i], view, i));
        }
        seen.Sort(farFirst);
        foreach (var thing in seen)
            thing.Drawing.Draw(view);
        batcher.Flush();
    }

    // Few items, mostly in order already; List.Sort would shuffle equal ones.
    private static void StableSort<T>(List<T> items, Comparer<T> order)
    {
        for (var i = 1; i < items.Count; i++)
        {
            var item = items[i];
            var place = i;
            for (; place > 0 && order.Compare(items[place - 1], item) > 0; place--)
                items[place] = items[place - 1];
            items[place] = item;
        }
    }
}
