using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>News between the player, an alliance and its members.</summary>
public class SocialNotification(Notification notification) : BaseNotification(notification)
{
    public readonly long allianceUid = notification.ParseLong(AllianceUid);
    public readonly string? allianceName = notification.GetData(AllianceName);
    public readonly int allianceIcon = notification.ParseInt(AllianceIcon);
    public readonly long playerUid = notification.ParseLong(PlayerUid);
    public readonly string? playerName = notification.GetData(PlayerName);

    /// <inheritdoc cref="AllianceTargetNotification.absentLeader"/>
    public readonly string? absentLeader = notification.GetData(LeaderName);

    public override NotificationType NotificationType => NotificationType.Social;
}

public sealed class InviteSocialNotification(Notification notification) : SocialNotification(notification)
{
    /// <summary>The player has answered, be it here or in another window.</summary>
    public bool responded => this.notification.ParseBoolean(Responded);

    /// <summary>It comes from somebody whom the player has blocked, so only the inbox has it.</summary>
    public bool IsUnwanted => Player.IsTargetBlocked(playerUid);
}

public class PromoteSocialNotification(Notification notification) : SocialNotification(notification)
{
    /// <summary>Null when there is no such rank.</summary>
    public readonly AllianceRank? newRank = AllianceRank.Create(notification.GetData(NewRank) ?? "");
}

public sealed class DemoteSocialNotification(Notification notification) : PromoteSocialNotification(notification);

/// <summary>An ally has sped up one of the player's structures.</summary>
public sealed class AllyUpgradeSocialNotification(Notification notification) : SocialNotification(notification)
{
    public readonly long structureUid = notification.ParseLong(StructureUid);
    public readonly string? stuctureSubtypeString = notification.GetData(StructureSubtype);

    /// <summary>What it has reached; 0 in reports of earlier servers.</summary>
    public readonly int level = notification.ParseInt(Level);

    /// <summary>Null when the player does not have it any more.</summary>
    public Structure? structure => SharedStructureUtils.GetByUid(structureUid);
}

/// <summary>An ally has freed the player's hero.</summary>
public sealed class AllyRescueSocialNotification(Notification notification) : SocialNotification(notification)
{
    public readonly MarchHero? hero = notification.ParseOwnHero();
}

public sealed class GrantItemSocialNotification(Notification notification) : SocialNotification(notification)
{
    public readonly string? itemSubtype = notification.GetData(Subtype);
    public readonly int itemQuantity = notification.ParseInt(Quantity);
}
