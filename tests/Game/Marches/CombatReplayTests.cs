/*
 * Checks that CombatReplay tells a battle in rounds that end as the report says. Fight builds the
 * report from short texts of armies, the replay is made from it, and Strike and Judge are called
 * in turn until IsOver. Strike makes units fall, and Judge returns a turn that names a fallen hero
 * or a side that retreats. Play writes the rounds down as text for the tests with fixed armies,
 * while the last test sends 400 random battles through the same calls.
 */
namespace Solvane.Game.Tests.Marches;

/// <summary>Armies are written as "tier_1_light_infantry 100/40": how many went in, and how many of them fell.</summary>
public sealed class CombatReplayTests : IDisposable
{
    private readonly TestGame game = TestGame.With(molds: NewCity.Read("molds"), clientMolds: NewCity.Read("client_molds"));

    public void Dispose() => game.Dispose();

    /// <summary>Each round is told as what is left of the attacker's and the defender's group, "hero" and the health, or "-".</summary>
    [Theory]
    [InlineData(CombatOutcome.VictoryPower, "tier_1_light_infantry 100/40", "tier_1_light_infantry 100/80", "60:20")]
    [InlineData(CombatOutcome.VictoryAnnihilation, "tier_1_light_infantry 100/40", "tier_1_light_infantry 80/80", "80:0 60:-")]
    [InlineData(CombatOutcome.DefeatAnnihilation, "tier_1_light_infantry 50/50", "tier_2_light_infantry 90/10", "0:85 -:80")]
    [InlineData(CombatOutcome.DrawAnnihilation, "tier_1_light_infantry 50/50", "tier_1_light_infantry 50/50", "0:0 -:-")]
    [InlineData(CombatOutcome.VictoryAnnihilation, "tier_2_light_infantry 100/60",
        "tier_1_light_infantry 50/50, tier_2_light_infantry 60/60", "70:0 70:0 40:-")]
    [InlineData(CombatOutcome.VictoryAnnihilation, "tier_1_light_infantry 10/10, tier_2_light_infantry 100/0", "", "0:- 100:-")]
    public void Groups_fall_until_only_those_stand_who_stood_at_the_end(
        CombatOutcome outcome, string attacker, string defender, string rounds)
    {
        // In the second row 100 attackers lose 40, and all 80 defenders fall. The first strike
        // leaves 80:0. At the end the attackers stand at 100 - 40 = 60 and the defenders have no
        // group left, written as 60:-. In the fifth row a second defending group adds a round:
        // 70:0 twice, then 100 - 60 = 40.
        var replay = new CombatReplay(Fight(outcome, attacker, defender));
        Assert.Equal(rounds, string.Join(' ', Play(replay)));
    }

    [Fact]
    public void Defences_of_a_tier_come_before_its_troops_and_spare_attackers_the_worst()
    {
        var replay = new CombatReplay(Fight(
            CombatOutcome.VictoryPower, "tier_1_light_infantry 100/40", "tier_1_light_infantry 100/20, tier_1_basic_defense 30/30"));
        // Units holds only the group that fights now. Before the first strike that is the defence,
        // though the army names it last.
        Assert.Equal("tier_1_basic_defense", Assert.Single(replay.Defender.Units).Unit.subtype);
        Assert.Equal(["80:0", "60:80"], Play(replay));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(300, false)]
    public void A_hero_fights_when_the_troops_are_gone(int health, bool isFallen)
    {
        var replay = new CombatReplay(Fight(
            isFallen ? CombatOutcome.VictoryAnnihilation : CombatOutcome.VictoryPower,
            "tier_1_light_infantry 100/40", "tier_1_light_infantry 80/80",
            ("defender_hero_uid", "1"), ("defender_hero_name", "Vale"), ("defender_hero_xp", "100"), ("defender_hero_icon", "1"),
            ("defender_hero_health", $"{health}"), ("defender_hero_max_health", "800")));
        var turns = new List<ReplayTurn>();
        while (!replay.IsOver)
        {
            replay.Strike();
            turns.Add(replay.Judge());
        }

        // The first turn takes the 80 defenders, the second the hero. The last turn then names the
        // defending side either for its fallen hero or as the one that retreats, not as both.
        Assert.Equal(2, turns.Count);
        Assert.Equal(health, replay.Defender.HeroHealth);
        Assert.Equal(isFallen ? replay.Defender : null, turns[^1].FallenHero);
        Assert.Equal(isFallen ? null : replay.Defender, turns[^1].Retreating);
    }

