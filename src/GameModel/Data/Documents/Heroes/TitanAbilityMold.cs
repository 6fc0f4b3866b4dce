/*
 * Holds a titan ability's cost, range, threat and effects. Cost and range both pair numbers with a
 * type string, so the two have to be read together.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("titan_ability", Runtime = typeof(TitanAbility))]
public partial class TitanAbilityMold : ServerGameMold, INameable
{
    [Key] public string? name;
    [Key] public int cost;
    [Key(Lenient | Quiet)] public string? cost_type;
    [Key(Lenient | Quiet)] public string? range_type;
    [Key] public int range_min;
    [Key] public int range_max;
    [Key] public int threat;
    [Key] public string? target;
    [Key] public TitanAbilityEffectMold[]? effects;

    public string? GetName() => name;
}
