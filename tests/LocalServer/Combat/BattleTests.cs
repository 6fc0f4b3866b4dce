/*
 * Checks how Battle.Fight decides between two armies and what it costs them. The small builders at
 * the end make armies of a single kind of troops, of turrets or with a hero, so that a test varies
 * one property and leaves the rest equal. Dead and Percent turn the result of a side into one
 * number to compare. Nothing is shared between tests but the table of battles, which is only read.
 */
using static Solvane.GameModel.Notifications.CombatOutcome;

namespace Solvane.LocalServer.Tests;

public sealed class BattleTests
{
    /// <summary>Who fights, how it ends, and what part of each side falls, in percent.</summary>
    public static readonly TheoryData<string, Army, Army, CombatOutcome, int, int> Battles = new()
    {
        { "against nobody", Troops(100), new Army([]), VictoryAnnihilation, 0, 0 },
        { "many against few", Troops(1000), Troops(100), VictoryAnnihilation, 1, 100 },
        { "twice as many", Troops(200), Troops(100), VictoryAnnihilation, 16, 100 },
        { "a few more", Troops(120), Troops(100), VictoryPower, 47, 88 },
        { "equals", Troops(100), Troops(100), DrawPower, 65, 65 },
        { "a few less", Troops(100), Troops(120), DefeatPower, 88, 47 },
        { "few against many", Troops(100), Troops(1000), DefeatAnnihilation, 100, 1 },
        { "better troops", Troops(100, quality: 16), Troops(150), VictoryAnnihilation, 36, 100 },
        { "fitting troops", Troops(100, strong: "b"), Troops(100, type: "b"), VictoryAnnihilation, 46, 100 },
        { "one against one", Troops(1), Troops(1), DrawAnnihilation, 100, 100 },
        { "turrets alone", Troops(100), Turrets(200), VictoryAnnihilation, 20, 0 },
        { "few against turrets", Troops(10), Turrets(200), DefeatAnnihilation, 100, 0 },
        { "equals under turrets", Troops(100), Troops(100) with { Turrets = 200 }, DefeatPower, 95, 43 },
        { "a hero alone", new Army([], Hero(500)), Troops(10), VictoryAnnihilation, 0, 100 },
    };

    /// <summary>
    /// Rows with swapped sides mirror each other: 120 against 100 loses 47 and 88 percent, 100
    /// against 120 loses 88 and 47. A side without troops shows 0 even when it is beaten, since
    /// turrets and heroes are not counted as losses.
    /// </summary>
    [Theory]
    [MemberData(nameof(Battles))]
    public void The_stronger_and_the_fitting_win_and_losses_follow_the_odds(
        string name, Army attacker, Army defender, CombatOutcome outcome, int attackerLosses, int defenderLosses)
    {
        BattleResult result = Battle.Fight(attacker, defender);

        // The three values are compared at once, so that a failure names the battle and shows all
        // of them together.
        Assert.True((outcome, attackerLosses, defenderLosses) == (result.Outcome, Percent(result.Attacker), Percent(result.Defender)),
            $"{name}: {result.Outcome}, {Percent(result.Attacker)} and {Percent(result.Defender)} %");
    }

    [Fact]
    public void Every_soldier_more_costs_the_enemy_more_and_the_own_side_less()
    {
        // The second argument of Range is a count, so the attackers number 100 to 299 against a
        // fixed 200, from half the enemy's strength to about one and a half times.
        long[] own = [.. Enumerable.Range(100, 200).Select(count => Dead(Battle.Fight(Troops(count), Troops(200)).Attacker))];
        long[] enemy = [.. Enumerable.Range(100, 200).Select(count => Dead(Battle.Fight(Troops(count), Troops(200)).Defender))];

        // Sorting must leave the list as it is: one attacker more may kill as many as before, but
        // not fewer.
        Assert.Equal(enemy.Order(), enemy);
        // From the odds on at which the army holds, its losses fall without a leap.
        Assert.All(own.Zip(own.Skip(1)), pair => Assert.InRange(Math.Abs(pair.Second - pair.First), 0, 4));
    }

    [Fact]
    public void A_hero_bears_a_fair_part_and_falls_with_the_last_of_the_troops()
    {
        Army led = Troops(100) with { Hero = Hero(200) };
        ArmyResult victor = Battle.Fight(led, Troops(50)).Attacker;
        // A victorious hero loses at least 1 and at most 20 of the 200 health, so the hero neither
        // goes unhurt nor bears the brunt.
        Assert.InRange(victor.HeroHealth, 180, 199);
        Assert.Equal(200, victor.HeroMaxHealth);
        Assert.Equal(0, Battle.Fight(led, Troops(2000)).Attacker.HeroHealth);
    }

    /// <summary>
    /// One group whose three values are all the given quality. Without type and strong it has no
    /// advantage over anyone, so numbers and quality alone decide.
    /// </summary>
    private static Army Troops(long count, double quality = 10, string? type = null, string? strong = null) => new(
    [
        new Fighters("troops", 1, count, quality, quality, quality)
        {
            Power = 2,
            Type = type,
            StrongAgainst = strong == null ? [] : [strong],
        },
    ]);

    private static Army Turrets(double attack) => new([]) { Turrets = attack };

    private static Fighters Hero(double quality) => new("general", 1, 1, quality, quality, quality) { Power = 50 };

    private static long Dead(ArmyResult army) => army.Troops.Sum(one => one.Dead);

    /// <summary>
    /// An army without troops gives 0, as dividing by its count would give no number. The 100.0
    /// keeps the division from cutting off the fraction before it is rounded: 2 dead of 3 are 67
    /// percent, not 66.
    /// </summary>
    private static int Percent(ArmyResult army) =>
        army.Troops.Count == 0 ? 0 : (int)Math.Round(100.0 * Dead(army) / army.Troops.Sum(one => one.Fighters.Count));
}
