using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Solvane.LocalServer.Protocol;

/// <summary>
/// The files that clients fetch at their start: design data in "data", languages in "languages", bundles in "bundles".
/// A file's address holds a number made from its bytes, so clients fetch again exactly what changed. The design stays as it was when the
/// server began to use it: an update that lies ready would have other prices than the running server.
/// </summary>
/// <param name="folder">Holds these folders; null for none.</param>
/// <param name="now">The second, which tells the season; without it, it is always the first.</param>
internal sealed partial class ContentFiles(string? folder, Func<long>? now = null)
{
    public const string DefaultLanguage = "en-US";

    /// <summary>
    /// How the end of a client language file's name looks once it is downloaded; with the program it comes as "client_en-US.json".
    /// </summary>
    private const string ClientLanguage = "_client.json";

    private const string Configuration = "server_config";

    private static readonly string[] designFiles = ["schema", "client_schema", "molds", "client_molds"];
    private static readonly string[] ruleFiles = [.. designFiles, Configuration];

    private static readonly ConfigKey<long> responseTimeout = ServerConfigKeys.CommandResponseTimeout;

    private readonly ConcurrentDictionary<string, KnownFile> known = new();
    private readonly ConcurrentDictionary<string, byte[]> rules = new();

    public string? Bundles => FolderOf("bundles");

    /// <summary>The pictures of the news.</summary>
    public string? Pictures => FolderOf("sprites/News");

    /// <summary>Changes with the design and the configuration that clients have from here, but not with the season.</summary>
    public string Rules => string.Join(' ', ruleFiles.Select(name => Find($"{name}.json")).OfType<string>()
        .Select(file => Convert.ToHexStringLower(MD5.HashData(Load(file)))));

    /// <summary>The first second of the season that the design's times are about now.</summary>
    public long SeasonStart => now == null ? 0 : SeasonCalendar.GetStart(now());

    /// <summary>
    /// Refuses documents that were cut short, as when the game was copied to a full disk. Readers leave out what they can't read, and what
    /// the design does not know is taken from players for good.
    /// </summary>
    public void RequireWhole()
    {
        foreach (string file in FolderOf("data") is { } data ? Directory.GetFiles(data, "*.json") : [])
        {
            try
            {
                var reader = new Utf8JsonReader(Load(file));
                while (reader.Read())
                {
                    // Only its end matters.
                }
            }
            catch (JsonException fault)
            {
                throw new IOException($"{file} is damaged at line {fault.LineNumber + 1}. Copy the whole game here once more.", fault);
            }
        }
    }

    /// <summary>The addresses of all files for a client of this language; a file that is not there has none.</summary>
    public JsonData Describe(string host, string language)
    {
        var data = JsonData.NewObject();
        foreach (string name in designFiles)
            data[name] = Address(host, $"{name}.json") ?? Address(host, $"{name}.gz");
        data["language"] = Address(host, $"{Offer(language)}.json");
        data["client_language"] = Address(host, language + ClientLanguage) ?? Address(host, DefaultLanguage + ClientLanguage);
        return data;
    }

    /// <summary>This language if there are texts in it, else the default one.</summary>
    public string Offer(string language) =>
        LanguageUtils.ValidateLanguageCode(language) && Find($"{language}.json") != null ? language : DefaultLanguage;

    /// <summary>
    /// The configuration sections for clients. Without a time limit a lost reply would hold up every later command. What was paid for lies
    /// in the inbox, so clients must never give it themselves as well.
    /// </summary>
    public JsonData ServerConfig()
    {
        JsonData config = Find($"{Configuration}.json") is { } file
            ? JsonData.Parse(Encoding.UTF8.GetString(Load(file)))!
            : JsonData.NewObject();
        if (config[responseTimeout.Section]?[responseTimeout.Name] == null)
            responseTimeout.Write(config, 30_000);
        ServerConfigKeys.PurchaseNotifications.Write(config, true);
        return config;
    }

