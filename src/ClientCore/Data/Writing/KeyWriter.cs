using System.Collections.Concurrent;

namespace Solvane.ClientCore.Data;

/// <summary>Writes a document's keys into a JSON object, as far as they differ from its template.</summary>
public sealed class KeyWriter
{
    private static readonly ConcurrentDictionary<Type, JsonGameMold> Blanks = [];

    private readonly MoldManager? registry;
    private readonly bool isMold;
    private JsonData json = JsonData.NewObject();
    private JsonGameMold? current;

    internal KeyWriter(MoldManager? registry, bool isMold) => (this.registry, this.isMold) = (registry, isMold);

    /// <summary>Knows the keys that a document has anyway, beside those of its template, and that are left out.</summary>
    internal Func<JsonGameMold, JsonData>? Implied { get; init; }

    public void Add(string key, long value, long before, bool always = false)
    {
        if (always || value != before)
            json[key] = value;
    }

    public void Add(string key, double value, double before)
    {
        if (!value.Equals(before))
            json[key] = value;
    }

    public void Add(string key, bool value, bool before)
    {
        if (value != before)
            json[key] = value;
    }

    /// <summary>A text; where the reader takes no null, the template's text cannot be taken away.</summary>
    public void Add(string key, string? value, string? before, bool nullable)
    {
        if (value == before)
            return;
        if (value == null && !nullable)
            throw new InvalidOperationException(
                $"{current?.type}, {current?.subtype}: \"{key}\" cannot be null where the template says \"{before}\". Begin with a copy of the template");
        json[key] = value;
    }

    public void Add(string key, JsonGameMold? value, JsonGameMold? before)
    {
        if (!ReferenceEquals(value, before))
            json[key] = value == null ? null : Write(value);
    }

    public void Add(string key, IReadOnlyList<JsonGameMold?>? value, IReadOnlyList<JsonGameMold?>? before) =>
        AddList(key, value, before, one => one == null ? null : Write(one));

    public void Add(string key, IReadOnlyList<string?>? value, IReadOnlyList<string?>? before) => AddList(key, value, before, one => one);

    public void Add(string key, IReadOnlyList<int>? value, IReadOnlyList<int>? before) => AddList(key, value, before, one => one);

    public void Add<T>(string key, LazyMold<T>? value, LazyMold<T>? before)
        where T : JsonGameMold, new()
    {
        if (!ReferenceEquals(value, before))
            json[key] = value?.Write(this);
    }

    public void Add<T>(string key, IReadOnlyList<LazyMold<T>?>? value, IReadOnlyList<LazyMold<T>?>? before)
        where T : JsonGameMold, new() => AddList(key, value, before, one => one?.Write(this));

    public void Add<T>(string key, LazyMoldArray<T>? value, LazyMoldArray<T>? before)
        where T : JsonGameMold, new()
    {
        if (!ReferenceEquals(value, before))
            Add(key, value?.References, before?.References);
    }

    /// <summary>A value that the document has written itself.</summary>
    public void Add(string key, JsonData? value) => json[key] = value;

    /// <summary>The document with its subtype, over the template that its reader begins with.</summary>
    internal JsonData Write(JsonGameMold document)
    {
        JsonData written = WriteWhole(document);
        if (Implied != null)
            Drop(written, Implied(document));
        return written;
    }

    /// <summary>The same with what is implied; only documents inside this one leave it out.</summary>
    internal JsonData WriteWhole(JsonGameMold document)
    {
        var outer = (json, current);
        var written = json = JsonData.NewObject();
        if (document.subtype != document.type)
            json["subtype"] = document.subtype;
        current = document;
        document.WriteKeys(this, TemplateOf(document));
        (json, current) = outer;
        return written;
    }

    /// <summary>The keys alone, over a given template.</summary>
    internal JsonData WriteKeys(JsonGameMold document, JsonGameMold? template)
    {
        json = JsonData.NewObject();
        current = document;
        document.WriteKeys(this, template ?? BlankOf(document));
        return json;
    }

    private static void Drop(JsonData written, JsonData implied)
    {
        foreach (JsonMember member in implied.Members)
        {
            if (member.Name != "subtype" && written.Contains(member.Name) && JsonData.HaveSameContent(written[member.Name], member.Value))
                written.Remove(member.Name);
        }
    }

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
        Blanks.GetOrAdd(document.GetType(), static type => (JsonGameMold)Activator.CreateInstance(type)!);

    // The reader takes an empty list for null.
    private void AddList<T>(string key, IReadOnlyList<T>? value, IReadOnlyList<T>? before, Func<T, JsonData?> write)
    {
        if (!ReferenceEquals(value, before))
            json[key] = JsonData.NewArray((value ?? []).Select(write));
    }
}
