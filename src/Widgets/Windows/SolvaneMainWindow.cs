/*
 * Shows or hides the back button by what the current activity holds. RefreshHeaderButton sets it
 * outright or fades it, and backButton.Enabled carries the wanted state even while a fade still
 * runs. Until HandleCreated has found the image, refreshes do not animate.
 */
namespace Solvane.Widgets;

/// <summary>A frame with a back button, which shows while there is something to go back to.</summary>
public sealed class SolvaneMainWindow : SolvaneWindow
{
    private const float FadeSeconds = 0.2f;

    [Wired] private Button backButton = null!;

    private Image? backButtonImage;
    private bool backButtonDisabled;

    private bool NeedsBackButton
    {
        get
        {
            if (backButtonDisabled || ActivityManager.GetActivityManager().GetActivity() is not { } activity)
                return false;
            // Two entries suffice; with one, the content decides. The cast is reached only when
            // HasState is true, so such content must implement IMultiContentPanel or this throws.
            return activity.Count() > 1
                || (activity.Count() == 1 && GetContentPanel() is { } content
                    && content.HasState() && ((IMultiContentPanel)content).HasBack());
        }
    }

    public void DisableBackButton() => backButtonDisabled = true;

    public override void RefreshHeaderButton(bool animate)
    {
        if (!IsActiveAndEnabled)
            return;
        bool needed = NeedsBackButton;
        if (!animate || backButtonImage == null)
        {
            // An earlier fade-out may have left the alpha at 0.
            backButtonImage?.Colour = backButtonImage.Colour.WithAlpha(1);
            backButton.Enabled = needed;
            backButton.Object.SetActive(needed);
        }
        else if (backButton.Enabled != needed)
        {
            backButton.Enabled = needed;
            backButton.Object.SetActive(true);
            Fade(backButtonImage, needed);
        }
    }

    protected override void HandleCreated()
    {
        base.HandleCreated();
        backButtonImage = backButton.Object.GetInChildren<Image>(inactive: true);
    }

    private void Fade(Image image, bool isIn)
    {
        if (isIn)
            image.Colour = image.Colour.WithAlpha(0);
        Tween fade = image.AlphaTo(isIn ? 1 : 0, FadeSeconds);
        // Enabled is read when the fade ends, so a button needed again meanwhile stays active.
        if (!isIn)
            fade.OnComplete(() => backButton.Object.SetActive(backButton.Enabled));
    }
}
