namespace Solvane.Engine;

/// <summary>Something that cameras draw.</summary>
public abstract class Renderer : Component, IWorldDrawing
{
    private Material[] shared = [];
    private Material[]? own;

    /// <summary>Materials as the content gives them, used by many. A place without one draws nothing.</summary>
    [Wired] public Material[] SharedMaterials
    {
        get => shared;
        set => (shared, own) = (value, null);
    }

    /// <summary>Copies for this renderer alone, made when first asked for.</summary>
    public Material[] Materials
    {
        get => own ??= [.. shared.Select(m => m?.Copy()!)];
        set => own = value;
    }

    [Wired] public int SortingLayer { get; set; }

    [Wired] public int Order { get; set; }

    Component IWorldDrawing.Component => this;

    void IWorldDrawing.Draw(WorldView view) => Draw(view);

    internal abstract void Draw(WorldView view);

    // On a canvas the turn comes by the place in the tree, as for graphics.
    protected override void HandleEnabled()
    {
        if (UIRect != null && Object.GetInParents<Canvas>() != null)
            UIRect.Renderer = this;
        else
            WorldOrder.Add(this);
    }

    protected override void HandleDisabled()
    {
        if (UIRect?.Renderer == this)
            UIRect.Renderer = null;
        else
            WorldOrder.Remove(this);
    }

    internal Material? MaterialOf(int part)
    {
        var materials = own ?? shared;
        return part < materials.Length ? materials[part] : null;
    }
}
