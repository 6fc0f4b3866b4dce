namespace Solvane.Packages.Reminders;

/// <summary>
/// Reminders that the device shows by itself, without the server. This build has no service of the device for them: they are kept, and only
/// the log tells when one is due.
/// </summary>
public static class SharedPushNotificationUtils
{
    private static readonly List<PlannedReminder> planned = [];
    private static Routine? watch;

    public static IReadOnlyList<PlannedReminder> Planned => planned;

    /// <summary>Takes the place of an earlier one with this number.</summary>
    public static void ScheduleNotificationWithId(string title, string message, int id, long delayInSeconds)
    {
        if (delayInSeconds < 1)
        {
            LogUtils.LogError("Push: Delay was <= 0 for " + title);
            return;
        }

        CancelNotification(id);
        planned.Add(new PlannedReminder(id, title, message, TimerManager.Clock.GetUtcNow().AddSeconds(delayInSeconds)));
        watch ??= Routiner.Start(Watch());
    }

    public static void CancelNotification(int id) => planned.RemoveAll(one => one.Id == id);

    public static void CancelAllScheduledNotifications() => planned.Clear();

    private static IEnumerator<Wait> Watch()
    {
        while (planned.Count > 0)
        {
            yield return Wait.Seconds(1);
            DateTimeOffset now = TimerManager.Clock.GetUtcNow();
            foreach (PlannedReminder due in planned.Where(one => one.Due <= now).ToArray())
            {
                planned.Remove(due);
                LogUtils.Log($"The device would now remind the player: {due.Title}. {due.Message}");
            }
        }

        watch = null;
    }
}
