/*
 * Turns drags, wheel notches and scrollbar or script requests into changes of the content's
 * anchored position. The pointer handlers only record what the player wants or move the content
 * under the hand; HandleLateFrame then works off the wheel's remaining way, lets the content glide
 * or spring back, and raises Changed if anything moved. Limits come from bounds, a measurement
 * that goes stale with each move, so UpdateBounds has to run before it is read. EnsureLayout must
 * come before the first measurement after enabling, since sizes are not settled until then.
 */
namespace Solvane.Engine;

/// <summary>Moves a content larger than itself by drag, wheel, inertia and scrollbars.</summary>
public class ScrollView : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IWheel, ILayoutInput, ILayoutControl
{
    private const float SlowestSpeed = 1;
    /// <summary>
    /// Units per second: a press while the content runs faster than this only stops it.
    /// </summary>
    private const float FastestToClick = 500;

    /// <summary>How quickly the content follows the wheel: a notch is nearly done after a sixth of a second.</summary>
    private const float WheelRate = 20;
    private readonly ScrollBars bars;
    private ScrollBounds bounds;
    /// <summary>
    /// Bounds and content position as they were when listeners were last told, not simply one frame
    /// ago, so slow creeping adds up until it is noticed.
    /// </summary>
    private ScrollBounds lastBounds;
    private Vector2 lastPosition;
    /// <summary>
    /// Both starts are taken once when a drag begins, and OnDrag works from them rather than from
    /// the last event, so the resistance at the ends does not pile up.
    /// </summary>
    private Vector2 pointerStart;
    private Vector2 contentStart;
    private Vector2 velocity;

    /// <summary>How far the wheel still moves the content.</summary>
    private Vector2 wheelWay;
    private bool isDragging;
    /// <summary>
    /// Cleared on disabling, so that the layout runs again on the first use after enabling.
    /// </summary>
    private bool isLaidOut;

    public ScrollView() => bars = new ScrollBars(this);

    [Wired] public UIRect Content { get; set; } = null!;

    [Wired] public bool Horizontal { get; set; } = true;

    [Wired] public bool Vertical { get; set; } = true;

    [Wired] public MovementType MovementType { get; set; } = MovementType.Elastic;

    /// <summary>Seconds that the content takes to come back.</summary>
    [Wired] public float Elasticity { get; set; } = 0.1f;

    /// <summary>The content goes on moving when it is let go.</summary>
    [Wired] public bool Inertia { get; set; } = true;

    /// <summary>The share of the speed that is left after a second.</summary>
    [Wired] public float DecelerationRate { get; set; } = 0.135f;

    /// <summary>Units for each notch of the wheel.</summary>
    [Wired] public float ScrollSensitivity { get; set; } = 1;

    /// <summary>The part of the scroll view that shows the content; null for all of it.</summary>
    [Wired] public UIRect? Viewport { get; set; }

    /// <summary>
    /// Holds the bar itself. Code changes it through HorizontalScrollbar, whose setter also moves
    /// the listening from the old bar to the new one.
    /// </summary>
    [Wired("horizontalScrollbar")] private Scrollbar? HorizontalBar { get; set; }

    [Wired("verticalScrollbar")] private Scrollbar? VerticalBar { get; set; }

    public Scrollbar? HorizontalScrollbar
    {
        get => HorizontalBar;
        set => SetBar(Axis.Horizontal, value);
    }

    public Scrollbar? VerticalScrollbar
    {
        get => VerticalBar;
        set => SetBar(Axis.Vertical, value);
    }

    [Wired] public ScrollbarVisibility HorizontalScrollbarVisibility { get; set; }

    [Wired] public ScrollbarVisibility VerticalScrollbarVisibility { get; set; }

    /// <summary>Between the view and the bar that it makes room for.</summary>
    [Wired] public float HorizontalScrollbarSpacing { get; set; }

    [Wired] public float VerticalScrollbarSpacing { get; set; }

    /// <summary>Told of the normalized position.</summary>
    [Wired("onChanged")] public Signal<Vector2> Changed { get; } = new();

    /// <summary>
    /// Units per second. A value set here takes effect in the next late frame; without Inertia,
    /// content that lies within its limits drops it again there.
    /// </summary>
    public Vector2 Velocity
    {
        get => velocity;
        set => velocity = value;
    }

