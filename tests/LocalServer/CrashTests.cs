/*
 * Runs the server as a process of its own and kills it while a client sends counting commands,
 * round after round on one data folder. The replies received are then compared with the counter in
 * that folder. A second test expects a server to be refused a folder that another one is using.
 */
using System.Diagnostics;

namespace Solvane.LocalServer.Tests;

public sealed class CrashTests
{
    private const int Rounds = 3;
    private const int CommandsBeforeKill = 5;

    [Fact]
    public async Task A_server_killed_amid_commands_has_done_each_acknowledged_one_once()
    {
        using var folder = new TempFolder();
        int id = 0;
        int done = 0;
        for (int round = 0; round < Rounds; round++)
        {
            using Process server = Start(folder.Path);
            try
            {
                string address = (await server.StandardOutput.ReadLineAsync())!;
                using LinkPeer client = await TestServer.LoginAsync(address, "mira", isNew: round == 0);
                for (int sent = 0; ; sent++)
                {
                    // Counted first, so that a slow computer has something to lose too; timed then, so that it hits anywhere.
                    if (sent == CommandsBeforeKill)
                        _ = Task.Delay(200).ContinueWith(_ => server.Kill());

                    // Cut off, it comes again first thing in the next round under a new number, as clients do it.
                    JsonData reply = await client.CallAsync(++id, $"{CountUp.At}?wish={done + 1}");
                    // Raised only by a reply. If wish=8 is cut off after 7 replies, the next round
                    // sends wish=8 again and must get 8, whether or not the first try had run;
                    // counted twice, it would give 9.
                    done++;
                    Assert.Equal(done, (int)reply["data"]!["result"]);
                }
            }
            catch (IOException)
            {
                // The folder must be let go before the next round or the store below opens it.
                await server.WaitForExitAsync();
            }
        }
        // The kill is planned only after five replies in a round, hence at least 3 * 5 = 15.
        Assert.True(done >= Rounds * CommandsBeforeKill, $"Only {done} commands were done.");

        using var store = new GameStore(folder.Path, TimeProvider.System);
        // No round repeats the last command cut off, so it may have been stored without a reply:
        // one more than done is allowed.
        Assert.InRange(store.Change(change => CountUp.Read(change, 1)), done, done + 1);
    }

    [Fact]
    public async Task Two_servers_never_share_a_data_folder()
    {
        await using TestServer test = await TestServer.StartAsync();

        IOException refusal = await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(TestServer.OptionsFor(test.DataFolder)));

        Assert.StartsWith("Another server uses", refusal.Message);
    }

    private static Process Start(string folder) => Process.Start(new ProcessStartInfo("dotnet")
    {
        ArgumentList = { typeof(Program).Assembly.Location, folder },
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
    })!;
}
