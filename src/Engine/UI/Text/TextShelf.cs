namespace Solvane.Engine;

/// <summary>A row of a text page that holds pictures of about the same height.</summary>
internal sealed class TextShelf(int y, int height, int length)
{
    private readonly List<(int X, int Width)> free = [(0, length)];

    public int Y { get; } = y;

    public int Height { get; private set; } = height;

    public bool IsEmpty => free.Count == 1 && free[0].Width == length;

    /// <summary>The place from the left, or null when there is no room.</summary>
    public int? Take(int width)
    {
        for (var i = 0; i < free.Count; i++)
        {
            var (x, room) = free[i];
            if (room < width)
                continue;
            if (room == width)
                free.RemoveAt(i);
            else
                free[i] = (x + width, room - width);
            return x;
        }
        return null;
    }

    public void GiveBack(int x, int width)
    {
        var place = free.FindIndex(f => f.X > x);
        if (place < 0)
            place = free.Count;
        free.Insert(place, (x, width));
        if (place + 1 < free.Count && x + width == free[place + 1].X)
        {
            free[place] = (x, width + free[place + 1].Width);
            free.RemoveAt(place + 1);
        }
        if (place > 0 && free[place - 1].X + free[place - 1].Width == x)
        {
            free[place - 1] = (free[place - 1].X, free[place - 1].Width + free[place].Width);
            free.RemoveAt(place);
        }
    }

    /// <summary>Takes in the empty shelf above.</summary>
    public void Join(TextShelf above) => Height += above.Height;

    /// <summary>Gives up what lies above that height, as a shelf of its own.</summary>
    public TextShelf Cut(int height)
    {
        var rest = new TextShelf(Y + height, Height - height, length);
        Height = height;
        return rest;
    }
}
