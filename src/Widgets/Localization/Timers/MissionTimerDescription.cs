/*
 * Describes mission timers with a fixed action name and the mission's own name as description.
 */
namespace Solvane.Widgets.Localization;

[LanguageKeys]
public sealed class MissionTimerDescription : ITimerDescription
{
    public const string TimerActionMission = "timer_action_mission";

    /// <summary>
    /// The timer is not examined, so any kind gets this text.
    /// </summary>
    public string GetTimerActionName(ITimer timer) => LanguageContext.GetText(TimerActionMission);

    public string GetTimerActionDescription(ITimer timer)
    {
        // A mission whose name has no server entry gives an empty string without logging.
        if (timer is MissionTimer { Mission: var mission })
            return LanguageContext.GetServerLanguageEntry(mission.Name) ?? "";
        LogUtils.LogError("Timer was not a MissionTimer: " + timer);
        return "";
    }
}
