/*
 * Keeps one PlayerNotificationCategoryCache per category and passes the player's events on to
 * them. Attach subscribes to the event hub; Detach unsubscribes and empties the caches. An added
 * or removed notification goes to the cache of its own category, and leaving the alliance empties
 * the alliance's.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>The player's inbox and the log of the alliance with their data read, tab by tab.</summary>
public sealed class PlayerNotificationCache : IController<Player>
{
    private readonly Dictionary<NotificationCategory, PlayerNotificationCategoryCache> categories;
    private CorePlayerEvents? hub;

    public PlayerNotificationCache()
    {
        // Fetched only once: without a session at this moment the parser is null, and the category
        // caches then read nothing for as long as this object lives.
        INotificationParser? parser = GameClient.Session?.GetNotificationParser();
        categories = Enum.GetValues<NotificationCategory>()
            .ToDictionary(category => category, category => new PlayerNotificationCategoryCache(category, parser));
    }

    public void Attach(Player target)
    {
        hub = CorePlayerEvents.Get();
        hub?.NotificationEvent.Add(OnNotificationEvent);
        hub?.AllianceEvent.Add(OnAllianceEvent);
    }

    public void Detach()
    {
        // The hub remembered by Attach is used, so the handlers leave the same one that they
        // joined.
        hub?.NotificationEvent.Remove(OnNotificationEvent);
        hub?.AllianceEvent.Remove(OnAllianceEvent);
        hub = null;
        foreach (PlayerNotificationCategoryCache cache in categories.Values)
            cache.Clear();
    }

    /// <summary>
    /// Each defined category has its cache from the start; a value outside the enum throws.
    /// </summary>
    public PlayerNotificationCategoryCache GetNotificationCache(NotificationCategory category) => categories[category];

    private void OnNotificationEvent(object? sender, NotificationEventArgs args)
    {
        if (args is SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: var added })
            GetNotificationCache(added.category).AddNotification(added);
        else if (args is SingleNotificationEventArgs { eventType: NotificationEventType.Removed, notification: var removed })
            GetNotificationCache(removed.category).RemoveNotification(removed);
    }

    private void OnAllianceEvent(object? sender, AllianceEventArgs args)
    {
        if (args.EventType is AllianceEventType.Leave or AllianceEventType.Kicked)
            GetNotificationCache(NotificationCategory.Alliance).Clear();
    }
}
