using Raylib_cs;

namespace Solvane.Engine.Platform;

internal sealed unsafe class GpuTexture : IDisposable
{
    private const int WrapAcross = 0x2802;
    private const int WrapAlong = 0x2803;
    private const int Enlarge = 0x2800;
    private const int Reduce = 0x2801;
    private const int Linear = 0x2601;
    private const int NearestHalf = 0x2701;
    private const int Clamp = 0x812F;

    // Pictures that may be drawn much smaller keep halved copies, or they would flicker.
    private const int SmallestWithHalves = 64;

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="rgba">Rows from below, or empty for a texture that is filled piece by piece.</param>
    public GpuTexture(int width, int height, ReadOnlySpan<byte> rgba)
    {
        (Width, Height) = (width, height);
        fixed (byte* start = rgba)
            Id = Rlgl.LoadTexture(start, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        var hasHalves = rgba.Length > 0 && Math.Min(width, height) >= SmallestWithHalves;
        if (hasHalves)
        {
            int count;
            Rlgl.GenTextureMipmaps(Id, width, height, PixelFormat.UncompressedR8G8B8A8, &count);
        }
        Rlgl.TextureParameters(Id, WrapAcross, Clamp);
        Rlgl.TextureParameters(Id, WrapAlong, Clamp);
        Rlgl.TextureParameters(Id, Enlarge, Linear);
        Rlgl.TextureParameters(Id, Reduce, hasHalves ? NearestHalf : Linear);
    }

    public uint Id { get; }

    public int Width { get; }

    public int Height { get; }

    public void Update(Rect area, ReadOnlySpan<byte> rgba)
    {
        fixed (byte* start = rgba)
            Rlgl.UpdateTexture(Id, (int)area.X, (int)area.Y, (int)area.Width, (int)area.Height, PixelFormat.UncompressedR8G8B8A8, start);
    }

    public void Dispose() => Rlgl.UnloadTexture(Id);
}
