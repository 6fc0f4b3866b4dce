using Solvane.Engine;

namespace Solvane.Tests.EndToEnd;

/// <summary>Somebody who has never played follows the arrow, and nothing else.</summary>
public sealed class FirstSessionTests
{
    private const int MostTaps = 120;
    private const int MostLooks = 1000;

    /// <param name="tapsBetweenRestarts">0 for a player who stays until the end.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    public async Task The_arrow_leads_from_empty_ground_to_the_first_troops(int tapsBetweenRestarts)
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true);
        Enter(game);
        long shards = Quantity(SharedCurrencyDefines.PremiumCurrencySubtype);
        var seen = new List<string>();
        for (int taps = 1; TutorialController.ShouldTutorialBeInProgress(Player.GetCurrentPlayer()); taps++)
        {
            seen.Add(Tap(game, seen));
            Assert.True(taps < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
            if (tapsBetweenRestarts == 0 || taps % tapsBetweenRestarts != 0)
                continue;
            game.Restart();
            Enter(game);
        }

        game.Run(1);
        Assert.True(game.IsShown("continueButton"), string.Join('\n', seen));
        Assert.Equal("The city is yours", game.Text("titleText"));
        City home = Player.GetCurrentHome()!;
        Assert.All(
            new[] { StructureType.Headquarters, StructureType.HydroponicFarm, StructureType.AlloyRefinery, StructureType.Wall, StructureType.Barracks },
            type => Assert.Single(home.GetStructureListByBuildingType(type)));
        Assert.Equal(2, home.GetStructureLevelByType(StructureType.Headquarters));
        // The chapters pay 200, once, and the troops cost a few.
        Assert.InRange(Quantity(SharedCurrencyDefines.PremiumCurrencySubtype) - shards, 190, 200);
        Assert.Empty(game.Errors);
    }

    /// <summary>Later the guide comes back for what is new: here for the laboratory, and once for a first medical bay.</summary>
    [Fact]
    public async Task The_first_laboratory_brings_the_first_research()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        Enter(game);
        game.Prepare(player =>
        {
            player.tutorials.RemoveAll(one => one.subtype is Tutorial8ResearchLab.tutorial8ServerString or "18_medical_bay");
            player.GetHome()!.structures.Find(one => one.subtype == "headquarters")!.Level = 2;
            player.GetHome()!.structures.RemoveAll(one => one.subtype == "medicalbay");
            var lab = (Structure)MoldManager.Get()!.CloneMold<StructureMold>("researchlab")!;
            (lab.Level, lab.Position) = (1, 3);
            lab.uniqueId.SetUniqueId(900);
            player.GetHome()!.AddStructure(lab);
        });

        var seen = new List<string>();
        while (Player.GetCurrentPlayer()!.tutorials.Get(Tutorial8ResearchLab.tutorial8ServerString)?.IsComplete() != true)
        {
            seen.Add(Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
        }

        Assert.Equal(ResearchState.Learning, ResearchUtils.GetState("offensivescouting"));
        Assert.Equal(["The lab is open", "In a hurry?", "The lab is at work"], [seen[0], Tap(game, seen), Tap(game, seen)]);
        Assert.True(new BuildStructureTaskSLV("medicalbay", SlotController.GetSlotController()!.Get(SlotType.Interior, 4), false, ActionLocation.Structure).Execute());
        Assert.Equal("Nobody is left behind", Tap(game, seen));
        game.Run(3);
        Assert.False(game.IsShown("continueButton"));
        Assert.Empty(game.Errors);
    }

    private static void Enter(RunningGame game)
    {
        game.Until(() => GameScene.Get() != null && (GameClient.Session as CoreGameSession)?.IsPlayerInitialised() == true);
        game.Run(1);
    }

    private static long Quantity(string currency) => Player.GetCurrentPlayer()!.CurrencySet.Quantity(currency);

    /// <summary>Reads a card, or taps where the arrow points.</summary>
    private static string Tap(RunningGame game, List<string> seen)
    {
        for (int looks = 0; !game.IsShown("continueButton") && !game.IsShown("tutorialMaskButton"); looks++)
        {
            UIController ui = UIController.GetUIController()!;
            Assert.True(looks < MostLooks, $"""
                Nothing leads on in {ui.tutorialController!.GetCurrentTutorial()}.
                Open: {ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel()}, {(game.IsShown("notificationBox") ? game.Text("notificationBox") : "")}
                {string.Join('\n', [.. seen, .. game.Errors])}
                """);
            game.Run(0.1f);
            // The server answers in its own time.
            Thread.Sleep(10);
        }

        string text = game.IsShown("continueButton") ? game.Text("titleText") : game.Text("tutorialHint");
        game.Click(game.IsShown("continueButton") ? "continueButton" : "tutorialMaskButton");
        return text;
    }
}
