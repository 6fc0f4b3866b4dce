using Solvane.LocalServer.Protocol;
using Solvane.LocalServer.Storage;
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
    private const int DaysBetweenAttacks = 4;
    private const int Neighbourhood = 150;

    /// <summary>A week, since a month takes minutes; SOLVANE_DAYS=30 plays that too.</summary>
    private static readonly int Days = int.Parse(Environment.GetEnvironmentVariable("SOLVANE_DAYS") ?? "7");

    private static Player Player => Player.GetCurrentPlayer()!;

    [Fact]
    public void Client_and_server_agree_on_everything_that_happens_to_a_player()
    {
        using var game = new LinklessGame();
        long start = game.Now;
        Check("the start");
        var player = new SensiblePlayer(game, Check);
        for (int day = 0; day < Days; day++)
        {
            foreach (int time in GetVisits(day))
            {
                game.PassTo(start + (day * Day) + time);
                Check("waiting");
                player.LookIn();
            }

            if (day % DaysBetweenAttacks == DaysBetweenAttacks - 1)
                Attack(game);
            output.WriteLine($"day {day + 1}: {DescribePlayer()}; {player.TellDeeds()}");
        }

        Assert.Empty(player.Refused);
        Assert.Empty(game.Troubles);

        void Check(string step)
        {
            if (game.FindDifferences().FirstOrDefault() is { } difference)
                Assert.Fail($"{TimeSpan.FromSeconds(game.Now - start)}, after this: {step}\n{difference}");
        }
    }

    /// <summary>The first hour is played through. Later the player looks in every three hours, and sleeps at night.</summary>
    private static IEnumerable<int> GetVisits(int day)
    {
        for (int time = 0; day == 0 && time < Hour; time += Minute)
            yield return time;
        for (int time = day == 0 ? 3 * Hour : 0; time < 16 * Hour; time += 3 * Hour)
            yield return time;
    }

    /// <summary>How far the player has come, for whoever balances the game.</summary>
    private static string DescribePlayer()
    {
        IEnumerable<string> goods = Player.CurrencySet.GetCurrencies()
            .Select(one => (one.subtype, one.Quantity, Room: Player.GetStorageLimit(one.subtype)))
            .Where(one => one.Room is > 0 and < long.MaxValue)
            .Select(one => $"{one.subtype} {100 * one.Quantity / one.Room} %");
        return $"headquarters {Player.GetHomeLevel()}, power {Player.Power}, troops {Player.GetHome()!.GetTotalUnitCount()}, "
            + $"stores {string.Join(", ", goods)}";
    }

    /// <summary>Somebody of the neighbourhood comes with half as many troops as the player has.</summary>
    private static void Attack(LinklessGame game) => game.Change(store =>
    {
        City home = Player.GetHome()!;
        (int x, int y) = (home.X, home.Y);
        long strength = Math.Max(1, home.GetTotalUnitCount() / 2);
        long neighbour = store.Places.In(Realms.Home, TileBox.Around(x, y, Neighbourhood))
            .First(one => one.IsCity && one.Owner >= PlayerTable.FirstServed).Owner;
        game.World.Visit(store, neighbour, one =>
        {
            March attack = March.Create(one.GetHome(), one, x, y, MarchIntent.AttackPlayerRaid);
            attack.AddUnits([Unit.Create("tier_1_light_infantry", neighbour, strength)!]);
            one.AddMarch(attack);
            return ServerReply.Success();
        });
    });
}
