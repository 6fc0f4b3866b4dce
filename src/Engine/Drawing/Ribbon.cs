using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Builds a band along points that always turns its broad side to the camera.</summary>
internal sealed class Ribbon
{
    // A sharp bend would stick out far if its outer edge went on to where the edges meet.
    private const float LongestMitre = 2;

    private readonly List<(Vector2 Pixel, float Width, Colour Colour, float Along)> points = [];
    private Vertex[] corners = new Vertex[64];
    private ushort[] triangles = new ushort[256];

    public void Clear() => points.Clear();

    /// <param name="pixel">On the target.</param>
    /// <param name="width">In pixels.</param>
    /// <param name="colour">Of both edges.</param>
    /// <param name="along">Texture place from 0 to 1 along the band.</param>
    public void Add(Vector2 pixel, float width, Colour colour, float along)
    {
        // Points on one spot have no direction.
        if (points.Count == 0 || Vector2.DistanceSquared(points[^1].Pixel, pixel) > 0.01f)
            points.Add((pixel, width, colour, along));
    }

    public void Draw(Batcher batcher, Material? material)
    {
        if (points.Count < 2)
            return;
        var (texture, look) = (material?.GetTexture(Material.MainTexture), material?.Look ?? Look.Plain);
        // Pictures bring soft edges of their own; a plain band gets half a pixel of fade on each side.
        var count = texture == null ? 4 : 2;
        if (corners.Length < points.Count * count)
            corners = new Vertex[points.Count * count * 2];
        if (triangles.Length < points.Count * (count - 1) * 6)
            triangles = new ushort[points.Count * (count - 1) * 12];
        for (var i = 0; i < points.Count; i++)
            AddCorners(i, count, look, texture);
        var indexCount = 0;
        for (var corner = 0; corner < (points.Count - 1) * count; corner++)
        {
            if (corner % count == count - 1)
                continue;
            ReadOnlySpan<int> two = [corner, corner + 1, corner + count, corner + count, corner + 1, corner + count + 1];
            foreach (var index in two)
                triangles[indexCount++] = (ushort)index;
        }
        batcher.Triangles(texture, corners.AsSpan(0, points.Count * count), triangles.AsSpan(0, indexCount), look.HasEffects, material);
    }

    private void AddCorners(int point, int count, in Look look, Texture? texture)
    {
        var (pixel, width, colour, along) = points[point];
        var half = width / 2;
        ReadOnlySpan<Edge> edges = count == 2
            ? [new Edge(half, 1, 1), new Edge(-half, 1, 0)]
            : [new Edge(half + 0.5f, 0, 1), new Edge(half - 0.5f, 1, 1), new Edge(0.5f - half, 1, 0), new Edge(-half - 0.5f, 0, 0)];
        var side = Side(point);
        for (var i = 0; i < count; i++)
        {
            ref var corner = ref corners[(point * count) + i];
            corner = look.Tinted(colour.WithAlpha(colour.A * edges[i].Alpha)).ToVertex();
            corner.Position = new Vector3(pixel + (side * edges[i].Offset), 0);
            corner.Texture = texture == null ? Texture.WhitePoint : new Vector2(along, edges[i].Across);
        }
    }

    // Across the band, and longer at bends, so that it is equally wide everywhere.
    private Vector2 Side(int point)
    {
        var before = Vector2.Normalize(points[Math.Max(point, 1)].Pixel - points[Math.Max(point, 1) - 1].Pixel);
        var last = points.Count - 1;
        var after = Vector2.Normalize(points[Math.Min(point + 1, last)].Pixel - points[Math.Min(point + 1, last) - 1].Pixel);
        var normal = new Vector2(-after.Y, after.X);
        var middle = new Vector2(-before.Y, before.X) + normal;
        if (middle.LengthSquared() < 0.01f)
            return normal;
        middle = Vector2.Normalize(middle);
        return middle * Math.Min(1 / Math.Max(Vector2.Dot(middle, normal), 0.01f), LongestMitre);
    }

    /// <param name="Offset">From the middle of the band, in pixels.</param>
    /// <param name="Alpha">Share of the band's own.</param>
    /// <param name="Across">Texture place from 0 to 1.</param>
    private readonly record struct Edge(float Offset, float Alpha, float Across);
}
