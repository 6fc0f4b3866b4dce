using System.Runtime.CompilerServices;

namespace Solvane.GameModel.Data;

/// <summary>Collects the items of a list whose slots may stay empty. Most lists are short, and cost one array.</summary>
internal struct SlotList<T>
    where T : class
{
    private const int Few = 4;

    private FirstSlots first;
    private T?[]? all;
    private int count;
    private bool filled;

    public void Add(T? item)
    {
        if (count < Few)
        {
            first[count] = item;
        }
        else
        {
            if (all == null)
                ((ReadOnlySpan<T?>)first).CopyTo(all = new T?[Few * 4]);
            else if (count == all.Length)
                Array.Resize(ref all, count * 2);
            all[count] = item;
        }
        count++;
        filled |= item != null;
    }

    /// <summary>One slot for each item; null when all of them are empty.</summary>
    public readonly T[]? ToArray()
    {
        if (!filled)
            return null;
        if (all?.Length == count)
            return all!;
        ReadOnlySpan<T?> slots = all ?? (ReadOnlySpan<T?>)first;
        return slots[..count].ToArray()!;
    }

    [InlineArray(Few)]
    private struct FirstSlots
    {
        private T? slot;
    }
}
