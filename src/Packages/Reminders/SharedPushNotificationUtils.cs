namespace Solvane.Packages.Reminders;

/// <summary>
/// Reminders that the device shows by itself, without the server, while the player is busy elsewhere. Who looks at the game sees there what
/// they are about. They are planned anew for whoever begins to play.
/// </summary>
public static class SharedPushNotificationUtils
{
    /// <summary>Callers choose small numbers for their own.</summary>
    private const int FirstFreeId = 1000;

    private static readonly List<PlannedReminder> planned = [];
    private static Routine? watch;

    public static IReadOnlyList<PlannedReminder> Planned => planned;

    /// <summary>By the server, as somebody may set the device's own clock meanwhile.</summary>
    private static DateTimeOffset Now => DateTimeOffset.FromUnixTimeSeconds(TimerManager.GetServerTimeSeconds());

    /// <returns>Its number, or 0 when there is no time left until it.</returns>
    public static int ScheduleNotification(string title, string message, long delayInSeconds)
    {
        int id = planned.Select(reminder => reminder.Id).Append(FirstFreeId).Max() + 1;
        return Plan(title, message, id, delayInSeconds) ? id : 0;
    }

    /// <summary>Takes the place of an earlier one with this number.</summary>
    public static void ScheduleNotificationWithId(string title, string message, int id, long delayInSeconds) =>
        Plan(title, message, id, delayInSeconds);

    public static void CancelNotification(int id) => planned.RemoveAll(reminder => reminder.Id == id);

    public static void CancelAllScheduledNotifications() => planned.Clear();

    /// <summary>Takes back what the desktop still shows.</summary>
    public static void CancelAllNotifications() => Application.ClearNotices();

    private static bool Plan(string title, string message, int id, long delayInSeconds)
    {
        if (delayInSeconds < 1)
        {
            LogUtils.LogError("Push: Delay was <= 0 for " + title);
            return false;
        }

        DateTimeOffset now = Now;
        // One that is just being told stays: when something begins, the next of its kind is planned in the same second.
        planned.RemoveAll(reminder => reminder.Id == id && reminder.Due > now.AddSeconds(1));
        planned.Add(new PlannedReminder(id, title, message, now.AddSeconds(delayInSeconds)));
        if (watch?.IsRunning != true)
            watch = Routiner.Start(Watch());
        return true;
    }

    private static IEnumerator<Wait> Watch()
    {
        while (planned.Count > 0)
        {
            yield return Wait.Seconds(1);
            DateTimeOffset now = Now;
            foreach (PlannedReminder due in planned.Where(reminder => reminder.Due <= now).ToArray())
            {
                planned.Remove(due);
                if (!Application.IsInFront)
                    Application.ShowNotice(due.Title, due.Message);
            }
        }
    }
}
