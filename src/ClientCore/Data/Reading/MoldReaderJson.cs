using System.Text.Json;

namespace Solvane.ClientCore.Data;

/// <summary>
/// Reads a molds file type by type, in the order that the schema gives. A document nested in a template begins as a copy
/// of its own template, which is built first if need be.
/// </summary>
public sealed class MoldReaderJson : IMoldReader
{
    private OrderedDictionary<string, MoldType> types = [];
    private MoldType?[] typesById = [];
    private MoldManager? registry;
    private MoldText? text;

    public void Parse(MoldManager registry, MoldText text)
    {
        StaticMoldManager creators = registry.GetStaticMoldManager();
        var index = new MoldIndex(text, type => creators.GetTypeId(type) >= 0);
        index.Read();
        try
        {
            (types, this.registry, this.text) = (index.Types, registry, text);
            typesById = [.. Enumerable.Range(0, creators.Count).Select(id => types.GetValueOrDefault(creators.GetType(id)!))];
            registry.Loading = this;
            foreach (MoldType type in InOrder(registry.Final.GetSchema()))
                BuildType(type, creators.GetTypeId(type.Name));
        }
        finally
        {
            registry.Loading = null;
            (types, typesById, this.registry, this.text) = ([], [], null, null);
        }
    }

    public bool HasMolds() => types.Count > 0;

    public JsonData? GetMold(string? type, string? subtype)
    {
        if (type == null)
        {
            FrameworkLogger.Error("Missing type, subtype: " + subtype);
            return null;
        }
        return types.GetValueOrDefault(type)?.Entries.GetValueOrDefault(subtype ?? type) is { Start: not MoldEntry.Nowhere and var start }
            ? new DocumentValue(text!, start).Tree()
            : null;
    }

    /// <summary>A copy of a template of the file; null when the file has none, or when it is just being built.</summary>
    internal JsonGameMold? CopyTemplate(int typeId, string? subtype)
    {
        if (typeId < 0 || typesById[typeId] is not { } type)
            return null;
        MoldEntry? entry = subtype == null ? type.Base : type.Entries.GetValueOrDefault(subtype);
        return entry == null ? null : GetTemplate(type, entry)?.Clone();
    }

    private IEnumerable<MoldType> InOrder(JsonSchema? schema) =>
        schema == null ? types.Values : types.Values.OrderBy(type => type.Name, new SchemaComplexityComparer(schema));

    private void BuildType(MoldType type, int id)
    {
        if (id < 0)
            return;
        foreach (MoldEntry entry in type.Entries.Values)
        {
            if (GetTemplate(type, entry) is { } template)
                registry!.AddFast(template, id);
        }
    }

    private JsonGameMold? GetTemplate(MoldType type, MoldEntry entry)
    {
        if (entry.Template != null)
            return entry.Template;
        if (entry.IsBeingBuilt)
        {
            FrameworkLogger.Warning($"{text!.PlaceOf(type.Base.Start)}: {type.Name}, {entry.Subtype} holds itself, and begins empty there");
            return null;
        }
        entry.IsBeingBuilt = true;
        entry.Template = Build(type, entry);
        entry.IsBeingBuilt = false;
        return entry.Template;
    }

    /// <summary>A template: the keys of its type's base, then its own.</summary>
    private JsonGameMold? Build(MoldType type, MoldEntry entry)
    {
        while (registry!.CreateMold(type.Name, entry.Subtype) is { } template)
        {
            template.SetMold();
            if (Read(template, type.Base) && (entry == type.Base || Read(template, entry)))
                return template;
        }
        return null;
    }

    /// <summary>False when the object is no proper JSON; it counts as empty from then on.</summary>
    private bool Read(JsonGameMold template, MoldEntry entry)
    {
        if (entry.Start == MoldEntry.Nowhere)
            return true;
        try
        {
            var value = new DocumentValue(text!, entry.Start);
            DocumentReader.ReadMembers(registry!, template, ref value);
            return true;
        }
        catch (JsonException e)
        {
            FrameworkLogger.Error($"{text!.PlaceOf(entry.Start, e)}: {template.type}, {entry.Subtype} is not valid JSON. {e.Message}");
            entry.Start = MoldEntry.Nowhere;
            return false;
        }
    }
}
