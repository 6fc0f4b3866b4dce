namespace Solvane.Widgets.Pictures;

/// <summary>A texture of a downloaded bundle that a material takes in place of its own.</summary>
public sealed class TextureSwapMaterial
{
    private Texture? defaultTexture;
    private bool isSwapped;

    /// <summary>Without the ending of a quality.</summary>
    [Wired] public string BundleName { get; set; } = "";

    /// <summary>What the texture is called in the bundle.</summary>
    [Wired] public string TextureName { get; set; } = "";

    [Wired] public Material TargetMaterial { get; set; } = null!;

    /// <summary>The setting of the material's shader.</summary>
    [Wired] public string ParameterName { get; set; } = Material.MainTexture;

    public void SetMaterialTexture(Texture texture)
    {
        if (!isSwapped)
            defaultTexture = TargetMaterial.GetTexture(ParameterName);
        isSwapped = true;
        TargetMaterial.SetTexture(ParameterName, texture);
    }

    public void SetDefaultMaterialTexture()
    {
        if (isSwapped)
            TargetMaterial.SetTexture(ParameterName, defaultTexture);
        isSwapped = false;
    }
}
