using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>News of the alliance, and the member who brought it about.</summary>
public class AllianceNotification(Notification notification) : BaseNotification(notification)
{
    public readonly long playerUid = notification.ParseLong(PlayerUid);
    public readonly string? playerName = notification.GetData(PlayerName);

    public override NotificationType NotificationType => NotificationType.Alliance;

    public virtual int playerIcon { get; } = notification.ParseInt(PlayerIcon);
}

/// <summary>News that has a place in the world.</summary>
public abstract class AllianceTileNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly int targetX = notification.ParseInt(TargetX);
    public readonly int targetY = notification.ParseInt(TargetY);
}
