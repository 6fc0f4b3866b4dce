namespace Solvane.Widgets;

/// <summary>Where something stands in a tree.</summary>
public sealed class TreePlace(string subtype, TreePlace? former, int row)
{
    public string Subtype { get; } = subtype;

    /// <summary>What comes before it; null for a beginning.</summary>
    public TreePlace? Former { get; } = former;

    /// <summary>From 0 at the top.</summary>
    public int Row { get; } = row;

    /// <summary>From 0 at the left; a fraction where it stands between those that follow.</summary>
    public float Column { get; internal set; }
}

/// <summary>
/// Lays out what has to be learned in its order, from the top down. All that follows something stays together below it, so no line meets
/// another one or something that it does not lead to. Where the beginnings do not fit beside each other, they stand one below the other.
/// </summary>
public sealed class TreeLayout
{
    private const int MostColumns = 10;

    private readonly List<TreePlace> places = [];
    private readonly ILookup<string, string> following;

    /// <summary>The first free column of each row.</summary>
    private readonly List<float> free = [];

    /// <param name="items">Each with what comes before it, as far as it knows. The first one that belongs to the tree counts.</param>
    public TreeLayout(IReadOnlyCollection<(string Subtype, IEnumerable<string?> Needed)> items)
    {
        HashSet<string> known = [.. items.Select(one => one.Subtype)];
        following = items.ToLookup(
            one => one.Needed.FirstOrDefault(needed => needed != null && known.Contains(needed)) ?? "", one => one.Subtype);
        foreach (string beginning in following[""])
            Place(beginning, null, 0);
        if (Columns > MostColumns)
            Stack();
    }

    private TreeLayout(ILookup<string, string> following, string beginning)
    {
        this.following = following;
        Place(beginning, null, 0);
    }

    public IReadOnlyList<TreePlace> Places => places;

    public float Columns => free.DefaultIfEmpty().Max();

    public int Rows => free.Count;

    private TreePlace Place(string subtype, TreePlace? former, int row)
    {
        if (free.Count == row)
            free.Add(0);
        var place = new TreePlace(subtype, former, row);
        places.Add(place);
        int below = places.Count;
        List<TreePlace> next = [.. following[subtype].Select(one => Place(one, place, row + 1))];
        float middle = next.Count == 0 ? 0 : (next[0].Column + next[^1].Column) / 2;
        place.Column = Math.Max(middle, free[row]);
        free[row] = place.Column + 1;
        foreach (TreePlace moved in places.Skip(below))
        {
            moved.Column += place.Column - middle;
            free[moved.Row] = Math.Max(free[moved.Row], moved.Column + 1);
        }

        return place;
    }

    /// <summary>As many beginnings beside each other as fit, the next ones below them.</summary>
    private void Stack()
    {
        places.Clear();
        free.Clear();
        List<int> bands = [];
        var (row, width) = (0, float.MaxValue);
        foreach (string beginning in following[""])
        {
            float own = new TreeLayout(following, beginning).Columns;
            if (width + own > MostColumns)
            {
                bands.Add(places.Count);
                (row, width) = (Rows, 0);
            }

            Place(beginning, null, row);
            width += own;
        }

        foreach (var (begin, end) in bands.Zip(bands.Skip(1).Append(places.Count)))
        {
            List<TreePlace> band = places[begin..end];
            float aside = (Columns - 1 - band.Max(place => place.Column)) / 2;
            band.ForEach(place => place.Column += aside);
        }
    }
}
