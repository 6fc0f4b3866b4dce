namespace Solvane.Widgets;

/// <summary>A press that has begun on a row. When its list is filled anew before the release, the press goes on where the row says the same.</summary>
internal sealed class HeldRow
{
    private readonly int[] way;
    private readonly string row;
    private readonly string part;

    private HeldRow(int index, int[] way, Component held)
    {
        (Index, this.way) = (index, way);
        (row, part) = (Read(held.Object), Read(Input.Pressed!));
    }

    public int Index { get; }

    /// <summary>Null when none of the rows is pressed.</summary>
    public static HeldRow? Find(IReadOnlyList<Component> rows)
    {
        if (Input.Pressed is not { IsDestroyed: false } pressed)
            return null;
        Stack<int> way = [];
        for (Transform? t = pressed.Transform; t != null; t = t.Parent)
        {
            for (int i = 0; i < rows.Count; i++)
            {
                if (rows[i].Transform == t)
                    return new HeldRow(i, [.. way], rows[i]);
            }

            way.Push(t.SiblingIndex);
        }

        return null;
    }

    /// <param name="rows">The new ones.</param>
    /// <param name="sameItem">The one with the same item, if there is any.</param>
    public void GoOn(IReadOnlyList<Component> rows, Component? sameItem)
    {
        if (sameItem != null && FindPart(sameItem) is { } again && Read(again) == part)
            Input.Pressed = again;
        else if ((rows.ElementAtOrDefault(Index) is { } there && Read(there.Object) == row ? there : rows.FirstOrDefault(one => Read(one.Object) == row)) is { } same)
            Input.Pressed = FindPart(same);
    }

    private static string Read(SceneObject o)
    {
        List<Label> labels = [];
        o.GetAll(labels);
        return string.Join('\n', labels.Select(one => one.Text));
    }

    private SceneObject? FindPart(Component from)
    {
        Transform? t = from.Transform;
        foreach (int place in way)
            t = place < t?.Children.Count ? t.Children[place] : null;
        return t?.Object;
    }
}
