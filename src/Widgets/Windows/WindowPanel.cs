namespace Solvane.Widgets;

/// <summary>The base of nearly all windows of the game.</summary>
public abstract class WindowPanel : Window, IBlurBackgroundPanel, IResizablePanel, IReusedPanel
{
    private static long lastLeftFrame;

    [Wired] private UIRect? mainResizablePanel;
    [Wired] private bool resizeForPlatform;
    [Wired] private float pcPanelHeight = 1200;
    [Wired] private float mobilePanelHeight = 780;

    private long leftFrame = -1;
    private Action? fill;

    protected WindowPanel() => WhileEnabled(() => { }, () => (IsOpening, leftFrame, lastLeftFrame) = (false, Clock.Frame, Clock.Frame));

    /// <summary>Another window has gone in this frame, and this one comes instead.</summary>
    internal bool TakesPlaceOfOther => lastLeftFrame == Clock.Frame && leftFrame != Clock.Frame;

    /// <summary>
    /// Whether the window is shown for the first time since it was opened. False when it comes back from under another
    /// one: the player goes on there.
    /// </summary>
    protected bool IsOpening { get; private set; } = true;

    /// <summary>Parts of the HUD that stay visible above the backdrop, such as what the player owns.</summary>
    public virtual IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => [];

    public virtual bool DarkBlur => false;

    public virtual bool DisableBlur => false;

    public virtual void OnShowResizeForPlatform()
    {
        if (resizeForPlatform)
            GetResizeTransform()?.SetSize(Axis.Vertical,
                UIController.GetResolutionMode() == UIResolutionMode.PC ? pcPanelHeight : mobilePanelHeight);
    }

    public virtual UIRect? GetResizeTransform() => mainResizablePanel;

    public override void OnPanelActivityAdd() => (IsOpening, fill) = (true, null);

    /// <summary>
    /// Whatever has filled it for its opening does so again. Windows that turn to something else while they are open tell themselves what
    /// they are about.
    /// </summary>
    Action IReusedPanel.KeepSubject()
    {
        Action? shown = fill;
        return () =>
        {
            fill = shown;
            shown?.Invoke();
        };
    }

    /// <summary>Tells what has filled the window that has just been opened.</summary>
    internal void NoteFill(Action filling) => fill = filling;

    /// <summary>Closes this window and those before it.</summary>
    public void OnStandardWindowClose() => ActivityManager.Close(true);

    public void OnStandardWindowBack() => ActivityManager.Back();

    /// <summary>What the window was for is gone. It closes alone: whatever stands over it stays.</summary>
    public void CloseAlone()
    {
        if (ActivityManager.IsCurrentPanelActive(this))
            ActivityManager.Back();
        else
            ActivityManager.Remove(GetType(), includeContentPanels: false);
    }
}
