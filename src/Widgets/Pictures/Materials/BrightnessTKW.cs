namespace Solvane.Widgets.Pictures;

/// <summary>Makes its camera's picture brighter or darker.</summary>
public sealed class BrightnessTKW : ImageEffect
{
    private const float Natural = 1;

    private readonly Material material = new(Shader.Find("Brightness")!);
    private float brightness = Natural;

    public BrightnessTKW() => Enabled = false;

    /// <summary>1 leaves the picture as it is, and costs no pass over it.</summary>
    [Wired]
    public float Brightness
    {
        get => brightness;
        set => (brightness, Enabled) = (value, value != Natural);
    }

    protected override void Apply(Texture source, RenderTarget target)
    {
        material.SetFloat("_Bri", Brightness);
        target.Fill(source, material);
    }
}
