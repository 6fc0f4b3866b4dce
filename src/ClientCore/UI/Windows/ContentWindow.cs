/*
 * Holds the frame's side that faces the player and the activity stack: its buttons, its settings
 * and the panel events it hands on to its content. A back click is offered to the content's inner
 * pages first and reaches ActivityManager only when they decline it. A close click goes to
 * ActivityManager directly, or takes the back path when closeButtonBehaviour says so. Without
 * content, the forwarded events do nothing.
 */
namespace Solvane.ClientCore.UI;

public enum WindowButtonBehaviour
{
    ActivityBack = 0,
    ActivityClose = 1,
}

/// <summary>A frame with a header and buttons around exchangeable content.</summary>
public partial class ContentWindow : Window, IBackgroundPanelWindow
{
    [Wired] private UIRect contentTransform = null!;

    /// <summary>
    /// Looked up once in HandleCreated; null when the content area has no such group, and then
    /// touch blocking is skipped.
    /// </summary>
    private CanvasGroup? contentCanvasGroup;
    private ContentPanel? contentPanel;
    private bool spawnBackgroundPanel = true;
    private WindowButtonBehaviour closeButtonBehaviour = WindowButtonBehaviour.ActivityClose;

    public virtual bool SpawnBackgroundPanelAsPopup => spawnBackgroundPanel;

    public ContentPanel? GetContentPanel() => contentPanel;

    /// <summary>The content when it is of this class.</summary>
    public T? GetContentPanel<T>()
        where T : ContentPanel => contentPanel as T;

    public virtual void SetSpawnBackgroundPanel(bool value) => spawnBackgroundPanel = value;

    public void SetCloseButtonBehaviour(WindowButtonBehaviour behaviour) => closeButtonBehaviour = behaviour;

    public virtual IPanelTransition? GetWindowTransition() => null;

    /// <summary>Shows or hides the back button as the window stack needs it.</summary>
    public virtual void RefreshHeaderButton(bool animate)
    {
    }

    public override void OnPanelRefresh() => contentPanel?.OnPanelRefresh();

    public override void OnPanelActivityAdd() => contentPanel?.OnPanelActivityAdd();

    public override void OnPanelActivityRemove() => contentPanel?.OnPanelActivityRemove();

    /// <summary>The back button.</summary>
    public virtual void OnBackClick()
    {
        // The buttons can still be clicked during the closing animation; a second click must not
        // take another step back in the stack.
        if (IsClosing())
            return;
        PlaySound(WindowButtonSound.WindowBackButtonClick);
        // Content whose HasState is true must implement IMultiContentPanel, or this cast throws.
        // When Back succeeds, only the page changes and the window stays.
        if (contentPanel?.HasState() == true && ((IMultiContentPanel)contentPanel).Back())
            return;
        ActivityManager.Back(true);
        PlaySound(WindowButtonSound.WindowBack);
    }

    /// <summary>The close button.</summary>
    public virtual void OnCloseClick()
    {
        if (IsClosing())
            return;
        if (closeButtonBehaviour == WindowButtonBehaviour.ActivityBack)
        {
            // Plays the back sounds instead of the close sound, since OnBackClick does the whole
            // job.
            OnBackClick();
            return;
        }

        ActivityManager.Close(true);
        PlaySound(WindowButtonSound.WindowCloseButtonClick);
    }

    protected override void HandleCreated() => contentCanvasGroup = contentTransform.Object.Get<CanvasGroup>();

    protected override void HandleEnabled() => RefreshHeaderButton(false);

    private static void PlaySound(WindowButtonSound sound) => CorePlayerEvents.FireUIEvent(new WindowButtonClickEventArgs(sound));
}
