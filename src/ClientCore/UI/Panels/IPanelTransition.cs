namespace Solvane.ClientCore.UI;

/// <summary>
/// How a window comes and goes. It sets the presenter's animation state, activates the window when it opens, and always calls back at the
/// end, at once if there is nothing to see.
/// </summary>
public interface IPanelTransition
{
    void AnimateOpen(ContentWindow window, PanelPresenter presenter, Action onCompleted);

    void AnimateClosed(ContentWindow window, PanelPresenter presenter, Action onCompleted);
}
