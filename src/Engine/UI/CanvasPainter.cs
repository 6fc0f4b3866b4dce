using System.Runtime.InteropServices;
using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Draws graphics where a canvas shows them.</summary>
internal sealed class CanvasPainter(Batcher batcher)
{
    /// <summary>The triangles of nine rectangles between four columns and four rows of corners.</summary>
    private static readonly ushort[] grid = [.. Enumerable.Range(0, 9).Select(cell => cell + (cell / 3))
        .SelectMany(corner => (int[])[corner, corner + 4, corner + 5, corner, corner + 5, corner + 1]).Select(corner => (ushort)corner)];

    private readonly List<Sprite> missing = [];
    private Vertex[] corners = new Vertex[64];

    public Batcher Batcher { get; } = batcher;

    /// <param name="shown">In drawing order.</param>
    /// <param name="view">Of the camera, for what belongs to the world.</param>
    public void Paint(List<ShownGraphic> shown, WorldView view)
    {
        ReadMissing(shown);
        foreach (ref readonly var place in CollectionsMarshal.AsSpan(shown))
        {
            Batcher.Clip = place.Clip;
            try
            {
                if (place.Alpha > 0 && place.Graphic?.ShownColour.A > 0)
                    place.Graphic.Paint(this, place);
                else if (place.Alpha > 0)
                    place.Renderer?.Draw(view);
            }
            catch (Exception e)
            {
                Painter.SwitchOff((Component?)place.Graphic ?? place.Renderer!, e);
            }
        }
        Batcher.Clip = null;
    }

    private void ReadMissing(List<ShownGraphic> shown)
    {
        foreach (ref readonly var place in CollectionsMarshal.AsSpan(shown))
        {
            if (place.Alpha > 0 && place.Graphic is Image { Shown: { IsMissing: true } sprite }
                && place.IsSeen(Batcher.Size) && !sprite.ComesLater())
                missing.Add(sprite);
        }
        SpriteAtlas.Load(missing);
    }

    /// <summary>A picture between two points of the graphic's own space.</summary>
    public void Picture(in ShownGraphic place, Texture? texture, Vector2 low, Vector2 high, Vector2 partLow, Vector2 partHigh)
    {
        var look = LookOf(place);
        if (place.IsUpright)
        {
            var (from, to) = (place.Pixel(low), place.Pixel(high));
            if (IsSnapped(place))
                (from, to) = (Snap(from), Snap(to));
            Batcher.Rect(texture, from, to, partLow, partHigh, look, place.Graphic!.Material);
            return;
        }
        Span<Vector2> corners = stackalloc Vector2[4];
        place.Corners(low, high, corners);
        Batcher.Quad(texture, corners, partLow, partHigh, look, place.Graphic!.Material);
    }

    /// <summary>Nine pictures that share their corners.</summary>
    /// <param name="x">Where the columns begin and end, in the graphic's own space.</param>
    /// <param name="y">The same for the rows.</param>
    /// <param name="u">Which shares of the part the columns show.</param>
    /// <param name="v">The same for the rows.</param>
    public void Grid(
        in ShownGraphic place, Texture texture, ReadOnlySpan<float> x,
        ReadOnlySpan<float> y, Vector2 partLow, Vector2 part, ReadOnlySpan<float> u,
        ReadOnlySpan<float> v)
    {
        var look = LookOf(place);
        var corner = look.ToVertex();
        var isSnapped = IsSnapped(place);
        // Most plates have borders at their sides alone, and nothing above and below the middle row.
        var (first, rows) = y[0] == y[1] && y[2] == y[3] ? (1, 2) : (0, 4);
        for (var i = 0; i < 4 * rows; i++)
        {
            var (column, row) = (i % 4, first + (i / 4));
            var pixel = place.Pixel(new Vector2(x[column], y[row]));
            corner.Position = new Vector3(isSnapped ? Snap(pixel) : pixel, 0);
            corner.Texture = partLow + (part * new Vector2(u[column], v[row]));
            corners[i] = corner;
        }
        Batcher.Triangles(texture, corners.AsSpan(0, 4 * rows), grid.AsSpan(0, 18 * (rows - 1)), look.HasEffects, place.Graphic!.Material);
    }

    /// <summary>Triangles in the graphic's own space.</summary>
    public void Triangles(in ShownGraphic place, Texture? texture, VertexBuilder built)
    {
        if (built.Count == 0)
            return;
        if (corners.Length < built.Count)
            corners = new Vertex[(int)BitOperations.RoundUpToPowerOf2((uint)built.Count)];
        var look = LookOf(place);
        for (var i = 0; i < built.Count; i++)
        {
            var (point, part, colour) = built[i];
            corners[i] = look.Tinted(colour).ToVertex();
            corners[i].Position = new Vector3(place.Pixel(point), 0);
            corners[i].Texture = texture == null ? Texture.WhitePoint : part;
        }
        Batcher.Triangles(texture, corners.AsSpan(0, built.Count), built.Triangles, look.HasEffects, place.Graphic!.Material);
    }

    /// <param name="place">Of the graphic.</param>
    /// <param name="tinted">False for pictures that have the graphic's colour already, and only fade.</param>
    public Look LookOf(in ShownGraphic place, bool tinted = true)
    {
        var colour = place.Graphic!.ShownColour;
        return (place.Graphic.Material?.Look ?? Look.Plain).Tinted(place.Graphic.Tint)
            .Tinted((tinted ? colour : Colour.White).WithAlpha(colour.A * place.Alpha));
    }

    /// <summary>Edges between two pixels look blurred; things that are growing or shrinking move too smoothly for steps.</summary>
    private static bool IsSnapped(in ShownGraphic place) => place.IsUpright && Math.Abs(place.Scale - place.PixelScale) < 0.001f;

    private static Vector2 Snap(Vector2 pixel) => new(MathF.Floor(pixel.X + 0.5f), MathF.Floor(pixel.Y + 0.5f));
}
