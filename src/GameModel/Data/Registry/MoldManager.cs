namespace Solvane.GameModel.Data;

/// <summary>
/// The design templates of one molds file by type and subtype, and the factory of documents.
/// A file is read aside and put in place whole, so that lookups on other threads never see half of it.
/// </summary>
public sealed partial class MoldManager : IMoldManager
{
    private const string ClientFile = "client_molds.json";

    /// <summary>Keys that data may hold although no document belongs to them.</summary>
    private static readonly HashSet<string> withoutDocument =
        ["notification", "subtype_array", "int_array", "challenge_template", "event_template", "overwrite_plan"];

    private static MoldManager? server;
    [ThreadStatic] private static MoldManager? served;
    private static MoldManager? client;

    private volatile Dictionary<string, JsonGameMold>?[] templates;
    private StaticMoldManager staticMoldManager;
    private string moldFileName;

    public MoldManager(StaticMoldManager? creators = null, string fileName = "molds.json")
    {
        staticMoldManager = creators ?? StaticMoldManager.Instance;
        templates = new Dictionary<string, JsonGameMold>?[staticMoldManager.Count];
        moldFileName = fileName;
        Final = this;
    }

    /// <summary>A registry that is filled aside for another one.</summary>
    private MoldManager(MoldManager final)
        : this(final.staticMoldManager, final.moldFileName) => Final = final;

    /// <summary>The registry that will hold what is read here.</summary>
    internal MoldManager Final { get; }

    /// <summary>The registry of the server's documents; null before the game starts.</summary>
    /// <exception cref="InvalidOperationException">A server asks while it serves nobody.</exception>
    public static MoldManager? Get() => served ?? ClientOwned.Find(server);

    /// <summary>
    /// The registry of the documents that only the client knows; null before the game starts, and where a server's own documents count.
    /// </summary>
    public static MoldManager? GetClient() => served == null ? ClientOwned.Find(client) : null;

    /// <summary>Sets the registries that the whole game uses.</summary>
    public static void Install(MoldManager? serverMolds, MoldManager? clientMolds) => (server, client) = (serverMolds, clientMolds);

    /// <summary>
    /// Gives the calling thread documents of its own, or with null the installed ones again. Returns the own ones until now.
    /// </summary>
    public static MoldManager? SetForThisThread(MoldManager? serverMolds)
    {
        MoldManager? before = served;
        served = serverMolds;
        return before;
    }

    public StaticMoldManager GetStaticMoldManager() => staticMoldManager;

    public bool HasMolds(string? type) => TemplatesOf(IdOf(type)) != null;

    public bool HasMold(string? type, string subtype) => TemplatesOf(IdOf(type))?.ContainsKey(subtype) == true;

    public bool HasMold<T>(string subtype)
        where T : JsonGameMold => TemplatesOf(IdOf<T>())?.ContainsKey(subtype) == true;

    /// <summary>A template, without a subtype the base one. A subtype that its type lacks is logged.</summary>
    public JsonGameMold? GetMold(string? type, string? subtype) => GetMold(IdOf(type), type, subtype);

    /// <inheritdoc cref="GetMold(string, string)"/>
    public T? GetMold<T>(string? subtype)
        where T : JsonGameMold => GetMold(IdOf<T>(), null, subtype) as T;

    /// <inheritdoc cref="GetMold(string, string)"/>
    public T? GetMold<T>(string? type, string? subtype)
        where T : JsonGameMold => GetMold(type, subtype) as T;

    /// <summary>A template that need not exist.</summary>
    public JsonGameMold? FindMold(string? type, string subtype) => TemplatesOf(IdOf(type))?.GetValueOrDefault(subtype);

    /// <inheritdoc cref="FindMold(string, string)"/>
    public T? FindMold<T>(string subtype)
        where T : JsonGameMold => TemplatesOf(IdOf<T>())?.GetValueOrDefault(subtype) as T;

    public T? GetBaseMold<T>()
        where T : JsonGameMold => GetMold<T>(null);

    /// <summary>The templates of a type in the file's order, without the base one; null for a type that is not loaded.</summary>
    public List<JsonGameMold>? GetMolds(string? type) => GetMolds<JsonGameMold>(IdOf(type));

    /// <inheritdoc cref="GetMolds(string)"/>
    public List<T>? GetMolds<T>()
        where T : JsonGameMold => GetMolds<T>(IdOf<T>());

    /// <summary>All templates of a type, the base one included, without copying them.</summary>
    public IReadOnlyCollection<JsonGameMold>? GetMoldsByReference<T>()
        where T : JsonGameMold => TemplatesOf(IdOf<T>())?.Values;

    public int Count<T>()
        where T : JsonGameMold
    {
        int id = IdOf<T>();
        return TemplatesOf(id) is { } all ? all.Count - (all.ContainsKey(staticMoldManager.GetType(id)!) ? 1 : 0) : 0;
    }

    /// <summary>The loaded types, those that others hold first as far as the schema tells.</summary>
    public IEnumerable<string> GetTypesInOrder()
    {
        IEnumerable<string> loaded = Enumerable.Range(0, templates.Length)
            .Where(id => templates[id] != null).Select(id => staticMoldManager.GetType(id)!);
        return GetSchema() is { } known ? loaded.Order(new SchemaComplexityComparer(known)) : loaded;
    }

    /// <summary>The type key of a document class.</summary>
    public string? GetType(Type type) => staticMoldManager.GetType(type);