    /// <summary>From 0 (left, bottom) to 1 (right, top).</summary>
    public Vector2 NormalizedPosition
    {
        get => new(HorizontalNormalizedPosition, VerticalNormalizedPosition);
        set => (HorizontalNormalizedPosition, VerticalNormalizedPosition) = (value.X, value.Y);
    }

    public float HorizontalNormalizedPosition
    {
        get => GetNormalizedPosition(Axis.Horizontal);
        set => SetNormalizedPosition(Axis.Horizontal, value);
    }

    public float VerticalNormalizedPosition
    {
        get => GetNormalizedPosition(Axis.Vertical);
        set => SetNormalizedPosition(Axis.Vertical, value);
    }

    public int LayoutPriority => -1;

    internal UIRect View => Viewport ?? UIRect!;

    /// <summary>
    /// Only as fresh as the last UpdateBounds.
    /// </summary>
    internal ref readonly ScrollBounds Bounds => ref bounds;

    public virtual void StopMovement() => (velocity, wheelWay) = (default, default);

    /// <summary>Moves the content there, or as far as it reaches.</summary>
    /// <returns>Where it is now.</returns>
    public Vector2 ScrollTowards(Vector2 anchoredPosition)
    {
        EnsureLayout();
        StopMovement();
        UpdateBounds();
        Vector2 moved = anchoredPosition - Content.AnchoredPosition;
        // Asks the bounds directly instead of CalculateOffset, so the target is held within the
        // ends even when MovementType is Unrestricted.
        SetContentAnchoredPosition(anchoredPosition + bounds.Offset(moved, Horizontal, Vertical));
        return Content.AnchoredPosition;
    }

    public virtual void OnWheel(PointerEvent e)
    {
        if (!IsActiveAndEnabled || Content == null)
            return;
        EnsureLayout();
        UpdateBounds();
        // The larger of the two wheel directions drives a view with one way. Vertical only, a
        // wheel of (3, 1) becomes (3, -1) and then (0, -3); horizontal only, (0, 1) becomes (0,
        // -1) and then (1, 0).
        var delta = new Vector2(e.Wheel.X, -e.Wheel.Y);
        // Where there is one way only, up and left are both towards the beginning.
        if (Vertical && !Horizontal)
            delta = new Vector2(0, Math.Abs(delta.X) > Math.Abs(delta.Y) ? -delta.X : delta.Y);
        else if (Horizontal && !Vertical)
            delta = new Vector2(Math.Abs(delta.Y) > Math.Abs(delta.X) ? -delta.Y : delta.X, 0);
        // Only a hand stretches the content: a wheel that goes on turning at the end would make it jump.
        wheelWay += delta * ScrollSensitivity;
        // Shortens the way to what is left before the end: with 30 units left and a way of 50 the
        // offset is -20, and 30 remain. Unrestricted content keeps it all.
        wheelWay += CalculateOffset(wheelWay);
    }

