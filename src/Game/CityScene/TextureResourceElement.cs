namespace Solvane.Game.CityScene;

/// <summary>Changes the textures of a mesh for larger ones and back.</summary>
public sealed class TextureResourceElement : Component
{
    [Wired] private MeshRenderer meshRenderer = null!;

    /// <summary>The usual textures, one for each material. The larger ones have "High" at the end of their names.</summary>
    [Wired] private string[] textureNames = [];

    public void LoadTextures(bool high)
    {
        for (int i = 0; i < textureNames.Length; i++)
        {
            if (Resources.Load<Texture>(textureNames[i] + (high ? CityBackgroundLoader.HighQuality : "")) is not { } texture)
                continue;
            Material material = meshRenderer.Materials[i];
            Texture? replaced = material.GetTexture(Material.MainTexture);
            material.SetTexture(Material.MainTexture, texture);
            if (replaced != null && replaced != texture)
                Resources.Release(replaced);
        }
    }
}
