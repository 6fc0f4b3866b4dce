using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>A scout was seen.</summary>
public sealed class ScoutedNotification(Notification notification) : MarchNotification(notification)
{
    public readonly long? targetOwnerHomeRealmUID = notification.ParseLongAllowNull(TargetOwnerHomeRealmUid);
    public readonly string? carrierSubtype = notification.GetData(CarrierSubtype);
    public readonly int carrierLevel = notification.ParseInt(NotificationWords.CarrierLevel);
}

/// <summary>The march has arrived, and what it came for takes a while.</summary>
public sealed class MarchInteractingNotification(Notification notification) : MarchNotification(notification)
{
    public readonly long stageStartTime = notification.ParseLong(StageStartTime);
    public readonly long stageCompleteTime = notification.ParseLong(StageCompleteTime);

    /// <summary>Null for anything but a contest.</summary>
    public readonly int? maxContest = (MarchIntent)notification.ParseInt(Intent) == MarchIntent.Contest
        ? notification.ParseIntAllowNull(MaxContest)
        : null;
}

/// <summary>The march has to do with another player.</summary>
public sealed class TargetMarchNotification(Notification notification) : MarchNotification(notification)
{
    public readonly long targetOwnerUid = notification.ParseLong(TargetOwnerUid);
    public readonly string? targetOwnerName = notification.GetData(TargetOwnerName);
    public readonly int targetOwnerIcon = notification.ParseInt(TargetOwnerIcon);
    public readonly long? targetOwnerHomeRealmUID = notification.ParseLongAllowNull(TargetOwnerHomeRealmUid);
}

/// <summary>Troops go home. The error says why, unless they have done what they were sent for.</summary>
public sealed class InteractFailedMarchNotification(Notification notification) : MarchNotification(notification)
{
    public readonly Error error = (Error)notification.ParseInt(ErrorCode);
}

/// <summary>The march stays in another city of the player.</summary>
public sealed class InteractTransferMarchNotification(Notification notification) : MarchNotification(notification)
{
    public readonly string? structureSubtype = notification.GetData(Subtype);
    public readonly long? cityUid = notification.ParseLongAllowNull(CityUid);
}

/// <summary>The march has founded an outpost.</summary>
public sealed class InteractBuildMarchNotification(Notification notification) : MarchNotification(notification)
{
    public readonly string? structureSubtype = notification.GetData(StructureSubtype);
    public readonly long structureUid = notification.ParseLong(StructureUid);
    public readonly long cityUid = notification.ParseLong(CityUid);
}

public sealed class InteractContestMarchNotification(Notification notification) : MarchNotification(notification)
{
    public readonly long remaining = notification.ParseLong(Remaining);
    public readonly int? points = notification.ParseIntAllowNull(Points);

    /// <summary>Whether the tile is the alliance's ground now. The enemy's loses its whole hold first.</summary>
    public bool IsWon => remaining * 2 <= TerritoryTile.WholeHold;
}

public sealed class InteractSecureMarchNotification(Notification notification) : MarchNotification(notification)
{
    public readonly bool victory = notification.ParseBoolean(Victory);

    /// <summary>Whether the fight is over.</summary>
    public readonly bool isDecided = notification.GetData(Victory) != null;
}

public sealed class InteractAssaultMarchNotification(Notification notification) : MarchNotification(notification)
{
    public readonly int damageDone = notification.ParseInt(DamageDone);
    public readonly int damageTaken = notification.ParseInt(DamageTaken);
}

/// <summary>A hero comes home from prison.</summary>
public sealed class CapturedHeroMarchNotification(Notification notification) : MarchNotification(notification)
{
    public readonly long captorUid = notification.ParseLong(CaptorUid);
    public readonly string? captorName = notification.GetData(CaptorName);
}

/// <summary>The troops stay at a node of the territory.</summary>
public sealed class InteractReinforceNotification(Notification notification) : MarchNotification(notification)
{
    public readonly long territoryNodeUid = notification.ParseLong(TerritoryNodeUid);
    public readonly string? territoryNodeSubtype = notification.GetData(TerritoryNodeSubtype);
    public readonly long targetAllianceUid = notification.ParseLong(TargetAllianceUid);
    public readonly string? targetAllianceName = notification.GetData(TargetAllianceName);
    public readonly long targetAllianceRealmUid = notification.ParseLong(TargetAllianceRealmUid);
}

/// <summary>The troops leave a node of the territory.</summary>
public sealed class ReinforceReturningNotification(Notification notification) : MarchNotification(notification)
{
    public readonly long territoryNodeUid = notification.ParseLong(TerritoryNodeUid);
    public readonly string? territoryNodeSubtype = notification.GetData(TerritoryNodeSubtype);
}

/// <summary>An ally's troops have joined the player's rally.</summary>
public sealed class ReceivedJoinRallyNotification(Notification notification) : MarchNotification(notification)
{
    public readonly long originUid = notification.ParseLong(OriginUid);
}
