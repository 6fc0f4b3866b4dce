namespace Solvane.GameModel.Data;

public sealed partial class MoldManager
{
    private IMoldReader? reader = new MoldReaderJson();
    private MoldLoadingState loadingState;
    private JsonSchema? schema;
    private int schemaVersion;
    private int moldVersion;

    /// <summary>The file that is being read into this registry.</summary>
    internal MoldReaderJson? Loading { get; set; }

    /// <summary>Raised in the loading thread as soon as a new file is in place.</summary>
    public event EventHandler? MoldsUpdatedEvent;

    /// <summary>A new schema was set.</summary>
    public EventSlot<EventArgs> SchemaUpdatedEvent { get; } = new();

    public JsonSchema? GetSchema() => schema;

    /// <summary>The schema, which must be known before the molds file is read.</summary>
    public void SetSchema(JsonSchema? newSchema, int version)
    {
        schema = newSchema;
        if (newSchema != null)
            schemaVersion = version;
        SchemaUpdatedEvent.Post(newSchema, EventArgs.Empty);
    }

    public int GetSchemaVersion() => schemaVersion;

    public int GetMoldVersion() => moldVersion;

    /// <summary>Remembers which file was read; called by the loading of the game.</summary>
    public void SetMoldVersion(int version) => moldVersion = version;

    public void SetMoldReader(IMoldReader? newReader) => reader = newReader;

    public MoldLoadingState GetMoldLoadingState() => loadingState;

    public bool HasMoldsLoaded() => reader?.HasMolds() != true && templates.Any(one => one != null);

    /// <summary>Reads the registry's file from where the client keeps its data.</summary>
    public bool ParseMolds(IGameInformationProvider provider) => ParseMolds(provider.GetDataStorePath(moldFileName));

    /// <summary>Reads a molds file; false, and the registry empty, when it cannot be read.</summary>
    public bool ParseMolds(string? path)
    {
        if (reader == null)
            return false;
        loadingState = MoldLoadingState.Parsing;
        if (FileUtils.ReadFile(path) is not { Length: > 0 } utf8)
        {
            templates = new Dictionary<string, JsonGameMold>?[staticMoldManager.Count];
            return false;
        }
        ParseMolds(utf8);
        return true;
    }

    /// <summary>Reads the text of a molds file.</summary>
    public void ParseMolds(byte[] utf8)
    {
        loadingState = MoldLoadingState.Parsing;
        var aside = new MoldManager(this);
        reader!.Parse(aside, new MoldText(moldFileName, utf8));
        templates = aside.templates;
        loadingState = MoldLoadingState.Completed;
        MoldsUpdatedEvent?.Invoke(this, EventArgs.Empty);
    }

    /// <summary>Registers a template that was made in code; of two with the same name the first one stays.</summary>
    public void Add(JsonGameMold template)
    {
        template.SetMold();
        AddFast(template, staticMoldManager.GetTypeId(template.type));
    }

    /// <summary>Registers a template; of two with the same name the first one stays.</summary>
    public void AddFast(JsonGameMold template, int typeId)
    {
        if (!TryAdd(template, typeId))
            FrameworkLogger.Warning($"Duplicate mold loaded: {template.type}, {template.subtype}");
    }

    /// <summary>Makes room for so many templates of a type.</summary>
    internal void Reserve(int typeId, int count) =>
        (templates[typeId] ??= new Dictionary<string, JsonGameMold>(count, StringComparer.Ordinal)).EnsureCapacity(count);

    internal bool TryAdd(JsonGameMold template, int typeId) =>
        (templates[typeId] ??= new Dictionary<string, JsonGameMold>(StringComparer.Ordinal)).TryAdd(template.subtype, template);

    /// <summary>The templates of a type as they stand now.</summary>
    internal JsonGameMold[] GetAll(int typeId) => [.. templates[typeId]!.Values];

    /// <summary>Puts a template in the place of the one with its name.</summary>
    internal void Replace(JsonGameMold template, int typeId) => templates[typeId]![template.subtype] = template;
}
