namespace Solvane.GameModel.Data;

/// <summary>The creators of one registry. A type's id is its place in the order in which the creators were added.</summary>
public sealed class StaticMoldManager
{
    private readonly List<IMoldCreator> creators = [];
    private readonly Dictionary<string, int> idsByKey = new(StringComparer.Ordinal);
    private readonly Dictionary<Type, int> idsByClass = [];
    private bool initialized;

    /// <summary>The creators of the server's documents.</summary>
    public static StaticMoldManager Instance { get; } = new();

    public int Count => creators.Count;

    public void AddMoldCreator(IMoldCreator creator)
    {
        if (initialized)
            throw new InvalidOperationException("The table of creators is complete");
        idsByKey.TryAdd(creator.GetMoldType(), creators.Count);
        idsByClass.TryAdd(creator.GetMoldClassType(), creators.Count);
        creators.Add(creator);
    }

    /// <summary>Completes the table; from now on any thread may read it.</summary>
    public void MarkInitialized() => initialized = true;

    public bool IsInitialized() => initialized;

    public IMoldCreator? GetMoldCreator(string? type) => At(GetTypeId(type));

    public IMoldCreator? GetMoldCreator(Type type) => At(GetTypeId(type));

    public IMoldCreator? GetMoldCreator(int typeId) => At(typeId);

    public string? GetType(Type type) => GetMoldCreator(type)?.GetMoldType();

    public string? GetType(int typeId) => At(typeId)?.GetMoldType();

    public int GetTypeId(string? type) => type != null && idsByKey.TryGetValue(type, out int id) ? id : -1;

    public int GetTypeId(Type type) => idsByClass.GetValueOrDefault(type, -1);

    /// <summary>The id and creator of a document class without a lookup, for lists that are read document by document.</summary>
    internal KnownClass<T> Get<T>()
        where T : JsonGameMold, new()
    {
        if (KnownClass<T>.Last is not { } known || known.Table != this)
            KnownClass<T>.Last = known = new KnownClass<T>(this, GetTypeId(typeof(T)), (MoldCreator<T>?)GetMoldCreator(typeof(T)));
        return known;
    }

    private IMoldCreator? At(int id) => (uint)id < (uint)creators.Count ? creators[id] : null;

    internal sealed record KnownClass<T>(StaticMoldManager Table, int Id, MoldCreator<T>? Creator)
        where T : JsonGameMold, new()
    {
        public static KnownClass<T>? Last { get; set; }

        public T Create() => Creator?.Create() ?? new T();
    }
}
