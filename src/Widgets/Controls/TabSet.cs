namespace Solvane.Widgets;

/// <summary>
/// A row of tabs with one chosen. Put it on the row; tabs below it belong to it, each with its page among its marks.
/// <code>&lt;RowLayout name="tabs" add="ToggleGroup TabSet" TabSet.onSelected="OnTab">&lt;Include file="Tab" group="#tabs" marks="#troops"/></code>
/// </summary>
public sealed class TabSet : Component
{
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
            Selected.Raise(index);
    }
}
