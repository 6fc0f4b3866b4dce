using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>A member calls for a rally.</summary>
public sealed class RallyAllianceNotification(Notification notification) : AllianceTileNotification(notification)
{
    public readonly string? targetType = notification.GetData(TargetType);
    public readonly long cityUid = notification.ParseLong(CityUid);
    public readonly int cityX = notification.ParseInt(CityX);
    public readonly int cityY = notification.ParseInt(CityY);
    public readonly string? targetName = notification.GetData(TargetName);
    public readonly int targetPlayerIcon = notification.ParseInt(TargetIcon);
    public readonly int capacity = notification.ParseInt(Capacity);

    /// <summary>How long others may join.</summary>
    public readonly int seconds = notification.ParseInt(Seconds);

    public readonly long realmUid = notification.ParseLong(RealmUid);
    public readonly long carrierId = notification.ParseLong(CarrierId);
    public readonly string? carrierSubtype = HasCarrier(notification) ? notification.GetData(CarrierSubtype) : null;
    public readonly int carrierLevel = HasCarrier(notification) ? notification.ParseInt(NotificationWords.CarrierLevel) : 0;

    private static bool HasCarrier(Notification notification) => notification.ParseLong(CarrierId) > 0;
}

/// <summary>News of a rally whose target is known.</summary>
public abstract class RallyTargetNotification(Notification notification) : AllianceTileNotification(notification)
{
    /// <summary>What stands on the tile; null for a city, and where the server does not tell.</summary>
    public readonly string? locationSubtype = notification.GetData(Subtype);

    /// <summary>Whose city or march it is; null for a place, and in older news.</summary>
    public readonly string? targetName = notification.GetData(TargetName);
}

public sealed class RallyCancelAllianceNotification(Notification notification) : RallyTargetNotification(notification);

public sealed class RallyCompleteAllianceNotification(Notification notification) : RallyTargetNotification(notification);

public sealed class RallyFailedAllianceNotification(Notification notification) : AllianceTileNotification(notification)
{
    public readonly Error error = ErrorUtils.GetError(notification.ParseInt(ErrorCode));
}

/// <summary>A rally has set out.</summary>
public sealed class RallyStartAllianceNotification(Notification notification) : RallyTargetNotification(notification)
{
    public readonly long marchId = notification.ParseLong(MarchId);

    /// <inheritdoc cref="AllianceMarchNotification.stageStartTime"/>
    public readonly long stageStartTime = notification.ParseLong(StageStartTime);

    public readonly long stageCompleteTime = notification.ParseLong(StageCompleteTime);
}

/// <summary>A member has used an item for a march of another one.</summary>
public sealed class UseItemMarchAllianceNotification(Notification notification) : AllianceTargetNotification(notification)
{
    public readonly string? subtype = notification.GetData(Subtype);
    public readonly int targetIcon = notification.ParseInt(TargetIcon);
    public readonly int targetMarchId = notification.ParseInt(TargetMarchId);
    public readonly long stageStartTime = notification.ParseLong(StageStartTime);
    public readonly long stageCompleteTime = notification.ParseLong(StageCompleteTime);
}
