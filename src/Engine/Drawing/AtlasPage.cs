namespace Solvane.Engine;

/// <summary>A large texture that many pictures share.</summary>
internal sealed class AtlasPage
{
    public const int Side = 2048;
    private const int WhiteSide = 4;
    private readonly List<(int X, int Y, int Width)> skyline = [(0, 0, Side)];

    public AtlasPage()
    {
        Texture = MakeTexture();
        using var white = new Pixels(WhiteSide, WhiteSide);
        white.Rgba.Fill(255);
        TryAdd(white, out _);
    }

    public Texture Texture { get; }

    public static Texture MakeTexture() => new(Painter.Display.CreateTexture(Side, Side, default), Side, Side, hasWhite: true);

    /// <summary>Puts the picture where the page is filled least high; false when there is no room.</summary>
    public bool TryAdd(Pixels pixels, out Rect area)
    {
        area = default;
        if (FindPlace(pixels.Width, pixels.Height) is not { } place)
            return false;
        Raise(place.Index, place.X, place.Y + pixels.Height, pixels.Width);
        area = new Rect(place.X, place.Y, pixels.Width, pixels.Height);
        Painter.Display.UpdateTexture(Texture.Id, area, pixels.Rgba);
        EngineStats.Uploads++;
        return true;
    }

    private (int Index, int X, int Y)? FindPlace(int width, int height)
    {
        (int Index, int X, int Y)? best = null;
        for (var i = 0; i < skyline.Count; i++)
        {
            if (HeightAt(i, width) is { } y && y + height <= Side && (best == null || y < best.Value.Y))
                best = (i, skyline[i].X, y);
        }
        return best;
    }

    // The lowest free height for something that begins at a step of the skyline; null when it would stick out.
    private int? HeightAt(int index, int width)
    {
        if (skyline[index].X + width > Side)
            return null;
        var (y, left) = (0, width);
        for (var i = index; left > 0; i++)
        {
            y = Math.Max(y, skyline[i].Y);
            left -= skyline[i].Width;
        }
        return y;
    }

    private void Raise(int index, int x, int y, int width)
    {
        skyline.Insert(index, (x, y, width));
        var end = x + width;
        while (index + 1 < skyline.Count && skyline[index + 1].X < end)
        {
            var next = skyline[index + 1];
            skyline.RemoveAt(index + 1);
            if (next.X + next.Width > end)
            {
                skyline.Insert(index + 1, (end, next.Y, next.X + next.Width - end));
                break;
            }
        }
    }
}
