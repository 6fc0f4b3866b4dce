namespace Solvane.Game.Marches;

/// <summary>
/// One side of a replayed battle. Its troops come in groups, the lowest tier first, and the hero when they are gone. Of a defender's tier
/// the defences come before the other troops.
/// </summary>
internal sealed class ReplaySide
{
    /// <summary>One past the highest tier, for a side that has no troops left.</summary>
    public const int MaxTier = 7;

    private readonly List<(int Tier, bool AreDefenses, IReadOnlyList<ReplayUnit> Units)> groups = [];
    private readonly int lowestSurvivingTier = MaxTier;
    private readonly bool hasSurvivingDefenses;
    private readonly long initialHealth;
    private readonly long finalHealth;
    private int current;

    public ReplaySide(CombatDisplayArmy shown, MarchArmy army, bool isAttacker)
    {
        // Attackers bring nothing below the first tier.
        foreach (CombatDisplayUnitTier tier in shown.tiers.Where(one => one.tier < MaxTier && one.tier >= (isAttacker ? 1 : 0)))
        {
            foreach (var half in tier.units.GroupBy(one => !isAttacker && one.unit.IsDefenseUnit()).OrderByDescending(one => one.Key))
                groups.Add((tier.tier, half.Key, [.. half.Select(one => new ReplayUnit(one))]));
        }

        if (shown.tiers.Find(one => one.units.Any(unit => unit.IsSurvivor)) is { } lowest)
            (lowestSurvivingTier, hasSurvivingDefenses) =
                (lowest.tier, lowest.units.Any(one => one.IsSurvivor && one.unit.IsDefenseUnit()));
        Army = [.. groups.SelectMany(group => group.Units)];
        TotalUnits = Army.Sum(one => one.InitialValue);
        Hero = army.hero;
        // The report counts what makes the hero tougher; a hero's level alone does not.
        initialHealth = army.heroMaxHealth > 0 ? army.heroMaxHealth : Hero?.GetMaxHealth() ?? 0;
        finalHealth = Math.Clamp(army.heroHealth, 0, initialHealth);
        HeroHealth = initialHealth;
    }

    /// <summary>All troops, in the order in which they fight.</summary>
    public IReadOnlyList<ReplayUnit> Army { get; }

    /// <summary>All troops of the side, including those whom the hospital takes afterwards.</summary>
    public long TotalUnits { get; }

    /// <summary>The troops that fight now; empty when it is the hero's turn.</summary>
    public IReadOnlyList<ReplayUnit> Units => current < groups.Count ? groups[current].Units : [];

    public int Tier => current < groups.Count ? groups[current].Tier : MaxTier;

    public MarchHero? Hero { get; }

    public long HeroHealth { get; private set; }

    public float HeroHealthShare => initialHealth > 0 ? (float)HeroHealth / initialHealth : 0;

    public bool IsOnHero => Hero != null && Units.Count == 0;

    public bool IsBeaten => !IsOnHero && Units.All(one => one.CurrentValue == 0);

    /// <summary>The last round has cost it something.</summary>
    public bool IsHurt { get; private set; }

    public bool HasFallenHero => IsOnHero && HeroHealth == 0;

    /// <summary>Defences fight, and those who outlive the battle stand behind them.</summary>
    public bool IsScreened => current < groups.Count && groups[current].AreDefenses && !hasSurvivingDefenses;

    /// <summary>Brings on the next group or the hero; false when nobody is left.</summary>
    public bool Advance()
    {
        current++;
        return Units.Count > 0 || Hero != null;
    }

    /// <summary>Shows as much of the losses as belongs to the present enemy.</summary>
    /// <param name="enemy">The other side.</param>
    /// <param name="isHeld">The enemy is screened, so that the worst is still to come.</param>
    public void Suffer(ReplaySide enemy, bool isHeld)
    {
        if (IsOnHero)
            HurtHero(GetHeroLosses(enemy, isHeld));
        else
            Lose(unit => GetLosses(unit, enemy, isHeld));
    }

    /// <summary>The battle is over: those who still stand show all that it has cost them.</summary>
    public void Settle()
    {
        if (IsOnHero)
            HurtHero(initialHealth - finalHealth);
        else
            Lose(unit => unit.InitialValue - unit.FinalValue);
    }

    private void Lose(Func<ReplayUnit, long> getLosses)
    {
        foreach (ReplayUnit unit in Units)
            unit.Lose(getLosses(unit));
        IsHurt = Units.Any(one => one.Fallen > 0);
    }

    private void HurtHero(long losses)
    {
        long health = Math.Min(HeroHealth, initialHealth - losses);
        IsHurt = health < HeroHealth;
        HeroHealth = health;
    }

    private long GetLosses(ReplayUnit unit, ReplaySide enemy, bool isHeld)
    {
        long all = unit.InitialValue - unit.FinalValue;
        bool isAll = Tier < enemy.Tier
            || (Tier < lowestSurvivingTier ? !isHeld : unit.FinalValue == 0 || (enemy.Tier >= enemy.lowestSurvivingTier && !isHeld));
        if (isAll)
            return all;
        float part = (float)enemy.Tier / Tier;
        return (long)((part == 1 ? 0.5f : part) * all);
    }

    private long GetHeroLosses(ReplaySide enemy, bool isHeld)
    {
        long all = initialHealth - finalHealth;
        bool isPart = Tier > enemy.Tier && (enemy.Tier != enemy.lowestSurvivingTier || isHeld);
        return isPart ? (long)((float)enemy.Tier / Tier * all) : all;
    }
}
