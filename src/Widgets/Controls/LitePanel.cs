namespace Solvane.Widgets;

/// <summary>
/// A small bubble beside a control that says what it means or why it cannot act. Whoever has it beside a control switches its object on; it
/// goes by itself after some seconds or at the next touch, and stays on the screen while its arrow keeps pointing at the control.
/// <code>&lt;Include file="HintBubble" id="nameTaken" anchor="top" LitePanel.panelIntention="Error">&lt;Set
/// name="hintText" key="name_taken">...</code>
/// </summary>
public sealed class LitePanel : Component
{
    private const float ScreenMargin = 20;

    [Wired] private Style panelStyle;
    [Wired] private Intention panelIntention;
    [Wired] private float autoCloseTime = 3;
    [Wired] private Image border = null!;
    [Wired] private Image arrow = null!;

    private float arrowShift;

    /// <summary>The side of the control on which the bubble floats.</summary>
    public enum Style
    {
        FloatAbove = 0,
        FloatBelow = 1,
        FloatLeft = 2,
        FloatRight = 3,
    }

    public enum Intention
    {
        Information = 0,
        Error = 1,
        Warning = 2,
        Success = 3,
    }

    private bool IsBeside => panelStyle is Style.FloatLeft or Style.FloatRight;

    private UIRect Arrow => arrow.UIRect!;

    /// <summary>Shows the bubble with these words.</summary>
    public void Say(string text)
    {
        Object.GetInChildren<Label>(inactive: true)!.Text = text;
        Object.SetActive(true);
    }

    protected override void HandleCreated()
    {
        (UIRect!.Pivot, Vector2 edge, float angle) = panelStyle switch
        {
            Style.FloatBelow => (new Vector2(0.5f, 1), new Vector2(0.5f, 1), 180f),
            Style.FloatLeft => (new Vector2(1, 0.5f), new Vector2(1, 0.5f), 90f),
            Style.FloatRight => (new Vector2(0, 0.5f), new Vector2(0, 0.5f), -90f),
            _ => (new Vector2(0.5f, 0), new Vector2(0.5f, 0), 0f),
        };
        // Room for the arrow between the bubble and the control.
        UIRect.AnchoredPosition -= (edge - new Vector2(0.5f)) * 2 * Arrow.Rect.Size.Y;
        (Arrow.AnchorLow, Arrow.AnchorHigh, Arrow.LocalAngles) = (edge, edge, new Vector3(0, 0, angle));
        border.Colour = arrow.Colour = panelIntention switch
        {
            Intention.Information => TextUtils.friendlyColor,
            Intention.Error => TextUtils.redOrangeColor,
            Intention.Warning => TextUtils.orangeColor,
            Intention.Success => TextUtils.successColor,
            _ => Colour.White,
        };
    }

    protected override void HandleEnabled()
    {
        Schedule(nameof(Close), autoCloseTime, Close);
        UILayout.RebuildNow(UIRect!);
        StayOnScreen();
    }

    /// <summary>It goes with its window, too, and is not there when that opens again.</summary>
    protected override void HandleDisabled()
    {
        Cancel(nameof(Close));
        Close();
    }

    protected override void HandleFrame()
    {
        if (Input.Touches is [{ Phase: TouchPhase.Began }, ..])
            Close();
    }

    private void Close() => Object.SetActive(false);

    /// <summary>Above and below its control the bubble moves to the sides, beside it up and down.</summary>
    private void StayOnScreen()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        UIRect!.GetWorldCorners(corners);
        UIRect screen = UIRect;
        while (screen.Parent is UIRect parent)
            screen = parent;
        Vector3 low = screen.ToLocal(corners[0]);
        Vector3 high = screen.ToLocal(corners[2]);
        float shift = IsBeside
            ? GetShift(low.Y, high.Y, screen.Rect.Size.Y / 2)
            : GetShift(low.X, high.X, screen.Rect.Size.X / 2);
        if (shift == 0)
            return;
        arrowShift -= shift;
        UIRect.AnchoredPosition += IsBeside ? new Vector2(0, shift) : new Vector2(shift, 0);
        Arrow.AnchoredPosition = IsBeside ? new Vector2(0, arrowShift) : new Vector2(arrowShift, 0);
    }

    private static float GetShift(float low, float high, float edge) =>
        low < -edge ? -edge - low + ScreenMargin
        : high > edge ? edge - high - ScreenMargin
        : 0;
}
