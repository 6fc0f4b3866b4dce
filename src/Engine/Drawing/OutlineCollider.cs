namespace Solvane.Engine;

/// <summary>A flat shape with any outline, in the object's x and y.</summary>
public sealed class OutlineCollider : Collider
{
    [Wired] public Vector2[] Points { get; set; } = [];
}
