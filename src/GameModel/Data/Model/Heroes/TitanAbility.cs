/*
 * Describes one ability of a titan as data: what it costs, how far and at whom it reaches, and the
 * list of effects it brings. TitanLevel keeps these in its abilities list.
 */
namespace Solvane.GameModel.Data;

public partial class TitanAbility : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    [From("cost")] public int Cost { get; set; }
    [From("cost_type")] public string? CostType { get; set; }
    [From("range_type")] public string? RangeType { get; set; }
    [From("range_min")] public int RangeMin { get; set; }
    [From("range_max")] public int RangeMax { get; set; }
    [From("threat")] public int Threat { get; set; }
    [From("target")] public string Target { get; set; } = "";
    [From("effects")] public readonly List<TitanAbilityEffect> effects = [];

    public string? GetName() => Name;
}
