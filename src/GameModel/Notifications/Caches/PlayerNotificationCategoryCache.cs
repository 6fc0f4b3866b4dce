namespace Solvane.GameModel.Notifications;

/// <summary>
/// The entries under one tab of the inbox with their data read. Hundreds may have piled up, so they are read off the main thread when
/// the tab is first opened; from then on new ones are added as they come.
/// </summary>
public sealed class PlayerNotificationCategoryCache(NotificationCategory category, INotificationParser? parser)
{
    private readonly WorkerJob<List<BaseNotification>?> reading = new();
    private readonly List<Notification> arrived = [];
    private readonly HashSet<Notification> removed = new(ReferenceEqualityComparer.Instance);
    private Notification[] records = [];
    private List<BaseNotification>? notifications;

    /// <summary>The entries can be had; the sender is this cache.</summary>
    public EventSlot<EventArgs?> NotificationParseEvent { get; } = new();

    public NotificationCategory GetCategory() => category;

    public bool IsInitialised() => notifications != null;

    public bool IsParsing() => reading.IsRunning;

    /// <summary>The latest comes last; null until they have been read.</summary>
    public IReadOnlyList<BaseNotification>? GetBaseNotifications() => notifications;

    /// <summary>Begins to read all entries of this category; false when there is nothing to do, or it is being done.</summary>
    public bool ParseNotificationsAsync(IReadOnlyList<Notification> notificationList)
    {
        if (parser == null || IsInitialised() || IsParsing())
            return false;
        // The list goes on growing meanwhile.
        Notification[] toRead = [.. notificationList];
        records = toRead;
        reading.Run(() => Read(parser, toRead), OnRead);
        return true;
    }

    /// <summary>Takes an entry that has just come. Nobody has asked for the others yet? Then it is read together with them.</summary>
    public void AddNotification(Notification notification)
    {
        if (notification.category != category)
        {
            LogUtils.LogWarning(
                $"Attempted to add notification from a different category: {notification.category} in category: {category}");
        }
        else if (IsParsing())
        {
            arrived.Add(notification);
        }
        else if (parser != null)
        {
            notifications?.Add(parser.Create(notification));
        }
    }

    /// <summary>Leaves an entry out from now on, also when it is being read.</summary>
    public void RemoveNotification(Notification notification)
    {
        if (IsParsing())
            removed.Add(notification);
        notifications?.RemoveAll(entry => ReferenceEquals(entry.notification, notification));
    }

    public void Clear()
    {
        removed.Clear();
        reading.Drop();
        arrived.Clear();
        (records, notifications) = ([], null);
    }

    /// <summary>Null when the session has ended meanwhile.</summary>
    private List<BaseNotification>? Read(INotificationParser reader, IEnumerable<Notification> toRead)
    {
        var read = new List<BaseNotification>();
        foreach (Notification notification in toRead)
        {
            if (reader.IsDisposed)
                return null;
            Guarded.Run(() =>
            {
                notification.category = reader.GetCategory(notification);
                if (notification.category == category)
                    read.Add(reader.Create(notification));
            });
        }

        return read;
    }

    private void OnRead(List<BaseNotification>? read)
    {
        // News of an entry comes a frame after the entry, which may have been in the list already.
        IEnumerable<Notification> missing = arrived.Except(records);
        if (read != null && Read(parser!, missing) is { } late)
        {
            notifications = [.. read.Concat(late).Where(entry => !removed.Contains(entry.notification))];
            NotificationParseEvent.RaiseNow(this, null);
        }

        arrived.Clear();
        removed.Clear();
        records = [];
    }
}
