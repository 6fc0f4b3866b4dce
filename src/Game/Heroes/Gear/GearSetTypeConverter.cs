/*
 * Answers questions about gear sets from two fixed tables: one from a piece's name key to its
 * sprite, one from a set type to its subtype, title key and size. Callers that only have a set's
 * subtype first get its type from GetGearEquipmentSetType, then ask for title or count with it.
 * The lookups by name and by type log a warning and return null or 0 when there is no row.
 */
namespace Solvane.Game.Heroes;

/// <summary>The sets of gear: their pictures, titles and sizes.</summary>
[LanguageKeys]
public static class GearSetTypeConverter
{
    private const string StormSurgeSetBonusTitle = "storm_surge_set_bonus_title";
    private const string NeuralStrikeSetBonusTitle = "neural_strike_set_bonus_title";
    private const string VanguardSetBonusTitle = "vanguard_set_bonus_title";

    /// <summary>
    /// The keys must match a piece's name key exactly, with the leading tilde and the "_set"
    /// ending.
    /// </summary>
    private static readonly Dictionary<string, string> sprites = new()
    {
        ["~item_gear_storm_helmet_set"] = "icon_equipment_surge_helmet",
        ["~item_gear_storm_chest_set"] = "icon_equipment_surge_armour",
        ["~item_gear_storm_gun_set"] = "icon_equipment_surge_weapon",
        ["~item_gear_storm_boots_set"] = "icon_equipment_surge_boots",
        ["~item_gear_xeno_helmet_set"] = "icon_equipment_neural_helm",
        ["~item_gear_xeno_chest_set"] = "icon_equipment_neural_armour",
        ["~item_gear_xeno_gun_set"] = "icon_equipment_neural_gun",
        ["~item_gear_xeno_boots_set"] = "icon_equipment_neural_boots",
        ["~item_gear_vanguard_helmet_set"] = "icon_equipment_vanguard_helmet",
        ["~item_gear_vanguard_chest_set"] = "icon_equipment_vanguard_armour",
        ["~item_gear_vanguard_gun_set"] = "icon_equipment_vanguard_weapon",
        ["~item_gear_vanguard_boots_set"] = "icon_equipment_vanguard_boots",
    };

    /// <summary>
    /// A set without a row here cannot be found by its subtype, and has neither title nor size.
    /// </summary>
    private static readonly Dictionary<GearEquipmentSetType, (string Subtype, string Title, int Pieces)> sets = new()
    {
        [GearEquipmentSetType.StormSurgeBonus] = ("storm_surge_set", StormSurgeSetBonusTitle, 4),
        [GearEquipmentSetType.NeuralStrikeBonus] = ("neural_strike_set", NeuralStrikeSetBonusTitle, 4),
        [GearEquipmentSetType.VanguardBonus] = ("vanguard_set", VanguardSetBonusTitle, 4),
    };

    /// <summary>The picture of a piece by its name's key; null for one that belongs to no set.</summary>
    public static string? GetSpriteNameFromSubtype(string name)
    {
        if (sprites.TryGetValue(name, out string? sprite))
            return sprite;
        LogUtils.LogWarning($"Gear Sprite Set type [{name}] has no set count mapped.");
        return null;
    }

    /// <summary>
    /// Searches by value, as the table is keyed by type: "vanguard_set" gives VanguardBonus. With
    /// null or an unknown subtype, FirstOrDefault yields an empty pair, so the result is the enum's
    /// zero value, without a warning.
    /// </summary>
    public static GearEquipmentSetType GetGearEquipmentSetType(string? setSubtype) =>
        sets.FirstOrDefault(set => set.Value.Subtype == setSubtype).Key;

    public static string? GetSetTitle(GearEquipmentSetType type)
    {
        // The row holds only a key; the text is looked up on each call.
        if (sets.TryGetValue(type, out var set))
            return LanguageContext.GetScriptLanguageEntry(set.Title);
        LogUtils.LogWarning($"Gear Equipment Set type [{type}] has no translate mapped.");
        return null;
    }

    /// <summary>How many pieces the set has.</summary>
    public static int GetSetCount(GearEquipmentSetType type)
    {
        if (sets.TryGetValue(type, out var set))
            return set.Pieces;
        LogUtils.LogWarning($"Gear Equipment Set type [{type}] has no set count mapped.");
        return 0;
    }
}
