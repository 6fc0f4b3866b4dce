/*
 * Records an actor's health and changed status effects, keyed by actor id.
 */
namespace Solvane.GameModel.Data;

public partial class BattleLogChangedActor : GameData
{
    [From("actor_id")] public long actorId;
    [From("health")] public long health;
    [From("status_effects")] public readonly List<StatusEffect> changedStatusEffects = [];
}
