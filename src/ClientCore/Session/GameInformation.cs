namespace Solvane.ClientCore.Session;

/// <summary>How much memory the device has.</summary>
public enum MemoryAvailability
{
    UltraHigh = 0,
    High = 1,
    Medium = 2,
    Low = 3,
}

/// <summary>What the link and the loading steps ask about this client: its server, its device, its player's keys and folders.</summary>
public class GameInformation(IServerEnvironment environment) : IGameInformationProvider, ISDKInitProcessProvider
{
    private readonly List<string> deepLinks = [];
    private IReadOnlyList<ISDKInitProcess>? initProcesses;
    private string preferenceKeyPrefix = "TKW.";
    private string platform = "unknown";
    private GameManager? gameManager;

    /// <summary>Tells devices apart; sent as the hardware id.</summary>
    public string? DeviceUID { get; set; }

    /// <summary>A login key that counts before all others.</summary>
    public string? LoginKey { get; set; }

    public string? UserAgent { get; set; }

    /// <summary>The folder of everything that the client keeps.</summary>
    public string PersistentDataPath { get; set; } = "";

    public MemoryAvailability MemoryAvailability { get; set; } = MemoryAvailability.Low;

    public int Protocol { get; init; } = LinkProtocol.Current;

    /// <summary>What the server calls itself, from its last version reply.</summary>
    public string? ServerVersion { get; set; }

    /// <summary>The links outside the game that have led here.</summary>
    public IReadOnlyList<string> DeepLinks => deepLinks;

    public static GameInformation? Get() => GameManager.Current?.GetGameInformationProvider();

    public void AddDeepLink(string address) => deepLinks.Add(address);

    public void SetGameManager(GameManager manager) => gameManager = manager;

    public void SetPlatform(string newPlatform) => platform = newPlatform;

    public void SetPreferenceKeyPrefix(string prefix) => preferenceKeyPrefix = prefix;

    public void SetServerEnvironment(IServerEnvironment newEnvironment) => environment = newEnvironment;

    public void SetSDKInitProcesses(IReadOnlyList<ISDKInitProcess> processes) => initProcesses = processes;

    public string GetUserLanguageCode() => LanguageUtils.GetUserLanguageCode(gameManager?.ConfigFile?.Language);

    public string GetPlatform() => platform;

    public virtual string? GetSwrveId() => null;

    public string? GetCloudKey() => null;

    public string GetPreferenceKeyPrefix() => preferenceKeyPrefix;

    public string? GetDeviceUid() => DeviceUID;

    public string? GetUserAgent() => UserAgent;

    public string? GetLoginKey() => LoginKey ?? GetDeviceKey();

    public string? GetServerVersion() => ServerVersion;

    /// <summary>The key that this device made for itself.</summary>
    public string? GetDeviceKey() => gameManager?.ConfigFile?.Key;

    public string? GetDataStorePath(string fileName)
    {
        ArgumentNullException.ThrowIfNull(fileName);
        return Path.Combine(PersistentDataPath, fileName);
    }

    public IServerEnvironment GetServerEnvironment() => environment;

    /// <summary>The sign-in services that start while the game loads; a new list for each run.</summary>
    public List<ISDKInitProcess>? GetSDKInitProcesses() => initProcesses == null ? null : [.. initProcesses];
}
