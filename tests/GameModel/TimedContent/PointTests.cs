/*
 * Sends points to challenges, trials and battle passes through the player's Add methods and
 * through spending, then reads what was credited. Enter loads a player into a single running
 * challenge with the wanted point source, and the challenge tests compare the points of its one
 * contribution. The trial and battle pass tests load players of their own instead. Prices,
 * multipliers and currency names come from game.Configure and faked cost services, which are set
 * up before the action that needs them.
 */
using static Solvane.GameModel.Data.ChallengePoint;

namespace Solvane.GameModel.Tests;

/// <summary>What an action earns in challenges, trials and battle passes.</summary>
public sealed class PointTests : IDisposable
{
    /// <summary>
    /// The trials differ in one condition each, so the names of those that advance show which
    /// conditions were met.
    /// </summary>
    private const string Molds = """
        {
          "player_challenges": {}, "challenge": {}, "challenge_contrib": {}, "active_subtype": {}, "race": { "_subtypes": { "swarm": {} } },
          "currency": { "_subtypes": { "gems": {} } }, "structure": { "_subtypes": { "mill": {} } },
          "battle_passes": {}, "battle_pass": { "_subtypes": { "spring": {}, "autumn": {} } }, "battle_pass_tier": {}, "battle_pass_contrib": {},
          "trial": { "_subtypes": {
            "hunter": { "source": 10, "max_progress": 50 },
            "home_hunter": { "source": 10, "max_progress": 50, "primary_realm": true },
            "swarm_hunter": { "source": 10, "max_progress": 50, "target_race": "swarm" },
            "hive_hunter": { "source": 10, "max_progress": 50, "target_subtype": "hive" },
            "helper": { "source": 3, "max_progress": 50 },
            "together": { "source": 10, "max_progress": 50, "alliance": true } } }
        }
        """;

    private readonly TestSession game = new(Molds);

    /// <summary>
    /// The player service is registered here, before a test loads its player.
    /// </summary>
    public PointTests() => game.Services.AddService(new PlayerService());

    public void Dispose() => game.Dispose();

    /// <summary>The hive counts half as much again, the lair nearly threefold, and the den from the second minute on.</summary>
    [Theory]
    [InlineData(GainPower, GainPower, null, null, 10)]
    [InlineData(GainPower, HeroXp, null, null, 0)]
    [InlineData(Mega, GainPower, null, null, 400)]
    [InlineData(Mega, GainPowerUnits, null, null, 0)]
    [InlineData(GainPower, GainPower, "hive", null, 10)]
    [InlineData(GainPower, GainPower, "lair", null, 20)]
    [InlineData(GainPower, GainPower, "den", null, 0)]
    [InlineData(GainPower, GainPower, "nest", null, 0)]
    [InlineData(ChallengePoint.RealmWar, ChallengePoint.RealmWar, null, "kills", 30)]
    [InlineData(ChallengePoint.RealmWar, ChallengePoint.RealmWar, null, "unknown", 0)]
    [InlineData(ChallengePoint.RealmWar, ChallengePoint.RealmWar, null, "", 10)]
    [InlineData(GainPower, GainPower, null, "kills", 10)]
    public void Points_count_for_what_a_challenge_asks_for(
        ChallengePoint asked, ChallengePoint source, string? target, string? realmWarKey, long expected)
    {
        game.Configure("""{ "realm_wars": { "kills": 3 } }""");
        Player player = Enter(asked);

        // Ten points go in each time. A target's multiplier counts without its fraction: 1.5 gives
        // 10 and 2.9 gives 20, not 29. A target the challenge doesn't list, such as the nest,
        // earns nothing, while no target at all earns the plain 10. The realm war key matters for
        // realm wars alone: "kills" triples the points and an unknown key voids them. In a Mega
        // challenge, GainPower is worth 40 a point.
        player.AddChallengePoints(source, 10, activeTargetSubtype: target, realmWarMultiplierConfig: realmWarKey);

        Assert.Equal(expected, player.challengeContrib[0].Points);
    }

