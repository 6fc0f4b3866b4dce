using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Pointer and keys during this frame.</summary>
public static class Input
{
    private const float WheelNotch = 0.1f;
    private static readonly Keyboard keyboard = new();
    private static readonly MouseTouch mouse = new();
    private static bool wasTyping;
    private static bool isRightHeld;

    /// <summary>The held left button as touch 0; empty while nothing is pressed.</summary>
    public static ReadOnlySpan<Touch> Touches => mouse.Touches;

    /// <summary>In pixels from the lower left.</summary>
    public static Vector2 Pointer { get; private set; }

    /// <summary>
    /// What the left button is pressed on, for as long as that can become a click. Whoever makes it anew meanwhile hands the press on.
    /// </summary>
    public static SceneObject? Pressed
    {
        get => PointerEvents.Clickable;
        set => PointerEvents.Clickable = value;
    }

    /// <summary>True while a text field is edited, and to the end of the frame whose key ended it.</summary>
    public static bool IsTyping => wasTyping || Selection.Current is IKeyTarget;

    /// <summary>
    /// True for a moment after the edited field has gone by itself: what is typed then is meant for it, and for nothing else.
    /// </summary>
    public static bool HasLostField => Selection.HasLostField;

    /// <summary>When the player has last moved the pointer or the wheel, or pressed something, by <see cref="Clock.RealTime"/>.</summary>
    public static double LastUse { get; private set; }

    /// <summary>Any key or button went down in this frame.</summary>
    public static bool AnyDown { get; private set; }

    public static bool IsShiftHeld => Held(KeyCode.LeftShift) || Held(KeyCode.RightShift);

    /// <summary>How far a press must move, in pixels, before it becomes a drag and is no click any more.</summary>
    public static float DragThreshold { get; set; } = 15;

    /// <param name="name">"Horizontal" and "Vertical" are the arrow keys, "Mouse ScrollWheel" is 0.1 a notch.</param>
    public static float Axis(string name) => name switch
    {
        "Horizontal" => Direction(KeyCode.LeftArrow, KeyCode.RightArrow),
        "Vertical" => Direction(KeyCode.DownArrow, KeyCode.UpArrow),
        "Mouse ScrollWheel" => Wheel.Y * WheelNotch,
        _ => 0,
    };

    /// <summary>Went down in this frame. While a text is edited only keys answer that neither write nor move the caret.</summary>
    public static bool Down(KeyCode key) => keyboard.WentDown(key) && (!IsTyping || !IsForText(key));

    public static bool Held(KeyCode key) => keyboard.IsHeld(key);

    public static bool Up(KeyCode key) => keyboard.WentUp(key);

    /// <param name="button">"Fire1" is the left mouse button, "Submit" Enter.</param>
    public static bool Down(string button) => button switch
    {
        "Fire1" => mouse.Phase == TouchPhase.Began,
        "Submit" => Down(KeyCode.Return) || Down(KeyCode.KeypadEnter),
        _ => false,
    };

    public static bool Up(string button) => button switch
    {
        "Fire1" => mouse.Phase == TouchPhase.Ended,
        "Submit" => Up(KeyCode.Return) || Up(KeyCode.KeypadEnter),
        _ => false,
    };

    /// <param name="button">"Fire1" is the left mouse button, "Fire2" the right one.</param>
    public static bool Held(string button) => button switch
    {
        "Fire1" => mouse.Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Still,
        "Fire2" => isRightHeld,
        _ => false,
    };

    /// <summary>Notches in this frame.</summary>
    internal static Vector2 Wheel { get; private set; }

    /// <summary>Step 2 of a frame: takes over the device's events and tells the UI.</summary>
    internal static void RunFrame(InputFrame frame, bool focused)
    {
        wasTyping = Selection.Current is IKeyTarget;
        Wheel = frame.Wheel;
        isRightHeld = focused && frame.ButtonHeld[(int)PointerButton.Right];
        AnyDown = frame.KeysPressed.Count > 0 || Array.IndexOf(frame.ButtonPressed, true) >= 0;
        keyboard.RunFrame(frame, focused);
        mouse.RunFrame(frame, focused);
        if (AnyDown || Wheel != default || Pointer != mouse.Pointer)
            LastUse = Clock.RealTime;
        Pointer = mouse.Pointer;
        PointerEvents.RunFrame(frame, Pointer, mouse.Phase);
        Selection.RunFrame(frame);
    }

    /// <summary>
    /// The object stands for something else from now on. Clicks on it and on what is below it do nothing for a moment, as
    /// they are meant for the former.
    /// </summary>
    public static void NoteRenewed(SceneObject o) => RecentPlaces.Renew(o);

    /// <summary>
    /// What a click on the object was for is done. For a moment, more clicks in a row are the same wish and do nothing, until the player has
    /// pressed something else.
    /// </summary>
    public static void NoteDone(SceneObject o) => RecentPlaces.NoteDone(o);

    internal static void Reset()
    {
        (Pointer, Wheel, AnyDown, wasTyping, DragThreshold) = (default, default, false, false, 15);
        (isRightHeld, LastUse) = (false, 0);
        keyboard.Reset();
        mouse.Reset();
        PointerEvents.Reset();
        Selection.Reset();
    }

    private static bool IsForText(KeyCode key) => key is not (KeyCode.Escape or KeyCode.Tab or KeyCode.Return or KeyCode.KeypadEnter
        or KeyCode.PageUp or KeyCode.PageDown or (>= KeyCode.F1 and <= KeyCode.F12) or >= KeyCode.Mouse2);

    private static float Direction(KeyCode low, KeyCode high) => IsTyping ? 0 : (Held(high) ? 1 : 0) - (Held(low) ? 1 : 0);
}
