/*
 * Checks how commands are answered over a link: what they return, what a failure leaves behind,
 * and how the server tells a repeated command from a new one when replies or links are lost. Each
 * test starts its own TestServer and logs in as a client, so the counter behind CountUp.At starts
 * from nothing every time. That counter is the main measure: its result shows how often the
 * command has really been done. Server.Change alters the store directly, and Server.Switches makes
 * the server lose replies or refuse orders on purpose.
 */
namespace Solvane.LocalServer.Tests;

public sealed class CommandTests
{
    [Fact]
    public async Task A_player_loads_what_is_stored_whole_or_in_parts()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();

        JsonData fresh = (await client.CallAsync(1, "/player/load"))["data"]!["result"]!;
        // Nothing has been stored for the player yet, and the load still gives a document, with
        // the uid as the name.
        Assert.Equal((1, "1"), ((int)fresh["uid"], (string)fresh["name"]));

        test.Server.Change(store =>
            store.Documents.Write("player", 1, new JsonData { ["uid"] = 1, ["name"] = "Mira", ["last_march_id"] = 5 }));
        JsonData whole = (await client.CallAsync(2, "/player/load"))["data"]!["result"]!;
        Assert.Equal(("Mira", 5), ((string)whole["name"], (int)whole["last_march_id"]));
        // The reply holds the fields that were asked for and no others. One that is not stored,
        // like marches, comes as null instead of being left out.
        Assert.Equal(
            """{"last_march_id":5,"marches":null}""",
            (await client.CallAsync(3, "/player/load?fields%5B%5D=last_march_id&fields%5B%5D=marches"))["data"]!["result"]!.ToJson());
    }

    [Theory]
    [InlineData("/test/count?fail=refuse", Error.LookupNotFound)]
    [InlineData("/test/count?fail=crash", Error.InternalServerError)]
    [InlineData("/test/count?fail=later", Error.RetryRequest)]
    [InlineData("/test/nothing", Error.LookupNotFound)]
    public async Task A_command_that_fails_changes_nothing_and_the_next_one_works(string command, Error expected)
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();

        // The failure must arrive as an ordinary reply, even for a crash or an unknown path, so
        // that the link stays usable for the next call.
        JsonData failure = await client.CallAsync(1, command);

        Assert.Equal("error", (string)failure["type"]);
        Assert.Equal((int)expected, (int)failure["error"]);
        // A count of 1 proves that the failed command left the counter alone; had its change been
        // kept, this would be 2. The single event shows the same for events.
        JsonData next = await client.CallAsync(2, CountUp.At);
        Assert.Equal(1, (int)next["data"]!["result"]);
        Assert.Equal(1, (int)(await client.ReadEventsAsync()).Single()!["data"]!["count"]);
    }

    /// <summary>After some refusals a client goes on, and after others it has to load anew, whatever they are for.</summary>
    [Theory]
    [InlineData("/player/buy", Error.Sync)]
    [InlineData("/hero/revive", Error.FatalSyncError)]
    public async Task An_order_that_the_server_was_told_to_refuse_is_answered_like_any_other_refusal(string order, Error expected)
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();
        // The switch is set after the login and holds for one order. Which error comes back
        // depends on the order, as the two rows show.
        test.Server.Switches.OrdersToRefuse = 1;

        Assert.Equal((int)expected, (int)(await client.CallAsync(1, $"{order}?order_ts={test.Server.Now}"))["error"]);
    }

    [Fact]
    public async Task A_repeated_command_gets_its_reply_again_and_is_done_once()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();

        // Both are sent before any reply is read, so the second is on its way while the first may
        // still be at work.
        client.Send($"call 1 {CountUp.At}");
        client.Send($"call 1 {CountUp.At}");
        // A client whose main thread hangs has had both replies by then, and sends the command again all the same.
        JsonData[] replies = [await client.ReadReplyAsync(), await client.ReadReplyAsync(), await client.CallAsync(1, CountUp.At)];

        Assert.Equal([false, true, true], replies.Select(reply => reply["repeated"] != null));
        Assert.All(replies, reply => Assert.Equal(1, (int)reply["data"]!["result"]));
        // The same command under a new number is a new wish. The result 2 shows that the three
        // sendings before it counted once altogether.
        Assert.Equal(2, (int)(await client.CallAsync(2, CountUp.At))["data"]!["result"]);
    }

    [Fact]
    public async Task Whoever_loads_anew_on_a_standing_link_gets_the_state_of_that_moment()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();
        // Both rounds use request number 1 for the same command. A kept reply would give "Mira"
        // again in the second round, so a load has to be answered from the store each time.
        foreach (string name in new[] { "Mira", "Miranda" })
        {
            test.Server.Change(store => store.Documents.Write("player", 1, new JsonData { ["uid"] = 1, ["name"] = name }));
            Assert.Equal(name, (string)(await client.CallAsync(1, "/player/load"))["data"]!["result"]!["name"]);
        }
    }

    [Fact]
    public async Task A_command_cut_off_with_the_link_is_answered_after_the_next_login_without_doing_it_twice()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();
        test.Server.Change(store => store.Events.Add(1, "gift", JsonData.NewObject()));
        // The gift is read before the command is sent, so that the event read after it can only be
        // the one of the count.
        Assert.Single(await client.ReadEventsAsync());
        test.Server.Switches.RepliesToLose = 1;
        client.Send($"call 7 {CountUp.At}");
        // The event arrives although the reply is lost, which shows that the command was done
        // before the link is cut.
        Assert.Single(await client.ReadEventsAsync());
        client.Dispose();

        client = await test.LoginAsync(isNew: false);
        // After the login the gift comes again, but alone: the event of the count is held back
        // until the lost answer has been given.
        Assert.Equal("gift", (string)(await client.ReadEventsAsync()).Single()!["type"]);
        // The number differs from the lost call 7, but the command is the same, and the server
        // takes it for the repetition.
        client.Send($"call 8 {CountUp.At}");
        // What it has led to comes behind the answer, as if nothing had been lost.
        JsonData reply = await client.ReadJsonAsync();
        Assert.True((bool)reply["repeated"]);
        Assert.Equal(1, (int)reply["data"]!["result"]);
        Assert.Single(await client.ReadEventsAsync());
        // With the answer delivered, the same command counts anew. A 3 here would mean that call 8
        // had been done as well.
        Assert.Equal(2, (int)(await client.CallAsync(9, CountUp.At))["data"]!["result"]);
    }

    /// <summary>
    /// The server looks at everyone's events at the same moments, and one of these may fall between a login and the first command.
    /// </summary>
    [Fact]
    public async Task Events_wait_for_a_lost_answer_whenever_its_client_has_come_back()
    {
        var clock = new StepClock(DateTimeOffset.UtcNow);
        await using TestServer test = await TestServer.StartAsync(clock: clock);
        LinkPeer client = await test.LoginAsync();
        test.Server.Switches.RepliesToLose = 1;
        client.Send($"call 7 {CountUp.At}");
        Assert.Single(await client.ReadEventsAsync());
        // 0.9 seconds before the login and 0.2 after it make 1.1, so the mark of one second falls
        // between the login and call 8.
        clock.Advance(TimeSpan.FromSeconds(0.9));

        client = await test.LoginAsync(isNew: false);
        clock.Advance(TimeSpan.FromSeconds(0.2));
        // The clock of the test moves only by Advance. This is real time, in which the server can
        // do what the step has set off.
        await Task.Delay(100);
        test.Server.Change(store => store.Events.Add(1, "gift", JsonData.NewObject()));
        client.Send($"call 8 {CountUp.At}");

        // The first packet after the login has to be the answer. Had the events been sent at the
        // mark, they would be read here instead.
        Assert.True((bool)(await client.ReadJsonAsync())["repeated"]);
        Assert.Equal(["counted", "gift"], (await client.ReadEventsAsync()).Select(one => (string)one!["type"]));
    }

    [Fact]
    public async Task What_a_command_leads_to_comes_behind_its_answer_however_much_happens_to_its_player()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();
        using var over = new CancellationTokenSource(TimeSpan.FromSeconds(2));
        // Four tasks add events for the same player without a pause, so that events are being sent
        // at almost any moment around a reply.
        Task[] others = [.. Enumerable.Range(0, 4).Select(_ => Task.Run(() =>
        {
            while (!over.IsCancellationRequested)
                test.Server.Change(store => store.Events.Add(1, "gift", JsonData.NewObject()));
        }))];

        // Every command counts once from nothing, so the request number is also the count that its
        // event tells: call 3 leads to the event with count 3.
        for (int count = 1; !over.IsCancellationRequested; count++)
        {
            client.Send($"call {count} {CountUp.At}");
            JsonData packet;
            // Packets without a request_id carry events. Those read before the reply may tell of
            // gifts or of earlier counts, but not of the count of this call.
            while ((packet = await client.ReadJsonAsync())["data"]!["request_id"] == null)
                Assert.DoesNotContain(packet["data"]!["events"]!.Items, one => one!["data"]!["count"] is { } told && (int)told == count);
        }

        // Waits for the tasks before the server is disposed, and brings up any exception they have
        // thrown.
        await Task.WhenAll(others);
    }

    [Fact]
    public async Task After_a_lost_link_the_same_wish_counts_anew_once_its_first_reply_was_received()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();
        await client.CallAsync(1, CountUp.At);
        // The server has heard by then that the reply arrived.
        await client.SettleAsync();
        client.Dispose();

        client = await test.LoginAsync(isNew: false);
        // Command and order of numbers are like those after a lost reply, but the first reply is
        // known to have arrived. So this is a second wish and gives 2.
        Assert.Equal(2, (int)(await client.CallAsync(2, CountUp.At))["data"]!["result"]);
        client.Dispose();

        // A client that starts anew counts its requests from 1 again.
        client = await test.LoginAsync(isNew: true);
        Assert.Equal(3, (int)(await client.CallAsync(2, CountUp.At))["data"]!["result"]);
    }

    /// <summary>
    /// The first command has number 7. With answered 0 the numbers decide: after two links 9 is 7 +
    /// 2 and a repetition, while after one link 9 is more than 7 + 1, so a command lies between and
    /// this one is new. Any other value of answered decides by itself: 6 says that the reply to 7
    /// is missing, even if the next number is 12, and 7 says that it arrived, even if the next is
    /// 8.
    /// </summary>
    [Theory]
    [InlineData("the reply was lost, and a second link too", false, 2, 0, 9, 1)]
    [InlineData("the reply was lost, and the client tells so", false, 1, 6, 12, 1)]
    [InlineData("the reply arrived, and the next command was lost on its way", true, 1, 0, 9, 2)]
    [InlineData("the reply arrived, and the client tells so", true, 1, 7, 8, 2)]
    public async Task Without_a_pong_numbers_tell_whether_a_command_is_a_repetition(
        string what, bool hasReply, int links, int answered, int next, int count)
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();
        test.Server.Switches.RepliesToLose = hasReply ? 0 : 1;
        client.Send($"call 7 {CountUp.At}");
        if (hasReply)
            Assert.NotNull(await client.ReadAsync());
        else
            Assert.Single(await client.ReadEventsAsync());

        // No command is sent on the links in between, so the number of logins is all that changes
        // here.
        for (int i = 0; i < links; i++)
        {
            client.Dispose();
            client = await test.LoginAsync(isNew: false, answered: answered);
        }

        JsonData reply = await client.CallAsync(next, CountUp.At);
        Assert.True(count == (int)reply["data"]!["result"], what);
        // Whatever the first command was taken for, the one after it is new and counts one
        // further.
        Assert.Equal(count + 1, (int)(await client.CallAsync(next + 1, CountUp.At))["data"]!["result"]);
    }

    [Fact]
    public async Task A_command_that_still_waits_on_a_lost_link_is_left_to_the_new_one()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer lost = await test.LoginAsync();
        // The second link is connected before the server is kept busy, and only its login has to
        // wait.
        var (client, code) = await TestServer.ConnectAsync(test.Server.Address, "mira");
        Func<Task> end = await BeginLongWorkAsync(test);
        lost.Send($"call 1 {CountUp.At}");
        client.Send($"login login_code={code}&new=0");
        // The old link must have ended before the long work does. Otherwise call 1 could be done
        // while its link still stands, and the test would show nothing.
        await lost.ReadToEndAsync();
        await end();
        Assert.Equal("success", (string)(await client.ReadJsonAsync())["type"]);

        JsonData reply = await client.CallAsync(2, CountUp.At);
        // Call 1 was not done on the lost link, so call 2 is no repetition and gives the first
        // count.
        Assert.Null(reply["repeated"]);
        Assert.Equal(1, (int)reply["data"]!["result"]);
        client.Dispose();
    }

    [Fact]
    public async Task Questions_are_answered_while_something_long_is_being_done()
    {
        await using TestServer test = await TestServer.StartAsync();
        LinkPeer client = await test.LoginAsync();
        await client.CallAsync(1, "/player/load");
        Func<Task> end = await BeginLongWorkAsync(test);

        // Both questions must be answered while the change is still held up. If they waited for
        // it, the test would hang here, as end is called only afterwards.
        Assert.Equal(1, (int)(await client.CallAsync(2, "/player/lookup_list?lookup_uid=1"))["data"]!["result"]!["uid"]);
        Assert.False((bool)(await client.CallAsync(3, "/player/check_name?player_name=Joel"))["data"]!["exists"]);

        await end();
    }

    /// <summary>Keeps the server busy until what it returns is called.</summary>
    private static async Task<Func<Task>> BeginLongWorkAsync(TestServer test)
    {
        // begun tells the caller that the change is running, and allowed lets it finish. The
        // function returned must be called once: without it the change goes on blocking, and a
        // second SetResult throws.
        var (begun, allowed) = (new TaskCompletionSource(), new TaskCompletionSource());
        // The change blocks its thread until it is allowed to end, so it needs a thread other than
        // that of the test.
        Task work = Task.Run(() => test.Server.Change(_ =>
        {
            begun.SetResult();
            allowed.Task.Wait();
        }));
        await begun.Task;
        // Returns the work itself, so that whoever awaits it goes on only when the change is over,
        // and sees its exception if it failed.
        return () =>
        {
            allowed.SetResult();
            return work;
        };
    }
}
