namespace Solvane.Packages.ContentBundles;

/// <summary>Bundles that came with the game. As long as the server offers the same ones, nobody has to download them.</summary>
internal static class PackagedBundles
{
    private static readonly Dictionary<string, string> hashes = [];

    /// <returns>The file; null when the game brought no such bundle, or another version of it.</returns>
    public static string? Find(URLInfo place, string name, string hash)
    {
        if (Application.ContentFolder == "" || place.CurrentFolder is not { } folder)
            return null;
        string file = Path.Combine(Application.ContentFolder, "bundles", folder, name);
        if (!File.Exists(file))
            return null;
        if (!hashes.TryGetValue(file, out string? own))
            hashes[file] = own = BundleArchive.HashOf(File.ReadAllBytes(file));
        return own == hash ? file : null;
    }
}
