namespace Solvane.Game.UI;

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
    private const int MostColumns = 12;

    private readonly List<TreePlace> places = [];
    private readonly ILookup<string, string> following;

    /// <summary>The first free column of each row.</summary>
    private readonly List<float> free = [];

    /// <param name="items">Each with what comes before it, as far as it knows. The first one that belongs to the tree counts.</param>
    public TreeLayout(IReadOnlyCollection<(string Subtype, IEnumerable<string?> Needed)> items)
    {
        HashSet<string> known = [.. items.Select(one => one.Subtype)];
        following = items.ToLookup(one => one.Needed.FirstOrDefault(needed => needed != null && known.Contains(needed)) ?? "", one => one.Subtype);
        foreach (string beginning in following[""])
            Place(beginning, null, 0);
        if (Columns > MostColumns)
            Stack();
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

    private void Stack()
    {
        places.Clear();
        free.Clear();
        List<(int Begin, float Width)> trees = [];
        foreach (string beginning in following[""])
        {
            (int begin, int row) = (places.Count, Rows);
            Place(beginning, null, row);
            trees.Add((begin, free.Skip(row).Max()));
        }

        for (int i = 0; i < trees.Count; i++)
        {
            int end = i + 1 < trees.Count ? trees[i + 1].Begin : places.Count;
            foreach (TreePlace place in places[trees[i].Begin..end])
                place.Column += (Columns - trees[i].Width) / 2;
        }
    }
}
