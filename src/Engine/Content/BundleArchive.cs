using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Solvane.Engine;

/// <summary>
/// The file format of bundles: a zip archive without folders. What is inside comes over the network, so only data files with plain names
/// leave the archive, and no more than a disk can take.
/// </summary>
public static class BundleArchive
{
    internal const string SpriteSettings = "sprites.xml";

    /// <summary>Holds the hash of the other files in its folder. No file of an archive can have this name.</summary>
    internal const string Seal = "seal";

    private const long LargestContent = 1L << 30;

    private static readonly string[] endings = [".png", ".jpg", ".ogg", ".wav", ".json", ".txt"];
    private static readonly DateTimeOffset anyTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Packs files by their names. The same files always give the same bytes.</summary>
    public static byte[] Pack(IEnumerable<(string File, byte[] Data)> files)
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (file, data) in files)
            {
                if (!IsAllowed(file))
                    throw new ArgumentException($"A bundle cannot hold '{file}'.");
                var entry = archive.CreateEntry(file, CompressionLevel.Optimal);
                entry.LastWriteTime = anyTime;
                using var stream = entry.Open();
                stream.Write(data);
            }
        }

        return bytes.ToArray();
    }

    /// <summary>What manifests tell of an archive.</summary>
    public static string HashOf(ReadOnlySpan<byte> archive) => Convert.ToHexStringLower(SHA256.HashData(archive));

    internal static bool IsHash(string text) => text.Length == 2 * SHA256.HashSizeInBytes && text.All(char.IsAsciiHexDigitLower);

    internal static string FolderOf(string hash) => Path.Combine(BundleCache.Folder, "content", hash);

    /// <summary>Unpacks an archive, unless that was done before, and returns the folder.</summary>
    /// <exception cref="InvalidDataException">It is no bundle, or not the one that was expected.</exception>
    internal static string Unpack(byte[] data, string? hash)
    {
        var found = HashOf(data);
        if (hash != null && hash != found)
            throw new InvalidDataException($"Its hash is {found}, not {hash}.");
        var folder = FolderOf(found);
        if (IsWhole(folder))
            return folder;
        if (Directory.Exists(folder))
            Directory.Delete(folder, true);

        // Under another name until it is complete, so that a crash leaves no half of it.
        var part = $"{folder}.{Guid.NewGuid():N}";
        Directory.CreateDirectory(part);
        try
        {
            Extract(data, part);
            File.WriteAllText(Path.Combine(part, Seal), SealOf(part));
            return HeldFile.WhenFree(() =>
            {
                // Someone else may have unpacked the same archive meanwhile.
                if (!Directory.Exists(folder))
                    Directory.Move(part, folder);
                return folder;
            });
        }
        finally
        {
            if (Directory.Exists(part))
                Directory.Delete(part, true);
        }
    }

    /// <summary>Whether a folder still holds what was unpacked into it: disks and their cleaners damage single files.</summary>
    internal static bool IsWhole(string folder) =>
        File.Exists(Path.Combine(folder, Seal)) && File.ReadAllText(Path.Combine(folder, Seal)) == SealOf(folder);

    private static string SealOf(string folder)
    {
        using var all = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var path in Directory.EnumerateFiles(folder).Where(path => Path.GetFileName(path) != Seal).Order(StringComparer.Ordinal))
        {
            using var file = File.OpenRead(path);
            all.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(path)));
            all.AppendData(SHA256.HashData(file));
        }

        return Convert.ToHexStringLower(all.GetHashAndReset());
    }

    private static void Extract(byte[] data, string folder)
    {
        using var archive = new ZipArchive(new MemoryStream(data), ZipArchiveMode.Read);
        var room = LargestContent;
        var buffer = new byte[64 * 1024];
        foreach (var entry in archive.Entries)
        {
            if (!IsAllowed(entry.FullName))
                throw new InvalidDataException($"It holds '{entry.FullName}', which bundles may not.");
            using var source = entry.Open();
            using var target = File.Create(Path.Combine(folder, entry.FullName));
            int count;
            while ((count = source.Read(buffer)) > 0)
            {
                if ((room -= count) < 0)
                    throw new InvalidDataException("It is larger than a bundle may be.");
                target.Write(buffer, 0, count);
            }
        }
    }

    private static bool IsAllowed(string file) =>
        file == SpriteSettings
        || (endings.Contains(Path.GetExtension(file))
            && file.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-' or '.' or ' ') && !file.StartsWith('.'));
}
