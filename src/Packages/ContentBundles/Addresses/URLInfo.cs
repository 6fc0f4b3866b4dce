namespace Solvane.Packages.ContentBundles;

/// <summary>
/// Where the bundles of one kind lie on the server. A device tries the newest version in its best texture format first,
/// then the other formats, then older versions.
/// </summary>
public sealed class URLInfo(
    string url,
    string environment,
    AssetBundleType assetBundleType,
    IReadOnlyList<string> versions,
    IReadOnlyList<string> texturePostfixes,
    bool useStreamingAssets = false)
{
    private int currentVersionIndex;
    private int currentTextureIndex;

    /// <summary>The folder of the current choice; null before one is made, and when there are no more versions.</summary>
    public string? CurrentBaseUrl { get; private set; }

    /// <summary>Null when there are no more versions.</summary>
    public string? CurrentVersion => currentVersionIndex < versions.Count ? versions[currentVersionIndex] : null;

    /// <summary>The folder below the root of all bundles.</summary>
    public string? CurrentFolder => CurrentBaseUrl?[url.Length..].Trim('/', '\\');

    public bool HasNextBaseUrl =>
        CurrentVersion != null
        && currentTextureIndex < texturePostfixes.Count
        && (currentTextureIndex + 1 < texturePostfixes.Count || currentVersionIndex + 1 < versions.Count);

    private string Separator => SeparatorOf(url);

    /// <summary>The folder of everything for one group of servers.</summary>
    public static string EnvironmentUrl(string url, string environment) => url + SeparatorOf(url) + environment + SeparatorOf(url);

    public void PreGenerate() => CurrentBaseUrl = GetCurrentBundleBaseUrl();

    public string? GetCurrentBundleBaseUrl()
    {
        if (CurrentVersion == null)
            return null;
        string root = useStreamingAssets ? url + Separator : EnvironmentUrl(url, environment);
        return root + TypeFolder() + Separator + CurrentVersion + Separator + GetCurrentManifestName() + Separator;
    }

    public string? GetCurrentManifestName()
    {
        if (CurrentVersion == null)
            return null;
        string type = assetBundleType == AssetBundleType.Static ? "" : TypeFolder() + "_";
        return type + AssetBundleUtils.PlatformName.ToLowerInvariant() + texturePostfixes.ElementAtOrDefault(currentTextureIndex);
    }

    public void SelectNextBaseUrl()
    {
        if (++currentTextureIndex >= texturePostfixes.Count)
            (currentVersionIndex, currentTextureIndex) = (currentVersionIndex + 1, 0);
        PreGenerate();
    }

    private static string SeparatorOf(string url) => url.Contains("file:", StringComparison.Ordinal) ? "\\" : "/";

    private string TypeFolder() => assetBundleType.ToString().ToLowerInvariant();
}
