namespace Solvane.GameModel.Rules;

public static class SharedBuffUtils
{
    /// <summary>The subtype of a stat that stands for several.</summary>
    public const string Merged = "dummy";

    /// <summary>Puts one line in the place of related stats that all give the same; the list stays as it is when they do not.</summary>
    public static void ConcatenateSpecificStat(string newStatName, IReadOnlyList<string> relatedStatSubtypes, List<Stat> statList)
    {
        var related = new List<Stat>();
        foreach (string subtype in relatedStatSubtypes)
        {
            if (subtype == Merged || statList.Get(subtype) is not { } stat)
                return;
            if (related.Count > 0 && (stat.Modifier, stat.Value) != (related[0].Modifier, related[0].Value))
                return;
            related.Add(stat);
        }
        if (related.Count == 0)
            return;
        related.ForEach(stat => statList.Remove(stat));
        Stat sum = Stat.Create(Merged, related[0].Value);
        (sum.Modifier, sum.Name) = (related[0].Modifier, newStatName);
        statList.Add(sum);
    }
}
