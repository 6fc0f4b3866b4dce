namespace Solvane.Engine;

public enum PointerButton
{
    Left,
    Right,
    Middle,
}

/// <summary>What the pointer did, as the UI's components learn it.</summary>
public sealed class PointerEvent
{
    /// <summary>In pixels from the lower left.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    public PointerButton Button { get; internal set; }

    /// <summary>Notches, for wheel events.</summary>
    public Vector2 Wheel { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>
    /// The press is a drag from its first pixel on. Set by <see cref="IPotentialDrag"/> where it can't be meant as a click.
    /// </summary>
    public bool DragsAtOnce { get; set; }

    /// <summary>The object under the pointer.</summary>
    public SceneObject? Hit { get; internal set; }

    /// <summary>The object that was pressed.</summary>
    public SceneObject? Pressed { get; internal set; }
}
