namespace Solvane.Packages.ContentBundles;

/// <summary>Loads from a bundle, once that is open. Without the bundle it ends with nothing.</summary>
public sealed class LoadAssetOperation<T> : IOperation
    where T : class
{
    public bool IsDone { get; private set; }

    public float Progress => IsDone ? 1 : 0;

    /// <summary>What was asked for, if it is there.</summary>
    public T? Asset { get; private set; }

    /// <param name="bundles">Has the bundle, or fetches it right now.</param>
    /// <param name="bundleName">With the ending of its quality.</param>
    /// <param name="assetName">Without an ending.</param>
    internal IEnumerator<Wait> Run(AssetBundleSubManager bundles, string bundleName, string assetName)
    {
        while (bundles.GetLoadedAssetBundle(bundleName) == null && bundles.IsDownloading(bundleName))
            yield return Wait.Frame;

        if (bundles.GetLoadedAssetBundle(bundleName) is not { } bundle)
            LogUtils.LogWarning($"A bundle that is not open has no assets to load [assetBundleName={bundleName}, assetName={assetName}]");
        else if (!bundle.Contains(assetName))
            LogUtils.LogError($"Bundle does not contain asset [assetBundleName={bundleName}, assetName={assetName}]\n{string.Join('\n', bundle.Names)}");
        else
        {
            LoadOperation<T> load = bundle.LoadAsync<T>(assetName);
            yield return Wait.For(load);
            Asset = load.Result;
        }

        IsDone = true;
    }
}
