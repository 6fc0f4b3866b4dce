namespace Solvane.Engine;

/// <summary>Fades everything below it and lets it take touches or not.</summary>
public sealed class CanvasGroup : Component
{
    public CanvasGroup()
    {
        if (Transform is UIRect rect)
            rect.Group = this;
    }

    [Wired] public float Alpha { get; set; } = 1;

    [Wired] public bool Interactable { get; set; } = true;

    [Wired] public bool BlocksTouches { get; set; } = true;
}
