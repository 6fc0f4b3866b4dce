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
            last.CallDeselected();
        // A handler of the last one may have selected another.
        if (ReferenceEquals(Current, next))
            next?.CallSelected();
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
        else if (Current is IKeyTarget target)
            target.TakeKeys(frame);
        else if (Input.Down("Submit"))
            Current.CallSubmitted();
    }

    public static void Reset() => Current = null;
}

/// <summary>A control that takes keys and typed text while it is selected.</summary>
internal interface IKeyTarget
{
    void TakeKeys(InputFrame frame);
}
