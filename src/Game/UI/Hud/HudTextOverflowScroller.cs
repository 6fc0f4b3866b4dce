namespace Solvane.Game.UI;

/// <summary>Lets a text of the HUD that is wider than its frame slide from one end to the other, over and over. It stands at the frame's left side.</summary>
public sealed class HudTextOverflowScroller : Component
{
    /// <summary>In units a second.</summary>
    private const float SlideSpeed = 100;

    [Wired] private float startWaitTime = 1;
    [Wired] private float scrollSpeed = 1;
    [Wired] private float endWaitTime = 1;
    [Wired] private float leftPadding = 5;
    [Wired] private float rightPadding = 5;

    private float overflow;
    private float begunAt;

    public bool IsOverflowing() => GetOverflowAmount() > 0;

    /// <summary>How much wider than its frame the text is.</summary>
    public float GetOverflowAmount() =>
        Transform.Parent is UIRect frame ? Math.Max(0, UIRect!.Rect.Size.X - frame.Rect.Size.X) : 0;

    /// <summary>Goes back to where the text begins.</summary>
    public void StartScroll() => (overflow, begunAt) = (GetOverflowAmount(), Clock.Time);

    protected override void HandleEnabled() => StartScroll();

    protected override void HandleFrame()
    {
        if (overflow != GetOverflowAmount())
            StartScroll();
        UIRect!.AnchoredPosition = UIRect.AnchoredPosition with { X = overflow > 0 ? GetPlace(Clock.Time - begunAt) : 0 };
    }

    private float GetPlace(float time)
    {
        float slideTime = overflow / SlideSpeed / scrollSpeed;
        float share = ((time % (startWaitTime + slideTime + endWaitTime)) - startWaitTime) / slideTime;
        return float.Lerp(leftPadding, -overflow - rightPadding, Math.Clamp(share, 0, 1));
    }
}
