namespace Solvane.ClientCore.Loading;

/// <summary>
/// A file of the game's content: where the server has it, and which version of it this device has. Beside it lies the server's list with
/// its checksum, and what it unpacks to.
/// </summary>
internal sealed class ContentFile
{
    private const string ChecksumExtension = ".md5";

    private static readonly (Func<HttpVersionResponse, string?> Address,
        Func<ConfigFile, string?> Saved, Action<ConfigFile, string?> Save, bool Optional)[]
        kinds =
        [
            (server => server.schema, device => device.SchemaVersion, (device, version) => device.SchemaVersion = version, false),
            (server => server.client_schema, device => device.ClientSchemaVersion,
                (device, version) => device.ClientSchemaVersion = version, false),
            (server => server.molds, device => device.MoldVersion, (device, version) => device.MoldVersion = version, false),
            (server => server.client_molds, device => device.ClientMoldVersion,
                (device, version) => device.ClientMoldVersion = version, false),
            (server => server.language, device => device.LanguageVersion, (device, version) => device.LanguageVersion = version, false),
            (server => server.client_language, device => device.ClientLanguageVersion,
                (device, version) => device.ClientLanguageVersion = version, true),
        ];

    private readonly Func<ConfigFile, string?> saved;
    private readonly Action<ConfigFile, string?> save;
    private readonly string? version;

    private ContentFile(Uri address, string path, Func<ConfigFile, string?> saved, Action<ConfigFile, string?> save, bool isOptional)
    {
        (Address, Path, this.saved, this.save, IsOptional) = (address, path, saved, save, isOptional);
        version = ConfigFile.GetJsonVersionString(address.AbsolutePath);
    }

    public Uri Address { get; }

    public string Path { get; }

    /// <summary>The game can do without it.</summary>
    public bool IsOptional { get; }

    public string ChecksumPath => Path + ChecksumExtension;

    public string ChecksumAddress => Address.AbsoluteUri + ChecksumExtension;

    /// <summary>
    /// The files that the server names. Names come from outside, so none may lead to another place or to the device's own record.
    /// </summary>
    public static List<ContentFile> Find(HttpVersionResponse server, GameInformation client)
    {
        var files = new List<ContentFile>();
        foreach (var (find, saved, save, optional) in kinds)
        {
            if (string.IsNullOrEmpty(find(server)) || FileUtils.GetSafeUri(find(server)) is not { } address)
                continue;
            string? name = Uri.UnescapeDataString(FileUtils.GetFileNameFromUri(address) ?? "");
            if (!StoredFile.IsPlainName(name) || DeviceIdentity.Owns(name))
                LogUtils.LogWarning("Filename was missing for uri: " + address);
            else if (client.GetDataStorePath(name) is { } path)
                files.Add(new ContentFile(address, path, saved, save, optional));
        }

        return files;
    }

    /// <summary>Whether the device has this version, whole.</summary>
    public bool IsCurrent(ConfigFile device, bool validateChecksum) =>
        saved(device) is { } known && known == version
        && File.Exists(Path) && File.Exists(FileUtils.StripExtension(Path) + ".json")
        && (!validateChecksum || !File.Exists(ChecksumPath) || HasRightChecksum());

    /// <summary>Whether the file is the one that its list speaks of.</summary>
    public bool HasRightChecksum() =>
        FileUtils.ReadTextFile(ChecksumPath)?.Split('\n')[0].Trim() is { Length: > 0 } expected
        && FileUtils.ReadFile(Path) is { } bytes
        && expected.Equals(CryptoUtils.GetMd5Hash(bytes), StringComparison.OrdinalIgnoreCase);

    /// <summary>Unpacks the file beside itself, if it is packed.</summary>
    public FileSaveResult Unpack() =>
        Path.EndsWith(".gz", StringComparison.OrdinalIgnoreCase) ? CompressionUtils.DecompressFile(Path) : FileSaveResult.Success;

    public void SaveVersion(ConfigFile device) => save(device, version);
}
