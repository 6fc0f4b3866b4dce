/*
 * Takes a client through authentication over HTTP, the TCP connection, the greeting and the login,
 * then breaks or stalls the link at various points and checks the states, desyncs and resent
 * commands that follow. A LinkedClient holds the client with its recorded states, and a LinkPeer
 * plays the server. Delays run on a clock that the tests move by milliseconds, while sockets work
 * in real time. Tests therefore run frames until a state is reached before they move the clock, or
 * the delay they mean to end might not have begun.
 */
using System.Net;
using System.Net.Sockets;
using static Solvane.ClientFramework.Net.TcpConnectionState;

namespace Solvane.ClientFramework.Tests.Net;

/// <summary>From no link to one on which commands flow, and back.</summary>
public sealed class ConnectionTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case, so states, desyncs and request numbers start
    /// afresh, and the first command is "call 1" wherever nothing was sent before.
    /// </summary>
    private readonly LinkedClient client = new();

    /// <summary>
    /// A frame starts with its length in four bytes, highest first and unsigned: 1, 0, 0, 1 is
    /// 16777216 + 1 = 16777217, refused as too long. The later rows have an acceptable length and
    /// fail only when the body is decoded or parsed.
    /// </summary>
    public static TheoryData<string, byte[]> DamagedFrames => new()
    {
        { "Incorrect message length: 0", [0, 0, 0, 0] },
        { "Incorrect message length: 4294967295", [255, 255, 255, 255] },
        { "Incorrect message length: 16777217", [1, 0, 0, 1] },
        { "Received invalid text", [0, 0, 0, 3, 1, 2, 3] },
        { "Received invalid text", TcpFrame.Pack([0xff])! },
        { "Invalid Json Packet: {", TcpFrame.Pack("{")! },
    };

    public void Dispose() => client.Dispose();

    [Fact]
    public void The_client_authenticates_connects_and_logs_in()
    {
        client.Network.ConnectionHandler.StartConnect();
        HttpRequestData authentication = client.Http.Waiting.Single();
        Assert.Equal("http://server/auth/device", authentication.Uri);
        // The pattern is anchored at both ends, so a field that is added, dropped or moved fails
        // the test.
        Assert.Matches(
            "^login_hwid=device&login_key=key&device_agent=tests&language=en-US&platform=test&client_version=dev&client_time=1700000000$",
            FileUtils.GetString(authentication.PostData));

        LinkPeer server = client.Greet(out string login);
        Assert.Equal("login login_code=code&new=1", login);
        server.Send("""{"type":"success"}""");
        FrameworkHost.FramesUntil(() => client.States.Contains(Ready));

        // The whole list is compared, so a state that is skipped, repeated or out of order fails
        // too.
        Assert.Equal([Authenticating, Connecting, Connected, LoginRequest, Ready], client.States);
    }

    /// <summary>
    /// Where a name stands for several machines, or for one in two ways, one that refuses at once says nothing of the others.
    /// </summary>
    [Theory]
    [InlineData(true, "connected")]
    [InlineData(false, "UnableToConnect")]
    public void Every_address_of_a_server_is_tried(bool listens, string expected)
    {
        // Port 0 lets the system pick a free port, which can be read only after Start. Stopping
        // the listener again leaves a port number on which nobody answers.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        int port = ((IPEndPoint)listener.LocalEndpoint).Port;
        if (!listens)
            listener.Stop();
        using var connection = new TcpConnection(
            (_, _) => Task.FromResult<IPAddress[]>([IPAddress.Parse("127.0.0.2"), IPAddress.Loopback]));
        List<string> outcomes = [];
        connection.ConnectedEvent += (_, _) => outcomes.Add("connected");
        connection.DisconnectedEvent += (_, ended) => outcomes.Add($"{ended.Reason}");

        Assert.True(connection.Connect("server", port));
        FrameworkHost.FramesUntil(() => outcomes.Count > 0);
        // Exactly one event is expected: the failure of the first address must not be reported
        // when the second one works.
        Assert.Equal([expected], outcomes);
    }

    [Fact]
    public void A_lost_link_comes_back_half_a_second_later_and_sends_again_what_was_in_flight()
    {
        LinkPeer server = client.LogIn();
        // Of the two commands only this one goes out at first; the other waits until it has been
        // answered.
        List<string> first = client.Send("/city/build", "x=1");
        client.Send("/city/train");
        Assert.Equal("call 1 /city/build?x=1", client.Read(server));

        server.Dispose();
        FrameworkHost.FramesUntil(() => client.State == Disconnected);
        // One millisecond before the half second is over there must be no new authentication
        // request; the next millisecond brings it.
        client.Wait(499);
        Assert.Empty(client.Http.Waiting);
        client.Wait(1);
        server = client.Greet(out string login);
        Assert.Equal("login login_code=code&new=0", login);
        server.Send("""{"type":"success"}""");

        // The command is sent again under a new number, because numbering goes on across links.
        // The server's answer must therefore name 2, not 1.
        Assert.Equal("call 2 /city/build?x=1", client.Read(server));
        server.Send("""{"type":"success","data":{"request_id":2}}""");
        // Reading call 3 also proves that the answer to call 2 was handled, so the result of the
        // first command can be checked right after.
        Assert.Equal("call 3 /city/train", client.Read(server));
        Assert.Equal(["done"], first);

        server.Dispose();
        FrameworkHost.FramesUntil(() => client.State == Disconnected);
        client.Wait(500);
        client.Greet(out login);
        // Now that a command has been answered, the login also tells the last answered number. It
        // is 2, since call 3 was still open when the link broke.
        Assert.Equal("login login_code=code&new=0&answered=2&begun_with=code", login);
    }

    [Fact]
    public void A_network_that_is_gone_is_waited_for_but_not_for_longer_than_orders_may_be_late()
    {
        client.LogIn().Dispose();
        FrameworkHost.FramesUntil(() => client.State == Disconnected);
        client.Send("/city/build");
        // The loop stops at its limit of 40, which means 40 failures, or 20 seconds, have passed
        // without a desync.
        Assert.Equal(40, CountAttempts(40));
        client.Wait(500);
        LinkPeer server = client.LogIn();
        // The order may have met the closed link, and then pauses before it tries again.
        client.Wait(1000);
        // Only the end is compared, because the number depends on whether the order was already
        // tried on the closed link.
        Assert.EndsWith(" /city/build", client.Read(server), StringComparison.Ordinal);
        Assert.Empty(client.Desyncs);

        server.Dispose();
        FrameworkHost.FramesUntil(() => client.State == Disconnected);
        // 60 attempts of 500 ms make 30 seconds. The 40 earlier failures do not count towards
        // them, as a login succeeded in between. The limit of 1000 only keeps the loop finite.
        Assert.Equal(60, CountAttempts(1000));
        Assert.Equal(Error.ClientUnableToConnect, client.Desyncs.Single().Error);

        int CountAttempts(int most)
        {
            // Each round ends the delay, fails the authentication request that this produces, and
            // runs a frame so that the failure is handled before the desyncs are looked at again.
            // The attempt that causes the desync is counted.
            int attempts = 0;
            for (; attempts < most && client.Desyncs.Count == 0; attempts++)
            {
                client.Wait(500);
                client.Http.Answer(null);
                FrameworkHost.Frame();
            }

            return attempts;
        }
    }

    /// <summary>Whoever has taken the connection may still hang. After a sleep that is likely.</summary>
    [Theory]
    [InlineData(false, false, 30_000)]
    [InlineData(true, false, 30_000)]
    [InlineData(true, true, 5_000)]
    public void A_server_that_falls_silent_before_the_login_is_done_is_given_up_and_tried_again(bool greets, bool hasSlept, int patience)
    {
        client.Network.ConnectionHandler.StartConnect();
        // Greet goes as far as the login request, whereas Accept stops at a bare connection
        // without a greeting. Both have to run into the same time limit.
        if (greets)
            client.Greet(out _);
        else
            client.Accept();
        // A probe during the login cuts the patience from 30 seconds to 5.
        if (hasSlept)
            client.Network.ConnectionHandler.Probe();
        client.Wait(patience - 1);
        Assert.Equal(greets ? LoginRequest : Connected, client.State);
        client.Wait(1);
        FrameworkHost.FramesUntil(() => client.State == Disconnected);
        FrameworkHost.Frame();
        Assert.Equal(TcpDisconnectReason.TimeOut, client.LastReason);

        client.Wait(500);
        client.LogIn();
        // The limit ends with the login: a silent link that is ready outlasts even twice the
        // longest patience.
        client.Wait(60_000);
        Assert.Equal(Ready, client.State);
    }

    /// <summary>A full server lets nobody in, and would be left with a web connection from each attempt.</summary>
    [Fact]
    public void Whoever_is_refused_again_and_again_asks_on_the_same_web_connection()
    {
        client.LogIn().Dispose();
        // Each round waits for the loss of the previous link, lets the delay pass and closes the
        // next link before any greeting. The wait after the loop does the same for the last one.
        for (int attempts = 0; attempts < 5; attempts++)
        {
            FrameworkHost.FramesUntil(() => client.State == Disconnected);
            client.Wait(500);
            client.Accept().Dispose();
        }

        FrameworkHost.FramesUntil(() => client.State == Disconnected);
        Assert.Equal(1, client.Http.Networks);
    }

    [Fact]
    public void A_command_that_comes_during_the_login_is_sent_once_and_after_it()
    {
        client.Network.ConnectionHandler.StartConnect();
        LinkPeer server = client.Greet(out _);
        client.Send("/item/buy");
        // This gives the queue a full second in which it could wrongly send the command before the
        // login is answered.
        client.Wait(1000);
        server.Send("""{"type":"success"}""");

        Assert.Equal("call 1 /item/buy", client.Read(server));
        server.Send("""{"type":"success","data":{"request_id":1}}""");
        client.Send("/item/use");
        // A second copy of the first command would be read here in place of call 2.
        Assert.Equal("call 2 /item/use", client.Read(server));
    }

    [Theory]
    [InlineData(null, Error.ClientUnableToConnect)]
    [InlineData("no JSON", Error.ClientUnableToConnect)]
    [InlineData("""{"type":"success","data":{"server":"host:1"}}""", Error.ClientUnableToConnect)]
    [InlineData("""{"type":"success","data":{"server":"host","login_code":"code"}}""", Error.ClientUnableToConnect)]
    [InlineData("""{"type":"success","data":{"server":"host:port","login_code":"code"}}""", Error.ClientUnableToConnect)]
    [InlineData("""{"type":"error","error":10081}""", Error.UpdateRequired)]
    [InlineData("""{"type":"error","error":10099}""", Error.Maintenance)]
    public void A_failed_authentication_ends_in_a_desync(string? answer, Error expected)
    {
        client.Network.ConnectionHandler.StartConnect();
        client.Http.Answer(answer);
        FrameworkHost.FramesUntil(() => client.State == Disconnected);

        Assert.Equal(expected, client.Desyncs[0].Error);
        // No retry follows, even after many times the usual delay. A client that has never logged
        // in gives up at once, whereas one that has lost a working link tries again.
        client.Wait(10_000);
        Assert.Empty(client.Http.Waiting);
    }

    [Fact]
    public void A_link_that_is_switched_off_when_it_is_due_to_come_back_stays_off()
    {
        client.LogIn();
        client.Network.TcpHandler.Connection.Disconnect(TcpDisconnectReason.Error);
        FrameworkHost.FramesUntil(() => client.State == Disconnected);

        // The delay ends on another thread, in the middle of a frame.
        client.Host.Clock.Advance(TimeSpan.FromMilliseconds(500));
        // No frame has run since the delay ended, so the reconnection is due but not begun.
        // Switching off must win over it in the frame that follows.
        client.Network.ConnectionHandler.DisableTcp();
        FrameworkHost.Frame();

        Assert.Empty(client.Http.Waiting);
        Assert.Equal(Disconnected, client.State);
    }

    [Fact]
    public void Pushes_before_the_greeting_and_before_the_login_answer_do_not_count_as_them()
    {
        client.Network.ConnectionHandler.StartConnect();
        LinkPeer server = client.Accept();
        // A message without a version is not taken for the greeting, so the login is sent only
        // after the next one.
        server.Send("""{"type":"event","error":0,"data":{}}""");
        server.Send("""{"version":"1"}""");
        Assert.StartsWith("login ", client.Read(server));
        server.Send("""{"type":"chat","error":0,"data":{}}""");
        // Code 10002 does not end the link: the client repeats the same login on it, still with
        // new=1, and no desync is raised.
        server.Send("""{"type":"error","error":10002}""");
        Assert.Equal("login login_code=code&new=1", client.Read(server));
        server.Send("""{"type":"success"}""");

        FrameworkHost.FramesUntil(() => client.State == Ready);
        Assert.Empty(client.Desyncs);
    }

    [Theory]
    [InlineData("""{"type":"error"}""", Error.ClientInvalidServerResponse)]
    [InlineData("""{"type":"error","error":80001}""", Error.NetworkError)]
    [InlineData("""{"type":"error","error":10005}""", Error.SecurityLimit)]
    [InlineData("""{"type":"error","error":10006}""", Error.ReLoginRequired)]
    public void A_refused_login_ends_in_a_desync(string answer, Error expected)
    {
        client.Network.ConnectionHandler.StartConnect();
        LinkPeer server = client.Greet(out _);
        server.Send(answer);

        // Desync and disconnection are both awaited, so the test does not depend on which of them
        // comes first.
        FrameworkHost.FramesUntil(() => client.Desyncs.Count > 0 && client.State == Disconnected);
        Assert.Equal(expected, client.Desyncs[0].Error);
    }

    [Theory]
    [MemberData(nameof(DamagedFrames))]
    public void A_damaged_frame_ends_the_link_with_its_reason_and_the_next_link_works(string reason, byte[] bytes)
    {
        LinkPeer server = client.LogIn();
        // This command is in flight when the damage is done. It must survive the broken link and
        // go out again as call 2 on the next.
        List<string> command = client.Send("/city/build");
        Assert.Equal("call 1 /city/build", client.Read(server));

        server.SendBytes(bytes);
        FrameworkHost.FramesUntil(() => client.State == Disconnected);
        Assert.Contains(client.Host.Log, line => line.EndsWith(reason, StringComparison.Ordinal));

        client.Wait(500);
        server = client.LogIn();
        Assert.Equal("call 2 /city/build", client.Read(server));
        server.Send("""{"type":"success","data":{"request_id":2}}""");
        FrameworkHost.FramesUntil(() => command.Count > 0);
        Assert.Equal(["done"], command);
    }

    [Fact]
    public void Frames_are_found_however_the_bytes_arrive()
    {
        LinkPeer server = client.LogIn();
        var texts = new List<string>();
        client.Network.TcpHandler.PacketHandler.OnStringReceived += (text, _) => texts.Add((string)text!);
        byte[][] frames = [.. new[] { "one", "two", new string('x', 100_000), "four" }.Select(text => TcpFrame.Pack(text)!)];
        byte[] bytes = [.. frames.SelectMany(frame => frame)];
        // These are the offsets at which frames begin, plus the total length. Frames of 10 and 20
        // bytes would give 0, 10 and 30.
        int[] ends = [.. frames.Select((_, i) => frames[..i].Sum(frame => frame.Length)), bytes.Length];

        for (int sent = 0; sent < bytes.Length;)
        {
            // The pieces vary from 1 to 50 bytes: at offsets 0, 1, 3 and 7 they are 1, 2, 4 and 8
            // long. Cuts thus fall within length fields as well as within bodies.
            int count = Math.Min(bytes.Length - sent, 1 + (sent % 50));
            server.SendBytes(bytes.AsSpan(sent, count));
            sent += count;
            // What remains is the part of a frame that is not yet complete: with a frame end at 10
            // and 15 bytes sent, it is 5. Waiting until the reader holds exactly that much keeps
            // TCP from merging pieces and shows that finished frames have left the buffer.
            int rest = sent - ends.Last(end => end <= sent);
            FrameworkHost.FramesUntil(() => client.Network.TcpHandler.PacketReader.GetBufferLength() == rest);
        }

        FrameworkHost.FramesUntil(() => texts.Count == 4);
        Assert.Equal(["one", "two", "four"], texts.Where(text => text.Length < 10));
    }

    [Fact]
    public void Pings_are_answered_at_once_but_by_a_paused_client_only_when_it_wakes()
    {
        LinkPeer server = client.LogIn();
        server.Send("PING");
        // No frame is run before this read, so the pong cannot depend on the game loop. The
        // capitals in "PING" make no difference.
        Assert.Equal("pong", server.ReadAsync().Result);

        client.Network.TcpHandler.PacketHandler.SetPaused(true);
        server.Send("ping");
        Task<string?> pong = server.ReadAsync();
        // This waits in real time, not on the test clock. The pong may come only with the frame
        // below.
        Assert.False(pong.Wait(100));
        FrameworkHost.Frame();
        Assert.Equal("pong", pong.Result);
    }

    /// <summary>A ping of the server's own may have come before the computer fell asleep.</summary>
    [Theory]
    [InlineData("pong", Ready)]
    [InlineData("ping", Disconnected)]
    public void A_link_that_is_dead_after_a_sleep_is_made_anew_at_once(string heard, TcpConnectionState expected)
    {
        LinkPeer server = client.LogIn();
        client.Network.ConnectionHandler.Probe();
        Assert.Equal("ping", client.Read(server));
        server.Send(heard);
        // Messages arrive in order, so once a pong can be read, the client has dealt with the
        // message sent before this one. Only a pong counts as an answer to the probe; a ping from
        // the server does not.
        server.Send("ping");
        Assert.Equal("pong", client.Read(server));
        FrameworkHost.Frame();

        client.Wait(5000);
        FrameworkHost.Frame();
        Assert.Equal(expected, client.State);
        if (expected == Ready)
            return;
        Assert.Equal(1, client.Http.Networks);
        client.Wait(500);
        client.LogIn();
        Assert.Empty(client.Desyncs);
    }

    /// <summary>The server's answer may be heard in the same frame, after the link was switched off.</summary>
    [Theory]
    [InlineData(Authenticating)]
    [InlineData(Connecting)]
    [InlineData(Connected)]
    [InlineData(LoginRequest)]
    public void A_link_switched_off_while_it_comes_up_stays_down(TcpConnectionState when)
    {
        client.Network.ConnectionHandler.StartConnect();
        if (when == Connecting)
            client.Authenticate();
        // In the first two cases there is no peer yet, as the client is still waiting for its
        // authentication or its TCP connection.
        LinkPeer? server = when switch { Connected => client.Accept(), LoginRequest => client.Greet(out _), _ => null };

        // The switch-off is queued, not run at once, so that the server's message can arrive
        // behind it and both are handled in the frames to come.
        MessageQueue.InvokeAction(client.Network.ConnectionHandler.DisableTcp);
        if (when == Authenticating)
            client.Authenticate();
        if (server != null)
        {
            // The handler is attached before the message is sent, so its arrival cannot be missed.
            // Waiting without running frames keeps the switch-off pending until then.
            using var hasCome = new ManualResetEventSlim();
            client.Network.TcpHandler.PacketReader.PacketReceived += (_, _) => hasCome.Set();
            server.Send(when == Connected ? """{"version":"1"}""" : """{"type":"success"}""");
            Assert.True(hasCome.Wait(FrameworkHost.Patience));
        }

        // The connection attempt must be over as well; otherwise one that succeeds late could
        // bring the link up after the checks.
        FrameworkHost.FramesUntil(() => client.State == Disconnected && client.Network.TcpHandler.Connection.LastAttempt.IsCompleted);
        client.Wait(10_000);
        Assert.Equal(Disconnected, client.State);
        Assert.False(client.Network.TcpHandler.IsConnected());
        Assert.False(client.Network.CommandHandler.QueueCommand(new NetCommand("/city/build", "", false)));

        server = client.LogIn();
        client.Send("/city/train");
        // The number is still 1: the refused command used none, and a new login makes the link
        // usable again.
        Assert.Equal("call 1 /city/train", client.Read(server));
    }

    /// <summary>A request from before the game was loaded anew can take half a minute to fail.</summary>
    [Fact]
    public void Only_the_last_authentication_counts()
    {
        client.Network.ConnectionHandler.StartConnect();
        client.Network.ConnectionHandler.DisableTcp();
        FrameworkHost.Frame();
        client.Network.ConnectionHandler.StartConnect();

        // The failure belongs to the request made before the switch-off. Had it been charged to
        // the second one, a desync would have been raised.
        client.Http.Answer(null);
        client.LogIn();
        Assert.Empty(client.Desyncs);
    }

    [Fact]
    public void A_late_error_of_the_last_link_does_not_end_the_next_one()
    {
        LinkPeer server = client.LogIn();
        server.Dispose();
        FrameworkHost.FramesUntil(() => client.State == Disconnected);
        client.Wait(500);
        client.Authenticate();
        Assert.True(client.Network.TcpHandler.Connection.LastAttempt.Wait(FrameworkHost.Patience));
        // The new connection is up but not taken over yet, so the writer finds out only now that the old stream is gone.
        client.Network.TcpHandler.PacketWriter.Add(new TcpPacket("quit"));
        // Spinning is used here because running frames would let the client take over the new
        // connection before the old writer has failed.
        Assert.True(SpinWait.SpinUntil(() => client.Host.Log.Contains("W Socket has been closed (write)"), FrameworkHost.Patience));

        client.LogIn();
        // Entries 0 to 4 are the first login, up to Ready. A late error from the old link would
        // put another Disconnected among the next five.
        Assert.Equal([Disconnected, Authenticating, Connecting, Connected, LoginRequest], client.States[5..10]);
    }

    [Fact]
    public void A_server_that_does_not_answer_is_tried_once_more_with_more_patience()
    {
        // Linux lets nobody in while as many wait as the listener wants; other systems refuse them.
        if (!OperatingSystem.IsLinux())
            return;
        var full = new TcpListener(IPAddress.Loopback, 0);
        // With a backlog of 0 and nobody accepting, the first client fills the queue, and the next
        // attempt gets neither an acceptance nor a refusal.
        full.Start(0);
        using var first = new TcpClient();
        first.Connect((IPEndPoint)full.LocalEndpoint);
        client.Network.ConnectionHandler.StartConnect();
        // A timer has to be registered before the clock is moved, or the time would pass without
        // it. Counting from here leaves out waits that were there before.
        int waits = client.Host.Clock.Waits;
        client.Authenticate(full.LocalEndpoint.ToString());

        FrameworkHost.FramesUntil(() => client.Host.Clock.Waits == waits + 1);
        client.Wait(4999);
        Assert.DoesNotContain("W Connection Timed Out, retrying silently", client.Host.Log);
        client.Wait(1);
        FrameworkHost.FramesUntil(() => client.Host.Log.Contains("W Connection Timed Out, retrying silently"));
        FrameworkHost.FramesUntil(() => client.Host.Clock.Waits == waits + 2);
        // The second attempt gets 15 seconds after the 5 of the first. The state remains
        // Connecting throughout, so the retry is not seen from outside.
        client.Wait(14999);
        Assert.Equal(Connecting, client.State);
        client.Wait(1);
        FrameworkHost.FramesUntil(() => client.State == Disconnected);
        FrameworkHost.Frame();
        Assert.Equal(TcpDisconnectReason.TimeOut, client.LastReason);
        full.Dispose();
    }
}
