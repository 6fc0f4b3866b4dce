using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>How many news are kept. Client and server let go of the same ones, however long the game goes on.</summary>
public static class InboxRoom
{
    /// <summary>Under each tab of a player's inbox. A day of marches must not push an invitation out.</summary>
    public const int OfTab = 150;

    /// <summary>In the log of an alliance.</summary>
    public const int OfAlliance = 100;

    /// <summary>
    /// So many news may tell that one player has done the same thing, such as giving a rank. It often costs nothing, and whoever did it all
    /// day would push out what others have done.
    /// </summary>
    public const int OfOneDeed = 10;

    /// <summary>What news are worth to the player, the least first.</summary>
    private enum Worth
    {
        /// <summary>One man next door or a handful of goods: hundreds of them would push out the reports of real battles.</summary>
        Little,

        /// <summary>Something was taken, but nobody has fallen.</summary>
        Goods,

        Usual,

        /// <summary>Nothing else tells for long whom officers have sent away.</summary>
        Lasting,
    }

    /// <summary>Lets go of the oldest under the newest one's tab, but never of what still holds something for the player.</summary>
    public static void Make(Player player, INotificationParser parser, int room = OfTab)
    {
        if (player.notifications.Count <= room)
            return;
        NotificationCategory tab = parser.GetCategory(player.notifications[^1]);
        List<Notification> together = player.notifications.FindAll(entry => parser.GetCategory(entry) == tab);
        Notification newest = together[^1];
        IEnumerable<Notification> replaced = FindReplaced(together).Where(entry => entry.Reward == null && entry != newest)
            .OrderBy(entry => CountThreat(entry, together));
        foreach (Notification old in KeepLargestLosses([.. replaced]).Take(together.Count - room))
        {
            // Nobody may have looked at that tab yet.
            old.category = tab;
            player.RemoveNotification(old);
        }
    }

    /// <summary>
    /// How many troops are still on their way to the player. Whoever starts the game is warned of them, and single men must not push out
    /// the news of an army.
    /// </summary>
    private static long CountThreat(Notification entry, List<Notification> together) =>
        entry.GetSource() == NotificationSource.IncomingMarch
        && IncomingMarchMarchNotification.MayCome(entry, together[^1].SentTime)
        && !together.Exists(later => IncomingMarchMarchNotification.IsEnd(later, entry))
            ? 1 + Math.Max(entry.ParseInt(TotalUnits), entry.ParseInt(EstimateTotalUnits))
            : 0;

    /// <summary>
    /// Whoever comes back is told the sum of the losses that they have yet to read of. Where the report of one would go, that of the
    /// smallest goes in its place, so that single men push out no army's.
    /// </summary>
    private static IEnumerable<Notification> KeepLargestLosses(Notification[] replaced)
    {
        var losses = new Queue<Notification>(replaced.Where(IsUnreadLoss).OrderBy(entry => entry.CountLosses()));
        return replaced.Select(entry => IsUnreadLoss(entry) ? losses.Dequeue() : entry);

        static bool IsUnreadLoss(Notification entry) => !entry.Read
            && entry.GetSource() is NotificationSource.Attacked or NotificationSource.StationedUnitsDead && entry.CountLosses() > 0;
    }

    /// <summary>
    /// Those whose oldest make room for the newest: the ones that tell the same of the same player, if these are many, or else those of the
    /// least worth. Several enemies together would push out the report of the raid in which all troops have fallen, and several officers
    /// the names of all whom they have sent away.
    /// </summary>
    public static List<Notification> FindReplaced(List<Notification> together)
    {
        (string? actor, string? deed) = Read(together[^1]);
        return FindMany(entry => actor != null && GetWorth(entry) < Worth.Lasting && Read(entry) == (actor, deed))
            ?? Enum.GetValues<Worth>().Select(most => FindMany(entry => GetWorth(entry) <= most)).FirstOrDefault(many => many != null)
            ?? together;

        List<Notification>? FindMany(Predicate<Notification> isMeant) =>
            together.FindAll(isMeant) is { Count: > OfOneDeed } many ? many : null;

        // Marches are told each by itself, as they cost something. All that costs next to nothing counts together: whoever has turned
        // around must not go before the news that they come.
        static (string?, string?) Read(Notification entry) =>
            GetWorth(entry) == Worth.Little ? (entry[OwnerUid], null) : (entry[PlayerUid], entry[Source]);
    }

    private static Worth GetWorth(Notification entry) => entry.GetSource() switch
    {
        NotificationSource.Scouted or NotificationSource.IncomingMarch or NotificationSource.Recall => Worth.Little,
        NotificationSource.ReceivedDelivery or NotificationSource.ReceivedAssist or NotificationSource.AssistDeparted => Worth.Little,
        NotificationSource.Attacked or NotificationSource.StationedUnitsDead => entry.GetHarm() switch
        {
            AttackHarm.None => Worth.Little,
            AttackHarm.Goods => Worth.Goods,
            _ => Worth.Usual,
        },
        NotificationSource.Kick => Worth.Lasting,
        _ => Worth.Usual,
    };
}
