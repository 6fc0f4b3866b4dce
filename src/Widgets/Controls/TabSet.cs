namespace Solvane.Widgets;

/// <summary>
/// A row of tabs with one chosen. Put it on the row; tabs below it belong to it, each with its page among its marks.
/// <code>&lt;RowLayout name="tabs" add="ToggleGroup TabSet" TabSet.onSelected="OnTab">&lt;Include file="Tab"
/// group="#tabs" marks="#troops"/></code>
/// </summary>
public sealed class TabSet : Component
{
    private const float FirstAlpha = 0.3f;
    private const float FadeSeconds = 0.12f;

    private readonly List<StandardTab> tabs = [];
    private int selected = -1;

    /// <summary>The player has chosen another tab, by its number from 0.</summary>
    [Wired("onSelected")] public Signal<int> Selected { get; } = new();

    /// <summary>The player has touched a tab that looks closed.</summary>
    [Wired("onClosedTab")] public Signal<int> ClosedTabClicked { get; } = new();

    public IReadOnlyList<StandardTab> Tabs => tabs;

    /// <summary>-1 while there are no tabs.</summary>
    public int SelectedIndex => selected;

    /// <summary>Chooses a tab without telling; false for one that there is not.</summary>
    public bool Select(int index)
    {
        FindTabs();
        if (index < 0 || index >= tabs.Count)
        {
            LogUtils.LogError($"Index is not in bounds [index={index}, count={tabs.Count}]");
            return false;
        }

        selected = index;
        // First the new one, since one of them always stays on.
        tabs[index].Init(true);
        for (int other = 0; other < tabs.Count; other++)
        {
            if (other != index)
                tabs[other].Init(false);
        }

        return true;
    }

    protected override void HandleCreated()
    {
        FindTabs();
        if (selected < 0 && tabs.Count > 0)
            Select(Math.Max(0, tabs.FindIndex(tab => tab.IsOn)));
    }

    /// <summary>Windows are told what to show before they are first seen.</summary>
    private void FindTabs()
    {
        if (tabs.Count > 0)
            return;
        Object.GetAll(tabs, inactive: true);
        // A long word in one language must not make one of them look less important.
        ConformTextSize sizes = Object.Get<ConformTextSize>() ?? Object.Add<ConformTextSize>();
        foreach (StandardTab tab in tabs)
        {
            tab.TabClicked.Add(OnTabClicked);
            if (tab.label != null)
                sizes.Add(tab.label);
        }
    }

    private void OnTabClicked(StandardTab tab)
    {
        int index = tabs.IndexOf(tab);
        if (tab.GetTabState() == TabState.VisuallyDisabled)
            ClosedTabClicked.Raise(index);
        else if (index != selected && Select(index))
            Open(tab, index);
    }

    /// <summary>What the tab leads to comes in softly: its page, or else the list beside the tabs.</summary>
    private void Open(StandardTab tab, int index)
    {
        Selected.Raise(index);
        UIRect? page = tab.Marks.Find(mark => mark.Parent != tab.Transform) ?? Transform.Parent?.Object.GetInChildren<ScrollView>()?.UIRect;
        if (page == null)
            return;
        CanvasGroup look = page.Object.Get<CanvasGroup>() ?? page.Object.Add<CanvasGroup>();
        look.Alpha = FirstAlpha;
        look.AlphaTo(1, FadeSeconds).Eased(Ease.OutQuad);
    }
}
