namespace Solvane.Engine;

/// <summary>A part of a texture, with a pivot and borders that do not stretch.</summary>
public sealed class Sprite
{
    /// <summary>Above that share of its size a sprite shows its finer picture, if it has one.</summary>
    private const float LargestUsual = 1.2f;

    private PlacedPicture? picture;
    private PlacedPicture? finePicture;
    private (string? File, PlacedPicture? Picture, bool IsFiner)? own;
    private Vector2? size;
    private bool isBeingRead;
    private bool wasDrawn;
    private Action? whenRead;

    /// <param name="texture">Shared with others, or its own.</param>
    /// <param name="area">In pixels from the lower left.</param>
    /// <param name="pivot">From 0 to 1 in both directions.</param>
    public Sprite(Texture texture, Rect area, Vector2 pivot)
    {
        (size, Pivot) = (area.Size, pivot);
        picture = new PlacedPicture(area, [new SpriteLevel(texture, area)]);
    }

    /// <summary>A sprite whose file is read when it is first drawn.</summary>
    internal Sprite(string name, string file) => (Name, File) = (name, file);

    public string Name { get; set; } = "";

    /// <summary>In pixels of its own picture, of which a finer one has two for each.</summary>
    public Vector2 Size => size ??= Pixels.SizeOf(File!) is var (width, height)
        ? new Vector2(width, height) / (IsFiner ? 2 : 1)
        : Vector2.One;

    public Vector2 Pivot { get; internal set; } = new(0.5f);

    /// <summary>Left, bottom, right and top in pixels, for sliced images.</summary>
    public Vector4 Border { get; set; }

    public Texture Texture => Picture.Levels[0].Texture;

    /// <summary>Its place on the texture, which the first use decides.</summary>
    public Rect Area => Picture.Area;

    /// <summary>The file has twice the pixels to each side, for places that show the sprite larger than it is.</summary>
    internal bool IsFiner { get; set; }

    /// <summary>Where the picture comes from, when it is one of the content.</summary>
    internal string? File { get; private set; }

    /// <summary>The picture still has to be read.</summary>
    internal bool IsMissing => picture == null;

    private PlacedPicture Picture
    {
        get
        {
            if (picture != null)
                return picture;
            using var pixels = SpriteAtlas.Read(File!);
            return Take(pixels);
        }
    }

    /// <summary>Read only for places that need it: most show the sprite small.</summary>
    private PlacedPicture FinePicture
    {
        get
        {
            if (finePicture != null)
                return finePicture;
            using var pixels = SpriteAtlas.Read(File!);
            return finePicture = SpriteAtlas.PlaceWhole(pixels);
        }
    }

    /// <summary>
    /// Lets small pictures that are first drawn from now on stand together, and so share draws. Later ones fill the pages before.
    /// </summary>
    public static void BeginPage() => SpriteAtlas.BeginPage();

    /// <summary>
    /// Shows the other's picture from now on, wherever this sprite is shown. Size, pivot and borders stay, so it may be a sharper one.
    /// </summary>
    public void TakePicture(Sprite other)
    {
        size = Size;

        // What lies on the disk needs no memory meanwhile.
        own ??= (File, File == null ? picture : null, IsFiner);
        if (File == null || File != other.File)
            (File, picture, finePicture, IsFiner) = (other.File, other.picture, other.finePicture, other.IsFiner);
    }

    /// <summary>Shows its own picture again.</summary>
    public void TakeOwnPicture()
    {
        if (own is { } before)
            (File, picture, finePicture, IsFiner) = (before.File, before.Picture, null, before.IsFiner);
        own = null;
    }

    /// <summary>Reads the picture beside the running frames, so that showing it soon will take no time.</summary>
    /// <param name="then">Called when it is there or cannot be had; at once, if it is there already.</param>
    public void ReadAhead(Action? then = null)
    {
        if (picture != null)
        {
            then?.Invoke();
            return;
        }
        whenRead += then;
        if (isBeingRead)
            return;
        isBeingRead = true;
        var file = File!;
        Loads.Beside(() => SpriteAtlas.Read(file), TakeRead, $"{file} cannot be read");

        void TakeRead(Pixels? pixels)
        {
            // Whoever waits goes on without a picture that cannot be had. One that had to be drawn meanwhile is there already.
            if (pixels == null || picture != null)
            {
                pixels?.Dispose();
                EndReading(null);
            }
            else
            {
                SpriteAtlas.PlaceInParts(pixels, IsFiner, EndReading);
            }
        }

        void EndReading(PlacedPicture? placed)
        {
            // It may show another picture by now.
            if (File == file)
                picture ??= placed;
            var waiting = whenRead;
            (isBeingRead, whenRead) = (false, null);
            waiting?.Invoke();
        }
    }

    /// <summary>Has a large picture read beside the running frames, which it would stop. Small ones are worth no wait.</summary>
    /// <returns>False when it has to be read now.</returns>
    internal bool ComesLater()
    {
        if (!Painter.ShowsPictures || (!isBeingRead && !SpriteAtlas.IsLarge(File!)))
            return false;
        ReadAhead();
        return true;
    }

    /// <summary>The picture that fits best when the sprite is drawn at that share of its size. Small ones stay calm that way.</summary>
    internal SpriteLevel Level(float scale)
    {
        wasDrawn = true;
        if (IsFiner && scale > LargestUsual && Picture.IsShared)
            return FinePicture.Levels[0];
        var all = Picture.Levels;
        return all[Math.Min(scale >= 0.6f ? 0 : scale >= 0.3f ? 1 : 2, all.Length - 1)];
    }

    internal PlacedPicture Take(Pixels pixels) => picture ??= IsFiner ? SpriteAtlas.PlaceFiner(pixels) : SpriteAtlas.Place(pixels);

    /// <summary>Lets go of a large picture that has been drawn and can be read again. Small ones are too many to read them often.</summary>
    internal void LetGo()
    {
        if (File != null && wasDrawn && picture is { IsShared: false })
            (picture, wasDrawn) = (null, false);
    }
}
