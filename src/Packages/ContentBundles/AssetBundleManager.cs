namespace Solvane.Packages.ContentBundles;

public enum AssetErrorCode
{
    NoError = 0,
    ManifestDownloadFailed = 1,
    SizeManifestDownloadFailed = 2,
    HeaderDownloadFailed = 3,
    BundleDownloadFailed = 4,
}

/// <summary>
/// Brings the content bundles up to date while the game starts: settings, manifests, sizes, the player's consent, bundles, unpacking.
/// Each of these goes through the kinds of bundles one by one. Later the game loads from the bundles through it.
/// </summary>
public sealed class AssetBundleManager : Component, IAssetBundleManager
{
    private static readonly SingleComponent<AssetBundleManager> single = new();
    private static readonly WhenReady<AssetBundleManager> ready = new();

    private AssetBundleSubManager[] subManagers = [];
    private int currentSubManagerIndex;
    private QualityLevels? chosenQualities;

    public event Action<IAssetBundleManager, DownloadPermission>? ReceivedDownloadPermission;

    public event Action<IAssetBundleManager, ManagerState>? CompletedState;

    /// <summary>
    /// Something could not be fetched. Who listens must start the manifests anew or skip; when nobody does,
    /// the game goes on without bundles.
    /// </summary>
    public event Action<AssetBundleManager, AssetBundleType, AssetErrorCode>? DownloadingFailed;

    /// <summary>All bundles were too old. Their files are gone, so nothing of them can be shown any more.</summary>
    public event Action? CacheCleared;

    /// <summary>The player must be asked about a download, and the answer given here. When nobody can ask, nothing is downloaded.</summary>
    public event Action<AssetBundleManager>? ConsentNeeded;

    public static AssetBundleManager? Instance => single.Instance;

    public ManagerState State { get; private set; }

    /// <summary>Which variants of the bundles are taken.</summary>
    public QualityLevels Qualities { get; private set; }

    public DownloadPermission DownloadPermission { get; private set; }

    public long TotalBytesToDownload => subManagers.Sum(manager => manager.BytesToDownload);

    public bool IsAssetBundleDownloadRequired => subManagers.Any(manager => manager.IsAssetBundleDownloadRequired);

    /// <summary>Null when the player leaves it to the device.</summary>
    private static QualityLevels? WantedQualities =>
        (AssetQuality)StoredSettings.PictureQuality.Value is var wanted and (AssetQuality.Low or AssetQuality.Medium or AssetQuality.High)
            ? new QualityLevels(wanted, wanted)
            : null;

    /// <summary>Where everything for this client's servers lies.</summary>
    private static (string Url, string Environment) Root
    {
        get
        {
            IServerEnvironment servers = GameInformation.Get()!.GetServerEnvironment();
            return (servers.GetNetworkDestination() + "/bundles", servers.GetAssetBundleExtension());
        }
    }

    /// <summary>Calls at once when there is a manager, else as soon as there is.</summary>
    public static void OnAssetBundleManagerInit(Action<AssetBundleManager> callback) => ready.Run(callback);

    public static void AddAssetBundleUnpacker(AssetBundleType type, IAssetBundleUnpacker unpacker) =>
        OnAssetBundleManagerInit(manager => manager.GetSubManagerOfType(type)?.AddAssetBundleUnpacker(unpacker));

    public AssetBundleSubManager? GetSubManagerOfType(AssetBundleType type) => Array.Find(subManagers, one => one.BundleType == type);

    /// <summary>The wanted bundles with pictures for windows that could be had, those of the first kind first.</summary>
    public IEnumerable<Bundle> GetPictureBundles() => subManagers.SelectMany(manager => manager.GetPictureBundles());

    /// <param name="fullBundleName">With the ending of its quality.</param>
    /// <returns>Null unless the bundle and all that it needs are open.</returns>
    public Bundle? GetLoadedAssetBundle(string fullBundleName) =>
        subManagers.Select(manager => manager.GetLoadedAssetBundle(fullBundleName)).FirstOrDefault(bundle => bundle != null);

    public bool CheckStateComplete(ManagerState state) => Array.TrueForAll(subManagers, manager => manager.IsStateComplete(state));

    public bool CheckStateSucceeded(ManagerState state) => Array.TrueForAll(subManagers, manager => manager.IsStateSuccessful(state));

