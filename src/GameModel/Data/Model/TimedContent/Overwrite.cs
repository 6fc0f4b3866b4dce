/*
 * Gathers what a timed overwrite changes, such as locations, sales, item costs and battle
 * chapters, along with the realms and periods that belong to it. Only the periods decide whether
 * it is active.
 */
namespace Solvane.GameModel.Data;

public partial class Overwrite : GameData, INameable
{
    [From("uid")] public long UniqueId { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("tag")] public string Tag { get; set; } = "";
    [From("active_periods")] public readonly List<ActivePeriod> activePeriods = [];
    [From("target_locations")] public readonly List<TargetLocation> targetLocations = [];
    [From("target_sales")] public readonly List<TargetSale> targetSales = [];
    [From("item_costs_overrides")] public readonly List<ItemCostsOverride> itemCostsOverrides = [];
    [From("overwrite_realms")] public readonly List<OverwriteRealm> overwriteRealms = [];
    [From("new_realm")] public bool NewRealm { get; set; }
    [From("target_battle_chapters")] public readonly List<TargetBattleChapter> targetBattleChapters = [];
    [From("auto_spawned")] public bool AutoSpawned { get; set; }

    public string? GetName() => Name;

    /// <summary>
    /// A tag, when there is one, stands for the overwrite in text; an empty one falls back to the
    /// base text.
    /// </summary>
    public override string ToString() => string.IsNullOrEmpty(Tag) ? base.ToString() : Tag;

    /// <summary>Whether one of its periods runs now; both ends belong to a period.</summary>
    public bool IsActive()
    {
        long now = TimerManager.GetServerTimeSeconds();
        // Without periods the answer is false. A period from 100 to 200 still runs at 200 but not
        // at 201.
        return activePeriods.Exists(one => one.StartTimeStamp <= now && now <= one.EndTimeStamp);
    }
}
