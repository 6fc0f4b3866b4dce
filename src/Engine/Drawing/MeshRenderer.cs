namespace Solvane.Engine;

/// <summary>Draws a mesh in the world.</summary>
public sealed class MeshRenderer : Renderer
{
    [Wired] public Mesh? Mesh { get; set; }

    /// <summary>Its parts hide each other by depth; other things are drawn from far to near.</summary>
    [Wired] public bool Relief { get; set; }
}
