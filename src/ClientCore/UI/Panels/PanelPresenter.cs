namespace Solvane.ClientCore.UI;

/// <summary>Where a panel stands among the others, and what it is doing.</summary>
public abstract class PanelPresenter(Panel panel) : IPanelPresenter
{
    private PanelAnimState? animState;
    private ContentState contentState;

    protected Panel Panel { get; } = panel;

    public PanelAnimState GetAnimationState() => animState ?? PanelAnimState.Idle;

    public ContentState GetContentState() => contentState;

    public abstract void Open(bool animate);

    public abstract void Close(bool animate);

    /// <summary>The first state is always told, even if it is idle.</summary>
    public void SetAnimationState(PanelAnimState state)
    {
        if (animState == state)
            return;
        PanelAnimState previous = GetAnimationState();
        animState = state;
        CorePlayerEvents.Get()?.InvokeWindowAnimationEvent(new WindowAnimationEventArgs(previous, state, Panel));
    }

    public void SetContentState(ContentState state)
    {
        if (contentState == state)
            return;
        ContentState previous = contentState;
        contentState = state;
        CorePlayerEvents.Get()?.InvokeWindowStateEvent(new WindowStateEventArgs(previous, state, Panel));
    }

    public bool IsPopup() => ActivityManager.GetActivityManager().GetActivity()?.GetPanelData(Panel)?.Type == PanelType.Popup;

    /// <summary>Puts the panel in its place and onto the screen.</summary>
    public void ActivateWindow()
    {
        SetSiblingIndex();
        if (Panel.BlockInput)
            LeaveControls();
        Panel.Object.SetActive(true);
        if (Panel is ContentWindow window)
            window.HandleActivated();
        else
            (Panel as IResizablePanel)?.OnShowResizeForPlatform();
    }

    protected void DeactivateWindow()
    {
        SetAnimationState(PanelAnimState.Idle);
        var window = Panel as ContentWindow;
        window?.HandleDeactivating();
        Panel.Object.SetActive(false);
        window?.HandleDeactivated();
    }

    /// <summary>Above the panel that lies under it, with room for a background between both.</summary>
    protected virtual void SetSiblingIndex()
    {
        if (IndexOfPanelBelow() is { } index)
            Panel.Transform.SiblingIndex = index + 2;
    }

    /// <summary>What the panel covers would still take Enter and what is typed, and an open list would lie over it.</summary>
    private static void LeaveControls()
    {
        Dropdown.Opened?.Close();
        Selectable.Deselect();
    }

    protected static void PlaySound(WindowButtonSound sound) =>
        CorePlayerEvents.FireUIEvent(new WindowButtonClickEventArgs(sound));

    private int? IndexOfPanelBelow()
    {
        PanelStack? stack = ActivityManager.GetActivityManager().GetActivity()?.GetStack();
        bool isBelow = stack?.GetPanelData(Panel) == null;
        for (int index = (stack?.Count ?? 0) - 1; index >= 0; index--)
        {
            IPanel other = stack!.ElementAt(index).Panel;
            if (other == Panel)
                isBelow = true;
            else if (isBelow && other is Panel { IsDestroyed: false } below)
                return below.Transform.SiblingIndex;
        }

        return null;
    }
}
