namespace Solvane.Tests.EndToEnd;

/// <summary>What players wish for in the last second of some work reaches the server when it is over.</summary>
public sealed class LateWishTests
{
    private const string SpeedUp = "boost_3m";

    private static Player Player => Player.GetCurrentPlayer()!;

    private static City Home => Player.GetHome()!;

    [Fact]
    public void Speed_ups_are_spent_on_both_sides()
    {
        using var game = new LinklessGame();
        int owned = Player.Inventory.Quantity(SpeedUp);
        foreach (IBoost work in Begin(game))
        {
            game.PassTo(work.GetTimer()!.GetCompletionTime() - 1);
            Assert.True(new UseBoostItemTask(SpeedUp, work, ActionLocation.BoostPanel).Execute());
            game.PassTo(game.Now + 2);

            Assert.Empty(game.FindDifferences());
            Assert.Equal(--owned, Player.Inventory.Quantity(SpeedUp));
        }
    }

    /// <summary>Work begins when its order arrives, so on the server it can end a second later.</summary>
    [Fact]
    public void Whoever_builds_at_once_on_what_has_just_ended_stays_in_step()
    {
        const string Infantry = "tier_1_light_infantry";
        using var game = new LinklessGame();
        Structure barracks = Home.GetStructureByBuildingSubtype("barracks")!;
        Assert.Equal(Error.None, game.DoLate(new ProduceUnitTask(barracks, Infantry, 5), seconds: 1));
        game.PassTo(Home.GetProductionQueue("infantry")!.FinishTime);

        Assert.True(game.Do(new DiscardUnitTask(Infantry, Home.GetUnitCountByUnit(Infantry))));
    }

    [Fact]
    public async Task Allies_are_not_asked_and_can_be_asked_for_the_next_troops()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Run(1);
        Structure barracks = Home.GetStructureByBuildingSubtype("barracks")!;
        ProductionQueue queue = Train(game);
        game.Wait(queue.GetRemainingProductionTime() - 3);
        game.Until(() => queue.GetRemainingProductionTime() == 1);
        Assert.True(new RequestHelpTask(queue).Execute());
        game.Sleep(2);
        game.Until(queue.IsEmpty);
        game.AssertInStep();
        Assert.Equal(-1, queue.HelpRequestId);
        Assert.False(new RequestHelpTask(queue).Validate());

        game.Run(new RequestHelpTask(Train(game)));
        Assert.NotEqual(-1, queue.HelpRequestId);

        ProductionQueue Train(RunningGame game)
        {
            game.Run(new ProduceUnitTask(barracks, "tier_1_light_infantry", 50));
            return Home.GetProductionQueue("infantry")!;
        }
    }

    private static IEnumerable<IBoost> Begin(LinklessGame game)
    {
        Structure headquarters = Home.GetStructureByBuildingSubtype("headquarters")!;
        Assert.True(game.Do(new UpgradeStructureTask(headquarters)));
        yield return headquarters;
        Structure barracks = Home.GetStructureByBuildingSubtype("barracks")!;
        Assert.True(game.Do(new ProduceUnitTask(barracks, "tier_1_light_infantry", 5)));
        yield return Home.GetProductionQueue("infantry")!;
        Mission mission = Player.missions.First(one => one.Category?.RequireAlliance == false && one.Duration > 0);
        Assert.True(game.Do(new MissionStartTask(mission, isInstantComplete: false)));
        yield return mission;
    }
}
