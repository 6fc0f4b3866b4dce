namespace Solvane.GameModel.Data;

public interface IStatContainer
{
    Stat? GetStat(string? subtype);

    /// <summary>Hands the container's stats to the query.</summary>
    void QueryStats(IStatQuery query);
}

/// <summary>Walks the stats and buffs of many containers at once.</summary>
public interface IStatQuery
{
    void HandleStats(IReadOnlyList<Stat> stats);

    void HandleBuffs(IReadOnlyList<Buff> buffs, long time);

    void HandlePermanentBuffs(IReadOnlyList<Buff> buffs);
}
