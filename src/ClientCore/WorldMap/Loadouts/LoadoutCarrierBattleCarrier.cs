/*
 * Stores a carrier as subtype and id, under the same keys for reading and writing.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>A carrier that fights in a carrier battle.</summary>
public sealed class LoadoutCarrierBattleCarrier : IJsonDataParser
{
    public string subtype { get; set; } = "";

    public long id { get; set; }

    /// <summary>
    /// Other keys are ignored, and a subtype that yields no string becomes empty, not null.
    /// </summary>
    public void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        if (key == "subtype")
            subtype = value.GetString(warn: false) ?? "";
        else if (key == "id")
            id = value.GetLong(warn: false);
    }

    public JsonData Write() => new() { ["subtype"] = subtype, ["id"] = id };
}
