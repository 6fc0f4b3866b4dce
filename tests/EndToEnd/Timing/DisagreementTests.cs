namespace Solvane.Tests.EndToEnd;

public sealed class DisagreementTests
{
    [Fact]
    public async Task Before_the_game_loads_anew_it_keeps_what_differed_and_no_secrets()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        Player player = Player.GetCurrentPlayer()!;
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

        StoredFile.WaitForSaves();
        string file = Assert.Single(Directory.GetFiles(Path.Combine(Application.DataFolder, "disagreements")));
        Assert.Equal(
            [
                $"Player {player.UniqueId}, refused: /player/login?login_key=*** (No.)",
                $".name: the server has \"Mira\", the client \"{player.UniqueId}\"",
                ".email: the server has \"***\", the client nothing",
            ],
            File.ReadAllLines(file));
        Assert.Contains(game.Log,
            line => line.Contains("differ in 2 fields", StringComparison.Ordinal) && line.Contains(file, StringComparison.Ordinal));
    }

    [Fact]
    public async Task What_the_rules_allow_only_on_the_client_loads_the_game_anew()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        Player player = Player.GetCurrentPlayer()!;
        CoreGameSession session = GameSession.GetCurrentSession()!;
        Item buff = player.Inventory.GetItems().First(one => one.subtype.StartsWith("boost_currency", StringComparison.Ordinal));
        game.Visit(player.UniqueId, served => served.Inventory.TakeItem(buff.subtype, served.Inventory.Quantity(buff.subtype)));

        Assert.True(new UsePlayerItemTaskSLV(buff, ActionType.Default, ActionLocation.Inventory).Execute());
        game.Until(() => game.Notices.Count > 0);
        game.Answer();
        game.Until(() => GameSession.GetCurrentSession() != session && GameScene.Get() != null);

        Assert.Equal(0, Player.GetCurrentPlayer()!.Inventory.Quantity(buff.subtype));
    }
}
