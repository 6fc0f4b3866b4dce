namespace Solvane.Game.Missions;

/// <summary>Reminds the player that a mission has ended.</summary>
public static partial class MissionUtils
{
    /// <summary>One reminder for each kind of mission, as the device keeps them by number.</summary>
    public static int GetNotificationTypeInt(MissionCategoryType type) => type == MissionCategoryType.Alliance ? 2 : 1;

    /// <summary>Plans the reminders for all missions that are under way.</summary>
    public static void ScheduleMissionLocalNotifications(Player player)
    {
        foreach (Mission mission in player.GetMissions().Where(one => one.IsInProgress() && IsOpen(player, GetCategory(one))))
            ScheduleMissionLocalNotification(mission, GetCategory(mission));
    }

    public static void ScheduleMissionLocalNotification(Mission mission, MissionCategoryType type)
    {
        long remaining = mission.GetTimerCompletionTime() - TimerManager.GetServerTimeSeconds();
        if (remaining <= 0)
            return;
        (string title, string message) = type == MissionCategoryType.Alliance
            ? ("alliance_mission_push_title", "alliance_mission_push_message")
            : ("daily_mission_push_title", "daily_mission_push_message");
        SharedPushNotificationUtils.ScheduleNotificationWithId(
            LanguageContext.GetText(title), LanguageContext.GetText(message), GetNotificationTypeInt(type), remaining);
    }

    public static void CancelMissionLocalNotifications()
    {
        SharedPushNotificationUtils.CancelNotification(GetNotificationTypeInt(MissionCategoryType.Alliance));
        SharedPushNotificationUtils.CancelNotification(GetNotificationTypeInt(MissionCategoryType.Solo));
    }

    /// <summary>The mission ends earlier now.</summary>
    public static void OnMissionBoost(Mission mission)
    {
        if (!WantsReminders)
            return;
        SharedPushNotificationUtils.CancelNotification(GetNotificationTypeInt(GetCategory(mission)));
        ScheduleMissionLocalNotification(mission, GetCategory(mission));
    }

    /// <summary>The mission has begun.</summary>
    public static void OnMissionStart(Mission mission)
    {
        if (WantsReminders)
            ScheduleMissionLocalNotification(mission, GetCategory(mission));
    }

    /// <summary>The player has another alliance, or none. Missions that are under way for one wait until there is one again.</summary>
    public static void OnAllianceChange(Player player)
    {
        CancelMissionLocalNotifications();
        if (WantsReminders)
            ScheduleMissionLocalNotifications(player);
    }

    /// <summary>Nobody waits for the end of the mission any more.</summary>
    public static void CancelMissionLocalNotification(Mission mission) =>
        SharedPushNotificationUtils.CancelNotification(GetNotificationTypeInt(GetCategory(mission)));

    private static bool WantsReminders =>
        Player.GetCurrentPlayer()?.GetActiveDevice() is { PushEnabled: true } device
        && device.IsPushPreferenceSet(PushPreferenceType.MissionComplete);

    private static MissionCategoryType GetCategory(Mission mission) => MissionCategoryTypeConverter.Get(mission.Category?.subtype);
}
