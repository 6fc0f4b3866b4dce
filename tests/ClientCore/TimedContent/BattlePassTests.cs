/*
 * Checks the life of battle passes on the client: announcing them, fetching their list anew,
 * counting tiers, claiming what was left untaken and moving the calendar. Start builds a player
 * from JSON members, with passes that Pass describes by offsets from the game's present time.
 * Tests of the manager add a BattlePassManager to a running host after that, move the time or
 * raise an event, and answer the commands that reach the fake server. Others call the tracker, the
 * refresh task or the tier calculation directly.
 */
using static Solvane.GameModel.Events.BattlePassEventType;

namespace Solvane.ClientCore.Tests;

public sealed class BattlePassTests : IDisposable
{
    private const string Molds = """
        { "battle_passes": {}, "battle_pass": {}, "battle_pass_tier": {}, "battle_pass_contrib": {}, "reward": {}, "trial": {}, "currency": { "_subtypes": { "food": {} } },
          "objective_level": {}, "requirement": {},
          "objective": { "_subtypes": { "calendar": { "levels": [{ "requirements": [{ "target_subtype": "server_time_gte" }] }] } } } }
        """;

    private readonly TestSession game = new(Molds);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The tiers need 100, 200 and 300 points, so 250 points reach two of them. With one free tier
    /// claimed and no premium one, the second free reward (2) and both premium rewards (10 and 20)
    /// are due, 32 food in all. With 99 points nothing is reached, and with 900 everything has been
    /// claimed.
    /// </summary>
    [Theory]
    [InlineData(250, 1, 0, true, "collect_tier_multiple quantity=1, collect_tier_multiple_premium quantity=2", 2 + 10 + 20)]
    [InlineData(250, 1, 0, false, "collect_tier_multiple quantity=1", 2)]
    [InlineData(99, 0, 0, true, "", 0)]
    [InlineData(900, 3, 3, true, "", 0)]
    public void What_was_earned_but_not_taken_is_claimed_when_a_pass_ends(
        int points, int claimed, int claimedPremium, bool premium, string commands, long food)
    {
        Start($$"""
            "_battle_passes": { "past": [{{Pass(-100, -10)}}] },
            "battle_pass_contrib": [{ "battle_pass": 5, "points": {{points}}, "premium": {{(premium ? "true" : "false")}}, "claimed_tier": {{claimed}}, "claimed_premium_tier": {{claimedPremium}} }]
            """);
        using HeadlessHost host = HeadlessHost.Start();
        new SceneObject("Passes").Add<BattlePassManager>();

        Assert.Equal(commands, End());
        // A second end of the same pass must not claim anything again.
        Assert.Equal("", End());
        Assert.Equal(food, game.Player.CurrencySet.Quantity("food"));

        string End()
        {
            game.Events.InvokeBattlePassEvent(new BattlePassEventArgs(game.Player.GetBattlePass(5), BattlepassEnded));
            game.Frame();
            var sent = new List<string>();
            // The pattern matches exactly one command. Each reply makes room for the next, and the
            // loop ends when none follows.
            while (game.Server.Sent is [var command])
            {
                sent.Add(command.Replace("/battlepass/", "").Replace("?battle_pass_uid=5&", " "));
                game.Server.Reply();
            }
            return string.Join(", ", sent);
        }
    }

    /// <summary>Meanwhile the device knows that it is over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pass_pays_as_soon_as_the_server_calls_it_over_however_late_it_does(bool isAnswered)
    {
        string contrib = """ "battle_pass_contrib": [{ "battle_pass": 5, "points": 250 }] """;
        Start($$""" "_battle_passes": { "active": [{{Pass(-100, 60)}}] }, {{contrib}} """);
        using HeadlessHost host = HeadlessHost.Start();
        new SceneObject("Passes").Add<BattlePassManager>();
        // Pass counts from the present time, so the text is made before the host runs and the
        // answers carry the times with which the pass began.
        string pass = Pass(-100, 60);
        host.Run(181);
        Assert.Single(game.Server.Sent);
        // An answer that still lists the pass as active and a refusal have the same result:
        // nothing is claimed, and the list is asked for again.
        if (isAnswered)
            game.Server.Reply(Lists("active"));
        else
            game.Server.Refuse(Error.SwearFilterFailure);
        host.Run(181);
        Assert.Equal(["/player/load?fields[]=_battle_passes"], game.Server.Sent);

        game.Server.Reply(Lists("past"));
        host.Run(1);

        // Listed as past, the pass pays its two reached tiers at once. The contribution is not
        // premium, so the food is 1 + 2.
        Assert.Equal(["/battlepass/collect_tier_multiple?battle_pass_uid=5&quantity=2"], game.Server.Sent);
        Assert.Equal(1 + 2, game.Player.CurrencySet.Quantity("food"));

        string Lists(string state) => $$"""{ "result": { "_battle_passes": { "{{state}}": [{{pass}}] } } }""";
    }

