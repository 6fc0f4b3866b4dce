namespace Solvane.Widgets;

/// <summary>Lets a scrollbar come to rest on whole pages. Bind <c>ScreenSnap</c> to its changes.</summary>
public sealed class ScrollbarSnap : Component
{
    /// <summary>The number of pages.</summary>
    [Wired] private int screenSize = 3;
    [Wired] public Scrollbar MainScrollbar { get; set; } = null!;

    /// <summary>How small a part of the way between two pages is drawn to one of them.</summary>
    [Wired] private float snapValue = 20;

    public void ScreenSnap()
    {
        if (screenSize < 2)
            return;
        float step = 1f / (screenSize - 1);
        float page = MathF.Round(MainScrollbar.Value / step) * step;
        if (MainScrollbar.Value != page && MathF.Abs(MainScrollbar.Value - page) <= step / snapValue)
            MainScrollbar.Value = page;
    }
}
