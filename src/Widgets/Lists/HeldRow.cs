namespace Solvane.Widgets;

/// <summary>
/// A press that has begun on a row. When the row is made anew before the release, the press goes on where it says the same.
/// </summary>
internal sealed class HeldRow
{
    private readonly SceneObject pressed;
    private readonly int[] way;
    private readonly string row;
    private readonly string part;

    private HeldRow(int index, int[] way, Component held, SceneObject pressed)
    {
        (Index, this.way, this.pressed) = (index, way, pressed);
        (row, part) = (Read(held.Object), Read(pressed));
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
                    return new HeldRow(i, [.. way], rows[i], pressed);
            }

            way.Push(t.SiblingIndex);
        }

        return null;
    }

    /// <summary>Does nothing once the press has ended, or goes on elsewhere.</summary>
    /// <param name="made">A new row.</param>
    /// <param name="isSameItem">Whether it is about the same as the one that was pressed. Its times and numbers
    /// may have changed then.</param>
    public void GoOn(Component made, bool isSameItem)
    {
        if (Input.Pressed == pressed && FindPart(made) is { } again && (isSameItem ? Read(again) == part : Read(made.Object) == row))
            Input.Pressed = again;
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
