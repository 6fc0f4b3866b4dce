namespace Solvane.Game.Marches;

/// <summary>
/// Tells a finished battle once more, round by round. How it ended and who fell stand in the report; this only decides in which order
/// it is shown.
/// <code>while (!replay.IsOver) { replay.Strike(); replay.Judge(); }</code>
/// </summary>
internal sealed class CombatReplay
{
    private readonly CombatOutcome outcome;

    public CombatReplay(CombatDisplayData fight)
    {
        outcome = fight.outcome;
        CombatResultDisplay armies = fight.GetCombatDisplay();
        Attacker = new ReplaySide(armies.attacker, fight.combatResult.attacker, isAttacker: true);
        Defender = new ReplaySide(armies.defender, fight.combatResult.defender, isAttacker: false);
        IsOver = Attacker is { TotalUnits: 0, Hero: null }
            || (Defender is { TotalUnits: 0, Hero: null } && fight is { citySubtype: not null, cityAttack: 0 });
    }

    public ReplaySide Attacker { get; }

    public ReplaySide Defender { get; }

    public bool IsOver { get; private set; }

    /// <summary>Both sides strike at once.</summary>
    public void Strike()
    {
        Attacker.Suffer(Defender, isHeld: Defender.IsScreened);
        Defender.Suffer(Attacker, isHeld: false);
    }

    /// <summary>Tells what the round has led to, and brings on whoever takes the place of those who were beaten.</summary>
    public ReplayTurn Judge()
    {
        ReplayTurn turn = Decide([Attacker, Defender]);
        if (IsOver)
        {
            Attacker.Settle();
            Defender.Settle();
        }

        return turn;
    }

    private ReplayTurn Decide(ReplaySide[] sides)
    {
        if (Array.Find(sides, one => one.HasFallenHero) is { } bereft)
        {
            IsOver = true;
            return new ReplayTurn([], FallenHero: bereft);
        }

        ReplaySide[] beaten = Array.FindAll(sides, one => one.IsBeaten);
        if (beaten.Length == 0)
        {
            IsOver = true;
            return new ReplayTurn([], Retreating: GetWeaker());
        }

        foreach (ReplaySide side in beaten)
            IsOver |= !side.Advance();
        return new ReplayTurn(beaten);
    }

    /// <summary>Both stand, so strength has decided.</summary>
    private ReplaySide? GetWeaker()
    {
        switch (outcome)
        {
            case CombatOutcome.DefeatPower:
                return Attacker;
            case CombatOutcome.VictoryPower:
                return Defender;
            case CombatOutcome.DrawPower:
                LogUtils.LogWarning("End of Combat - Power Draw");
                return null;
            default:
                LogUtils.LogError($"Both sides stand at the end of a battle with the outcome {outcome}");
                return null;
        }
    }
}

/// <summary>What a round has led to.</summary>
/// <param name="Beaten">The sides whose group was wiped out.</param>
/// <param name="FallenHero">The side whose hero has fallen, which ends the battle.</param>
/// <param name="Retreating">The side that gives way, which ends the battle.</param>
internal sealed record ReplayTurn(IReadOnlyList<ReplaySide> Beaten, ReplaySide? FallenHero = null, ReplaySide? Retreating = null);
