namespace Solvane.Game.Settings;

/// <summary>The messages that this device plans by itself follow the player's choice at once.</summary>
public static class DeviceReminders
{
    public const int ChallengeStarting = 0;
    private const int PeriodRewardReady = 3;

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
            Plan(PushPreferenceType.MissionComplete, PushPreferenceType.PeriodRewardReady);
            return;
        }

        foreach (PushPreferenceType type in (ReadOnlySpan<PushPreferenceType>)[PushPreferenceType.MissionComplete, PushPreferenceType.PeriodRewardReady, PushPreferenceType.ChallengeStarting])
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
            // The next one is planned with the next event.
            case PushPreferenceType.ChallengeStarting when !isWanted:
                SharedPushNotificationUtils.CancelNotification(ChallengeStarting);
                break;
        }
    }
}
