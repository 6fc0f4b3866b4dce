/*
 * Sends a drone on a mission whose length is written in the mission's own subtype. OnExecute reads
 * the duration code and records the mission and its end on the drone; the reply handler then
 * raises the dispatch event, moves the end by Delay and starts the mission timer.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Sends a structure's drone out.</summary>
/// <param name="structure">Where the drone lives.</param>
/// <param name="missionSubtype">What it does and for how long, such as "collect_8h".</param>
public sealed class StartDroneTask(Structure? structure, string missionSubtype) : BaseTask
{
    /// <summary>
    /// These keys are also the list of codes that OnExecute accepts, so a new duration needs an
    /// entry here.
    /// </summary>
    private static readonly Dictionary<string, int> hoursOf = new() { ["8h"] = 8, ["16h"] = 16, ["24h"] = 24, ["48h"] = 48, ["72h"] = 72 };

    /// <summary>The seconds that a duration code stands for.</summary>
    public static int GetMissionTime(string duration) => hoursOf.TryGetValue(duration, out int hours)
        ? hours * CommonTimeUtils.SecondsPerHour
        : throw new ArgumentException($"Duration for {duration} not found!");

    public override bool Validate()
    {
        // OnExecute, CreateNetCommand and the reply handler use the structure without a null check
        // and rely on this one.
        if (Player.GetCurrentPlayer() is not { } player || structure?.Drone == null)
            return false;
        if (player.GetStatValue("drone_mission_tier") > 0)
            return true;
        LogUtils.LogWarning("Stat 'drone_mission_tier' is too low to send Drone missions.");
        return false;
    }

    protected override bool OnExecute()
    {
        // The code must be the second part: "collect_8h" gives "8h" and so 8 hours, whereas
        // "collect_far_8h" gives "far" and is refused.
        string[] parts = missionSubtype.Split('_');
        if (parts.Length < 2 || !hoursOf.ContainsKey(parts[1]))
        {
            // Leaving here keeps the drone unchanged, and it spares GetMissionTime below a code
            // for which it would throw.
            LogUtils.LogError($"The mission {missionSubtype} has no duration that the drone knows.");
            return false;
        }

        structure!.Drone!.CompleteTime = TimerManager.GetServerTimeSeconds() + GetMissionTime(parts[1]);
        structure.Drone.TargetMissionSubtype = missionSubtype;
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Structure(WireWords.DroneStart)
        .Uid(WireWords.StructureUid, structure!.uniqueId)
        .Add(WireWords.DroneMissionSubtype, missionSubtype)
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        SharedPlayerUtils.Raise(hub => hub.InvokeDroneEvent(new DroneDispatchEventArgs(missionSubtype)));
        structure!.Drone!.CompleteTime += Delay;
        structure.Drone.Start(DroneTimerType.Mission);
    }
}
