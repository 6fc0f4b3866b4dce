using System.Text.Json;

namespace Solvane.Packages.Reminders;

/// <summary>
/// Reminders that the device shows by itself, without the server, while the player is busy elsewhere. Who looks at the game sees there what they
/// are about. They outlive a restart of the program.
/// </summary>
public static class SharedPushNotificationUtils
{
    /// <summary>Callers choose small numbers for their own.</summary>
    private const int FirstFreeId = 1000;

    private static readonly List<PlannedReminder> planned = [];
    private static Routine? watch;

    public static IReadOnlyList<PlannedReminder> Planned => planned;

    /// <returns>Its number, or 0 when there is no time left until it.</returns>
    public static int ScheduleNotification(string title, string message, long delayInSeconds)
    {
        int id = planned.Select(one => one.Id).Append(FirstFreeId).Max() + 1;
        return Plan(title, message, id, delayInSeconds) ? id : 0;
    }

    /// <summary>Takes the place of an earlier one with this number.</summary>
    public static void ScheduleNotificationWithId(string title, string message, int id, long delayInSeconds) => Plan(title, message, id, delayInSeconds);

    public static void CancelNotification(int id)
    {
        if (planned.RemoveAll(one => one.Id == id) > 0)
            Keep();
    }

    public static void CancelAllScheduledNotifications()
    {
        planned.Clear();
        Keep();
    }

    /// <summary>Takes back what the desktop still shows.</summary>
    public static void CancelAllNotifications() => Application.ClearNotices();

    /// <summary>Goes on with what was planned before the program ended. What has come due since then is seen in the game.</summary>
    public static void Resume()
    {
        planned.Clear();
        DateTimeOffset now = TimerManager.Clock.GetUtcNow();
        planned.AddRange(JsonUtils.ConvertToObject<PlannedReminder[]>(StoredSettings.PlannedReminders.Value)?.Where(one => one.Due > now) ?? []);
        Keep();
    }

    private static bool Plan(string title, string message, int id, long delayInSeconds)
    {
        if (delayInSeconds < 1)
        {
            LogUtils.LogError("Push: Delay was <= 0 for " + title);
            return false;
        }

        planned.RemoveAll(one => one.Id == id);
        planned.Add(new PlannedReminder(id, title, message, TimerManager.Clock.GetUtcNow().AddSeconds(delayInSeconds)));
        Keep();
        return true;
    }

    private static void Keep()
    {
        StoredSettings.PlannedReminders.Value = JsonSerializer.Serialize(planned);
        if (planned.Count > 0 && watch?.IsRunning != true)
            watch = Routiner.Start(Watch());
    }

    private static IEnumerator<Wait> Watch()
    {
        while (planned.Count > 0)
        {
            yield return Wait.Seconds(1);
            DateTimeOffset now = TimerManager.Clock.GetUtcNow();
            foreach (PlannedReminder due in planned.Where(one => one.Due <= now).ToArray())
            {
                CancelNotification(due.Id);
                if (!Application.IsInFront)
                    Application.ShowNotice(due.Title, due.Message);
            }
        }
    }
}
