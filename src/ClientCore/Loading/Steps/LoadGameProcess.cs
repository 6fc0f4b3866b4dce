/*
 * Runs two jobs side by side, fetching the player's data and reading the design documents on a
 * worker, and joins them in ParsePlayerWhenReady. Whichever ends second starts ParsePlayer on a
 * worker, since the snapshot can be read only with the molds in place. The finished player is then
 * put into the shared loading state on the main thread, and LoadTexts asks for server and client
 * texts. The step completes when both have arrived.
 */
namespace Solvane.ClientCore.Loading;

/// <summary>
/// Fetches the player while the design documents are read, then makes the player from both, then loads the texts in the player's language.
/// </summary>
public sealed class LoadGameProcess : AbstractLoadingProcess
{
    /// <summary>
    /// What is still awaited. Remove returns false for a type that is not in the set, so a second
    /// success for the same file, or one for another type, cannot complete the step again.
    /// </summary>
    private readonly HashSet<LanguageFileType> missingTexts = [LanguageFileType.Server, LanguageFileType.Client];
    private LoadingStateData state = null!;
    private JsonData? snapshot;
    private bool hasDocuments;

    public override LoadingState State => LoadingState.LoadGameData;

    public override int MaxRetries => 3;

    private GameManager Manager => state.GameManager;

    /// <summary>
    /// Without a device record each version counts as 0.
    /// </summary>
    private int VersionOf(Func<ConfigFile, int> version) => Manager.ConfigFile is { } device ? version(device) : 0;

    public override void Execute(LoadingStateData runState)
    {
        state = runState;
        var task = new PlayerLoadTask(runState.GameManager);
        if (!task.Execute())
        {
            Abort();
            return;
        }

        UntoldNews.Ask();
        task.OnPlayerLoaded.Add(OnPlayerLoaded);
        OnWorker(LoadDocuments);
    }

    protected override void Cleanup()
    {
        // The language context is shared and outlives this step, so the handlers must come off.
        // Removing them does nothing if the run ended before LoadTexts.
        LanguageContext.Instance.OnLanguageRequestSuccess -= OnTextsLoaded;
        LanguageContext.Instance.OnLanguageRequestFailure -= OnTextsFailed;
        LanguageContext.Instance.ClearLoadRequests();
    }

    private void LoadDocuments()
    {
        bool loaded = false;
        // The flag starts false and turns true only when both loads succeed. The client documents
        // go first, and if they fail the game's own are not read.
        Guarded.Run(() => loaded = LoadClientDocuments()
            && Load(Manager.GetMoldManager()!, "schema.json", VersionOf(file => file.GetSchemaVersionNumber()),
                VersionOf(file => file.GetMoldVersionNumber())));
        OnMainThread(() =>
        {
            // With AppVersion null, UpdateProcess sees a different version and takes its whole
            // file list as needed.
            if (!loaded)
            {
                // What was unpacked here may be damaged, so the next run fetches it anew.
                Manager.ConfigFile?.AppVersion = null;
                Fail("Unable to parse molds!");
                return;
            }

            hasDocuments = true;
            ParsePlayerWhenReady();
        });
    }

    /// <summary>Some servers have none.</summary>
    private bool LoadClientDocuments() => state.VersionResponse is not { client_schema: not null, client_molds: not null }
        || Load(Manager.GetClientMoldManager()!, "client_schema.json",
            VersionOf(file => file.GetClientSchemaVersionNumber()), VersionOf(file => file.GetClientMoldVersionNumber()));

    /// <summary>
    /// Reads what has changed since the program started. An earlier attempt may still be at it; then this one finds it done.
    /// </summary>
    private bool Load(MoldManager registry, string schemaFile, int schemaVersion, int moldVersion)
    {
        // Two attempts may have workers on the same registry. The lock makes the second wait, and
        // it then finds the versions that the first has set and skips the parsing.
        lock (registry)
            return LoadChanged(registry, schemaFile, schemaVersion, moldVersion);
    }

