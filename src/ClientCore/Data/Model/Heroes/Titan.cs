/*
 * Describes a titan with its experience, stamina and tier, and the lists for its levels, damage
 * types and synergies.
 */
namespace Solvane.ClientCore.Data;

public partial class Titan : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("xp")] public long Xp { get; set; }
    [From("stamina")] public long Stamina { get; set; }
    [From("tier")] public int Tier { get; set; }
    [From("damage_types")] public readonly List<TitanDamageType> damageTypes = [];
    [From("levels")] public readonly List<TitanLevel> levels = [];
    [From("synergies")] public readonly List<TitanSynergy> synergies = [];
    /// <summary>
    /// Has no From key, unlike Xp and Tier, so code has to set it.
    /// </summary>
    public int Level { get; set; }

    public string? GetName() => Name;
}
