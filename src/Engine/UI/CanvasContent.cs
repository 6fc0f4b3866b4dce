/*
 * Flattens trees of rects into one list of graphics and renderers, parents before their children,
 * each with the matrix, clip and fade it inherits. Call Start, then Add for each outermost canvas,
 * then Sort, and read Shown last. The recursive walk appends to the list while runs note where a
 * stretch of one order begins; Sort moves whole runs and leaves the sequence inside them alone.
 */
namespace Solvane.Engine;

/// <summary>The graphics of canvases in drawing order, with their places on the target.</summary>
internal sealed class CanvasContent
{
    private readonly List<Run> runs = [];
    private List<ShownGraphic> shown = [];
    private List<ShownGraphic> sorted = [];
    private bool forTouches;

    /// <summary>
    /// Read it again after Sort, which may swap in the other list.
    /// </summary>
    public List<ShownGraphic> Shown => shown;

    /// <param name="forTouches">Collects what catches touches, visible or not, instead of what is drawn.</param>
    public void Start(bool forTouches = false)
    {
        this.forTouches = forTouches;
        shown.Clear();
        runs.Clear();
    }

    /// <summary>Adds an outermost canvas.</summary>
    /// <param name="canvas">Active and enabled.</param>
    /// <param name="toPixels">From the canvas's own space to the target.</param>
    public void Add(Canvas canvas, in Matrix4x4 toPixels)
    {
        var rect = canvas.UIRect!;
        runs.Add(new Run(canvas.Order, shown.Count, runs.Count));
        // The scale is the length of the transformed X axis, so turning a canvas does not change
        // it: (0, 2) gives 2 just as (2, 0) does.
        Walk(rect, rect.Rect, toPixels, new Surroundings(canvas, new Vector2(toPixels.M11, toPixels.M12).Length(), 1, null, true));
    }

    /// <summary>Canvases inside others, and several of one camera, take their turns by their order.</summary>
    public void Sort()
    {
        var inOrder = true;
        for (var i = 1; i < runs.Count; i++)
            inOrder &= runs[i].Order >= runs[i - 1].Order;
        if (inOrder)
            return;
        var end = shown.Count;
        // A run ends where the next begins: starts 0, 3, 5 with 6 entries give ends 3, 5, 6. With
        // orders 0, 5, 0 the entries are then copied as 0-2, 5, 3-4.
        for (var i = runs.Count - 1; i >= 0; i--)
            (runs[i], end) = (runs[i] with { End = end }, runs[i].Start);
        // List.Sort is not stable, so the number keeps runs of equal order in the sequence they
        // were found.
        runs.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Number.CompareTo(b.Number));
        sorted.Clear();
        foreach (var run in runs)
        {
            for (var i = run.Start; i < run.End; i++)
                sorted.Add(shown[i]);
        }
        (shown, sorted) = (sorted, shown);
    }

    private void Walk(UIRect rect, Rect area, in Matrix4x4 toPixels, Surroundings around)
    {
        if (rect.Group is { IsActiveAndEnabled: true } group)
            around = around with { Alpha = around.Alpha * group.Alpha, TakesTouches = around.TakesTouches && group.BlocksTouches };
        // A product of zero stays zero and a refusal of touches cannot be lifted further down, so
        // the whole branch is left out.
        if (forTouches ? !around.TakesTouches : around.Alpha <= 0)
            return;
        if (rect.Graphic is { IsActiveAndEnabled: true } graphic && (!forTouches || graphic.CatchesTouches))
            Add(graphic, null, area, toPixels, around);
        if (!forTouches && rect.Renderer is { IsActiveAndEnabled: true } renderer)
            Add(null, renderer, area, toPixels, around);
        // Comes after the rect's own graphic and renderer, so a mask cuts only what is below it.
        if (rect.Mask is { IsActiveAndEnabled: true })
        {
            var clip = Covered(area, toPixels);
            around = around with { Clip = around.Clip is { } outer ? outer.Common(clip) : clip };
        }
        foreach (var child in rect.Children)
        {
            if (child is not UIRect next || !next.Object.ActiveInHierarchy || next.Object.IsDestroyed)
                continue;
            var (nextArea, position) = next.PlaceIn(area);
            // Touches are collected at the laid-out place, without this offset.
            if (!forTouches)
                position += new Vector3(next.DrawnOffset, 0);
            var place = Place(next, position, toPixels);
            if (next.Canvas is { IsActiveAndEnabled: true } canvas)
                WalkCanvas(canvas, nextArea, place, around);
            else
                Walk(next, nextArea, place, around);
        }
    }

    private void Add(Graphic? graphic, Renderer? renderer, Rect area, in Matrix4x4 toPixels, in Surroundings around) => shown.Add(
        new ShownGraphic(graphic, renderer, around.Canvas, toPixels, area.Low, area.Size, around.Alpha, around.Clip, around.PixelScale));

    private void WalkCanvas(Canvas canvas, Rect area, in Matrix4x4 toPixels, Surroundings around)
    {
        var order = runs[^1].Order;
        // An order of 0, or the same as around it, stays in the current run. Otherwise a second
        // run resumes the outer order afterwards, so that later siblings do not inherit this one.
        var hasOwnTurn = canvas.Order != 0 && canvas.Order != order;
        if (hasOwnTurn)
            runs.Add(new Run(canvas.Order, shown.Count, runs.Count));
        Walk(canvas.UIRect!, area, toPixels, around with { Canvas = canvas });
        if (hasOwnTurn)
            runs.Add(new Run(order, shown.Count, runs.Count));
    }

    private static Matrix4x4 Place(UIRect rect, Vector3 position, in Matrix4x4 parent)
    {
        // Without scale or rotation only the translation differs from the parent's, which saves
        // the matrix products below.
        if (rect.LocalScale == Vector3.One && rect.LocalRotation.IsIdentity)
        {
            var moved = parent;
            moved.Translation = Vector3.Transform(position, parent);
            return moved;
        }
        var own = Matrix4x4.CreateScale(rect.LocalScale) * Matrix4x4.CreateFromQuaternion(rect.LocalRotation);
        own.Translation = position;
        return own * parent;
    }

    // The upright rectangle around the four corners.
    private static Rect Covered(Rect area, in Matrix4x4 toPixels)
    {
        var (low, high) = area.Cover(toPixels);
        return Rect.Between(new Vector2(MathF.Round(low.X), MathF.Round(low.Y)), new Vector2(MathF.Round(high.X), MathF.Round(high.Y)));
    }

    private readonly record struct Run(int Order, int Start, int Number, int End = 0);

    /// <summary>What objects above decide for those below.</summary>
    private readonly record struct Surroundings(Canvas Canvas, float PixelScale, float Alpha, Rect? Clip, bool TakesTouches);
}
