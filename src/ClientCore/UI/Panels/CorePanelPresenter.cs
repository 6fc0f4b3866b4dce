/*
 * Shows and hides one panel together with the background that a popup may have behind it. Animated
 * calls for a ContentWindow go through its transition, which reports its end through a callback;
 * other calls stop what runs and switch the panel at once. Both ways share the animation state of
 * the base class, which tells them whether a transition has to be cancelled first. The background
 * is kept after a close, so that the next opening can restore it.
 */
namespace Solvane.ClientCore.UI;

/// <summary>Opens and closes a panel: windows with content in a transition, popups with a background.</summary>
public abstract class CorePanelPresenter(Panel panel) : PanelPresenter(panel)
{
    private readonly Vector3 initialLocalPosition = panel.Transform.LocalPosition;
    private CoreBackgroundPanel? backgroundPanel;

    /// <summary>
    /// Asked anew each time, because the type comes from the panel's entry in the stack: the same
    /// panel may be a popup once and not the next time.
    /// </summary>
    private bool WillShowBackgroundPanel => IsPopup() && Panel is IBackgroundPanelWindow { SpawnBackgroundPanelAsPopup: true };

    public override void Open(bool animate)
    {
        if (animate && Panel is ContentWindow window)
        {
            OpenAnimated(window);
        }
        else
        {
            // Must come before the state is set: StopAnimation cancels nothing once the state is
            // Idle.
            StopAnimation();
            SetAnimationState(PanelAnimState.Idle);
            (Panel as ContentWindow)?.ShowContentPanel(delayContentLoad: false);
            ActivateWindow();
        }

        ShowBackgroundPanel(animate);
    }

    public override void Close(bool animate)
    {
        if (animate && Panel is ContentWindow window)
        {
            CloseAnimated(window);
        }
        else
        {
            StopAnimation();
            DeactivateWindow();
        }

        if (Panel.Object.ActiveSelf && (animate || IsPopup()))
            PlaySound(WindowButtonSound.WindowClose);
        if (!backgroundPanel.IsGone())
            backgroundPanel.Close(animate);
    }

    /// <summary>Null when there is nothing to put behind a popup.</summary>
    protected abstract CoreBackgroundPanel? CreateBackgroundPanel();

    /// <summary>Stops the transition that runs.</summary>
    protected abstract void CancelAnimationsInProgress();

    /// <summary>What is still to come of a transition would undo what follows it.</summary>
    private void StopAnimation()
    {
        if (GetAnimationState() != PanelAnimState.Idle)
            CancelAnimationsInProgress();
    }

    private void OpenAnimated(ContentWindow window)
    {
        // Read before the cancel, which may change the state; the answer is needed again below to
        // choose the transition.
        bool isClosing = GetAnimationState() == PanelAnimState.Closing;
        if (isClosing)
        {
            CancelAnimationsInProgress();
            if (!WillShowBackgroundPanel)
                DropBackgroundPanel();
        }

        // False means that the content is still to be loaded, which EnableContentWindow does after
        // the transition.
        bool requiresContentLoading = !window.ShowContentPanel(delayContentLoad: true);
        bool wasActive = Panel.Object.ActiveSelf;
        // A window that is active and not closing gets no transition; it is only enabled and put
        // in its place again.
        if (window.GetWindowTransition() is { } transition && (!wasActive || isClosing))
        {
            transition.AnimateOpen(window, this, () => EnableContentWindow(window, requiresContentLoading, wasActive));
            return;
        }

        EnableContentWindow(window, requiresContentLoading, refreshHeaderButtons: true);
        ActivateWindow();
    }

    private void EnableContentWindow(ContentWindow window, bool requiresContentLoading, bool refreshHeaderButtons)
    {
        SetAnimationState(PanelAnimState.Idle);
        if (requiresContentLoading)
            window.LoadContentPanel();
        if (refreshHeaderButtons)
            window.RefreshHeaderButton(true);
    }

    private void CloseAnimated(ContentWindow window)
    {
        if (GetAnimationState() == PanelAnimState.Opening)
            CancelAnimationsInProgress();
        window.DisableContentInteraction();
        if (!Panel.Object.ActiveSelf)
            SetAnimationState(PanelAnimState.Idle);
        else if (window.GetWindowTransition() is { } transition)
            transition.AnimateClosed(window, this, () => MessageQueue.InvokeAction(() => DeactivateWindowDelayed(window)));
        else
            DeactivateWindow();
    }

    /// <summary>
    /// Runs from the message queue after the closing transition, so the state may have changed by
    /// then. Only if it is still Closing is the window deactivated here. X and Y then go back to
    /// where they were when the presenter was made, while Z keeps its present value.
    /// </summary>
    private void DeactivateWindowDelayed(ContentWindow window)
    {
        // It may have been opened again, or destroyed, while it closed.
        if (window.IsDestroyed || GetAnimationState() == PanelAnimState.Opening)
            return;
        if (GetAnimationState() == PanelAnimState.Closing)
            DeactivateWindow();
        Vector3 now = window.Transform.LocalPosition;
        window.Transform.LocalPosition = initialLocalPosition with { Z = now.Z };
    }

    private void ShowBackgroundPanel(bool animate)
    {
        if (Panel is not IBackgroundPanelWindow)
            return;
        if (!IsPopup())
        {
            if (animate)
                PlaySound(WindowButtonSound.WindowOpen);
            return;
        }

        if (WillShowBackgroundPanel)
            PutBackgroundPanel(animate);
        PlaySound(WindowButtonSound.WindowPopup);
    }

    private void PutBackgroundPanel(bool animate)
    {
        if (backgroundPanel.IsGone())
        {
            backgroundPanel = CreateBackgroundPanel();
            backgroundPanel?.Open(animate);
            return;
        }

        // One place below the panel: with the panel at 5 the background goes to 4, and with the
        // panel at 0 it gets 0 instead of -1.
        backgroundPanel.Transform.SiblingIndex = Math.Max(Panel.Transform.SiblingIndex - 1, 0);
        backgroundPanel.Object.SetActive(true);
        backgroundPanel.Restore(animate);
    }

    private void DropBackgroundPanel()
    {
        SceneObject.Destroy(backgroundPanel?.Object);
        backgroundPanel = null;
    }
}
