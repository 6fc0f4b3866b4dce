/*
 * Carries the numbers of one carrier ability effect, such as value, duration and severity, with
 * its target and whether it expires.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("carrier_ability_effect", Runtime = typeof(CarrierAbilityEffect))]
public partial class CarrierAbilityEffectMold : JsonGameMold
{
    [Key(Lenient)] public double value;
    [Key] public int duration;
    [Key] public string? target;
    [Key] public bool expires;
    [Key] public int severity;
}
