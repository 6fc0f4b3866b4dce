using System.Globalization;
using System.Text.RegularExpressions;
using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <summary>Lets a player do everything at random, and compares client and server after each deed.</summary>
/// <param name="tell">Hears what is done and what has come of it.</param>
internal sealed partial class RestlessGame(Action<string> tell)
{
    /// <summary>The player has lived for so many days when the game begins; or they have the grown city of the sample.</summary>
    public const int Grown = -1;

    /// <summary>Milliseconds to the server.</summary>
    public const int Far = 300;

    /// <summary>So many seconds a command may be on its way.</summary>
    private const long Lateness = 5;

    /// <summary>What a player without patience does while answers are on their way.</summary>
    private const int DeedsAtOnce = 4;

    private const int DeedsBetweenLooks = 10;

    /// <summary>A difference that is found so often will stay.</summary>
    private const int Looks = 3;

    /// <summary>Those that come with a letter the client counts a second later, when it has looked at what the server has.</summary>
    private const string Medal = " challenge_earn_";

    private const int SecondsBetweenVisits = 3 * 3600;

    /// <summary>
    /// Nobody counts by the second when these were done, as by an order that waited while the computer slept, nor how often a dropship has
    /// left.
    /// </summary>
    private static readonly string[] inexact = ["].last_collected_ts: ", "].blocked_ts: ", ".item_help_timestamp: ", "].march_count: "];

    /// <summary>The server refuses half of what the player wants, for no reason that the game could know.</summary>
    public bool IsUnlucky { get; init; }

    /// <summary>What has gone wrong, with the seed and the number of the deed.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>How often the two sides did not agree in the end.</summary>
    public int Differences { get; private set; }

    /// <summary>How often the game had to load anew.</summary>
    public int Reloads { get; private set; }

    /// <param name="seed">Of the dice.</param>
    /// <param name="isAtHome">Whether everything happens in the city, or all around it.</param>
    /// <param name="deeds">How many.</param>
    /// <param name="days">How old the player is; <see cref="Grown"/> for the sample.</param>
    public void Play(int seed, bool isAtHome, int deeds, int days = Grown)
    {
        using var game = new LinklessGame(hasSamplePlayer: days == Grown);
        Begin(game, days);
        var player = new RestlessPlayer(game, new Random(seed), isAtHome) { IsUnlucky = IsUnlucky };
        for (int i = 0; i < deeds; i++)
        {
            string told = $"{seed}.{i} {game.Now} {player.Act()}";
            tell(told);
            foreach (string trouble in game.Troubles)
                tell("    ! " + trouble.ReplaceLineEndings("\n      "));
            game.Troubles.Clear();
            string[] differences = FindDifferences(game);
            if (Array.Exists(differences, one => one.Contains(Medal, StringComparison.Ordinal)))
            {
                game.PassTo(game.Now + 1);
                differences = FindDifferences(game);
            }

            if (differences.Length == 0 && i % DeedsBetweenLooks == 0)
                differences = FindContradictions(game);
            if (differences.Length == 0)
                continue;
            tell("    " + string.Join("\n    ", differences));
            Faults.Add($"{told}: {differences[0]}");
            game.EnterAt(game.Now);
        }

        Faults.AddRange(player.Refused);
    }

