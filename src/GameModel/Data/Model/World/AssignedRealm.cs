namespace Solvane.GameModel.Data;

/// <summary>A realm's standing in a war.</summary>
public partial class AssignedRealm : GameData
{
    private const int EntriesBeforeHour = 59;

    public AssignedRealm(AssignedRealmMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        CachePointHistory();
    }

    [From("realm")] public long Realm { get; set; }

    [From("points")] public long Points { get; set; }

    /// <summary>Points at each minute, separated by commas.</summary>
    [From("point_history")] public string? PointHistory { get; set; }

    /// <summary>The latest entry, once there are enough for an hour.</summary>
    public long CachedLastHourValue { get; private set; }

    private void CachePointHistory()
    {
        string history = PointHistory ?? "";
        CachedLastHourValue = history.Count(one => one == ',') > EntriesBeforeHour
            && long.TryParse(history.AsSpan(history.LastIndexOf(',') + 1), out long last) ? last : 0;
    }
}
