using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Keeps the one control that is selected and gives it the keys.</summary>
internal static class Selection
{
    public static Selectable? Current { get; private set; }

    public static void Set(Selectable? next)
    {
        if (ReferenceEquals(Current, next))
            return;
        var last = Current;
        Current = next;
        if (!last.IsGone())
            Lifecycle.Guard(last, static c => ((Selectable)c).CallDeselected());
        // A handler of the last one may have selected another.
        if (next != null && ReferenceEquals(Current, next))
            Lifecycle.Guard(next, static c => ((Selectable)c).CallSelected());
    }

    /// <summary>A press selects the control under it, or nothing.</summary>
    public static void SelectPressed(SceneObject? hit)
    {
        var control = hit?.GetInParents<Selectable>();
        Set(control is { IsInteractable: true } ? control : null);
    }

    public static void RunFrame(InputFrame frame)
    {
        if (Current == null)
            return;
        if (!Current.IsActiveAndEnabled)
            Set(null);
        else if (Current is IKeyTarget)
            TellKeys(Current, frame);
        else if (Input.Down("Submit") && !RecentPlaces.IsRenewed(Current.Object))
            Lifecycle.Guard(Current, static c => ((Selectable)c).CallSubmitted());
    }

    public static void Reset() => Current = null;

    private static void TellKeys(Selectable target, InputFrame frame) => Lifecycle.Guard(target, c => ((IKeyTarget)c).TakeKeys(frame));
}

/// <summary>A control that takes keys and typed text while it is selected.</summary>
internal interface IKeyTarget
{
    void TakeKeys(InputFrame frame);
}
