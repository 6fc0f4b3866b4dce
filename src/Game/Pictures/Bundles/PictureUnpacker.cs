namespace Solvane.Game.Pictures;

/// <summary>Puts the pictures of downloaded bundles into the game.</summary>
public sealed class PictureUnpacker(AssetBundleResourceManager pictures) : AssetBundleUnpacker
{
    protected override IEnumerator<Wait> Unpack(AssetBundleSubManager bundles)
    {
        pictures.Forget();
        foreach (Bundle bundle in bundles.GetOpenBundles())
        {
            pictures.ImportItinerary(bundle);
            yield return Wait.Frame;
        }
    }
}
