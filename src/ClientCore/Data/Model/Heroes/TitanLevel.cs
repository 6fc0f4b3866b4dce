/*
 * Holds what one titan level requires and gives: an experience threshold, a power figure, and
 * lists of abilities, attributes and stats.
 */
namespace Solvane.ClientCore.Data;

public partial class TitanLevel : GameData
{
    [From("xp_required")] public long XpRequired { get; set; }
    [From("power")] public int Power { get; set; }
    [From("abilities")] public readonly List<TitanAbility> abilities = [];
    [From("attributes")] public readonly List<Attribute> attributes = [];
    [From("stats")] public readonly List<Stat> stats = [];
    [From("stats")] public List<Stat> GetStats { get; } = [];
}
