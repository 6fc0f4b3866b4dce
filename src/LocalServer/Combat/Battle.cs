namespace Solvane.LocalServer.Combat;

/// <summary>
/// Decides battles; the same armies always end the same way. In each round both sides strike at once, and every fighter's strike is
/// spread over the enemies by their size. So numbers count twice, as more strike and each bears less, and losses fall smoothly with
/// superiority. A side that has not been wiped out after the last round has held. Turrets fire once, before the first round.
/// </summary>
/// <example><code>
/// BattleResult result = Battle.Fight(attacker, defender);
/// long dead = result.Attacker.Troops.Sum(one => one.Dead);
/// </code></example>
public static class Battle
{
    private const int Rounds = 10;

    /// <summary>The strikes of an equal that a fighter bears, while cover takes half of each.</summary>
    private const double Endurance = 5;

    private const double StrongFit = 1.5;
    private const double WeakFit = 0.75;

    public static BattleResult Fight(Army attacker, Army defender)
    {
        var (attacking, defending) = (new Side(attacker), new Side(defender));
        attacking.Bear(defender.Turrets);
        for (int round = 0; round < Rounds && attacking.Stands && defending.Stands; round++)
        {
            double[] attackerLosses = defending.StrikeAt(attacking);
            defending.Lose(attacking.StrikeAt(defending));
            attacking.Lose(attackerLosses);
        }

        return new BattleResult(Judge(attacking, defending, defender.Turrets > 0), attacking.Report(), defending.Report());
    }

    private static CombatOutcome Judge(Side attacker, Side defender, bool hasTurrets) => (attacker.Stands, defender.Stands) switch
    {
        (true, false) => CombatOutcome.VictoryAnnihilation,
        // Turrets hold a city also when nobody else is left.
        (false, var stands) when stands || hasTurrets => CombatOutcome.DefeatAnnihilation,
        (false, false) => CombatOutcome.DrawAnnihilation,
        _ => attacker.Power.CompareTo(defender.Power) switch
        {
            > 0 => CombatOutcome.VictoryPower,
            < 0 => CombatOutcome.DefeatPower,
            _ => CombatOutcome.DrawPower,
        },
    };

    private static double Fit(Fighters fighters, Fighters enemies) =>
        enemies.Type == null ? 1
        : fighters.StrongAgainst.Contains(enemies.Type) ? StrongFit
        : fighters.WeakAgainst.Contains(enemies.Type) ? WeakFit
        : 1;

    private sealed class Side(Army army)
    {
        private readonly Fighters[] groups = [.. army.Troops, .. army.Hero is { } hero ? [hero] : Array.Empty<Fighters>()];

        // Parts of a fighter count until the end, or small losses would vanish in every round.
        private readonly double[] left = [.. army.Troops.Append(army.Hero).OfType<Fighters>().Select(fighters => (double)fighters.Count)];

        public bool Stands => HeroHealth > 0 || army.Troops.Where((_, i) => Standing(i) > 0).Any();

        private double Size => groups.Select((fighters, i) => left[i] * fighters.Health).Sum();

        public double Power => groups.Select((fighters, i) => left[i] * fighters.Power).Sum();

        private int HeroHealth => army.Hero is { } hero ? (int)Round(left[^1] * hero.Health) : 0;

        /// <summary>What each group of the enemy loses to one strike.</summary>
        public double[] StrikeAt(Side enemy)
        {
            double size = enemy.Size;
            return [.. enemy.groups.Select((target, i) =>
            {
                double harm = groups.Select((fighters, j) => left[j] * GetHarm(fighters, target)).Sum();
                // Larger fighters draw more strikes and bear more of them, so their health cancels out.
                return harm * enemy.left[i] / size / Endurance;
            })];
        }

        /// <summary>Spreads harm to their health over all of them.</summary>
        public void Bear(double harm)
        {
            double size = Size;
            if (harm > 0 && size > 0)
                Lose([.. left.Select(count => harm * count / size)]);
        }

        public void Lose(double[] losses)
        {
            for (int i = 0; i < left.Length; i++)
                left[i] = Math.Max(0, left[i] - losses[i]);
        }

        public ArmyResult Report()
        {
            IEnumerable<Casualties> troops = army.Troops.Select((fighters, i) => new Casualties(fighters, fighters.Count - Standing(i)));
            return new ArmyResult([.. troops], HeroHealth, (int)Round(army.Hero?.Health ?? 0));
        }

        private static double GetHarm(Fighters one, Fighters target) =>
            one.Attack * Fit(one, target) * one.Attack / (one.Attack + target.Defense);

        private long Standing(int group) => Round(left[group]);

        private static long Round(double value) => (long)Math.Round(value, MidpointRounding.AwayFromZero);
    }
}
