/*
 * Describes one cache level by the XP it requires and the stats it carries, read singly or through
 * a query.
 */
namespace Solvane.GameModel.Data;

public partial class AllianceCacheLevel : GameData, IStatContainer
{
    [From("stats")] public readonly List<Stat> stats = [];

    [From("xp_required")] public long XpRequired { get; set; }

    public Stat? GetStat(string? statSubtype) => stats.Get(statSubtype);

    public void QueryStats(IStatQuery query) => query.HandleStats(stats);
}
