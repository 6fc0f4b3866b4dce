using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>Tells the graphics card how <see cref="Vertex"/> is laid out.</summary>
internal static class VertexLayout
{
    private const int Float = 0x1406;
    private const int HalfFloat = 0x140B;
    private const int Byte = 0x1401;
    private const int Stride = 32;

    /// <summary>For the bound vertex array and buffer.</summary>
    public static void Declare()
    {
        Declare(0, 3, Float, 0);
        Declare(1, 2, Float, 12);
        Declare(2, 4, Byte, 20, normalised: true);
        Declare(3, 4, HalfFloat, 24);
    }

    private static void Declare(uint place, int count, int type, int offset, bool normalised = false)
    {
        Rlgl.SetVertexAttribute(place, count, type, normalised, Stride, offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
