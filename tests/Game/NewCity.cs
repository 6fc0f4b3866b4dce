namespace Solvane.Game.Tests;

/// <summary>A new player in the game scene: the game's own documents, texts, city and HUD, with a fake server.</summary>
internal static class NewCity
{
    /// <param name="change">Changes what the server sends of the player.</param>
    public static TestGame Open(Func<string, string>? change = null)
    {
        TestGame game = TestGame.With(molds: Read("molds"), clientMolds: Read("client_molds"));
        ShippedTexts.Load("en-US");
        RuleServices.AddTo(game.Session.Services);
        string player = Read("new_player");
        game.Session.Player = (Player)game.Session.Read<PlayerMold>(change?.Invoke(player) ?? player);
        game.Player.EarlyInit();
        game.Open("Game");
        game.Session.EnterCity();
        game.Player.Controller!.ActivityQueue.Init();
        game.Run(0.5f);
        return game;
    }

    public static City Home(this TestGame game) => game.Player.GetHome()!;

    public static string Read(string name) => File.ReadAllText(Path.Combine(Repository.Content, "data", name + ".json"));
}
