/*
 * Checks which daily and periodic rewards a player is offered and when they may be taken. The
 * tests load small JSON molds into a TestSession, put counters or timestamps on its Player and
 * then question that Player directly. Timestamps are set relative to the session's clock before
 * the questions are asked, because the answers depend on the distance between the two.
 */
namespace Solvane.GameModel.Tests;

/// <summary>Each session starts at noon UTC.</summary>
public class RecurringRewardTests
{
    private const int Noon = 43_200;

    private const string Molds = """
        {
          "player": { "daily_rewards": [{ "hero_xp": 1 }, { "hero_xp": 2 }, { "hero_xp": 3 }], "vip_levels": [{}],
                      "period_rewards": [{ "min_core_level": 1, "max_core_level": 1, "rewards": [{ "hero_xp": 7 }] },
                                         { "min_core_level": 1, "max_core_level": 2, "rewards": [{ "hero_xp": 8 }, { "hero_xp": 9 }] }] },
          "reward": {}, "reward_bracket": {}, "vip_level": {}, "counter": { "_subtypes": { "dailies": {} } }
        }
        """;

    /// <summary>
    /// The counter wraps around the three rewards: 8 collected gives 8 % 3 = 2, the third reward,
    /// and the double is the one before it. With nothing collected there is nothing to double.
    /// </summary>
    [Theory]
    [InlineData(0, 1, null)]
    [InlineData(1, 2, 1L)]
    [InlineData(8, 3, 2L)]
    [InlineData(9, 1, 3L)]
    public void Daily_rewards_come_round(int collected, long next, long? again)
    {
        using var game = new TestSession(Molds, $$"""{ "counters": [{ "subtype": "dailies", "quantity": {{collected}} }] }""");
        Assert.Equal((next, again), (game.Player.GetDailyReward()!.HeroXpGain, game.Player.GetDoubleDailyReward()?.HeroXpGain));
    }

    /// <summary>
    /// Seen from noon, -43,201 is the last second of yesterday, while -43,200 is midnight itself
    /// and already belongs to today.
    /// </summary>
    [Theory]
    [InlineData(-Noon - 1, true, true, true)]
    [InlineData(-Noon, true, false, false)]
    [InlineData(-Noon, false, false, true)]
    public void A_day_begins_at_midnight_and_its_reward_can_be_taken_twice(int taken, bool twice, bool isNew, bool canCollect)
    {
        using var game = new TestSession(Molds);
        (game.Player.LastDailyRewardTime, game.Player.LastDailyDouble) = (game.Now + taken, twice);
        (game.Player.LastFreeSpinTime, game.Player.LastBonusDailyTime) = (game.Now + taken, game.Now + taken);
        (game.Player.BonusDailyReward, game.Player.BonusDailyExpireTime) = ("gift", game.Now + 1);

        Assert.Equal((isNew, canCollect), (game.Player.CanOpenDailyRewardPanel(), game.Player.CanCollectDailyReward()));
        Assert.Equal((isNew, isNew), (game.Player.HasFreeSpin(), game.Player.CanCollectBonusReward()));
        // The result is the number of seconds left until midnight, not a timestamp.
        Assert.Equal(Noon, game.Player.GetNextDailyRewardTime());
        // The bonus expires at Now + 1, and that second no longer counts.
        game.Wait(1);
        Assert.False(game.Player.CanCollectBonusReward());
    }

    /// <summary>
    /// Level 1 fits both brackets and gets the later one, with two rewards; level 3 fits neither,
    /// which gives null and a log line.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, null)]
    public void The_level_of_the_headquarters_decides_about_periodic_rewards(int level, int? rewards)
    {
        using TestSession game = SmallCity.Open(headquarters: $"\"level\": {level}");
        var brackets = game.Read<PlayerMold>("""
            { "period_rewards": [{ "min_core_level": 1, "max_core_level": 1, "rewards": [{}] }, { "min_core_level": 1,
              "max_core_level": 2, "rewards": [{}, {}] }] }
            """).period_rewards!.Select(one => (RewardBracket)one!).ToList();
        Assert.Equal(rewards, game.Player.GetRewardBracket(brackets)?.Count);
        Assert.Equal(rewards == null ? ["E Unable to find the correct bracket for headquarter level: 3"] : [], game.Log);
    }
}
