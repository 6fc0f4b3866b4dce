namespace Solvane.Engine;

/// <summary>A picture on the graphics card.</summary>
public sealed class Texture : IDisposable
{
    /// <summary>Where pages that hold many pictures are white, so that plain areas need no texture of their own.</summary>
    internal static readonly Vector2 WhitePoint = new(2f / AtlasPage.Side);

    internal Texture(int id, int width, int height, bool hasWhite = false) =>
        (Id, Width, Height, HasWhite) = (id, width, height, hasWhite);

    internal Texture(Pixels pixels)
        : this(Painter.Display.CreateTexture(pixels.Width, pixels.Height, pixels.Rgba), pixels.Width, pixels.Height) => EngineStats.Uploads++;

    public int Width { get; }

    public int Height { get; }

    internal int Id { get; private set; }

    internal bool HasWhite { get; }

    /// <summary>Null when the data is no picture.</summary>
    public static Texture? FromFile(ReadOnlySpan<byte> data) => Pixels.Decode(data) is { } pixels ? new Texture(pixels) : null;

    /// <summary>What is drawn so far in this frame. Only in HandleDrawn.</summary>
    public static Texture FromScreen() => new(Painter.ReadScreen());

    public void Dispose()
    {
        if (Id != 0)
            Painter.Display.Free(Id);
        Id = 0;
    }
}
