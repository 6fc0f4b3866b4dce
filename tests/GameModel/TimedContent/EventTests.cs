/*
 * Checks rules that turn on the calendar day: collecting from friends, counting a battle mission's
 * resets and spinning in the casino. Each test opens its own TestSession on the shared molds,
 * writes times relative to game.Now into the player's data and asks the game code for its verdict.
 * The rows probe the last second before midnight and the last chip below a price.
 */
namespace Solvane.GameModel.Tests;

/// <summary>Each session starts at noon UTC.</summary>
public class EventTests
{
    /// <summary>
    /// Seconds from midnight to noon: game.Now - Noon is the first second of today, and one second
    /// less belongs to yesterday.
    /// </summary>
    private const int Noon = 43_200;

    private const string Molds = """
        {
          "overwrite": {}, "active_period": {}, "item_costs_override": {}, "friend": {},
            "stat": { "_subtypes": { "friend_daily_collects": { "value": 1.0, "modifier": 3.0 } } },
          "battle_chapter": { "_subtypes": { "canyon": { "missions": [{}] } } }, "battle_chapter_mission": {},
            "currency": { "_subtypes": { "chips": {} } }
        }
        """;

    /// <summary>
    /// A collection at midnight itself already counts as today's, and it outweighs the friend's
    /// absence of 25 hours (-90,000). Without one, activity since midnight decides between Active
    /// and Inactive.
    /// </summary>
    [Theory]
    [InlineData(-Noon, -90_000, FriendStyle.Claimed)]
    [InlineData(-Noon - 1, -Noon, FriendStyle.Active)]
    [InlineData(-Noon - 1, -Noon - 1, FriendStyle.Inactive)]
    public void Friends_give_once_a_day(int collected, int active, FriendStyle style)
    {
        using var game = new TestSession(Molds);
        var friend = new Friend("friend", "friend") { LastCollectedTime = game.Now + collected, LastActiveTs = game.Now + active };
        game.Player.friends.Add(friend);
        Assert.Equal(style, SharedFriendUtils.GetFriendStyle(friend));
        Assert.Equal(style == FriendStyle.Claimed ? 1 : 0, SharedFriendUtils.GetNumClaimedFriends(game.Player));
        Assert.Equal(3, SharedFriendUtils.GetFriendCollectLimit());
    }

    /// <summary>
    /// The stored 2 holds if the last completion was at midnight, but reads as 0 if it was one
    /// second earlier.
    /// </summary>
    [Theory]
    [InlineData(-Noon, 2)]
    [InlineData(-Noon - 1, 0)]
    public void Yesterdays_resets_of_a_battle_mission_do_not_count_today(int completed, int resets)
    {
        using var game = new TestSession(Molds);
        game.Player = (Player)game.Read<PlayerMold>($$"""
            { "battle_chapters": [{ "subtype": "canyon", "missions": [{ "last_completed_ts": {{game.Now + completed}},
              "daily_resets": 2 }] }] }
            """);
        BattleChapter chapter = game.Player.GetBattleChapter("canyon")!;
        Assert.Equal(resets, chapter.missions[0].DailyResets);
        Assert.Same(chapter, chapter.missions[0].chapter);
        Assert.Null(game.Player.GetBattleChapter("moon"));
    }

    /// <summary>
    /// A normal spin needs 5,000 chips unless the day's free one is left, which a last free spin at
    /// time 0 stands for. The free one does not cover a high spin: 49,999 chips are too few even
    /// then.
    /// </summary>
    [Theory]
    [InlineData(false, false, 0, true, SpinValidationResult.Valid)]
    [InlineData(false, false, 4999, false, SpinValidationResult.NotEnoughChips)]
    [InlineData(false, false, 5000, false, SpinValidationResult.Valid)]
    [InlineData(true, false, 90000, true, SpinValidationResult.HighSpinNotEnabled)]
    [InlineData(true, true, 49999, true, SpinValidationResult.NotEnoughChips)]
    public void A_spin_costs_chips_but_the_first_of_a_day(bool high, bool enabled, int chips, bool isFree, SpinValidationResult result)
    {
        using var game = new TestSession(Molds);
        game.Services.AddService(FakeService.Of<ICostService>((nameof(ICostService.GetCasinoCurrencySubtype), "chips")));
        game.Player.CurrencySet.Add("chips", chips, RewardSource.Unknown);
        (game.Player.HighSpinEnabled, game.Player.LastFreeSpinTime) = (enabled, isFree ? 0 : game.Now);
        Assert.Equal(result, CasinoUtils.CanSpin(game.Player, high));
    }
}
