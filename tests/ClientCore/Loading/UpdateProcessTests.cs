/*
 * Runs UpdateProcess against a pretend server and checks which content files it fetches and how it
 * ends. Update builds the configuration and the version reply, executes the step and answers its
 * requests from the onServer table until it completes or aborts. The result is one string with the
 * outcome and the fetched names in order. Downloads stay in the temporary folder between calls, so
 * a second Update in the same test acts as the next start.
 */
namespace Solvane.ClientCore.Tests;

/// <summary>The content files that a device fetches before it can play.</summary>
public sealed class UpdateProcessTests : IDisposable
{
    private readonly FrameworkHost framework = new();
    private readonly TempFolder folder = new();
    private readonly FakeTransport transport = new();
    private readonly GameManager manager = new();
    /// <summary>
    /// Tests change this table to alter the server: a null body makes the download fail, and an
    /// added ".md5" entry replaces the computed hash.
    /// </summary>
    private readonly Dictionary<string, string?> onServer = new()
    {
        ["schema.json"] = "{}", ["molds.json"] = "{ \"player\": {} }", ["texts.json"] = "{}",
    };

    public UpdateProcessTests()
    {
        manager.SetGameInformationProvider(
            new GameInformation(new ServerEnvironment(ServerType.Dev, "http://server", "dev", "1")) { PersistentDataPath = folder.Path });
        manager.GetNetworkHandler().SetHttpHandler(transport);
    }

    public void Dispose()
    {
        manager.Dispose();
        // Pending saves must be finished before the folder they write to is deleted.
        StoredFile.WaitForSaves();
        framework.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Only_what_is_new_or_broken_is_fetched()
    {
        // The hashes are asked for first, then the files. With nothing changed, the second run
        // needs only the hashes.
        Assert.Equal("complete: schema.json.md5 molds.json.md5 texts.json.md5 schema.json molds.json texts.json", Update(version: 7));
        Assert.Equal("complete: schema.json.md5 molds.json.md5 texts.json.md5", Update(version: 7));

        // The damaged file no longer matches its hash, so it alone is fetched again; a new version
        // fetches all three.
        File.WriteAllText(folder.File("schema.json"), "{ ");
        Assert.Equal("complete: schema.json.md5 molds.json.md5 texts.json.md5 schema.json", Update(version: 7));
        Assert.Equal("complete: schema.json.md5 molds.json.md5 texts.json.md5 schema.json molds.json texts.json", Update(version: 8));
        // The version reply itself says "1", so the 8 can only come from the addresses of the
        // files.
        Assert.Equal("8", ConfigFile.Load(folder.File(ConfigFile.ConfigFileName))!.MoldVersion);
    }

    [Fact]
    public void The_game_goes_on_without_new_texts_and_asks_for_them_at_the_next_start()
    {
        onServer["texts.json"] = null;
        Assert.Equal("complete: schema.json molds.json texts.json", Update(version: 7, validate: false));
        onServer["texts.json"] = "{}";
        // Only the texts that failed are asked for again, and once they have arrived nothing is.
        Assert.Equal("complete: texts.json", Update(version: 7, validate: false));
        Assert.Equal("complete: ", Update(version: 7, validate: false));
    }

    [Fact]
    public void A_file_that_is_not_the_one_the_server_means_is_no_update()
    {
        // The body arrives intact but does not match this hash, so the step aborts and the manager
        // gets no configuration file.
        onServer["molds.json.md5"] = "0123";
        Assert.StartsWith("abort: ", Update(version: 7));
        Assert.Null(manager.ConfigFile);
    }

    /// <summary>The device's own record and everything outside of its folder are nobody else's.</summary>
    [Theory]
    [InlineData("config.json")]
    [InlineData("..%2Fmolds.json")]
    [InlineData("..%5Cmolds.json")]
    [InlineData("")]
    public void A_name_that_leads_elsewhere_is_left_out(string name) =>
        Assert.Equal("complete: schema.json texts.json", Update(version: 7, validate: false, molds: name));

    /// <summary>How the step ended, and what it fetched until then.</summary>
    private string Update(int version, bool validate = true, string molds = "molds.json")
    {
        var config = new ServerConfig();
        SharedJsonConfig.Parse(config, JsonData.Parse($$"""{ "client": { "validate_md5": {{(validate ? "true" : "false")}} } }""")!);
        // The version is part of the path, and the length of this prefix is later used to cut the
        // file name out of a request.
        string address = $"http://server/content/{version}/";
        var state = new LoadingStateData(new LoadingManager(manager))
        {
            Config = config,
            VersionResponse = new HttpVersionResponse(JsonData.Parse($$"""
                { "version": "1", "schema": "{{address}}schema.json", "molds": "{{address}}{{molds}}", "language": "",
                  "client_language": "{{address}}texts.json" }
                """)),
        };
        string? outcome = null;
        List<string> fetched = [];
        var step = new UpdateProcess();
        step.LoadingComplete += () => outcome = "complete";
        step.LoadingAborted += () => outcome = "abort";
        step.Execute(state);
        // The condition also plays the server: on each check it answers what is waiting, so
        // requests that follow from earlier answers are served as well.
        FrameworkHost.FramesUntil(() =>
        {
            while (transport.Waiting.Count > 0)
            {
                string name = transport.Waiting[0].Uri[address.Length..];
                fetched.Add(name);
                transport.Answer(BodyOf(name));
            }
            return outcome != null;
        });
        return $"{outcome}: {string.Join(' ', fetched)}";
    }

    /// <summary>
    /// An entry in the table wins, even a null one. Otherwise a ".md5" name gets the hash of its
    /// file's current body, with a line break that the step has to tolerate, and other unknown
    /// names fail.
    /// </summary>
    private string? BodyOf(string name) => onServer.TryGetValue(name, out string? body) || !name.EndsWith(".md5", StringComparison.Ordinal)
        ? body
        : CryptoUtils.GetMd5Hash(FileUtils.GetBytes(onServer[name[..^".md5".Length]])!) + "\n";
}