    /// <summary>
    /// The amounts are powers of two, so the sum tells exactly which calls counted: 2 after the
    /// race matched and 8 after the player joined an alliance.
    /// </summary>
    [Fact]
    public void Points_for_an_alliance_need_one_and_those_against_a_race_the_right_one()
    {
        Player player = Enter(HuntLocation);
        RaceMold swarm = game.ServerMolds.GetMold<RaceMold>("swarm")!;
        player.NetworkChallenges!.activeChallenges[0].TargetRace = "robots";
        player.AddChallengePoints(HuntLocation, 1, swarm);
        player.NetworkChallenges.activeChallenges[0].TargetRace = "swarm";
        player.AddChallengePoints(HuntLocation, 2, swarm);
        player.challengeContrib[0].RequireAlliance = true;
        player.AddChallengePoints(HuntLocation, 4, swarm);
        player.allianceUID.SetUniqueId(9);
        player.AddChallengePoints(HuntLocation, 8, swarm);
        // Moves the clock to second 1,060 of a challenge that ends at second 1,000, so the last 16
        // points come too late.
        game.Wait(1_000);
        player.AddChallengePoints(HuntLocation, 16, swarm);

        Assert.Equal(2 + 8, player.challengeContrib[0].Points);
    }

    /// <summary>
    /// The cost of 100 is taken three times, leaving 700 gems. The premium challenge credits these
    /// 300 once, but "gems" stands twice in the configured list, so SpendCurrencies credits 600.
    /// </summary>
    [Theory]
    [InlineData(SpendPremiumCurrency, 300)]
    [InlineData(SpendCurrencies, 600)]
    public void Paying_counts_once_for_each_entry_of_what_counts(ChallengePoint asked, long expected)
    {
        game.Services.AddService(FakeService.Of<ICostService>((nameof(ICostService.GetPremiumCurrencySubtype), "gems")));
        game.Configure("""{ "game": { "spend_currency_subtypes": ["gems", "ore", "gems"] } }""");
        Player player = Enter(asked);
        // Gems must be there before the cost is taken; granting them earns no points, or the
        // totals would be higher.
        player.CurrencySet.Add("gems", 1_000, RewardSource.Admin);

        new Cost("currency", "gems", 100).Take(player, multiplier: 3);

        Assert.Equal((700, expected), (player.CurrencySet.Quantity("gems"), player.challengeContrib[0].Points));
    }

    [Fact]
    public void Finishing_work_at_once_counts_as_paying()
    {
        game.Services.AddService(FakeService.Of<ICostService>((nameof(ICostService.GetPremiumCurrencySubtype), "gems")));
        Player player = Enter(SpendPremiumCurrency);
        player.CurrencySet.Add("gems", 1_000, RewardSource.Admin);

        // No player is passed in and the mill belongs to none: the session's current player, set
        // by Enter, pays the 40 gems and earns the points.
        SharedUpgradeUtils.FinishOnGoingUpgrade((Structure)game.Read<StructureMold>("""{ "subtype": "mill" }"""), 60, premiumCost: 40);

        Assert.Equal((960, 40), (player.CurrencySet.Quantity("gems"), player.challengeContrib[0].Points));
    }

    /// <summary>
    /// Realm 1 satisfies primary_realm and realm 3 does not, while race and target are checked
    /// separately. The plain hunter counts in each row.
    /// </summary>
    [Theory]
    [InlineData(1, null, null, "hunter home_hunter")]
    [InlineData(3, null, null, "hunter")]
    [InlineData(3, "swarm", "lair", "hunter swarm_hunter")]
    [InlineData(3, "robots", "hive", "hunter hive_hunter")]
    public void Trials_count_what_they_ask_for_and_begin_with_the_first_action(int realm, string? race, string? target, string counting)
    {
        Player player = game.Player = (Player)game.Read<PlayerMold>($$"""{ "realm": {{realm}} }""");

        player.AddTrialProgress(TrialSource.HuntLocations, 4, race, null, target);

        // The loaded player has no trials, so the first action creates them: five from six molds.
        // "helper" has another source and "together" is for alliances, and neither shows progress
        // in any row.
        Assert.Equal(5, player.dailyTrials.Count);
        Assert.Equal(counting, string.Join(' ', player.dailyTrials.Where(one => one.Progress == 4).Select(one => one.subtype)));
    }

