/*
 * Holds one status effect as plain data: the actor and source it came from, its strength, and how
 * long it lasts and has left, each read from the document field named in its From attribute.
 */
namespace Solvane.GameModel.Data;

public partial class StatusEffect : GameData
{
    [From("source_actor_id")] public long effectSourceActorID;
    [From("source_actor_subtype")] public string? effectSourceActorSubtype;
    [From("source_subtype")] public string? effectSourceSubtype;
    [From("modifier")] public double effectModifier;
    [From("duration")] public int effectDuration;
    [From("remaining_duration")] public int remainingDuration;
    [From("severity")] public int severity;
    [From("value")] public double effectValue;
    [From("expires")] public bool expires;
    [From] public StatusEffectMold? mold;
}
