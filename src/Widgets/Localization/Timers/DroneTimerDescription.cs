/*
 * Describes drone timers: the action name is the mission or a cooldown label, and the description
 * is a fixed text. Both methods first pass the timer through IsDrone, and a timer of another kind
 * yields an empty string and a logged error.
 */
using System.Diagnostics.CodeAnalysis;

namespace Solvane.Widgets.Localization;

[LanguageKeys]
public sealed class DroneTimerDescription : ITimerDescription
{
    public const string TimerActionDrone = "timer_action_drone";
    public const string cooldownLabel = "timer_action_drone_cooldown";

    public string GetTimerActionName(ITimer timer)
    {
        if (!IsDrone(timer, out var drone))
            return "";
        // Only the cooldown has a label of its own; all other drone timer types show the mission.
        return drone.droneTimerType == DroneTimerType.Cooldown ? LanguageContext.GetText(cooldownLabel) : GetMissionName();
    }

    public string GetTimerActionDescription(ITimer timer) => IsDrone(timer, out _) ? LanguageContext.GetText(TimerActionDrone) : "";

    /// <summary>
    /// The mission is read from the satellite uplink of the current home, not from the timer.
    /// Without an uplink, a drone or a target mission, the name is empty.
    /// </summary>
    private static string GetMissionName() =>
        Player.GetCurrentHome().GetStructureByBuildingType(StructureType.SatelliteUplink)?.Drone?.TargetMissionSubtype is { } mission
            ? DroneMissionTexts.GetName(mission)
            : "";

    private static bool IsDrone(ITimer timer, [NotNullWhen(true)] out DroneTimer? drone)
    {
        drone = timer as DroneTimer;
        if (drone == null)
            LogUtils.LogError("Timer is not a drone timer: " + timer);
        return drone != null;
    }
}
