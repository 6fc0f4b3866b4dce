namespace Solvane.Packages.ContentBundles;

/// <summary>Bundles that came with the game. As long as the server offers the same ones, nobody has to download them.</summary>
internal static class PackagedBundles
{
    private static readonly Dictionary<string, string> hashes = [];

    public static bool Has(URLInfo place, string name, string hash) =>
        FileOf(place, name) is { } file && (hashes.TryGetValue(file, out string? known) ? known == hash : Read(place, name, hash) != null);

    /// <returns>Null when the game brought no such bundle, or another version of it.</returns>
    public static byte[]? Read(URLInfo place, string name, string hash)
    {
        if (FileOf(place, name) is not { } file)
            return null;
        try
        {
            byte[] data = File.ReadAllBytes(file);
            return (hashes[file] = BundleArchive.HashOf(data)) == hash ? data : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogUtils.LogWarning($"A bundle that came with the game cannot be read: {e.Message}");
            return null;
        }
    }

    private static string? FileOf(URLInfo place, string name)
    {
        if (Application.ContentFolder == "" || place.CurrentFolder is not { } folder)
            return null;
        string file = Path.Combine(Application.ContentFolder, "bundles", folder, name);
        return File.Exists(file) ? file : null;
    }
}
