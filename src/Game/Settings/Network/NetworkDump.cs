/*
 * Turns the state of the connection into pairs of name and text. Read gathers them from the
 * handlers, session and statistics of the given GameManager, with Buffers adding those of the
 * packet reader; Write joins such pairs into one text for copying. The class keeps no readings, so
 * each Read is a fresh picture and the caller holds the list in between. A time that was never set
 * comes out equal to Never, by which the caller can leave it out.
 */
using System.Globalization;

namespace Solvane.Game.Settings;

/// <summary>
/// How the link to the server does, line by line, for whoever looks into a player's trouble. Its words are the same in all languages.
/// </summary>
public static class NetworkDump
{
    private const string NotLoading = "not loading";

    /// <summary>The time of what has not happened.</summary>
    public static string Never => Time(0);

    public static List<(string Name, string Value)> Read(GameManager manager, string? ping)
    {
        NetworkHandler network = manager.GetNetworkHandler();
        // May be null. The loading state then reads "not loading", and "Loaded player" reads
        // False, because the missing session makes the player null as well.
        CoreGameSession? session = manager.GetGameSession();
        NetworkStatistics statistics = manager.GetNetworkStatistics();
        List<(string Name, string Value)> lines =
        [
            ("Server Time", Time(TimerManager.GetServerTimeSeconds())),
            ("Local Time", Clock.UtcNow.ToLocalTime().ToString(CultureInfo.CurrentCulture)),
            ("Platform", HostPlatform.Current.PlatformWord),
            ("Version", GameBuildInfo.buildVersion),
            ("Connected", $"{network.TcpHandler.IsConnected()}"),
            ("Connection state", $"{network.ConnectionHandler.GetConnectionState()}"),
            ("Commands enabled", $"{network.CommandHandler.IsEnabled()}"),
            ("Commands request count", $"{network.CommandHandler.GetRequestQueue().NumRequestsProcessing()}"),
            ("Commands queued count", $"{network.CommandHandler.GetCommandQueue().Count()}"),
            .. Buffers(network.TcpHandler.PacketReader),
            ("Loading state", session?.GetLoadingManager()?.GetCurrentState().ToString() ?? NotLoading),
            ("Loaded player", $"{session?.GetPlayer() != null}"),
            ("Desyncs", $"{statistics.GetDesyncs()}"),
            ("Disconnects", $"{statistics.GetDisconnects()}"),
            ("Last Disconnect", Time(statistics.GetLastDisconnectTime())),
            ("Retries", $"{statistics.GetCommandRetries()}"),
            ("Last Retry", Time(statistics.GetLastCommandRetryTime())),
            ("Lag Events", $"{statistics.GetLagEvents()}"),
            ("Lag Events Backlogged", $"{statistics.GetLagEventsBacklogged()}"),
            ("Command Lag Events", $"{statistics.GetLagEventsCommandLag()}"),
            ("Last Event Time", Time(statistics.GetLastEventTime())),
            ("Timeouts", $"{statistics.GetTimeouts()}"),
            ("Average Response Time", $"{statistics.GetAverageResponseTime()}"),
            ("Slowest Response Request", Describe(statistics.GetSlowestResponseRequest())),
            ("Fastest Response Request", Describe(statistics.GetFastestResponseRequest())),
        ];
        // Without a measured ping the line is left out, not shown empty.
        if (ping != null)
            lines.Add(("Ping", ping));
        return lines;
    }

    /// <summary>
    /// Prepend puts the title on top, and line breaks stand only between lines. The single pair
    /// Retries and 2 gives the title and, below it, "Retries: 2".
    /// </summary>
    public static string Write(IEnumerable<(string Name, string Value)> lines) =>
        string.Join('\n', lines.Select(line => $"{line.Name}: {line.Value}").Prepend("Solvane Network Dump"));

    private static IEnumerable<(string Name, string Value)> Buffers(TcpPacketReader reader)
    {
        yield return ("Read buffer length", $"{reader.GetBufferLength()}");
        // An empty buffer gives its length alone: length 0 yields one line, length 512 yields
        // four.
        if (reader.GetBufferLength() <= 0)
            yield break;
        yield return ("Previously discarded buffers", $"{reader.GetPreviouslyDiscardedBuffers()}");
        yield return ("Invalid buffers", $"{reader.GetInvalidBufferCount()}");
        yield return ("Read buffer actual length", $"{reader.GetMemoryStreamLength()}");
    }

    /// <summary>
    /// Takes seconds since the Unix epoch and writes them in UTC, unlike the line "Local Time".
    /// Since 0 stands for never, the finished text is compared with that of Time(0): 90 gives a
    /// text one and a half minutes later, so its line stays. A new format must still keep real
    /// times apart from 0.
    /// </summary>
    private static string Time(long seconds) =>
        DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime.ToString(CultureInfo.CurrentCulture);

    private static string Describe(NetworkResponseStat? response) => response == null
        ? "none"
        : $"{response.responseCommand} ({response.responseTime})";
}
