/*
 * Tests how finished challenges pay out, for tiers reached by points and for a place in the
 * ranking, and when prey counts in a running one. Start gives the session a new player with one
 * past challenge and a matching contribution; tests then adjust the alliance, the clock or the
 * bracket and ask SharedChallengeUtils what can be claimed. The molds belong to the session and
 * outlive the player, which matters when rewards are doubled.
 */
namespace Solvane.GameModel.Tests;

public sealed class ChallengeTests : IDisposable
{
    /// <summary>
    /// Bronze pays 1, silver 10 and a place among the first three 100, so the digits of the food
    /// total show what was paid.
    /// </summary>
    private const string Tiers = """
        "brackets": [{ "min_core_level": 0, "max_core_level": 50, "tiers": [
          { "subtype": "challenge_tier_bronze", "points_required": 100, "reward": { "currencies": [{ "subtype": "food",
            "quantity": 1 }] } },
          { "subtype": "challenge_tier_silver", "points_required": 200, "reward": { "currencies": [{ "subtype": "food",
            "quantity": 10 }] } }] }],
        "position_bonuses": [{ "min_position": 1, "max_position": 3, "reward": { "currencies": [{ "subtype": "food",
          "quantity": 100 }] } }]
        """;

    /// <summary>
    /// The three challenges share the same tiers and differ in one flag each: one doubles its
    /// rewards, one has no ranking.
    /// </summary>
    private const string Molds = $$"""
        {
          "challenge": { "_subtypes": { "hunt": { {{Tiers}} }, "double_hunt": { "double_rewards": true, {{Tiers}} },
            "lone_hunt": { "no_toplist": true, {{Tiers}} } } },
          "challenge_bracket": {}, "challenge_tier": { "_subtypes": { "challenge_tier_bronze": {}, "challenge_tier_silver": {} } },
          "challenge_position_bonus": {}, "challenge_contrib": {}, "challenge_position": {}, "alliance": {}, "reward": {}, "trial": {},
          "currency": { "_subtypes": { "food": {} } },
          "counter": { "_subtypes": { "challenge_earn_bronze_tier": {}, "challenge_earn_silver_tier": {} } }
        }
        """;

    /// <summary>
    /// xUnit creates the class anew for each test case, so no case sees the session of another.
    /// </summary>
    private readonly TestSession game = new(Molds);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// With a ranking, nothing is paid until position_ts reaches the end of the challenge; one
    /// second before it, even the tiers are held back. lone_hunt has no ranking, so it pays its
    /// tiers without waiting and ignores position 3. Doubling applies to tiers and position alike:
    /// 2 * 111 = 222.
    /// </summary>
    [Theory]
    [InlineData("hunt", 150, 0, 0, "collect_tiers", 1)]
    [InlineData("hunt", 250, 0, 0, "collect_tiers", 11)]
    [InlineData("hunt", 250, 3, 0, "collect_tiers collect_position", 111)]
    [InlineData("double_hunt", 250, 3, 0, "collect_tiers collect_position", 222)]
    [InlineData("lone_hunt", 250, 3, -1, "collect_tiers", 11)]
    [InlineData("lone_hunt", 50, 3, 0, "", 0)]
    [InlineData("hunt", 50, 4, 0, "", 0)]
    [InlineData("hunt", 250, 3, -1, "", 0)]
    public void What_was_reached_is_paid_once_when_the_ranking_is_final(
        string subtype, int points, int position, int rankedAfterEnd, string commands, long food)
    {
        Challenge challenge = Start(subtype, points, position, rankedAfterEnd);

        Assert.Equal(commands != "", SharedChallengeUtils.ClaimChallenge(challenge));
        Assert.Equal(food, game.Player.CurrencySet.Quantity("food"));
        var sent = new List<string>();
        // Commands go out one at a time, the next only after the reply to the last. The loop ends
        // when Sent no longer holds exactly one.
        while (game.Server.Sent is [var command])
        {
            // The path starts with a slash, so the first piece is empty and the command name is
            // the third.
            sent.Add(command.Split('/', '?')[2]);
            game.Server.Reply();
        }
        Assert.Equal(commands, string.Join(" ", sent));
        Assert.False(SharedChallengeUtils.ClaimChallenge(challenge));
        Assert.Equal(food, game.Player.CurrencySet.Quantity("food"));
    }

    [Fact]
    public void Doubled_rewards_are_the_same_the_next_time()
    {
        // Start brings a new player with no food, but both rounds read the same molds. If doubling
        // were written into the shared reward, the second round would pay 444.
        for (int time = 0; time < 2; time++)
        {
            Assert.True(SharedChallengeUtils.ClaimChallenge(Start("double_hunt", 250, 3, 0)));
            Assert.Equal(222, game.Player.CurrencySet.Quantity("food"));
        }
    }

