namespace Solvane.Game.Settings;

/// <summary>The messages that this device plans by itself follow the player's choice at once.</summary>
public static class DeviceReminders
{
    private const int ChallengeStarting = 0;
    private const int PeriodRewardReady = 3;

    private static readonly Dictionary<PushPreferenceType, (Action<Player> Plan, Action Cancel)> reminders = new()
    {
        [PushPreferenceType.MissionComplete] =
            (MissionUtils.ScheduleMissionLocalNotifications, MissionUtils.CancelMissionLocalNotifications),
        [PushPreferenceType.PeriodRewardReady] =
            (PlanPeriodReward, () => SharedPushNotificationUtils.CancelNotification(PeriodRewardReady)),
        [PushPreferenceType.ChallengeStarting] = (PlanChallenge, () => SharedPushNotificationUtils.CancelNotification(ChallengeStarting)),
    };

    public static void PlanAll() => Plan([.. reminders.Keys]);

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

        foreach (PushPreferenceType type in reminders.Keys)
            Follow(player, type, isWanted: false);
    }

    /// <summary>The server sends the other messages; the device plans nothing for them.</summary>
    public static void Follow(Player player, PushPreferenceType type, bool isWanted)
    {
        if (!reminders.TryGetValue(type, out var reminder))
            return;
        if (isWanted)
            reminder.Plan(player);
        else
            reminder.Cancel();
    }

    private static void PlanPeriodReward(Player player)
    {
        if (player.NextPeriodTime - TimerManager.GetServerTimeSeconds() is > 0 and var remaining)
        {
            SharedPushNotificationUtils.ScheduleNotificationWithId(
                LanguageContext.GetText("push_ufo_title"), LanguageContext.GetText("push_ufo_message"), PeriodRewardReady, remaining);
        }
    }

    private static void PlanChallenge(Player player)
    {
        if (player.NetworkChallenges?.GetUpcoming().FirstOrDefault() is { } next)
        {
            SharedPushNotificationUtils.ScheduleNotificationWithId(
                LanguageContext.GetText("event_starting"),
                LanguageContext.GetText("event_starting_now", LanguageContext.GetServerLanguageEntry(next.Name) ?? ""),
                ChallengeStarting,
                next.StartTime - TimerManager.GetServerTimeSeconds());
        }
    }
}
