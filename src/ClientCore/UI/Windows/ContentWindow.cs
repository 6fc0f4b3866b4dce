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

    private readonly StateWaiters<PanelAnimState> animationCallbacks = new();
    private readonly StateWaiters<ContentState> contentCallbacks = new();
    private CanvasGroup? contentCanvasGroup;
    private ContentPanel? contentPanel;
    private bool spawnBackgroundPanel = true;
    private bool windowAnimation = true;
    private WindowButtonBehaviour closeButtonBehaviour = WindowButtonBehaviour.ActivityClose;

    public event Action<ContentWindow>? OnBackClicked;

    public event Action<ContentWindow>? OnCloseClicked;

    public virtual bool SpawnBackgroundPanelAsPopup => spawnBackgroundPanel;

    public ContentPanel? GetContentPanel() => contentPanel;

    /// <summary>The content when it is of this class.</summary>
    public T? GetContentPanel<T>()
        where T : ContentPanel => contentPanel as T;

    public virtual void SetSpawnBackgroundPanel(bool value) => spawnBackgroundPanel = value;

    public void SetCloseButtonBehaviour(WindowButtonBehaviour behaviour) => closeButtonBehaviour = behaviour;

    /// <summary>Whether its back and close buttons animate.</summary>
    public void SetWindowAnimation(bool animate) => windowAnimation = animate;

    public virtual IPanelTransition? GetWindowTransition() => null;

    /// <summary>Shows or hides the back button as the window stack needs it.</summary>
    public virtual void RefreshHeaderButton(bool animate)
    {
    }

    public override void SetPresenter(IPanelPresenter? newPresenter)
    {
        base.SetPresenter(newPresenter);
        if (newPresenter is not PanelPresenter presenter)
            return;
        presenter.OnAnimChanged += (_, state, _) => animationCallbacks.Tell(state, this);
        presenter.OnStateChanged += (_, state, _) => contentCallbacks.Tell(state, this);
    }

    /// <summary>Calls once when the content reaches that state, at once if it is there. Closing the window drops the call.</summary>
    public void AddWindowContentCallback(ContentState desiredState, Action<ContentWindow> onStateReached) =>
        AddCallback(contentCallbacks, GetContentState(), desiredState, onStateReached);

    /// <inheritdoc cref="AddWindowContentCallback"/>
    public void AddWindowAnimateCallback(PanelAnimState desiredState, Action<ContentWindow> onStateReached) =>
        AddCallback(animationCallbacks, GetAnimationState(), desiredState, onStateReached);

    public void RemoveWindowContentCallback(Action<ContentWindow> callback) => contentCallbacks.Remove(callback);

    public void RemoveWindowAnimateCallback(Action<ContentWindow> callback) => animationCallbacks.Remove(callback);

    public override void OnPanelRefresh() => contentPanel?.OnPanelRefresh();

    public override void OnPanelActivityAdd() => contentPanel?.OnPanelActivityAdd();

    public override void OnPanelActivityRemove()
    {
        contentPanel?.OnPanelActivityRemove();
        animationCallbacks.Clear();
        contentCallbacks.Clear();
    }

    /// <summary>The back button.</summary>
    public virtual void OnBackClick()
    {
        if (IsClosing())
            return;
        PlaySound(WindowButtonSound.WindowBackButtonClick);
        if (contentPanel?.HasState() == true && ((IMultiContentPanel)contentPanel).Back())
            return;
        OnBackClicked?.Invoke(this);
        ActivityManager.Back(windowAnimation);
        PlaySound(WindowButtonSound.WindowBack);
    }

    /// <summary>The close button.</summary>
    public virtual void OnCloseClick()
    {
        if (IsClosing())
            return;
        if (closeButtonBehaviour == WindowButtonBehaviour.ActivityBack)
        {
            OnBackClick();
            return;
        }

        OnCloseClicked?.Invoke(this);
        ActivityManager.Close(windowAnimation);
        PlaySound(WindowButtonSound.WindowCloseButtonClick);
    }

    protected override void HandleCreated() => contentCanvasGroup = contentTransform.Object.Get<CanvasGroup>();

    protected override void HandleEnabled() => RefreshHeaderButton(false);

    private static void PlaySound(WindowButtonSound sound) => CorePlayerEvents.FireUIEvent(new WindowButtonClickEventArgs(sound));

    private void AddCallback<TState>(StateWaiters<TState> waiters, TState now, TState desired, Action<ContentWindow> callback)
        where TState : struct, Enum
    {
        if (GetPresenter() != null && now.Equals(desired))
            callback(this);
        else
            waiters.Add(desired, callback);
    }
}
