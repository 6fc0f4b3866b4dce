using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>Writes finished pictures, leaving files alone that would not change.</summary>
public static class PictureFile
{
    private const int PhotoQuality = 92;

    /// <param name="file">A .jpg is much smaller, but has no transparent parts.</param>
    /// <param name="bitmap">The picture.</param>
    public static void Write(string file, SKBitmap bitmap)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var pixels = bitmap.PeekPixels();
        using var data = Path.GetExtension(file) == ".jpg"
            ? pixels.Encode(new SKJpegEncoderOptions(PhotoQuality, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore))
            : pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 9));
        var bytes = data.ToArray();
        if (!File.Exists(file) || !File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes))
            File.WriteAllBytes(file, bytes);
    }
}
