using System.Collections.Concurrent;

namespace Solvane.GameModel.Data;

/// <summary>Writes a document's keys into a JSON object, as far as they differ from its template.</summary>
public sealed class KeyWriter
{
    private static readonly ConcurrentDictionary<Type, JsonGameMold> blanks = [];

    private readonly MoldManager? registry;
    private readonly bool isMold;

    /// <summary>Null while two documents are only compared.</summary>
    private JsonData? json;
    private JsonGameMold? current;
    private bool hasDiffered;

    internal KeyWriter(MoldManager? registry, bool isMold) => (this.registry, this.isMold) = (registry, isMold);

    /// <summary>
    /// Knows what a document says anyway, in place of its template. Nested documents are copies then,
    /// so they are compared by what they say.
    /// </summary>
    internal Func<JsonGameMold, JsonGameMold?>? Implied { get; init; }

    public void Add(string key, long value, long before, bool always = false)
    {
        if (always || value != before)
            Differ()?[key] = value;
    }

    public void Add(string key, double value, double before)
    {
        if (!value.Equals(before))
            Differ()?[key] = value;
    }

    public void Add(string key, bool value, bool before)
    {
        if (value != before)
            Differ()?[key] = value;
    }

    /// <summary>A text; where the reader takes no null, the template's text cannot be taken away.</summary>
    public void Add(string key, string? value, string? before, bool nullable)
    {
        if (!ReferenceEquals(value, before) && value != before)
            Differ()?[key] = value != null || nullable ? value : throw TakenAway(key, before);
    }

    public void Add(string key, JsonGameMold? value, JsonGameMold? before)
    {
        if (!IsSame(value, before))
            Differ()?[key] = value == null ? null : Write(value);
    }

    public void Add(string key, IReadOnlyList<JsonGameMold?>? value, IReadOnlyList<JsonGameMold?>? before)
    {
        if (!AreSame(value, before))
            Differ()?[key] = WriteList(value, template => template == null ? null : Write(template));
    }

    public void Add(string key, IReadOnlyList<string?>? value, IReadOnlyList<string?>? before)
    {
        if (!AreSame(value, before))
            Differ()?[key] = WriteList(value, one => one);
    }

    public void Add(string key, IReadOnlyList<int>? value, IReadOnlyList<int>? before)
    {
        if (!AreSame(value, before))
            Differ()?[key] = WriteList(value, one => one);
    }

    public void Add(string key, IReadOnlyList<Notification>? value, IReadOnlyList<Notification>? before)
    {
        if (!AreSame(value, before))
            Differ()?[key] = Notification.WriteNotifications(value);
    }

    public void Add<T>(string key, LazyMold<T>? value, LazyMold<T>? before)
        where T : JsonGameMold, new()
    {
        if (!ReferenceEquals(value, before))
            Differ()?[key] = value?.Write(this);
    }

    public void Add<T>(string key, IReadOnlyList<LazyMold<T>?>? value, IReadOnlyList<LazyMold<T>?>? before)
        where T : JsonGameMold, new()
    {
        if (!ReferenceEquals(value, before))
            Differ()?[key] = WriteList(value, reference => reference?.Write(this));
    }

    public void Add<T>(string key, LazyMoldArray<T>? value, LazyMoldArray<T>? before)
        where T : JsonGameMold, new()
    {
        if (!ReferenceEquals(value, before))
            Add(key, value?.References, before?.References);
    }

    /// <summary>The document with its subtype, over what its reader begins with.</summary>
    internal JsonData Write(JsonGameMold document)
    {
        JsonData written = JsonData.NewObject();
        if (document.subtype != document.type)
            written["subtype"] = document.subtype;
        Visit(document, Implied?.Invoke(document) ?? TemplateOf(document), written);
        return written;
    }

    /// <summary>The keys alone, over a given template.</summary>
    internal JsonData WriteKeys(JsonGameMold document, JsonGameMold? template)
    {
        JsonData written = JsonData.NewObject();
        Visit(document, template ?? BlankOf(document), written);
        return written;
    }

    /// <summary>Goes through the keys of two documents, and tells whether any of them differs.</summary>
    private bool Visit(JsonGameMold document, JsonGameMold before, JsonData? into)
    {
        var outer = (json, current, hasDiffered);
        (json, current, hasDiffered) = (into, document, false);
        document.WriteKeys(this, before);
        bool differs = hasDiffered;
        (json, current, hasDiffered) = outer;
        return differs;
    }

    /// <summary>Notes a difference, and tells where to write it.</summary>
    private JsonData? Differ()
    {
        hasDiffered = true;
        return json;
    }

    private bool IsSame(JsonGameMold? value, JsonGameMold? before) => ReferenceEquals(value, before)
        || (Implied != null && value != null && value.GetType() == before?.GetType() && value.subtype == before.subtype
            && !Visit(value, before, into: null));

    private bool AreSame<T>(IReadOnlyList<T>? value, IReadOnlyList<T>? before)
    {
        if (ReferenceEquals(value, before))
            return true;
        // An empty list is written where there was none: some readers ask whether the key is there.
        if (Implied == null || before == null || (value?.Count ?? 0) != before.Count)
            return false;
        for (int i = 0; i < before.Count; i++)
        {
            if (!(value![i] is JsonGameMold one ? IsSame(one, before[i] as JsonGameMold) : Equals(value[i], before[i])))
                return false;
        }
        return true;
    }

    private InvalidOperationException TakenAway(string key, string? before) => new(
        $"{current?.type}, {current?.subtype}: \"{key}\" cannot be null where the template says \"{before}\". "
        + "Begin with a copy of the template");

    // The reader begins with a copy of the template, which lacks what is not cloned. Live data of an unknown subtype begins
    // with the base template, a document nested in a template then begins empty, and so does one that a factory makes.
    private JsonGameMold TemplateOf(JsonGameMold document)
    {
        JsonGameMold? template = registry?.FindMold(document.type, document.subtype);
        if (template == null && !isMold)
            template = registry?.FindMold(document.type, document.type);
        return template?.GetType() == document.GetType() ? template.Clone() : BlankOf(document);
    }

    private static JsonGameMold BlankOf(JsonGameMold document) =>
        blanks.GetOrAdd(document.GetType(), static type => (JsonGameMold)Activator.CreateInstance(type)!);

    // The reader takes an empty list for null.
    private static JsonData WriteList<T>(IReadOnlyList<T>? list, Func<T, JsonData?> write) => JsonData.NewArray((list ?? []).Select(write));
}
