namespace Solvane.Engine;

/// <summary>Keeps the places of the children that overlap a view, and which of them came and went last.</summary>
internal sealed class VisibleChildren
{
    private readonly List<int> rest = [];
    private UIRect content = null!;
    private UIRect view = null!;
    private bool hasMet;
    private int lowestMet;
    private int highestMet;

    /// <summary>In the order in which they entered.</summary>
    public List<int> Visible { get; } = [];

    public List<int> Exited { get; } = [];

    public List<int> Entered { get; } = [];

    /// <param name="isSimpleList">The visible ones stand side by side, so only the surroundings of the last ones are searched.</param>
    public void Update(UIRect content, UIRect view, bool isSimpleList)
    {
        (this.content, this.view) = (content, view);
        Exited.Clear();
        Entered.Clear();
        if (isSimpleList && Visible.Count > 0)
        {
            SearchAround();
            return;
        }

        for (var i = content.Children.Count - 1; i >= 0; i--)
        {
            if (content.Children[i] is UIRect child)
                Note(i, IsInView(child));
        }
    }

    private void SearchAround()
    {
        var count = content.Children.Count;
        var (low, high) = (count, 0);
        foreach (var index in Visible)
            (low, high) = (Math.Min(low, index), Math.Max(high, index));
        rest.Clear();
        rest.AddRange(Visible);
        (hasMet, lowestMet, highestMet) = (false, count, -1);
        var start = Math.Min((low + high) / 2, count);
        for (var i = start; i < count && GoesOnAfter(i); i++)
            ;
        for (var i = start - 1; i >= 0 && GoesOnAfter(i); i--)
            ;
        while (rest.Count > 0)
        {
            var index = rest[0];
            rest.RemoveAt(0);
            if (index < count)
                GoesOnAfter(index);
            else
                Note(index, false);
        }
    }

    /// <summary>Takes note of a child and tells whether more visible ones may follow it.</summary>
    private bool GoesOnAfter(int index)
    {
        if (content.Children[index] is not UIRect child)
            return true;
        var isInView = IsInView(child);
        Note(index, isInView);
        rest.Remove(index);
        if (isInView)
            (hasMet, lowestMet, highestMet) = (true, Math.Min(lowestMet, index), Math.Max(highestMet, index));
        return isInView || !hasMet || (index >= lowestMet && index <= highestMet);
    }

    private void Note(int index, bool isInView)
    {
        if (isInView == Visible.Contains(index))
            return;
        if (isInView)
            Visible.Add(index);
        else
            Visible.Remove(index);
        (isInView ? Entered : Exited).Add(index);
    }

    private bool IsInView(UIRect child) =>
        child.Object.ActiveSelf && !child.Object.IsDestroyed && view.Cover(child).Overlaps(view.Rect);
}
