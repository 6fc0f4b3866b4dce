namespace Solvane.ClientCore.Data;

/// <summary>Collects the items of a list whose slots may stay empty.</summary>
internal struct SlotList<T>()
    where T : class
{
    private T?[] slots = new T?[4];
    private int count;
    private bool filled;

    public void Add(T? item)
    {
        if (count == slots.Length)
            Array.Resize(ref slots, count * 2);
        slots[count++] = item;
        filled |= item != null;
    }

    /// <summary>One slot for each item; null when all of them are empty.</summary>
    public T[]? ToArray()
    {
        if (!filled)
            return null;
        if (count < slots.Length)
            Array.Resize(ref slots, count);
        return slots!;
    }
}
