namespace Solvane.Widgets;

/// <summary>
/// What can be learned, in its order, with lines between; one of it can be chosen.
/// <code>tree.Fill(new TreeLayout(skills), SetSelected);</code>
/// </summary>
public sealed class TreeView : Component
{
    private const float RowHeight = 232;

    /// <summary>Smaller trees do not spread over the whole window.</summary>
    private const float LeastColumns = 10;

    [Wired] private ScrollView scrollViewArea = null!;
    [Wired] private UIRect tree = null!;
    [Wired] private UIRect links = null!;
    [Wired] private UIRect buttons = null!;
    [Wired] private TreeLink linkTemplate = null!;
    [Wired] private TreeButton buttonTemplate = null!;

    private readonly RowList<TreeLink, TreePlace> linkRows = new();
    private readonly RowList<TreeButton, TreePlace> buttonRows = new();

    /// <summary>A touch beside all buttons, which takes back the choice.</summary>
    public Action? GroundClicked { get; set; }

    public IReadOnlyList<TreeButton> Buttons => buttonRows.Rows;

    public TreeButton? Selected { get; private set; }

    public void Fill(TreeLayout layout, Action<TreeButton> onClick)
    {
        Selected = null;
        tree.SetSize(Axis.Vertical, layout.Rows * RowHeight);
        buttonRows.Fill(buttons, buttonTemplate, layout.Places, (button, place) =>
        {
            button.Init(place.Subtype, onClick);
            button.UIRect!.AnchorLow = button.UIRect.AnchorHigh = new Vector2(ShareOf(place), 1);
            button.UIRect.AnchoredPosition += new Vector2(0, -place.Row * RowHeight);
        });
        linkRows.Fill(links, linkTemplate, layout.Places.Where(place => place.Former != null), (link, place) =>
        {
            link.Init(ShareOf(place.Former!), ShareOf(place), buttonRows.Find(place)!);
            link.UIRect!.AnchoredPosition += new Vector2(0, -place.Former!.Row * RowHeight);
        });
        scrollViewArea.VerticalNormalizedPosition = 1;

        float ShareOf(TreePlace place) => 0.5f + ((place.Column - ((layout.Columns - 1) / 2)) / Math.Max(layout.Columns, LeastColumns));
    }

    public TreeButton? Find(string? subtype) => Buttons.FirstOrDefault(button => button.Subtype == subtype);

    public void Refresh()
    {
        foreach (TreeButton button in Buttons)
            button.Refresh();
        foreach (TreeLink link in linkRows.Rows)
            link.Refresh();
    }

    /// <summary>Marks one and brings it into view; null marks none.</summary>
    public void Select(TreeButton? button)
    {
        Selected?.SetSelected(false);
        Selected = button;
        button?.SetSelected(true);
        ScrollTo(button);
    }

    /// <summary>Brings the first one that fits into view, from the top.</summary>
    public void ScrollToFirst(Func<TreeButton, bool> fits) =>
        ScrollTo(buttonRows.Items.OrderBy(place => place.Row).Select(place => buttonRows.Find(place)!).FirstOrDefault(fits));

    private void ScrollTo(TreeButton? button)
    {
        if (button != null)
            EngineUIUtils.ScrollToObject(scrollViewArea, button.UIRect!);
    }
}
