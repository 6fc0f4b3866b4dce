/*
 * Plays long stretches of a game on LinklessGame and compares the client's player with the
 * server's along the way. The month test goes from visit to visit: time passes, both sides are
 * compared, and SensiblePlayer acts, with attacks and closed nights in between. The shorter tests
 * each take one delicate case in a game of their own. Loading replaces the current player, so
 * objects taken from it earlier no longer belong to the running game.
 */
using Solvane.LocalServer.World;
using Xunit.Abstractions;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// A player builds, trains, researches, marches, fights, heals and collects, and client and server have the same player after every step.
/// </summary>
public sealed class AMonthTests(ITestOutputHelper output)
{
    private const int Minute = 60;
    private const int Hour = 60 * Minute;
    private const int Day = 24 * Hour;
    /// <summary>
    /// Doubles as the threshold below which the goals of a whole month are not asserted.
    /// </summary>
    private const int MonthDays = 30;
    private const int DaysBetweenAttacks = 2;
    private const int DaysBetweenAbsences = 3;
    private const string Infantry = "tier_1_light_infantry";

    /// <summary>What must have come of the marches, lest both sides agree that nothing has happened.</summary>
    private static readonly string[] adventures =
        ["interact_gather", "interact_hunt", "interact_attack_npc", "interact_attack_city", "interact_rally_npc", "attacked"];

    private static Player Player => Player.GetCurrentPlayer()!;

    /// <summary>A server that is a program of its own has nothing of the client's to fall back on.</summary>
    [Theory]
    [InlineData(MonthDays, false)]
    [InlineData(7, true)]
    public void Client_and_server_agree_on_everything_that_happens_to_a_player(int days, bool isServerAlone)
    {
        using var game = new LinklessGame(isServerAlone);
        long start = game.Now;
        Check("the start");
        // The player gets Check too, so that it can compare both sides between its own deeds.
        var player = new SensiblePlayer(game, Check);
        HashSet<string?> reported = [];
        for (int day = 0; day < days; day++)
        {
            foreach (int time in GetVisits(day))
            {
                game.PassTo(start + (day * Day) + time);
                Check("waiting");
                player.LookIn();
            }

            // With 2, the attack follows the visits of the second, fourth and sixth day and so on.
            // Its size is half of the home's troops, 50 for 101, and at least 1.
            if (day % DaysBetweenAttacks == DaysBetweenAttacks - 1)
                game.Do($"attack {Math.Max(1, Player.GetHome()!.GetTotalUnitCount() / 2)}");
            if (day % DaysBetweenAbsences == DaysBetweenAbsences - 1)
            {
                // The clock jumps to the start of the next day without the steps of PassTo, so the
                // server has to catch up at loading. The next day's first visit, at 0, then has no
                // time left to pass.
                game.EnterAt(start + ((day + 1) * Day));
                Check("a night with the game closed");
            }

            // Gathered daily, as the inbox has limited room and may have dropped early reports by
            // the end.
            reported.UnionWith(Player.notifications.Select(one => one["source"]));
            output.WriteLine($"day {day + 1}: {DescribePlayer()}; {player.TellDeeds()}");
        }

        Assert.Empty(player.Refused);
        Assert.Empty(game.Troubles);
        // A week is too short for everything.
        if (days < MonthDays)
            return;
        Assert.Empty(player.Unfulfilled);
        Assert.Empty(adventures.Except(reported));
        // What the first month is to bring.
        Assert.InRange(Player.GetHomeLevel(), 17, 18);

        void Check(string step)
        {
            // Only the first difference is fetched, since one is enough to fail. The time reads
            // 1.03:00:00 for a day and three hours.
            if (game.FindDifferences().FirstOrDefault() is { } difference)
                Assert.Fail($"{TimeSpan.FromSeconds(game.Now - start)}, after this: {step}\n{difference}");
        }
    }

