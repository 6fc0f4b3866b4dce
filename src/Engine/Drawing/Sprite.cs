namespace Solvane.Engine;

/// <summary>A part of a texture, with a pivot and borders that do not stretch.</summary>
public sealed class Sprite
{
    private SpriteLevel[]? levels;
    private Rect area;
    private (string? File, SpriteLevel[]? Levels, Rect Area)? own;
    private Vector2? size;
    private bool isBeingRead;
    private Action? whenRead;

    /// <param name="texture">Shared with others, or its own.</param>
    /// <param name="area">In pixels from the lower left.</param>
    /// <param name="pivot">From 0 to 1 in both directions.</param>
    public Sprite(Texture texture, Rect area, Vector2 pivot)
    {
        (this.area, size, Pivot) = (area, area.Size, pivot);
        levels = [new SpriteLevel(texture, area)];
    }

    /// <summary>A sprite whose file is read when it is first drawn.</summary>
    internal Sprite(string name, string file) => (Name, File) = (name, file);

    public string Name { get; set; } = "";

    /// <summary>In pixels of its own picture.</summary>
    public Vector2 Size => size ??= Pixels.SizeOf(File!) is var (width, height) ? new Vector2(width, height) : Vector2.One;

    public Vector2 Pivot { get; internal set; } = new(0.5f);

    /// <summary>Left, bottom, right and top in pixels, for sliced images.</summary>
    public Vector4 Border { get; set; }

    public Texture Texture => Levels[0].Texture;

    /// <summary>Its place on the texture, which the first use decides.</summary>
    public Rect Area => Levels[0] is var _ ? area : default;

    /// <summary>Where the picture comes from, when it is one of the content.</summary>
    internal string? File { get; private set; }

    /// <summary>The picture still has to be read.</summary>
    internal bool IsMissing => levels == null;

    private SpriteLevel[] Levels
    {
        get
        {
            if (levels != null)
                return levels;
            using var pixels = SpriteAtlas.Read(File!);
            return Take(pixels);
        }
    }

    /// <summary>Shows the other's picture from now on, wherever this sprite is shown. Size, pivot and borders stay, so it may be a sharper one.</summary>
    public void TakePicture(Sprite other)
    {
        size = Size;
        own ??= (File, levels, area);
        if (File == null || File != other.File)
            (File, levels, area) = (other.File, other.levels, other.area);
    }

    /// <summary>Shows its own picture again.</summary>
    public void TakeOwnPicture()
    {
        if (own is { } before)
            (File, levels, area) = before;
        own = null;
    }

    /// <summary>Reads the picture beside the running frames, so that showing it soon will take no time.</summary>
    /// <param name="then">Called when it is there; at once, if it is already.</param>
    public void ReadAhead(Action? then = null)
    {
        if (levels != null)
        {
            then?.Invoke();
            return;
        }
        whenRead += then;
        if (isBeingRead)
            return;
        isBeingRead = true;
        var file = File!;
        ThreadPool.QueueUserWorkItem(_ =>
        {
            var pixels = SpriteAtlas.Read(file);
            Loads.Add(() =>
            {
                using (pixels)
                {
                    // It may show another picture by now.
                    if (File == file)
                        Take(pixels);
                }
                var waiting = whenRead;
                (isBeingRead, whenRead) = (false, null);
                waiting?.Invoke();
            });
        });
    }

    /// <summary>The picture that fits best when the sprite is drawn at that share of its size. Small ones stay calm that way.</summary>
    internal SpriteLevel Level(float scale)
    {
        var all = Levels;
        return all[Math.Min(scale >= 0.6f ? 0 : scale >= 0.3f ? 1 : 2, all.Length - 1)];
    }

    internal SpriteLevel[] Take(Pixels pixels) => levels ??= SpriteAtlas.Place(pixels, out area);
}
