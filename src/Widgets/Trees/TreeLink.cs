namespace Solvane.Widgets;

/// <summary>The line in a tree from something down to what needs it.</summary>
public sealed class TreeLink : Component
{
    [Wired] private Image trunk = null!;
    [Wired] private Image branch = null!;
    [Wired] private Image stem = null!;
    [Wired] private Sprite? open;
    [Wired] private Sprite? closed;

    private TreeButton end = null!;

    /// <param name="from">The upper end's share of the tree's width.</param>
    /// <param name="to">The lower one's.</param>
    /// <param name="leadsTo">The lower one.</param>
    public void Init(float from, float to, TreeButton leadsTo)
    {
        end = leadsTo;
        UIRect!.AnchorLow = new Vector2(Math.Min(from, to), 1);
        UIRect.AnchorHigh = new Vector2(Math.Max(from, to), 1);
        PutAside(trunk.UIRect!, from <= to ? 0 : 1);
        PutAside(stem.UIRect!, from <= to ? 1 : 0);
    }

    public void Refresh()
    {
        trunk.Sprite = branch.Sprite = stem.Sprite = end.IsLocked ? closed : open;
        // Where two lines share a part, the open one is seen.
        if (!end.IsLocked)
            Transform.SetLast();
    }

    private static void PutAside(UIRect line, float side)
    {
        line.AnchorLow = line.AnchorLow with { X = side };
        line.AnchorHigh = line.AnchorHigh with { X = side };
    }
}
