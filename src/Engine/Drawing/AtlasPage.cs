using System.Collections.Concurrent;

namespace Solvane.Engine;

/// <summary>A large texture that many pictures share.</summary>
internal sealed class AtlasPage
{
    public const int Width = 2048;

    /// <summary>Software that imitates a graphics card keeps the whole page, however little is on the last one.</summary>
    public const int Height = 1024;

    private const int WhiteSide = 4;

    /// <summary>How much larger a free room may be than what comes into it.</summary>
    private const float MostWaste = 1.5f;

    private readonly List<(int X, int Y, int Width)> skyline = [(0, 0, Width)];
    private readonly ConcurrentQueue<Rect> returned = new();
    private readonly List<Rect> free = [];

    public AtlasPage()
    {
        Texture = MakeTexture();
        using var white = new Pixels(WhiteSide, WhiteSide);
        white.Rgba.Fill(255);
        TryAdd(white);
    }

    public Texture Texture { get; }

    public static Texture MakeTexture() => new(Painter.Display.CreateTexture(Width, Height, default), Width, Height, hasWhite: true);

    /// <summary>What the last picture has taken. It stands in the lower left of it.</summary>
    public Rect LastRoom { get; private set; }

    /// <summary>Puts the picture into a free room, or where the page is filled least high; false when there is neither.</summary>
    public bool TryAdd(Pixels pixels)
    {
        if (TakeFree(pixels.Width, pixels.Height) is { } room)
        {
            LastRoom = room;
        }
        else if (FindPlace(pixels.Width, pixels.Height) is { } place)
        {
            Raise(place.Index, place.X, place.Y + pixels.Height, pixels.Width);
            LastRoom = new Rect(place.X, place.Y, pixels.Width, pixels.Height);
        }
        else
        {
            return false;
        }
        Painter.Display.UpdateTexture(Texture.Id, new Rect(LastRoom.X, LastRoom.Y, pixels.Width, pixels.Height), pixels.Rgba);
        EngineStats.Uploads++;
        return true;
    }

    /// <summary>Takes back the room of a picture that is no longer shown. May be called from any thread.</summary>
    public void GiveBack(Rect room) => returned.Enqueue(room);

    private Rect? TakeFree(int width, int height)
    {
        while (returned.TryDequeue(out var room))
            free.Add(room);
        var best = -1;
        for (var i = 0; i < free.Count; i++)
        {
            var (size, least) = (free[i].Width * free[i].Height, best < 0
                ? width * height * MostWaste
                : free[best].Width * free[best].Height);
            if (free[i].Width >= width && free[i].Height >= height && size <= least)
                best = i;
        }
        if (best < 0)
            return null;
        var found = free[best];
        free.RemoveAt(best);
        return found;
    }

    private (int Index, int X, int Y)? FindPlace(int width, int height)
    {
        (int Index, int X, int Y)? best = null;
        for (var i = 0; i < skyline.Count; i++)
        {
            if (HeightAt(i, width) is { } y && y + height <= Height && (best == null || y < best.Value.Y))
                best = (i, skyline[i].X, y);
        }
        return best;
    }

    // The lowest free height for something that begins at a step of the skyline; null when it would stick out.
    private int? HeightAt(int index, int width)
    {
        if (skyline[index].X + width > Width)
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
