/*
 * Checks the path of a command from the queue over the link to its reply, with a peer in the
 * server's role. The constructor logs in, so the first command of a test has number 1. client.Send
 * queues a command and returns a list that collects its outcomes; the test reads the line at the
 * peer, answers with Reply or Refuse, and runs frames until the client has dealt with it. Time
 * limits and delays follow the client's clock, which client.Wait moves.
 */
namespace Solvane.ClientFramework.Tests.Net;

/// <summary>What becomes of the player's commands.</summary>
public sealed class CommandPipelineTests : IDisposable
{
    private readonly LinkedClient client = new();
    private readonly LinkPeer server;

    public CommandPipelineTests() => server = client.LogIn();

    public void Dispose() => client.Dispose();

    [Fact]
    public void Commands_go_out_one_at_a_time_in_the_order_of_the_players_actions()
    {
        // All three are queued before any reply, so the order below comes from the queue and not
        // from the timing of the calls.
        List<string>[] ends = [client.Send("/a"), client.Send("/b", "x=1&y=2"), client.Send("/c")];

        Assert.Equal("call 1 /a", client.Read(server));
        // ContainsCommand finds the command under way as well as those still queued.
        Assert.True(client.Network.CommandHandler.ContainsCommand("/a"));
        Assert.True(client.Network.CommandHandler.ContainsCommand("/c"));
        Reply(1);
        Assert.Equal("call 2 /b?x=1&y=2", client.Read(server));
        Reply(2);
        Assert.Equal("call 3 /c", client.Read(server));
        Reply(3);

        FrameworkHost.FramesUntil(() => ends.All(end => end.Count > 0));
        Assert.All(ends, end => Assert.Equal(["done"], end));
        Assert.False(client.Network.CommandHandler.ContainsCommand("/a"));
    }

    [Fact]
    public void A_command_that_waits_for_something_lets_the_others_pass()
    {
        var prerequisite = new Prerequisite();
        var waiting = new NetCommand("/upgrade", "uid={uid}") { Prerequisite = prerequisite };
        client.Network.CommandHandler.QueueCommand(waiting);
        client.Send("/other");
        Assert.Equal("call 1 /other", client.Read(server));
        Reply(1);
        // The reply to /other has to be handled first, so that nothing but the prerequisite holds
        // /upgrade back.
        FrameworkHost.FramesUntil(() => client.Network.CommandHandler.GetRequestQueue().NumRequestsProcessing() == 0);

        // The id is filled in before Meet, whose event releases the command. The number is given
        // on sending, so /upgrade gets 2 although it was queued first.
        waiting.Params = "uid=5";
        prerequisite.Meet();

        Assert.Equal("call 2 /upgrade?uid=5", client.Read(server));
    }

    // Errors that the client deals with end the command; the next one goes out.
    [Theory]
    [InlineData(Error.PlayerNameTaken, false)]
    [InlineData(Error.MarchBlocked, false)]
    [InlineData(Error.Sync, true)]
    public void A_refused_command_is_dropped_and_its_sender_told(Error error, bool recoverable)
    {
        List<string> refused = client.Send("/refused", recoverable: recoverable);
        client.Send("/next");
        client.Read(server);
        Refuse(1, (int)error);

        // Once /next has arrived the refusal has been dealt with, so the list can be checked
        // without more frames.
        Assert.Equal("call 2 /next", client.Read(server));
        Assert.Equal([error.ToString()], refused);
        Assert.Empty(client.Desyncs);
    }

