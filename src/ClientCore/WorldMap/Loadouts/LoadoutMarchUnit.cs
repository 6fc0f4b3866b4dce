/*
 * Pairs a troop subtype with a count and converts the pair from and to JSON.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>How many troops of a kind march.</summary>
public sealed class LoadoutMarchUnit : IJsonDataParser
{
    public string subtype { get; set; } = "";

    public long unitCount { get; set; }

    /// <summary>
    /// The count is read from "num" or "unitCount", though Write uses only "num"; if an entry has
    /// both, the one parsed last stays.
    /// </summary>
    public void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        if (key == "subtype")
            subtype = value.GetString(warn: false) ?? "";
        else if (key is "num" or "unitCount")
            unitCount = value.GetLong();
    }

    internal JsonData Write() => new() { ["subtype"] = subtype, ["num"] = unitCount };
}
