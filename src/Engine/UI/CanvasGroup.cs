/*
 * Holds values that the walk over a canvas reads through the UIRect, so Alpha and BlocksTouches
 * need no notice, while setting Interactable makes controls show their state at once.
 */
namespace Solvane.Engine;

/// <summary>Fades everything below it and lets it take touches or not.</summary>
public sealed class CanvasGroup : Component
{
    /// <summary>
    /// Shared by all groups and emptied after use, so that it keeps no controls alive.
    /// </summary>
    private static readonly List<Selectable> controls = [];
    [Wired("interactable")] private bool interactable = true;

    public CanvasGroup()
    {
        if (Transform is UIRect rect)
            rect.Group = this;
    }

    [Wired] public float Alpha { get; set; } = 1;

    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            Object.GetAll(controls);
            foreach (var control in controls)
                control.ShowState();
            controls.Clear();
        }
    }

    [Wired] public bool BlocksTouches { get; set; } = true;
}
