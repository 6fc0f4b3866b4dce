namespace Solvane.Engine.Platform;

/// <summary>
/// Chooses the triangles of a large mesh that can show. They keep their order, and are chosen anew only when the view moves.
/// </summary>
internal sealed class MeshSelection
{
    /// <summary>Corners of triangles that are looked at together: two tiles of the ground.</summary>
    private const int BlockLength = 12;

    /// <summary>Below that it is quicker to draw all.</summary>
    private const int LeastLength = 4096;

    private readonly List<Block> blocks = [];
    private ushort[] all = [];
    private ushort[] chosen = [];
    private int chosenCount;
    private Matrix4x4 view;

    /// <summary>The triangles of all parts, one part after the other.</summary>
    public ReadOnlySpan<ushort> Triangles => chosen.AsSpan(0, chosenCount);

    /// <summary>Takes all triangles of a mesh.</summary>
    /// <param name="data">The mesh.</param>
    /// <param name="parts">Gets the place of each part among <see cref="Triangles"/>.</param>
    public void Read(MeshData data, List<(int First, int Count)> parts)
    {
        parts.Clear();
        blocks.Clear();
        chosenCount = 0;
        foreach (var part in data.Parts)
        {
            parts.Add((chosenCount, part.Length));
            chosenCount += part.Length;
        }
        all = new ushort[chosenCount];
        for (var i = 0; i < parts.Count; i++)
            data.Parts[i].CopyTo(all, parts[i].First);
        (chosen, view) = (all, default);
        if (chosenCount < LeastLength)
            return;
        chosen = [.. all];
        for (var i = 0; i < parts.Count; i++)
        {
            var (first, count) = parts[i];
            for (var start = first; start < first + count; start += BlockLength)
                blocks.Add(Block.Of(i, start, Math.Min(BlockLength, first + count - start), all, data.Vertices));
        }
    }

    /// <param name="toPicture">From the mesh to the picture, which reaches from -1 to 1.</param>
    /// <param name="parts">Their places are brought up to date.</param>
    /// <returns>Whether other triangles are chosen than before.</returns>
    public bool Follow(in Matrix4x4 toPicture, List<(int First, int Count)> parts)
    {
        if (blocks.Count == 0 || view == toPicture)
            return false;
        view = toPicture;
        chosenCount = 0;
        for (var i = 0; i < parts.Count; i++)
            parts[i] = default;
        foreach (var block in blocks)
        {
            if (!block.Area.Touches(toPicture, -Vector2.One, Vector2.One))
                continue;
            all.AsSpan(block.Start, block.Length).CopyTo(chosen.AsSpan(chosenCount));
            var (first, count) = parts[block.Part];
            parts[block.Part] = (count == 0 ? chosenCount : first, count + block.Length);
            chosenCount += block.Length;
        }
        return true;
    }

    private readonly record struct Block(int Part, int Start, int Length, Box Area)
    {
        public static Block Of(int part, int start, int length, ushort[] triangles, Vertex[] corners)
        {
            var (low, high) = (corners[triangles[start]].Position, corners[triangles[start]].Position);
            foreach (var corner in triangles.AsSpan(start, length))
                (low, high) = (Vector3.Min(low, corners[corner].Position), Vector3.Max(high, corners[corner].Position));
            return new Block(part, start, length, Box.Between(low, high));
        }
    }
}
