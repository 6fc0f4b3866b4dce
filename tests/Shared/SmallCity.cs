namespace Solvane.Tests;

/// <summary>
/// A home with a few structures, troops and researches, and the game's own answers about them.
/// <code>using TestSession game = SmallCity.Open(); game.Home().GetStructureByBuildingSubtype("barracks")</code>
/// </summary>
public static class SmallCity
{
    /// <summary>Everything costs food (currency4); a minute saved and a hundred of food cost a shard (currency1) each.</summary>
    public static readonly string Molds = ReadMolds();

    /// <param name="structures">What stands in the home beside the headquarters.</param>
    /// <param name="city">More about the home.</param>
    /// <param name="player">More about the player.</param>
    /// <param name="headquarters">More about the headquarters.</param>
    public static TestSession Open(
        string structures = "", string city = "", string player = "", string headquarters = "\"level\": 1")
    {
        string others = structures == "" ? "" : "," + structures;
        var game = new TestSession(Molds);
        AddServices(game);
        game.Player = (Player)game.Read<PlayerMold>($$"""
            { "uid": 7, "devices": [{}], {{Part(player)}}
              "cities": [{ "subtype": "home", "uid": 1, {{Part(city)}}
                "structures": [{ "subtype": "headquarters", "uid": 10, {{headquarters}} } {{others}}] }] }
            """);
        game.Player.EarlyInit();
        _ = game.Log;
        return game;
    }

    /// <summary>Lets the game answer about structures, cities, timers and prices.</summary>
    public static void AddServices(TestSession game)
    {
        foreach (object service in new object[] { new StructureService(), new CityService(), new GameTimerService(), new CostService() })
            game.Services.AddService(service);
    }

    public static ISlotIdentifier Plot(int position, string slot = "interior") => FakeService.Of<ISlotIdentifier>(
        (nameof(ISlotIdentifier.GetSlotPosition), position), (nameof(ISlotIdentifier.GetSlotSubtype), slot));

    /// <summary>Gives the player a controller and lets it enter its city; from now on minutes count.</summary>
    public static void EnterCity(this TestSession game)
    {
        game.Player.Controller = new CorePlayerController();
        game.Producer.Start();
        game.SceneInitEvent.Post(game, null);
        game.Frame();
        _ = (game.Log, game.Raised);
    }

    public static City Home(this TestSession game) => game.Player.GetHome()!;

    public static Structure Structure(this TestSession game, string subtype) => game.Home().GetStructureByBuildingSubtype(subtype)!;

    public static long Food(this TestSession game) => game.Player.CurrencySet.Quantity("currency4");

    /// <summary>The player's currencies, as part of a player.</summary>
    public static string Purse(long food, long shards = 0) =>
        $$"""
        "currencies": [{ "subtype": "currency4", "quantity": {{food}} }, { "subtype": "currency1", "quantity": {{shards}} }]
        """;

    private static string ReadMolds()
    {
        using var reader = new StreamReader(typeof(SmallCity).Assembly.GetManifestResourceStream("SmallCity.json")!);
        return reader.ReadToEnd();
    }

    private static string Part(string json) => json == "" ? "" : json + ",";
}