    /// <summary>A new, empty document.</summary>
    public JsonGameMold? CreateMold(string type, string? subtype = null)
    {
        if (staticMoldManager.GetMoldCreator(type)?.CreateMold() is not { } mold)
        {
            if (!withoutDocument.Contains(type))
                FrameworkLogger.Warning("Type does not exist in mold manager: " + type);
            return null;
        }
        mold.subtype = string.Intern(subtype ?? type);
        return mold;
    }

    /// <summary>A template of a new subtype, to be filled and added: it begins as its type's base one.</summary>
    public T NewTemplate<T>(string subtype)
        where T : JsonGameMold, new()
    {
        StaticMoldManager.KnownClass<T> known = staticMoldManager.Get<T>();
        T template = TemplatesOf(known.Id)?.GetValueOrDefault(staticMoldManager.GetType(known.Id)!)?.Clone() as T ?? known.Create();
        template.subtype = subtype;
        template.SetMold();
        return template;
    }

    /// <summary>A live copy of a template; for an unknown subtype a copy of the base one that carries the subtype.</summary>
    public JsonGameMold? CloneMold(string? type, string? subtype)
    {
        if (type == null)
        {
            FrameworkLogger.Warning("Type was null. " + subtype);
            return null;
        }
        subtype ??= type;
        JsonGameMold? template = GetMold(type, subtype) ?? (subtype == type ? null : FindMold(type, type));
        return template == null ? CreateMold(type, subtype) : CopyAs(subtype, template);
    }

    /// <inheritdoc cref="CloneMold(string, string)"/>
    public T? CloneMold<T>(string? subtype)
        where T : JsonGameMold => (subtype != null && FindMold<T>(subtype) is { } template
            ? CopyAs(subtype, template)
            : CloneMold(GetType(typeof(T)), subtype)) as T;

    /// <inheritdoc cref="CloneMold(string, string)"/>
    public T? CloneMold<T>(string? type, string? subtype)
        where T : JsonGameMold => CloneMold(type, subtype) as T;

    /// <summary>Live data read over the template that it names.</summary>
    public T? MergeWithMold<T>(JsonData? json)
        where T : JsonGameMold
    {
        var document = CloneMold<T>(json.Get("subtype").GetString(warn: false));
        if (document != null)
        {
            var value = new DocumentValue(json);
            DocumentReader.ReadMembers(this, document, ref value);
        }
        return document;
    }

    /// <summary>The player of a snapshot; null when there is none or it cannot be built.</summary>
    public Player? ParsePlayer<T>(JsonData? json)
        where T : JsonGameMold
    {
        try
        {
            return MergeWithMold<T>(json) is { } document
                ? (Player?)staticMoldManager.GetMoldCreator(document.type)?.Convert(document)
                : null;
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
            return null;
        }
    }

    /// <summary>The document that a nested object is read over: a copy of its template, as far as there is one.</summary>
    internal T? StartNested<T>(string? type, string? subtype, bool isMold, bool single)
        where T : JsonGameMold, new()
    {
        StaticMoldManager.KnownClass<T> known = staticMoldManager.Get<T>();
        int id = type == null ? known.Id : IdOf(type);
        T? document;
        if (Loading != null)
            document = Loading.CopyTemplate(id, subtype) as T ?? known.Create();
        else if (isMold && single)
            document = known.Create();
        else
            document = CloneMold<T>(type ?? staticMoldManager.GetType(id), subtype);
        if (document == null && isMold)
        {
            FrameworkLogger.Error("All molds should be in createMold(): " + typeof(T).FullName);
            document = known.Create();
        }
        if (document == null)
            return null;
        if (subtype != null)
            document.subtype = subtype;
        document.isMold = isMold;
        return document;
    }

    internal JsonGameMold? FindMold(int typeId, string subtype) => TemplatesOf(typeId)?.GetValueOrDefault(subtype);

    private List<T>? GetMolds<T>(int id)
        where T : JsonGameMold =>
        TemplatesOf(id) is { } all ? [.. all.Values.Where(template => template.subtype != template.type).OfType<T>()] : null;

    private static JsonGameMold CopyAs(string subtype, JsonGameMold template)
    {
        JsonGameMold copy = template.Clone();
        copy.subtype = subtype;
        return copy;
    }

    private JsonGameMold? GetMold(int id, string? type, string? subtype)
    {
        if (TemplatesOf(id) is not { } all)
            return null;
        type ??= staticMoldManager.GetType(id)!;
        if (all.TryGetValue(subtype ?? type, out JsonGameMold? mold))
            return mold;
        string kind = moldFileName == ClientFile ? "client mold" : "server mold";
        // A server also reads documents while it visits nobody.
        string player = served == null && GameClient.Session?.GetPlayer() is { } current ? $" player: {current.UniqueId}" : "";
        FrameworkLogger.Error($"Missing {kind}: {type}, {subtype ?? type} molds loaded: {templates.Count(one => one != null)}{player}");
        return null;
    }

    private Dictionary<string, JsonGameMold>? TemplatesOf(int id)
    {
        Dictionary<string, JsonGameMold>?[] current = templates;
        return (uint)id < (uint)current.Length ? current[id] : null;
    }

    private int IdOf(string? type) => staticMoldManager.GetTypeId(type);

    private int IdOf<T>()
        where T : JsonGameMold => staticMoldManager.GetTypeId(typeof(T));
}
