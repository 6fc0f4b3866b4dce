/*
 * Reports how a fight ended, as victory, defeat or draw, with the detailed outcome, the march's
 * intent and an npc flag.
 */
namespace Solvane.GameModel.Events;

public enum CombatResultType
{
    Victory = 0,
    Defeat = 1,
    Draw = 2,
}

public sealed class CombatResultEventArgs(CombatResultType resultType, CombatOutcome outcome, MarchIntent marchIntent, bool npc) : EventArgs
{
    public readonly CombatResultType resultType = resultType;
    public readonly CombatOutcome outcome = outcome;
    public readonly MarchIntent marchIntent = marchIntent;
    public readonly bool npc = npc;
}
