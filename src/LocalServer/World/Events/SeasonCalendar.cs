using System.Buffers.Text;
using System.Text;

namespace Solvane.LocalServer.World;

/// <summary>The calendar that opens a day each day. Its design knows the seconds of a season only, so every season has one.</summary>
internal static class SeasonCalendar
{
    private const string Kind = "calendar";

    private static ReadOnlySpan<byte> Condition => "\"server_time_"u8;

    private static ReadOnlySpan<byte> Level => "\"level\":"u8;

    /// <summary>The first second of the season at a time.</summary>
    public static long GetStart(long time) => time - ((time - ChallengeCalendar.FirstMonday) % SeasonDates.Length);

    /// <summary>Writes dates in place of the season's seconds. Real dates stay.</summary>
    /// <param name="documents">The text of the design documents.</param>
    /// <param name="start">When the season begins.</param>
    public static byte[] Date(byte[] documents, long start)
    {
        if (documents.AsSpan().IndexOf(Condition) < 0)
            return documents;
        using var dated = new MemoryStream(documents.Length + 1024);
        ReadOnlySpan<byte> rest = documents;
        while (rest.IndexOf(Condition) is >= 0 and var condition && rest[condition..].IndexOf(Level) is >= 0 and var level)
        {
            int number = condition + level + Level.Length;
            if (!Utf8Parser.TryParse(rest[number..], out long second, out int digits))
                throw new InvalidDataException(
                    $"The design has no time at \"{Encoding.UTF8.GetString(rest.Slice(condition, number - condition))}\".");
            dated.Write(rest[..number]);
            // The documents keep it in 32 bits: see RequirementMold.Time.
            dated.Write(Encoding.ASCII.GetBytes($"{(int)(second <= SeasonDates.Length ? start + second - 1 : second)}"));
            rest = rest[(number + digits)..];
        }

        dated.Write(rest);
        return dated.ToArray();
    }

    /// <summary>Whether the season that began then is the one whose days the player collects.</summary>
    public static bool Has(StoreChange store, long player, long start) =>
        store.Documents.Read(Kind, player) is { } known && (long)known[Kind]! == start;

    /// <summary>With a new season, what lasts for one begins anew.</summary>
    public static void Renew(StoreChange store, Player player, long start)
    {
        if (Has(store, player.UniqueId, start))
            return;
        store.Documents.Write(Kind, player.UniqueId, new JsonData { [Kind] = start });
        player.tempObjectives = null;
    }
}