    /// <summary>
    /// The remaining seconds are passed on for 10096 and 10098 only; 90002 brings 5 and reports 0.
    /// Error.Sync ends the session here, while the test above lets it pass for a recoverable
    /// command.
    /// </summary>
    [Theory]
    [InlineData(10001, "", Error.FatalSyncError, 0, false)]
    [InlineData(10004, "", Error.FatalSyncError, 0, false)]
    [InlineData(10020, "", Error.CallHistoryLost, 0, true)]
    [InlineData(10051, "", Error.Sync, 0, false)]
    [InlineData(10096, ",\"seconds_remaining\":60", Error.PlayerMaintenance, 60, false)]
    [InlineData(10098, ",\"seconds_remaining\":3600", Error.Suspended, 3600, false)]
    [InlineData(90002, ",\"seconds_remaining\":5", Error.InternalServerError, 0, false)]
    public void Any_other_error_ends_the_session_once(int error, string data, Error expected, int seconds, bool instantReload)
    {
        List<string> command = client.Send("/fatal");
        client.Read(server);
        Refuse(1, error, data);
        FrameworkHost.FramesUntil(() => command.Count > 0 && client.State == TcpConnectionState.Disconnected);
        // One more frame gives a second report the chance to show up, which Single would then
        // catch.
        FrameworkHost.Frame();

        DesyncEventArgs desync = client.Desyncs.Single();
        Assert.Equal((expected, seconds, instantReload, "/fatal"),
            (desync.Error, desync.SecondsRemaining, desync.ForceInstantReload, desync.Command));
        // After the session has ended the queue takes no more commands until a new one is started.
        Assert.False(client.Network.CommandHandler.QueueCommand(new NetCommand("/later")));

        // The next session starts without the old one's commands and numbers.
        client.Network.ConnectionHandler.StartConnect();
        client.Greet(out string login);
        Assert.EndsWith("&new=1", login);
    }

    [Fact]
    public void A_command_to_try_again_goes_out_a_second_later_under_a_new_number()
    {
        List<string> command = client.Send("/busy");
        client.Read(server);
        Refuse(1, (int)Error.RetryRequest);
        FrameworkHost.FramesUntil(() => command.Count == 1);
        client.Send("/later");

        // At 999 of 1000 milliseconds nothing may arrive, neither the repeat nor /later, which
        // must not overtake it.
        client.Wait(999);
        // This read stays open and is used again below; a second read could miss the line.
        Task<string?> next = server.ReadAsync();
        Assert.False(next.Wait(50));
        client.Wait(1);
        FrameworkHost.FramesUntil(() => next.IsCompleted);
        Assert.Equal("call 2 /busy", next.Result);
        Reply(2);
        FrameworkHost.FramesUntil(() => command.Count == 2);
        Assert.Equal([nameof(Error.RetryRequest), "done"], command);
    }

    [Fact]
    public void A_delay_that_ends_within_a_frame_sends_no_command_before_the_id_is_in_it()
    {
        // Two requests may be under way here, so the repeat and /upgrade both arrive without a
        // reply in between.
        client.Network.CommandHandler.GetRequestQueue().SetMaxRequests(2);
        List<string> command = client.Send("/busy");
        client.Read(server);
        Refuse(1, (int)Error.RetryRequest);
        FrameworkHost.FramesUntil(() => command.Count == 1);
        var prerequisite = new Prerequisite();
        var waiting = new NetCommand("/upgrade", "uid={uid}") { Prerequisite = prerequisite };
        client.Network.CommandHandler.QueueCommand(waiting);
        FrameworkHost.Frame();

        // The second passes after the prerequisite is met but before its event. The repeat of
        // /busy falls due in that gap, and /upgrade must not leave along with it, since its Params
        // still hold {uid}.
        prerequisite.Meet(() =>
        {
            client.Host.Clock.Advance(TimeSpan.FromSeconds(1));
            waiting.Params = "uid=5";
        });

        Assert.Equal("call 2 /busy", client.Read(server));
        Assert.Equal("call 3 /upgrade?uid=5", client.Read(server));
    }

    [Fact]
    public void Too_many_network_errors_in_a_row_drop_the_command()
    {
        client.Network.CommandHandler.SetNetworkErrorRetries(5);
        List<string> command = client.Send("/unlucky");
        // Five retries make six attempts, each under a new number. Every refusal adds one outcome
        // to the list, and the sixth is the timeout that drops the command.
        for (int attempt = 1; attempt <= 6; attempt++)
        {
            Assert.Equal($"call {attempt} /unlucky", client.Read(server));
            Refuse(attempt, (int)Error.NetworkError);
            FrameworkHost.FramesUntil(() => command.Count == attempt);
            client.Wait(1000);
        }
        Assert.Equal(nameof(Error.ClientThirdPartyTimeout), command[^1]);
        Assert.False(client.Network.CommandHandler.ContainsCommand("/unlucky"));
        Assert.Empty(client.Desyncs);
    }

