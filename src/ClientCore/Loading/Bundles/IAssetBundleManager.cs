namespace Solvane.ClientCore.Loading;

/// <summary>How far the content bundles have come.</summary>
public enum ManagerState
{
    Uninitialised = 0,
    SettingsOverrideDownload = 1,
    ManifestDownload = 2,
    SizeManifestDownload = 3,
    HeaderDownload = 4,
    BundleDownload = 5,
    AssetUnpacking = 6,
    Complete = 7,
    Skipped = 8,
}

/// <summary>Whether the player lets large files be downloaded.</summary>
public enum DownloadPermission
{
    Unset = 0,
    Granted = 1,
    Aborted = 2,
    Denied = 3,
}

/// <summary>Brings the content bundles up to date, as far as the loading steps see it.</summary>
public interface IAssetBundleManager
{
    event Action<IAssetBundleManager, DownloadPermission>? ReceivedDownloadPermission;

    /// <summary>A state has come to its end, well or not.</summary>
    event Action<IAssetBundleManager, ManagerState>? CompletedState;

    ManagerState State { get; }

    DownloadPermission DownloadPermission { get; }

    /// <summary>Enters a state and starts its work.</summary>
    void StartState(ManagerState state);

    bool CheckStateComplete(ManagerState state);

    bool CheckStateSucceeded(ManagerState state);
}