    /// <summary>The document of a player who has just come; null when the content has none.</summary>
    /// <param name="isGuided">The tutorial builds the city with them.</param>
    public JsonData? NewPlayer(bool isGuided) => Find(isGuided ? "guided_player.json" : "new_player.json") is { } file
        ? JsonData.Parse(File.ReadAllText(file))
        : null;

    /// <summary>The languages that the server has texts in.</summary>
    public IEnumerable<string> Languages =>
        FolderOf("languages") is { } at ? Directory.GetFiles(at, "??-??.json").Select(file => Path.GetFileNameWithoutExtension(file)) : [];

    /// <summary>The server's texts in a language; none when there is no such file.</summary>
    public LanguageFile ReadTexts(string language)
    {
        var texts = new LanguageFile();
        if (Find($"{language}.json") is { } file)
            texts.ParseFast(File.ReadAllText(file), clearEntries: false);
        return texts;
    }

    /// <summary>A text that the server keeps to itself; null when there is none.</summary>
    public string? ReadOwn(string name) =>
        FolderOf("data") is { } data && Path.Combine(data, name) is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    /// <summary>The path of a file for clients by its name alone, or null.</summary>
    public string? Find(string name)
    {
        if (!PlainName().IsMatch(name))
            return null;
        if (name.EndsWith(ClientLanguage, StringComparison.Ordinal))
            name = $"client_{name[..^ClientLanguage.Length]}.json";
        return new[] { "data", "languages" }.Select(FolderOf).OfType<string>()
            .Select(at => Path.Combine(at, name)).FirstOrDefault(file => rules.ContainsKey(file) || File.Exists(file));
    }

    /// <summary>Where clients find the picture of an article; null when it has none.</summary>
    public string? FindPicture(string article) =>
        Pictures is { } folder && File.Exists(Path.Combine(folder, $"{article}.png")) ? $"{ContentEndpoints.Pictures}/{article}.png" : null;

    /// <summary>A file as clients and the server's own rules get it: the design documents with the dates of this season.</summary>
    public byte[] Read(string file) => Open(file).Text;

    public string Md5(string file) => Open(file).Md5;

    private KnownFile Open(string file)
    {
        (DateTime written, long season) = (IsRule(file) ? default : File.GetLastWriteTimeUtc(file), SeasonStart);
        if (!known.TryGetValue(file, out KnownFile? last) || (last.Written, last.Season) != (written, season))
        {
            byte[] text = Load(file);
            known[file] = last = new KnownFile(
                written, season, Path.GetFileName(file) == "molds.json" ? SeasonCalendar.Date(text, season) : text);
        }

        return last;
    }

    private byte[] Load(string file) => IsRule(file) ? rules.GetOrAdd(file, File.ReadAllBytes) : File.ReadAllBytes(file);

    /// <summary>It stays as the running server has read it.</summary>
    private static bool IsRule(string file) => ruleFiles.Contains(Path.GetFileNameWithoutExtension(file));

    [GeneratedRegex(@"^[\w-]+\.(json|gz|bytes|txt)$")]
    private static partial Regex PlainName();

    private string? FolderOf(string part) =>
        folder != null && Path.GetFullPath(Path.Combine(folder, part)) is var path && Directory.Exists(path) ? path : null;

    private string? Address(string host, string name)
    {
        if (Find(name) is not { } file)
            return null;
        // Clients keep the number in 31 bits.
        int version = int.Parse(Md5(file).AsSpan(0, 8), NumberStyles.HexNumber, CultureInfo.InvariantCulture) & int.MaxValue;
        return $"{host}/content/{version.ToString(CultureInfo.InvariantCulture)}/{name}";
    }

    /// <summary>The same bytes for all who fetch the file: one copy for each of a crowd would fill the memory.</summary>
    private sealed record KnownFile(DateTime Written, long Season, byte[] Text)
    {
        public string Md5 { get; } = Convert.ToHexStringLower(MD5.HashData(Text));
    }
}
