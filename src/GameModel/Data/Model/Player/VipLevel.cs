/*
 * Describes one VIP level: the points it requires, its reward and its stats. GetStat looks up one
 * stat, while QueryStats hands the whole list to the query.
 */
namespace Solvane.GameModel.Data;

public partial class VipLevel : GameData, IStatContainer
{
    [From("points_required")] public long PointsRequired { get; set; }
    [From("instant_finish_seconds")] public int InstantFinishSeconds { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
    [From("stats")] public readonly List<Stat> stats = [];
    [From("mission_generate")] public readonly List<MissionCategory> missionGenerate = [];

    public Stat? GetStat(string? statSubtype) => stats.Get(statSubtype);

    public void QueryStats(IStatQuery query) => query.HandleStats(stats);
}
