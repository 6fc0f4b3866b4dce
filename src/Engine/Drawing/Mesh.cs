using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Corners and triangles for a <see cref="MeshRenderer"/>, in parts that have a material each.</summary>
public sealed class Mesh : IDisposable
{
    private readonly MeshData data = new();
    private int handle;
    private int uploaded = -1;

    public int PartCount => data.Parts.Count;

    /// <summary>How often it has become another one.</summary>
    internal int Changes { get; private set; }

    /// <summary>The corners; read them as often as you like.</summary>
    internal ReadOnlySpan<Vertex> Corners => data.Vertices;

    /// <summary>The lowest coordinates of all corners.</summary>
    public Vector3 Low { get; private set; }

    public Vector3 High { get; private set; }

    /// <summary>Replaces the corners. Texture points and colours may be empty; the colours are then white.</summary>
    public void Set(ReadOnlySpan<Vector3> points, ReadOnlySpan<Vector2> texture = default, ReadOnlySpan<Colour> colours = default)
    {
        if ((texture.Length != 0 && texture.Length != points.Length) || (colours.Length != 0 && colours.Length != points.Length))
            throw new ArgumentException($"{points.Length} points need as many texture points and colours, or none.");
        if (points.Length > ushort.MaxValue + 1)
            throw new ArgumentException($"{points.Length} corners are too many for one mesh.");
        if (data.Vertices.Length != points.Length)
            data.Vertices = new Vertex[points.Length];
        var corner = Look.Plain.ToVertex();
        (Low, High) = points.Length == 0 ? default : (points[0], points[0]);
        for (var i = 0; i < points.Length; i++)
        {
            corner.Position = points[i];
            corner.Texture = texture.Length == 0 ? default : texture[i];
            if (colours.Length != 0)
                corner.Colour = colours[i].ToBytes();
            data.Vertices[i] = corner;
            (Low, High) = (Vector3.Min(Low, points[i]), Vector3.Max(High, points[i]));
        }
        Changes++;
    }

    /// <summary>Moves some corners and keeps the rest. Texture points may be empty and then stay, too.</summary>
    public void Replace(int first, ReadOnlySpan<Vector3> points, ReadOnlySpan<Vector2> texture = default)
    {
        if (texture.Length != 0 && texture.Length != points.Length)
            throw new ArgumentException($"{points.Length} points need as many texture points, or none.");
        for (var i = 0; i < points.Length; i++)
        {
            ref var corner = ref data.Vertices[first + i];
            corner.Position = points[i];
            if (texture.Length != 0)
                corner.Texture = texture[i];
            (Low, High) = (Vector3.Min(Low, points[i]), Vector3.Max(High, points[i]));
        }
        Changes++;
    }

    /// <summary>The triangles of one part, three corners each.</summary>
    public void SetPart(int part, ReadOnlySpan<ushort> triangles)
    {
        while (data.Parts.Count <= part)
            data.Parts.Add([]);
        if (data.Parts[part].Length == triangles.Length)
            triangles.CopyTo(data.Parts[part]);
        else
            data.Parts[part] = triangles.ToArray();
        Changes++;
    }

    /// <summary>Takes all corners and parts away.</summary>
    public void Clear()
    {
        data.Vertices = [];
        data.Parts.Clear();
        Changes++;
    }

    public void Dispose()
    {
        if (handle != 0 && Painter.IsRunning)
            Painter.Display.Free(handle);
        handle = 0;
        Clear();
    }

    internal ReadOnlySpan<ushort> Triangles(int part) => data.Parts[part];

    /// <summary>The mesh on the graphics card, brought up to date.</summary>
    internal int Handle()
    {
        if (handle == 0)
            handle = Painter.Display.CreateMesh(data);
        else if (uploaded != Changes)
            Painter.Display.UpdateMesh(handle, data);
        if (uploaded != Changes)
            EngineStats.Uploads++;
        uploaded = Changes;
        return handle;
    }
}
