namespace Solvane.Game.CityPanels;

/// <summary>The line from a research down to one that needs it.</summary>
public sealed class ResearchLink : Component
{
    [Wired] private Image trunk = null!;
    [Wired] private Image branch = null!;
    [Wired] private Image stem = null!;
    [Wired] private Sprite? open;
    [Wired] private Sprite? closed;

    private ResearchButton end = null!;

    /// <param name="from">The upper research's share of the tree's width.</param>
    /// <param name="to">The lower one's.</param>
    /// <param name="leadsTo">The lower one.</param>
    public void Init(float from, float to, ResearchButton leadsTo)
    {
        end = leadsTo;
        UIRect!.AnchorLow = new Vector2(Math.Min(from, to), 1);
        UIRect.AnchorHigh = new Vector2(Math.Max(from, to), 1);
        PutAside(trunk.UIRect!, from <= to ? 0 : 1);
        PutAside(stem.UIRect!, from <= to ? 1 : 0);
    }

    public void Refresh()
    {
        bool isOpen = end.State != ResearchState.Locked;
        trunk.Sprite = branch.Sprite = stem.Sprite = isOpen ? open : closed;
        // Where two lines share a part, the open one is seen.
        if (isOpen)
            Transform.SetLast();
    }

    private static void PutAside(UIRect line, float side)
    {
        line.AnchorLow = line.AnchorLow with { X = side };
        line.AnchorHigh = line.AnchorHigh with { X = side };
    }
}
