using System.Globalization;
using System.Text.RegularExpressions;
using Xunit.Abstractions;

namespace Solvane.Tests.EndToEnd;

public sealed partial class RestlessTests(ITestOutputHelper output)
{
    private const int Deeds = 600;

    /// <summary>So many seconds a command may be on its way.</summary>
    private const long Lateness = 5;

    /// <summary>
    /// Whoever has changed the rules of marches or alliances finds more with other dice: SOLVANE_DICE is the first and SOLVANE_GAMES how many
    /// games follow.
    /// </summary>
    /// <param name="isAtHome">Whether everything happens in the city, or all around it.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_that_happens_at_a_bad_moment_parts_client_and_server(bool isAtHome)
    {
        int first = Read("SOLVANE_DICE");
        List<string> faults = [];
        for (int seed = first; seed < first + Read("SOLVANE_GAMES"); seed++)
            Play(seed, isAtHome, faults);
        Assert.Empty(faults);
    }

    private static int Read(string name) => int.Parse(Environment.GetEnvironmentVariable(name) ?? "1", CultureInfo.InvariantCulture);

    private void Play(int seed, bool isAtHome, List<string> faults)
    {
        using var game = new LinklessGame(hasSamplePlayer: true);
        var player = new RestlessPlayer(game, new Random(seed), isAtHome);
        for (int i = 0; i < Deeds; i++)
        {
            string told = $"{seed}.{i} {game.Now} {player.Act()}";
            output.WriteLine(told);
            string[] differences = [.. game.FindDifferences()];
            differences = Array.FindAll(differences, one => !IsSmall(one) && !IsShifted(one, differences));
            if (differences.Length == 0)
                continue;
            output.WriteLine("    " + string.Join("\n    ", differences));
            faults.Add($"{told}: {differences[0]}");
            game.EnterAt(game.Now);
        }

        faults.AddRange(player.Refused);
    }

    /// <summary>
    /// Commands that were late begin later on the server. Marches remember their target as their player saw it. The captor's client leaves out by itself whose time in prison is over, and a challenge in which nothing was
    /// done counts for nothing.
    /// </summary>
    private static bool IsSmall(string difference) =>
        TwoTimes().Match(difference) is { Success: true } times && Math.Abs(Number(times.Groups[1]) - Number(times.Groups[2])) <= Lateness
        || difference.Contains("]._location", StringComparison.Ordinal)
        || difference.Contains("].destination_", StringComparison.Ordinal)
        || difference.Contains(" hostilecontainment].heroes", StringComparison.Ordinal)
        || difference.EndsWith("\"points_ts\":-1}, the client nothing", StringComparison.Ordinal);

    /// <summary>What both sides have in another order, as an item that was given back, or a count that began while an order was late.</summary>
    private static bool IsShifted(string difference, string[] all) => Array.Exists([".items[", ".counters["], list =>
        difference.StartsWith(list, StringComparison.Ordinal)
        && Array.Exists(all, one => one.StartsWith(list, StringComparison.Ordinal) && one.Contains("].subtype: ", StringComparison.Ordinal)));

    private static long Number(Capture digits) => long.Parse(digits.Value, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"_ts: the server has (\d+), the client (\d+)$")]
    private static partial Regex TwoTimes();
}
