namespace Solvane.Widgets.Pictures;

/// <summary>Content of one kind in a bundle that is opened only for those who ask. What they got is kept for a while, for others.</summary>
/// <typeparam name="T">As <see cref="Bundle.Load{T}"/> takes it.</typeparam>
public class AssetBundleMap<T>
    where T : class
{
    private readonly Dictionary<string, T> cachedAssets = [];

    [Wired] private string assetBundleName = "";

    /// <summary>In seconds.</summary>
    [Wired] private float cacheTimeoutSeconds = 30;

    /// <summary>What the map itself is called.</summary>
    [Wired] public string ResourceName { get; set; } = "";

    /// <param name="assetName">Without an ending.</param>
    /// <param name="callback">Gets name and asset, at once or when the bundle has come; not called when there is none.</param>
    /// <returns>Null when it is not known yet.</returns>
    public T? GetAsset(string assetName, Action<string, T> callback)
    {
        if (string.IsNullOrEmpty(assetName))
            throw new ArgumentException("Must pass an assetName that is not null and is non-empty");
        if (cachedAssets.TryGetValue(assetName, out T? kept))
            callback(assetName, kept);
        else
            Routiner.Start(Load(assetName, callback));
        return kept;
    }

    private IEnumerator<Wait> Load(string assetName, Action<string, T> callback)
    {
        LogUtils.Log($"AssetBundleMap.DoLoad() [assetName={assetName}]");
        if (AssetBundleManager.Instance?.GetSubManagerOfType(AssetBundleType.Dynamic) is not { } bundles)
            yield break;
        LoadAssetOperation<T> load = bundles.LoadAssetAsync<T>(assetBundleName, assetName);
        yield return Wait.For(load);
        if (load.Asset is { } asset)
        {
            cachedAssets[assetName] = asset;
            Guarded.Run(() => callback(assetName, asset));
        }
        else
        {
            LogUtils.LogError($"Could not find {typeof(T).Name} [{assetName}] in Asset Bundle");
        }

        yield return Wait.Seconds(cacheTimeoutSeconds);
        cachedAssets.Remove(assetName);
        bundles.UnloadAssetBundle(assetBundleName);
        DelayedCleanup.TryCleanup(EngineUtils.DelayedCleanupCondition);
    }
}