    /// <summary>The loading that waits for this begins the download. In the running game none does, and it begins here.</summary>
    public void GrantDownloadPermission()
    {
        bool isAwaited = ReceivedDownloadPermission != null;
        Answer(DownloadPermission.Granted);
        if (!isAwaited)
            StartState(ManagerState.BundleDownload);
    }

    public void DenyDownloadPermission() => Answer(DownloadPermission.Denied);

    /// <summary>Leaves out the rest. The game can be played with what came with it.</summary>
    public void GoOnWithout()
    {
        ManagerState left = State;
        StartState(ManagerState.Skipped);
        if (left < ManagerState.BundleDownload)
            DenyDownloadPermission();
        else
            CompletedState?.Invoke(this, left);
    }

    /// <summary>
    /// Takes other variants than this device would by itself, from now until the program ends; <see cref="AssetQuality.None"/> goes
    /// back to what the player has set.
    /// </summary>
    public void ChooseQuality(AssetQuality quality)
    {
        chosenQualities = quality == AssetQuality.None ? null : new QualityLevels(quality, quality);
        Array.ForEach(subManagers, manager => manager.UnloadAll());
        StartState(ManagerState.ManifestDownload);
    }

    public void StartState(ManagerState state)
    {
        LogUtils.Log($"AssetBundleManager set state [state={state}]");
        State = state;

        // The same state may be entered again while it is under way, as when the game is loaded anew.
        Array.ForEach(subManagers, manager => manager.StopDownloads());
        switch (state)
        {
            case ManagerState.SettingsOverrideDownload:
                LoadSettings();
                break;
            case ManagerState.ManifestDownload:
                Qualities = chosenQualities ?? WantedQualities ?? DeviceSpecUtils.GetQualityLevel();
                Work(0);
                break;
            case ManagerState.SizeManifestDownload or ManagerState.HeaderDownload
                or ManagerState.BundleDownload or ManagerState.AssetUnpacking:
                Work(0);
                break;
            case ManagerState.Skipped:
                foreach (AssetBundleSubManager one in subManagers)
                {
                    one.AbortDownloadAndOperations();
                    one.SetSkipped();
                }

                break;
        }
    }

    protected override void HandleCreated()
    {
        if (!single.Take(this, keepAcrossScenes: true))
            return;
        var found = new List<AssetBundleSubManager>();
        Object.GetAll(found, inactive: true);
        subManagers = [.. found.OrderBy(manager => manager.BundleType)];
        foreach (AssetBundleSubManager one in subManagers)
            one.StateUpdate += OnSubManagerStateUpdate;
        GameClient.OnManagerInit(manager =>
        {
            if (IsDestroyed)
                return;
            manager.SetAssetBundleManager(this);
            ready.Set(this);
        });
    }

    protected override void HandleDestroyed()
    {
        if (Instance != null && Instance != this)
            return;
        ready.Clear();
    }

    private void LoadSettings()
    {
        (string url, string environment) = Root;
        var request = new FileRequest(BundleFiles.SettingsOverride, URLInfo.EnvironmentUrl(url, environment) + BundleFiles.SettingsOverride)
        {
            MaxRetryAttempts = 1,
        };
        var downloader = new AssetBundleDownloader(this, [request], logFailuresAsErrors: false);
        downloader.FinishedBundleDownloads += failed =>
        {
            if (State != ManagerState.SettingsOverrideDownload)
                return;
            if (failed.Count == 0
                && BundleFiles.ReadSettings(request.Text, out string required)
                && AssetBundleUtils.ShouldClearCache(required, AssetBundleUtils.LastDownloadedStatic))
            {
                Array.ForEach(subManagers, manager => manager.UnloadAll());
                AssetBundleUtils.ClearCache();
                CacheCleared?.Invoke();
            }

            Complete();
        };
        downloader.Start();
    }

    /// <summary>Does the state's work for one kind of bundles, or ends the state after the last.</summary>
    private void Work(int index)
    {
        if (index >= subManagers.Length)
        {
            Complete();
            return;
        }

        currentSubManagerIndex = index;
        AssetBundleSubManager current = subManagers[index];
        switch (State)
        {
            case ManagerState.ManifestDownload:
                AssetBundleType type = current.BundleType;
                (string url, string environment) = Root;
                IReadOnlyList<string> versions = AssetBundleUtils.GetBundleVersions(type);
                current.LoadManifest(
                    new URLInfo(url, environment, type, versions, AssetBundleUtils.GetTextureFormatPostfixList()), Qualities);
                break;
            case ManagerState.SizeManifestDownload:
                current.LoadSizeManifest();
                break;
            case ManagerState.HeaderDownload:
                current.LoadHeaders();
                break;
            case ManagerState.BundleDownload:
                current.StartDownloadingAssetBundles();
                break;
            case ManagerState.AssetUnpacking:
                current.StartUnpackingAssets();
                break;
        }
    }

