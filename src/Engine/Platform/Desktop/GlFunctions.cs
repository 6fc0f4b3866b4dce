/*
 * Reaches OpenGL functions through the pointers that raylib itself resolved. Load copies them into
 * static fields, and the other public methods call straight through those fields, so Load has to
 * run first. Nothing here binds anything: each call acts on the buffer, texture, vertex array or
 * framebuffer that the caller has bound. GpuMesh and GpuTexture do that binding through Rlgl
 * before they call in.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>Graphics calls that the binding lacks. Raylib exports variables that hold their addresses once the window is open.</summary>
internal static unsafe class GlFunctions
{
    public const int ArrayBuffer = 0x8892;
    public const int ElementBuffer = 0x8893;

    private const int StreamDraw = 0x88E0;
    private const int Texture = 0x0DE1;
    private const int Triangles = 4;
    private const int UnsignedByte = 0x1401;
    private const int UnsignedShort = 0x1403;
    private const int Rgba = 0x1908;

    private static delegate* unmanaged<int, nint, void*, int, void> bufferData;
    private static delegate* unmanaged<int, int, int, void*, int, void> drawElementsBaseVertex;
    private static delegate* unmanaged<int, int, int, int, int, int, void*, void> readPixels;
    private static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> texSubImage2D;

    /// <summary>Call it after the window is open.</summary>
    public static void Load()
    {
        var library = NativeLibrary.Load("raylib", typeof(Rlgl).Assembly, null);
        bufferData = (delegate* unmanaged<int, nint, void*, int, void>)Address(library, "glad_glBufferData");
        drawElementsBaseVertex = (delegate* unmanaged<int, int, int, void*, int, void>)Address(library, "glad_glDrawElementsBaseVertex");
        readPixels = (delegate* unmanaged<int, int, int, int, int, int, void*, void>)Address(library, "glad_glReadPixels");
        texSubImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Address(library, "glad_glTexSubImage2D");
    }

    /// <summary>Replaces the content of the bound buffer.</summary>
    public static void FillBuffer<T>(int buffer, ReadOnlySpan<T> content) where T : unmanaged
    {
        // The length is widened to nint before the multiplication, so the size in bytes is not
        // limited to an int. An empty span pins as null and leaves a buffer of no bytes.
        fixed (T* start = content)
            bufferData(buffer, (nint)content.Length * sizeof(T), start, StreamDraw);
    }

    /// <summary>Replaces a part of the bound texture, or of one of its halved copies.</summary>
    public static void FillTexture(int halvings, Rect area, ReadOnlySpan<byte> rgba)
    {
        // The fractions of the area are cut off, and its numbers count pixels of the chosen level,
        // not of the full picture.
        fixed (byte* start = rgba)
            texSubImage2D(Texture, halvings, (int)area.X, (int)area.Y, (int)area.Width, (int)area.Height, Rgba, UnsignedByte, start);
    }

    /// <summary>
    /// The offset is in bytes: first index 6 starts at byte 12 of the bound element buffer.
    /// baseVertex is added to each index, so 16-bit indices can reach corners beyond 65535.
    /// </summary>
    public static void DrawTriangles(int firstIndex, int indexCount, int baseVertex) =>
        drawElementsBaseVertex(Triangles, indexCount, UnsignedShort, (void*)(firstIndex * sizeof(ushort)), baseVertex);

    public static void ReadPixels(int x, int y, int width, int height, Span<byte> rgba)
    {
        // The driver writes width * height * 4 bytes without knowing the span's length, so 10 x 10
        // needs 400. Rows come from the bottom up.
        fixed (byte* start = rgba)
            readPixels(x, y, width, height, Rgba, UnsignedByte, start);
    }

    /// <summary>
    /// The export is a variable, not the function, hence the one dereference. Before raylib has
    /// filled it, this would copy a null pointer.
    /// </summary>
    private static void* Address(nint library, string variable) => *(void**)NativeLibrary.GetExport(library, variable);
}
