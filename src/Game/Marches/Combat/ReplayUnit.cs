namespace Solvane.Game.Marches;

/// <summary>All troops of one kind in a replayed battle, and how many of them are left at the moment.</summary>
internal sealed class ReplayUnit(CombatDisplayUnit told)
{
    public Unit Unit => told.unit;

    public long InitialValue => told.unit.Quantity;

    public long FinalValue => Math.Max(0, InitialValue - told.deathCount);

    public long CurrentValue { get; private set; } = told.unit.Quantity;

    /// <summary>How many fell in the last round.</summary>
    public long Fallen { get; private set; }

    /// <param name="losses">Since the battle began. Nobody rises again, so fewer than before change nothing.</param>
    public void Lose(long losses)
    {
        Fallen = Math.Max(0, losses - (InitialValue - CurrentValue));
        CurrentValue -= Fallen;
    }
}
