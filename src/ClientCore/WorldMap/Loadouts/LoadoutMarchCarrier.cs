/*
 * Remembers a carrier by id, subtype and active stats, either copied from an AssignedCarrier or
 * parsed from JSON, and writes the same three keys that it reads.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>A dropship that carries a march or a rally.</summary>
public sealed class LoadoutMarchCarrier : IJsonDataParser
{
    public LoadoutMarchCarrier()
    {
    }

    /// <summary>
    /// Copies the stat subtypes into a list of its own, so stats switched on or off later do not
    /// change the loadout. A null carrier subtype becomes an empty string.
    /// </summary>
    public LoadoutMarchCarrier(AssignedCarrier carrier) =>
        (id, subtype, activeStats) =
            (carrier.id, carrier.carrierSubtype ?? "", [.. carrier.activeStats.Select(static stat => stat.TargetSubtype)]);

    public long id { get; set; }

    public string subtype { get; set; } = "";

    /// <summary>The stats that were switched on.</summary>
    public IReadOnlyList<string?> activeStats { get; set; } = [];

    /// <summary>
    /// A list of stats that cannot be parsed becomes empty, so Write can go through activeStats
    /// without a null check.
    /// </summary>
    public void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        if (key == "id")
            id = value.GetLong();
        else if (key == "subtype")
            subtype = value.GetString(warn: false) ?? "";
        else if (key == "activeStats")
            activeStats = JsonParserUtils.ParseStringArray(value) ?? [];
    }

    internal JsonData Write() => new()
    {
        ["id"] = id,
        ["subtype"] = subtype,
        ["activeStats"] = JsonData.NewArray(activeStats.Select(static stat => (JsonData?)stat)),
    };
}
