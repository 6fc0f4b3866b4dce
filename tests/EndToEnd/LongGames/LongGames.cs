using System.Globalization;
using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

/// <summary>Games that take too long for a test. Somebody starts this program for them, with a word and its numbers.</summary>
internal static class LongGames
{
    private static readonly Dictionary<string, Func<int[], Task>> kinds = new()
    {
        ["play"] = numbers => PlayAsync(TimeSpan.FromMinutes(numbers[0])),
        ["inbox"] = numbers => LongInbox.MeasureAsync(entries: numbers[0]),
        ["dice"] = numbers => PlayAtRandom(numbers, isFarAway: false),
        ["slow"] = numbers => PlayAtRandom(numbers, isFarAway: true),
        ["unlucky"] = numbers => PlayAtRandom(numbers, isFarAway: false, isUnlucky: true),
        ["slow-unlucky"] = numbers => PlayAtRandom(numbers, isFarAway: true, isUnlucky: true),
        ["hand"] = numbers => ClickAtRandomAsync(numbers, isAtWar: false),
        ["war"] = numbers => ClickAtRandomAsync(numbers, isAtWar: true),
        ["pair"] = ClickInPairsAsync,
    };

    /// <summary>The game of that name, to be played with its numbers; null if there is none.</summary>
    public static Func<int[], Task>? Find(string name) => kinds.GetValueOrDefault(name);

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

    /// <summary>
    /// Many random games, half of them at home. The numbers: first seed, games, deeds in each, and the player's age
    /// in days (-1 for the sample's); from far away also the milliseconds to the server.
    /// </summary>
    private static Task PlayAtRandom(int[] numbers, bool isFarAway, bool isUnlucky = false)
    {
        var games = new RestlessGame(Console.WriteLine) { IsUnlucky = isUnlucky };
        for (int seed = numbers[0]; seed < numbers[0] + numbers[1]; seed++)
        {
            if (isFarAway)
                games.PlayFarAway(seed, seed % 2 == 0, numbers[2], numbers[3], numbers.Length > 4 ? numbers[4] : RestlessGame.Far);
            else
                games.Play(seed, seed % 2 == 0, numbers[2], numbers[3]);
        }

        games.Faults.ForEach(one => Console.WriteLine("FAULT " + one));
        if (isFarAway)
            Console.WriteLine($"{games.Differences} differences, {games.Reloads} reloads");
        Environment.ExitCode = Math.Min(1, isFarAway ? games.Differences + games.Reloads : games.Faults.Count);
        return Task.CompletedTask;
    }

    /// <summary>
    /// The numbers: first seed, games, deeds in each, and milliseconds to the server. Every other player is new, but none at war.
    /// </summary>
    private static async Task ClickAtRandomAsync(int[] numbers, bool isAtWar)
    {
        List<string> faults = [];
        for (int seed = numbers[0]; seed < numbers[0] + numbers[1]; seed++)
        {
            await using RunningGame game = seed % 2 == 0 && !isAtWar
                ? await RunningGame.StartNewPlayerAsync(isGreeted: true)
                : await RunningGame.StartSamplePlayerAsync();
            game.EnterCity();
            var hand = new RestlessHand(game, seed, Console.WriteLine, isAtWar);
            hand.Play(numbers[2], numbers[3]);
            faults.AddRange(hand.Faults);
        }

        faults.ForEach(one => Console.WriteLine("FAULT " + one));
        Environment.ExitCode = Math.Min(1, faults.Count);
    }

    /// <summary>
    /// Two neighbours beside each other, with odd seeds in the same alliance. The numbers: first seed, games, and deeds in each.
    /// </summary>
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
}
