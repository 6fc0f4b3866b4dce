namespace Solvane.ClientCore.Session;

/// <summary>Where this program's servers and pages are. Read from one file of the content, never written in code.</summary>
public sealed record DeploymentSettings
{
    public const string FileName = "settings.json";

    /// <summary>Stands for the address of the server that comes with the program.</summary>
    public const string LocalServer = "local";

    private const string DownloadKey = "download_page";
    private const string SupportKey = "support_page";

    public static DeploymentSettings Current { get; set; } = new();

    /// <summary>The servers that this program talks to.</summary>
    public ServerType Environment { get; init; } = ServerType.Live;

    /// <summary>Scheme and host of each kind of server.</summary>
    public IReadOnlyDictionary<ServerType, string> Servers { get; init; } = new Dictionary<ServerType, string>();

    /// <summary>Where a new version of the game can be had.</summary>
    public string? DownloadPage { get; init; }

    public string? SupportPage { get; init; }

    /// <summary>
    /// Invites players to the place where they talk to each other outside of the game; the settings lead there if there is one.
    /// </summary>
    public string? DiscordPage { get; init; }

    /// <summary>Takes what players write to support; the game server does, unless another address is set.</summary>
    public string TicketAddress =>
        SupportTickets ?? (ServerOf(Environment) is { Length: > 0 } server ? server.TrimEnd('/') + "/support" : "");

    public string? SupportTickets { get; init; }

    /// <summary>Where the addresses of the terms of use and the privacy policy begin; without one the game shows its own copies.</summary>
    public string? LegalDocuments { get; init; }

    /// <summary>Where the path of diagnostics reports begins; the game's own server without one.</summary>
    public string? Diagnostics { get; init; }

    /// <summary>What the game is called where players sign in with their device; not a secret.</summary>
    public string GoogleClientId { get; init; } = "";

    /// <summary>What <see cref="ABTestManager"/> answers in place of the game's own values: whole numbers, and yes or no.</summary>
    public IReadOnlyDictionary<string, object> TestedValues { get; init; } = new Dictionary<string, object>();

    public bool UsesLocalServer => ServerOf(Environment) == LocalServer;

    /// <summary>The server runs on the player's machine: nobody answers letters there.</summary>
    public bool IsOwnServer =>
        UsesLocalServer || (Uri.TryCreate(ServerOf(Environment), UriKind.Absolute, out Uri? server) && server.IsLoopback);

    /// <summary>What these settings should name so that players of a server elsewhere can be helped.</summary>
    public IEnumerable<string> MissingPages
    {
        get
        {
            if (IsOwnServer)
                yield break;
            if (DownloadPage == null)
                yield return DownloadKey;
            if (SupportPage == null)
                yield return SupportKey;
        }
    }

    /// <summary>The settings of a file; a broken one fails with its name.</summary>
    public static DeploymentSettings Read(string path)
    {
        try
        {
            JsonData? file = JsonData.Parse(File.ReadAllText(path));
            return new DeploymentSettings
            {
                Environment = Enum.Parse<ServerType>((string)file.Get("environment")),
                Servers = file.Get("servers")!.Members.ToDictionary(one => Enum.Parse<ServerType>(one.Name), one => (string)one.Value),
                DownloadPage = ReadPage(file, DownloadKey),
                SupportPage = ReadPage(file, SupportKey),
                DiscordPage = ReadPage(file, "discord_page"),
                SupportTickets = ReadPage(file, "support_tickets"),
                LegalDocuments = file.Get("legal_documents").GetString(warn: false),
                Diagnostics = file.Get("diagnostics").GetString(warn: false),
                GoogleClientId = file.Get("google_client_id").GetString(warn: false) ?? "",
                TestedValues = file.Get("tested_values")?.Members.ToDictionary(one => one.Name, one =>
                    one.Value?.Kind == JsonKind.Boolean ? (object)(bool)one.Value : (long)one.Value) ?? [],
            };
        }
        catch (Exception e) when (e is not IOException)
        {
            throw new InvalidDataException($"{path}: {e.Message}", e);
        }
    }

    public string ServerOf(ServerType type) => Servers.GetValueOrDefault(type, "");

    /// <summary>The same settings with the address that the program's own server has got.</summary>
    public DeploymentSettings WithLocalServer(string address) => this with
    {
        Servers = Servers.ToDictionary(pair => pair.Key, pair => pair.Value == LocalServer ? address : pair.Value),
    };

    // With an address that the browser refuses, the player's button would do nothing.
    private static string? ReadPage(JsonData? file, string key)
    {
        string? page = file.Get(key).GetString(warn: false);
        return page == null || OuterAddress.IsAllowed(page)
            ? page
            : throw new FormatException($"{key} is not a page that the game may open: {page}");
    }
}
