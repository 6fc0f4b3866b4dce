using System.Runtime.InteropServices;

namespace Solvane.GameModel.Data;

/// <summary>Finds the first entry of a list by subtype or id; missing lists and empty entries are no hits.</summary>
public static class CommonCollectionExtensions
{
    public static T? Get<T>(this IReadOnlyList<T?>? list, string? subtype)
        where T : GameData => subtype == null ? null : Find(list, subtype, static (one, wanted) => one.subtype == wanted);

    /// <summary>The same without a call for each entry: every sum of a stat asks each of its sources.</summary>
    public static T? Get<T>(this List<T>? list, string? subtype)
        where T : GameData
    {
        foreach (T? one in CollectionsMarshal.AsSpan(list))
        {
            if (one != null && subtype != null && one.subtype == subtype)
                return one;
        }
        return null;
    }

    public static T? GetMold<T>(this IReadOnlyList<T?>? list, string? subtype)
        where T : JsonGameMold => subtype == null ? null : Find(list, subtype, static (one, wanted) => one.subtype == wanted);

    public static T? GetByTargetSubtype<T>(this IReadOnlyList<T?>? list, string? subtype)
        where T : class, IDataTarget =>
        subtype == null ? null : Find(list, subtype, static (one, wanted) => one.GetTargetSubtype() == wanted);

    /// <summary>The sum of all powers that are not negative.</summary>
    public static long GetCurrentPower<T>(this IReadOnlyList<T>? list)
        where T : IPowerContributor
    {
        long power = 0;
        for (int i = 0; i < (list?.Count ?? 0); i++)
            power += Math.Max(0, list![i].GetCurrentPower());
        return power;
    }

    /// <summary>The entry at an index; null outside the list.</summary>
    public static T? At<T>(this IReadOnlyList<T?>? list, int index)
        where T : class => list != null && (uint)index < (uint)list.Count ? list[index] : null;

    public static int GetSafeArrayDimension(this Array? array, int whenMissing = 0) => array?.Length ?? whenMissing;

    /// <summary>Keeps the first of all equal elements.</summary>
    public static void RemoveDuplicates<T>(this List<T> list)
    {
        var seen = new HashSet<T>();
        list.RemoveAll(one => !seen.Add(one));
    }

    // Rules look things up thousands of times in a frame: no enumerator, and no lambda that holds anything.
    private static T? Find<T, TWanted>(IReadOnlyList<T?>? list, TWanted wanted, Func<T, TWanted, bool> matches)
        where T : class
    {
        for (int i = 0; i < (list?.Count ?? 0); i++)
        {
            if (list![i] is { } one && matches(one, wanted))
                return one;
        }
        return null;
    }
}
