/*
 * Records one actor changed in a battle log, with its health and status effects, for the runtime
 * type BattleLogChangedActor.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_log_changed_actor", Runtime = typeof(BattleLogChangedActor))]
public partial class BattleLogChangedActorMold : JsonGameMold
{
    [Key(Lenient)] public long actor_id;
    [Key(Lenient)] public long health;
    [Key] public StatusEffectMold[]? status_effects;
}
