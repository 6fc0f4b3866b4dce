namespace Solvane.Engine;

public sealed class BoxCollider : Collider
{
    [Wired] public Vector3 Centre { get; set; }

    [Wired] public Vector3 Size { get; set; } = Vector3.One;
}
