using SkiaSharp;

namespace Solvane.Engine;

/// <summary>A decoded picture: four bytes a pixel, colours multiplied by alpha, rows from below.</summary>
internal sealed class Pixels(int width, int height, byte[] rgba)
{
    public int Width { get; } = width;

    public int Height { get; } = height;

    public byte[] Rgba { get; } = rgba;

    /// <summary>Null when the data is no picture.</summary>
    public static Pixels? Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        // Half a picture is still shown; a file without any is not.
        if (codec.GetPixels(info, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            return null;
        return From(bitmap);
    }

    /// <summary>The size that the file's head tells; null when it is no picture.</summary>
    public static (int Width, int Height)? SizeOf(string path)
    {
        using var codec = SKCodec.Create(path);
        return codec == null ? null : (codec.Info.Width, codec.Info.Height);
    }

    public static Pixels From(SKBitmap bitmap)
    {
        var stride = bitmap.Width * 4;
        var rgba = new byte[stride * bitmap.Height];
        var source = bitmap.GetPixelSpan();
        for (var row = 0; row < bitmap.Height; row++)
            source.Slice(row * bitmap.RowBytes, stride).CopyTo(rgba.AsSpan((bitmap.Height - 1 - row) * stride));
        return new Pixels(bitmap.Width, bitmap.Height, rgba);
    }

    /// <summary>The same picture at half the size.</summary>
    public Pixels Half()
    {
        var (halfWidth, halfHeight) = (Math.Max(Width / 2, 1), Math.Max(Height / 2, 1));
        var half = new byte[halfWidth * halfHeight * 4];
        var (right, above) = (Width > 1 ? 4 : 0, Height > 1 ? Width * 4 : 0);
        for (var y = 0; y < halfHeight; y++)
        {
            var from = y * 2 * Width * 4;
            var to = y * halfWidth * 4;
            for (var x = 0; x < halfWidth; x++, from += 8, to += 4)
            {
                for (var c = 0; c < 4; c++)
                    half[to + c] = (byte)((Rgba[from + c] + Rgba[from + c + right] + Rgba[from + c + above] + Rgba[from + c + right + above] + 2) / 4);
            }
        }
        return new Pixels(halfWidth, halfHeight, half);
    }

    /// <summary>The same picture with its edge repeated around it, so that its neighbours on a page do not shine in.</summary>
    public Pixels WithEdge(int edge)
    {
        var (wide, high) = (Width + (2 * edge), Height + (2 * edge));
        var padded = new byte[wide * high * 4];
        for (var y = 0; y < high; y++)
        {
            var source = Rgba.AsSpan(Math.Clamp(y - edge, 0, Height - 1) * Width * 4, Width * 4);
            var row = padded.AsSpan(y * wide * 4, wide * 4);
            source.CopyTo(row[(edge * 4)..]);
            for (var i = 0; i < edge; i++)
            {
                source[..4].CopyTo(row[(i * 4)..]);
                source[^4..].CopyTo(row[(row.Length - 4 - (i * 4))..]);
            }
        }
        return new Pixels(wide, high, padded);
    }

    /// <summary>Writes a PNG file.</summary>
    public void Save(string path)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var stride = Width * 4;
        unsafe
        {
            var target = new Span<byte>((void*)bitmap.GetPixels(), stride * Height);
            for (var row = 0; row < Height; row++)
                Rgba.AsSpan(row * stride, stride).CopyTo(target[((Height - 1 - row) * stride)..]);
        }
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
