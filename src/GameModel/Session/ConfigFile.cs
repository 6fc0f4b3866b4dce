using System.Globalization;

namespace Solvane.GameModel.Session;

/// <summary>
/// What this device remembers between runs: which content it has, the language that was chosen, and the key it signs in with.
/// </summary>
public sealed class ConfigFile
{
    public const string ConfigFileName = "config.json";

    /// <summary>The members of the file, in its order.</summary>
    private static readonly (string Name, Func<ConfigFile, string?> Get, Action<ConfigFile, string?> Set)[] members =
    [
        (nameof(AppVersion), file => file.AppVersion, (file, value) => file.AppVersion = value),
        (nameof(SchemaVersion), file => file.SchemaVersion, (file, value) => file.SchemaVersion = value),
        (nameof(ClientSchemaVersion), file => file.ClientSchemaVersion, (file, value) => file.ClientSchemaVersion = value),
        (nameof(MoldVersion), file => file.MoldVersion, (file, value) => file.MoldVersion = value),
        (nameof(ClientMoldVersion), file => file.ClientMoldVersion, (file, value) => file.ClientMoldVersion = value),
        (nameof(LanguageVersion), file => file.LanguageVersion, (file, value) => file.LanguageVersion = value),
        (nameof(ClientLanguageVersion), file => file.ClientLanguageVersion, (file, value) => file.ClientLanguageVersion = value),
        (nameof(Language), file => file.Language, (file, value) => file.Language = value),
        (nameof(Key), file => file.Key, (file, value) => file.Key = value),
        (nameof(Hwid), file => file.Hwid, (file, value) => file.Hwid = value),
        (nameof(ConfigFileName), _ => ConfigFileName, (_, _) => { }),
    ];

    /// <summary>The server's version when the content was last updated.</summary>
    public string? AppVersion { get; set; }

    public string? SchemaVersion { get; set; }

    public string? ClientSchemaVersion { get; set; }

    public string? MoldVersion { get; set; }

    public string? ClientMoldVersion { get; set; }

    public string? LanguageVersion { get; set; }

    public string? ClientLanguageVersion { get; set; }

    /// <summary>The player's language, such as "en-US".</summary>
    public string? Language { get; set; } = LanguageUtils.GetSystemLanguageCode();

    /// <summary>Signs this device in. Whoever loses it loses the account, unless it is linked elsewhere.</summary>
    public string? Key { get; set; } = CommonTextUtils.GenerateRandomKey();

    /// <summary>Stands for the device's own identifier when it is set.</summary>
    public string? Hwid { get; set; }

    /// <summary>The stored record; null when there is none. One that makes no sense is set aside.</summary>
    public static ConfigFile? Load(string? path)
    {
        if (path == null)
            return null;
        var stored = new StoredFile(path);
        if (!stored.TryReadText(out string? text) || text == null)
            return null;
        ConfigFile? file = Read(text);
        if (file == null)
            stored.SetAside();
        return file;
    }

    /// <summary>The record of this text, with a new key if it has none; null for one that makes no sense.</summary>
    public static ConfigFile? Read(string text)
    {
        if (JsonUtils.ConvertToJsonData(text) is not { IsObject: true } json)
            return null;
        var file = new ConfigFile();
        foreach (var (name, value) in json.Members)
        {
            if (value is null or { IsText: true })
                Array.Find(members, member => member.Name == name).Set?.Invoke(file, value == null ? null : (string)value);
        }

        return file;
    }

    /// <summary>Queues the record to be written; the answer tells how that went.</summary>
    public Task<FileSaveResult> Save(string path)
    {
        var json = JsonData.NewObject();
        foreach (var (name, get, _) in members)
            json[name] = get(this);
        return new TwinFile(path).Save(json.ToJson());
    }

    public void SetLanguage(string languageCode)
    {
        if (LanguageUtils.ValidateLanguageCode(languageCode))
            Language = languageCode;
        else
            FrameworkLogger.Warning("Language code is not valid: " + languageCode);
    }

    public int GetSchemaVersionNumber() => GetNumber(SchemaVersion);

    public int GetClientSchemaVersionNumber() => GetNumber(ClientSchemaVersion);

    public int GetMoldVersionNumber() => GetNumber(MoldVersion);

    public int GetClientMoldVersionNumber() => GetNumber(ClientMoldVersion);

    public int GetLanguageVersionNumber() => GetNumber(LanguageVersion);

    /// <summary>A version as a number; 0 for none and for what is no number.</summary>
    public static int GetNumber(string? version) =>
        int.TryParse(version, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>The version of a content file: the digits that follow a slash in its address's path.</summary>
    public static string? GetJsonVersionString(string? path)
    {
        string digits = "";
        bool counts = false;
        foreach (char character in path ?? "")
        {
            if (character == '/')
            {
                if (counts && digits.Length > 0)
                    break;
                counts = true;
            }
            else if (counts && char.IsAsciiDigit(character))
            {
                digits += character;
            }
            else
            {
                counts = false;
            }
        }

        return digits.Length == 0 ? null : digits;
    }
}
