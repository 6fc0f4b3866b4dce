namespace Solvane.Engine;

/// <summary>Moves a content larger than itself by drag, wheel and scrollbars.</summary>
public class ScrollView : Component
{
    [Wired] public UIRect Content { get; set; } = null!;

    [Wired] public bool Horizontal { get; set; } = true;

    [Wired] public bool Vertical { get; set; } = true;

    /// <summary>From 0 (left, bottom) to 1 (right, top).</summary>
    public Vector2 NormalizedPosition { get; set; }

    public Vector2 Velocity { get; set; }

    [Wired("onChanged")] public Signal<Vector2> Changed { get; } = new();
}
