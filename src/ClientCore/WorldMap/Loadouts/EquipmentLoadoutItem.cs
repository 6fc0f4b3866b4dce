namespace Solvane.ClientCore.WorldMap;

/// <summary>A piece of gear, by its kind and level.</summary>
public sealed class EquipmentLoadoutItem : IJsonDataParser
{
    public string subtype { get; set; } = "";

    /// <summary>Its level, as files name it.</summary>
    public int rarity { get; set; }

    public void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        if (key == "subtype")
            subtype = value.GetString(warn: false) ?? "";
        else if (key == "rarity")
            rarity = value.GetInt();
    }

    internal JsonData Write() => new() { ["subtype"] = subtype, ["rarity"] = rarity };
}
