namespace Solvane.Game.Pictures;

/// <summary>Puts the pictures of downloaded bundles into the game.</summary>
public sealed class StaticUIBundleUnpacker(AssetBundleResourceManager resourceManager) : AssetBundleUnpacker
{
    protected override IEnumerator<Wait> Unpack(AssetBundleSubManager bundles)
    {
        resourceManager.ImportItineraries(bundles.GetOpenBundles(), bundles.GetLoadedAssetBundle);
        yield break;
    }
}
