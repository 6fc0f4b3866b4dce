using System.Collections;

namespace Solvane.GameModel.Utils;

/// <summary>
/// Which texts stand for which values: the subtypes of documents and replies on one side, the client's enumeration on the other.
/// Texts are matched whole and exactly. A value may have several texts, and the first one is its own.
/// </summary>
/// <example><code>
/// static readonly SubtypeTable&lt;CityType&gt; CityTypes = new(OnUnknown.Warn("No city is called {0}", CityType.home))
/// {
///     { CityType.home, "home" },
///     { CityType.outpost, "outpost_", 1, 6 },
/// };
/// </code></example>
public sealed class SubtypeTable<TEnum> : IEnumerable<(TEnum Value, string Subtype)>
    where TEnum : struct, Enum
{
    private readonly List<(TEnum Value, string Subtype)> rows = [];
    private readonly Dictionary<string, TEnum> values = new(StringComparer.Ordinal);
    private readonly Dictionary<TEnum, string> subtypes = [];
    private readonly OnUnknown<TEnum> unknownSubtype;
    private readonly OnUnknown<string> unknownValue;

    /// <summary>A table that throws for input it does not hold, unless told otherwise.</summary>
    public SubtypeTable(OnUnknown<TEnum> unknownSubtype = default, OnUnknown<string> unknownValue = default)
    {
        var name = typeof(TEnum).Name;
        this.unknownSubtype = unknownSubtype.IsSet ? unknownSubtype : OnUnknown.Throw<TEnum>(name + " subtype not mapped: {0}");
        this.unknownValue = unknownValue.IsSet ? unknownValue : OnUnknown.Throw<string>(name + " type not mapped: {0}");
    }

    public int Count => rows.Count;

    /// <summary>The value of a subtype; an unknown one is answered as the table was told.</summary>
    public TEnum Get(string? subtype) => TryGet(subtype, out var value) ? value : unknownSubtype.For(subtype);

    /// <summary>The subtype of a value; an unknown one is answered as the table was told.</summary>
    public string Get(TEnum value) => subtypes.TryGetValue(value, out var subtype) ? subtype : unknownValue.For(value);

    /// <summary>The subtype of a value, or null.</summary>
    public string? Find(TEnum value) => subtypes.GetValueOrDefault(value);

    public bool TryGet(string? subtype, out TEnum value)
    {
        value = default;
        return subtype != null && values.TryGetValue(subtype, out value);
    }

    /// <summary>Adds subtypes of a value. Where values share a text, it leads back to the first of them.</summary>
    public void Add(TEnum value, params ReadOnlySpan<string> texts)
    {
        foreach (var subtype in texts)
        {
            if (rows.Contains((value, subtype)))
                throw new ArgumentException($"{value} has the subtype \"{subtype}\" twice");
            rows.Add((value, subtype));
            values.TryAdd(subtype, value);
            subtypes.TryAdd(value, subtype);
        }
    }

    /// <summary>Adds a numbered family: the prefix followed by every number from the first to the last.</summary>
    public void Add(TEnum value, string prefix, int first, int last)
    {
        for (var number = first; number <= last; number++)
            Add(value, prefix + number);
    }

    /// <summary>Gives a subtype to every declared value that has none yet.</summary>
    public SubtypeTable<TEnum> AddRest(Func<TEnum, string> subtype)
    {
        foreach (var value in Enum.GetValues<TEnum>())
        {
            if (!subtypes.ContainsKey(value))
                Add(value, subtype(value));
        }

        return this;
    }

    public IEnumerator<(TEnum Value, string Subtype)> GetEnumerator() => rows.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
