/*
 * Checks that a crash neither loses a confirmed command nor does one twice, and that a data folder
 * serves one server at a time. Twenty senders repeat a counting command to a server in a process
 * of its own, which is killed and started again on the same folder ten times. Each Sender keeps
 * its numbers over the rounds, and at the end its count of confirmations is compared with what the
 * store holds.
 */
using System.Diagnostics;

namespace Solvane.LocalServer.Tests;

public sealed class CrashTests
{
    private const int Kills = 10;
    private const int Senders = 20;

    [Fact]
    public async Task A_server_killed_amid_equal_commands_has_done_each_confirmed_one_once()
    {
        using var folder = new TempFolder();
        Sender[] senders = [.. Enumerable.Range(1, Senders).Select(number => new Sender($"sender {number}", tells: number % 2 == 0))];
        for (int round = 0; round < Kills; round++)
        {
            using Process server = Start(folder.Path);
            // The first line that the server prints is its address, and reading it also waits
            // until the server is up.
            string address = (await server.StandardOutput.ReadLineAsync())!;
            // Everyone has something to lose by then, on a slow computer too; the rest of the time hits anywhere.
            Task[] sending = [.. senders.Select(one => one.SendAsync(address))];
            // A sender that has already ended is not waited for, or a failure would keep this loop
            // running forever. WhenAll below then throws that failure.
            while (senders.Zip(sending).Any(one => one.First.SentNow < 3 && !one.Second.IsCompleted))
                await Task.Delay(1);
            await Task.Delay(7 * round);
            server.Kill();
            await Task.WhenAll(sending);
            await server.WaitForExitAsync();
        }

        // The last server has exited, so the folder is free and the store can be opened here.
        using var store = new GameStore(folder.Path, TimeProvider.System);
        foreach (Sender sender in senders)
            Assert.InRange(store.Change(sender.CountDone), sender.Confirmed, sender.Confirmed + 1);
    }

    [Fact]
    public async Task Two_servers_never_share_a_data_folder()
    {
        await using TestServer test = await TestServer.StartAsync();

        IOException refusal = await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(TestServer.OptionsFor(test.DataFolder)));

        Assert.StartsWith("Another game uses", refusal.Message);
    }

    private static Process Start(string folder) => Process.Start(new ProcessStartInfo("dotnet")
    {
        ArgumentList = { typeof(Program).Assembly.Location, folder },
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
    })!;

    /// <summary>
    /// Keeps sending the same command, and begins with the one that was cut off last time, under a new number as clients do it.
    /// </summary>
    private sealed class Sender(string name, bool tells)
    {
        /// <summary>
        /// Goes on over all links. As long as it is 0 the sender has never sent a command and logs
        /// in as new.
        /// </summary>
        private int id;
        /// <summary>
        /// The last number that got a reply. Only senders that tell pass it on at login, the others
        /// pass 0.
        /// </summary>
        private int answered;

        public int Confirmed { get; private set; }

        /// <summary>How many were confirmed on this link.</summary>
        public int SentNow { get; private set; }

        public long CountDone(StoreChange store) => CountUp.Read(store, store.Players.Enter(name, "test"));

        public async Task SendAsync(string address)
        {
            // Runs before the first await, so the waiting loop never sees the count of the round
            // before and kills too early.
            SentNow = 0;
            try
            {
                using LinkPeer client = await TestServer.LoginAsync(address, name, isNew: id == 0, tells ? answered : 0);
                while (true)
                {
                    JsonData reply = await client.CallAsync(++id, CountUp.At);
                    (answered, Confirmed, SentNow) = (id, Confirmed + 1, SentNow + 1);
                    // If 7 are confirmed and the kill swallows the reply to the eighth, the count
                    // may already be 8. The command sent again on the next link must then answer
                    // 8, not 9.
                    Assert.Equal(Confirmed, (int)reply["data"]!["result"]);
                }
            }
            catch (Exception fault) when (fault is IOException or HttpRequestException)
            {
                // The server was killed.
            }
        }
    }
}
