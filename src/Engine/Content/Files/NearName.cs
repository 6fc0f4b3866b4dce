/*
 * Picks the known name with the smallest edit distance to the given one, ignoring letter case, or
 * null when none is close enough.
 */
namespace Solvane.Engine;

/// <summary>Finds the name that someone who misspelt it probably meant.</summary>
internal static class NearName
{
    public static string? Find(string name, IEnumerable<string> known)
    {
        // The limit is exclusive and grows with the name: 3 letters allow 1 edit, 9 letters allow
        // 3.
        var (best, found) = (Math.Max(1, name.Length / 3) + 1, (string?)null);
        foreach (var candidate in known)
        {
            // Each missing or extra letter costs one edit, so the difference in length alone
            // already rules this candidate out.
            if (Math.Abs(candidate.Length - name.Length) >= best)
                continue;
            var distance = Distance(name.ToLowerInvariant(), candidate.ToLowerInvariant());
            // Of equally near names the first one stays.
            if (distance < best)
                (best, found) = (distance, candidate);
        }
        return found;
    }

    /// <summary>How many letters to add, remove, replace or swap with their neighbour.</summary>
    private static int Distance(string a, string b)
    {
        var cost = new int[a.Length + 1, b.Length + 1];
        for (var i = 0; i <= a.Length; i++)
            cost[i, 0] = i;
        for (var j = 0; j <= b.Length; j++)
            cost[0, j] = j;
        for (var i = 1; i <= a.Length; i++)
            for (var j = 1; j <= b.Length; j++)
            {
                var replaced = cost[i - 1, j - 1] + (a[i - 1] == b[j - 1] ? 0 : 1);
                cost[i, j] = Math.Min(replaced, Math.Min(cost[i - 1, j], cost[i, j - 1]) + 1);
                // Two swapped neighbours count as one edit: "tilte" is 1 from "title", not 2.
                if (i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1])
                    cost[i, j] = Math.Min(cost[i, j], cost[i - 2, j - 2] + 1);
            }
        return cost[a.Length, b.Length];
    }
}
