/*
 * Plays one long scenario in which each step depends on the state that the earlier ones left, so
 * orders and waiting times can't be moved without recalculating the numbers after them. The
 * helpers Build, Upgrade, Research and Train first assert that the validator allows the order,
 * then carry it out on the session's city or player. Pass moves the clock on between them. The
 * checks in between follow food, levels, units and the contents of the farms up to the storage
 * limit.
 */
namespace Solvane.GameModel.Tests;

/// <summary>A city through its first day, minute by minute; every order is checked by the rules before it is given.</summary>
public class FirstDayTests
{
    private const string Queues = """ "production_queues": [{ "subtype": "troops", "entry_limit": 2 }] """;

    [Fact]
    public void A_city_builds_upgrades_researches_trains_and_collects()
    {
        using TestSession game = SmallCity.Open(city: Queues, player: SmallCity.Purse(400));
        game.EnterCity();

        Build(game, "hydroponicfarm", 0);
        // Plot 1 is still free, as the next farm goes there, so the refusal comes from the
        // engineers, who are at work on the first farm.
        Assert.Equal(StructureValidationResult.EngineersAreBusy, CanBuild("barracks", 1));
        Pass(game, 1);
        Build(game, "hydroponicfarm", 1);
        Research(game, "drill");
        Pass(game, 1);
        Build(game, "barracks", 2);
        Pass(game, 1);
        Upgrade(game, "headquarters");
        // The prices stand in the order of the calls: two farms, the drill, the barracks, the
        // headquarters. Each was taken when the work began.
        Assert.Equal(400 - 10 - 10 - 40 - 50 - 100, game.Food());
        Train(game, "trooper", 10);
        // The same order succeeds five minutes later, once the upgrade of the headquarters is
        // done.
        Assert.Equal(UnitValidationResult.RequirementsNotMet, CanTrain(game, "veteran", 1));
        Pass(game, 5);

        // The drill has doubled the pace of training, and the headquarters has room for a third farm.
        Assert.Equal((2, 10), (game.Structure("headquarters").Level, game.Home().GetUnitCountByUnit("trooper")));
        Train(game, "veteran", 8);
        // Eight veterans take 120 seconds, 15 for each.
        Assert.Equal(120, game.Home().GetProductionQueue("troops")!.GetRemainingProductionTime());
        Build(game, "hydroponicfarm", 3);
        Pass(game, 52);

        // Ten a minute from each farm, since it stands.
        long food = game.Food();
        SharedResourceCollectUtils.CollectAll(game.Player);
        // The farms were ordered at minutes 0, 1 and 8, and this is minute 60, which makes 60, 59
        // and 52 minutes at ten each.
        Assert.Equal(food + 600 + 590 + 520, game.Food());
        Research(game, "drill");
        Pass(game, 23 * 60);

        // In 23 hours a farm would make 13_800, but it stops at 600 until it is emptied.
        Assert.Equal([600, 600, 600], game.Home().GetGeneratingStructures().Select(one => one.CurrencySet.Quantity("currency4")));
        CollectChangeSet changes = SharedResourceCollectUtils.CollectAll(game.Player);
        Assert.Equal((2_000, "currency4"), (game.Food(), changes.GetCurrencyLimitsReached()[0]));
        Assert.Equal((2, 8), (game.Player.research[0].Level, game.Home().GetUnitCountByUnit("veteran")));
        // Power is kept up to date step by step; counting it anew from all the player owns must
        // give the same figure.
        Assert.Equal(game.Player.Power, CorePlayerController.CalculatePowerFromPlayer(game.Player));
    }

    private static void Pass(TestSession game, int minutes)
    {
        // Time goes by in steps of a minute, not in one leap, so that the session gets its turn
        // after each of them.
        for (int i = 0; i < minutes; i++)
            game.Wait(60);
    }

    /// <summary>
    /// Neither player nor city is passed in: the answer is for the session that is open at the
    /// time.
    /// </summary>
    private static StructureValidationResult CanBuild(string subtype, int plot) =>
        SharedStructureUtils.ValidateBuild(subtype, SmallCity.Plot(plot));

    private static void Build(TestSession game, string subtype, int plot)
    {
        Assert.Equal(StructureValidationResult.Success, CanBuild(subtype, plot));
        var structure = (Structure)game.Read<StructureMold>($$"""{ "subtype": "{{subtype}}", "position": {{plot}} }""");
        // The structure joins the city before its upgrade begins. Building is thus an upgrade of a
        // structure that already stands on its plot.
        game.Home().AddStructure(structure);
        SharedUpgradeUtils.BeginUpgrade(structure);
    }

    private static void Upgrade(TestSession game, string subtype)
    {
        Structure structure = game.Structure(subtype);
        Assert.Equal(StructureValidationResult.Success, SharedStructureUtils.ValidateUpgrade(game.Home(), structure));
        SharedUpgradeUtils.BeginUpgrade(structure);
    }

    private static void Research(TestSession game, string subtype)
    {
        Assert.Equal(ResearchValidationResult.Success, SharedResearchUtils.ValidateUpgrade(subtype));
        // A first order finds no entry and adds one without a level; a later order raises the
        // entry that is there.
        if (game.Player.research.Get(subtype) is not { } research)
            game.Player.research.Add(research = (Research)game.Read<ResearchMold>($$"""{ "subtype": "{{subtype}}" }"""));
        SharedUpgradeUtils.BeginUpgrade(research);
        // Both validators refuse a running research, but with different results, so callers can't
        // swap one for the other.
        Assert.Equal(ResearchValidationResult.AlreadyUpgrading, SharedResearchUtils.ValidateResearch(research));
        Assert.Equal(ResearchValidationResult.ResearchersAreBusy, SharedResearchUtils.ValidateUpgrade(research));
    }

    private static UnitValidationResult CanTrain(TestSession game, string subtype, int quantity) => SharedUnitUtils.ValidateProduction(
        game.Structure("barracks"), Unit.Create(subtype, 7, quantity)!, quantity, quantity);

    private static void Train(TestSession game, string subtype, int quantity)
    {
        Assert.Equal(UnitValidationResult.Success, CanTrain(game, subtype, quantity));
        Unit batch = Unit.Create(subtype, 7, quantity)!;
        // Unlike BeginUpgrade, adding to the queue does not take the price, so it is deducted here
        // first.
        SharedUpgradeUtils.DeductCosts(
            game.Player, batch.GetProductionCosts(hospital: false), ActionType.Default, ActionLocation.Default, batch, 1);
        game.Home().GetProductionQueue("troops")!.Add(batch);
    }
}