    /// <summary>
    /// A pass still runs in the very second of its end, so uid 1 takes the points and uid 2, over
    /// since one second, does not. The contribution to the past pass 3 keeps its 7 points.
    /// </summary>
    [Fact]
    public void Every_running_battle_pass_takes_the_points_and_tells_of_a_new_tier()
    {
        const string tiers = """
            "tiers": [{ "points_required": 0 }, { "points_required": 10 }, { "points_required": 20 }, { "points_required": 30 }]
            """;
        Player player = game.Player = (Player)game.Read<PlayerMold>($$"""
            { "_battle_passes": { "active": [{ "subtype": "spring", "uid": 1, "end_ts": {{game.Now}}, {{tiers}} },
                                             { "subtype": "spring", "uid": 2, "end_ts": {{game.Now - 1}}, {{tiers}} }],
                                  "past": [{ "subtype": "autumn", "uid": 3, "end_ts": 1 }] },
              "battle_pass_contrib": [{ "battle_pass": 3, "points": 7 }] }
            """);
        // Empties the log, so that the last assertion finds only the warning about the premium.
        _ = game.Log;

        // Five points stay below tier 1, which needs 10. The next 25 make 30 and pass three
        // limits, which is told as one leap from tier 0 to 3.
        player.AddBattlePassPoints(5);
        player.AddBattlePassPoints(25);

        Assert.Equal([(3, 7), (1, 30)], player.battlePassContrib.Select(one => (one.BattlePass, one.Points)));
        var told = game.Raised.Select(one => one.Arguments[0]).ToArray();
        Assert.Equal(BattlePassEventType.PointsAdded, ((BattlePassEventArgs)told[0]!).EventType);
        var reached = (BattlePassTierUnlockedEventArgs)told[1]!;
        Assert.Equal((25, 3, 0), (reached.pointsAdded, reached.newTier, reached.oldTier));
        Assert.Equal(1, player.GrantBattlePassPremium("spring")!.UniqueId);
        Assert.Null(player.GrantBattlePassPremium("autumn"));
        Assert.Equal(["W Tried to grant premium to a battlepass that isnt active (Subtype: autumn)"], game.Log);
    }

    /// <summary>
    /// A player without battle pass data must get null and no contribution rather than an
    /// exception.
    /// </summary>
    [Fact]
    public void Without_battle_passes_points_and_premium_go_nowhere()
    {
        game.Player.AddBattlePassPoints(5);

        Assert.Null(game.Player.GrantBattlePassPremium("spring"));
        Assert.Empty(game.Player.battlePassContrib);
    }

    /// <summary>Takes part in a challenge that has begun a minute ago.</summary>
    private Player Enter(ChallengePoint asked)
    {
        // Now is second 60 of the challenge. The den's time starts at second 61 and so is still
        // closed, while the hive and the lair are open from the beginning.
        long start = game.Now - 60;
        return game.Player = (Player)game.Read<PlayerMold>($$"""
            { "realm": 3, "_challenges": { "active": [{ "uid": 5, "start_ts": {{start}}, "end_ts": {{start + 1_000}}, "point_source": {{(int)asked}},
              "active_subtypes": [
                { "target_subtype": "hive", "end_seconds": 1000, "multiplier": 1.5 }, { "target_subtype": "lair", "end_seconds": 1000, "multiplier": 2.9 },
                { "target_subtype": "den", "start_seconds": 61, "end_seconds": 1000, "multiplier": 1.0 }] }] } }
            """);
    }
}
