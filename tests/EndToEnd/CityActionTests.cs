/*
 * Takes a new player's city through its first steps: raising the headquarters, then building,
 * speeding up, harvesting and upgrading a farm. xUnit awaits InitializeAsync before each test and
 * DisposeAsync after it, so a test begins inside a fresh city. The steps depend on each other, and
 * the last one finishes while the game is off.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What players do in their city, in their own client and on the server, which must agree after every step.</summary>
public sealed class CityActionTests : IAsyncLifetime
{
    private RunningGame game = null!;

    private static Player Player => Player.GetCurrentPlayer()!;

    private static City Home => Player.GetHome()!;

    /// <summary>
    /// Looked up at each use, so it also fits the city that is loaded after a restart.
    /// </summary>
    private static Structure Headquarters => Home.GetStructureByBuildingSubtype("headquarters")!;

    public async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
    }

    public async Task DisposeAsync() => await game.DisposeAsync();

    [Fact]
    public void A_city_grows_and_is_as_it_was_when_the_game_starts_again()
    {
        game.Do(new UpgradeStructureTask(Headquarters, false, ActionLocation.Structure, false, -1));
        game.Run(Headquarters.GetUpgradeTimeRemaining() + 1);
        Assert.Equal(2, Headquarters.Level);
        game.AssertInStep();

        long oil = Player.CurrencySet.Quantity("currency5");
        var build = new BuildStructureTaskSLV("hydroponicfarm", new Plot("slot8", 3), false, ActionLocation.Structure);
        game.Do(build);
        Structure farm = build.Structure!;
        Assert.True(Player.CurrencySet.Quantity("currency5") < oil);
        Assert.True(farm.IsUpgrading());

        game.Do(new UseBoostItemTask("boost_3m", farm, ActionLocation.BoostPanel));
        // One boost of three minutes has to complete the building at once, leaving a farm of level
        // 1 with no work on it.
        Assert.Equal((1, false), (farm.Level, farm.IsUpgrading()));

        game.Run(3 * 60);
        Assert.True(farm.CurrencySet.Quantity("currency4") > 0);
        game.AssertInStep();
        game.Do(new CollectResourcesTask());

        game.Do(new UpgradeStructureTask(farm, false, ActionLocation.Structure, false, -1));
        game.Restart(seconds: 3600);
        game.EnterCity();
        // The restart loads the city anew, so the farm is found by its id; the old object would
        // still show its state from before.
        Assert.Equal(2, Home.GetStructureByUid(farm.GetUniqueId())!.Level);
    }

    private sealed record Plot(string Subtype, int Position) : ISlotIdentifier
    {
        public int GetSlotPosition() => Position;

        public string GetSlotSubtype() => Subtype;
    }
}
