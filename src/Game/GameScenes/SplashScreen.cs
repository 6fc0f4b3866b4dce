/*
 * Plays the logo as one tween sequence, then uncovers what lies behind. Play keeps the callback
 * and starts the sequence; its completion, or a press seen in HandleFrame, leads to FadeOut, and
 * End hides the object before calling back. The splash field doubles as state: it is null before
 * Play and from FadeOut on.
 */
namespace Solvane.Game.GameScenes;

/// <summary>The logo on a dark cover. The cover fades away by itself, and at once when a key or button is pressed.</summary>
public sealed class SplashScreen : Component
{
    private const float FadeSeconds = 0.4f;
    private const float QuickFadeSeconds = 0.2f;
    private const float ShineSeconds = 0.3f;
    private const float HoldSeconds = 0.5f;
    private const float PaleSaturation = 0.3f;
    private const float BrightValue = 2;

    [Wired] private Image logo = null!;
    [Wired] private Image cover = null!;

    private Sequence? splash;
    private Action? ended;

    public void Play(Action whenEnded)
    {
        ended = whenEnded;
        logo.Colour = Colour.White.WithAlpha(0);
        Material shine = logo.OwnMaterial();
        // Append waits for what stands before it, Join runs beside it: 0.4 + 0.3 + 0.3 + 0.5, so
        // FadeOut starts after 1.5 seconds.
        splash = new Sequence()
            .Append(logo.AlphaTo(1, FadeSeconds))
            .Append(shine.FloatTo("_Sat", PaleSaturation, ShineSeconds).Eased(Ease.OutQuad))
            .Join(shine.FloatTo("_Val", BrightValue, ShineSeconds).Eased(Ease.OutQuad))
            .Append(shine.FloatTo("_Sat", 1, ShineSeconds).Eased(Ease.InQuad))
            .Join(shine.FloatTo("_Val", 1, ShineSeconds).Eased(Ease.InQuad))
            .Interval(HoldSeconds)
            .BindTo(Object)
            .OnComplete(() => FadeOut(FadeSeconds));
    }

    protected override void HandleFrame()
    {
        if (splash == null || !Input.AnyDown)
            return;
        // Left running, the sequence would reach its own OnComplete and start a second fade.
        splash.Kill();
        FadeOut(QuickFadeSeconds);
    }

    private void FadeOut(float seconds)
    {
        // From here HandleFrame ignores further presses.
        splash = null;
        new Sequence()
            .Append(logo.AlphaTo(0, seconds))
            .Append(cover.AlphaTo(0, seconds))
            .BindTo(Object)
            .OnComplete(End);
    }

    private void End()
    {
        Object.SetActive(false);
        ended?.Invoke();
    }
}