    private void OnSubManagerStateUpdate(AssetBundleType type, SubManagerState previous, SubManagerState state)
    {
        // Unpackers that come late end a kind's unpacking once more, when others have their turn.
        if (subManagers[currentSubManagerIndex].BundleType != type)
            return;
        switch (state, State)
        {
            case (SubManagerState.ManifestDownloadComplete, ManagerState.ManifestDownload):
                RecordVersion(subManagers[currentSubManagerIndex]);
                Work(currentSubManagerIndex + 1);
                break;
            case (SubManagerState.SizeManifestDownloadComplete, ManagerState.SizeManifestDownload):
            case (SubManagerState.HeadersDownloadComplete, ManagerState.HeaderDownload):
            case (SubManagerState.BundlesDownloadComplete, ManagerState.BundleDownload):
            case (SubManagerState.AssetsUnpackingComplete, ManagerState.AssetUnpacking):
                Work(currentSubManagerIndex + 1);
                break;
            case (SubManagerState.SizeManifestFailedDownloading, ManagerState.SizeManifestDownload):
                StartState(ManagerState.HeaderDownload);
                break;
            case (SubManagerState.ManifestFailedDownloading, _) when subManagers[currentSubManagerIndex].Place.HasNextBaseUrl:
                subManagers[currentSubManagerIndex].LoadManifestFromNextUrl();
                break;
            case (SubManagerState.ManifestFailedDownloading, _):
                Fail(type, AssetErrorCode.ManifestDownloadFailed);
                break;
            case (SubManagerState.HeadersFailedDownloading, _):
                Fail(type, AssetErrorCode.HeaderDownloadFailed);
                break;
            case (SubManagerState.BundlesDownloadingFailed, _):
                Fail(type, AssetErrorCode.BundleDownloadFailed);
                break;
        }
    }

    private static void RecordVersion(AssetBundleSubManager bundles)
    {
        if (bundles.Manifest == null || bundles.Place.CurrentVersion is not { } version)
            return;
        LogUtils.Log($"Recording downloaded version [version={version}]");
        (bundles.BundleType == AssetBundleType.Static
            ? AssetBundleUtils.LastDownloadedStatic
            : AssetBundleUtils.LastDownloadedDynamic).Value = version;
    }

    /// <summary>Goes on to the next state first, so that listeners find it begun.</summary>
    private void Complete()
    {
        ManagerState completed = State;
        switch (completed)
        {
            case ManagerState.SettingsOverrideDownload:
                StartState(ManagerState.ManifestDownload);
                break;
            case ManagerState.ManifestDownload:
                StartState(ManagerState.HeaderDownload);
                break;
            case ManagerState.SizeManifestDownload or ManagerState.HeaderDownload:
                AskForConsent();
                break;
            case ManagerState.BundleDownload:
                StartState(ManagerState.AssetUnpacking);
                break;
            case ManagerState.AssetUnpacking:
                StartState(ManagerState.Complete);
                break;
        }

        CompletedState?.Invoke(this, completed);
    }

    private void AskForConsent()
    {
        if (DownloadPermission != DownloadPermission.Granted && IsAssetBundleDownloadRequired)
        {
            if (ConsentNeeded != null)
            {
                ConsentNeeded(this);
                return;
            }

            LogUtils.LogWarning($"Nobody can ask the player about a download, so it is left out [bytes={TotalBytesToDownload}]");
            GoOnWithout();
        }
        else
        {
            GrantDownloadPermission();
        }
    }

    private void Answer(DownloadPermission permission)
    {
        DownloadPermission = permission;
        ReceivedDownloadPermission?.Invoke(this, permission);
    }

    private void Fail(AssetBundleType type, AssetErrorCode error)
    {
        LogUtils.LogError($"Content bundles cannot be fetched [bundleType={type}, error={error}]");
        if (DownloadingFailed != null)
            DownloadingFailed(this, type, error);
        else
            GoOnWithout();
    }
}