    /// <summary>Whatever two armies meet, the story ends, and whoever is left at its end has lost as many as the report says.</summary>
    [Fact]
    public void Every_battle_ends_as_it_was_reported()
    {
        // The fixed seed gives the same battles at each run. One more call of random, or another
        // order of calls, changes every battle after it.
        var random = new Random(5);
        string[] kinds = ["light_infantry", "heavy_infantry", "ground_vehicle", "air_vehicle"];
        for (int round = 0; round < 400; round++)
        {
            (bool attackers, bool attackingHero) = (random.Next(3) > 0, random.Next(3) == 0);
            (bool defenders, bool defendingHero) = (random.Next(3) > 0, random.Next(3) == 0);
            // A side stands if troops or a hero are left. Where both stand, power decides;
            // otherwise the outcome has to be the annihilation that fits, or the report would
            // contradict its own numbers.
            CombatOutcome outcome = (attackers || attackingHero, defenders || defendingHero) switch
            {
                (true, true) => random.Next(2) == 0 ? CombatOutcome.VictoryPower : CombatOutcome.DefeatPower,
                (true, false) => CombatOutcome.VictoryAnnihilation,
                (false, true) => CombatOutcome.DefeatAnnihilation,
                _ => CombatOutcome.DrawAnnihilation,
            };
            var replay = new CombatReplay(Fight(
                outcome, Army(attackers, []), Army(defenders, ["basic_defense", "air_defense"]),
                [.. Hero("attacker", "", attackingHero), .. Hero("defender", "defender_", defendingHero)]));
            ReplayTurn? turn = null;
            for (int strikes = 0; !replay.IsOver; strikes++)
            {
                Assert.True(strikes < 40);
                replay.Strike();
                turn = replay.Judge();
            }

            Assert.Equal(attackers, replay.Attacker.Units.Any(one => one.CurrentValue > 0));
            Assert.Equal(defenders, replay.Defender.Units.Any(one => one.CurrentValue > 0));
            Assert.All(replay.Attacker.Units.Concat(replay.Defender.Units), one => Assert.Equal(one.FinalValue, one.CurrentValue));
            // A side retreats only where both still stand. The last turn is not null, because Army
            // puts at least one group on each side and the replay has to strike.
            Assert.Equal(outcome switch { CombatOutcome.VictoryPower => replay.Defender,
                CombatOutcome.DefeatPower => replay.Attacker, _ => null }, turn!.Retreating);
        }

        Assert.Empty(game.Errors);

        // A hero who was there and fell is told of like one who lives.
        IEnumerable<(string Key, string Value)> Hero(string side, string prefix, bool stands) => !stands && random.Next(2) == 0 ? [] :
        [
            ($"{prefix}hero_uid", "1"), ($"{prefix}hero_name", "Vale"), ($"{prefix}hero_xp", "100"), ($"{prefix}hero_icon", "1"),
            ($"{side}_hero_health", stands ? $"{random.Next(1, 800)}" : "0"), ($"{side}_hero_max_health", "800"),
        ];

        // Each kind and tier is drawn with a chance of one in five. The group added afterwards
        // keeps the army from being empty, and Distinct drops it if it was drawn already. With
        // stands, fewer fall than went in, as the upper end of Next is exclusive.
        string Army(bool stands, string[] more) => string.Join(", ", kinds.Concat(more)
            .SelectMany(kind => Enumerable.Range(1, 6).Select(tier => $"tier_{tier}_{kind}"))
            .Where(_ => random.Next(5) == 0)
            .Append("tier_3_light_infantry")
            .Distinct()
            .Select(kind => (Kind: kind, Count: random.Next(1, 500)))
            .Select(one => $"{one.Kind} {one.Count}/{(stands ? random.Next(0, one.Count) : one.Count)}"));
    }

    private static List<string> Play(CombatReplay replay)
    {
        var rounds = new List<string>();
        while (!replay.IsOver)
        {
            replay.Strike();
            // Read before Judge, which can change what is left: that is how 80:0 is seen before
            // 60:-.
            string struck = $"{Left(replay.Attacker)}:{Left(replay.Defender)}";
            replay.Judge();
            rounds.Add(struck);
        }

        string end = $"{Left(replay.Attacker)}:{Left(replay.Defender)}";
        if (end != rounds.LastOrDefault())
            rounds.Add(end);
        return rounds;
    }

    /// <summary>
    /// A group of which nobody is left gives 0, no group at all gives "-".
    /// </summary>
    private static string Left(ReplaySide side) => side.Units.Count == 0 ? "-" : $"{side.Units.Sum(one => one.CurrentValue)}";

    private static CombatDisplayData Fight(
        CombatOutcome outcome, string attacker, string defender, params (string Key, string Value)[] more)
    {
        List<(string Key, string Value)> data =
            [("source", "attacked"), ("owner_uid", "7"), ("target_owner_uid", "8"), ("outcome", $"{(int)outcome}"), .. more];
        foreach (var (side, army, owner) in new[] { ("attacker", attacker, 7), ("defender", defender, 8) })
        {
            // An empty army adds nothing, as empty parts are removed. The attacker's
            // "tier_1_light_infantry 100/40" becomes attacker_unit_tier_1_light_infantry_7 with
            // 100 and the same key with dead_ before it with 40.
            foreach (string[] group in army.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(one => one.Split(' ', '/')))
            {
                data.Add(($"{side}_unit_{group[0]}_{owner}", group[1]));
                data.Add(($"dead_{side}_unit_{group[0]}_{owner}", group[2]));
            }
        }

        return new CombatDisplayData(new AttackedNotification(new Notification(new NotificationMold
        {
            subtype = "march",
            data = [.. data.Select(one => new DataMold { key = one.Key, value = one.Value })],
        })));
    }
}
