namespace Solvane.ClientCore.WorldMap;

/// <summary>A composition that a player keeps under a name, to use it again later.</summary>
public abstract class Loadout : IJsonDataParser
{
    private const string NameKey = "name";

    /// <summary>Null until there is one.</summary>
    public string? name { get; set; }

    public string? GetName() => name;

    /// <summary>Whether it holds what it needs to be used again.</summary>
    public abstract bool IsValid();

    /// <summary>What it is a composition of, as files name it.</summary>
    public abstract string GetSubtype();

    public virtual void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        if (key == NameKey)
            name = value.GetString(warn: false);
    }

    /// <summary>Adds what it holds to its entry in a file.</summary>
    public abstract void WriteLoadoutObject(JsonData entry);

    /// <summary>The objects of a list; anything else in it is left out.</summary>
    protected static IReadOnlyList<T> Read<T>(MoldManager? registry, JsonData? list)
        where T : class, IJsonDataParser, new() => [.. (JsonParserUtils.ParseBaseObjectArray<T>(registry, list) ?? []).OfType<T>()];

    protected void WriteName(JsonData entry)
    {
        if (name != null)
            entry[NameKey] = name;
    }
}
