namespace Solvane.Widgets;

/// <summary>
/// Whoever double-clicks a button that opens or closes a window means that button alone, and one that takes premium currency is meant once. So for
/// a moment nothing takes a click where the pointer stood: no backdrop that would close the new window, and nothing that lay under the old one.
/// </summary>
public sealed class SecondClickGuard : Component
{
    private const float DoubleClickSeconds = 0.35f;

    [Wired] private UIRect spot = null!;

    private Routine? waiting;

    public SecondClickGuard()
    {
        this.Listen(() => ActivityManager.GetActivityManager().ActivityStackChanged, (_, _) => Cover());
        this.Listen(() => ActivityManager.GetActivityManager().LastActivityEnded, (_, _) => Cover());
        this.Listen(() => InstantButton.Pressed, (_, _) => Cover());
    }

    private void Cover()
    {
        spot.AnchorLow = spot.AnchorHigh = Input.Pointer / Application.ScreenSize;
        spot.Object.SetActive(true);
        StopRoutine(waiting);
        waiting = StartRoutine(Uncover());
    }

    private IEnumerator<Wait> Uncover()
    {
        yield return Wait.RealSeconds(DoubleClickSeconds);
        spot.Object.SetActive(false);
    }
}
