namespace Solvane.ClientCore.Loading;

/// <summary>
/// Takes the bundles of one kind from their manifest to unpacked assets: keeps the state of the way, and unpacks at its end.
/// </summary>
public abstract class CoreAssetBundleSubManager : Component
{
    private readonly List<IAssetBundleUnpacker> assetBundleUnpackers = [];
    private readonly List<IAssetBundleUnpacker> pendingUnpackers = [];
    private readonly HashSet<IAssetBundleUnpacker> failedUnpackers = [];
    private Routine? pass;

    /// <summary>The kind, the state before, and the new one.</summary>
    public event Action<AssetBundleType, SubManagerState, SubManagerState>? StateUpdate;

    public abstract AssetBundleType BundleType { get; }

    public SubManagerState State { get; private set; }

    public bool HasFinishedDownloading => State == SubManagerState.BundlesDownloadComplete || IsErrorState(State);

    public bool IsAssetUnpackingComplete =>
        State is SubManagerState.BundlesDownloadComplete or SubManagerState.AssetsUnpacking or SubManagerState.AssetsUnpackingComplete
        && pendingUnpackers.Count == 0
        && assetBundleUnpackers.TrueForAll(one => one.IsDone || failedUnpackers.Contains(one));

    protected SubManagerStep? CurrentStep { get; private set; }

    private bool IsCurrentlyUnpacking => pass is { IsRunning: true };

    public static bool IsErrorState(SubManagerState state) => state is SubManagerState.ManifestFailedDownloading
        or SubManagerState.HeadersFailedDownloading or SubManagerState.BundlesDownloadingFailed;

    /// <summary>Whether a phase of the bundle manager is over for this kind, well or not.</summary>
    public bool IsStateComplete(ManagerState phase) => State == SubManagerState.Skipped || phase switch
    {
        ManagerState.ManifestDownload => State >= SubManagerState.ManifestFailedDownloading,
        ManagerState.SizeManifestDownload => State >= SubManagerState.SizeManifestFailedDownloading,
        ManagerState.HeaderDownload => State >= SubManagerState.HeadersFailedDownloading,
        ManagerState.BundleDownload => State >= SubManagerState.BundlesDownloadingFailed,
        _ => IsStateSuccessful(phase),
    };

    /// <summary>Whether a phase of the bundle manager went well for this kind, or was not needed.</summary>
    public bool IsStateSuccessful(ManagerState phase) => State == SubManagerState.Skipped || phase switch
    {
        ManagerState.ManifestDownload => State >= SubManagerState.ManifestDownloadComplete,
        ManagerState.SizeManifestDownload => State >= SubManagerState.SizeManifestDownloadComplete,
        ManagerState.HeaderDownload => State >= SubManagerState.HeadersDownloadComplete,
        ManagerState.BundleDownload => State >= SubManagerState.BundlesDownloadComplete,
        ManagerState.AssetUnpacking => State >= SubManagerState.AssetsUnpackingComplete,
        _ => phase == ManagerState.Skipped,
    };

    public void SetState(SubManagerState newState)
    {
        SubManagerState previous = State;
        State = newState;
        LogUtils.Log($"AssetBundleSubManager state updated [state={newState}, bundleType={BundleType}]");
        StateUpdate?.Invoke(BundleType, previous, newState);
    }

    /// <summary>Back to the start, without telling anybody.</summary>
    public void ResetState()
    {
        if (State == SubManagerState.Uninitialised)
            return;
        State = SubManagerState.Uninitialised;
        LogUtils.Log($"AssetBundleSubManager state reset [bundleType={BundleType}]");
    }

    /// <summary>Nothing is downloaded. Unpackers run all the same, for what was there before.</summary>
    public void SetSkipped()
    {
        SetState(SubManagerState.Skipped);
        pass = StartRoutine(UnpackAll());
    }

    /// <summary>Adds an unpacker. Once the downloads are over it starts at once, or behind the others while those still unpack.</summary>
    public void AddAssetBundleUnpacker(IAssetBundleUnpacker unpacker)
    {
        if (!assetBundleUnpackers.Contains(unpacker) && !pendingUnpackers.Contains(unpacker))
        {
            (IsCurrentlyUnpacking ? pendingUnpackers : assetBundleUnpackers).Add(unpacker);
            unpacker.UnpackingComplete += OnUnpackerComplete;
        }

        bool isOver = HasFinishedDownloading || State is SubManagerState.AssetsUnpackingComplete or SubManagerState.Skipped;
        if (!IsCurrentlyUnpacking && isOver && !unpacker.IsUnpacking)
            StartRoutine(Unpack(unpacker));
    }

    public void StartUnpackingAssets()
    {
        if (assetBundleUnpackers.Count == 0)
        {
            SetState(SubManagerState.AssetsUnpackingComplete);
            return;
        }

        SetState(SubManagerState.AssetsUnpacking);
        LogUtils.Log($"Starting unpackers [numUnpackers={assetBundleUnpackers.Count}]");
        pass = StartRoutine(UnpackAll());
    }

    /// <summary>Forgets what was unpacked, for another way through the states.</summary>
    public void ResetUnpackers()
    {
        StopRoutine(pass);
        failedUnpackers.Clear();
        foreach (IAssetBundleUnpacker unpacker in assetBundleUnpackers.Concat(pendingUnpackers))
            unpacker.ResetUnpackingProgress();
    }

    protected void SetStep(SubManagerStep step)
    {
        CurrentStep = step;
        step.RunStep();
    }

    private void OnUnpackerComplete(IAssetBundleUnpacker unpacker)
    {
        if (IsAssetUnpackingComplete)
            SetState(SubManagerState.AssetsUnpackingComplete);
    }

    private IEnumerator<Wait> UnpackAll()
    {
        for (int next = 0; next < assetBundleUnpackers.Count; next++)
        {
            if (!assetBundleUnpackers[next].IsUnpacking)
                yield return Wait.For(StartRoutine(Unpack(assetBundleUnpackers[next])));
            if (next < assetBundleUnpackers.Count - 1)
                continue;
            assetBundleUnpackers.AddRange(pendingUnpackers);
            pendingUnpackers.Clear();
        }
    }

    // Nobody could play if one broken unpacker kept the rest of the start waiting.
    private IEnumerator<Wait> Unpack(IAssetBundleUnpacker unpacker)
    {
        failedUnpackers.Remove(unpacker);
        IEnumerator<Wait>? steps = null;
        while (TakeStep())
            yield return steps!.Current;

        bool TakeStep()
        {
            try
            {
                steps ??= unpacker.StartUnpacking(this);
                return steps.MoveNext();
            }
            catch (Exception e)
            {
                LogUtils.LogException(e);
                failedUnpackers.Add(unpacker);
                OnUnpackerComplete(unpacker);
                return false;
            }
        }
    }
}
