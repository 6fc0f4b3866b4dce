namespace Solvane.Widgets;

/// <summary>
/// The one rule for signs that would cover each other: who comes first stays, the next moves as little as it can, and
/// who finds no room is left out.
/// </summary>
public sealed class FreeRoom
{
    private const float Gap = 2;

    private readonly List<Rect> taken = [];

    // Of one search.
    private readonly List<Rect> near = [];
    private readonly List<float> ways = [];
    private readonly List<float> climbs = [];

    public void Clear() => taken.Clear();

    public void Take(Rect area) => taken.Add(area);

    /// <returns>Where the sign finds room; null when there is none.</returns>
    public Rect? Find(Rect wished, in Leeway leeway) => IsFree(wished, taken) ? wished : FindAround(wished, leeway);

    /// <summary>Like <see cref="Find"/>, and the next ones keep away from there.</summary>
    public Rect? Claim(Rect wished, in Leeway leeway)
    {
        Rect? found = Find(wished, leeway);
        if (found is { } area)
            Take(area);
        return found;
    }

    private Rect? FindAround(Rect wished, in Leeway leeway)
    {
        (float aside, float up, float down) = (leeway.Aside * wished.Width, leeway.Up * wished.Height, leeway.Down * wished.Height);
        var reach = new Rect(wished.X - aside, wished.Y - down, wished.Width + (2 * aside), wished.Height + up + down);
        near.Clear();
        ways.Clear();
        climbs.Clear();
        ways.Add(0);
        climbs.Add(0);
        foreach (Rect other in taken)
        {
            if (!other.Overlaps(reach))
                continue;
            near.Add(other);
            AddWithin(ways, other.High.X + Gap - wished.X, -aside, aside);
            AddWithin(ways, other.X - Gap - wished.High.X, -aside, aside);
            AddWithin(climbs, other.High.Y + Gap - wished.Y, -down, up);
            AddWithin(climbs, other.Y - Gap - wished.High.Y, -down, up);
        }

        (Rect? best, float least) = (null, float.MaxValue);
        foreach (float way in ways)
        {
            foreach (float climb in climbs)
            {
                float effort = (way == 0 ? 0 : Math.Abs(way) / aside) + (climb == 0 ? 0 : climb > 0 ? climb / up : -climb / down);
                Rect moved = wished with { X = wished.X + way, Y = wished.Y + climb };
                if (effort < least && IsFree(moved, near))
                    (best, least) = (moved, effort);
            }
        }

        return best;
    }

    private static void AddWithin(List<float> moves, float move, float low, float high)
    {
        if (move >= low && move <= high)
            moves.Add(move);
    }

    private static bool IsFree(Rect area, List<Rect> others)
    {
        foreach (Rect other in others)
        {
            if (other.Overlaps(area))
                return false;
        }

        return true;
    }
}
