/*
 * Checks which notifications players get about upgrades, production, research, drones and levels.
 * One test starts several things, lets the clock run with hourly visits and expects a single entry
 * for each. The other raises levels directly and expects news of the levels but none of the
 * building finished at once.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What players are told of their own progress.</summary>
public sealed class ProgressTests : ServedWorld
{
    private const long Mira = 1;

    [Fact]
    public void Whatever_is_finished_meanwhile_is_told_once()
    {
        Visit(Mira, player =>
        {
            City home = player.GetHome()!;
            Structure barracks = home.GetStructureByBuildingSubtype("barracks")!;
            SharedUpgradeUtils.BeginUpgrade(barracks);
            player.research.Add(new Research(MoldManager.Get()!.FindMold<ResearchMold>("offensivetrooptraining")!));
            SharedUpgradeUtils.BeginUpgrade(player.research[0]);
            home.GetProductionQueue("infantry")!.Add(Unit.Create(Infantry, Mira, 5)!);
            home.GetProductionQueue(ProductionQueue.HospitalSubtype)!.Add(Unit.Create(Infantry, Mira, 5)!);
            Build(player, "satelliteuplink");
            var flight = new StartDroneTask(home.structures[^1], "collect_8h");
            // The flight is started by running both halves of the task by hand, the second with an
            // empty reply.
            Assert.True(flight.Simulate());
            flight.Confirm(JsonData.NewObject());
        });
        // Thirty visits, far more than there are things to finish. Something told again on a later
        // visit would show up as a duplicate below.
        for (int hour = 0; hour < 30; hour++)
        {
            Clock.Advance(TimeSpan.FromHours(1));
            Visit(Mira, _ => { });
        }

        Visit(Mira, player =>
        {
            // Only production entries name a queue, so the others would end in a space without
            // Trim. Sorting makes the order of completion irrelevant.
            Assert.Equal(
                ["drone_returned", "production_complete hospital", "production_complete infantry", "research_levelup", "structure_levelup"],
                player.notifications.Select(one => $"{one["source"]} {one["productionqueue_subtype"]}".Trim()).Order());
            Assert.Equal("collect_8h", player.notifications.Find(one => one["source"] == "drone_returned")!["mission_subtype"]);
        });
    }

    [Fact]
    public void Levels_of_hero_and_player_are_told_however_they_came_but_nothing_that_was_finished_by_hand()
    {
        Visit(Mira, player =>
        {
            Structure barracks = player.GetHome()!.GetStructureByBuildingSubtype("barracks")!;
            // Finished at once, so no "structure_levelup" may appear in the list below.
            SharedUpgradeUtils.BeginUpgrade(barracks, instant: true);
            // Gives the experience for level 5 in one step. One entry for the level reached is
            // expected, not one for each level passed.
            player.GetHero()!.SetXp(player.GetHero()!.GetLevelXp(5));
            player.AddVipPoints(player.GetVipLevelAt(2)!.PointsRequired);
        });
        Visit(Mira, player => Assert.Equal(
            ["hero_levelup 5", "vip_levelup 2"], player.notifications.Select(one => $"{one["source"]} {one["level"]}")));
    }
}
