/*
 * Fades an image between clear and the alpha it was created with, and turns taps on it into a step
 * back. Open and Restore both end in FadeIn, which also keeps the flag that blocks taps while the
 * image fades in; Close destroys the object.
 */
namespace Solvane.Widgets;

/// <summary>Dims what is behind a popup. A tap on it goes back.</summary>
public sealed class BackgroundPanel : CoreBackgroundPanel
{
    private const float FadeSeconds = 0.3f;
    private const float RestoreSeconds = 0.15f;

    [Wired] private Image backgroundImage = null!;
    [Wired] private Button backgroundButton = null!;

    private float originalColorAlpha;
    private bool fadingIn;

    public override void Open(bool animate)
    {
        if (animate)
            SetAlpha(0);
        FadeIn(animate ? FadeSeconds : 0);
    }

    public override void Restore(bool animate)
    {
        // Has to come before FadeIn: the old fade clears fadingIn when it is killed, which would
        // undo the flag of the new one.
        Tween.KillTarget(backgroundImage);
        FadeIn(animate ? RestoreSeconds : 0);
    }

    public override void Close(bool animate)
    {
        if (!animate)
        {
            SetAlpha(0);
            SceneObject.Destroy(Object);
            return;
        }

        SetAlpha(originalColorAlpha);
        // The object outlives an animated Close by the 0.3 seconds of the fade.
        backgroundImage.AlphaTo(0, FadeSeconds).OnComplete(() => SceneObject.Destroy(Object));
    }

    public override void DisableBackgroundClick() => backgroundButton.Interactable = false;

    /// <summary>
    /// Read before any fade changes the colour, as each fade in aims at this value.
    /// </summary>
    protected override void HandleCreated() => originalColorAlpha = backgroundImage.Colour.A;

    private void OnBackgroundClick()
    {
        if (fadingIn || ActivityManager.GetCurrentPanel()?.PreventManualClose == true)
            return;
        ActivityManager.Back();
        CorePlayerEvents.FireUIEvent(new WindowButtonClickEventArgs(WindowButtonSound.WindowClose));
    }

    private void FadeIn(float seconds)
    {
        fadingIn = seconds > 0;
        // A killed fade clears the flag too, or taps would stay blocked.
        if (fadingIn)
            backgroundImage.AlphaTo(originalColorAlpha, seconds).OnComplete(() => fadingIn = false).OnKill(() => fadingIn = false);
        else
            SetAlpha(originalColorAlpha);
    }

    private void SetAlpha(float alpha) => backgroundImage.Colour = backgroundImage.Colour.WithAlpha(alpha);
}
