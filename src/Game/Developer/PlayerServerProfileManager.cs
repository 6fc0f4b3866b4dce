namespace Solvane.Game.Developer;

/// <summary>
/// The players that a developer switches between. Their file is readable by its user only, as it holds what signs them in.
/// </summary>
public sealed class PlayerServerProfileManager
{
    public const string FileName = "profiles.json";

    private const string Profiles = "profiles";
    private const string Name = "name";
    private const string Hwid = "hwid";
    private const string Key = "key";

    private static PlayerServerProfileManager? instance;

    private readonly List<PlayerServerProfile> profiles = [];

    /// <summary>There are profiles that could not be read, which new ones would replace.</summary>
    private bool isHeld;

    /// <summary>The list is longer or shorter.</summary>
    public EventSlot<EventArgs?> ProfilesChanged { get; } = new();

    private static string? DefaultPath => GameInformation.Get()?.GetDataStorePath(FileName);

    public static PlayerServerProfileManager Get() => instance ??= new PlayerServerProfileManager();

    public IReadOnlyList<PlayerServerProfile> GetProfiles() => profiles;

    public void Load() => Load(DefaultPath);

    public void Load(string? path)
    {
        profiles.Clear();
        string? text = null;
        isHeld = path != null && !new StoredFile(path).TryReadText(out text);
        if (text == null)
            return;
        if (JsonUtils.ConvertToJsonData(text).Get(Profiles) is { IsArray: true } list)
            profiles.AddRange(list.Items.Select(json => new PlayerServerProfile(Read(json, Name), Read(json, Key), Read(json, Hwid))));
    }

    public void Save() => Save(DefaultPath);

    public void Save(string? path)
    {
        if (path == null)
            return;
        if (isHeld)
        {
            NotificationBox.ShowCritical("Profiles", "Another program held the profiles when they were read. Open the list again.");
            return;
        }

        var file = new JsonData
        {
            [Profiles] = JsonData.NewArray(profiles.Select(one => new JsonData
            {
                [Name] = one.GetName(),
                [Hwid] = one.GetHardwareId(),
                [Key] = one.GetKey(),
            })),
        };
        new StoredFile(path).Save(file.ToJson(), result =>
        {
            if (result != FileSaveResult.Success)
                NotificationBox.ShowCritical("Profiles", $"The profiles could not be saved: {result}");
        });
    }

    public PlayerServerProfile? GetProfile(string? key, string? hardwareId) =>
        profiles.Find(one => one.GetKey() == key && one.GetHardwareId() == hardwareId);

    public bool ContainsProfile(string? key, string? hardwareId) => GetProfile(key, hardwareId) != null;

    public bool ContainsProfile(PlayerServerProfile profile) => ContainsProfile(profile.GetKey(), profile.GetHardwareId());

    /// <summary>Each player is listed once.</summary>
    public void AddProfile(PlayerServerProfile profile)
    {
        if (ContainsProfile(profile))
            return;
        profiles.Add(profile);
        ProfilesChanged.Post(this, null);
    }

    public void RemoveProfile(PlayerServerProfile profile)
    {
        if (profiles.Remove(profile))
            ProfilesChanged.Post(this, null);
    }

    private static string? Read(JsonData? profile, string member)
    {
        if (profile.Get(member) is { IsText: true } value)
            return (string)value;
        LogUtils.LogWarning("Data is not a string");
        return null;
    }
}
