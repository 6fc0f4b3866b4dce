namespace Solvane.Widgets.Pictures;

/// <summary>Materials that are shown together, and their textures from downloaded bundles.</summary>
public sealed class AssetBundleMaterialSet : DataAsset
{
    private readonly List<(Bundle Bundle, Texture Texture)> loaded = [];

    [Wired] private List<TextureSwapMaterial> swapMaterials = [];

    /// <summary>Loads over some frames. A material whose texture cannot be had stays as it is.</summary>
    /// <param name="findBundle">Finds an open bundle by its name without the ending of a quality.</param>
    public IEnumerator<Wait> LoadTextures(Func<string, Bundle?> findBundle)
    {
        foreach (TextureSwapMaterial swap in swapMaterials)
        {
            // Weak devices do without the bundle.
            if (findBundle(swap.BundleName) is not { } bundle)
                continue;
            LoadOperation<Texture> load = bundle.LoadAsync<Texture>(swap.TextureName);
            yield return Wait.For(load);
            if (load.Result is { } texture)
            {
                loaded.Add((bundle, texture));
                swap.SetMaterialTexture(texture);
            }
            else
                LogUtils.LogError(
                    $"Failed to load texture from Asset Bundle [set={Name}, material={swap.TargetMaterial.Name}, textureName={swap.TextureName}]");
        }

        DelayedCleanup.TryCleanup(EngineUtils.DelayedCleanupCondition);
    }

    /// <summary>Gives the materials their own textures again, and the memory of the others back.</summary>
    public void RevertTextures()
    {
        swapMaterials.ForEach(swap => swap.SetDefaultMaterialTexture());
        loaded.ForEach(one => one.Bundle.Release(one.Texture));
        loaded.Clear();
        DelayedCleanup.TryCleanup(EngineUtils.DelayedCleanupCondition);
    }
}
