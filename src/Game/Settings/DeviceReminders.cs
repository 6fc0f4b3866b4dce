namespace Solvane.Game.Settings;

/// <summary>The messages that this device plans by itself follow the player's choice at once.</summary>
public static class DeviceReminders
{
    private const int ChallengeStarting = 0;
    private const int PeriodRewardReady = 3;

    private static readonly PushPreferenceType[] all =
        [PushPreferenceType.MissionComplete, PushPreferenceType.PeriodRewardReady, PushPreferenceType.ChallengeStarting];

    public static void PlanAll() => Plan(all);

    /// <summary>Plans the reminders that the player wants, in the language of now and in place of those that were planned before.</summary>
    public static void Plan(params ReadOnlySpan<PushPreferenceType> types)
    {
        if (Player.GetCurrentPlayer() is not { } player || player.GetActiveDevice() is not { PushEnabled: true } device)
            return;
        foreach (PushPreferenceType type in types)
        {
            if (device.IsPushPreferenceSet(type))
                Follow(player, type, isWanted: true);
        }
    }

    /// <summary>Messages have been switched on or off as a whole.</summary>
    public static void Follow(Player player, bool isWanted)
    {
        if (isWanted)
        {
            PlanAll();
            return;
        }

        foreach (PushPreferenceType type in all)
            Follow(player, type, isWanted: false);
    }

    public static void Follow(Player player, PushPreferenceType type, bool isWanted)
    {
        switch (type)
        {
            case PushPreferenceType.MissionComplete when isWanted:
                MissionUtils.ScheduleMissionLocalNotifications(player);
                break;
            case PushPreferenceType.MissionComplete:
                MissionUtils.CancelMissionLocalNotifications();
                break;
            case PushPreferenceType.PeriodRewardReady when isWanted:
                if (player.NextPeriodTime - TimerManager.GetServerTimeSeconds() is > 0 and var remaining)
                {
                    SharedPushNotificationUtils.ScheduleNotificationWithId(
                        LanguageContext.GetText("push_ufo_title"), LanguageContext.GetText("push_ufo_message"), PeriodRewardReady, remaining);
                }

                break;
            case PushPreferenceType.PeriodRewardReady:
                SharedPushNotificationUtils.CancelNotification(PeriodRewardReady);
                break;
            case PushPreferenceType.ChallengeStarting when isWanted:
                if (player.NetworkChallenges?.GetUpcoming().FirstOrDefault() is { } next)
                {
                    SharedPushNotificationUtils.ScheduleNotificationWithId(
                        LanguageContext.GetText("event_starting"),
                        LanguageContext.GetText("event_starting_now", LanguageContext.GetServerLanguageEntry(next.Name) ?? ""),
                        ChallengeStarting,
                        next.StartTime - TimerManager.GetServerTimeSeconds());
                }

                break;
            case PushPreferenceType.ChallengeStarting:
                SharedPushNotificationUtils.CancelNotification(ChallengeStarting);
                break;
        }
    }
}
