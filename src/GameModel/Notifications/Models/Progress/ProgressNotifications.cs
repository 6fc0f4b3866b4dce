/*
 * Wraps entries about levels gained and production finished, one class for each kind of event. The
 * values are parsed once, when the object is built, and describe the moment of the report, not the
 * present state of hero, research or structure. Nothing here changes the model.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>Something of the player has grown or is done.</summary>
public class ProgressNotification(Notification notification) : BaseNotification(notification)
{
    /// <summary>
    /// Shared by the subclasses below, so the kind of progress has to be told from the class.
    /// </summary>
    public override NotificationType NotificationType => NotificationType.Progress;
}

public sealed class HeroLevelupProgressNotification(Notification notification) : ProgressNotification(notification)
{
    public readonly long heroUid = notification.ParseLong(Uid);
    public readonly string? heroName = notification.GetData(Name);
    public readonly long heroIcon = notification.ParseLong(Icon);
    /// <summary>
    /// The level reached. Subtract oldLevel only if that is above 0: 12 after 10 is a gain of two,
    /// but 12 with 0 means that the old level is unknown.
    /// </summary>
    public readonly long level = notification.ParseLong(Level);

    /// <summary>0 in reports of earlier servers.</summary>
    public readonly long oldLevel = notification.ParseLong(OldLevel, warn: false);
}

public sealed class ResearchLevelupProgressNotification(Notification notification) : ProgressNotification(notification)
{
    public readonly string? researchSubtype = notification.GetData(Subtype);
    public readonly long level = notification.ParseLong(Level);
}

public sealed class StructureLevelupProgressNotification(Notification notification) : ProgressNotification(notification)
{
    public readonly string? structureSubtype = notification.GetData(Subtype);
    /// <summary>
    /// Identifies the one structure that has grown, while the subtype gives just its kind.
    /// </summary>
    public readonly long structureUid = notification.ParseLong(Uid);
    public readonly long level = notification.ParseLong(Level);
}

public sealed class VipLevelupProgressNotification(Notification notification) : ProgressNotification(notification)
{
    public readonly long level = notification.ParseLong(Level);
}

public sealed class ProductionCompleteProgressNotification(Notification notification) : ProgressNotification(notification)
{
    public readonly long cityUid = notification.ParseLong(CityUid);
    public readonly string? productionQueueSubtype = notification.GetData(ProductionQueueSubtype);
    /// <summary>
    /// Tells the type of the last unit only; the entry's class holds no quantity.
    /// </summary>
    public readonly string? lastUnitSubtype = notification.GetData(LastUnitSubtype);
}
