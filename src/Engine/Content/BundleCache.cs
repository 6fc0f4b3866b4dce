namespace Solvane.Engine;

/// <summary>Bundles that were downloaded before, by their address and the hash that the manifest gives them.</summary>
public static class BundleCache
{
    internal static string Folder => Path.Combine(Application.DataFolder, "bundles");

    public static bool Has(string address, string hash) =>
        Recall(address) == hash && Directory.Exists(BundleArchive.FolderOf(hash));

    /// <summary>Opens a bundle that the cache has; the result is null when it has not, or when a file of it is damaged.</summary>
    public static LoadOperation<Bundle> OpenAsync(string address, string hash) => Bundle.OpenAsync(() =>
        Has(address, hash) && BundleArchive.FolderOf(hash) is var folder && BundleArchive.IsWhole(folder)
            ? folder
            : throw new InvalidDataException($"What is kept of {address} is not whole."));

    /// <summary>Keeps and opens a download. The result is null, and nothing is kept, when the data is not what the hash says.</summary>
    public static LoadOperation<Bundle> KeepAsync(string address, string hash, byte[] data) =>
        Bundle.OpenAsync(() => BundleArchive.Unpack(data, hash), () => Remember(address, hash));

    /// <summary>Forgets all bundles. False when some are in use.</summary>
    public static bool Clear()
    {
        try
        {
            if (Directory.Exists(Folder))
                Directory.Delete(Folder, true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            ProgramLog.Warning($"The bundles in {Folder} cannot be deleted: {e.Message}");
            return false;
        }
    }

    private static string NoteOf(string address) =>
        Path.Combine(Folder, "addresses", BundleArchive.HashOf(System.Text.Encoding.UTF8.GetBytes(address)));

    private static string? Recall(string address)
    {
        var note = NoteOf(address);
        // A note that a crash has cut off names no bundle. Its folder would be the one that holds them all.
        return File.Exists(note) && File.ReadAllText(note) is var hash && BundleArchive.IsHash(hash) ? hash : null;
    }

    private static void Remember(string address, string hash)
    {
        var note = NoteOf(address);
        var before = Recall(address);
        Directory.CreateDirectory(Path.GetDirectoryName(note)!);
        File.WriteAllText(note, hash);

        // An older version of the same bundle is of no more use, unless another address has the same.
        if (before == null || before == hash
            || Directory.EnumerateFiles(Path.GetDirectoryName(note)!).Any(n => File.ReadAllText(n) == before))
            return;
        try
        {
            Directory.Delete(BundleArchive.FolderOf(before), true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            ProgramLog.Warning($"The old bundle {before} stays: {e.Message}");
        }
    }
}
