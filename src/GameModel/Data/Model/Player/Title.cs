/*
 * Describes a title with its name, who granted it and when, and the stats it carries. GetStat
 * looks up one stat, while QueryStats hands the whole list to the query.
 */
namespace Solvane.GameModel.Data;

public partial class Title : GameData, INameable, IStatContainer
{
    [From("name")] public string Name { get; set; } = "";
    [From("granted_by_alliance")] public long GrantedByAlliance { get; set; }
    [From("granted_by_player")] public long GrantedByPlayer { get; set; }
    [From("granted_ts")] public long GrantedTime { get; set; }
    [From("stats")] public readonly List<Stat> stats = [];

    public string? GetName() => Name;

    public Stat? GetStat(string? statSubtype) => stats.Get(statSubtype);

    public void QueryStats(IStatQuery query) => query.HandleStats(stats);
}
