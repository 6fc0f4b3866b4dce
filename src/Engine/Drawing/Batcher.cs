using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Collects flat things in drawing order and draws them in as few steps as possible.</summary>
/// <remarks>
/// Places are pixels of the target from the lower left. A thing joins an earlier batch when nothing drawn since lies under it,
/// so a list of rows takes one draw for its frames and one for its texts.
/// </remarks>
internal sealed class Batcher
{
    private const int LookBack = 24;
    private static readonly ushort[] quad = [0, 1, 2, 0, 2, 3];
    private readonly List<Batch> batches = [];
    private readonly Vertex[] four = new Vertex[4];
    private IDisplay display = null!;
    private int count;

    /// <summary>The size of what is drawn into.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Nothing shows outside.</summary>
    public Rect? Clip { get; set; }

    public void Begin(IDisplay display, int target, Vector2 size, Colour? clear)
    {
        Flush();
        (this.display, Size, Clip) = (display, size, null);
        display.Begin(target, clear, View(size));
    }

    /// <summary>A picture in an upright rectangle.</summary>
    /// <param name="partLow">Where the part of the texture begins that is shown; from 0 to 1, as its end.</param>
    public void Rect(Texture? texture, Vector2 low, Vector2 high, Vector2 partLow, Vector2 partHigh, in Look look, Material? material)
    {
        var clip = Clip;
        if (clip is { } c)
        {
            if (low.X >= c.X + c.Width || low.Y >= c.Y + c.Height || high.X <= c.X || high.Y <= c.Y)
                return;
            var (cutLow, cutHigh) = (Vector2.Max(low, c.Low), Vector2.Min(high, c.High));
            var perPixel = (partHigh - partLow) / (high - low);
            (partLow, partHigh) = (partLow + ((cutLow - low) * perPixel), partHigh + ((cutHigh - high) * perPixel));
            (low, high) = (cutLow, cutHigh);
            clip = null;
        }
        if (high.X <= low.X || high.Y <= low.Y)
            return;
        if (texture == null)
            partLow = partHigh = Texture.WhitePoint;
        var corner = look.ToVertex();
        Set(0, corner, low, partLow);
        Set(1, corner, new Vector2(low.X, high.Y), new Vector2(partLow.X, partHigh.Y));
        Set(2, corner, high, partHigh);
        Set(3, corner, new Vector2(high.X, low.Y), new Vector2(partHigh.X, partLow.Y));
        Add(texture, four, quad, low, high, clip, look.HasEffects, material);
    }

    /// <summary>A picture whose corners may lie anywhere: lower left, upper left, upper right, lower right.</summary>
    public void Quad(Texture? texture, ReadOnlySpan<Vector2> corners, Vector2 partLow, Vector2 partHigh, in Look look, Material? material)
    {
        if (texture == null)
            partLow = partHigh = Texture.WhitePoint;
        var corner = look.ToVertex();
        Set(0, corner, corners[0], partLow);
        Set(1, corner, corners[1], new Vector2(partLow.X, partHigh.Y));
        Set(2, corner, corners[2], partHigh);
        Set(3, corner, corners[3], new Vector2(partHigh.X, partLow.Y));
        Triangles(texture, four, quad, look.HasEffects, material);
    }

    public void Triangles(Texture? texture, ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> triangles, bool effects, Material? material)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var corner in corners)
        {
            var place = new Vector2(corner.Position.X, corner.Position.Y);
            (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
        }
        var clip = Clip;
        if (clip is { } c)
        {
            if (low.X >= c.X + c.Width || low.Y >= c.Y + c.Height || high.X <= c.X || high.Y <= c.Y)
                return;
            if (low.X >= c.X && low.Y >= c.Y && high.X <= c.X + c.Width && high.Y <= c.Y + c.Height)
                clip = null;
        }
        Add(texture, corners, triangles, low, high, clip, effects, material);
    }

    /// <summary>A mesh that stays on the graphics card. Ends all batches.</summary>
    public void Mesh(in DrawState state, int mesh, int part, in Matrix4x4 place)
    {
        Flush();
        display.DrawMesh(state, mesh, part, place);
        EngineStats.Draws++;
    }

    public void Flush()
    {
        for (var i = 0; i < count; i++)
        {
            batches[i].Draw(display);
            EngineStats.Vertices += batches[i].VertexCount;
        }
        EngineStats.Draws += count;
        count = 0;
    }

    // Pixels to the range of -1 to 1; z from 0 (near) to 1 is the depth.
    private static Matrix4x4 View(Vector2 size) =>
        Matrix4x4.CreateScale(2 / size.X, 2 / size.Y, 2) * Matrix4x4.CreateTranslation(-1, -1, -1);

    private void Set(int index, Vertex corner, Vector2 place, Vector2 part)
    {
        corner.Position = new Vector3(place, 0);
        corner.Texture = part;
        four[index] = corner;
    }

    private void Add(
        Texture? texture, ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> triangles, Vector2 low, Vector2 high, Rect? clip, bool effects,
        Material? material)
    {
        if (low.X >= Size.X || low.Y >= Size.Y || high.X <= 0 || high.Y <= 0)
            return;
        var shader = material?.Shader ?? Shader.Standard;
        var style = new BatchStyle(shader, material is { Settings.Count: > 0 } ? material : null, clip);
        var area = BatchArea.Of(low, high, Size);
        Find(style, texture, area, corners.Length).Add(corners, triangles, texture, area, effects);
    }

    private Batch Find(in BatchStyle style, Texture? texture, in BatchArea area, int moreVertices)
    {
        for (var i = count - 1; i >= 0 && i >= count - LookBack; i--)
        {
            if (batches[i].Takes(style, texture, moreVertices))
                return batches[i];
            if (batches[i].Overlaps(area))
                break;
        }
        if (count == batches.Count)
            batches.Add(new Batch());
        var batch = batches[count++];
        batch.Start(style, texture);
        return batch;
    }
}
