/*
 * Runs a server and its players in one process and prints waiting times and processor time. The
 * players enter one by one before the clocks start, then play side by side until a common end.
 * Each task fills a list of its own, so they need no lock, and the lists are merged once all tasks
 * are done.
 */
using System.Diagnostics;

namespace Solvane.ServerLink.Bench;

/// <summary>
/// Many players, each with a grown city, who do one thing every two seconds: how long they wait for an answer, and how much work it makes.
/// <c>dotnet run -c Release --project bench/ServerLink -- crowd 2000 20</c>
/// </summary>
internal static class Crowd
{
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(2);

    public static async Task RunAsync(int count, int seconds)
    {
        using var folder = new TempFolder();
        await using GameServer server = await GameServer.StartAsync(new ServerOptions
        {
            DataFolder = folder.Path, ContentFolder = Repository.Content, HasSamplePlayer = true,
        });
        var players = new List<CityPeer>();
        for (int i = 0; i < count; i++)
            players.Add(await CityPeer.EnterAsync(server, $"player {i}"));

        TimeSpan before = Process.GetCurrentProcess().TotalProcessorTime;
        var waits = new List<double>[count];
        long end = Stopwatch.GetTimestamp() + (seconds * Stopwatch.Frequency);
        // Spreads the first orders over one pause: of 2000 players one starts every millisecond,
        // number 500 after half a second.
        await Task.WhenAll(players.Select((player, i) => Task.Run(() => PlayAsync(player, waits[i] = [], pause * i / count, end))));
        double work = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalMilliseconds;

        // Sorted, so that a position is a rank: of 100 waits, the printed ones are at 50 and 95.
        double[] all = [.. waits.SelectMany(one => one).Order()];
        Console.WriteLine(
            $"{count} players, {all.Length} orders: median {all[all.Length / 2]:0.0} ms, slowest twentieth {all[all.Length * 19 / 20]:0.0} ms, "
            + $"{work / all.Length:0.00} ms of the processor for each, clients included");
        players.ForEach(one => one.Dispose());
    }

    private static async Task PlayAsync(CityPeer player, List<double> waits, TimeSpan start, long end)
    {
        await Task.Delay(start);
        // The end is checked only before an order, so one that is under way is still finished and
        // counted.
        for (int i = 0; Stopwatch.GetTimestamp() < end; i++)
        {
            long sent = Stopwatch.GetTimestamp();
            await player.DoAsync([CommandsBench.Round[i % CommandsBench.Round.Length]]);
            TimeSpan wait = Stopwatch.GetElapsedTime(sent);
            waits.Add(wait.TotalMilliseconds);
            // The pause counts from order to order: after a wait of 300 ms it lasts 1700 ms, after
            // more than two seconds nothing.
            await Task.Delay(wait < pause ? pause - wait : TimeSpan.Zero);
        }
    }
}
