/*
 * Plays clients that send too much, read too little or never finish what they began, and checks
 * that the server cuts, refuses or forgets them while others are still served. Typically a test
 * starts a server, loads it over real links or HTTP, and puts news or devices in bulk into the
 * store through Server.Change. What the server notices only a moment later is awaited with
 * SpinWait, up to FrameworkHost.Patience. LogRecorder hears the log of the whole process, so the
 * class belongs to a named collection, whose tests xUnit runs one after another.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Tests;

/// <summary>What one client can take from the others: nothing.</summary>
[Collection("The log of the process")]
public sealed class LimitTests
{
    [Fact]
    public async Task Who_never_reads_what_is_sent_loses_the_link_before_it_fills_the_memory()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer bystander = await test.LoginAsync("bystander");
        LinkPeer client = await test.LoginAsync();
        client.Send("subscribe 4");
        // Waiting for this answer makes sure that the subscription, sent before it on the same
        // link, has been handled when the pushes begin.
        await client.CallAsync(1, CountUp.At);
        const int sent = 40;

        // Each round pushes 1 MiB of random bytes, which is about 1.4 million characters in
        // Base64; all 40 make some 56 million.
        for (int i = 0; i < sent; i++)
        {
            // It cannot be packed, so no buffer of the system holds it.
            string noise = Convert.ToBase64String(
                Random.Shared.GetItems<byte>([.. Enumerable.Range(0, 256).Select(one => (byte)one)], 1 << 20));
            test.Server.Change(store => store.Pushes.ToChannel(4, new JsonData { ["content"] = noise }));
        }

        // Only now does the client read. It gets what had left the server before the link was cut,
        // and null then marks the end. More than 20 of the 40 would mean that too much had been
        // kept for it.
        int read = 0;
        while (await client.ReadAsync() != null)
            read++;
        Assert.InRange(read, 1, sent / 2);
        // The bystander's link has survived. The count is its own: 1, although the other client
        // has called CountUp before.
        Assert.Equal(1, (int)(await bystander.CallAsync(1, CountUp.At))["data"]!["result"]);
    }

    [Fact]
    public async Task Many_who_do_not_read_lose_their_links_before_they_fill_the_memory_together()
    {
        await using TestServer test = await TestServer.StartAsync();
        const int crowd = 40;
        for (int i = 0; i < crowd; i++)
        {
            LinkPeer client = await test.LoginAsync($"{i}");
            client.Send("subscribe 4");
            await client.SettleAsync();
        }

        // Nothing leaves the server any more.
        test.Server.Switches.Link = new SlowLink(TimeSpan.FromHours(1), TimeSpan.FromHours(1));
        // These are 3,145,728 characters. One such text for each of the 40 makes about 126 million
        // and is borne by all; a second one for each must cost links.
        string text = new('x', 3 << 20);
        test.Server.Change(store => store.Pushes.ToChannel(4, new JsonData { ["content"] = text }));
        Assert.Equal(crowd, CountPresent());
        test.Server.Change(store => store.Pushes.ToChannel(4, new JsonData { ["content"] = text }));

        Assert.True(SpinWait.SpinUntil(() => CountPresent() < crowd, FrameworkHost.Patience));
        // Only as many may go as are needed to make room, so at least 13 of the 40 must still be
        // there.
        Assert.InRange(CountPresent(), crowd / 3, crowd);

        // On a new store players are numbered from 1 in the order of their first login, so 1 to 40
        // are the crowd.
        int CountPresent() => Enumerable.Range(1, crowd).Count(player => test.Server.World.IsPresent(player));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 100)]
    public async Task Nobody_listens_before_the_login_or_to_the_whole_world(bool isLoggedIn, int expected)
    {
        await using TestServer test = await TestServer.StartAsync();
        using LinkPeer client = await ConnectAsync(test, isLoggedIn);
        for (int channel = 1; channel <= 200; channel++)
            client.Send($"subscribe {channel}");
        await client.SettleAsync();

        test.Server.Change(store =>
        {
            for (int channel = 1; channel <= 200; channel++)
                store.Pushes.ToChannel(channel, new JsonData { ["content"] = "Hello" });
        });
        // The pong follows the pushes sent before it, so the loop below knows when it has seen
        // them all. A closed link would end it too. Of 200 channels asked for, a player hears 100
        // and a stranger none.
        client.Send("ping");

        int heard = 0;
        while (await client.ReadAsync() is { } text && text != "pong")
            heard++;
        Assert.Equal(expected, heard);
    }

    [Fact]
    public async Task Nobody_sends_more_parameters_or_longer_names_of_devices_than_any_client()
    {
        await using TestServer test = await TestServer.StartAsync();
        using LinkPeer client = await test.LoginAsync();
        string many = string.Concat(Enumerable.Repeat("a=&", 10_001));
        client.Send($"call 1 {CountUp.At}?{many}");
        // Returns only when the server has closed the link. That is why the overlong name needs a
        // second client.
        await client.ReadToEndAsync();
        using LinkPeer other = await test.LoginAsync("other");
        other.Send($"call 1 /{new string('x', 10_000)}");
        await other.ReadToEndAsync();

        foreach (string form in new[] { many, $"login_hwid=test&login_key={new string('x', 10_000)}" })
            Assert.Equal("error", (string)(await TestServer.PostAsync(test.Server.Address, "/auth/device", form))["type"]);
    }

    /// <summary>Each of them would keep the names of its device in memory for ever.</summary>
    [Fact]
    public void Of_those_who_never_log_in_only_the_last_ones_are_remembered()
    {
        var codes = new LoginCodes();
        string first = codes.Issue(new(1, "first", "en-US")), replaced = codes.Issue(new(2, "second", "en-US"));
        // Range gives the players 2 to 10,001. Together with player 1 these are more than are
        // remembered, so the oldest code is gone. The earlier code of player 2 fails for another
        // reason: a newer one for the same player has replaced it.
        string[] crowd = [.. Enumerable.Range(2, 10_000).Select(player => codes.Issue(new(player, $"{player}", "en-US")))];
        Assert.Equal([null, null, 2, 10_001], new[] { first, replaced, crowd[0], crowd[^1] }.Select(code => codes.Take(code)?.Player));
    }

    /// <summary>Each of them would stay on the disk for ever.</summary>
    [Fact]
    public async Task Devices_that_never_log_in_are_forgotten_once_many_others_have_come()
    {
        await using TestServer test = await TestServer.StartAsync();
        (await test.LoginAsync("mira")).Dispose();
        (long joel, long lea) = (Enter("joel"), Enter("lea"));
        test.Server.Change(store =>
        {
            for (int i = 0; i < 20_000; i++)
            {
                store.Players.Enter($"{i}", "test");
                // Her first attempt has failed, and she logs in right after this one.
                if (i == 15_000)
                    store.Players.Enter("lea", "test");
            }
        });

        // Mira is kept because she has logged in, and lea because she entered again among the
        // crowd. Device 0 came right after lea and still has its number from then. Joel entered
        // before them, never came back and gets a new number.
        Assert.Equal((1, lea, lea + 1), (Enter("mira"), Enter("lea"), Enter("0")));
        Assert.NotEqual(joel, Enter("joel"));

        // When all numbers are given that players can have, theirs are free again. The next ones belong to those whom the server plays.
        using (var file = new SqliteConnection($"Data Source={test.DataFolder}/game.db;Pooling=False"))
        {
            file.Open();
            using var sql = new Sql(file);
            // SQLite keeps here the highest number given so far. The next one is therefore
            // FirstServed - 1, the last before those whom the server plays.
            sql.Run("UPDATE sqlite_sequence SET seq = $1 WHERE name = 'players'", PlayerTable.FirstServed - 2);
        }

        Assert.Equal((PlayerTable.FirstServed - 1, 1), (Enter("the last"), Enter("mira")));
        // No higher number is left, so both must get free ones, from 2 on, since 1 still belongs
        // to mira. Asking again must give the same numbers, which shows that they are really taken
        // and not handed out twice.
        long[] next = [Enter("one more"), Enter("another")];
        Assert.All(next, one => Assert.InRange(one, 2, PlayerTable.FirstServed - 2));
        Assert.Equal((next[0], next[1]), (Enter("one more"), Enter("another")));

        long Enter(string device) => test.Server.Change(store => store.Players.Enter(device, "test"));
    }

    /// <summary>Others can see to it that there are more than a client could confirm at once, on each link again.</summary>
    [Theory]
    [InlineData(200, Error.None, 200)]
    [InlineData(12_000, Error.CallHistoryLost, 2001)]
    public async Task Who_has_missed_thousands_of_news_loads_anew(int missed, Error expected, int kept)
    {
        await using TestServer test = await TestServer.StartAsync();
        (await test.LoginAsync()).Dispose();
        // The news have to come while the player is away, so the test waits until the closed link
        // has been noticed.
        Assert.True(SpinWait.SpinUntil(() => !test.Server.World.IsPresent(1), FrameworkHost.Patience));
        // The server notes a moment later that the player has left.
        Assert.True(SpinWait.SpinUntil(
            () => test.Server.Change(store => store.Players.GetLeaveTime(1, now: -1)) > 0, FrameworkHost.Patience));
        test.Server.Change(store =>
        {
            for (int i = 0; i < missed; i++)
                store.Events.Add(1, "news", JsonData.NewObject());
        });

        // All of 200 are kept, but of 12,000 only 2001. With those the login with new=0 below is
        // refused with CallHistoryLost, since the client could no longer get everything it has
        // missed.
        Assert.Equal(kept, test.Server.Change(store => store.Events.Waiting(1).Count));
        (LinkPeer client, string code) = await TestServer.ConnectAsync(test.Server.Address, "mira");
        client.Send($"login login_code={code}&new=0");
        Assert.Equal(expected, (Error)(int)(await client.ReadJsonAsync())["error"]);
        client.Dispose();
        // After the refusal this login starts afresh and nothing waits any more. Where the first
        // login was accepted, the 200 are still waiting, because nobody has confirmed them.
        await test.LoginAsync();
        Assert.Equal(expected == Error.None ? kept : 0, test.Server.Change(store => store.Events.Waiting(1).Count));
    }

    /// <summary>More and more would wait for it, as long as it stays.</summary>
    [Theory]
    [InlineData("ping")]
    [InlineData("pause")]
    public async Task Who_never_confirms_thousands_of_news_loses_the_link(string last)
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();
        // The last word before the flood leaves the client either active or paused, and neither
        // may spare it.
        client.Send(last);
        test.Server.Change(store =>
        {
            for (int i = 0; i < 12_000; i++)
                store.Events.Add(1, "news", JsonData.NewObject());
        });
        // Reads everything but confirms nothing, until the server closes the link.
        await client.ReadToEndAsync();

        Assert.True(SpinWait.SpinUntil(() => !test.Server.World.IsPresent(1), FrameworkHost.Patience));
        // Each try adds one more event and counts what waits. The number must settle at 2001
        // however often this is repeated, and trying again bridges the moment until the server has
        // dealt with the lost link.
        Assert.True(SpinWait.SpinUntil(() => AddOne() == 2001, FrameworkHost.Patience));

        int AddOne() => test.Server.Change(store =>
        {
            store.Events.Add(1, "news", JsonData.NewObject());
            return store.Events.Waiting(1).Count;
        });
    }

    /// <summary>No answer has to be awaited before the next such word, and each of them changes the store.</summary>
    [Fact]
    public async Task Who_says_all_the_time_that_the_computer_has_woken_up_holds_up_nobody()
    {
        await using TestServer test = await TestServer.StartAsync(Repository.Content);
        LinkPeer bystander = await test.LoginAsync("bystander");
        var crowd = new List<LinkPeer>();
        for (int i = 0; i < 8; i++)
        {
            crowd.Add(await test.LoginAsync($"{i}"));
            await crowd[i].CallAsync(1, "/player/load");
        }

        // Eight clients send 800 words each without waiting for anything, 6400 in all. SettleAsync
        // completes for each of them only after its own have been handled.
        Task all = Task.WhenAll(crowd.ConvertAll(client => Task.Run(() =>
        {
            for (int i = 0; i < 800; i++)
                client.Send("unpause");
            return client.SettleAsync();
        })));
        for (int i = 1; i <= 40; i++)
            await bystander.CallAsync(i, CountUp.At);

        // The bystander has its 40 answers while the crowd is still being served. Were the crowd
        // done by now, the calls might have waited behind it.
        Assert.False(all.IsCompleted);
        await all;
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 20)]
    public async Task Nobody_fills_the_log_with_what_a_client_tells_of_itself(bool isLoggedIn, int expected)
    {
        await using TestServer test = await TestServer.StartAsync();
        using LinkPeer client = await ConnectAsync(test, isLoggedIn);
        // Recording starts after the connection, so that only what follows is counted.
        using var log = new LogRecorder();
        for (int i = 0; i < 100; i++)
            client.Send("state {}");
        // The lines may be counted only after all 100 reports have been handled. Of these a player
        // gets 20 into the log and a stranger none.
        await client.SettleAsync();
        Assert.Equal(expected, log.TakeLines().Count(line => line.EndsWith("{}", StringComparison.Ordinal)));
    }

    [Fact]
    public async Task Nobody_fills_the_log()
    {
        await using TestServer test = await TestServer.StartAsync();
        var address = new Uri(test.Server.Address);
        using var log = new LogRecorder();

        // What clients tell has its room in each hour.
        const int most = 1 << 16;
        // Sixteen texts of 65,536 letters come first, then ever shorter ones: 32,768, 16,384 and
        // so on down to a single letter. Whatever room is left in the hour is thus filled as far
        // as it goes.
        foreach (int letters in Enumerable.Repeat(most, 16).Concat(Enumerable.Range(1, 16).Select(half => most >> half)))
            await TestServer.PostAsync(test.Server.Address, "/entry", new string('x', letters));
        // Something must have been written, or the silence below would prove nothing. TakeLines
        // also empties the recorder, so the next reading holds only what comes after.
        Assert.NotEmpty(log.TakeLines());

        // Beyond it nobody is heard of who sends broken frames or nonsense, and never who leaves in the middle of a question.
        byte[] whole = TcpFrame.Pack("nonsense")!;
        // Drops the last four bytes and lowers the length in the header by four. The frame is
        // whole by its length, but its packed content breaks off. One byte is enough for the
        // length because the word is so short.
        byte[] cut = [0, 0, 0, (byte)(whole[3] - 4), .. whole[TcpFrame.HeaderLength..^4]];
        foreach (byte[] frame in new[] { whole, cut })
        {
            using LinkPeer stranger = await ConnectAsync(test, isLoggedIn: false);
            stranger.SendBytes(frame);
            await stranger.ReadToEndAsync();
        }

        for (int i = 0; i < 20; i++)
        {
            // Lingering for zero seconds makes Dispose reset the connection instead of closing it
            // in order. The server has then received one of nine promised bytes.
            using var visitor = new Socket(SocketType.Stream, ProtocolType.Tcp) { LingerState = new LingerOption(true, 0) };
            await visitor.ConnectAsync(address.Host, address.Port);
            visitor.Send(Encoding.ASCII.GetBytes(
                $"POST /auth/version HTTP/1.1\r\nHost: {address.Authority}\r\nContent-Length: 9\r\n\r\nx"));
            await TestServer.PostAsync(test.Server.Address, "/auth/config", "");
        }

        // The servers of other tests write here too.
        Assert.DoesNotContain(log.TakeLines(), line => line.Contains("link of player 0", StringComparison.Ordinal)
            || line.Contains("/auth/version", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_gives_wrong_orders_all_day_hides_nothing_that_has_failed()
    {
        using var seen = new LogRecorder();
        var log = new LimitedLog(seen, TimeProvider.System);
        // A thousand warnings of 16,384 letters would be some 16 million; at most 100 lines may
        // come through.
        for (int i = 0; i < 1000; i++)
            log.MessageLogWarning(new string('x', 1 << 14));
        Assert.InRange(seen.TakeLines().Length, 1, 100);

        // An exception must be written even when the room for warnings is used up.
        log.MessageLogException(new IOException("A visit has failed."));
        Assert.Single(seen.TakeLines());
    }

    [Fact]
    public async Task Links_have_a_limit_for_each_address_and_in_all()
    {
        using var folder = new TempFolder();
        await using GameServer server = await GameServer.StartAsync(
            new ServerOptions { DataFolder = folder.Path, MostLinks = 3, MostLinksOfOne = 2 });
        using LinkPeer first = await TestServer.LoginAsync(server.Address, "mira");
        using LinkPeer second = await TestServer.LoginAsync(server.Address, "joel");
        // Two links from this address are open, which is the most for one, so the third gets no
        // greeting and ends at once.
        Assert.Null(await (await ConnectAsync("127.0.0.1")).ReadAsync());

        // Who does not tell who they are makes room for others.
        using LinkPeer stranger = await ConnectAsync("127.0.0.2");
        Assert.NotNull(await stranger.ReadAsync());
        using LinkPeer elsewhere = await ConnectAsync("127.0.0.3");
        // With mira, joel and the stranger all three places are taken. The newcomer is greeted all
        // the same, and the stranger, the only one of the three who has not logged in, loses the
        // link for it.
        Assert.NotNull(await elsewhere.ReadAsync());
        Assert.Null(await stranger.ReadAsync());

        first.Dispose();
        string? greeting = null;
        // The place of the closed link becomes free only when the server has noticed its end.
        // Until then each try reads null; 3000 tries with 20 milliseconds between them give it at
        // least a minute.
        for (int i = 0; greeting == null && i < 3000; i++)
        {
            await Task.Delay(20);
            greeting = await (await ConnectAsync("127.0.0.1")).ReadAsync();
        }

        Assert.NotNull(greeting);

        async Task<LinkPeer> ConnectAsync(string from)
        {
            // Binding the socket to a chosen loopback address makes one machine look like several
            // clients. Port 0 lets the system pick a free one.
            var socket = new TcpClient(new IPEndPoint(IPAddress.Parse(from), 0));
            await socket.ConnectAsync(IPEndPoint.Parse(server.LinkAddress));
            return new LinkPeer(socket);
        }
    }

    [Fact]
    public async Task A_crowd_that_asks_for_files_and_never_reads_them_keeps_nobody_from_logging_in()
    {
        await using TestServer test = await TestServer.StartAsync(Repository.Content);
        var site = new Uri(test.Server.Address);
        byte[] question = Encoding.ASCII.GetBytes($"GET /content/1/molds.json HTTP/1.1\r\nHost: {site.Authority}\r\n\r\n");
        var crowd = new List<TcpClient>();
        // Ten more than VisitorDoor.Served, so that even with all its places taken some are left
        // over.
        for (int i = 0; i < VisitorDoor.Served + 10; i++)
        {
            // With so small a buffer the system cannot take in the whole file for a client that
            // does not read, and the server is left with an unfinished answer.
            crowd.Add(new TcpClient { ReceiveBufferSize = 4096 });
            await crowd[^1].ConnectAsync(site.Host, site.Port);
            await crowd[^1].GetStream().WriteAsync(question);
        }

        // A login also asks over HTTP, at the same address as the crowd. If the unread answers
        // held all places for good, it would not come through.
        await test.LoginAsync();
        crowd.ForEach(one => one.Dispose());
    }

    /// <summary>One copy for each of those who never read them would fill the memory.</summary>
    [Theory]
    [InlineData("molds.json")]
    [InlineData("generic.bytes")]
    [InlineData("ru-RU.json")]
    public void All_who_fetch_a_file_get_the_same_bytes(string name)
    {
        var content = new ContentFiles(Repository.Content);
        string file = content.Find(name)!;
        // Same compares references, so two arrays with equal bytes would fail.
        Assert.Same(content.Read(file), content.Read(file));
    }

    [Fact]
    public async Task A_crowd_that_wants_more_than_the_system_allows_does_not_end_the_server()
    {
        // The limit is set by the shell's ulimit for the server alone. Sockets count as open
        // files, so 600 connections go beyond 512. Because of exec the server takes the place of
        // the shell, and both Kill and the processor time below concern the server itself.
        if (!OperatingSystem.IsLinux())
            return;
        using var folder = new TempFolder();
        using Process server = Process.Start(new ProcessStartInfo("sh")
        {
            ArgumentList = { "-c", $"ulimit -n 512; exec dotnet '{typeof(Program).Assembly.Location}' '{folder.Path}'" },
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        try
        {
            // Program writes its address as the first line, once it can be reached.
            string address = (await server.StandardOutput.ReadLineAsync())!;
            JsonData device = await TestServer.PostAsync(address, "/auth/device", "login_key=mira&login_hwid=test");
            var link = IPEndPoint.Parse((string)device["data"]!["server"]);
            var site = IPEndPoint.Parse(new Uri(address).Authority);
            var crowd = new List<TcpClient>();
            for (int i = 0; i < 600; i++)
            {
                crowd.Add(new TcpClient());
                // Takes turns between the two ports, so that both the links and the HTTP side run
                // out of room.
                await crowd[^1].ConnectAsync(i % 2 == 0 ? link : site);
            }

            Assert.True(await BecomesCalmAsync());
            crowd.ForEach(one => one.Dispose());
            using LinkPeer client = await ComeInAsync(address);
            Assert.Equal(1, (int)(await client.CallAsync(1, CountUp.At))["data"]!["result"]);
        }
        finally
        {
            server.Kill();
        }

        // There is room again as soon as the server has noticed that the crowd has left.
        static async Task<LinkPeer> ComeInAsync(string address)
        {
            // Tries up to 300 times with a tenth of a second between. After that the filter no
            // longer matches, and the exception fails the test.
            for (int wait = 0; ; wait++)
            {
                try
                {
                    return await TestServer.LoginAsync(address, "mira");
                }
                catch (Exception e) when (wait < 300 && e is IOException or HttpRequestException)
                {
                    await Task.Delay(100);
                }
            }
        }

        // Whoever tries again and again without a pause never does.
        async Task<bool> BecomesCalmAsync()
        {
            // Calm means one whole second with less than 50 milliseconds of processor time, looked
            // for during about a minute. Process keeps the values it has read, so each reading
            // needs a Refresh before it.
            for (int second = 0; second < 60; second++)
            {
                server.Refresh();
                TimeSpan before = server.TotalProcessorTime;
                await Task.Delay(1000);
                server.Refresh();
                if (server.TotalProcessorTime - before < TimeSpan.FromMilliseconds(50))
                    return true;
            }

            return false;
        }
    }

    [Fact]
    public async Task What_is_kept_can_be_read_by_its_owner_alone()
    {
        if (OperatingSystem.IsWindows())
            return;
        using var folder = new TempFolder();
        const UnixFileMode ownerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        // The first start creates the files, the second finds them with the wider rights set at
        // the end of the first round. Both must end with files for the owner alone. The letter is
        // sent so that the file for support is among the five.
        for (int start = 0; start < 2; start++)
        {
            await using GameServer server = await GameServer.StartAsync(TestServer.OptionsFor(folder.Path));
            using (var http = new HttpClient())
            using (var letter = new FormUrlEncodedContent([new("email", "mira@example.com"), new("info", "Hello")]))
                await http.PostAsync(server.Address + "/support", letter);
            Assert.Equal(5, Directory.GetFiles(folder.Path).Length);
            foreach (string file in Directory.GetFiles(folder.Path))
            {
                Assert.Equal(ownerOnly, File.GetUnixFileMode(file));
                // As older servers have left it.
                File.SetUnixFileMode(file, ownerOnly | UnixFileMode.GroupRead | UnixFileMode.OtherRead);
            }
        }
    }

    [Fact]
    public async Task Letters_to_support_are_taken_however_many_came_before_and_do_not_fill_the_disk()
    {
        using var folder = new TempFolder();
        await using GameServer server = await GameServer.StartAsync(TestServer.OptionsFor(folder.Path));
        using var http = new HttpClient();
        for (int round = 0; round < 4; round++)
        {
            string written = $"Letter {round}.";
            using var letter = new FormUrlEncodedContent([new("email", "mira@example.com"), new("info", written)]);
            Assert.Equal(HttpStatusCode.OK, (await http.PostAsync(server.Address + "/support", letter)).StatusCode);

            string[] files = Directory.GetFiles(folder.Path, "support*");
            string kept = string.Concat(files.Select(File.ReadAllText));
            // The very first letter must outlast all that follows, the newest must have been
            // taken, and two files are the most that may be there.
            Assert.Equal((true, true, true), (kept.Contains("Letter 0."), kept.Contains(written), files.Length <= 2));
            // Somebody sends letters without end.
            foreach (string file in files)
            {
                await using FileStream full = File.OpenWrite(file);
                // Grows the file to 17 MiB with zeros behind the text, which stays readable. The
                // next letter therefore meets files that are already very large.
                full.SetLength(17 << 20);
            }
        }
    }

    /// <summary>
    /// A stranger has an open link but leaves the login code unused, so the server does not know
    /// which player it is.
    /// </summary>
    private static async Task<LinkPeer> ConnectAsync(TestServer test, bool isLoggedIn) => isLoggedIn
        ? await test.LoginAsync()
        : (await TestServer.ConnectAsync(test.Server.Address, "stranger")).Client;
}
