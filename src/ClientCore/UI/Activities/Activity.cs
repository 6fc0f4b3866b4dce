namespace Solvane.ClientCore.UI;

/// <inheritdoc cref="IActivity"/>
public sealed class Activity : IActivity
{
    private readonly PanelStack stack;
    private readonly bool initialAnimationFlag;
    private bool finished;

    /// <param name="doAnimation">How the top panel opens.</param>
    /// <param name="entries">From the lowest to the top one.</param>
    public Activity(bool doAnimation, params IEnumerable<PanelData> entries)
    {
        (stack, initialAnimationFlag) = (new PanelStack(this), doAnimation);
        foreach (PanelData entry in entries)
            stack.Push(entry, changed: false);
    }

    public event Action? ActivityEnded;

    private static ActivityManager Manager => ActivityManager.GetActivityManager();

    private static IActivityPresenter Presenter => Manager.ActivityPresenter;

    public int Count() => stack.Count;

    public IPanel? GetCurrentPanel() => stack.Peek()?.Panel;

    public PanelData? GetPanelData(IPanel panel) => stack.GetPanelData(panel);

    public PanelStack GetStack() => stack;

    public void Init()
    {
        if (stack.Peek() is { } top)
            Presenter.Show(top, initialAnimationFlag);
    }

    public void Show(IPanel? panel, PanelType type, bool darkenBackground, bool doAnimation)
    {
        if (panel == null)
        {
            LogUtils.LogError("Window was null in WindowActivity.Show()");
            return;
        }
        if (GetCurrentPanel() == panel && (type == PanelType.Popup || Manager.PreventDuplicateWindows))
            return;
        stack.Peek()?.KeepSubject();
        stack.GetPanelData(panel)?.IsReused = true;
        if (type == PanelType.Window && HideDownToWindow() && Manager.PreventWindowToWindowAnimation)
            doAnimation = false;

        var entry = new PanelData(panel, type, darkenBackground);
        stack.Push(entry);
        if (Presenter.Show(entry, doAnimation))
            return;
        LogUtils.LogWarning("Unable to show panel: " + type);
        Back(doAnimation);
    }

    public bool Back(bool doAnimation)
    {
        while (stack.Pop() is { } closed)
        {
            PanelData? next = stack.Peek();
            bool atOnce = closed.Panel.PreventBackAnimation;
            Presenter.Hide(closed, doAnimation && (next == null || !atOnce));
            if (next == null)
            {
                Finish();
                return true;
            }

            if (ShowTop(next, doAnimation && !atOnce))
            {
                next.Panel.OnPanelRefresh();
                return true;
            }
        }

        return false;
    }

    public void Home()
    {
        if (stack.Count == 1)
            LogUtils.LogWarning("Attempted to go Home but only one window present in Activity");
        if (stack.Count < 2)
            return;
        HideWindows(above: 0, doAnimation: false);
    }

    public void Close(bool doAnimation)
    {
        while (stack.Pop() is { } closed)
            Presenter.Hide(closed, doAnimation);
        Finish();
    }

    /// <inheritdoc cref="ActivityManager.CloseWindows"/>
    public void CloseWindows(bool doAnimation) => HideWindows(above: -1, doAnimation);

    /// <summary>Takes all panels of exactly this class out, with what they are asking; false when there was none.</summary>
    /// <param name="type">The class.</param>
    /// <param name="includeContentPanels">Counts a window as its content, too.</param>
    public bool RemovePanelsOfType(Type type, bool includeContentPanels)
    {
        bool found = false;
        for (int index = stack.Count - 1; index >= 0; index--)
        {
            IPanel panel = stack.ElementAt(index).Panel;
            if (panel.GetType() != type && !(includeContentPanels && (panel as ContentWindow)?.GetContentPanel()?.GetType() == type))
                continue;
            found = true;
            Presenter.Hide(stack.RemoveAt(index), false);
            if (index < stack.Count && stack.ElementAt(index).Panel is AbstractNotificationBox { GoesWithWindow: true })
                Presenter.Hide(stack.RemoveAt(index), false);
        }

        if (found)
            ShowRest();
        return found;
    }

    public void Finish()
    {
        stack.Clear();
        if (finished)
            return;
        finished = true;
        ActivityEnded?.Invoke();
    }

    /// <summary>Forgets its panels as they are and tells nobody.</summary>
    public void Clear() => stack.Clear();

    /// <summary>Takes the windows out, and leaves messages that the player has yet to read.</summary>
    private void HideWindows(int above, bool doAnimation)
    {
        for (int index = stack.Count - 1; index > above; index--)
        {
            if (stack.ElementAt(index).Panel is not AbstractNotificationBox { GoesWithWindow: false })
                Presenter.Hide(stack.RemoveAt(index), doAnimation);
        }

        ShowRest();
    }

    /// <summary>What is on top now may be gone itself, such as a message that was covered.</summary>
    private void ShowRest()
    {
        while (stack.Peek() is { } top && !ShowTop(top, false))
            stack.Pop();
        if (stack.Count == 0)
            Finish();
    }

    /// <summary>Shows again what is on top now; false when it is gone.</summary>
    private bool ShowTop(PanelData top, bool animate)
    {
        if (top.Type == PanelType.Popup && Manager.BackRestoresWindows)
            ShowUnderPopup();
        return top.ShowAgain(Presenter, animate);
    }

    /// <summary>A popup lies over others and a window, which may have been hidden with it.</summary>
    private void ShowUnderPopup()
    {
        int index = stack.Count - 2;
        while (index > 0 && stack.ElementAt(index).Type == PanelType.Popup)
            index--;
        for (index = Math.Max(0, index); index < stack.Count - 1; index++)
        {
            PanelData under = stack.ElementAt(index);
            if (under.ShowAgain(Presenter, false))
                under.Panel.OnPanelRefresh();
        }
    }

    /// <summary>Hides what a new window covers; true when there was a window among it.</summary>
    private bool HideDownToWindow()
    {
        for (int index = stack.Count - 1; index >= 0; index--)
        {
            PanelData covered = stack.ElementAt(index);
            covered.KeepPlaces();
            Presenter.Hide(covered, false);
            if (covered.Type == PanelType.Window)
                return true;
            if (Manager.ClearPopupsOnBack)
                stack.RemoveAt(index);
        }

        return false;
    }
}
