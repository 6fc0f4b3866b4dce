/*
 * Sends drones on missions and unloads them once they wait with a reward. Both commands find the
 * structure named in the call, check the state of its drone, and answer OutOfStep if it does not
 * fit. What was found is drawn in a callback handed to the collect task, then read back from the
 * reply and granted to the player, so both sides book the same draw.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Sends a drone out.</summary>
public sealed class StructureDroneStart : PlayerCommand
{
    public override string Path => CommandInterface.Structure + WireWords.DroneStart;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure structure = FindStructure(call, player);
        string mission = call.Parameters.Text(WireWords.DroneMissionSubtype);
        // A structure without a drone and a mission its drone does not have both end as null here.
        // Known has to stop both, as the next statement takes the drone for granted.
        Known(structure.Drone?.missions.Get(mission), "mission for a drone");
        return structure.Drone!.GetState() == Drone.DroneState.Idle
            ? Do(new StartDroneTask(structure, mission))
            : OutOfStep("The drone is not at home.");
    }
}

/// <summary>Draws what a drone has brought home, if it has found anything.</summary>
public sealed class StructureDroneCollect : PlayerCommand
{
    private const double ShardChance = 0.1;
    private const int ShardsPerHour = 1;

    /// <summary>How likely the drone finds something else beside.</summary>
    private static readonly string[] extraFinds = ["drone_bonus_reward1_modifier", "drone_bonus_reward2_modifier"];

    public override string Path => CommandInterface.Structure + WireWords.DroneCollect;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure structure = FindStructure(call, player);
        if (structure.Drone?.IsWaitingWithReward() != true || structure.Drone.GetCurrentMission() is not { } mission)
            return OutOfStep("The drone has nothing to unload.");
        // The mission was taken from the drone before this task runs, since Search needs its
        // category, rewards and length.
        ServerReply reply = Do(new CollectDroneTask(structure), () => Search(player, mission));
        // The client books this when it shows what was found.
        if (CollectDroneTask.ReadRewards(reply.Data) is { } found)
            player.Controller!.GrantReward(found.CreateReward(), RewardSource.Drone);
        return reply;
    }

    private static JsonData Search(Player player, DroneMission mission)
    {
        // A failed search still answers with a list, but an empty one, and names no premium
        // quantity.
        if (Luck.Has(player.GetStatValue($"drone_{mission.Category?.subtype}_failure_modifier")))
            return new JsonData { [WireWords.Results] = JsonData.NewArray() };
        List<RandomReward> choices = mission.GetRewards((int)player.GetStatValue("drone_mission_tier"));
        // One find is certain and each of the two stats may add one, so there are one to three
        // results of quantity 1.
        int finds = 1 + extraFinds.Count(stat => Luck.Has(player.GetStatValue(stat)));
        // The stat adds to the base chance: 0.05 makes it 0.15. On a hit the amount follows the
        // mission's length, so two hours bring 2.
        bool hasShards = Luck.Has(ShardChance + player.GetStatValue("drone_premium_modifier"));
        return new JsonData
        {
            [WireWords.Results] = JsonData.NewArray(Enumerable.Range(0, finds).Select(_ =>
                new JsonData { ["subtype"] = Luck.Draw(choices, reward => reward.Chance).subtype, [WireWords.Quantity] = 1 })),
            [WireWords.PremiumQuantity] = hasShards ? ShardsPerHour * mission.Seconds / CommonTimeUtils.SecondsPerHour : 0,
        };
    }
}
