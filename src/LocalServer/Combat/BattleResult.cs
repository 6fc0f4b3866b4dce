namespace Solvane.LocalServer.Combat;

/// <summary>How a battle has ended.</summary>
public sealed record BattleResult(CombatOutcome Outcome, ArmyResult Attacker, ArmyResult Defender)
{
    public bool IsVictory => Outcome.IsVictory();
}

/// <summary>What a battle has left of one side.</summary>
/// <param name="Troops">The losses of each group, in the army's order.</param>
/// <param name="HeroHealth">0 for a hero who has fallen, or when there was none.</param>
/// <param name="HeroMaxHealth">The hero's health before the battle.</param>
public sealed record ArmyResult(IReadOnlyList<Casualties> Troops, int HeroHealth, int HeroMaxHealth)
{
    public IEnumerable<Unit> ListFallen() => Troops
        .Where(one => one.Dead > 0)
        .Select(one => Unit.Create(one.Fighters.Subtype, one.Fighters.Owner, one.Dead))
        .OfType<Unit>();
}

/// <summary>How many of a group have fallen.</summary>
public sealed record Casualties(Fighters Fighters, long Dead);
