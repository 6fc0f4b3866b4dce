namespace Solvane.Tests.DesignData;

/// <summary>A player who does whatever the rules allow, as soon as they allow it, with the game's own numbers.</summary>
public sealed class FirstDaysTests
{
    private const int LookEveryMinutes = 10;

    [Fact]
    public void The_first_two_days_run_without_a_word_in_the_log_and_every_point_of_power_is_accounted_for()
    {
        using var game = new TestSession(Read("molds.json"), clientMolds: Read("client_molds.json"), schema: Read("schema.json"));
        game.Configure(Read("server_config.json"));
        SmallCity.AddServices(game);
        game.Player = game.ServerMolds.ParsePlayer<PlayerMold>(JsonData.Parse(Read("new_player.json")))!;
        game.Player.EarlyInit();
        game.EnterCity();

        for (int minute = 0; minute < 2 * 24 * 60; minute++)
        {
            game.Wait(60);
            if (minute % LookEveryMinutes != 0)
                continue;
            SharedResourceCollectUtils.CollectAll(game.Player);
            Build(game);
            Upgrade(game.Home());
            Research(game);
            Train(game);
            _ = game.Raised;
        }

        Assert.Empty(game.Log);
        Assert.Equal(CorePlayerController.CalculatePowerFromPlayer(game.Player), game.Player.Power);
        Assert.InRange(game.Player.GetHomeLevel(), 5, 15);
        Assert.NotEqual(0, game.Home().GetTotalDeployableUnitCount());
    }

    private static void Build(TestSession game)
    {
        City home = game.Home();
        foreach (StructureAllowance allowance in home.structureAllowances.ToList())
        {
            StructureMold mold = game.ServerMolds.GetMold<StructureMold>(allowance.TargetSubtype)!;
            foreach (int position in Enumerable.Range(0, home.slots.Get(mold.slot?.subtype)?.Quantity ?? 0))
            {
                ISlotIdentifier plot = SmallCity.Plot(position, mold.slot!.subtype);
                if (SharedStructureUtils.ValidateBuild(mold.subtype, plot, false, false) != StructureValidationResult.Success)
                    continue;
                var structure = new Structure(mold) { Position = position };
                home.AddStructure(structure);
                SharedUpgradeUtils.BeginUpgrade(structure, false, true, ActionLocation.Default, false, true);
            }
        }
    }

    private static void Upgrade(City home)
    {
        foreach (Structure structure in home.structures.OrderBy(one => one.Level).ToList())
        {
            if (SharedStructureUtils.ValidateUpgrade(home, structure, false, false, false, false) == StructureValidationResult.Success)
                SharedUpgradeUtils.BeginUpgrade(structure, false, true, ActionLocation.Default, false, true);
        }
    }

    private static void Research(TestSession game)
    {
        foreach (ResearchMold mold in game.ServerMolds.GetMolds<ResearchMold>()!)
        {
            if (SharedResearchUtils.ValidateUpgrade(mold.subtype, false, false, false, false) != ResearchValidationResult.Success)
                continue;
            if (game.Player.research.Get(mold.subtype) is not { } research)
                game.Player.research.Add(research = new Research(mold));
            SharedUpgradeUtils.BeginUpgrade(research, false, true, ActionLocation.Default, false, true);
        }
    }

    private static void Train(TestSession game)
    {
        foreach (Structure structure in game.Home().structures.Where(one => one.ProductionQueue != null && !one.IsHospital()))
        {
            foreach (Unit unit in structure.GetCurrentLevel()!.production)
            {
                Unit batch = unit.Copy(5)!;
                if (SharedUnitUtils.ValidateProduction(structure, batch, 5, 5, false, false, false, null) != UnitValidationResult.Success)
                    continue;
                SharedUpgradeUtils.DeductCosts(
                    game.Player, batch.GetProductionCosts(hospital: false), ActionType.Default, ActionLocation.Default, batch, 1);
                game.Home().GetProductionQueue(structure.ProductionQueue)!.Add(batch);
            }
        }
    }

    private static string Read(string name) => File.ReadAllText(Path.Combine(Repository.Content, "data", name));
}
