namespace Solvane.Engine;

/// <summary>A direction of a rectangle.</summary>
public enum Axis
{
    Horizontal = 0,
    Vertical = 1,
}
