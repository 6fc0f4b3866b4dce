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

    /// <summary>The drawing library's own word for how many places are read for a pixel.</summary>
    private const int Anisotropy = 0x3000;
    private const int MostPlaces = 16;

    /// <inheritdoc cref="IDisplay.CreateTexture"/>
    public GpuTexture(int width, int height, ReadOnlySpan<byte> rgba, bool hasHalves = false)
    {
        (Width, Height) = (width, height);
        hasHalves |= rgba.Length > width * height * 4;
        // Graphics cards that are imitated in software take a tenth of a second to halve a large picture themselves.
        fixed (byte* start = rgba)
        {
            Id = Rlgl.LoadTexture(
                start, width, height, PixelFormat.UncompressedR8G8B8A8,
                hasHalves ? 1 + BitOperations.Log2((uint)Math.Max(width, height)) : 1);
        }

        Rlgl.TextureParameters(Id, WrapAcross, Clamp);
        Rlgl.TextureParameters(Id, WrapAlong, Clamp);
        Rlgl.TextureParameters(Id, Enlarge, Linear);
        Rlgl.TextureParameters(Id, Reduce, hasHalves ? NearestHalf : Linear);
    }

    public uint Id { get; }

    public int Width { get; }

    public int Height { get; }

    public void Update(Rect area, ReadOnlySpan<byte> rgba, int halvings)
    {
        Rlgl.EnableTexture(Id);
        GlFunctions.FillTexture(halvings, area, rgba);
    }

    public void FilterAnisotropically(bool isOn) => Rlgl.TextureParameters(Id, Anisotropy, isOn ? MostPlaces : 1);

    public void Dispose() => Rlgl.UnloadTexture(Id);
}
