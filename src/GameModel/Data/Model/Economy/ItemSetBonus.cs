/*
 * Holds what an item set grants for one number of pieces, and opens its stats to lookups and
 * queries.
 */
namespace Solvane.GameModel.Data;

public partial class ItemSetBonus : GameData, IStatContainer
{
    [From("attributes")] public readonly List<Attribute> attributes = [];
    [From("stats")] public readonly List<Stat> stats = [];

    public Stat? GetStat(string? statSubtype) => stats.Get(statSubtype);

    public void QueryStats(IStatQuery query) => query.HandleStats(stats);
}