    /// <summary>
    /// The index counts from zero and is also 0 below the first 100 points. It stops at 2, the last
    /// of the three tiers.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(199, 0)]
    [InlineData(200, 1)]
    [InlineData(9_999, 2)]
    public void Points_reach_one_tier_after_the_other(int points, int tier)
    {
        Start($$""" "_battle_passes": { "active": [{{Pass(-100, 50)}}] } """);
        BattlePassContrib contrib = BattlePassContrib.Create(5);
        contrib.Points = points;
        Assert.Equal(tier, BattlePassUtils.GetCurrentTierIndex(contrib));
    }

    [Fact]
    public void Passes_are_announced_when_they_come_start_and_end()
    {
        Start($$"""
            "_battle_passes": { "active": [{{Pass(-100, 50)}}], "future": [{{Pass(20, 900, 6)}}], "past": [{{Pass(-900, -500, 4)}}] }
            """);
        var tracker = new BattlePassTracker();
        Assert.Equal([(5, BattlepassAdded), (6, BattlepassAdded), (4, BattlepassAdded)], Look());
        Assert.Empty(Look());
        game.Wait(60);
        // After 60 seconds pass 5 is over, as it ended at 50, and pass 6 has begun, as it started
        // at 20. Its end at 900 is still to come.
        Assert.Equal([(5, BattlepassEnded), (6, BattlepassStarted)], Look());

        IEnumerable<(long, BattlePassEventType)> Look()
        {
            // Reading Raised also empties it, so this drops earlier events and the result holds
            // those of this update alone.
            _ = game.Raised;
            tracker.UpdateBattlePasses(fireEvents: true);
            return game.Raised.Select(one => (BattlePassEventArgs)one.Arguments[0]!)
                .Select(one => (one.BattlePass!.UniqueId, one.EventType));
        }
    }

    [Fact]
    public void The_list_is_fetched_after_the_next_change_and_again_when_that_failed()
    {
        Start($$"""
            "_battle_passes": { "active": [{{Pass(-100, 60)}}], "future": [{{Pass(900, 9000, 6)}}] }
            """);
        using HeadlessHost host = HeadlessHost.Start();
        new SceneObject("Passes").Add<BattlePassManager>();

        // The next change is the end of pass 5 at 60. Nothing is sent at 59, and one request has
        // gone out by 181.
        host.Run(59);
        Assert.Empty(game.Server.Sent);
        host.Run(122);
        Assert.Equal(["/player/load?fields[]=_battle_passes"], game.Server.Sent);

        game.Server.Refuse(Error.SwearFilterFailure);
        // A refusal is not followed by a new attempt at once: 58 later there is still none, and
        // after another 123 there is one.
        host.Run(58);
        Assert.Empty(game.Server.Sent);
        host.Run(123);
        Assert.Single(game.Server.Sent);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(300)]
    public void The_calendar_follows_however_many_seasons_have_passed(int seasons)
    {
        Start($$""" "_battle_passes": { "active": [{{Pass(0, 50)}}] } """);
        RequirementMold day = game.ServerMolds.FindMold<ObjectiveMold>("calendar")!.levels![0]!.requirements![0];
        // The calendar's day lies 100 after the present. When the new pass starts a number of
        // whole seasons later, the day must move by the same span, in one go even for 300 seasons.
        day.level = (int)game.Now + 100;
        int passed = seasons * (int)SeasonDates.Length;
        new BattlePassRefreshTask().Execute();
        game.Server.Reply($$"""{ "result": { "_battle_passes": { "active": [{{Pass(passed, passed + 50)}}] } } }""");
        Assert.Equal(game.Now + passed + 100, day.Time);
    }

    /// <summary>
    /// Times are offsets from game.Now. The free rewards 1, 2, 4 and the premium rewards 10, 20, 40
    /// are chosen so that a sum of food tells which tiers were paid.
    /// </summary>
    private string Pass(int start, int end, int uid = 5) => $$"""
        { "uid": {{uid}}, "start_ts": {{game.Now + start}}, "end_ts": {{game.Now + end}}, "tiers": [
          { "points_required": 100, "reward": {{Food(1)}}, "premium_reward": {{Food(10)}} }, { "points_required": 200, "reward": {{Food(2)}}, "premium_reward": {{Food(20)}} },
          { "points_required": 300, "reward": {{Food(4)}}, "premium_reward": {{Food(40)}} }] }
        """;

    private static string Food(int amount) => $$"""{ "currencies": [{ "subtype": "food", "quantity": {{amount}} }] }""";

    private void Start(string player)
    {
        game.Player = (Player)game.Read<PlayerMold>("{" + player + "}");
        game.Player.Controller = new CorePlayerController();
        // Drops the events that were raised while the player was set up, so that they do not count
        // in a test.
        _ = game.Raised;
    }
}
