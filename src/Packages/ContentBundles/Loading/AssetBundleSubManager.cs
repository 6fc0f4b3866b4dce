namespace Solvane.Packages.ContentBundles;

/// <summary>Fetches the bundles of one kind, keeps them open while someone holds them, and loads from them.</summary>
public sealed class AssetBundleSubManager : CoreAssetBundleSubManager
{
    private readonly List<AssetBundleDownloader> downloaders = [];
    private readonly Dictionary<string, LoadedAssetBundle> opened = [];
    private readonly Dictionary<string, IReadOnlyList<string>> dependencies = [];
    private readonly Dictionary<string, long> headersRequiringDownload = [];
    private readonly HashSet<string> dropped = [];

    /// <summary>Bundles that are on their way, and how many will hold them.</summary>
    private readonly Dictionary<string, int> awaited = [];
    private QualityLevels qualities;

    [Wired] private AssetBundleType bundleType;

    public override AssetBundleType BundleType => bundleType;

    /// <summary>All bundles of this kind that the game wants.</summary>
    [Wired] public List<BundleNameInfo> AssetBundleNames { get; set; } = [];

    /// <summary>Null until it has come. It stays for the whole run.</summary>
    public BundleManifest? Manifest { get; private set; }

    public long BytesToDownload => headersRequiringDownload.Values.Sum();

    public bool IsAssetBundleDownloadRequired => WantedNames().SelectMany(WithDependencies).Any(IsMissing);

    public float Progress => State switch
    {
        SubManagerState.ManifestDownloading or SubManagerState.SizeManifestDownloading or SubManagerState.HeadersDownloading
            or SubManagerState.BundlesDownloading =>
            downloaders.Count == 0 ? 1 : downloaders.Average(one => one.Progress),
        SubManagerState.ManifestDownloadComplete or SubManagerState.HeadersDownloadComplete or SubManagerState.BundlesDownloadComplete
            or SubManagerState.AssetsUnpackingComplete => 1,
        _ => 0,
    };

    internal URLInfo Place { get; private set; } = null!;

    /// <summary>
    /// Those of the wanted bundles that could be had and hold pictures for windows, in their order. What is meant for the world may have the
    /// same names.
    /// </summary>
    public IEnumerable<Bundle> GetPictureBundles() => WantedNames().Where(one => one.Use != BundleUse.World).Select(one => GetLoadedAssetBundle(FullNameOf(one))).OfType<Bundle>();

    /// <summary>One of them; null when it could not be had.</summary>
    /// <param name="bundleName">Without the ending of its quality.</param>
    public Bundle? GetOpenBundle(string bundleName) =>
        WantedNames().FirstOrDefault(one => one.BundleName == bundleName) is { } wanted ? GetLoadedAssetBundle(FullNameOf(wanted)) : null;

    /// <summary>Begins anew, at the first address.</summary>
    public void LoadManifest(URLInfo place, QualityLevels newQualities)
    {
        qualities = newQualities;

        // Bundles lie beside the manifest that tells of them.
        if (Manifest == null)
            Place = place;
        Place.PreGenerate();
        LoadManifest();
    }

    /// <summary>Begins anew, at the next address.</summary>
    public void LoadManifestFromNextUrl()
    {
        Place.SelectNextBaseUrl();
        LoadManifest();
    }

    public void LoadSizeManifest() => SetStep(new LoadSizeManifestStep(this));

    public void LoadHeaders() => SetStep(new LoadHeadersStep(this));

    public void StartDownloadingAssetBundles() => SetStep(new LoadAssetBundlesStep(this));

    /// <summary>Ends what is under way. Open bundles stay.</summary>
    public void AbortDownloadAndOperations()
    {
        CurrentStep?.Abort();
        headersRequiringDownload.Clear();
        dropped.Clear();
        StopDownloads();
        ResetUnpackers();
        ResetState();
    }

    /// <summary>Whole files stay, the others are fetched anew.</summary>
    public void StopDownloads()
    {
        downloaders.ForEach(one => one.Abort());
        downloaders.Clear();
    }

    /// <param name="fullBundleName">With the ending of its quality.</param>
    /// <param name="assetName">Without an ending.</param>
    public LoadAssetOperation<T> LoadAssetAsync<T>(string fullBundleName, string assetName) where T : class
    {
        var operation = new LoadAssetOperation<T>();
        StartRoutine(operation.Run(this, fullBundleName, assetName));
        return operation;
    }

    /// <summary>Null unless the bundle and all that it needs are open.</summary>
    public Bundle? GetLoadedAssetBundle(string fullBundleName) =>
        opened.TryGetValue(fullBundleName, out LoadedAssetBundle? loaded)
        && dependencies.GetValueOrDefault(fullBundleName, []).All(opened.ContainsKey)
            ? loaded.Bundle
            : null;

