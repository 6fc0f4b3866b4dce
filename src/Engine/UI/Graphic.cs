namespace Solvane.Engine;

/// <summary>Something a canvas draws.</summary>
public abstract class Graphic : Component
{
    [Wired] public Colour Colour { get; set; } = Colour.White;

    [Wired] public virtual bool CatchesTouches { get; set; } = true;

    /// <summary>Null draws with the plain look.</summary>
    [Wired] public Material? Material { get; set; }

    /// <summary>A copy of the material for this graphic alone, made when first asked for.</summary>
    public Material OwnMaterial() => Material ??= new Material(Shader.Standard);
}
