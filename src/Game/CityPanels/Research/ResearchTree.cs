namespace Solvane.Game.CityPanels;

/// <summary>Where a research stands in its tree.</summary>
public sealed class ResearchPlace(string subtype, ResearchPlace? former, int row)
{
    public string Subtype { get; } = subtype;

    /// <summary>What must be known before; null for a beginning.</summary>
    public ResearchPlace? Former { get; } = former;

    /// <summary>From 0 at the top.</summary>
    public int Row { get; } = row;

    /// <summary>From 0 at the left; a fraction where it stands between those that follow.</summary>
    public float Column { get; internal set; }
}

/// <summary>
/// Lays researches out by what they require, from the top down. All that follows a research stays together below it, so no line meets
/// another one or a research that it does not lead to.
/// </summary>
public sealed class ResearchTree
{
    private readonly List<ResearchPlace> places = [];
    private readonly ILookup<string, string> following;

    /// <summary>The first free column of each row.</summary>
    private readonly List<float> free = [];

    public ResearchTree(IReadOnlyCollection<ResearchMold> researches)
    {
        HashSet<string> known = [.. researches.Select(one => one.subtype)];
        following = researches.ToLookup(one => FindFormer(one, known), one => one.subtype);
        foreach (string beginning in following[""])
            Place(beginning, null, 0);
    }

    public IReadOnlyList<ResearchPlace> Places => places;

    public float Columns => free.DefaultIfEmpty().Max();

    public int Rows => free.Count;

    private static string FindFormer(ResearchMold research, HashSet<string> known) =>
        research.GetLevelAt(1)?.requirements?.FirstOrDefault(one => one.subtype == "research" && known.Contains(one.target_subtype ?? ""))?.target_subtype ?? "";

    private ResearchPlace Place(string subtype, ResearchPlace? former, int row)
    {
        if (free.Count == row)
            free.Add(0);
        var place = new ResearchPlace(subtype, former, row);
        places.Add(place);
        int below = places.Count;
        List<ResearchPlace> next = [.. following[subtype].Select(one => Place(one, place, row + 1))];
        float middle = next.Count == 0 ? 0 : (next[0].Column + next[^1].Column) / 2;
        place.Column = Math.Max(middle, free[row]);
        free[row] = place.Column + 1;
        foreach (ResearchPlace moved in places.Skip(below))
        {
            moved.Column += place.Column - middle;
            free[moved.Row] = Math.Max(free[moved.Row], moved.Column + 1);
        }

        return place;
    }
}
