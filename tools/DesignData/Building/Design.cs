
namespace Solvane.DesignData.Building;

/// <summary>The tables on one side, the documents made from them on the other, and how the one becomes the other.</summary>
public sealed partial class Design
{
    private readonly Dictionary<string, string> kinds = [];

    public Design(DesignTables tables)
    {
        Tables = tables;
        Formulas = new Formulas(tables);
        foreach (string kind in (string[])["currency", "item", "unit", "cache", "carrier", "structure", "research", "hero_skill", "counter"])
        {
            foreach (DesignRow row in tables[kind])
                kinds.TryAdd(row.Name, kind);
        }
        foreach (DesignRow row in tables["currency"])
            words[row["word"]] = row.Name;
        SchemaText = SchemaWriter.Write(Molds.GetStaticMoldManager(), TextLimits.All);
        ClientSchemaText = SchemaWriter.Write(ClientMolds.GetStaticMoldManager());
        Molds.SetSchema(SchemaParser.Parse(SchemaText), 1);
        ClientMolds.SetSchema(SchemaParser.Parse(ClientSchemaText), 1);
    }

    public DesignTables Tables { get; }

    public Formulas Formulas { get; }

    public MoldManager Molds { get; } = MoldManagerInit.Init();

    public MoldManager ClientMolds { get; } = MoldManagerInit.ClientInit();

    public string SchemaText { get; }

    public string ClientSchemaText { get; }

    /// <summary>A new template, named as the language files name it. It counts once it is added.</summary>
    public T Template<T>(string subtype)
        where T : JsonGameMold, new()
    {
        T template = Molds.NewTemplate<T>(subtype);
        if (typeof(T).GetField("name") is { } name && name.FieldType == typeof(string))
            name.SetValue(template, LanguageUtils.DocumentNameKey(template.type, subtype));
        return template;
    }

    /// <summary>Adds a template that is no more than its name and what is said here.</summary>
    public void Add<T>(string subtype, Action<T>? fill = null)
        where T : JsonGameMold, new()
    {
        T template = Template<T>(subtype);
        fill?.Invoke(template);
        Molds.Add(template);
    }

    /// <summary>The template that others of its type begin with.</summary>
    public void AddBase<T>(Action<T> fill)
        where T : JsonGameMold, new()
    {
        T template = Molds.NewTemplate<T>(Molds.GetType(typeof(T))!);
        fill(template);
        Molds.Add(template);
    }

    public void AddClient<T>(string subtype, Action<T> fill)
        where T : ClientGameMold, new()
    {
        T template = ClientMolds.NewTemplate<T>(subtype);
        fill(template);
        ClientMolds.Add(template);
    }

    /// <summary>A document to be held by another one.</summary>
    public T Part<T>(string? subtype = null, Action<T>? fill = null)
        where T : JsonGameMold, new()
    {
        T part = Molds.CloneMold<T>(subtype)!;
        fill?.Invoke(part);
        return part;
    }

    /// <summary>A whole number of two or three leading digits, as people like to read it.</summary>
    public static long Neat(double value)
    {
        if (value < 100)
            return (long)Math.Round(value);
        double step = Math.Pow(10, Math.Floor(Math.Log10(value)) - (value < 1000 ? 1 : 2)) * 5;
        return (long)(Math.Round(value / step) * step);
    }
}
