namespace Solvane.Engine;

/// <summary>Pages of small sprites, which stand there in three sizes each. Large ones have a texture of their own.</summary>
internal static class SpriteAtlas
{
    private const int MaxShared = 512;
    private const int SmallestLevel = 32;

    /// <summary>In the order in which they were begun.</summary>
    private static readonly List<AtlasPage> pages = [];

    /// <summary>Begun for pictures that were read ahead. Workers are done with them in any order.</summary>
    private static readonly List<AtlasPage> pagesAhead = [];

    /// <summary>Reads the pictures that something is about to be drawn with. Together they take a fraction of the time.</summary>
    public static void Load(List<Sprite> sprites)
    {
        if (sprites.Count == 0)
            return;
        RemoveDoubles(sprites);
        var pixels = ReadAll(sprites);
        for (var i = 0; i < pixels.Length; i++)
        {
            using (pixels[i])
                sprites[i].Take(pixels[i]);
        }
        sprites.Clear();
    }

    /// <inheritdoc cref="Sprite.BeginPage"/>
    public static void BeginPage() => pages.Add(new AtlasPage());

    /// <summary>Puts a picture on the graphics card: at its full size first, then smaller ones.</summary>
    /// <param name="pixels">The picture.</param>
    /// <param name="isAhead">It was read before it is drawn.</param>
    public static PlacedPicture Place(Pixels pixels, bool isAhead = false)
    {
        if (!IsShared(pixels))
            return PlaceAlone(new Texture(pixels));
        var levels = new List<(SpriteLevel Level, Rect Area, (AtlasPage Page, Rect Room) Room)>(3) { Share(pixels, isAhead) };
        if (Math.Min(pixels.Width, pixels.Height) >= 2 * SmallestLevel)
        {
            using var half = pixels.Half();
            levels.Add(Share(half, isAhead));
            if (Math.Min(half.Width, half.Height) >= 2 * SmallestLevel)
            {
                using var quarter = half.Half();
                levels.Add(Share(quarter, isAhead));
            }
        }
        return new PlacedPicture(levels[0].Area, [.. levels.Select(one => one.Level)], [.. levels.Select(one => one.Room)]);
    }

    /// <summary>Puts a picture there at half its size, as most places show it; a large one as it is.</summary>
    public static PlacedPicture PlaceFiner(Pixels pixels, bool isAhead = false)
    {
        if (!IsShared(pixels))
            return Place(pixels);
        using var half = pixels.Half();
        return Place(half, isAhead);
    }

    /// <summary>Puts a small picture there at its full size alone.</summary>
    public static PlacedPicture PlaceWhole(Pixels pixels)
    {
        var (level, area, room) = Share(pixels);
        return new PlacedPicture(area, [level], room);
    }

    /// <summary>Takes a large picture there over the next frames, a small one at once.</summary>
    /// <param name="pixels">Disposed once they are there.</param>
    /// <param name="isFiner">As in <see cref="Sprite.IsFiner"/>.</param>
    /// <param name="done">Gets nothing when the graphics card does not take it.</param>
    public static void PlaceInParts(Pixels pixels, bool isFiner, Action<PlacedPicture?> done)
    {
        if (!IsShared(pixels))
        {
            TextureUpload.Start(pixels, texture => done(texture == null ? null : PlaceAlone(texture)));
            return;
        }

        PlacedPicture? placed = null;
        try
        {
            using (pixels)
                placed = isFiner ? PlaceFiner(pixels, isAhead: true) : Place(pixels, isAhead: true);
        }
        finally
        {
            done(placed);
        }
    }

    /// <summary>Lets go of large pictures that nothing in the scenes has, whether it shows them now or not.</summary>
    public static void LetGoOfUnused(IEnumerable<Sprite> sprites)
    {
        var (images, renderers) = (new List<Image>(), new List<SpriteRenderer>());
        foreach (var scene in Scenes.All)
        {
            scene.FindAll(images, inactive: true);
            scene.FindAll(renderers, inactive: true);
        }
        var used = images.Select(image => image.Sprite).Concat(images.Select(image => image.Shown))
            .Concat(renderers.Select(renderer => renderer.Sprite)).ToHashSet();
        foreach (var sprite in sprites)
        {
            if (!used.Contains(sprite))
                sprite.LetGo();
        }
    }

    public static void Reset()
    {
        pages.Clear();
        pagesAhead.Clear();
    }

    /// <summary>A broken file gives a small grey area and a line in the log.</summary>
    public static Pixels Read(string file)
    {
        try
        {
            if (!Painter.ShowsPictures && Pixels.SizeOf(file) is var (width, height))
                return new Pixels(width, height);
            if (Pixels.Decode(File.ReadAllBytes(file)) is { } pixels)
            {
                if (!IsShared(pixels))
                    pixels.AddHalves();
                return pixels;
            }

            ProgramLog.Error($"{ContentFolder.Shown(file)} is no picture.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            ProgramLog.Error($"{ContentFolder.Shown(file)} cannot be read: {e.Message}");
        }
        return new Pixels(1, 1, [64, 64, 64, 255]);
    }

    /// <summary>Its picture gets a texture of its own. Tells so by the file's head.</summary>
    public static bool IsLarge(string file) => Pixels.SizeOf(file) is var (width, height) && Math.Max(width, height) > MaxShared;

    private static bool IsShared(Pixels pixels) => Math.Max(pixels.Width, pixels.Height) <= MaxShared;

    private static PlacedPicture PlaceAlone(Texture texture)
    {
        var area = new Rect(0, 0, texture.Width, texture.Height);
        return new PlacedPicture(area, [new SpriteLevel(texture, area)]);
    }

    private static void RemoveDoubles(List<Sprite> sprites)
    {
        var seen = new HashSet<Sprite>();
        sprites.RemoveAll(s => !seen.Add(s));
    }

    private static Pixels[] ReadAll(List<Sprite> sprites)
    {
        var pixels = new Pixels[sprites.Count];
        Parallel.For(0, pixels.Length, i => pixels[i] = Read(sprites[i].File!));
        return pixels;
    }

    private static (SpriteLevel Level, Rect Area, (AtlasPage Page, Rect Room) Room) Share(Pixels pixels, bool isAhead = false)
    {
        using var padded = pixels.WithEdge(1);
        var page = Pages(isAhead).FirstOrDefault(page => page.TryAdd(padded));
        if (page == null)
        {
            page = new AtlasPage();
            (isAhead ? pagesAhead : pages).Add(page);
            page.TryAdd(padded);
        }
        var room = page.LastRoom;
        var area = new Rect(room.X + 1, room.Y + 1, pixels.Width, pixels.Height);
        return (new SpriteLevel(page.Texture, area), area, (page, room));
    }

    /// <summary>
    /// What is drawn together comes together, and shares draws if it stands on one page: the newest. Pictures that were read ahead would
    /// take the room there, so they fill the gaps of the others.
    /// </summary>
    private static IEnumerable<AtlasPage> Pages(bool isAhead) =>
        (isAhead ? pages.SkipLast(1) : Enumerable.Reverse(pages)).Concat(pagesAhead);
}
