namespace Solvane.LocalServer.World;

/// <summary>
/// The design documents as the server's rules use them, and how a new player begins. Read from the files that clients fetch.
/// </summary>
public sealed class GameDesign
{
    private readonly JsonData newPlayer;
    private readonly ContentFiles content;
    private readonly Lazy<Dictionary<string, LanguageFile>> texts;

    internal GameDesign(ContentFiles content, bool hasSamplePlayer = false, bool hasTutorial = false)
    {
        this.content = content;
        texts = new(() => content.Languages.ToDictionary(one => one, content.ReadTexts));
        HasSamplePlayer = hasSamplePlayer;
        var config = new ServerConfig();
        SharedJsonConfig.Parse(config, content.ServerConfig());
        Config = config;

        // Documents ask the game that they are read for, and a client may run in the same program.
        using var reading = new ServedGame(new UnvisitedGame(this), new TimerManager(), Documents);
        MoldManager clientDocuments = MoldManagerInit.ClientInit();
        // Only maps ask for the categories of locations.
        Instances = new InstanceManager(Documents, clientDocuments, () => ReadText(content, "objectives.json"), _ => 0,
            name => content.Find(name) is { } file ? File.ReadAllBytes(file) : null);
        if (ReadText(content, "schema.json") is { } schema)
            Documents.SetSchema(SchemaParser.Parse(schema), 1);
        SeasonStart = content.SeasonStart;
        if (content.Find("molds.json") is { } molds)
            Documents.ParseMolds(content.Read(molds));
        Unwanted = new UnwantedWords(content.ReadOwn("unwanted_words.txt"));
        News = new NewsDesk(Documents, ReadText(content, "news.json"), Translate, content.FindPicture);
        newPlayer = content.NewPlayer(hasTutorial && !hasSamplePlayer) ?? JsonData.NewObject();
        if (hasSamplePlayer)
            newPlayer = SamplePlayer.Grow(newPlayer, content, Documents);

        RuleServices.AddTo(Services);
        Writer = new RecordJson(Documents);
    }

    public MoldManager Documents { get; } = MoldManagerInit.Init();

    /// <summary>Only what was paid for in the platform's store counts.</summary>
    public bool IsLive { get; init; }

    public InstanceManager Instances { get; }

    /// <summary>The first second of the season that the documents' times are about.</summary>
    internal long SeasonStart { get; private set; }

    internal NewsDesk News { get; }

    /// <summary>Writes players as they are stored and sent.</summary>
    public RecordJson Writer { get; }

    public ServicesContainer Services { get; } = new();

    /// <summary>What players must not call themselves or each other in public.</summary>
    internal UnwantedWords Unwanted { get; }

    /// <summary>Whether everyone begins with a grown city.</summary>
    public bool HasSamplePlayer { get; }

    public ServerConfig Config { get; }

    /// <summary>The tiles along a side of a grid.</summary>
    public int GridSize => ServerConfigKeys.GridTileSize.Read(Config);

    /// <summary>Dates the documents anew once another season has begun. Clients fetch them with the new dates from then on.</summary>
    internal void FollowSeason()
    {
        if (content.SeasonStart is var start && start != SeasonStart)
            Date(start);
    }

    /// <summary>
    /// Does what was ordered in the last season with the dates of then, for a player whose calendar is still that season's.
    /// </summary>
    internal void AsOrdered(StoreChange store, long player, long moment, Action step)
    {
        (long now, long then) = (SeasonStart, SeasonCalendar.GetStart(moment));
        if (then >= now || !SeasonCalendar.Has(store, player, then))
        {
            step();
            return;
        }

        Date(then);
        try
        {
            step();
        }
        finally
        {
            Date(now);
        }
    }

    /// <summary>The document of a player who has just come, without any number.</summary>
    public JsonData CreatePlayer() => JsonData.Parse(newPlayer.ToJson())!;

    /// <summary>The ground of a kind of realm, for the rules too; null when the content has none.</summary>
    public WorldMap? GetTerrain(string realmSubtype)
    {
        WorldMapCache cache = Instances.WorldMapCacheManager.GetWorldMapCache(realmSubtype);
        if (cache.WorldMap == null && content.Find($"{realmSubtype}.bytes") is { } file)
            cache.WorldMap = WorldMap.Load(File.ReadAllBytes(file));
        return cache.WorldMap;
    }

    /// <summary>The realms of a new world and who lives there already; null when the content has none.</summary>
    public JsonData? ReadNewWorld() => ReadText(content, "new_world.json") is { } text ? JsonData.Parse(text) : null;

    /// <summary>A text of the server in every language that has it.</summary>
    internal IReadOnlyDictionary<string, string> Translate(string key) => texts.Value
        .Select(pair => (Language: pair.Key, Text: pair.Value.Entries.GetValueOrDefault(key)))
        .Where(one => one.Text != null)
        .ToDictionary(one => one.Language, one => one.Text!);

    private void Date(long season)
    {
        SeasonDates.Move(Documents, SeasonStart, season);
        SeasonStart = season;
    }

    private static string? ReadText(ContentFiles content, string name) => content.Find(name) is { } file ? File.ReadAllText(file) : null;
}
