/*
 * Empties a drone that has come back and starts its cooldown. OnExecute clears the mission and
 * sets the end of the recharge from server time; when the reply comes, the handler reads the
 * finds, raises the collect event and starts the cooldown timer.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Unloads a drone that is back, and lets it recharge.</summary>
public sealed class CollectDroneTask(Structure? structure) : BaseTask
{
    /// <summary>What a reply says of the finds; null when the drone came back with nothing.</summary>
    public static DroneMissionRewardContainer? ReadRewards(JsonData? data)
    {
        DroneMissionReward[] rewards = [.. (data.Get(WireWords.Results)?.Items ?? []).Select(json =>
            new DroneMissionReward(json.Get(WireWords.Quantity).GetInt(), json.Get("subtype").GetString()!))];
        // A negative premium amount counts as 0, so -5 with no results gives null, while 0 with
        // one result still gives a container.
        long premium = Math.Max(0, data.Get(WireWords.PremiumQuantity).GetLong(warn: false));
        return premium > 0 || rewards.Length > 0 ? new DroneMissionRewardContainer(premium, rewards) : null;
    }

    /// <summary>
    /// A structure without a drone passes, since null != false is true; OnExecute and the reply
    /// handler then skip the drone's part.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() != null && structure != null && structure.Drone?.IsWaitingWithReward() != false;

    protected override bool OnExecute()
    {
        if (structure!.Drone is { } drone)
        {
            drone.TargetMissionSubtype = null;
            drone.CompleteTime = TimerManager.GetServerTimeSeconds()
                + Drone.GetRechargeSeconds();
        }

        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Structure(WireWords.DroneCollect).Uid(WireWords.StructureUid, structure!.uniqueId).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        Player.GetCurrentPlayer()?.AdjustCounter("drone_missions_collected", 1);
        DroneMissionRewardContainer? rewards = ReadRewards(request.Answer);
        SharedPlayerUtils.Raise(hub => hub.InvokeDroneEvent(new DroneCollectEventArgs(null, rewards)));
        if (structure!.Drone is not { } drone)
            return;
        // Delay moves the end that OnExecute has set, so it must be added after that time is
        // written.
        drone.CompleteTime += Delay;
        drone.Start(DroneTimerType.Cooldown);
    }
}
