/*
 * Checks how a StagingMarch limits the troops of a march in preparation and what a change of
 * origin does to them. Stage aims one at (20, 10), sets the home city as origin and creates the
 * march, in that order, before a test goes on.
 */
namespace Solvane.GameModel.Tests;

public class StagingMarchTests
{
    /// <summary>A march has room for 200.</summary>
    [Fact]
    public void No_more_troops_are_sent_than_the_target_takes_in()
    {
        using TestSession game = SmallWorld.Open("""{ "subtype": "war_room", "level": 1, "rally_capacity": 150 }""");
        StagingMarch staging = Stage(game, MarchIntent.Assist);
        Assert.Equal(200, staging.GetMarchUnitCapacity());

        // With 900 of 1,000 station places taken, the 100 left undercut the 200 of the march.
        staging.SetStationCity(new City("city", "home") { _station_capacity = 1_000, _station_unit_count = 900 });
        Assert.Equal(100, staging.GetMarchUnitCapacity());

        // The rally's 150 now counts, but a unit of 40 troopers can offer no more than its 40.
        staging.SetRally(new Rally(null, 0, SmallWorld.RealmUid, game.Structure("war_room"), null));
        Assert.Equal((150, 40), (staging.GetMarchUnitCapacity(), staging.GetMaximumUnitCapacity(Unit.Create("trooper", 7, 40)!)));
    }

    [Fact]
    public void The_troops_of_one_city_do_not_leave_from_another()
    {
        using TestSession game = SmallWorld.Open();
        StagingMarch staging = Stage(game, MarchIntent.AttackNpc);
        March march = staging.CreateMarch()!;
        march.AdjustUnit("trooper", 5);

        staging.SetOrigin(game.Home());
        Assert.Equal(5, staging.GetUnitsDeployed());
        staging.SetOrigin(new City("city", "outpost") { X = 40, Y = 41 });

        // Another origin empties the march and moves its start, while the March object stays the
        // same.
        Assert.Equal((0, 40, 41), (staging.GetUnitsDeployed(), march.StartX, march.StartY));
        Assert.Same(march, staging.CreateMarch());
    }

    private static StagingMarch Stage(TestSession game, MarchIntent intent)
    {
        var staging = new StagingMarch(SmallWorld.RealmUid, new RealmVector(20, 10), intent, (Player?)null);
        staging.SetOrigin(game.Home());
        staging.CreateMarch();
        return staging;
    }
}
