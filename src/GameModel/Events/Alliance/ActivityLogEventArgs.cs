/*
 * Wraps an alliance's activity log entry as an event and derives the event type from the entry's
 * subtype through a shared table.
 */
namespace Solvane.GameModel.Events;

public enum ActivityLogEventType
{
    Unknown = 0,
    StructureLevelUp = 1,
    CarrierLevelUp = 2,
    CarrierRankUp = 3,
}

public sealed class ActivityLogEventArgs(ActivityLog activityLog) : EventArgs
{
    public readonly ActivityLogEventType eventType = types.Get(activityLog.subtype);
    public readonly ActivityLog activityLog = activityLog;

    /// <summary>
    /// A new kind needs a row here besides its enum member; a subtype without one falls back to
    /// Unknown.
    /// </summary>
    private static readonly SubtypeTable<ActivityLogEventType> types =
        new(OnUnknown.Warn("Unmapped activity log event {0}", ActivityLogEventType.Unknown))
        {
            { ActivityLogEventType.CarrierLevelUp, "carrier_levelup" },
            { ActivityLogEventType.CarrierRankUp, "carrier_rank_up" },
            { ActivityLogEventType.StructureLevelUp, "structure_levelup" },
        };
}
