namespace Solvane.GameModel.Data;

/// <summary>One entry of a level table.</summary>
public interface ILevel
{
    long GetPowerGain();

    Reward? GetLevelReward();

    IReadOnlyList<Stat>? GetStats();

    Stat? GetStat(string? subtype);

    void QueryStats(IStatQuery query);
}

/// <summary>A level that is reached by an upgrade.</summary>
public interface IUpgradeLevel : ILevel
{
    IReadOnlyList<Cost> GetUpgradeCosts();

    IReadOnlyList<Requirement> GetUpgradeRequirements();

    int GetUpgradeTimeCost();

    UpgradeType GetUpgradeType();
}
