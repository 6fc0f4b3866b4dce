/*
 * Runs one simulated city through growing spans of time and writes a Markdown table row after
 * each. The first hour is played without a break, the days after it in visits, and both go on with
 * the same player and city, so each row builds on the one before.
 */
using System.Globalization;

namespace Solvane.DesignData.Pace;

/// <summary>How far the model player comes, as a table for docs/balance.md.</summary>
public static class PaceTable
{
    private const int Minute = 60;
    private const int Hour = 60 * Minute;
    private const int Day = 24 * Hour;
    private static readonly string[] goods = ["food", "oil", "alloy", "tech"];
    private static readonly string[] columns =
    [
        "After", "Headquarters", "Structures", "Upgrades", "Research", "Longest wait", "Builders without goods",
        "Food", "Oil", "Alloy", "Tech",
    ];

    /// <summary>
    /// Minutes since the start, not lengths of play, so they must rise; a time already passed would
    /// only repeat the last row.
    /// </summary>
    private static readonly int[] firstHour = [5, 10, 15, 20, 30, 45, 60];
    private static readonly int[] days = [1, 3, 7, 14, 30, 90, 180, 365];

    /// <summary>How long a new player had nothing to start, at worst, in the first hour.</summary>
    public static TimeSpan LongestWaitOfTheFirstHour(Design design)
    {
        var player = new ModelPlayer(design.Molds, ModelCity.Begin(design.Molds, NewPlayerBuilder.Settled(design)));
        // A fresh player starts at time 0, so playing until Hour covers just the first hour,
        // without pauses between visits.
        player.Play(Hour);
        return TimeSpan.FromSeconds(player.LongestWait);
    }

    public static string Write(Design design)
    {
        var city = ModelCity.Begin(design.Molds, NewPlayerBuilder.Settled(design));
        var player = new ModelPlayer(design.Molds, city);
        var lines = new List<string> { $"| {string.Join(" | ", columns)} |", string.Concat(columns.Select(_ => "|---")) + "|" };
        void Note(string when)
        {
            string[] progress = [when, $"{city.HeadquartersLevel}",
                $"{city.Structures.Count}", $"{player.Upgrades}", $"{player.Researches}"];
            string[] waits = [$"{player.LongestWait / Minute:0.#} min", $"{player.Blocked / Minute:0} min"];
            // These fill the last four columns, so the order of goods must match the headings
            // there.
            IEnumerable<string> stored = goods.Select(
                word => city.Store(design.Currency(word)).ToString("N0", CultureInfo.InvariantCulture));
            lines.Add($"| {string.Join(" | ", progress.Concat(waits).Concat(stored))} |");
        }

        foreach (int minutes in firstHour)
        {
            player.Play(minutes * Minute);
            Note($"{minutes} min");
        }
        foreach (int day in days)
        {
            // Live ends only after a whole visit, so the row for 1 day is read at about 26 hours.
            player.Live(day * Day);
            Note(day == 1 ? "1 day" : $"{day} days");
        }
        return string.Join('\n', lines);
    }
}
