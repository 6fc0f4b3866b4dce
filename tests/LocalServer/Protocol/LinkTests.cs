/*
 * Speaks to a running server over links of its own, with lines and bytes written by hand, and
 * checks both the packets that come back and what then stands in the store. A test starts its own
 * server, logs in one or more LinkPeers, and reaches behind the link through Server.Change to
 * plant events or read results. The number 1 in calls to the store is the player who came in
 * first, so the order of logins matters. CountUp serves as a probe: its result tells how often
 * that player's command was done, and so whether a link or a game still goes on.
 */
namespace Solvane.LocalServer.Tests;

public sealed class LinkTests
{
    /// <summary>
    /// A frame is a four-byte length, highest byte first, and then that many bytes of packed text.
    /// So [0, 0, 0, 3, 1, 2, 3] has a right length of 3 around a body that is no gzip, while "cut"
    /// promises 200 bytes and brings two. The last three rows are sound frames whose text the
    /// server has to refuse after a login.
    /// </summary>
    public static TheoryData<string, byte[]> BadFrames => new()
    {
        { "no length", [0, 0, 0, 0, 1] },
        { "a length beyond every line", [0x7f, 0xff, 0xff, 0xff] },
        { "not gzip", [0, 0, 0, 3, 1, 2, 3] },
        { "a line that unpacks to more than any", TcpFrame.Pack("ping " + new string('x', 2 << 20))! },
        { "not UTF-8", TcpFrame.Pack([0xff, 0xfe])! },
        { "cut", [0, 0, 0, 200, 31, 139] },
        { "no word of the link", TcpFrame.Pack("hello there")! },
        { "a command without a path", TcpFrame.Pack("call 5 nothing")! },
        { "a second login", TcpFrame.Pack("login login_code=1")! },
    };

    [Theory]
    [MemberData(nameof(BadFrames))]
    public async Task Rubbish_ends_that_link_alone(string what, byte[] bytes)
    {
        // The bystander logs in first, so that a link is open beside the one that gets the
        // rubbish.
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer bystander = await test.LoginAsync("bystander");
        LinkPeer client = await test.LoginAsync();
        await client.CallAsync(1, CountUp.At);

        client.SendBytes(bytes);
        // With 198 bytes still owed, the server could go on waiting for them. Closing the sending
        // side tells it that no more will come.
        if (what == "cut")
            client.EndSending();
        await client.ReadToEndAsync();

        // The same player comes back to the same game. The count of 2 shows that the call before
        // the rubbish was kept, and that a query behind the path does not hide the command.
        client = await test.LoginAsync(isNew: false);
        Assert.Equal(2, (int)(await client.CallAsync(2, CountUp.At + "?a=b"))["data"]!["result"]);
        // The bystander's link was opened before the rubbish and still answers, with a count of
        // its own that starts at 1.
        Assert.Equal(1, (int)(await bystander.CallAsync(1, CountUp.At))["data"]!["result"]);
    }

    [Fact]
    public async Task Events_come_after_the_login_and_again_until_their_player_acknowledges_them()
    {
        // The first login only brings player 1 into being, so that the event has an owner before
        // the link under test opens.
        await using TestServer test = await TestServer.StartAsync();
        (await test.LoginAsync()).Dispose();
        test.Server.Change(store => store.Events.Add(1, "gift", new JsonData { ["gold"] = 5 }));

        LinkPeer client = await test.LoginAsync();
        // Both reads happen without an acknowledgement in between. The equal key shows that it is
        // one event sent twice, and not two.
        JsonData first = (await client.ReadEventsAsync()).Single()!;
        JsonData again = (await client.ReadEventsAsync()).Single()!;
        Assert.Equal((string)first["key"], (string)again["key"]);
        Assert.True((bool)again["acknowledge"]);
        Assert.Equal(5, (int)again["data"]!["gold"]);

        // An acknowledgement counts only for the player whose link it comes over. The stranger
        // names the right key, and the event still waits for player 1.
        LinkPeer stranger = await test.LoginAsync("stranger");
        await stranger.CallAsync(1, $"/event/acknowledge?event_keys%5B%5D={(string)first["key"]}");
        Assert.Single(test.Server.Change(store => store.Events.Waiting(1)));

        await client.CallAsync(1, $"/event/acknowledge?event_keys%5B%5D={(string)first["key"]}");
        Assert.Empty(test.Server.Change(store => store.Events.Waiting(1)));
    }

