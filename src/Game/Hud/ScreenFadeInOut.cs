/*
 * Fades one black image in or out; a new fade replaces the one that runs, and starts from its own
 * first colour.
 */
namespace Solvane.Game.Hud;

/// <summary>Hides the screen behind black, and clears it again.</summary>
public sealed class ScreenFadeInOut : Component
{
    private const float ToBlackSeconds = 0.2f;
    private const float ToClearSeconds = 0.05f;

    private static readonly Colour clear = Colour.Black.WithAlpha(0);

    [Wired] private Image fadeImage = null!;

    private Tween? fade;

    /// <summary>The screen is black, or clear.</summary>
    public event Action? FadeCompleted;

    public bool IsFading() => fade != null;

    public void FadeToBlack() => Fade(clear, Colour.Black, ToBlackSeconds);

    public void FadeToClear() => Fade(Colour.Black, clear, ToClearSeconds);

    private void Fade(Colour from, Colour to, float seconds)
    {
        fade?.Kill();
        fadeImage.Colour = from;
        fadeImage.Object.SetActive(true);
        fade = fadeImage.ColourTo(to, seconds).OnComplete(() =>
        {
            // Both the field and the image are reset before the event, because a listener may
            // start the next fade at once; resetting afterwards would forget that fade and hide
            // its image.
            fade = null;
            fadeImage.Object.SetActive(false);
            FadeCompleted?.Invoke();
        });
    }
}
