namespace Solvane.Engine;

/// <summary>A picture that cameras draw into.</summary>
public sealed class RenderTarget : IDisposable
{
    private readonly Texture picture;

    public RenderTarget(int width, int height)
        : this(Painter.Display.CreateTarget(Math.Max(width, 1), Math.Max(height, 1)), Math.Max(width, 1), Math.Max(height, 1))
    {
    }

    private RenderTarget(int id, int width, int height) => picture = new Texture(id, width, height);

    public int Width => picture.Width;

    public int Height => picture.Height;

    /// <summary>What has been drawn, without copying it. It ends with the target.</summary>
    public Texture Picture => picture;

    internal int Id => picture.Id;

    internal Vector2 Size => new(Width, Height);

    /// <summary>Fills the whole target with a texture, seen through a material if given.</summary>
    public void Fill(Texture source, Material? material = null) => Painter.Fill(this, source, material);

    /// <summary>A copy that stays when the target is drawn into again or ends.</summary>
    public Texture ToTexture()
    {
        using var pixels = ReadPixels();
        return new Texture(pixels);
    }

    public void Dispose() => picture.Dispose();

    /// <summary>The window itself.</summary>
    internal static RenderTarget Window(Vector2 size) => new(0, (int)size.X, (int)size.Y);

    internal Pixels ReadPixels()
    {
        var pixels = new Pixels(Width, Height);
        Painter.Display.Read(Id, new Rect(0, 0, Width, Height), pixels.Rgba);
        return pixels;
    }
}
