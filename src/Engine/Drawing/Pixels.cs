using System.Runtime.InteropServices;
using SkiaSharp;

namespace Solvane.Engine;

/// <summary>A decoded picture: four bytes a pixel, colours multiplied by alpha, rows from below.</summary>
/// <remarks>It lies outside the managed heap, which would keep room for large pictures long after they are on the graphics card.</remarks>
internal sealed unsafe class Pixels : IDisposable
{
    private byte* rgba;

    public Pixels(int width, int height)
    {
        (Width, Height) = (width, height);
        rgba = (byte*)NativeMemory.Alloc((nuint)width * (nuint)height * 4);
    }

    public Pixels(int width, int height, ReadOnlySpan<byte> rgba) : this(width, height) => rgba.CopyTo(Rgba);

    ~Pixels() => Free();

    public int Width { get; }

    public int Height { get; }

    public Span<byte> Rgba => new(rgba, rgba == null ? 0 : Stride * Height);

    private int Stride => Width * 4;

    /// <summary>Null when the data is no picture.</summary>
    public static Pixels? Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new Pixels(info.Width, info.Height);
        // Half a picture is still shown; a file without any is not.
        if (codec.GetPixels(info, (nint)pixels.rgba) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
        {
            pixels.Dispose();
            return null;
        }
        pixels.TurnOver();
        return pixels;
    }

    /// <summary>The size that the file's head tells; null when it is no picture.</summary>
    public static (int Width, int Height)? SizeOf(string path)
    {
        using var codec = SKCodec.Create(path);
        return codec == null ? null : (codec.Info.Width, codec.Info.Height);
    }

    /// <summary>The same picture at half the size.</summary>
    public Pixels Half()
    {
        var half = new Pixels(Math.Max(Width / 2, 1), Math.Max(Height / 2, 1));
        var (right, above) = (Width > 1 ? 4 : 0, Height > 1 ? Stride : 0);
        for (var y = 0; y < half.Height; y++)
        {
            var from = rgba + (y * 2 * Stride);
            var to = half.rgba + (y * half.Stride);
            for (var x = 0; x < half.Width; x++, from += 8, to += 4)
            {
                for (var c = 0; c < 4; c++)
                    to[c] = (byte)((from[c] + from[c + right] + from[c + above] + from[c + right + above] + 2) / 4);
            }
        }
        return half;
    }

    /// <summary>The same picture with its edge repeated around it, so that its neighbours on a page do not shine in.</summary>
    public Pixels WithEdge(int edge)
    {
        var padded = new Pixels(Width + (2 * edge), Height + (2 * edge));
        for (var y = 0; y < padded.Height; y++)
        {
            var source = Row(Math.Clamp(y - edge, 0, Height - 1));
            var row = padded.Row(y);
            source.CopyTo(row[(edge * 4)..]);
            for (var i = 0; i < edge; i++)
            {
                source[..4].CopyTo(row[(i * 4)..]);
                source[^4..].CopyTo(row[(row.Length - 4 - (i * 4))..]);
            }
        }
        return padded;
    }

    /// <summary>Writes a PNG file.</summary>
    public void Save(string path)
    {
        using var upright = new Pixels(Width, Height, Rgba);
        upright.TurnOver();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var picture = SKImage.FromPixels(info, (nint)upright.rgba, Stride);
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        NativeMemory.Free(rgba);
        rgba = null;
    }

    private Span<byte> Row(int y) => new(rgba + (y * Stride), Stride);

    // Files and Skia begin with the uppermost row, graphics cards with the lowest.
    private void TurnOver()
    {
        var kept = new byte[Stride];
        for (var y = 0; y < Height / 2; y++)
        {
            var low = Row(y);
            var high = Row(Height - 1 - y);
            low.CopyTo(kept);
            high.CopyTo(low);
            kept.CopyTo(high);
        }
    }
}
