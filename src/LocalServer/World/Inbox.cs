namespace Solvane.LocalServer.World;

/// <summary>
/// Writes to players' inboxes while they are visited. What a client makes of the news is done to the server's own copy of the player too,
/// by the same code.
/// </summary>
internal static class Inbox
{
    /// <summary>Nobody reads those of neighbours.</summary>
    private const int RoomOfNeighbours = 20;

    /// <summary>News of what was found on the way, hero experience among it.</summary>
    private static readonly NotificationSource[] finds =
    [
        NotificationSource.InteractAttackNpc, NotificationSource.InteractRallyNPC, NotificationSource.InteractHunt,
        NotificationSource.InteractGather, NotificationSource.InteractCollect,
    ];

    private static readonly NotificationParser parser = new();
    private static readonly Dictionary<NotificationType, INotificationProcessor> processors = new()
    {
        [NotificationType.Progress] = new ProgressNotificationProcessor(),
        [NotificationType.March] = new MarchNotificationProcessor(),
        [NotificationType.Misc] = new MiscNotificationProcessor(),
        [NotificationType.Social] = new SocialNotificationProcessor(),
    };

    /// <summary>The player has looked through a tab. What their client has not got yet is still new to them.</summary>
    public static void MarkRead(StoreChange store, Player player, NotificationCategory category)
    {
        HashSet<long> unheard =
        [
            .. store.Events.Waiting(player.UniqueId, type: WireWords.PlayerNotification)
                .Select(one => one.Data["notification"].Get("id").GetLong(warn: false)),
        ];
        foreach (Notification notification in player.notifications.Where(
            one => parser.GetCategory(one) == category && !unheard.Contains(one.Id)))
            notification.Read = true;
    }

    /// <param name="player">Who is told.</param>
    /// <param name="type">The kind of news.</param>
    /// <param name="source">What has happened.</param>
    /// <param name="report">What there is to say.</param>
    /// <param name="tell">Tells the player's client.</param>
    public static void Tell(Player player, NotificationType type, NotificationSource source, Report report, TellClient tell)
    {
        JsonData notification = Write(player, type, source, report);
        JsonData data = tell(WireWords.PlayerNotification, new JsonData { ["id"] = notification["id"], ["notification"] = notification });

        var news = new NetworkNotificationEvent(new JsonData { ["data"] = data }, parser);
        processors[type].AddNotification(news.GetNotification()!);
        processors[type].HandleNotification(null, news);
        MakeRoom(player);
    }

    /// <summary>The same, where the client hears of it once the change is kept.</summary>
    public static void Tell(StoreChange store, Player player, NotificationType type, NotificationSource source, Report report) =>
        Tell(player, type, source, report, (kind, data) => store.Events.Add(player.UniqueId, kind, data));

    /// <summary>
    /// Leaves an entry for a player whose client is going to load the whole inbox. It tells of something, and changes nothing.
    /// </summary>
    public static void Leave(Player player, NotificationType type, NotificationSource source, Report report)
    {
        player.AddNotification(Notification.ParseNotification(Write(player, type, source, report)));
        MakeRoom(player);
    }

    private static JsonData Write(Player player, NotificationType type, NotificationSource source, Report report)
    {
        // The bonus may be another one when the player reads what the hero has learnt. It is not that of others who read the same.
        if (finds.Contains(source))
            report = report.Copy().Add(NotificationWords.HeroXpModifier, player.GetStatValue(Hero.XpModifier));
        return report.Write(type, source, (player.notifications.Max(one => (long?)one.Id) ?? 0) + 1, TimerManager.GetServerTimeSeconds());
    }

    private static void MakeRoom(Player player) =>
        InboxRoom.Make(player, parser, Neighbours.IsNeighbour(player.UniqueId) ? RoomOfNeighbours : InboxRoom.OfTab);
}