    /// <summary>
    /// The player is far away and never waits for an answer. Both sides have to agree as soon as nothing is on its way any more.
    /// </summary>
    /// <param name="seed">Of the dice.</param>
    /// <param name="isAtHome">Whether everything happens in the city, or all around it.</param>
    /// <param name="deeds">How many.</param>
    /// <param name="days">How old the player is; <see cref="Grown"/> for the sample.</param>
    /// <param name="milliseconds">Each way to the server and back.</param>
    public void PlayFarAway(int seed, bool isAtHome, int deeds, int days = Grown, int milliseconds = Far)
    {
        using var game = new LinklessGame(hasSamplePlayer: days == Grown);
        Begin(game, days);
        var dice = new Random(seed);
        game.Link = SlowLink.Far(milliseconds, dice);
        var player = new RestlessPlayer(game, new Random(seed), isAtHome) { IsUnlucky = IsUnlucky };
        for (int i = 0; i < deeds;)
        {
            var told = new List<string>();
            for (int end = Math.Min(deeds, i + 1 + dice.Next(DeedsAtOnce)); i < end && game.IsInStep; i++)
                told.Add($"{game.Now} {player.Act()}");
            game.Settle();
            tell($"{seed}.{i} {string.Join(" | ", told)}");
            foreach (string trouble in game.Troubles)
                tell("    ! " + trouble.ReplaceLineEndings("\n      "));
            game.Troubles.Clear();
            if (!game.IsInStep && IsUnlucky)
            {
                tell("    the game loads anew, as it was told");
            }
            else if (!game.IsInStep)
            {
                Reloads++;
                Faults.Add($"{seed}.{i} {string.Join(" | ", told)}: the game loads anew");
            }
            else if (FindLasting(game) is { Length: > 0 } differences)
            {
                Differences++;
                tell("    " + string.Join("\n    ", differences));
                Faults.Add($"{seed}.{i} {string.Join(" | ", told)}: {differences[0]}");
            }
            else
            {
                continue;
            }

            game.EnterAt(game.Now);
        }
    }

    /// <summary>What ends for one side a moment earlier than for the other makes no difference, nor does news on its way.</summary>
    private static string[] FindLasting(LinklessGame game)
    {
        string[] differences = FindDifferences(game);
        for (int look = 1; look < Looks && differences.Length > 0; look++)
        {
            game.PassTo(game.Now + Lateness + 1);
            game.Settle();
            differences = FindDifferences(game);
        }

        return differences.Length > 0 ? differences : FindContradictions(game);
    }

    /// <summary>What is still true when some time has passed.</summary>
    private static string[] FindContradictions(LinklessGame game)
    {
        string[] found = Contradictions.Find(game);
        if (found.Length == 0)
            return [];
        game.PassTo(game.Now + CommonTimeUtils.SecondsPerMinute);
        game.Settle();
        return [.. found.Intersect(Contradictions.Find(game))];
    }

    private static string[] FindDifferences(LinklessGame game)
    {
        string[] differences = [.. game.FindDifferences()];
        return Array.FindAll(differences, one => !IsSmall(one));
    }

    private static void Begin(LinklessGame game, int days)
    {
        if (days == Grown)
            SendGuestsAway(game);
        else
            LiveFor(game, days);
        game.Troubles.Clear();
    }

    /// <summary>The allies whose troops stand in the sample's city have never heard of it.</summary>
    private static void SendGuestsAway(LinklessGame game)
    {
        game.Do((store, world) => RestlessOthers.Visit(world, store, RestlessPlayer.Uid, (player, _) =>
            player.cities.SelectMany(one => one.structures).ToList()
                .ForEach(station => station.units.RemoveAll(one => one.Owner != RestlessPlayer.Uid))));
        game.EnterAt(game.Now);
    }

    private static void LiveFor(LinklessGame game, int days)
    {
        var player = new SensiblePlayer(game, _ => { });
        for (long end = game.Now + (days * CommonTimeUtils.SecondsPerDay); game.Now < end;)
        {
            player.LookIn();
            game.PassTo(game.Now + SecondsBetweenVisits);
        }
    }

    /// <summary>
    /// Commands that were late begin later on the server. Marches remember their target as their player saw it. The captor's client leaves
    /// out by itself whose time in prison is over. Whoever looks at a region learns more of it than their own document tells.
    /// </summary>
    private static bool IsSmall(string difference) =>
        TwoTimes().Match(difference) is { Success: true } times && Math.Abs(Number(times.Groups[1]) - Number(times.Groups[2])) <= Lateness
        || difference.Contains("]._location", StringComparison.Ordinal)
        || difference.Contains("].destination_", StringComparison.Ordinal)
        || difference.Contains(" hostilecontainment].heroes", StringComparison.Ordinal)
        || difference.Contains("realm._", StringComparison.Ordinal)
        || Array.Exists(inexact, difference.Contains);

    private static long Number(Capture digits) => long.Parse(digits.Value, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"(?:_ts|timestamp): the server has (\d+), the client (\d+)$")]
    private static partial Regex TwoTimes();
}