    [Fact]
    public void A_reply_that_never_comes_is_asked_for_once_more_before_the_session_ends()
    {
        int written = 0;
        // Counts the lines the client has finished sending. The peer may read a line earlier than
        // that, and the clock must not move before the client has noted the sending.
        client.Network.TcpHandler.PacketWriter.PacketSent += (_, _) => written++;
        List<string> command = client.Send("/lost");
        Assert.Equal("call 1 /lost", client.Read(server));
        FrameworkHost.FramesUntil(() => written == 1);
        // After 31 seconds the same line comes again with its old number 1, unlike a retry after
        // an error.
        client.Wait(31_000);
        Assert.Equal("call 1 /lost", client.Read(server));
        FrameworkHost.FramesUntil(() => written == 2);
        // The repeat gets its own time limit: nothing has happened after 29 seconds, and after 31
        // the session ends.
        client.Wait(29_000);
        Assert.Empty(client.Desyncs);
        client.Wait(2_000);
        FrameworkHost.FramesUntil(() => client.Desyncs.Count > 0);

        Assert.Equal(Error.ClientConnectionTimeout, client.Desyncs.Single().Error);
        // The sender hears nothing; the timeout is told through the desync event alone.
        Assert.Empty(command);
    }

    [Fact]
    public void Setting_the_devices_clock_makes_no_reply_late_and_none_early()
    {
        var clock = new WallClock(client.Host.Clock);
        TimerManager.Clock = clock;
        client.Send("/slow");
        client.Read(server);
        FrameworkHost.FramesUntil(() => Sent(1));

        // The time of day jumps an hour ahead while only 20 seconds pass, so no timeout may be
        // counted.
        clock.Shift = TimeSpan.FromHours(1);
        client.Wait(20_000);
        Assert.Equal(0, client.Network.CommandHandler.GetRequestQueue().GetByRequestId(1)!.TimeoutCount);
        // Now it jumps two hours back. The 11 seconds make 31 since sending, so the line is asked
        // for again all the same.
        clock.Shift = TimeSpan.FromHours(-1);
        client.Wait(11_000);

        Assert.Equal("call 1 /slow", client.Read(server));
    }

    [Fact]
    public void While_the_application_slept_no_reply_was_late()
    {
        client.Send("/slow");
        client.Read(server);
        FrameworkHost.FramesUntil(() => Sent(1));
        client.Network.CommandHandler.DisablePoll();
        client.Wait(100_000);
        client.Network.CommandHandler.EnablePoll();
        // This wait alone is longer than the 31 seconds that bring a repeat in the tests above,
        // and still nothing is sent or ended.
        client.Wait(100_000);

        Assert.Empty(client.Desyncs);
        Assert.False(server.ReadAsync().Wait(50));
    }

    [Fact]
    public void Lag_and_backlog_are_reported_until_they_are_over()
    {
        var events = new List<CommandLagEventType>();
        client.Network.CommandHandler.LagModule.CommandLagEvent += (_, args) => events.Add(args.EventType);
        // One command leaves at a time, so ten of the eleven pile up, which is reported twice
        // before it is resolved.
        for (int i = 0; i < 11; i++)
            client.Send("/many");
        for (int i = 1; i <= 11; i++)
        {
            client.Read(server);
            Reply(i);
        }
        FrameworkHost.FramesUntil(() => events.Contains(CommandLagEventType.LagResolved));
        Assert.Equal([CommandLagEventType.CommandQueueBackLogged,
            CommandLagEventType.CommandQueueBackLogged, CommandLagEventType.LagResolved], events);

        client.Send("/slow");
        client.Read(server);
        // The sending time must be noted before the clock moves, or the six seconds would not
        // count as lag.
        FrameworkHost.FramesUntil(() => Sent(12));
        client.Host.Clock.Advance(TimeSpan.FromSeconds(6));
        Reply(12);
        FrameworkHost.FramesUntil(() => events.Count == 4);
        Assert.Equal(CommandLagEventType.SendCommandLag, events[^1]);
    }

