using System.Text.Json;

namespace Solvane.Packages.ContentBundles;

/// <summary>The small files that lie beside the bundles. They come over the network, so each of them may hold anything.</summary>
public static class BundleFiles
{
    public const string SizeManifest = "SizeManifest.json";
    public const string SettingsOverride = "SettingsOverride.txt";
    public const string ManifestAsset = "AssetBundleManifest";

    /// <summary>Reads which static version a device must have had to keep its bundles, "" for any.</summary>
    /// <returns>False when the text holds no settings.</returns>
    public static bool ReadSettings(string text, out string staticVersionRequiringClearCache)
    {
        JsonData? settings = Parse(text);
        staticVersionRequiringClearCache = settings?["staticVersionRequiringClearCache"] is { IsText: true } version ? (string)version : "";
        return settings != null;
    }

    /// <summary>Null for anything but a JSON object.</summary>
    internal static JsonData? Parse(string text)
    {
        try
        {
            return JsonData.Parse(text) is { IsObject: true } data ? data : null;
        }
        catch (JsonException e)
        {
            LogUtils.LogWarning($"A file beside the content bundles cannot be read: {e.Message}");
            return null;
        }
    }
}