    /// <summary>Or a hero would be freed first, and taken prisoner afterwards.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task What_a_loading_game_may_have_dropped_comes_again_ahead_of_later_news(bool isCutOff)
    {
        // The clock starts at a fixed time and the test moves it by hand in the loop below, so
        // sending again does not depend on how fast the test runs.
        var clock = new QuietClock(new DateTimeOffset(2030, 1, 1, 12, 0, 0, TimeSpan.Zero));
        await using TestServer test = await TestServer.StartAsync(Repository.Content, clock);
        LinkPeer client = await test.LoginAsync();
        await client.CallAsync(1, "/player/load");
        if (isCutOff)
        {
            // In this case the link ends right after the load, and the same game goes on over a
            // new one. The same order of news is expected on both ways.
            client.Dispose();
            client = await test.LoginAsync(isNew: false);
        }

        Assert.Equal(["first"], await HearAsync("first"));
        // Nothing has been acknowledged since the load, so the older event comes along, and ahead
        // of the new one.
        Assert.Equal(["first", "second"], await HearAsync("second"));
        // By itself only what is older would come again. But whoever confirms the first must have heard of the second, too.
        Task<string[]> again = ReadAsync();
        // The server passes over a client whose last packet may still be on its way.
        do
            clock.Advance(TimeSpan.FromSeconds(1));
        while (await Task.WhenAny(again, Task.Delay(3000)) != again);
        // Each round of the loop moves the clock by one second and then gives the packet up to
        // three real seconds to arrive. A single large step could come before the server is ready
        // to send.
        Assert.Equal(["first", "second"], await again);

        await client.CallAsync(2, "/event/acknowledge?event_keys%5B%5D=0");
        // After the acknowledging call, news comes alone again: neither "first" nor "second" may
        // stand beside "third".
        Assert.Equal(["third"], await HearAsync("third"));

        Task<string[]> HearAsync(string news)
        {
            test.Server.Change(store => store.Events.Add(1, news, JsonData.NewObject()));
            return ReadAsync();
        }

        // Reads one packet of events and keeps the types in the order in which they were sent,
        // which is what the assertions compare. It uses whatever link the variable client holds at
        // the time, so it follows the change of links above.
        async Task<string[]> ReadAsync() => [.. (await client.ReadEventsAsync()).Select(one => (string)one!["type"]!)];
    }

