namespace Solvane.Widgets.Pictures;

/// <summary>Darkens the edges of its camera's picture.</summary>
public sealed class VignetteTKW : ImageEffect
{
    private const float Strongest = 6;

    private readonly Material material = new(Shader.Find("Vignette")!);

    /// <summary>0 leaves the picture as it is.</summary>
    [Wired] public float VignettePower { get; set => field = Math.Clamp(value, 0, Strongest); } = 5;

    /// <summary>The share of the way to the corners that is darkened.</summary>
    [Wired] public float VignetteRolloff { get; set; } = 0.6f;

    /// <summary>What the edges are drawn towards.</summary>
    [Wired] public Colour Colour { get; set; } = Colour.Black;

    protected override void Apply(Texture source, RenderTarget target)
    {
        material.SetFloat("_VignettePower", VignettePower);
        material.SetFloat("_VignetteRolloff", VignetteRolloff);
        material.SetColour("_Color", Colour);
        target.Fill(source, material);
    }
}
