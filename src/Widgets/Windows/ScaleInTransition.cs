/*
 * Tweens a window's scale for opening and closing, setting the presenter's state first and
 * reporting the end through onCompleted.
 */
namespace Solvane.Widgets;

/// <summary>A window grows when it opens and shrinks when it closes; scripted tutorials do not wait for that.</summary>
public sealed class ScaleInTransition : IPanelTransition
{
    public const float PanelAnimationTime = 0.25f;

    private const float PanelSmallScale = 0.0001f;

    public static ScaleInTransition Instance { get; } = new();

    public void AnimateOpen(ContentWindow window, PanelPresenter presenter, Action onCompleted)
    {
        presenter.SetAnimationState(PanelAnimState.Opening);
        // The window is active before its scale is set, so the tween runs on an active window.
        presenter.ActivateWindow();
        Scale(window, PanelSmallScale, 1, onCompleted);
    }

    public void AnimateClosed(ContentWindow window, PanelPresenter presenter, Action onCompleted)
    {
        presenter.SetAnimationState(PanelAnimState.Closing);
        Scale(window, 1, 0, onCompleted);
    }

    private static void Scale(ContentWindow window, float from, float to, Action onCompleted)
    {
        // During a tutorial onCompleted runs before this call returns and the scale stays
        // untouched, so callers must cope with completion at once.
        if (UIController.IsTutorialInProgress())
        {
            onCompleted();
            return;
        }

        window.Transform.LocalScale = new Vector3(from);
        window.Transform.ScaleTo(to, PanelAnimationTime).Eased(Ease.OutQuad).OnComplete(onCompleted);
    }
}
