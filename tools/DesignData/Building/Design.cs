
namespace Solvane.DesignData.Building;

/// <summary>The tables on one side, the documents made from them on the other, and how the one becomes the other.</summary>
public sealed partial class Design
{
    /// <summary>Documents that players never read about.</summary>
    private static readonly HashSet<string> nameless =
        ["counter", "slot", "item_category", "alliance_permission", "objective_category", "realm"];

    /// <summary>Tables whose rows other cells name.</summary>
    private static readonly string[] named =
        ["currency", "item", "unit", "cache", "carrier", "structure", "research", "hero_skill", "counter", "stat", "battle_pass"];

    private readonly Dictionary<string, string> kinds = [];

    public Design(DesignTables tables)
    {
        Tables = tables;
        Formulas = new Formulas(tables);
        foreach (string kind in named)
        {
            foreach (DesignRow row in tables[kind])
                kinds.TryAdd(row.Name, kind);
        }
        foreach (DesignRow row in tables["gear"])
            kinds.Add(row.Name, "item");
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
        if (!nameless.Contains(template.type) && typeof(T).GetField("name") is { } name && name.FieldType == typeof(string))
            name.SetValue(template, LanguageUtils.DocumentNameKey(template.type, subtype));
        return template;
    }

    /// <summary>Adds a template that is no more than its name and what is said here.</summary>
    public void Add<T>(string subtype, Action<T>? fill = null)
        where T : JsonGameMold, new()
    {
        EnsureBase<T>();
        if (Molds.HasMold<T>(subtype))
            throw new DesignException($"{Molds.GetType(typeof(T))}, {subtype}", "two rows make it");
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

    /// <summary>A document to be held by another one. Where its kind has templates, it must name one of them.</summary>
    public T Part<T>(string? subtype = null, Action<T>? fill = null)
        where T : JsonGameMold, new()
    {
        string type = Molds.GetType(typeof(T))!;
        if (subtype != null && Molds.HasMolds(type) && !Molds.HasMold(type, subtype))
            throw new DesignException($"{type}, {subtype}", "no table has it, or a later one");
        T part = Molds.CloneMold<T>(subtype)!;
        fill?.Invoke(part);
        return part;
    }

    /// <summary>What a source adds to stats: "0.02 march_speed_modifier" a share, "3 builders" a number; times the factor.</summary>
    public StatMold[]? Stats(DesignRow row, string column, double factor = 1)
    {
        StatMold[] stats = [.. Amounts(row, column).SelectMany(one => DesignRow.Expand(one.Name).Select(stat => Math.Abs(one.Amount) < 1
            ? Stat(stat.Name, 0, one.Amount * factor)
            : Stat(stat.Name, one.Amount * factor, 0)))];
        return stats.Length == 0 ? null : stats;
    }

    public StatMold Stat(string subtype, double value, double modifier) =>
        Part<StatMold>(subtype, stat => (stat.value, stat.modifier) = (value, Math.Round(modifier, 4)));

    /// <summary>How far a structure can be built.</summary>
    public int HighestLevel(string structure) => Tables["structure"].First(row => row.Name == structure).Int("levels");

    /// <summary>A formula's value for a level.</summary>
    public double At(string formula, int level) => Formulas.Evaluate(formula, ("level", level));

    /// <summary>A whole number of three leading digits, as people like to read it.</summary>
    public static long Neat(double value)
    {
        if (value < 100)
            return (long)Math.Round(value);
        double step = Math.Pow(10, Math.Floor(Math.Log10(value)) - 2);
        return (long)(Math.Round(value / step) * step);
    }

    /// <summary>Documents without a subtype begin with the base template of their type, which must exist then.</summary>
    private void EnsureBase<T>()
        where T : JsonGameMold, new()
    {
        string type = Molds.GetType(typeof(T))!;
        if (!Molds.HasMold(type, type))
            Molds.Add(Molds.NewTemplate<T>(type));
    }
}
