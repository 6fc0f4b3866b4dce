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
