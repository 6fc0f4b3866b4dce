namespace Solvane.Packages.ContentBundles;

/// <summary>Loads from a bundle, once that is open. When the bundle cannot be had it ends with nothing.</summary>
public sealed class LoadAssetOperation<T> : IOperation
    where T : class
{
    public bool IsDone { get; private set; }

    public float Progress => IsDone ? 1 : 0;

    /// <summary>What was asked for, if it is there.</summary>
    public T? Asset { get; private set; }

    /// <param name="bundles">Have the bundle, or can get it.</param>
    /// <param name="bundleName">With the ending of its quality.</param>
    /// <param name="assetName">Without an ending.</param>
    internal IEnumerator<Wait> Run(AssetBundleSubManager bundles, string bundleName, string assetName)
    {
        yield return Wait.For(bundles.StartRoutine(bundles.Open(bundleName)));

        if (bundles.GetLoadedAssetBundle(bundleName) is not { } bundle)
            LogUtils.LogWarning($"A bundle that is not open has no assets to load [assetBundleName={bundleName}, assetName={assetName}]");
        else if (!bundle.Contains(assetName))
            LogUtils.LogError(
                $"Bundle does not contain asset [assetBundleName={bundleName}, assetName={assetName}]\n{string.Join('\n', bundle.Names)}");
        else
        {
            LoadOperation<T> load = bundle.LoadAsync<T>(assetName);
            yield return Wait.For(load);
            Asset = load.Result;
        }

        IsDone = true;
    }
}
