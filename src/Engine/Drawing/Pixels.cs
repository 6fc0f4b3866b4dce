using System.Runtime.InteropServices;
using SkiaSharp;

namespace Solvane.Engine;

/// <summary>A decoded picture: four bytes a pixel, colours multiplied by alpha, rows from below.</summary>
/// <remarks>It lies outside the managed heap, which would keep room for large pictures long after they are on the graphics card.</remarks>
internal sealed unsafe class Pixels : IDisposable
{
    // Pictures that may be drawn much smaller keep halved copies, or they would flicker.
    private const int SmallestWithHalves = 64;

    /// <summary>Graphics cards take no larger pictures, and the bytes of much larger ones cannot be counted.</summary>
    private const int LargestSide = 1 << 14;

    private byte* rgba;
    private int length;

    public Pixels(int width, int height)
    {
        (Width, Height) = (width, height);
        length = Stride * height;
        rgba = (byte*)NativeMemory.Alloc((nuint)length);
    }

    public Pixels(int width, int height, ReadOnlySpan<byte> rgba) : this(width, height) => rgba.CopyTo(Rgba);

    ~Pixels() => Free();

    public int Width { get; }

    public int Height { get; }

    public Span<byte> Rgba => new(rgba, rgba == null ? 0 : Stride * Height);

    /// <summary>The picture and, one behind the other, the halved copies that <see cref="AddHalves"/> made.</summary>
    public ReadOnlySpan<byte> RgbaWithHalves => new(rgba, length);

    public bool HasHalves => length > Stride * Height;

    private int Stride => Width * 4;

    /// <summary>Null when the data is no picture, or one that is too large to be shown.</summary>
    public static Pixels? Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > LargestSide)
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
        Halve(rgba, Width, Height, half.rgba);
        return half;
    }

    /// <summary>Puts copies of half the size, a quarter and so on down to one pixel behind the picture.</summary>
    public void AddHalves()
    {
        if (Math.Min(Width, Height) < SmallestWithHalves || HasHalves)
            return;
        var all = 4;
        for (var (w, h) = (Width, Height); w > 1 || h > 1; (w, h) = (Math.Max(w / 2, 1), Math.Max(h / 2, 1)))
            all += w * h * 4;
        rgba = (byte*)NativeMemory.Realloc(rgba, (nuint)all);
        length = all;
        var level = rgba;
        for (var (w, h) = (Width, Height); w > 1 || h > 1; (w, h) = (Math.Max(w / 2, 1), Math.Max(h / 2, 1)))
        {
            var next = level + (w * h * 4);
            Halve(level, w, h, next);
            level = next;
        }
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
        length = 0;
    }

    /// <summary>
    /// Each pixel becomes the middle of four. Two colours are summed at once, with room between them for what they carry.
    /// </summary>
    private static void Halve(byte* from, int width, int height, byte* to)
    {
        const uint everySecond = 0x00FF00FF;
        const uint half = 0x00020002;
        var stride = width * 4;
        var (right, above) = (width > 1 ? 4 : 0, height > 1 ? stride : 0);
        for (var y = 0; y < Math.Max(height / 2, 1); y++)
        {
            var row = from + (y * 2 * stride);
            for (var x = 0; x < Math.Max(width / 2, 1); x++, row += 8, to += 4)
            {
                var (a, b, c, d) = (*(uint*)row, *(uint*)(row + right), *(uint*)(row + above), *(uint*)(row + right + above));
                var even = (a & everySecond) + (b & everySecond) + (c & everySecond) + (d & everySecond) + half;
                var odd = ((a >> 8) & everySecond) + ((b >> 8) & everySecond) + ((c >> 8) & everySecond) + ((d >> 8) & everySecond) + half;
                *(uint*)to = ((even >> 2) & everySecond) | (((odd >> 2) & everySecond) << 8);
            }
        }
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
