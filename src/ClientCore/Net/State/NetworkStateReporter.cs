/*
 * Collects recent desync errors and describes the client's state to the server. Attach subscribes
 * to text packets, command time-outs and desyncs. A text packet that begins with the state word,
 * or a time-out while the server's setting is on, leads to SendNetworkReport, which sends the JSON
 * from GetNetworkState back over the same link. Desyncs only fill the error list, which is read
 * through GetLastErrors and is not part of the report.
 */
namespace Solvane.ClientCore.Net;

/// <summary>Remembers what went wrong on the link, and tells the server how the client stands when it asks.</summary>
public sealed class NetworkStateReporter(GameManager gameManager) : INetworkStateReporter
{
    private const int MostErrors = 10;

    /// <summary>What everyone meets at times: no connection, an old version, maintenance, a long sleep.</summary>
    private static readonly HashSet<Error> notRecorded =
    [
        Error.None, Error.ClientVersionMismatch, Error.ClientUnableToConnect, Error.ClientServerMaintenance, Error.ClientSessionTimeout,
        Error.UpdateRequired, Error.InvalidVersion, Error.PlayerMaintenance, Error.Suspended,
    ];

    /// <summary>
    /// Made to hold MostErrors entries, so a long session does not let it grow.
    /// </summary>
    private readonly LastEntries<NetworkError> lastErrors = new(MostErrors);

    /// <summary>Whether the server wants to hear of the client's state at each time-out.</summary>
    public static bool EnableAutoStateLogging() => ServerConfigKeys.AutoStateLogging.Value;

    public LastEntries<NetworkError> GetLastErrors() => lastErrors;

    /// <summary>
    /// Call it once before each Detach: a second call would subscribe again, and every question of
    /// the server would then be answered twice.
    /// </summary>
    public void Attach()
    {
        NetworkHandler network = gameManager.GetNetworkHandler();
        network.TcpHandler.PacketHandler.GetPacketFilter(TcpPacketType.Text)!.PacketReceived += OnTextPacketReceived;
        network.CommandHandler.CommandTimeoutEvent += OnCommandTimeoutEvent;
        network.DesyncEvent += OnDesyncEvent;
    }

    /// <summary>
    /// Takes the handlers off whatever network handler the game manager returns now, so it must
    /// still be the one that Attach used; otherwise the old one keeps calling this object.
    /// </summary>
    public void Detach()
    {
        NetworkHandler network = gameManager.GetNetworkHandler();
        network.TcpHandler.PacketHandler.GetPacketFilter(TcpPacketType.Text)!.PacketReceived -= OnTextPacketReceived;
        network.CommandHandler.CommandTimeoutEvent -= OnCommandTimeoutEvent;
        network.DesyncEvent -= OnDesyncEvent;
    }

    public void SendNetworkReport()
    {
        // Stays empty when collecting the state fails, as the assignment is then not reached. The
        // packet goes out with the state word alone, so the server still gets an answer.
        string report = "";
        Guarded.Run(() => report = GetNetworkState());
        gameManager.GetNetworkHandler().TcpHandler.PacketWriter.Add(new TcpPacket($"{WireWords.State} {report}"));
    }

    /// <summary>How link, commands and session stand, as one line of JSON.</summary>
    public string GetNetworkState()
    {
        NetworkHandler network = gameManager.GetNetworkHandler();
        // The keys are what the receiver of the report reads, so renaming one changes the format
        // of the message.
        var state = new JsonData
        {
            ["platform"] = gameManager.GetGameInformationProvider()?.GetPlatform(),
            ["connected"] = network.TcpHandler.IsConnected(),
            ["connection_state"] = network.ConnectionHandler.GetConnectionState().ToString(),
            ["commands_enabled"] = network.CommandHandler.IsEnabled(),
            ["commands_request_count"] = network.CommandHandler.GetRequestQueue().NumRequestsProcessing(),
            ["commands_queued_count"] = network.CommandHandler.GetCommandQueue().Count(),
        };
        WriteReader(state, network.TcpHandler.PacketReader);
        // Without a session the report ends here, with a null loading state and no player or
        // statistics. A session that has no loading manager says "not loading" instead, which
        // keeps the two cases apart.
        if (gameManager.GetGameSession() is not { } session)
        {
            state["loading_state"] = null;
            return state.ToJson();
        }

        state["loading_state"] = session.GetLoadingManager()?.GetCurrentState().ToString() ?? "not loading";
        state["loaded_player"] = session.GetPlayer() != null;
        WriteStatistics(state, gameManager.GetNetworkStatistics());
        return state.ToJson();
    }

    private static void WriteReader(JsonData state, TcpPacketReader reader)
    {
        state["read_buffer_length"] = reader.GetBufferLength();
        // The details of the buffer are written only while unread bytes wait in it. A report
        // without these keys therefore means an empty buffer, not that no buffer was invalid or
        // discarded.
        if (reader.GetBufferLength() <= 0)
            return;
        state["previously_discarded_buffers"] = reader.GetPreviouslyDiscardedBuffers();
        state["invalid_buffers"] = reader.GetInvalidBufferCount();
        state["read_buffer_actual_length"] = reader.GetMemoryStreamLength();
    }

    private static void WriteStatistics(JsonData state, NetworkStatistics statistics)
    {
        state["disconnects"] = statistics.GetDisconnects();
        state["desyncs"] = statistics.GetDesyncs();
        state["retries"] = statistics.GetCommandRetries();
        state["timeouts"] = statistics.GetTimeouts();
        Write("lowest", statistics.GetFastestResponseRequest());
        Write("highest", statistics.GetSlowestResponseRequest());
        state["avg_response_time"] = statistics.GetAverageResponseTime();

        // Puts the prefix before both keys, so "lowest" gives lowest_response_time and
        // lowest_response_command. With no response measured, both are left out rather than
        // written as null.
        void Write(string which, NetworkResponseStat? response)
        {
            if (response == null)
                return;
            state[which + "_response_time"] = response.responseTime;
            state[which + "_response_command"] = response.responseCommand;
        }
    }

    private void OnTextPacketReceived(object? sender, EventArgs args)
    {
        // The question begins with the same word as the answer, and what follows it is ignored.
        // Ordinal comparison keeps the match independent of the device's culture.
        if (args is TextEventArgs text && text.Text.StartsWith(WireWords.State, StringComparison.Ordinal))
            SendNetworkReport();
    }

    private void OnCommandTimeoutEvent(object? sender, EventArgs args)
    {
        // The log gets each timed-out request whatever the setting says; only the report to the
        // server depends on it.
        if (sender is NetCommandRequest request)
            LogUtils.LogError("Command timed out: " + request.GetApiCommand());
        if (EnableAutoStateLogging())
            SendNetworkReport();
    }

    private void OnDesyncEvent(object? sender, DesyncEventArgs args)
    {
        // Errors in notRecorded are skipped so that everyday ones do not push the telling ones out
        // of the short list. The time is the server's, which makes entries comparable with its own
        // records.
        if (!notRecorded.Contains(args.Error))
            lastErrors.Add(new NetworkError(args.Error, TimerManager.GetServerTimeSeconds(), args.Command));
    }
}
