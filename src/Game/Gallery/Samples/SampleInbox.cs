/*
 * Reads notifications for the sample player from a text file in the content folder. Each line
 * becomes one entry, aged against the server's time, so the news looks equally fresh whenever it
 * is read. Every call reads the file again and returns new entries.
 */
using System.Globalization;

namespace Solvane.Game.Gallery;

/// <summary>News for the sample player, from a file that tells one of each kind.</summary>
internal static class SampleInbox
{
    /// <summary>The latest comes last.</summary>
    public static List<Notification> Read(Player player, string file = "sample_inbox.txt")
    {
        string text = FileUtils.ReadTextFile(Path.Combine(Application.ContentFolder, "data", file))!;
        // Empty lines and those starting with # are dropped before numbering, so they use up no
        // id.
        var entries = text.Replace("@me", player.UniqueId.ToString(CultureInfo.InvariantCulture))
            .Split('\n').Where(line => line.Length > 0 && line[0] != '#').Select(ReadLine);
        return [.. entries.OrderBy(entry => entry.SentTime)];
    }

    /// <summary>
    /// A line "30 news scout; x=5" gives subtype "news", a time 1,800 seconds ago, and the data
    /// source=scout and x=5. A value may itself contain an equals sign, as only the first one
    /// splits.
    /// </summary>
    private static Notification ReadLine(string line, int index)
    {
        string[] parts = line.Split("; ");
        string[] heading = parts[0].Split(' ');
        return new Notification(new NotificationMold
        {
            subtype = heading[1],
            id = index + 1,
            sent_ts = TimerManager.GetServerTimeSeconds() - (long.Parse(heading[0], CultureInfo.InvariantCulture) * 60),
            data =
            [
                new DataMold { key = "source", value = heading[2] },
                .. parts[1..].Select(part => part.Split('=', 2)).Select(pair => new DataMold { key = pair[0], value = pair[1] }),
            ],
        });
    }
}
