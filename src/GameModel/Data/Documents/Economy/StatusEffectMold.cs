/*
 * Holds a status effect in progress: who or what caused it, its strength, and its full duration
 * apart from what remains, so both stay known.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("status_effect", Runtime = typeof(StatusEffect))]
public partial class StatusEffectMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long source_actor_id;
    [Key(Lenient | Quiet)] public string? source_actor_subtype;
    [Key(Lenient | Quiet)] public string? source_subtype;
    [Key(Lenient)] public double modifier;
    [Key] public int duration;
    [Key] public int remaining_duration;
    [Key] public int severity;
    [Key(Lenient)] public double value;
    [Key] public bool expires;
}
