namespace Solvane.Widgets;

/// <summary>
/// Whoever double-clicks a button that opens or closes a window means that button alone, and one that takes premium currency is meant once. So for
/// a moment nothing takes a click where the pointer stood: no backdrop that would close the new window, nothing that lay under the old one, and no
/// row that has moved to where the pressed one was.
/// </summary>
public sealed class SecondClickGuard : Component
{
    private const float DoubleClickSeconds = 0.35f;

    [Wired] private UIRect spot = null!;

    private Routine? waiting;
    private double lastClick = double.NegativeInfinity;

    public SecondClickGuard()
    {
        this.Listen(() => ActivityManager.GetActivityManager().ActivityStackChanged, (_, _) => Cover());
        this.Listen(() => ActivityManager.GetActivityManager().LastActivityEnded, (_, _) => Cover());
        this.Listen(() => InstantButton.Pressed, (_, _) => Cover());
        this.Listen(() => HeldRow.Moved, (_, _) => CoverSecondClick());
    }

    protected override void HandleFrame() => NoteClick();

    private void NoteClick()
    {
        if (Input.Up("Fire1"))
            lastClick = Clock.RealTime;
    }

    /// <summary>Lists change at any time, which only matters to a double click that has begun.</summary>
    private void CoverSecondClick()
    {
        NoteClick();
        var left = (float)(lastClick + DoubleClickSeconds - Clock.RealTime);
        if (left > 0)
            Cover(left);
    }

    private void Cover(float seconds = DoubleClickSeconds)
    {
        spot.AnchorLow = spot.AnchorHigh = Input.Pointer / Application.ScreenSize;
        spot.Object.SetActive(true);
        StopRoutine(waiting);
        waiting = StartRoutine(Uncover(seconds));
    }

    private IEnumerator<Wait> Uncover(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        spot.Object.SetActive(false);
    }
}
