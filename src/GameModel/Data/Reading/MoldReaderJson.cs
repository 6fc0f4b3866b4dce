using System.Text.Json;

namespace Solvane.GameModel.Data;

/// <summary>
/// Reads a molds file type by type, in the order that the schema gives. A document nested in a template begins as a copy
/// of its own template, which is read first if need be.
/// </summary>
public sealed class MoldReaderJson : IMoldReader
{
    // What a template's place says besides where its own object begins.
    private const int IsRead = 0;
    private const int HasNoKeys = -1;
    private const int IsBeingRead = -2;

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
            typesById = new MoldType?[creators.Count];
            foreach (MoldType type in types.Values)
                AddTemplates(type, creators.GetTypeId(type.Name));
            registry.Loading = this;
            foreach (MoldType type in InOrder(registry.Final.GetSchema()))
                ReadTemplates(type);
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
        if (!types.TryGetValue(type, out MoldType? found))
            return null;
        int start = subtype == null || subtype == type ? found.Start : found.Subtypes.Find(one => one.Name == subtype).Start;
        return start == 0 ? null : new DocumentValue(text!, start).Tree();
    }

    /// <summary>A copy of a template of the file; null when the file has none, or when it is just being read.</summary>
    internal JsonGameMold? CopyTemplate(int typeId, string? subtype)
    {
        if (typeId < 0 || typesById[typeId] is not { } type || registry!.FindMold(typeId, subtype ?? type.Name) is not { } template)
            return null;
        if (template.place == IsBeingRead)
        {
            FrameworkLogger.Warning($"{text!.PlaceOf(type.Start)}: {type.Name}, {template.subtype} holds itself, and begins empty there");
            return null;
        }
        return Read(type, typeId, template).Clone();
    }

    private IEnumerable<MoldType> InOrder(JsonSchema? schema) =>
        schema == null ? types.Values : types.Values.OrderBy(type => type.Name, new SchemaComplexityComparer(schema));

    /// <summary>Registers the type's templates, so that they can be found before they are read.</summary>
    private void AddTemplates(MoldType type, int id)
    {
        if (id < 0)
            return;
        typesById[id] = type;
        registry!.Reserve(id, type.Subtypes.Count + 1);
        registry.AddFast(Create(id, type.Name, HasNoKeys), id);
        foreach (var (subtype, place, start) in type.Subtypes)
        {
            if (!registry.TryAdd(Create(id, subtype, start == 0 ? HasNoKeys : start), id))
                FrameworkLogger.Error($"{text!.PlaceOf(place)}: \"{type.Name}\" has \"{subtype}\" twice, only the first one counts");
        }
    }

    private JsonGameMold Create(int typeId, string subtype, int place)
    {
        JsonGameMold template = registry!.GetStaticMoldManager().GetMoldCreator(typeId)!.CreateMold();
        (template.subtype, template.isMold, template.place) = (subtype, true, place);
        return template;
    }

    private void ReadTemplates(MoldType type)
    {
        int id = Array.IndexOf(typesById, type);
        if (id < 0)
            return;
        // A template that is still being read was broken and has been replaced since.
        foreach (JsonGameMold template in registry!.GetAll(id).Where(one => one.place != IsBeingRead))
            Read(type, id, template);
    }

    /// <summary>Reads the keys of the type's base into a template, then its own.</summary>
    private JsonGameMold Read(MoldType type, int typeId, JsonGameMold template)
    {
        int own = template.place;
        if (own == IsRead)
            return template;
        template.place = IsBeingRead;
        while (true)
        {
            if (!type.HasNoBaseKeys && !ReadObject(template, type.Start))
                type.HasNoBaseKeys = true;
            else if (own != HasNoKeys && !ReadObject(template, own))
                own = HasNoKeys;
            else
                break;
            // Nothing stays of an object that turned out to be broken.
            template = Create(typeId, template.subtype, IsBeingRead);
            registry!.Replace(template, typeId);
        }
        template.place = IsRead;
        return template;
    }

    /// <summary>False when the object is no proper JSON.</summary>
    private bool ReadObject(JsonGameMold template, int start)
    {
        try
        {
            var value = new DocumentValue(text!, start);
            DocumentReader.ReadMembers(registry!, template, ref value);
            return true;
        }
        catch (JsonException e)
        {
            FrameworkLogger.Error($"{text!.PlaceOf(start, e)}: {template.type}, {template.subtype} is not valid JSON. {e.Message}");
            return false;
        }
    }
}
