/*
 * Runs in a process of its own and is steered through standard input and output, one line per
 * order. The first argument picks the role: a server that answers requests, a guest that joins the
 * servers it is told of, or a long game with whole numbers as arguments. Server and guest share
 * one loop, which replies with lines that start with the answer or the failure prefix.
 */
using System.Globalization;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// Another player's games, or the server of a game without a link, which does what it is told, line by line; or one
/// of the <see cref="LongGames"/>.
/// </summary>
public static class Program
{
    internal const string Server = "server";
    internal const string Guest = "guest";
    internal const string Answer = "answer: ";
    internal const string Failure = "failure: ";

    public static async Task Main(string[] arguments)
    {
        if (arguments[0] == Server)
            Serve(long.Parse(arguments[1], CultureInfo.InvariantCulture));
        else if (arguments[0] == Guest)
            await VisitAsync();
        else if (LongGames.Find(arguments[0]) is { } play)
            await play(Array.ConvertAll(arguments[1..], one => int.Parse(one, CultureInfo.InvariantCulture)));
        else
            throw new ArgumentException($"There is no game called {arguments[0]}.");
    }

    /// <summary>Plays on one server after the other. Each game ends with an empty line.</summary>
    private static async Task VisitAsync()
    {
        // A bare answer means ready: here for a place, in Listen for orders, and below once the
        // game is disposed of.
        Console.WriteLine(Answer);
        while (Console.ReadLine() is { } place)
        {
            string[] words = place.Split(' ', 2);
            // "host phone" joins host with device phone; "host" alone passes null as the device.
            await JoinAsync(words[0], words.ElementAtOrDefault(1));
            Console.WriteLine(Answer);
        }
    }

    private static async Task JoinAsync(string server, string? device)
    {
        await using RunningGame game = RunningGame.Join(server, device);
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        var deeds = new AllyDeeds(game);
        Listen(line =>
        {
            string[] words = line.Split(' ', 2);
            return deeds.Do(words[0], words[1]);
        });
    }

    private static void Serve(long now)
    {
        FrameworkLogger.Instance().SetLogger(new EngineLogger());
        ProgramLog.Written += (level, text, stack) =>
        {
            // Such a line can come before the answer to the order that caused it.
            if (level != LogLevel.Message)
                Fail($"{text} {stack}");
        };
        Luck.Dice = new Random(1);
        using var server = new LinklessServer(now);
        Listen(line => server.Answer(line).ToJson());
    }

    private static void Listen(Func<string, string> answer)
    {
        Console.WriteLine(Answer);
        // An empty line ends the loop, as does the end of the input.
        while (Console.ReadLine() is { Length: > 0 } line)
        {
            try
            {
                Console.WriteLine(Answer + answer(line));
            }
            catch (Exception fault)
            {
                // A failed order does not end the loop, so the next one is still read.
                Fail(fault.ToString());
            }
        }
    }

    /// <summary>
    /// Keeps a stack trace on one line, as the other side reads line by line.
    /// </summary>
    private static void Fail(string why) => Console.WriteLine(Failure + why.ReplaceLineEndings(" | "));
}
