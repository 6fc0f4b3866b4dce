/*
 * Reads the alliance's news about its members: who was invited, promoted, given something, rescued
 * or moved, and who takes over from an absent leader. Two classes are used by themselves and also
 * as a base, AllianceTargetNotification and AllianceStartMutinyNotification. Code that tells
 * entries apart by their class must therefore ask for the derived ones first, or the base catches
 * them all.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>Somebody was invited, sent away or made the leader.</summary>
public class AllianceTargetNotification(Notification notification) : AllianceNotification(notification)
{
    /// <summary>
    /// The member whom the news is about, while playerUid of the base class is the one who brought
    /// it about.
    /// </summary>
    public readonly long targetUid = notification.ParseLong(TargetUid);
    public readonly string? targetName = notification.GetData(TargetName);

    /// <summary>The former leader, if another member leads because they were away for weeks.</summary>
    public readonly string? absentLeader = notification.GetData(LeaderName);
}

/// <summary>A member has a higher or lower rank now.</summary>
public sealed class AllianceRankNotification(Notification notification) : AllianceTargetNotification(notification)
{
    /// <summary>The subtype of the rank.</summary>
    public readonly string? newRank = notification.GetData(NewRank);
}

/// <summary>
/// A member was given some of the alliance's items; the target is the one who receives them.
/// </summary>
public sealed class GrantItemAllianceNotification(Notification notification) : AllianceTargetNotification(notification)
{
    public readonly int targetIcon = notification.ParseInt(TargetIcon);
    public readonly string? itemSubtype = notification.GetData(Subtype);
    public readonly int itemQuantity = notification.ParseInt(Quantity);
}

public sealed class AllyUpgradeAllianceNotification(Notification notification) : AllianceTargetNotification(notification)
{
    /// <summary>
    /// The coordinates are long here but int in TeleportAllianceNotification, so passing them on as
    /// int takes a cast.
    /// </summary>
    public readonly long cityX = notification.ParseLong(CityX);
    public readonly long cityY = notification.ParseLong(CityY);
    public readonly long structureUid = notification.ParseLong(StructureUid);
}

public sealed class RescueAllianceNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly long ownerUid = notification.ParseLong(OwnerUid);
    public readonly string? ownerName = notification.GetData(OwnerName);
    /// <summary>
    /// The hero gets the same owner as the two fields above. Both values are read again because an
    /// initializer cannot use those fields; if their keys change, these must change too.
    /// </summary>
    public readonly MarchHero hero = notification.ParseHero(
        ownerUid: notification.ParseLong(OwnerUid), ownerName: notification.GetData(OwnerName));
}

public sealed class OutpostCreatedAllianceNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly long destinationX = notification.ParseLong(DestinationX);
    public readonly long destinationY = notification.ParseLong(DestinationY);
    public readonly string? structureSubtype = notification.GetData(Subtype);
}

/// <summary>A member's city has moved.</summary>
public sealed class TeleportAllianceNotification(Notification notification) : AllianceNotification(notification)
{
    /// <summary>
    /// Either realm may be null. Two nulls count as equal in C#, so comparing this with
    /// destinationRealm alone would also report the same realm when neither is known.
    /// </summary>
    public readonly long? fromRealm = notification.ParseLongAllowNull(FromRealmUid);
    public readonly int fromX = notification.ParseInt(FromX);
    public readonly int fromY = notification.ParseInt(FromY);
    public readonly long? destinationRealm = notification.ParseLongAllowNull(DestinationRealmUid);
    public readonly int destinationX = notification.ParseInt(DestinationX);
    public readonly int destinationY = notification.ParseInt(DestinationY);
}

/// <summary>The leader was away for so long that others may take over.</summary>
public class AllianceStartMutinyNotification(Notification notification) : AllianceNotification(notification)
{
    /// <summary>
    /// Only playerIcon is overridden to show the leader. The inherited playerUid and playerName
    /// still come from the player's own keys, so the portrait does not belong with that name; pair
    /// it with leaderName.
    /// </summary>
    public readonly long leaderUid = notification.ParseLong(LeaderUid);
    public readonly string? leaderName = notification.GetData(LeaderName);
    public readonly long inactiveTime = notification.ParseLong(InactiveTime);

    /// <summary>The leader's portrait.</summary>
    public override int playerIcon { get; } = notification.ParseInt(LeaderIcon);
}

/// <summary>A member has taken over from the leader.</summary>
public sealed class AllianceMutinyClaimNotification(Notification notification) : AllianceStartMutinyNotification(notification);
