namespace Solvane.Game.Hud;

/// <summary>A part of the HUD that comes out over the windows for a moment, so that the player sees what happens to it.</summary>
public sealed class HudPeek : Component
{
    /// <summary>And over the toasts, which come with what is collected.</summary>
    private const int OverWindows = 2;
    private const float FadeSeconds = 0.2f;

    /// <summary>The middle of what there is to see.</summary>
    [Wired] private UIRect spot = null!;

    private Canvas canvas = null!;
    private CanvasGroup look = null!;
    private Routine? peeking;

    public Vector3 Spot => spot.ToWorld(new Vector3(spot.Rect.Centre, 0));

    /// <summary>No window covers it: none is open, or the open one keeps it in sight.</summary>
    private bool IsInSight => ActivityManager.GetCurrentPanel() is not { } top
        || (top as WindowPanel)?.GetMainHudBGOverlapObjects().Any(part => part == Object || part == Transform.Parent?.Object) == true;

    public void Show(float seconds)
    {
        StopRoutine(peeking);
        if (IsInSight)
            PutBack();
        else
            peeking = StartRoutine(Peek(seconds));
    }

    protected override void HandleCreated()
    {
        canvas = Object.Add<Canvas>();
        look = Object.Add<CanvasGroup>();
    }

    protected override void HandleDisabled() => PutBack();

    private IEnumerator<Wait> Peek(float seconds)
    {
        Tween.KillTarget(look);
        if (canvas.Order != OverWindows)
            look.Alpha = 0;
        // What lies below it in the window can still be pressed.
        (canvas.Order, look.BlocksTouches) = (OverWindows, false);
        yield return Wait.For(look.AlphaTo(1, FadeSeconds));
        yield return Wait.Seconds(seconds);
        if (!IsInSight)
            yield return Wait.For(look.AlphaTo(0, FadeSeconds));
        PutBack();
    }

    private void PutBack()
    {
        // A fade that went on would leave nothing to see.
        Tween.KillTarget(look);
        (canvas.Order, look.BlocksTouches, look.Alpha) = (0, true, 1);
    }
}
