using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Builds a band along points that always turns its broad side to the camera.</summary>
internal sealed class Ribbon
{
    private readonly List<(Vector2 Pixel, float Width, Colour Colour, float Along)> points = [];
    private Vertex[] corners = new Vertex[32];
    private ushort[] triangles = new ushort[96];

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
        if (corners.Length < points.Count * 2)
            (corners, triangles) = (new Vertex[points.Count * 4], new ushort[points.Count * 12]);
        var (texture, look) = (material?.GetTexture(Material.MainTexture), material?.Look ?? Look.Plain);
        for (var i = 0; i < points.Count; i++)
        {
            var (pixel, width, colour, along) = points[i];
            var direction = Vector2.Normalize(points[Math.Min(i + 1, points.Count - 1)].Pixel - points[Math.Max(i - 1, 0)].Pixel);
            var side = new Vector2(-direction.Y, direction.X) * width / 2;
            var corner = look.Tinted(colour).ToVertex();
            corners[2 * i] = corners[(2 * i) + 1] = corner;
            (corners[2 * i].Position, corners[(2 * i) + 1].Position) = (new Vector3(pixel + side, 0), new Vector3(pixel - side, 0));
            (corners[2 * i].Texture, corners[(2 * i) + 1].Texture) =
                texture == null ? (Texture.WhitePoint, Texture.WhitePoint) : (new Vector2(along, 1), new Vector2(along, 0));
        }
        for (var i = 0; i < points.Count - 1; i++)
        {
            ReadOnlySpan<int> two = [2 * i, (2 * i) + 1, (2 * i) + 2, (2 * i) + 2, (2 * i) + 1, (2 * i) + 3];
            for (var j = 0; j < two.Length; j++)
                triangles[(6 * i) + j] = (ushort)two[j];
        }
        batcher.Triangles(texture, corners.AsSpan(0, points.Count * 2), triangles.AsSpan(0, (points.Count - 1) * 6), look.HasEffects, material);
    }
}
