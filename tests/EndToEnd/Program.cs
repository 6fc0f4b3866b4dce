using System.Globalization;
using Solvane.Game.Gallery;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Another player's game, or the server of a game without a link, which does what it is told, line by line; or a long evening of play, or a long inbox.</summary>
public static class Program
{
    internal const string Server = "server";
    private const string Play = "play";
    private const string Inbox = "inbox";
    private const string Dice = "dice";
    private const string Slow = "slow";
    private const string Hand = "hand";
    private const string War = "war";
    private const string Pair = "pair";
    internal const string Answer = "answer: ";
    internal const string Failure = "failure: ";

    public static async Task Main(string[] arguments)
    {
        if (arguments[0] == Server)
        {
            Serve(long.Parse(arguments[1], CultureInfo.InvariantCulture));
            return;
        }

        if (arguments[0] == Play)
        {
            await PlayAsync(TimeSpan.FromMinutes(int.Parse(arguments[1], CultureInfo.InvariantCulture)));
            return;
        }

        if (arguments[0] == Inbox)
        {
            await LongInbox.MeasureAsync(int.Parse(arguments[1], CultureInfo.InvariantCulture));
            return;
        }

        if (arguments[0] is Hand or War)
        {
            await ClickAtRandomAsync(Array.ConvertAll(arguments[1..], one => int.Parse(one, CultureInfo.InvariantCulture)), arguments[0] == War);
            return;
        }

        if (arguments[0] == Pair)
        {
            await ClickInPairsAsync(Array.ConvertAll(arguments[1..], one => int.Parse(one, CultureInfo.InvariantCulture)));
            return;
        }

        if (arguments[0] is Dice or Slow)
        {
            PlayAtRandom(Array.ConvertAll(arguments[1..], one => int.Parse(one, CultureInfo.InvariantCulture)), arguments[0] == Slow);
            return;
        }

        await using RunningGame game = RunningGame.Join(arguments[0], arguments.ElementAtOrDefault(1));
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        var deeds = new AllyDeeds(game);
        Listen(line =>
        {
            string[] words = line.Split(' ', 2);
            return deeds.Do(words[0], words[1]);
        });
    }

    /// <summary>Opens all windows in each round, and tells what the game holds then.</summary>
    private static async Task PlayAsync(TimeSpan time)
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.ReadsPictures = true;
        var play = new LongPlay(game, [.. WindowPreview.Names]);
        DateTimeOffset start = game.Clock.GetUtcNow();
        while (game.Clock.GetUtcNow() - start is var played && played < time)
        {
            await play.PlayRoundAsync();
            Console.WriteLine($"{played:hh\\:mm\\:ss} {PlayCounts.Take()}, {Environment.WorkingSet >> 20} MB in all");
            Console.WriteLine("Slowest windows, ms: " + string.Join(", ", play.Openings.OrderByDescending(one => one.Value).Take(8)
                .Select(one => string.Create(CultureInfo.InvariantCulture, $"{one.Key} {one.Value:0}"))));
            play.Faults.ForEach(Console.WriteLine);
            play.Faults.Clear();
        }
    }

    /// <summary>Many random games, half of them at home. The numbers: first seed, games, deeds in each, and the player's age in days (-1 for the sample's).</summary>
    private static void PlayAtRandom(int[] numbers, bool isFarAway)
    {
        var games = new RestlessGame(Console.WriteLine);
        Action<int, bool, int, int> play = isFarAway ? games.PlayFarAway : games.Play;
        for (int seed = numbers[0]; seed < numbers[0] + numbers[1]; seed++)
            play(seed, seed % 2 == 0, numbers[2], numbers[3]);
        games.Faults.ForEach(one => Console.WriteLine("FAULT " + one));
        if (!isFarAway)
            return;
        Console.WriteLine($"{games.Differences} differences, {games.Reloads} reloads");
        Environment.ExitCode = Math.Min(1, games.Differences + games.Reloads);
    }

    /// <summary>The numbers: first seed, games, deeds in each, and milliseconds to the server. Every other player is new, but none at war.</summary>
    private static async Task ClickAtRandomAsync(int[] numbers, bool isAtWar)
    {
        List<string> faults = [];
        for (int seed = numbers[0]; seed < numbers[0] + numbers[1]; seed++)
        {
            await using RunningGame game = seed % 2 == 0 && !isAtWar ? await RunningGame.StartNewPlayerAsync(isGreeted: true) : await RunningGame.StartSamplePlayerAsync();
            game.EnterCity();
            var hand = new RestlessHand(game, seed, Console.WriteLine, isAtWar);
            hand.Play(numbers[2], numbers[3]);
            faults.AddRange(hand.Faults);
        }

        faults.ForEach(one => Console.WriteLine("FAULT " + one));
        Environment.ExitCode = Math.Min(1, faults.Count);
    }

    /// <summary>Two neighbours beside each other, with odd seeds in the same alliance. The numbers: first seed, games, and deeds in each.</summary>
    private static async Task ClickInPairsAsync(int[] numbers)
    {
        for (int seed = numbers[0]; seed < numbers[0] + numbers[1]; seed++)
        {
            await using TwoGames games = await TwoGames.StartAsync();
            if (seed % 2 == 0)
                games.Other.Do("leave");
            if (new RestlessPair(games, seed, Console.WriteLine).Play(numbers[2]) is not { } fault)
                continue;
            Console.WriteLine("FAULT " + fault);
            Environment.ExitCode = 1;
        }
    }

    private static void Serve(long now)
    {
        FrameworkLogger.Instance().SetLogger(new EngineLogger());
        ProgramLog.Written += (level, text, stack) =>
        {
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
        while (Console.ReadLine() is { } line)
        {
            try
            {
                Console.WriteLine(Answer + answer(line));
            }
            catch (Exception fault)
            {
                Fail(fault.ToString());
            }
        }
    }

    private static void Fail(string why) => Console.WriteLine(Failure + why.ReplaceLineEndings(" | "));
}
