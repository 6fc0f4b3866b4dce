using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>A picture on the graphics card.</summary>
public sealed class Texture : IDisposable
{
    /// <summary>Null for a texture that somebody else ends.</summary>
    private readonly IDisplay? display;

    /// <summary>Where pages that hold many pictures are white, so that plain areas need no texture of their own.</summary>
    internal static readonly Vector2 WhitePoint = new(2f / AtlasPage.Width, 2f / AtlasPage.Height);

    internal Texture(int id, int width, int height, bool hasWhite = false) =>
        (Id, Width, Height, HasWhite) = (id, width, height, hasWhite);

    /// <param name="pixels">The picture.</param>
    /// <param name="isEmpty">It only gets its room yet.</param>
    internal Texture(Pixels pixels, bool isEmpty = false)
        : this(
            Painter.Display.CreateTexture(pixels.Width, pixels.Height, isEmpty ? default : pixels.RgbaWithHalves, pixels.HasHalves),
            pixels.Width, pixels.Height)
    {
        display = Painter.Display;
        EngineStats.Uploads++;
    }

    /// <summary>Pictures leave the graphics card when nothing refers to them any more.</summary>
    ~Texture()
    {
        if (display != null && Id != 0)
            Painter.FreeLater(display, Id);
    }

    public int Width { get; }

    public int Height { get; }

    internal int Id { get; private set; }

    internal bool HasWhite { get; }

    /// <summary>Null when the data is no picture.</summary>
    public static Texture? FromFile(ReadOnlySpan<byte> data)
    {
        using var pixels = Pixels.Decode(data);
        pixels?.AddHalves();
        return pixels == null ? null : new Texture(pixels);
    }

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="rgba">Four bytes a pixel, colours multiplied by alpha, rows from below.</param>
    public static Texture FromPixels(int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (width <= 0 || height <= 0 || rgba.Length != width * height * 4)
            throw new ArgumentException($"{width} x {height} pixels need {width * height * 4} bytes, not {rgba.Length}.");
        using var pixels = new Pixels(width, height, rgba);
        pixels.AddHalves();
        return new Texture(pixels);
    }

    /// <summary>What is drawn so far in this frame. Only in HandleDrawn.</summary>
    public static Texture FromScreen()
    {
        using var pixels = Painter.ReadScreen();
        return new Texture(pixels);
    }

    /// <summary>Reads the pixels back: four bytes each, rows from below. Takes a while.</summary>
    public byte[] ReadPixels()
    {
        using var pixels = Read();
        return pixels.Rgba.ToArray();
    }

    /// <summary>A copy with half the width and height, or a quarter, an eighth...</summary>
    public Texture Smaller(int halvings)
    {
        var pixels = Read();
        for (; halvings > 0; halvings--)
        {
            using var larger = pixels;
            pixels = larger.Half();
        }
        using (pixels)
            return new Texture(pixels);
    }

    public void Dispose()
    {
        if (Id != 0 && Painter.IsRunning)
            Painter.Display.Free(Id);
        Id = 0;
        GC.SuppressFinalize(this);
    }

    private Pixels Read()
    {
        using var target = new RenderTarget(Width, Height);
        target.Fill(this);
        return target.ReadPixels();
    }
}