    /// <summary>
    /// The speed has to be tested before it is cleared. Clearing it here, at the press, makes the
    /// content stand still under the pointer even if no drag follows.
    /// </summary>
    public virtual void OnPotentialDrag(PointerEvent e)
    {
        if (e.Button != PointerButton.Left)
            return;
        // A press that stops a running list is not meant for any of its rows.
        if (velocity.Length() > FastestToClick)
            Input.Pressed = null;
        (velocity, wheelWay) = (default, default);
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || !IsActiveAndEnabled || Content == null)
            return;
        UpdateBounds();
        pointerStart = PointerPlace.Find(View, e.Position) ?? default;
        contentStart = Content.AnchoredPosition;
        isDragging = true;
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        // The speed measured during the drag stays, and the next late frame glides on with it.
        if (e.Button == PointerButton.Left)
            isDragging = false;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!isDragging || e.Button != PointerButton.Left || !IsActiveAndEnabled || PointerPlace.Find(View, e.Position) is not { } pointer)
            return;
        UpdateBounds();
        // Where the content would be if it followed the pointer exactly. Adding the offset brings
        // it back to the end, and Elastic then gives back a part of the stretch.
        var position = contentStart + pointer - pointerStart;
        var offset = CalculateOffset(position - Content.AnchoredPosition);
        position += offset;
        if (MovementType == MovementType.Elastic)
            position -= new Vector2(RubberDelta(offset.X, bounds.ViewSize.X), RubberDelta(offset.Y, bounds.ViewSize.Y));
        Scroll(position);
    }

    public virtual void CalculateLayoutInput(Axis axis)
    {
    }

    public virtual float MinSize(Axis axis) => -1;

    public virtual float PreferredSize(Axis axis) => -1;

    public virtual float FlexibleSize(Axis axis) => -1;

    public virtual void SetLayout(Axis axis)
    {
        if (Content == null)
            return;
        // The view is fitted in the horizontal pass and the bars in the vertical one; the bounds
        // are measured after either, since both may change the rectangles.
        if (axis == Axis.Horizontal)
            bars.FitView();
        else
            bars.FitBars();
        UpdateBounds();
    }

    internal void UpdateBounds()
    {
        // Without a content the last measurement stays in place.
        if (Content != null)
            bounds = ScrollBounds.Of(View, Content);
    }

    /// <summary>
    /// Drags, wheel, glide and ScrollTowards all pass through here; the normalized setters do not.
    /// A direction that is switched off keeps its present place, and a move too small to matter is
    /// dropped.
    /// </summary>
    protected virtual void SetContentAnchoredPosition(Vector2 position)
    {
        var current = Content.AnchoredPosition;
        position = new Vector2(Horizontal ? position.X : current.X, Vertical ? position.Y : current.Y);
        if (ScrollBounds.IsNear(position, current))
            return;
        Content.AnchoredPosition = position;
        UpdateBounds();
    }

    /// <summary>View, content or its place changed since the last frame. Runs before <see cref="Changed"/> is raised.</summary>
    protected virtual void HandleScrolled()
    {
    }

    protected override void HandleEnabled()
    {
        bars.Listen();
        UILayout.MarkDirty(UIRect);
    }

    protected override void HandleDisabled()
    {
        bars.StopListening();
        (isDragging, isLaidOut, velocity, wheelWay) = (false, false, default, default);
    }

    protected override void HandleRectChanged() => UILayout.MarkDirty(UIRect);

    protected override void HandleLateFrame()
    {
        if (Content == null || Content.Object.IsDestroyed)
            return;
        EnsureLayout();
        // Comes before measuring, because a bar that hides may change the room of the view.
        bars.Hide();
        UpdateBounds();
        if (wheelWay != default)
            FollowWheel();
        // Measured after the wheel's step, so it tells how far the content lies outside its limits
        // now; zero when inside.
        var offset = CalculateOffset(default);
        if (!isDragging && (offset != default || velocity != default))
            Glide(offset);
        if (isDragging && Inertia && Clock.Delta > 0)
        {
            // Blends towards the present speed instead of taking it over, which evens out jerky
            // frames: at 0.02 seconds a frame a fifth of the difference is made up. A hand that
            // rests before letting go thus lets the speed die away. The check for a positive delta
            // keeps the division valid.
            var speed = (Content.AnchoredPosition - lastPosition) / Clock.Delta;
            velocity = Vector2.Lerp(velocity, speed, Math.Clamp(10 * Clock.Delta, 0, 1));
        }

        if (bounds.IsNear(lastBounds) && ScrollBounds.IsNear(Content.AnchoredPosition, lastPosition))
            return;
        HandleScrolled();
        bars.Show(offset);
        Changed.Raise(NormalizedPosition);
        // Comes after the handlers, so a move they make themselves counts as already told and does
        // not raise Changed again.
        RecordLast();
    }

    /// <summary>
    /// The stretch that is shown for a pull beyond the end. It grows ever more slowly and stays
    /// below the view's size: 100 units in a view of 400 give about 48. A view without size gives 0
    /// instead of a division by zero.
    /// </summary>
    private static float RubberDelta(float overStretch, float viewSize) =>
        viewSize <= 0 ? 0 : (1 - (1 / ((Math.Abs(overStretch) * 0.55f / viewSize) + 1))) * viewSize * Math.Sign(overStretch);

    private Vector2 CalculateOffset(Vector2 moved) =>
        MovementType == MovementType.Unrestricted ? default : bounds.Offset(moved, Horizontal, Vertical);

    /// <summary>Moves the content as the player's hand has it.</summary>
    private void Scroll(Vector2 position)
    {
        // Wheel and glide come through here as well as the hand; ScrollTowards and the normalized
        // setters leave RecentPlaces alone.
        RecentPlaces.Forget();
        SetContentAnchoredPosition(position);
    }

    private void FollowWheel()
    {
        // Takes the same share for the same time at any frame rate: after 0.05 seconds 63 of 100
        // units are done. The last bit under one unit is taken whole, since the shares alone would
        // never reach the end.
        var step = wheelWay.Length() < 1 ? wheelWay : wheelWay * (1 - MathF.Exp(-WheelRate * Clock.Delta));
        wheelWay -= step;
        Scroll(Content.AnchoredPosition + step + CalculateOffset(step));
    }

    /// <summary>Moves on without a hand: back into the view, or slower and slower.</summary>
    private void Glide(Vector2 offset)
    {
        var position = Content.AnchoredPosition;
        (position.X, velocity.X) = Glide(position.X, offset.X, velocity.X);
        (position.Y, velocity.Y) = Glide(position.Y, offset.Y, velocity.Y);
        if (velocity == default)
            return;
        // Clamped content stops at its end within this frame. Elastic content may run past it and
        // is drawn back by the spring in the frames after.
        if (MovementType == MovementType.Clamped)
            position += CalculateOffset(position - Content.AnchoredPosition);
        Scroll(position);
    }

    private (float Position, float Speed) Glide(float position, float offset, float speed)
    {
        // The spring comes before the Inertia check, so stretched content returns even when
        // gliding is switched off.
        if (MovementType == MovementType.Elastic && offset != 0)
            return Smoothing.Step(position, position + offset, speed, Elasticity, Clock.Delta);
        if (!Inertia)
            return (position, 0);
        // The power makes the loss independent of the frame rate: at a rate of 0.135 a speed of
        // 1000 is about 367 after half a second and 135 after a whole one. Below SlowestSpeed it
        // becomes 0, as it would otherwise only shrink and keep the content moving.
        speed *= MathF.Pow(DecelerationRate, Clock.Delta);
        return Math.Abs(speed) < SlowestSpeed ? (position, 0) : (position + (speed * Clock.Delta), speed);
    }

    /// <summary>Before the first frame nothing has its size yet.</summary>
    private void EnsureLayout()
    {
        if (isLaidOut)
            return;
        // Set before the layout runs, so a call that comes back here during it returns at once.
        isLaidOut = true;
        UILayout.RunFrame();
        UpdateBounds();
        bars.Show(default);
        RecordLast();
    }

    private void RecordLast() => (lastBounds, lastPosition) = (bounds, Content.AnchoredPosition);

    private float GetNormalizedPosition(Axis axis)
    {
        // Measures anew, so the answer also holds between frames, after the content was moved or
        // resized.
        UpdateBounds();
        return bounds.Position(axis);
    }

    private void SetNormalizedPosition(Axis axis, float value)
    {
        if (Content == null || float.IsNaN(value))
            return;
        if (IsActiveAndEnabled)
            EnsureLayout();
        UpdateBounds();
        // Puts the content's low edge value times the hidden length below the view's. With the
        // view's edge at 0, 200 hidden and the content's edge at -200, a value of 0.25 asks for
        // -50, a move of 150. The value is not limited to 0 to 1 here.
        var move = bounds.ViewLow.On(axis) - (value * bounds.Hidden(axis)) - bounds.ContentLow.On(axis);
        if (Math.Abs(move) <= 0.01f)
            return;
        // Written directly, so it also works in a direction that the player cannot scroll. Only
        // this direction loses its speed and wheel way.
        Content.AnchoredPosition = Content.AnchoredPosition.With(axis, Content.AnchoredPosition.On(axis) + move);
        (velocity, wheelWay) = (velocity.With(axis, 0), wheelWay.With(axis, 0));
        UpdateBounds();
    }

    private void SetBar(Axis axis, Scrollbar? bar)
    {
        // Has to come before the swap, while the old bar can still be reached through this view. A
        // disabled view only keeps the new bar; HandleEnabled starts the listening later.
        bars.StopListening();
        if (axis == Axis.Horizontal)
            HorizontalBar = bar;
        else
            VerticalBar = bar;
        if (!IsActiveAndEnabled)
            return;
        bars.Listen();
        UILayout.MarkDirty(UIRect);
    }
}