    /// <summary>Lets go of a bundle. What was loaded from it stays usable.</summary>
    public void UnloadAssetBundle(string fullBundleName)
    {
        if (!Release(fullBundleName))
            return;
        dependencies.Remove(fullBundleName, out IReadOnlyList<string>? needed);
        foreach (string dependency in needed ?? [])
            Release(dependency);
    }

    /// <summary>Lets go of all bundles, whoever holds them.</summary>
    internal void UnloadAll()
    {
        foreach (LoadedAssetBundle loaded in opened.Values)
            loaded.Bundle.Close(keepLoaded: true);
        opened.Clear();
        dependencies.Clear();
    }

    internal bool IsDownloading(string fullBundleName) => downloaders.Exists(one => one.HasDownloadKey(fullBundleName));

    internal void SetManifest(BundleManifest manifest) => Manifest = manifest;

    internal void AddHeader(string fullBundleName, long length) => headersRequiringDownload[fullBundleName] = length;

    /// <summary>The bundles that this device takes, without those that could not be had.</summary>
    internal IEnumerable<BundleNameInfo> WantedNames() =>
        AssetBundleNames.Where(one => QualityOf(one) != AssetQuality.Worst && !dropped.Contains(FullNameOf(one)));

    internal void Drop(IEnumerable<DownloadingRequest> failed) => dropped.UnionWith(failed.Select(one => one.AssetBundleName));

    internal IEnumerable<string> WithDependencies(BundleNameInfo bundle)
    {
        string name = FullNameOf(bundle);
        return bundle.LoadDependencies && Manifest != null ? [name, .. Manifest.DependenciesOf(name)] : [name];
    }

    internal bool IsMissing(string fullBundleName) =>
        Manifest != null && !opened.ContainsKey(fullBundleName) && !BundleCache.Has(UrlOf(fullBundleName), Manifest.HashOf(fullBundleName));

    internal string UrlOf(string fullBundleName) => Place.CurrentBaseUrl + fullBundleName;

    /// <summary>Requests for all wanted bundles that are not open yet; the others are held once more.</summary>
    internal List<DownloadingRequest> HoldBundles()
    {
        awaited.Clear();
        foreach (BundleNameInfo bundle in WantedNames())
        {
            string name = FullNameOf(bundle);
            if (Hold(name) && bundle.LoadDependencies)
            {
                dependencies[name] = Manifest!.DependenciesOf(name);
                foreach (string dependency in dependencies[name])
                    Hold(dependency);
            }
        }

        return [.. awaited.Keys.Select(name => new AssetBundleDownloadingRequest(name, UrlOf(name), Manifest!))];

        bool Hold(string name)
        {
            if (opened.TryGetValue(name, out LoadedAssetBundle? loaded))
                loaded.References++;
            else
                awaited[name] = awaited.GetValueOrDefault(name) + 1;
            return loaded == null;
        }
    }

    internal void StartDownloader(
        IReadOnlyList<DownloadingRequest> requests, Action<DownloadingRequest> onComplete, Action<IReadOnlyList<DownloadingRequest>> onFinished)
    {
        var downloader = new AssetBundleDownloader(this, requests);
        downloaders.Add(downloader);
        downloader.DownloadComplete += onComplete;
        downloader.FinishedBundleDownloads += _ => downloaders.Remove(downloader);
        downloader.FinishedBundleDownloads += onFinished;
        downloader.Start();
    }

    internal void Keep(DownloadingRequest request)
    {
        AssetBundleUtils.LogDetail($"Completed AssetBundle download [assetBundleName={request.AssetBundleName}]");
        opened[request.AssetBundleName] = new LoadedAssetBundle(request.Bundle!, awaited[request.AssetBundleName]);
    }

    private void LoadManifest()
    {
        LogUtils.Log($"Loading AssetBundle manifest [manifestAssetBundleName={Place.GetCurrentManifestName()}, assetBundleType = {BundleType}]");
        AbortDownloadAndOperations();
        SetStep(new LoadManifestStep(this));
    }

    /// <summary>True when nobody holds it any more.</summary>
    private bool Release(string name)
    {
        if (!opened.TryGetValue(name, out LoadedAssetBundle? loaded) || --loaded.References > 0)
            return false;
        opened.Remove(name);
        loaded.Bundle.Close(keepLoaded: true);
        LogUtils.Log($"{name} has been unloaded successfully");
        return true;
    }

    private string FullNameOf(BundleNameInfo bundle) => AssetBundleUtils.GetFullBundleName(bundle.BundleName, QualityOf(bundle));

    private AssetQuality QualityOf(BundleNameInfo bundle) => bundle.Use switch
    {
        BundleUse.World => qualities.AssetQuality,
        BundleUse.Windows => qualities.GuiAssetQuality,
        _ => AssetQuality.None,
    };
}
