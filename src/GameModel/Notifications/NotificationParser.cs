using System.Globalization;
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>Reads the data of inbox entries, and tells under which tab of the inbox they stand.</summary>
public sealed class NotificationParser : INotificationParser
{
    private volatile bool disposed;

    public bool IsDisposed => disposed;

    public BaseNotification Create(Notification notification) => NotificationClasses.Create(
        NotificationTypeConverter.Get(notification.subtype), NotificationSourceConverter.Get(notification.GetData(Source)), notification);

    public NotificationCategory GetCategory(Notification notification) => FindCategory(notification);

    public void Dispose() => disposed = true;

    /// <summary>The same without a session. Entries that came with the player know it themselves only once the inbox was opened.</summary>
    internal static NotificationCategory FindCategory(Notification entry) => NotificationTypeConverter.Find(entry.subtype) switch
    {
        NotificationType.Alliance => NotificationCategory.Alliance,
        NotificationType.Progress => NotificationCategory.Progress,
        NotificationType.March => GetMarchCategory(entry.GetData(Intent)),
        _ => NotificationCategory.General,
    };

    private static NotificationCategory GetMarchCategory(string? intentNumber)
    {
        if (!long.TryParse(intentNumber, CultureInfo.InvariantCulture, out long number))
        {
            LogUtils.LogError($"A notification with march subtype has no intent: {intentNumber}");
            return NotificationCategory.Passive;
        }

        var intent = (MarchIntent)number;
        if (intent == MarchIntent.Hunt)
            return NotificationCategory.General;
        return SharedMarchUtils.IsHostileIntent(intent) ? NotificationCategory.Hostile : NotificationCategory.Passive;
    }
}
