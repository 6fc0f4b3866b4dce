namespace Solvane.Game.Pictures;

/// <summary>Makes its camera's picture brighter or darker.</summary>
public sealed class BrightnessTKW : ImageEffect
{
    private readonly Material material = new(Shader.Find("Brightness")!);

    /// <summary>1 leaves the picture as it is.</summary>
    [Wired] public float Brightness { get; set; } = 1;

    protected override void Apply(Texture source, RenderTarget target)
    {
        material.SetFloat("_Bri", Brightness);
        target.Fill(source, material);
    }
}
