using Raylib_cs;

namespace Solvane.Engine.Platform;

internal sealed unsafe class GpuTexture : IDisposable
{
    private const int WrapAcross = 0x2802;
    private const int WrapAlong = 0x2803;
    private const int Enlarge = 0x2800;
    private const int Reduce = 0x2801;
    private const int Linear = 0x2601;
    private const int Clamp = 0x812F;

    /// <param name="rgba">Rows from below, or empty.</param>
    public GpuTexture(int width, int height, ReadOnlySpan<byte> rgba)
    {
        (Width, Height) = (width, height);
        fixed (byte* start = rgba)
            Id = Rlgl.LoadTexture(start, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        foreach (var (parameter, value) in new[] { (WrapAcross, Clamp), (WrapAlong, Clamp), (Enlarge, Linear), (Reduce, Linear) })
            Rlgl.TextureParameters(Id, parameter, value);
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
