namespace Solvane.GameModel.Data;

/// <summary>Lists whose entries hold quantities: items, troops, goods of an alliance.</summary>
public static class StackList
{
    /// <summary>Adds to the first entry that matches, or else appends a new one; returns the entry.</summary>
    public static T AddStack<T>(this List<T> stacks, Predicate<T> matches, long quantity, Func<T> create)
        where T : class, IQuantifiable
    {
        if (stacks.Find(matches) is { } known)
        {
            known.SetQuantity(known.GetQuantity() + quantity);
            return known;
        }
        T added = create();
        added.SetQuantity(quantity);
        stacks.Add(added);
        return added;
    }

    /// <summary>Makes a list hold what another one does. Entries that are in both stay the same objects.</summary>
    /// <returns>Whether anything was different.</returns>
    public static bool Follow<T>(this List<T> stacks, IReadOnlyList<T> known, Func<T, T, bool> isSame)
        where T : class, IQuantifiable
    {
        bool isDifferent = stacks.RemoveAll(one => !known.Any(other => isSame(one, other))) > 0;
        foreach (T other in known)
        {
            if (stacks.Find(one => isSame(one, other)) is not { } own)
                stacks.Add(other);
            else if (own.GetQuantity() != other.GetQuantity())
                own.SetQuantity(other.GetQuantity());
            else
                continue;
            isDifferent = true;
        }

        return isDifferent;
    }

    /// <summary>Takes from the matching entries, the last one first, and drops those that are used up; returns how much it got.</summary>
    public static long TakeStack<T>(this List<T> stacks, Predicate<T> matches, long quantity)
        where T : class, IQuantifiable
    {
        long missing = quantity;
        for (int i = stacks.Count - 1; i >= 0 && missing > 0; i--)
        {
            if (!matches(stacks[i]))
                continue;
            long held = stacks[i].GetQuantity();
            if (missing < held)
                stacks[i].SetQuantity(held - missing);
            else
                stacks.RemoveAt(i);
            missing -= Math.Min(held, missing);
        }
        return quantity - missing;
    }
}
