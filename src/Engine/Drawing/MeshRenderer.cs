using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Draws a mesh in the world. Each part has the material of its place; without one it is not drawn.</summary>
public sealed class MeshRenderer : Renderer
{
    // Larger meshes stay on the graphics card; smaller ones are drawn together with their neighbours.
    private const int MaxJoined = 512;

    private const ushort Nowhere = ushort.MaxValue;

    private static readonly Vertex[] joined = new Vertex[MaxJoined];

    /// <summary>Where each corner of the mesh lies in the target, and which of the joined ones it is.</summary>
    private static readonly Vector2[] pixels = new Vector2[MaxJoined];
    private static readonly ushort[] places = new ushort[MaxJoined];
    private static ushort[] joinedTriangles = new ushort[MaxJoined];

    [Wired] public Mesh? Mesh { get; set; }

    /// <summary>Its parts hide each other by depth; other things are drawn from far to near.</summary>
    [Wired] public bool Relief { get; set; }

    internal override void Draw(WorldView view)
    {
        if (Mesh == null || Mesh.Corners.Length == 0)
            return;
        var place = Transform.WorldMatrix * view.ToPixels;
        if (!Box.Between(Mesh.Low, Mesh.High).Touches(place, Vector2.Zero, view.Size))
            return;
        for (var part = 0; part < Mesh.PartCount; part++)
        {
            if (MaterialOf(part) is not { } material || Mesh.Triangles(part).Length == 0)
                continue;
            if (Relief || Mesh.Corners.Length > MaxJoined)
                DrawAlone(view, material, part, place);
            else
                Join(view, material, part, place);
        }
    }

    private void DrawAlone(WorldView view, Material material, int part, in Matrix4x4 place)
    {
        var texture = material.GetTexture(Material.MainTexture)?.Id ?? 0;
        var state = new DrawState(material.Shader.Handle(Painter.Display), texture, null, Relief, material);
        view.Batcher.Mesh(state, Mesh!.Handle(), part, place);
    }

    /// <summary>Adds those triangles that lie in the target: much of a long way across the map does not.</summary>
    private void Join(WorldView view, Material material, int part, in Matrix4x4 place)
    {
        var triangles = Mesh!.Triangles(part);
        // Parts mostly have corners of their own.
        var (first, last) = (triangles[0], triangles[0]);
        foreach (var index in triangles)
            (first, last) = (Math.Min(first, index), Math.Max(last, index));
        var corners = Mesh.Corners[first..(last + 1)];
        for (var i = 0; i < corners.Length; i++)
        {
            var pixel = Vector3.Transform(corners[i].Position, place);
            pixels[i] = new Vector2(pixel.X, pixel.Y);
        }

        places.AsSpan(0, corners.Length).Fill(Nowhere);
        if (joinedTriangles.Length < triangles.Length)
            joinedTriangles = new ushort[triangles.Length * 2];
        var (look, tiling) = (material.Look, material.MainTiling);
        var (cornerCount, count) = (0, 0);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            if (!IsSeen(triangles.Slice(i, 3), first, view.Size))
                continue;
            foreach (var index in triangles.Slice(i, 3))
            {
                ref var known = ref places[index - first];
                if (known == Nowhere)
                {
                    var own = corners[index - first];
                    var corner = look.Tinted(Colour.FromBytes(own.Colour)).ToVertex();
                    corner.Position = new Vector3(pixels[index - first], 0);
                    corner.Texture = (own.Texture * new Vector2(tiling.X, tiling.Y)) + new Vector2(tiling.Z, tiling.W);
                    known = (ushort)cornerCount;
                    joined[cornerCount++] = corner;
                }

                joinedTriangles[count++] = known;
            }
        }

        if (count == 0)
            return;
        view.Batcher.Triangles(
            material.GetTexture(Material.MainTexture),
            joined.AsSpan(0, cornerCount),
            joinedTriangles.AsSpan(0, count),
            look.HasEffects,
            material);
    }

    private static bool IsSeen(ReadOnlySpan<ushort> corners, int first, Vector2 size)
    {
        var (a, b, c) = (pixels[corners[0] - first], pixels[corners[1] - first], pixels[corners[2] - first]);
        var (low, high) = (Vector2.Min(Vector2.Min(a, b), c), Vector2.Max(Vector2.Max(a, b), c));
        return high.X > 0 && high.Y > 0 && low.X < size.X && low.Y < size.Y;
    }
}
