/*
 * Checks the name and description that the game shows for a running timer. Each test starts a
 * session, loads just the texts it needs where it needs any, and asks the description classes
 * directly. A drone timer finds its mission through the player's home, a troop timer gets its
 * wording from its queue, and a timer of an unknown kind falls back to fixed answers and a log
 * entry.
 */
namespace Solvane.Game.Tests.Localization;

public class TimerDescriptionsTests
{
    [Fact]
    public void A_drone_timer_names_its_mission_until_the_drone_recharges()
    {
        // The first document gives the session its types, the second a home whose uplink holds the
        // drone. The mission "rescue_24h" has to come out as a name and a length, with 24 hours
        // written as one day.
        using var game = new TestSession(
            """{ "structure": { "_subtypes": { "satelliteuplink": {} } }, "drone": { "_subtypes": { "drone": {} } } }""",
            """{ "cities": [{ "subtype": "home", "structures": [{ "subtype": "satelliteuplink", "drone": { "subtype": "drone", "target_mission_subtype": "rescue_24h" } }] }] }""");
        using var texts = new LoadedTexts(
            ("~script_drone_mission_rescue", "Rescue"), ("~script_drone_mission_duration_day", "{0} d"),
            ("~script_timer_action_drone", "Drone"), ("~script_timer_action_drone_cooldown", "Recharging"));
        var descriptions = new TimerDescriptions();
        // The timer is given only its times and its type; which mission it is stands in the drone
        // document.
        var mission = new DroneTimer(game.Now + 60, 60, DroneTimerType.Mission);

        Assert.Equal("Rescue | 1 d", descriptions.GetTimerName(mission));
        Assert.Equal("Drone", descriptions.GetTimerDescription(mission));
        Assert.Equal("Recharging", descriptions.GetTimerName(new DroneTimer(game.Now + 60, 60, DroneTimerType.Cooldown)));

        // Without the uplink there is no drone to ask, and the same timer must then give an empty
        // name and not throw.
        game.Player.GetHome()!.structures.Clear();
        Assert.Equal("", descriptions.GetTimerName(mission));
    }

    [Fact]
    public void Troops_are_trained_vehicles_built_and_both_healed()
    {
        using var game = new TestSession();
        using var texts = new LoadedTexts(
            ("~script_timer_action_troop_training", "Training"), ("~script_timer_action_troop_healing", "Healing"),
            ("~script_timer_action_building", "Building"), ("~rifles", "Rifles"));
        var description = new TroopTimerDescription();
        var rifles = new Unit("unit", "rifles") { Name = "~rifles", Quantity = 250 };

        // The unit is the same in all three cases, so the queue alone decides the word.
        Assert.Equal("Healing", description.GetTimerActionName(Timer("hospital")));
        Assert.Equal("Training", description.GetTimerActionName(Timer("infantry")));
        Assert.Equal("Building", description.GetTimerActionName(Timer("vehicle")));
        Assert.Equal("250 x Rifles", description.GetTimerActionDescription(Timer("hospital")));

        TroopTimer Timer(string queue) => new(new ProductionQueue("production_queue", queue), rifles, game.Now + 60, 60, false);
    }

    [Fact]
    public void What_cannot_be_described_is_reported()
    {
        using var game = new TestSession();
        var timer = new GenericTimer(game.Now + 60, 60);
        var descriptions = new TimerDescriptions();

        Assert.Equal(("Timer", "Missing Description"), (descriptions.GetTimerName(timer), descriptions.GetTimerDescription(timer)));
        Assert.Equal("", new UpgradeTimerDescription().GetTimerActionName(timer));
        // Each of the three lookups above must leave one entry. Any other entry logged by the
        // session would upset the count as well.
        Assert.Equal(3, game.Log.Length);
    }
}
