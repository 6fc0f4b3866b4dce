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
            downloaders.Count == 0 ? 1 : downloaders.Average(downloader => downloader.Progress),
        SubManagerState.ManifestDownloadComplete or SubManagerState.HeadersDownloadComplete or SubManagerState.BundlesDownloadComplete
            or SubManagerState.AssetsUnpackingComplete => 1,
        _ => 0,
    };

    /// <summary>Leads nowhere before the start.</summary>
    internal URLInfo Place { get; private set; } = new("", "", AssetBundleType.Static, [], []);

    /// <summary>
    /// Those of the wanted bundles that could be had and hold pictures for windows, in their order. What is meant for the
    /// world may have the same names.
    /// </summary>
    public IEnumerable<Bundle> GetPictureBundles() =>
        WantedNames().Where(one => one.Use != BundleUse.World).Select(one => GetLoadedAssetBundle(FullNameOf(one))).OfType<Bundle>();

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
        awaited.Clear();
        downloaders.ForEach(downloader => downloader.Abort());
        downloaders.Clear();
    }

    /// <summary>
    /// Loads from a bundle, which is opened if it is not. Each load holds the bundle once, until
    /// <see cref="UnloadAssetBundle"/> lets go of it.
    /// </summary>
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
        if (!Release(fullBundleName) && opened.ContainsKey(fullBundleName))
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

    internal bool IsDownloading(string fullBundleName) => downloaders.Exists(downloader => downloader.HasDownloadKey(fullBundleName));

    /// <summary>The list of bundles. At the start it is not fetched when nothing of it is wanted then.</summary>
    internal void FetchManifest(Action<IReadOnlyList<DownloadingRequest>> onFinished)
    {
        string name = Place.GetCurrentManifestName() ?? "";
        StartDownloader([new ManifestDownloadingRequest(name, UrlOf(name))], ReadManifest, onFinished);
    }

    internal void AddHeader(string fullBundleName, long length) => headersRequiringDownload[fullBundleName] = length;

    /// <summary>The bundles that this device takes, without those that could not be had.</summary>
    internal IEnumerable<BundleNameInfo> WantedNames() =>
        AssetBundleNames.Where(bundle => QualityOf(bundle) != AssetQuality.Worst && !dropped.Contains(FullNameOf(bundle)));

    internal void Drop(IEnumerable<DownloadingRequest> failed) => dropped.UnionWith(failed.Select(download => download.AssetBundleName));

    internal IEnumerable<string> WithDependencies(BundleNameInfo bundle)
    {
        string name = FullNameOf(bundle);
        return bundle.LoadDependencies && Manifest != null ? [name, .. Manifest.DependenciesOf(name)] : [name];
    }

    internal bool IsMissing(string fullBundleName) =>
        Manifest != null && !opened.ContainsKey(fullBundleName) && !BundleCache.Has(UrlOf(fullBundleName), Manifest.HashOf(fullBundleName))
        && !PackagedBundles.Has(Place, fullBundleName, Manifest.HashOf(fullBundleName));

    internal string UrlOf(string fullBundleName) => Place.CurrentBaseUrl + fullBundleName;

    /// <summary>Requests for all wanted bundles that are not open yet; the others are held once more.</summary>
    internal List<DownloadingRequest> HoldBundles()
    {
        awaited.Clear();
        return [.. WantedNames().SelectMany(bundle => HoldBundle(FullNameOf(bundle), bundle.LoadDependencies))];
    }

    /// <summary>Holds a bundle once, which is open at the end if it can be had.</summary>
    internal IEnumerator<Wait> Open(string fullBundleName)
    {
        // A player without downloads gets none now, either.
        bool mayDownload = State != SubManagerState.Skipped;
        if (Manifest == null && mayDownload && Place.CurrentBaseUrl != null)
        {
            if (!IsDownloading(Place.GetCurrentManifestName()!))
                FetchManifest(_ => { });
            while (IsDownloading(Place.GetCurrentManifestName()!))
                yield return Wait.Frame;
        }

        if (Manifest == null || (!mayDownload && Manifest.DependenciesOf(fullBundleName).Append(fullBundleName).Any(IsMissing)))
            yield break;
        List<DownloadingRequest> requests = [.. HoldBundle(fullBundleName, loadDependencies: true)];
        if (requests.Count > 0)
            StartDownloader(requests, Keep, _ => { });
        while (dependencies.GetValueOrDefault(fullBundleName, []).Append(fullBundleName).Any(IsDownloading))
            yield return Wait.Frame;
    }

    internal void StartDownloader(
        IReadOnlyList<DownloadingRequest> requests, Action<DownloadingRequest> onComplete,
        Action<IReadOnlyList<DownloadingRequest>> onFinished)
    {
        var downloader = new AssetBundleDownloader(this, requests);
        downloaders.Add(downloader);
        downloader.DownloadComplete += onComplete;
        downloader.FinishedBundleDownloads += failed =>
        {
            downloaders.Remove(downloader);
            foreach (DownloadingRequest one in failed)
                awaited.Remove(one.AssetBundleName);
        };
        downloader.FinishedBundleDownloads += onFinished;
        downloader.Start();
    }

    internal void Keep(DownloadingRequest request)
    {
        AssetBundleUtils.LogDetail($"Completed AssetBundle download [assetBundleName={request.AssetBundleName}]");
        awaited.Remove(request.AssetBundleName, out int references);
        opened[request.AssetBundleName] = new LoadedAssetBundle(request.Bundle!, references);
    }

    private void ReadManifest(DownloadingRequest request)
    {
        Manifest = request.Bundle!.Load<BundleManifest>(BundleFiles.ManifestAsset);
        request.Bundle.Close(keepLoaded: true);
        if (Manifest == null)
            LogUtils.LogError("Cannot set Manifest as it hasn't loaded");
    }

    /// <returns>Requests for what is neither open nor on its way.</returns>
    private IEnumerable<DownloadingRequest> HoldBundle(string name, bool loadDependencies)
    {
        bool isNew = !opened.ContainsKey(name) && !awaited.ContainsKey(name);
        if (isNew && loadDependencies)
            dependencies[name] = Manifest!.DependenciesOf(name);
        string[] held = isNew ? [name, .. dependencies.GetValueOrDefault(name, [])] : [name];
        foreach (string one in held)
        {
            if (opened.TryGetValue(one, out LoadedAssetBundle? loaded))
                loaded.References++;
            else if (awaited.TryAdd(one, 1))
                yield return new AssetBundleDownloadingRequest(one, UrlOf(one),
                    Manifest!, PackagedBundles.Read(Place, one, Manifest!.HashOf(one)));
            else
                awaited[one]++;
        }
    }

    private void LoadManifest()
    {
        LogUtils.Log(
            $"Loading AssetBundle manifest [manifestAssetBundleName={Place.GetCurrentManifestName()}, assetBundleType = {BundleType}]");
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
