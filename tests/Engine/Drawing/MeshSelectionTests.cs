/*
 * Checks how a mesh's triangles are narrowed to those that a view can show. Each case reads a flat
 * ground of two parts, follows one view matrix and compares the chosen triangles with a plain
 * search over all of them. The choice may hold some triangles too many, but must miss none and
 * keep their order.
 */
using Solvane.Engine.Platform;

namespace Solvane.Engine.Tests;

public sealed class MeshSelectionTests
{
    private const int Side = 40;

    /// <summary>Of a wide ground, all that shows is drawn, in its order, and little else.</summary>
    [Theory]
    [InlineData(20, 20, 5)]
    [InlineData(0, 39, 8)]
    [InlineData(20, 20, 100)]
    [InlineData(-50, 0, 5)]
    public void What_lies_beyond_the_picture_is_left_out(float x, float y, float reach)
    {
        MeshData ground = MakeGround();
        var parts = new List<(int First, int Count)>();
        var selection = new MeshSelection();
        selection.Read(ground, parts);
        // Moves the view's centre to 0 and scales its reach to 1: with x = 20 and reach = 5, the
        // ground from 15 to 25 lands on -1 to 1.
        Matrix4x4 toPicture = Matrix4x4.CreateTranslation(-x, -y, 0) * Matrix4x4.CreateScale(1 / reach, 1 / reach, 1);

        Assert.True(selection.Follow(toPicture, parts));
        // The same matrix again changes nothing, which the result tells.
        Assert.False(selection.Follow(toPicture, parts));

        for (int part = 0; part < 2; part++)
        {
            ushort[] drawn = selection.Triangles.Slice(parts[part].First, parts[part].Count).ToArray();
            ushort[] seen = [.. ground.Parts[part].Chunk(3).Where(IsSeen).SelectMany(triangle => triangle)];
            Assert.Equal(seen, drawn.Chunk(3).Where(IsSeen).SelectMany(triangle => triangle));
            // The 100 leaves some slack where nothing is seen, as with x = -50. With reach = 100
            // both bounds meet at the full length.
            Assert.InRange(drawn.Length, seen.Length, Math.Min(ground.Parts[part].Length, (seen.Length * 4) + 100));
        }

        bool IsSeen(ushort[] triangle)
        {
            Vector3[] corners = [.. triangle.Select(corner => ground.Vertices[corner].Position)];
            return corners.Min(c => c.X) < x + reach && corners.Max(c => c.X) > x - reach
                && corners.Min(c => c.Y) < y + reach && corners.Max(c => c.Y) > y - reach;
        }
    }

    /// <summary>A square of tiles, row by row, of which every fifth row belongs to a second part.</summary>
    private static MeshData MakeGround()
    {
        var ground = new MeshData { Vertices = new Vertex[(Side + 1) * (Side + 1)] };
        for (int i = 0; i < ground.Vertices.Length; i++)
            ground.Vertices[i].Position = new Vector3(i % (Side + 1), i / (Side + 1), 0);
        List<ushort>[] parts = [[], []];
        for (int tile = 0; tile < Side * Side; tile++)
        {
            // A row has 41 corners but 40 tiles: tile 41 is row 1, column 1, and starts at corner
            // 42.
            int corner = (tile / Side * (Side + 1)) + (tile % Side);
            parts[tile / Side % 5 == 0 ? 1 : 0].AddRange(
                new[] { corner, corner + Side + 1, corner + Side + 2, corner, corner + Side + 2, corner + 1 }.Select(one => (ushort)one));
        }

        ground.Parts.AddRange(parts.Select(part => part.ToArray()));
        return ground;
    }
}
