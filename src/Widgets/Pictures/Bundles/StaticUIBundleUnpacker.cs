namespace Solvane.Widgets.Pictures;

/// <summary>Puts the pictures of all downloaded bundles into the game.</summary>
public sealed class StaticUIBundleUnpacker(AssetBundleManager manager, AssetBundleResourceManager resourceManager) : AssetBundleUnpacker
{
    protected override IEnumerator<Wait> Unpack(AssetBundleSubManager bundles)
    {
        resourceManager.ImportItineraries(manager.GetPictureBundles(), manager.GetLoadedAssetBundle);
        DelayedCleanup.TryCleanup(EngineUtils.DelayedCleanupCondition);
        yield break;
    }
}