    /// <summary>A client that loads anew drops as old what it heard before, and no snapshot shows that there was an account.</summary>
    [Fact]
    public async Task Whoever_comes_back_hears_of_a_lost_account_after_the_load_as_well()
    {
        await using TestServer test = await TestServer.StartAsync(Repository.Content);
        LinkPeer client = await test.LoginAsync();
        await client.CallAsync(1, "/player/load");
        client.Dispose();
        // Dispose returns before the server has noted that the player left. Without this wait,
        // that note could come after StayAway and replace the time set there.
        Assert.True(SpinWait.SpinUntil(
            () => test.Server.Change(store => store.Players.GetLeaveTime(1, now: 0)) > 0, FrameworkHost.Patience));
        long left = test.Server.Change(store =>
        {
            store.Events.Add(1, "player_third_party", new JsonData { ["field"] = "facebook_id", ["id"] = "" });
            // The time lies 3600 before the store's now, so it can't be mistaken for the leave
            // time that the server noted itself. It is handed out to be compared with what the
            // load reports.
            long time = store.Now - 3600;
            store.Players.StayAway(1, time);
            return time;
        });

        client = await test.LoginAsync();
        // Acknowledging before the load removes the only loss that waits. The second
        // acknowledgement below can find one only if the load has put it there anew.
        await AcknowledgeAsync(1);
        JsonData loaded = (await client.CallAsync(2, "/player/load"))["data"]!["result"]!;
        Assert.Equal(left, (long)loaded["_last_session_end_ts"]);
        await AcknowledgeAsync(3);
        // The repeated event can be acknowledged like the first, and does not come back a third
        // time.
        Assert.Empty(FindLosses());

        // Assert.Single runs before the call is sent, so this also checks that exactly one loss
        // waits: none or two would fail here.
        Task AcknowledgeAsync(int request) =>
            client.CallAsync(request, $"/event/acknowledge?event_keys%5B%5D={Assert.Single(FindLosses()).Id}");

        // Other types are left out, so that further events waiting for the player don't disturb
        // the count.
        List<StoredEvent> FindLosses() =>
            test.Server.Change(store => store.Events.Waiting(1)).FindAll(one => one.Type == "player_third_party");
    }

    [Fact]
    public async Task An_event_is_younger_than_the_snapshot_that_it_follows()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();
        // Gives player 1 a document to load, as this server is started without the game's content.
        test.Server.Change(store => store.Documents.Write("player", 1, new JsonData { ["uid"] = 1, ["name"] = "Mira" }));

        long loaded = (long)(await client.CallAsync(1, "/player/load"))["time"];
        test.Server.Change(store => store.Events.Add(1, "gift", JsonData.NewObject()));

