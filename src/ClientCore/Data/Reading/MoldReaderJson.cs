using System.Text.Json;

namespace Solvane.ClientCore.Data;

/// <summary>
/// Reads a molds file type by type, in the order that the schema gives. A document nested in a template begins as a copy
/// of its own template, which is built first if need be.
/// </summary>
public sealed class MoldReaderJson : IMoldReader
{
    private readonly Dictionary<(string Type, string Subtype), JsonGameMold> early = [];
    private readonly HashSet<(string Type, string Subtype)> building = [];
    private readonly HashSet<int> broken = [];
    private OrderedDictionary<string, MoldType> types = [];
    private MoldManager? registry;
    private MoldText? text;

    public void Parse(MoldManager registry, MoldText text)
    {
        var index = new MoldIndex(text, type => registry.GetStaticMoldManager().GetTypeId(type) >= 0);
        index.Read();
        try
        {
            (types, this.registry, this.text) = (index.Types, registry, text);
            registry.Loading = this;
            foreach (MoldType type in InOrder(registry.Final.GetSchema()))
                BuildType(type);
        }
        finally
        {
            registry.Loading = null;
            (types, this.registry, this.text) = ([], null, null);
            early.Clear();
            building.Clear();
            broken.Clear();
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
        return Find(type, subtype) is { } start and >= 0 ? new DocumentValue(text!, start).Tree() : null;
    }

    /// <summary>A copy of a template of the file; null when the file has none, or when it is just being built.</summary>
    internal JsonGameMold? CopyTemplate(string type, string? subtype)
    {
        subtype ??= type;
        if (registry!.FindMold(type, subtype) is { } built)
            return built.Clone();
        if (Find(type, subtype) == null)
            return null;
        if (!early.TryGetValue((type, subtype), out JsonGameMold? template))
        {
            if (Build(types[type], subtype) is not { } first)
                return null;
            early[(type, subtype)] = template = first;
        }
        return template.Clone();
    }

    private IEnumerable<MoldType> InOrder(JsonSchema? schema) =>
        schema == null ? types.Values : types.Values.OrderBy(type => type.Name, new SchemaComplexityComparer(schema));

    private void BuildType(MoldType type)
    {
        int id = registry!.GetStaticMoldManager().GetTypeId(type.Name);
        if (id < 0)
            return;
        foreach (string subtype in type.Subtypes.Keys.Prepend(type.Name))
        {
            JsonGameMold? template = early.GetValueOrDefault((type.Name, subtype)) ?? Build(type, subtype);
            if (template != null)
                registry.AddFast(template, id);
        }
    }

    /// <summary>A template: the keys of its type's base, then its own.</summary>
    private JsonGameMold? Build(MoldType type, string subtype)
    {
        if (!building.Add((type.Name, subtype)))
        {
            FrameworkLogger.Warning($"{text!.PlaceOf(type.Start)}: {type.Name}, {subtype} holds itself, where it begins empty");
            return null;
        }
        JsonGameMold? template;
        do
        {
            template = registry!.CreateMold(type.Name, subtype);
            template?.SetMold();
        }
        while (template != null && !ReadInto(template, type.Start, subtype == type.Name ? -1 : type.Subtypes[subtype]));
        building.Remove((type.Name, subtype));
        return template;
    }

    /// <summary>False when one of the objects is no proper JSON; it is left out from then on.</summary>
    private bool ReadInto(JsonGameMold template, params ReadOnlySpan<int> objects)
    {
        foreach (int start in objects)
        {
            if (start < 0 || broken.Contains(start))
                continue;
            try
            {
                var value = new DocumentValue(text!, start);
                DocumentReader.ReadMembers(registry!, template, ref value);
            }
            catch (JsonException e)
            {
                FrameworkLogger.Error($"{text!.PlaceOf(start, e)}: {template.type}, {template.subtype} is not valid JSON. {e.Message}");
                broken.Add(start);
                return false;
            }
        }
        return true;
    }

    /// <summary>Where a template's own object begins, -1 when it is empty; null when the file has no such template.</summary>
    private int? Find(string type, string? subtype)
    {
        if (!types.TryGetValue(type, out MoldType? found))
            return null;
        if (subtype == null || subtype == type)
            return found.Start;
        return found.Subtypes.TryGetValue(subtype, out int start) ? start : null;
    }
}
