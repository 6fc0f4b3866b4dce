namespace Solvane.LocalServer.Commands;

/// <summary>Sends a drone out.</summary>
public sealed class StructureDroneStart : PlayerCommand
{
    public override string Path => CommandInterface.Structure + WireWords.DroneStart;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure structure = FindStructure(call, player);
        string mission = call.Parameters.Text(WireWords.DroneMissionSubtype);
        Known(structure.Drone?.missions.Get(mission), "mission for a drone");
        return structure.Drone!.GetState() == Drone.DroneState.Idle
            ? Do(new StartDroneTask(structure, mission))
            : OutOfStep("The drone is not at home.");
    }
}

/// <summary>Draws what a drone has brought home, if it has found anything.</summary>
public sealed class StructureDroneCollect : PlayerCommand
{
    public override string Path => CommandInterface.Structure + WireWords.DroneCollect;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure structure = FindStructure(call, player);
        if (structure.Drone?.IsWaitingWithReward() != true || structure.Drone.GetCurrentMission() is not { } mission)
            return OutOfStep("The drone has nothing to unload.");
        ServerReply reply = Do(
            new CollectDroneTask(structure), () => new JsonData { [WireWords.Results] = JsonData.NewArray(Search(player, mission)) });
        // The client books this when it shows what was found.
        if (CollectDroneTask.ReadRewards(reply.Data) is { } found)
            player.Controller!.GrantReward(found.CreateReward(), RewardSource.Drone);
        return reply;
    }

    private static IEnumerable<JsonData> Search(Player player, DroneMission mission)
    {
        if (Luck.Dice.NextDouble() < player.GetStatValue($"drone_{mission.Category?.subtype}_failure_modifier"))
            yield break;
        RandomReward find = Luck.Draw(mission.GetRewards((int)player.GetStatValue("drone_mission_tier")), one => one.Chance);
        yield return new JsonData { ["subtype"] = find.subtype, [WireWords.Quantity] = 1 };
    }
}