        // The comparison is strict. An event added within the same tick as the load must still
        // bear a later time than the reply.
        Assert.True((long)(await client.ReadEventsAsync()).Single()!["timestamp"] > loaded);
    }

    [Fact]
    public async Task Map_and_chat_pushes_reach_those_who_listen()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer listener = await test.LoginAsync("listener");
        LinkPeer other = await test.LoginAsync("other");
        listener.Send("watch 3 9");
        listener.Send("subscribe 4");
        other.Send("subscribe 4");
        other.Send("unsubscribe 4");
        // Lines are taken in order, so these replies tell that the ones above were.
        await listener.CallAsync(1, "/event/acknowledge");
        await other.CallAsync(1, "/event/acknowledge");

        // Both pushes leave in one change, realm first, and the listener reads them below in that
        // order.
        test.Server.Change(store =>
        {
            store.Pushes.ToRealm(3, new JsonData { ["realm_uid"] = 3 });
            store.Pushes.ToChannel(4, new JsonData { ["content"] = "Hello" });
        });

        Assert.Equal("realm", (string)(await listener.ReadJsonAsync())["type"]);
        Assert.Equal("Hello", (string)(await listener.ReadJsonAsync())["data"]!["chat"]!["content"]);
        // That nothing was sent can't be read from a link. So the other one asks for something,
        // and its next packet has to be that reply: a chat push would have stood ahead of it.
        other.Send("call 2 /event/acknowledge");
        Assert.Equal(2, (int)(await other.ReadJsonAsync())["data"]!["request_id"]);
    }

    /// <summary>Two devices had the same player; one of them plays, and the other one wakes up and has to give way.</summary>
    [Fact]
    public async Task A_device_that_only_knocks_changes_nothing_for_the_one_that_plays()
    {
        await using TestServer test = await TestServer.StartAsync(Repository.Content);
        // Enter gives the player of a device. Moving the device of the player just made for "new"
        // leaves both "old" and "new" with mira.
        var (mira, other) = test.Server.Change(store =>
        {
            long player = store.Players.Enter("old", "test");
            store.Players.MoveDevice(store.Players.Enter("new", "test"), player);
            return (player, store.Players.Enter("other", "test"));
        });
        await test.LoginAsync("new");
        // Only the HTTP step is taken for "old", and no link follows. It brings another language,
        // which must not become the player's.
        await TestServer.PostAsync(test.Server.Address, "/auth/device", "login_key=old&login_hwid=test&language=de-DE");

        Assert.NotEqual("de-DE", test.Server.Change(store => PlayerLanguages.Get(store, mira)));
        // MoveDevice takes along the device that was played last. That is "new", which logged in,
        // so it ends at other, while "old" stays with mira. Had the knock counted as playing, it
        // would be the other way round.
        test.Server.Change(store => store.Players.MoveDevice(mira, other));
        Assert.Equal((mira, other), test.Server.Change(store => (store.Players.Enter("old", "test"), store.Players.Enter("new", "test"))));
    }

    [Fact]
    public async Task When_the_server_is_back_the_device_that_was_played_last_goes_on_and_not_the_quickest()
    {
        await using TestServer test = await TestServer.StartAsync(Repository.Content);
        long player = test.Server.Change(store =>
        {
            // Both devices lead to one player, and then the laptop alone logs in, which makes it
            // the one played last.
            long known = store.Players.Enter("desktop", "test");
            store.Players.MoveDevice(store.Players.Enter("laptop", "test"), known);
            return known;
        });
        (await test.LoginAsync("laptop")).Dispose();
        // The player must be away before the devices return, or the laptop's old link would still
        // count as a game in progress.
        Assert.True(SpinWait.SpinUntil(() => !test.Server.World.IsPresent(player), FrameworkHost.Patience));

        using LinkPeer desktop = await ReturnAsync("desktop");
        // Gives the desktop a head start. Without it the laptop might win merely by being first,
        // and the test would prove nothing.
        Thread.Sleep(200);
        using LinkPeer laptop = await ReturnAsync("laptop");
        Assert.Equal("success", (string)(await laptop.ReadJsonAsync())["type"]);
        Assert.Equal("success", (string)(await desktop.ReadJsonAsync())["type"]);
        // The desktop is let in and then told to go, so its kick comes behind a success.
        Assert.Equal("kick", (string)(await desktop.ReadEventsAsync()).Single()!["type"]);
        Assert.Equal(1, (int)(await laptop.CallAsync(1, CountUp.At))["data"]!["result"]);

        // Sends the login and leaves the reply unread, so that both logins can be under way before
        // either answer is looked at.
        async Task<LinkPeer> ReturnAsync(string device)
        {
            var (client, code) = await TestServer.ConnectAsync(test.Server.Address, device);
            client.Send($"login login_code={code}&new=1&unattended=1");
            return client;
        }
    }

    /// <summary>The server would take the player for away as soon as one of them ends, while the other one goes on.</summary>
    [Fact]
    public async Task Of_two_clients_that_log_in_at_the_same_moment_one_stays()
    {
        // The server is put together by hand here because the test needs the login codes and the
        // world themselves. Disposal runs backwards: server, store, and then the folder that the
        // store lies in.
        using var folder = new TempFolder();
        var world = new GameWorld(new GameDesign(new ContentFiles(null)));
        using var store = new GameStore(folder.Path, TimeProvider.System, world.Unvisited.Enter);
        var codes = new LoginCodes();
        await using var server = new LinkServer(TestServer.OptionsFor(folder.Path), store, world, codes);
        // Chance decides who is quicker.
        for (long player = 1; player <= 5; player++)
        {
            using LinkPeer one = await LinkPeer.ConnectAsync(server.Address), other = await LinkPeer.ConnectAsync(server.Address);
            // Nobody comes in before both have begun to.
            store.Change(_ =>
            {
                BeginLogin(player, one);
                BeginLogin(player, other);
            });

            // The inner await gives the task that ended first, and the outer one passes on its
            // failure, if any. One link has to end, and the player must still be present through
            // the other.
            await await Task.WhenAny(one.ReadToEndAsync(), other.ReadToEndAsync());
            Assert.True(SpinWait.SpinUntil(() => world.IsPresent(player), FrameworkHost.Patience));
        }

        void BeginLogin(long player, LinkPeer client)
        {
            // A code can be taken only once. If Take gives null, the server already has it and the
            // login has begun. If it gives something, the test has used the code up itself, so a
            // new one is issued and sent.
            string code;
            do
            {
                code = codes.Issue(new(player, "mira test", "en-US"));
                client.Send($"login login_code={code}&new=1");
                Thread.Sleep(100);
            }
            while (codes.Take(code) != null);
        }
    }

    [Fact]
    public async Task Nobody_plays_without_a_fresh_login_code()
    {
        await using TestServer test = await TestServer.StartAsync();
        var (client, code) = await TestServer.ConnectAsync(test.Server.Address, "mira");
        client.Send($"call 1 {CountUp.At}");
        client.Send($"login login_code={code}&new=1");
        // The first packet is the answer to the login, so the call sent ahead of it got no reply,
        // and the count of 0 shows that it was not done either.
        Assert.Equal("success", (string)(await client.ReadJsonAsync())["type"]);
        Assert.Equal(0, test.Server.Change(store => CountUp.Read(store, 1)));

        // The thief has a link of its own but shows a code that was already used, and is told to
        // log in again.
        var (thief, _) = await TestServer.ConnectAsync(test.Server.Address, "thief");
        thief.Send($"login login_code={code}&new=1");
        Assert.Equal((int)Error.ReLoginRequired, (int)(await thief.ReadJsonAsync())["error"]);
        client.Dispose();
        thief.Dispose();
    }

    [Fact]
    public async Task A_stranger_may_say_little()
    {
        await using TestServer test = await TestServer.StartAsync();
        var (client, _) = await TestServer.ConnectAsync(test.Server.Address, "mira");
        // A ping is answered even before a login, so the link does work and it is the length of
        // the next line that ends it.
        client.Send("ping");
        await client.ReadToAsync("pong");

        client.Send("ping " + new string('x', 100_000));

        await client.ReadToEndAsync();
        client.Dispose();
    }

    [Fact]
    public async Task Of_two_games_of_one_player_the_older_one_is_told_why_it_ends()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer older = await test.LoginAsync();
        LinkPeer newer = await test.LoginAsync();

        // The kick has to arrive before the link closes, so it is read first and the end of the
        // link after it.
        Assert.Equal("kick", (string)(await older.ReadEventsAsync()).Single()!["type"]);
        await older.ReadToEndAsync();

        // Whoever was cut off and has not heard it gives way, too, be it on a device that bears the same name.
        (LinkPeer late, string code) = await TestServer.ConnectAsync(test.Server.Address, "mira");
        // With new=0 the client claims to go on with a game, but begun_with names another one than
        // the newer link plays. It is let in, hears the kick, and the newer game still counts to
        // 1.
        late.Send($"login login_code={code}&new=0&answered=1&begun_with=earlier");
        Assert.Equal("success", (string)(await late.ReadJsonAsync())["type"]);
        Assert.Equal("kick", (string)(await late.ReadEventsAsync()).Single()!["type"]);
        late.Dispose();
        Assert.Equal(1, (int)(await newer.CallAsync(1, CountUp.At))["data"]!["result"]);
    }

    [Fact]
    public async Task A_kick_tells_why_before_the_link_ends()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();
        LinkPeer other = await test.LoginAsync("other");

        // Kicks player 1, who logged in first. The other player's link has to go on answering.
        test.Server.Kick(1);

        Assert.Equal("kick", (string)(await client.ReadEventsAsync()).Single()!["type"]);
        await client.ReadToEndAsync();
        Assert.Equal(1, (int)(await other.CallAsync(1, CountUp.At))["data"]!["result"]);
    }
}
