namespace Solvane.ClientCore.WorldMap;

/// <summary>A piece of terrain that can be shown at any place.</summary>
public class WorldMap3DTile : Component
{
    [Wired] public MeshRenderer MeshRenderer { get; set; } = null!;

    /// <summary>What taps hit; null where nothing is to be tapped.</summary>
    [Wired] public BoxCollider? Collider { get; set; }

    /// <summary>Which tile it shows.</summary>
    public RealmVectorStruct Position { get; set; }

    /// <summary>The kind of terrain that a template is for.</summary>
    public int TileId { get; set; } = -1;

    /// <summary>Looks like another tile.</summary>
    public void SetTile(WorldMap3DTile other) => SetTile(new TileTemplate(other, default));

    public virtual void SetTile(TileTemplate record)
    {
        (MeshRenderer.Mesh, MeshRenderer.SharedMaterials) = (record.template.MeshRenderer.Mesh, record.sharedMaterials);
        if (Collider == null)
            return;
        if (record.template.Collider is { } shape)
            (Collider.Centre, Collider.Size) = (shape.Centre, shape.Size);
        else if (MeshRenderer.Mesh is { } mesh)
            (Collider.Centre, Collider.Size) = ((mesh.Low + mesh.High) / 2, mesh.High - mesh.Low);
    }

    public void SetEmptyTile()
    {
        MeshRenderer.Mesh = null;
        Collider?.Size = Vector3.Zero;
    }

    public virtual void Show() => SetEnabled(true);

    public virtual void Hide() => SetEnabled(false);

    private void SetEnabled(bool isShown)
    {
        MeshRenderer.Enabled = isShown;
        Collider?.Enabled = isShown;
    }
}
