namespace Solvane.Engine;

/// <summary>Draws triangles that it builds itself.</summary>
public abstract class MeshGraphic : Graphic
{
    /// <summary>Has the triangles built again before the next drawing.</summary>
    public void MarkChanged()
    {
    }

    protected abstract void Build(VertexBuilder into);
}
