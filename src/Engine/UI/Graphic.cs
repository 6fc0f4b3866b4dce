namespace Solvane.Engine;

/// <summary>Something a canvas draws.</summary>
public abstract class Graphic : Component
{
    private bool ownsMaterial;
    private Material? material;

    protected Graphic()
    {
        if (Transform is UIRect rect)
            rect.Graphic = this;
    }

    [Wired] public Colour Colour { get; set; } = Colour.White;

    [Wired] public virtual bool CatchesTouches { get; set; } = true;

    /// <summary>Null draws with the plain look.</summary>
    [Wired] public Material? Material
    {
        get => material;
        set => (material, ownsMaterial) = (value, false);
    }

    /// <summary>What the control that this graphic belongs to adds to its colour.</summary>
    internal Colour Tint { get; set; } = Colour.White;

    /// <summary>Stands in for the colour while the control around a text is switched off.</summary>
    internal Colour? StateColour { get; set; }

    internal Colour ShownColour => StateColour ?? Colour;

    /// <summary>A copy of the material for this graphic alone, made when first asked for.</summary>
    public Material OwnMaterial()
    {
        if (!ownsMaterial)
            (material, ownsMaterial) = (material?.Copy() ?? new Material(Shader.Standard), true);
        return material!;
    }

    /// <summary>Draws itself in its rectangle.</summary>
    internal abstract void Paint(CanvasPainter painter, in ShownGraphic place);
}
