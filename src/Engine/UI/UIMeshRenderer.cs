namespace Solvane.Engine;

/// <summary>Shows a mesh flat on a canvas, between its neighbours and within their masks. Height is left out.</summary>
public sealed class UIMeshRenderer : MeshGraphic
{
    private Mesh? mesh;

    /// <summary>Nothing is shown without one. Set it again when its corners have moved.</summary>
    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            MarkChanged();
        }
    }

    /// <summary>Units of the canvas for one of the mesh.</summary>
    [Wired] public float Scale { get; set; } = 1;

    protected override void Build(VertexBuilder into)
    {
        if (mesh == null)
            return;
        foreach (var corner in mesh.Corners)
            into.Add(new Vector2(corner.Position.X, corner.Position.Y) * Scale, corner.Texture, Colour.FromBytes(corner.Colour));
        for (var part = 0; part < mesh.PartCount; part++)
        {
            var triangles = mesh.Triangles(part);
            for (var i = 0; i + 2 < triangles.Length; i += 3)
                into.AddTriangle(triangles[i], triangles[i + 1], triangles[i + 2]);
        }
    }
}
