namespace Solvane.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Still,
    Ended,
    Cancelled,
}

/// <summary>A finger or the held left mouse button.</summary>
/// <param name="Position">In pixels from the lower left.</param>
/// <param name="Delta">Pixels since the last frame.</param>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta);
