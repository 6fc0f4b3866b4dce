namespace Solvane.Packages.ContentBundles;

/// <summary>What this build and this device take from the server's bundles.</summary>
public static class AssetBundleUtils
{
    /// <summary>How the server names the folders for this kind of device.</summary>
    public const string PlatformName = "Windows";

    /// <summary>Newest first, as <see cref="DynamicAssetBundleVersions"/>.</summary>
    public static readonly IReadOnlyList<string> StaticAssetBundleVersions = ["15.5.1", "15.5.0", "15.0.6", "15.0.0"];

    public static readonly IReadOnlyList<string> DynamicAssetBundleVersions = ["1.0"];

    /// <summary>The static version whose manifest came last.</summary>
    public static readonly StoredSetting<string> LastDownloadedStatic = new("SLV.AssetBundles.LastDownloadedStatic", "");

    public static readonly StoredSetting<string> LastDownloadedDynamic = new("SLV.AssetBundles.LastDownloadedDynamic", "");

    public static IReadOnlyList<string> GetBundleVersions(AssetBundleType type) =>
        type == AssetBundleType.Dynamic ? DynamicAssetBundleVersions : StaticAssetBundleVersions;

    /// <summary>Desktop graphics cards read the common format, which has no ending.</summary>
    public static IReadOnlyList<string> GetTextureFormatPostfixList() => [""];

    public static string GetBundleNamePostfix(AssetQuality quality) => quality switch
    {
        AssetQuality.High => "_hd",
        AssetQuality.Medium => "_md",
        _ => "",
    };

    public static string GetFullBundleName(string bundleName, AssetQuality quality) => bundleName + GetBundleNamePostfix(quality);

    /// <summary>Whether what was downloaded before is too old to be kept.</summary>
    public static bool ShouldClearCache(string? requiredVersion, StoredSetting<string> lastDownloaded)
    {
        if (string.IsNullOrEmpty(requiredVersion))
            return false;
        if (!lastDownloaded.IsStored)
            return true;
        AssetBundleVersion stored = AssetBundleVersion.Parse(lastDownloaded.Value);
        return stored.Compare(AssetBundleVersion.Parse(requiredVersion)) is AssetBundleComparison.Older
            or AssetBundleComparison.SourceIsInvalid;
    }

    public static bool ClearCache()
    {
        bool isCleared = BundleCache.Clear();
        if (isCleared)
            LogUtils.Log("Successfully cleaned the cache");
        else
            LogUtils.LogWarning("Cache is being used");
        return isCleared;
    }

    /// <summary>For details that only matter when bundles are looked into.</summary>
    internal static void LogDetail(string text)
    {
        if (ClientConfigDefines.VerboseAssetBundleLogging)
            LogUtils.Log(text);
    }
}
