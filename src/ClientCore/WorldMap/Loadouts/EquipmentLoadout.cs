/*
 * Keeps a set of gear as pairs of subtype and level, which WriteContent stores under the same key
 * that ParseKey reads.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>What the hero wears.</summary>
public sealed class EquipmentLoadout : IndexedLoadout
{
    public const string Subtype = "equipment";

    /// <summary>An entry that has it is one of these, whatever it says that it is.</summary>
    internal const string Items = "items";

    /// <summary>
    /// Starts without items and with index -1; LoadoutFileLoader creates it this way and lets
    /// ParseKey fill it.
    /// </summary>
    public EquipmentLoadout()
    {
    }

    public EquipmentLoadout(string? name, IEnumerable<Item>? equipment, int index)
    {
        (this.name, this.index) = (name, index);
        // Null equipment gives an empty list. Only subtype and level are taken over, so the
        // loadout does not point to particular items.
        items = [.. (equipment ?? []).Select(static item => new EquipmentLoadoutItem { subtype = item.subtype, rarity = item.Level })];
    }

    /// <summary>
    /// May be empty in a valid loadout, since IsValid is inherited and looks only at the index.
    /// </summary>
    public IReadOnlyList<EquipmentLoadoutItem> items { get; private set; } = [];

    public override string GetSubtype() => Subtype;

    public override void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        if (key == Items)
            items = Read<EquipmentLoadoutItem>(registry, value);
        else
            base.ParseKey(registry, key, value);
    }

    protected override void WriteContent(JsonData entry) => entry[Items] = JsonData.NewArray(items.Select(static one => one.Write()));
}
