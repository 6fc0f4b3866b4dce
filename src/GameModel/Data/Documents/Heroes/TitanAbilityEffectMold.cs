/*
 * Describes one effect of a titan ability: its value, target, damage type and condition. Duration
 * is a string here, while CarrierAbilityEffectMold keeps it as an int.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("titan_ability_effect", Runtime = typeof(TitanAbilityEffect))]
public partial class TitanAbilityEffectMold : ServerGameMold
{
    [Key(Lenient)] public double value;
    [Key(Lenient | Quiet)] public string? duration;
    [Key] public int severity;
    [Key] public string? target;
    [Key] public bool expires;
    [Key] public TitanDamageTypeMold? damage_type;
    [Key(Lenient | Quiet)] public string? condition_type;
    [Key] public int condition_target;
    [Key(Lenient)] public double condition_value;
}
