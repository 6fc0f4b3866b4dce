/*
 * Forces a disagreement between client and server and checks the report that is written before the
 * game reloads. The server's player is altered through a hook, a refused command sets off the
 * report, and the file must list the differing fields with the login key and the e-mail masked.
 */
using Solvane.Engine;

namespace Solvane.Tests.EndToEnd;

public sealed class DisagreementTests
{
    [Fact]
    public async Task Before_the_game_loads_anew_it_keeps_what_differed_and_no_secrets()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        Player player = Player.GetCurrentPlayer()!;
        // The hook is static and would outlive this test, hence the finally. It changes two
        // fields, which is the 2 that the log has to mention.
        Disagreement.ReadServerPlayer = uid =>
        {
            JsonData server = game.Server.GetPlayer(uid);
            server["name"] = "Mira";
            server["email"] = "mira@example.com";
            return server;
        };
        try
        {
            GameManager.Instance.GetNetworkHandler().ThrowDesync(Error.Sync, command: "/player/login?login_key=1234", message: "No.");
            game.Until(() => game.Notices.Count > 0);
        }
        finally
        {
            Disagreement.ReadServerPlayer = null;
        }

        // Saving may still be under way when the notice appears, so the file is read only after
        // this wait.
        StoredFile.WaitForSaves();
        string file = Assert.Single(Directory.GetFiles(Path.Combine(Application.DataFolder, "disagreements")));
        Assert.Equal(
            [
                $"Player {player.UniqueId}, refused: /player/login?login_key=*** (No.)",
                $".name: the server has \"Mira\", the client \"{player.UniqueId}\"",
                ".email: the server has \"***\", the client nothing",
            ],
            File.ReadAllLines(file));
        Assert.Contains(game.Log, line => line.Contains("differ in 2 fields", StringComparison.Ordinal) && line.Contains(file, StringComparison.Ordinal));
    }
}
