using Xunit.Sdk;

namespace Solvane.Tests.EndToEnd;

/// <summary>Two allies on one server who click on whatever a mouse can reach, one after the other.</summary>
/// <param name="games">In which both have arrived.</param>
/// <param name="seed">Of the dice.</param>
/// <param name="tell">Hears what is done.</param>
internal sealed class RestlessPair(TwoGames games, int seed, Action<string> tell)
{
    private const int DeedsBetweenLooks = 15;

    /// <summary>What is shown so often without being there will stay.</summary>
    private const int Looks = 10;

    private readonly Random dice = new(seed);

    /// <returns>The first fault, with which the game ends.</returns>
    public string? Play(int deeds)
    {
        for (int i = 1; i <= deeds; i++)
        {
            AvoidMinute();
            tell($"{seed}.{i} {games.Own.Do("touch", $"{seed}")}");
            games.Pass(0.1f);
            tell($"{seed}.{i}       the ally {games.Other.Do("touch", $"{seed + 1}")}");
            games.Pass(dice.Next(10) == 0 ? dice.Next(1, 90) : 0.1f);
            if (i % DeedsBetweenLooks == 0 && FindFault($"{seed}.{i}") is { } fault)
                return fault;
        }

        return null;
    }

    private string? FindFault(string after)
    {
        try
        {
            AvoidMinute();
            games.Own.Do("leave-windows");
            games.Other.Do("leave-windows");
            games.Agree(after);
        }
        catch (XunitException fault)
        {
            return fault.Message;
        }

        string[] untrue = [];
        for (int look = 0; look < Looks; look++)
        {
            games.Pass(look);
            string[] now =
            [
                .. MapSight.FindUntrue(games.Game.Server, games.Own.Do("sight")).Select(one => "the map " + one),
                .. MapSight.FindUntrue(games.Game.Server, games.Other.Do("sight")).Select(one => "the ally's map " + one),
            ];
            untrue = look == 0 ? now : [.. untrue.Intersect(now)];
            if (untrue.Length == 0)
                return null;
        }

        return $"{after}: {string.Join("; ", untrue)}";
    }

    /// <summary>
    /// Each deed takes its time in one game first, and what comes just before a minute there would come after it elsewhere.
    /// </summary>
    private void AvoidMinute()
    {
        if (TimerManager.GetServerTimeSeconds() % 60 is > 52 or < 2)
            games.Pass(10);
    }
}
