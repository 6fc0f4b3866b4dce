using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Draws a mesh in the world. Each part has the material of its place; without one it is not drawn.</summary>
public sealed class MeshRenderer : Renderer
{
    // Larger meshes stay on the graphics card; smaller ones are drawn together with their neighbours.
    private const int MaxJoined = 512;

    private static readonly Vertex[] joined = new Vertex[MaxJoined];
    private static ushort[] joinedTriangles = new ushort[MaxJoined];

    [Wired] public Mesh? Mesh { get; set; }

    /// <summary>Its parts hide each other by depth; other things are drawn from far to near.</summary>
    [Wired] public bool Relief { get; set; }

    internal override void Draw(WorldView view)
    {
        if (Mesh == null || Mesh.Corners.Length == 0)
            return;
        var place = Transform.WorldMatrix * view.ToPixels;
        if (!IsInside(place, view.Size))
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

    private void Join(WorldView view, Material material, int part, in Matrix4x4 place)
    {
        var look = material.Look;
        var tiling = material.MainTiling;
        // Parts mostly have corners of their own; the others would only be carried along.
        var triangles = Mesh!.Triangles(part);
        var (first, last) = (triangles[0], triangles[0]);
        foreach (var index in triangles)
            (first, last) = (Math.Min(first, index), Math.Max(last, index));
        var corners = Mesh.Corners[first..(last + 1)];
        for (var i = 0; i < corners.Length; i++)
        {
            var own = corners[i];
            var corner = look.Tinted(Colour.FromBytes(own.Colour)).ToVertex();
            var pixel = Vector3.Transform(own.Position, place);
            corner.Position = new Vector3(pixel.X, pixel.Y, 0);
            corner.Texture = (own.Texture * new Vector2(tiling.X, tiling.Y)) + new Vector2(tiling.Z, tiling.W);
            joined[i] = corner;
        }
        var count = JoinSeen(triangles, first, view.Size);
        if (count == 0)
            return;
        view.Batcher.Triangles(
            material.GetTexture(Material.MainTexture),
            joined.AsSpan(0, corners.Length),
            joinedTriangles.AsSpan(0, count),
            look.HasEffects,
            material);
    }

    /// <summary>Leaves out triangles outside the target: much of a long way across the map is there.</summary>
    private static int JoinSeen(ReadOnlySpan<ushort> triangles, int first, Vector2 size)
    {
        if (joinedTriangles.Length < triangles.Length)
            joinedTriangles = new ushort[triangles.Length * 2];
        var count = 0;
        for (var i = 0; i < triangles.Length; i += 3)
        {
            if (!IsSeen(triangles.Slice(i, 3), first, size))
                continue;
            foreach (var index in triangles.Slice(i, 3))
                joinedTriangles[count++] = (ushort)(index - first);
        }
        return count;
    }

    private static bool IsSeen(ReadOnlySpan<ushort> corners, int first, Vector2 size)
    {
        var (a, b, c) = (joined[corners[0] - first].Position, joined[corners[1] - first].Position, joined[corners[2] - first].Position);
        var (low, high) = (Vector3.Min(Vector3.Min(a, b), c), Vector3.Max(Vector3.Max(a, b), c));
        return high.X > 0 && high.Y > 0 && low.X < size.X && low.Y < size.Y;
    }

    private bool IsInside(in Matrix4x4 place, Vector2 size)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < 8; i++)
        {
            var share = new Vector3(i & 1, (i >> 1) & 1, (i >> 2) & 1);
            var corner = Mesh!.Low + ((Mesh.High - Mesh.Low) * share);
            var pixel = Vector3.Transform(corner, place);
            (low, high) = (Vector2.Min(low, new Vector2(pixel.X, pixel.Y)), Vector2.Max(high, new Vector2(pixel.X, pixel.Y)));
        }
        return high.X >= 0 && high.Y >= 0 && low.X <= size.X && low.Y <= size.Y;
    }
}
