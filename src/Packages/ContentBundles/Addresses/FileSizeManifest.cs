/*
 * Turns a JSON list of bundle names and sizes into a lookup by name. Read is the only way to get
 * an instance: it returns one with at least one size, or null after Refuse has logged the reason.
 */
namespace Solvane.Packages.ContentBundles;

/// <summary>The sizes of all bundles in one file.</summary>
public sealed class FileSizeManifest
{
    private readonly Dictionary<string, long> sizes = [];

    private FileSizeManifest()
    {
    }

    /// <summary>Null, and a line in the log, when the text holds no sizes.</summary>
    public static FileSizeManifest? Read(string text)
    {
        if (BundleFiles.Parse(text) is not { } file)
            return Refuse("FileSizeManifest is null");
        if (file["entries"] is not { IsArray: true } entries)
            return Refuse("FileSizeManifest.entries is null");
        var manifest = new FileSizeManifest();
        foreach (JsonData? entry in entries.Items)
        {
            // An entry without a text name or an integer size is left out and the rest still
            // count; a repeated name keeps its last size.
            if (entry?["name"] is { IsText: true } name && entry["size"] is { Kind: JsonKind.Int or JsonKind.Long } size)
                manifest.sizes[(string)name] = (long)size;
        }

        return manifest.sizes.Count > 0 ? manifest : Refuse("FileSizeManifest.entries is empty");
    }

    /// <summary>
    /// Names match by exact case; for an unknown one, size is 0.
    /// </summary>
    public bool TryGetEntryByName(string name, out long size) => sizes.TryGetValue(name, out size);

    private static FileSizeManifest? Refuse(string reason)
    {
        LogUtils.LogError(reason);
        return null;
    }
}
