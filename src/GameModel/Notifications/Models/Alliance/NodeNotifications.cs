/*
 * Reads the alliance's news about its nodes and about places in the world. Entries with a single
 * place derive from AllianceTileNotification, which supplies targetX and targetY. An upgrade
 * carries no coordinates, and a teleport has two places and reads both itself.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>A missile was fired, or a title of a place in the world has changed hands.</summary>
public sealed class ActivateLocationNotification(Notification notification) : AllianceTileNotification(notification)
{
    public readonly string? locationSubtype = notification.GetData(Subtype);
    /// <summary>
    /// Where it came from; the place that it went to is in targetX and targetY of the base class.
    /// </summary>
    public readonly int fromX = notification.ParseInt(FromX);
    public readonly int fromY = notification.ParseInt(FromY);
    public readonly long targetUid = notification.ParseLong(TargetUid);
    public readonly string? targetName = notification.GetData(TargetName);
    public readonly string? action = notification.GetData(ActionName);
    public readonly string? titleSubtype = notification.GetData(TitleSubtype);
}

public sealed class AllianceNodeBuiltNotification(Notification notification) : AllianceTileNotification(notification)
{
    public readonly long nodeUid = notification.ParseLong(Uid);
    public readonly string? territoryNodeSubtype = notification.GetData(Subtype);
}

/// <summary>
/// No AllianceTileNotification: whoever wants to show the node on the map has to find its place by
/// nodeUid.
/// </summary>
public sealed class AllianceNodeUpgradeNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly long nodeUid = notification.ParseLong(Uid);
    public readonly string? nodeSubtype = notification.GetData(Subtype);
    public readonly int previousLevel = notification.ParseInt(OldLevel);
    public readonly int newLevel = notification.ParseInt(NewLevel);
}

/// <summary>
/// Has the same values as the news of a finished demolition, so only the class tells the two apart.
/// </summary>
public sealed class AllianceNodeDemolishStartNotification(Notification notification) : AllianceTileNotification(notification)
{
    public readonly long UID = notification.ParseLong(Uid);
    public readonly string? territoryNodeSubtype = notification.GetData(Subtype);
}

public sealed class AllianceNodeDemolishedNotification(Notification notification) : AllianceTileNotification(notification)
{
    public readonly long territoryNodeUid = notification.ParseLong(Uid);
    public readonly string? territoryNodeSubtype = notification.GetData(Subtype);
}

/// <summary>
/// Not an AllianceTileNotification either, although it has targetX and targetY. Here they are read
/// from NewX and NewY, and code that looks for a place through the tile class does not find them.
/// </summary>
public sealed class AllianceNodeTeleportNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly long nodeUid = notification.ParseLong(Uid);
    public readonly int oldX = notification.ParseInt(OldX);
    public readonly int oldY = notification.ParseInt(OldY);
    public readonly int targetX = notification.ParseInt(NewX);
    public readonly int targetY = notification.ParseInt(NewY);
}
