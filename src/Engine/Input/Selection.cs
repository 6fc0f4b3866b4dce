using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Keeps the one control that is selected and gives it the keys.</summary>
internal static class Selection
{
    private const float SecondsToNotice = 1;
    private static readonly List<UIHit> hits = [];
    private static double lostUntil;

    /// <summary>Where the player wrote last, as long as they stay in its window.</summary>
    private static Selectable? written;

    public static Selectable? Current { get; private set; }

    /// <summary>The field went while the player was writing, and they have not noticed yet.</summary>
    public static bool HasLostField => Clock.RealTime < lostUntil;

    public static void Set(Selectable? next)
    {
        if (ReferenceEquals(Current, next))
            return;
        var last = Current;
        Current = next;
        if (last is IKeyTarget field)
            written = field.TakesWords ? last : null;
        if (!last.IsGone())
            Lifecycle.Guard(last, static c => ((Selectable)c).CallDeselected());
        // A handler of the last one may have selected another.
        if (next != null && ReferenceEquals(Current, next))
            Lifecycle.Guard(next, static c => ((Selectable)c).CallSelected());
    }

    /// <summary>A window has come or gone. The player who was writing has not done that, and still writes.</summary>
    public static void Lose()
    {
        if (Current is IKeyTarget)
            lostUntil = Clock.RealTime + SecondsToNotice;
        Set(null);
    }

    /// <summary>A press selects the control under it, or nothing.</summary>
    public static void SelectPressed(SceneObject? hit)
    {
        lostUntil = 0;
        var control = hit?.GetInParents<Selectable>();
        Set(control is { IsInteractable: true } ? control : null);
        if (!IsInWindow(hit, written))
            written = null;
    }

    public static void RunFrame(InputFrame frame)
    {
        GoOnWriting(frame);
        if (HasLostField && frame.KeysPressed.Count > 0)
            lostUntil = Clock.RealTime + SecondsToNotice;
        if (Current == null)
            return;
        if (!Current.IsActiveAndEnabled)
            Set(null);
        else if (Current is IKeyTarget)
            TellKeys(Current, frame);
        else if (Input.Down("Submit") && !RecentPlaces.IsRenewed(Current.Object))
            Lifecycle.Guard(Current, static c => ((Selectable)c).CallSubmitted());
    }

    public static void Reset() => (Current, written, lostUntil) = (null, null, 0);

    /// <summary>
    /// Whoever has pressed Enter or clicked beside the field still writes. Where nobody writes, letters are keys that may close the
    /// window with all that was written.
    /// </summary>
    private static void GoOnWriting(InputFrame frame)
    {
        if (written?.IsActiveAndEnabled != true)
            written = null;
        var isMeant = frame.Text.Length > 0 || (Current == null && frame.KeysPressed.Exists(IsWriting));
        if (isMeant && Current is not IKeyTarget && written is { IsInteractable: true } && IsInFront(written))
            Set(written);
    }

    private static bool IsWriting(KeyCode key) => key is not (KeyCode.Return or KeyCode.KeypadEnter or KeyCode.Escape or >= KeyCode.Mouse2);

    private static bool IsInFront(Selectable control)
    {
        hits.Clear();
        if (PointerPlace.ToPixel(control.UIRect!, control.UIRect!.Rect.Centre) is { } pixel)
            TouchTest.Find(pixel, hits);
        return IsInWindow(hits.FirstOrDefault().Graphic?.Object, control);
    }

    /// <summary>All of a window fades together.</summary>
    private static bool IsInWindow(SceneObject? o, Selectable? control) =>
        o != null && control != null && o.Transform.IsWithin((control.Object.GetInParents<CanvasGroup>() ?? (Component)control).Transform);

    private static void TellKeys(Selectable target, InputFrame frame) => Lifecycle.Guard(target, c => ((IKeyTarget)c).TakeKeys(frame));
}

/// <summary>A control that takes keys and typed text while it is selected.</summary>
internal interface IKeyTarget
{
    /// <summary>Whether what is typed after the end may belong to it as well.</summary>
    bool TakesWords { get; }

    void TakeKeys(InputFrame frame);
}
