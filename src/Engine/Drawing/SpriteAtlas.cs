namespace Solvane.Engine;

/// <summary>Pages of small sprites, which stand there in three sizes each. Large ones have a texture of their own.</summary>
internal static class SpriteAtlas
{
    private const int MaxShared = 512;
    private const int SmallestLevel = 32;
    private static readonly List<AtlasPage> pages = [];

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

    /// <summary>Puts a picture on the graphics card: at its full size first, then smaller ones.</summary>
    public static SpriteLevel[] Place(Pixels pixels, out Rect area)
    {
        var shared = IsShared(pixels);
        var levels = new List<SpriteLevel>(3) { Place(pixels, shared, out area) };
        if (shared && Math.Min(pixels.Width, pixels.Height) >= 2 * SmallestLevel)
        {
            using var half = pixels.Half();
            levels.Add(Place(half, shared, out _));
            if (Math.Min(half.Width, half.Height) >= 2 * SmallestLevel)
            {
                using var quarter = half.Half();
                levels.Add(Place(quarter, shared, out _));
            }
        }
        return [.. levels];
    }

    public static void Reset() => pages.Clear();

    /// <summary>A broken file gives a small grey area and a line in the log.</summary>
    public static Pixels Read(string file)
    {
        try
        {
            if (Pixels.Decode(File.ReadAllBytes(file)) is { } pixels)
            {
                if (!IsShared(pixels))
                    pixels.AddHalves();
                return pixels;
            }

            EngineLog.Error($"{ContentFolder.Shown(file)} is no picture.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"{ContentFolder.Shown(file)} cannot be read: {e.Message}");
        }
        return new Pixels(1, 1, [64, 64, 64, 255]);
    }

    private static bool IsShared(Pixels pixels) => Math.Max(pixels.Width, pixels.Height) <= MaxShared;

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

    private static SpriteLevel Place(Pixels pixels, bool shared, out Rect area)
    {
        area = new Rect(0, 0, pixels.Width, pixels.Height);
        if (!shared)
            return new SpriteLevel(new Texture(pixels), area);
        using var padded = pixels.WithEdge(1);
        foreach (var candidate in pages)
        {
            if (candidate.TryAdd(padded, out var place))
                return On(candidate, place, out area);
        }
        pages.Add(new AtlasPage());
        pages[^1].TryAdd(padded, out var first);
        return On(pages[^1], first, out area);
    }

    private static SpriteLevel On(AtlasPage page, Rect padded, out Rect area)
    {
        area = new Rect(padded.X + 1, padded.Y + 1, padded.Width - 2, padded.Height - 2);
        return new SpriteLevel(page.Texture, area);
    }
}
