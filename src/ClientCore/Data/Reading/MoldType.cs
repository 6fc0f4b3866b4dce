namespace Solvane.ClientCore.Data;

/// <summary>One type of a molds file while it is read.</summary>
internal sealed class MoldType
{
    public MoldType(string name, int start)
    {
        Name = name;
        Base = new MoldEntry(name, start);
        Entries.Add(name, Base);
    }

    public string Name { get; }

    public MoldEntry Base { get; }

    /// <summary>The base template's entry and those of the subtypes, in the file's order.</summary>
    public OrderedDictionary<string, MoldEntry> Entries { get; } = new(StringComparer.Ordinal);
}

/// <summary>Where one template stands in a molds file, and the template once it is built.</summary>
internal sealed class MoldEntry(string subtype, int start)
{
    /// <summary>Where an entry begins that has no keys of its own, or none that can be read.</summary>
    public const int Nowhere = -1;

    public string Subtype { get; } = string.Intern(subtype);

    public int Start { get; set; } = start;

    public bool IsBeingBuilt { get; set; }

    public JsonGameMold? Template { get; set; }
}