    [Fact]
    public void Rewards_that_were_left_too_long_are_gone()
    {
        Challenge challenge = Start("hunt", 250, 1, 0);
        // 604,800 seconds are seven days. CanClaim still reports a claim after that, but
        // ClaimChallenge returns false, pays nothing and leaves the tier unclaimed at -1.
        game.Wait(604_800);
        Assert.True(SharedChallengeUtils.CanClaim(challenge).HasClaim());
        Assert.False(SharedChallengeUtils.ClaimChallenge(challenge));
        Assert.Equal((0, -1), (game.Player.CurrencySet.Quantity("food"), game.Player.challengeContrib[0].ClaimedTier));
    }

    /// <summary>
    /// Joining has to come before the end: one second earlier shares the position, the very second
    /// of the end does not.
    /// </summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    public void Who_was_a_member_before_the_end_shares_the_position_of_the_alliance(int joinedAfterEnd, bool canClaim)
    {
        Challenge challenge = Start("hunt", 0, 0, 0);
        challenge.RequireAlliance = true;
        // Without a contribution of their own or an alliance the player has nothing to claim, so
        // what follows can come only from the alliance.
        game.Player.challengeContrib.Clear();
        Assert.False(SharedChallengeUtils.CanClaim(challenge).HasClaim());

        game.Player.JoinAlliance((Alliance)game.Read<AllianceMold>($$"""
            { "uid": 3, "challenge_positions": [{ "challenge": 5, "position": 2, "position_ts": {{game.Now}} }] }
            """));
        game.Player.AllianceJoinTime = challenge.EndTime + joinedAfterEnd;
        Assert.Equal(new ChallengeClaimResult(false, canClaim), SharedChallengeUtils.CanClaim(challenge));
    }

    /// <summary>
    /// The player's own 100 points reach bronze, for 1. When the bracket is combined the alliance's
    /// 200 count instead and reach silver as well, 1 + 10 = 11.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 11)]
    public void Combined_tiers_are_reached_with_the_points_of_the_alliance(bool isCombined, long food)
    {
        Challenge challenge = Start("hunt", 100, 0, 0);
        (challenge.RequireAlliance, challenge.brackets[0].Combined) = (true, isCombined);
        game.Player.JoinAlliance((Alliance)game.Read<AllianceMold>("""
            { "uid": 3, "challenge_positions": [{ "challenge": 5, "points": 200 }] }
            """));
        game.Player.AllianceJoinTime = challenge.EndTime - 1;

        Assert.True(SharedChallengeUtils.ClaimChallenge(challenge));
        Assert.Equal(food, game.Player.CurrencySet.Quantity("food"));
    }

    /// <summary>The same prey counts in the first minute, and twice in the second.</summary>
    [Theory]
    [InlineData(0, true, 1.0)]
    [InlineData(60, false, 2.0)]
    [InlineData(120, false, null)]
    public void Prey_counts_for_a_time(int seconds, bool isActive, double? multiplier)
    {
        // The first range has no start_seconds and begins with the challenge. A range includes its
        // start but not its end, so second 60 already gets the multiplier 2.0 and second 120 gets
        // none.
        var challenge = (Challenge)game.Read<ChallengeMold>($$"""
            { "start_ts": {{game.Now}}, "active_subtypes": [
              { "target_subtype": "wolf", "end_seconds": 60, "multiplier": 1.0 },
              { "target_subtype": "wolf", "start_seconds": 60, "end_seconds": 120, "multiplier": 2.0 }] }
            """);
        game.Wait(seconds);
        Assert.Equal((isActive, multiplier), (challenge.IsActiveSubtype("wolf"), challenge.GetActiveSubtype("wolf")?.Multiplier));
    }

    /// <summary>
    /// Builds a challenge that ended ten seconds ago. rankedAfterEnd shifts position_ts against
    /// that end, and 0 is enough for the ranking to be final. The 5 ties the contribution to the
    /// challenge, and claimed_tier -1 means that no tier has been collected.
    /// </summary>
    private Challenge Start(string subtype, int points, int position, int rankedAfterEnd)
    {
        long end = game.Now - 10;
        game.Player = (Player)game.Read<PlayerMold>($$"""
            { "_challenges": { "past": [{ "subtype": "{{subtype}}", "uid": 5, "processed": true, "end_ts": {{end}} }] },
              "challenge_contrib": [{ "challenge": 5, "points": {{points}}, "position": {{position}}, "end_ts": {{end}},
                                      "position_ts": {{end + rankedAfterEnd}}, "claimed_tier": -1 }] }
            """);
        game.Player.Controller = new CorePlayerController();
        _ = game.Server.Sent;
        return game.Player.NetworkChallenges!.pastChallenges[0];
    }
}