    [Fact]
    public void What_the_server_says_on_its_own_can_end_the_session_or_ask_for_the_last_line()
    {
        server.Send("""{"type":"event","data":{"events":[]}}""");
        // The client sends the text of last_command back as it stands, without a new number.
        server.Send("""{"type":"error","error":10002,"data":{"last_command":"call 9 /again"}}""");
        Assert.Equal("call 9 /again", client.Read(server));
        Assert.DoesNotContain(client.Host.Log, line => line.Contains("without error code"));

        server.Send("""{"type":"error","error":10099}""");
        FrameworkHost.FramesUntil(() => client.Desyncs.Count > 0);
        Assert.Equal(Error.Maintenance, client.Desyncs.Single().Error);
    }

    [Fact]
    public void A_rejected_command_is_logged_without_its_secrets()
    {
        client.Send("/player/link", "thirdparty_token=abc123&realm=5");
        client.Read(server);
        Refuse(1, (int)Error.InvalidRequest);
        FrameworkHost.FramesUntil(() => client.Desyncs.Count > 0);

        // The recorded lines pass through SecretMask.Hide before they are compared; the token is
        // masked, while realm is no secret and stays.
        Assert.Contains("E Invalid Request by command: call 1 /player/link?thirdparty_token=***&realm=5",
            client.Host.Log.Select(SecretMask.Hide));
    }

    [Fact]
    public void After_the_game_was_out_of_sight_the_next_later_time_sets_the_clock()
    {
        TimerManager.SetTimerManager(new TimerManager());
        TimerManager.Instance()!.SetServerTime(1000);
        // This allows one correction of the clock. 900 lies before 1000 and does not use it up,
        // 2000 does, and so 3000 changes nothing.
        client.Network.JsonResponseHandler.TriggerTimeSync();

        client.Network.JsonResponseHandler.HandleResponse(JsonData.Parse("""{"type":"success","time":900}"""));
        Assert.Equal(1000, TimerManager.GetServerTimeSeconds());
        client.Network.JsonResponseHandler.HandleResponse(JsonData.Parse("""{"type":"success","time":2000}"""));
        client.Network.JsonResponseHandler.HandleResponse(JsonData.Parse("""{"type":"success","time":3000}"""));
        Assert.Equal(2000, TimerManager.GetServerTimeSeconds());
    }

    /// <summary>
    /// Three dollar signs make triple braces the placeholder, so the closing braces of the JSON
    /// stay text.
    /// </summary>
    private void Reply(int request) => server.Send($$$"""{"type":"success","data":{"request_id":{{{request}}}}}""");

    /// <summary>
    /// The extra data follows the request number directly, so it must be empty or start with a
    /// comma.
    /// </summary>
    private void Refuse(int request, int error, string data = "") =>
        server.Send($$$"""{"type":"error","error":{{{error}}},"data":{"request_id":{{{request}}}{{{data}}}}}""");

    /// <summary>
    /// The request must still be in the queue, so this is asked after the peer has read the line
    /// and before it replies.
    /// </summary>
    private bool Sent(int request) => client.Network.CommandHandler.GetRequestQueue().GetByRequestId(request)!.GetSentTime() > 0;

    /// <summary>Shows another time of day than it counts.</summary>
    private sealed class WallClock(TimeProvider time) : TimeProvider
    {
        public TimeSpan Shift { get; set; }

        public override long TimestampFrequency => time.TimestampFrequency;

        public override DateTimeOffset GetUtcNow() => time.GetUtcNow() + Shift;

        /// <summary>
        /// Timestamps are not shifted, so elapsed time stays true while the time of day jumps.
        /// </summary>
        public override long GetTimestamp() => time.GetTimestamp();

        public override System.Threading.ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            time.CreateTimer(callback, state, dueTime, period);
    }

    private sealed class Prerequisite : IPrerequisite
    {
        private bool met;
        private EventHandler? listeners;

        public bool IsMet() => met;

        public void AddListener(EventHandler listener) => listeners += listener;

        public void RemoveListener(EventHandler listener) => listeners -= listener;

        /// <summary>
        /// The flag is set before meanwhile runs, so in between IsMet is already true although no
        /// listener has been told.
        /// </summary>
        public void Meet(Action? meanwhile = null)
        {
            met = true;
            meanwhile?.Invoke();
            listeners?.Invoke(this, EventArgs.Empty);
        }
    }
}