    private bool LoadChanged(MoldManager registry, string schemaFile, int schemaVersion, int moldVersion)
    {
        GameInformation client = Manager.GetGameInformationProvider()!;
        // The schema is settled before the molds are looked at, and is parsed again only if there
        // is none or its number differs: held 7, wanted 8 parses, held 8 does not.
        if (registry.GetSchema() == null || registry.GetSchemaVersion() != schemaVersion)
            registry.SetSchema(SchemaParser.ParseSchema(client.GetDataStorePath(schemaFile)), schemaVersion);
        if (registry.HasMoldsLoaded() && registry.GetMoldVersion() == moldVersion)
        {
            LogUtils.Log("Molds are up to date");
            return true;
        }

        if (!registry.ParseMolds(client))
            return false;
        // Recorded only after a successful parse. Set earlier, a failed parse could pass for up to
        // date at the next attempt.
        registry.SetMoldVersion(moldVersion);
        return true;
    }

    private void OnPlayerLoaded(object? sender, PlayerLoadResult result)
    {
        // To the server the player is here from now on, though this run may end before anybody sees the city.
        if (result.playerData.Get("_last_session_end_ts").GetLong(warn: false) is > 0 and var left)
        {
            Manager.UntoldNews.Expect(
                result.playerData.Get(WireWords.Uid).GetLong(warn: false),
                result.playerData.Get("last_session_id").GetLong(warn: false), left);
        }

        // An answer that comes after the run has ended must not start the parsing.
        if (!IsRunning)
            return;
        if (result.playerData == null)
        {
            Abort();
            return;
        }

        (snapshot, state.PlayerRequestTime) = (result.playerData, result.requestTime);
        ParsePlayerWhenReady();
    }

    private void ParsePlayerWhenReady()
    {
        // Called from both sides. If the documents are ready first, snapshot is still null and
        // nothing happens; the player's arrival then calls this again and both conditions hold.
        if (hasDocuments && snapshot != null)
            OnWorker(ParsePlayer);
    }

    private void ParsePlayer()
    {
        if (Manager.GetMoldManager()!.ParsePlayer<PlayerMold>(snapshot) is not { } player)
        {
            OnMainThread(() => Fail("Player failed to cast, error in Player constructor"));
            return;
        }

        // Done on the worker, before the player is put into the loading state where later steps
        // find it.
        player.EarlyInit();
        OnMainThread(() =>
        {
            // The documents were asked for before the player, and another season may have begun since.
            SeasonDates.Follow(Manager.GetMoldManager()!, player.battlePasses);
            state.Player = player;
            LoadTexts(player);
        });
    }

    private void LoadTexts(Player player)
    {
        LanguageContext texts = LanguageContext.Instance;
        texts.OnLanguageRequestSuccess += OnTextsLoaded;
        texts.OnLanguageRequestFailure += OnTextsFailed;
        var language = new LanguageVersionInfo(player.GetUserLanguage(), VersionOf(file => file.GetLanguageVersionNumber()));
        // False means that the request was not taken up, and if that happens to the server texts
        // the client texts are not asked for. A failure that shows later comes through
        // OnTextsFailed instead.
        if (!texts.LoadLanguageFileAsync(new LanguageLoadRequest(LanguageFileType.Server, language, allowFallback: true))
            || !texts.LoadLanguageFileAsync(new LanguageLoadRequest(LanguageFileType.Client, language, allowFallback: true)))
            Abort();
    }

    private void OnTextsLoaded(object? sender, EventArgs args)
    {
        // The order matters, because Remove changes the set: a late event must stop at IsRunning.
        // With both files missing, the first success leaves one and the second leaves none, which
        // completes the step.
        if (IsRunning && sender is LanguageLoadRequest request && missingTexts.Remove(request.GetFileType()) && missingTexts.Count == 0)
            Complete();
    }

    private void OnTextsFailed(object? sender, EventArgs args)
    {
        if (IsRunning)
            Abort();
    }
}
