namespace Solvane.Widgets.Pictures;

/// <summary>Gives materials that are always needed the textures that were downloaded for them.</summary>
public sealed class AssetBundleMaterialTextureUnpacker(AssetBundleMaterialSet materials) : AssetBundleUnpacker
{
    protected override IEnumerator<Wait> Unpack(AssetBundleSubManager bundles)
    {
        materials.RevertTextures();
        return materials.LoadTextures(bundles.GetOpenBundle);
    }
}