    [Fact]
    public void Troops_in_training_come_once_although_the_player_is_loaded_twice()
    {
        using var game = new LinklessGame();
        Structure barracks = Player.GetHome()!.GetStructureByBuildingSubtype("barracks")!;
        long before = Player.GetHome()!.GetTotalUnitCount();
        Assert.True(game.Do(new ProduceUnitTask(barracks, Infantry, 5)));

        // Loading replaces the player while the training is under way. If a timer of the replaced
        // one still counted, ten troops would come instead of five.
        game.Load();
        game.PassTo(game.Now + Hour);

        Assert.Equal(before + 5, Player.GetHome()!.GetTotalUnitCount());
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void A_game_that_is_never_closed_keeps_the_same_news_as_its_server()
    {
        using var game = new LinklessGame();
        long uid = Player.UniqueId;
        for (int day = 0; day < 3; day++)
        {
            // Three rounds of 100 make 300 entries. They must exceed InboxRoom.OfTab for the count
            // below to show that the client drops old ones itself.
            game.Do((store, world) => world.Visit(store, uid, player =>
            {
                for (int news = 0; news < 100; news++)
                    Inbox.Tell(store, player, NotificationType.Misc, NotificationSource.DroneReady, new Report());
            }));
        }

        Assert.Equal(InboxRoom.OfTab, Player.notifications.Count(one => one.GetSource() == NotificationSource.DroneReady));
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void A_game_that_is_never_closed_gets_once_what_was_not_collected_of_an_event()
    {
        using var game = new LinklessGame();
        long uid = Player.UniqueId;
        Challenge power = Player.NetworkChallenges!.activeChallenges.Find(one => one.subtype == "challenge_gain_power_event")!;
        // The points are added on the server's side, and the client reloads its challenges to
        // learn of them.
        game.Do((store, world) => world.Visit(store, uid, player => player.GetChallengeContribution(power.UniqueId)!.AddPoints(1600)));
        Assert.True(game.Do(new PlayerReloadChallengesTask()));

        game.PassTo(power.EndTime + SharedChallengeUtils.GetChallengeRewardsExpireTime() + Hour);
        Assert.True(game.Do(new PlayerReloadChallengesTask()));
        // Asking once more must not grant the rewards a second time.
        Assert.True(game.Do(new PlayerReloadChallengesTask()));

        Assert.Single(Player.notifications, one => one.GetSource() == NotificationSource.GrantItem);
        Assert.Empty(game.FindDifferences());
    }

    [Fact]
    public void A_difference_is_named_with_its_place_and_both_values()
    {
        using var game = new LinklessGame();
        game.Do("tell");
        Assert.Empty(game.FindDifferences());

        long power = Player.Power;
        // From here on only the client's player changes, and no command tells the server.
        Player.GetHome()!.structures[0].Level = 7;
        Player.Controller!.CalculatePower(PowerChangeSource.Default);
        Player.notifications[0].Read = true;

        // The order counts: first the player's members as the server's document lists them, then
        // the inbox. Brackets hold the index and, where there is one, the subtype.
        Assert.Equal(
            [
                ".cities[0 home].structures[0 headquarters].level: the server has 1, the client 7",
                $".power: the server has {power}, the client {Player.Power}",
                ".core_level: the server has 1, the client 7",
                ".notifications[0 misc].read: the server has false, the client true",
            ],
            game.FindDifferences());
    }

    /// <summary>The first hour is played through. Later the player looks in every three hours, and sleeps at night.</summary>
    private static IEnumerable<int> GetVisits(int day)
    {
        // The first day has 60 visits a minute apart, then five from hour 3 to hour 15. Other days
        // have six, from hour 0 to hour 15.
        for (int time = 0; day == 0 && time < Hour; time += Minute)
            yield return time;
        for (int time = day == 0 ? 3 * Hour : 0; time < 16 * Hour; time += 3 * Hour)
            yield return time;
    }

    /// <summary>How far the player has come, for whoever balances the game.</summary>
    private static string DescribePlayer()
    {
        // Goods with no room or no limit are left out, which also prevents a division by zero. 300
        // in a room of 400 are 75 %.
        IEnumerable<string> goods = Player.CurrencySet.GetCurrencies()
            .Select(one => (one.subtype, one.Quantity, Room: Player.GetStorageLimit(one.subtype)))
            .Where(one => one.Room is > 0 and < long.MaxValue)
            .Select(one => $"{one.subtype} {100 * one.Quantity / one.Room} %");
        return $"headquarters {Player.GetHomeLevel()}, power {Player.Power}, troops {Player.GetHome()!.GetTotalUnitCount()}, "
            + $"stores {string.Join(", ", goods)}";
    }
}
