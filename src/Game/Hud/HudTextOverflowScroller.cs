namespace Solvane.Game.Hud;

/// <summary>
/// Lets a text of the HUD that is wider than its frame slide from one end to the other, over and over. It stands at the frame's left side.
/// One that is only a little too wide becomes smaller instead.
/// </summary>
public sealed class HudTextOverflowScroller : Component
{
    /// <summary>In units a second.</summary>
    private const float SlideSpeed = 100;

    /// <summary>The share of its size to which a text may shrink.</summary>
    private const float SmallestShare = 0.85f;

    [Wired] private float startWaitTime = 1;
    [Wired] private float scrollSpeed = 1;
    [Wired] private float endWaitTime = 1;
    [Wired] private float leftPadding = 5;
    [Wired] private float rightPadding = 5;

    private Label text = null!;
    private (string Text, float Room) fitted;
    private double begunAt;

    private float Room => ((UIRect)Transform.Parent!).Rect.Size.X;

    public bool IsOverflowing() => GetOverflowAmount() > 0;

    /// <summary>How much wider than its frame the text is.</summary>
    public float GetOverflowAmount() => Math.Max(0, UIRect!.Rect.Size.X - Room);

    /// <summary>Goes back to where the text begins.</summary>
    public void StartScroll() => begunAt = Clock.Time;

    protected override void HandleCreated() => text = Object.Get<Label>()!;

    protected override void HandleEnabled()
    {
        StartScroll();
        StartRoutine(PlaceBeforeDrawn());
    }

    protected override void HandleFrame() => Place();

    /// <summary>A row that comes after the others have had their frame would be seen with its text cut.</summary>
    private IEnumerator<Wait> PlaceBeforeDrawn()
    {
        yield return Wait.EndOfFrame;
        Place();
    }

    private void Place()
    {
        if (fitted != (text.Text, Room))
            Fit();
        UIRect!.AnchoredPosition = UIRect.AnchoredPosition with { X = IsOverflowing() ? GetPlace((float)(Clock.Time - begunAt)) : 0 };
    }

    private void Fit()
    {
        fitted = (text.Text, Room);
        float width = MathF.Ceiling(text.PreferredWidth);
        UIRect!.SetSize(Axis.Horizontal, width * SmallestShare > Room ? width : Room);
        StartScroll();
    }

    private float GetPlace(float time)
    {
        float overflow = GetOverflowAmount();
        float slideTime = overflow / SlideSpeed / scrollSpeed;
        float share = ((time % (startWaitTime + slideTime + endWaitTime)) - startWaitTime) / slideTime;
        return float.Lerp(leftPadding, -overflow - rightPadding, Math.Clamp(share, 0, 1));
    }
}
