namespace Solvane.GameModel.Notifications;

/// <summary>How many news are kept. Client and server let go of the same ones, however long the game goes on.</summary>
public static class InboxRoom
{
    /// <summary>Under each tab of a player's inbox. A day of marches must not push an invitation out.</summary>
    public const int OfTab = 150;

    /// <summary>In the log of an alliance.</summary>
    public const int OfAlliance = 100;

    /// <summary>Lets go of the oldest under the newest one's tab, but never of what still holds something for the player.</summary>
    public static void Make(Player player, INotificationParser parser, int room = OfTab)
    {
        if (player.notifications.Count <= room)
            return;
        NotificationCategory tab = parser.GetCategory(player.notifications[^1]);
        List<Notification> together = player.notifications.FindAll(entry => parser.GetCategory(entry) == tab);
        foreach (Notification old in together.FindAll(entry => entry.Reward == null).Take(together.Count - room))
        {
            // Nobody may have looked at that tab yet.
            old.category = tab;
            player.RemoveNotification(old);
        }
    }
}
