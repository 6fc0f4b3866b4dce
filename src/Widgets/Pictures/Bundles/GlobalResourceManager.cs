namespace Solvane.Widgets.Pictures;

/// <summary>
/// Speaks with the player for the content bundles, asking before a download and offering another try after a failure, and makes use of what
/// has come. It lives as long as the program.
/// </summary>
[LanguageKeys]
public sealed class GlobalResourceManager : Component
{
    private const string ErrorTitle = "error_text";
    private const string ManifestFailed = "assets_download_manifest_error_message";
    private const string HeadersFailed = "assets_download_headers_error_message";
    private const string DiskFull = "client_file_diskspace_save_error";
    private const string DownloadFailed = "assets_downloading_error_message";
    private const string ErrorCode = "assets_downloading_error_code";
    private const string Retry = "retry_download_button";
    private const string Skip = "skip_retry_download_button";

    private static readonly SingleComponent<GlobalResourceManager> single = new();

    [Wired] private AssetDownloadConsentPanel consentPanelTemplate = null!;
    [Wired] private AssetBundleMaterialSet globalMaterials = null!;

    private NotificationBox? failure;

    /// <summary>Null before the first scene.</summary>
    public static GlobalResourceManager? Instance => single.Instance;

    public AssetBundleResourceManager AssetBundleResources { get; } = new();

    protected override void HandleCreated()
    {
        if (single.Take(this, keepAcrossScenes: true))
            AssetBundleManager.OnAssetBundleManagerInit(Attach);
    }

    private void Attach(AssetBundleManager manager)
    {
        if (IsDestroyed)
            return;
        manager.ConsentNeeded += AskForConsent;
        manager.DownloadingFailed += OnDownloadingFailed;
        manager.CacheCleared += AssetBundleResources.ClearCachedAssets;
        AssetBundleManager.AddAssetBundleUnpacker(AssetBundleType.Static, new AssetBundleMaterialTextureUnpacker(globalMaterials));
        AssetBundleManager.AddAssetBundleUnpacker(AssetBundleType.Static, new StaticUIBundleUnpacker(manager, AssetBundleResources));
    }

    private void AskForConsent(AssetBundleManager manager)
    {
        // The session may have ended before the answer, and the new one asks again in the same scene.
        ActivityManager.Remove(typeof(AssetDownloadConsentPanel), includeContentPanels: false);
        AssetDownloadConsentPanel panel = SceneObject.Clone(
            consentPanelTemplate, CoreCanvasScene.Current!.GetLayerTransform(SceneCanvasGroupLayer.Window));
        panel.Init(manager.TotalBytesToDownload, manager.GrantDownloadPermission);
        ActivityManager.Show(panel, PanelType.Popup, true);
    }

    private void OnDownloadingFailed(AssetBundleManager manager, AssetBundleType type, AssetErrorCode error)
    {
        string message = error switch
        {
            AssetErrorCode.ManifestDownloadFailed => ManifestFailed,
            AssetErrorCode.SizeManifestDownloadFailed or AssetErrorCode.HeaderDownloadFailed => HeadersFailed,
            _ when Application.IsDiskFull => DiskFull,
            _ => DownloadFailed,
        };
        string code = LanguageContext.GetText(ErrorCode, (int)error);
        var retry = new NotificationButtonStyle(Retry, NotificationBoxButtonColor.Blue);
        var skip = new NotificationButtonStyle(Skip, NotificationBoxButtonColor.Orange, NotificationBoxResult.Cancel);
        // One from an earlier session ends as the new one covers it, which is no wish to try again.
        failure = null;
        failure = NotificationBox.Show(
            LanguageContext.GetText(ErrorTitle),
            $"{LanguageContext.GetText(message)}\n{code}",
            NotificationBoxStyle.Error,
            error == AssetErrorCode.ManifestDownloadFailed ? [retry] : [retry, skip]);
        ManagerState failed = manager.State;
        failure?.ResultEvent += (box, result) =>
        {
            // A new session has gone on without an answer, and the box only ends with its scene.
            if (box != failure || manager.State != failed)
                return;
            // A bundle that the server lacks, or that never comes whole, must not keep players out.
            if (result == NotificationBoxResult.Cancel)
                manager.GoOnWithout();
            else
                manager.StartState(ManagerState.ManifestDownload);
        };
    }
}
