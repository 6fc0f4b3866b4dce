namespace Solvane.ClientCore.Session;

/// <summary>Whether this device can sign its player in.</summary>
public enum IdentityState
{
    /// <summary>As before, or for the first time.</summary>
    Ready,

    /// <summary>Another program holds what the device needs.</summary>
    Held,

    /// <summary>There was a city, and what opens it is gone.</summary>
    Lost,
}

/// <summary>
/// What opens the player's city: the key in the device's record, and a name for the device that tells nothing of the machine itself.
/// </summary>
public sealed class DeviceIdentity(GameManager manager)
{
    public const string DeviceFileName = "device";

    private readonly GameInformation client = manager.GetGameInformationProvider()!;

    private string RecordPath => client.GetDataStorePath(ConfigFile.ConfigFileName)!;

    private TwinFile Device => new(client.GetDataStorePath(DeviceFileName)!);

    /// <summary>Whether a file of this name is part of it.</summary>
    public static bool Owns(string fileName) =>
        fileName.StartsWith(ConfigFile.ConfigFileName, StringComparison.OrdinalIgnoreCase)
        || fileName.StartsWith(DeviceFileName, StringComparison.OrdinalIgnoreCase);

    /// <summary>Reads both, once in a run. What is missing is made only where nobody has played yet.</summary>
    public IdentityState Find()
    {
        if (manager.ConfigFile != null)
            return IdentityState.Ready;
        TwinState record = new TwinFile(RecordPath).Read(ReadRecord, out ConfigFile? found);
        TwinState device = Device.Read(ReadDevice, out string? name);
        if (record == TwinState.Held || device == TwinState.Held)
            return IdentityState.Held;
        bool isWhole = found != null && (name != null || !string.IsNullOrEmpty(found.Hwid));
        bool hasPlayed = record == TwinState.Broken || device == TwinState.Broken || StoredSettings.LastPlayerUid.Value.Length > 0;
        if (!isWhole && hasPlayed)
            return IdentityState.Lost;
        Take(found, name);
        return IdentityState.Ready;
    }

    /// <summary>Makes what is lost anew, and so begins another city. The old files are set aside.</summary>
    public void BeginAnew()
    {
        var record = new TwinFile(RecordPath);
        if (record.Read(ReadRecord, out ConfigFile? found) != TwinState.Found)
        {
            found = ConfigFile.Load(RecordPath) ?? new ConfigFile();
            record.SetAside();
            found.Save(RecordPath);
        }

        if (Device.Read(ReadDevice, out string? name) != TwinState.Found)
            Device.SetAside();
        Take(found, name);
    }

    private static ConfigFile? ReadRecord(string text) =>
        JsonUtils.ConvertToJsonData(text).GetPropertyString(nameof(ConfigFile.Key), warn: false) is { Length: > 0 }
            ? ConfigFile.Read(text)
            : null;

    private static string? ReadDevice(string text) => Guid.TryParse(text, out Guid stored) ? stored.ToString("N") : null;

    private void Take(ConfigFile? record, string? name)
    {
        manager.ConfigFile = record;
        if (name == null)
        {
            name = Guid.NewGuid().ToString("N");
            Directory.CreateDirectory(client.PersistentDataPath);
            Device.Save(name);
        }

        client.DeviceUID = record?.Hwid is { Length: > 0 } other ? other : name;
    }
}
