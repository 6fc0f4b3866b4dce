/*
 * Describes one level of an objective by its requirements, reward and power; it has no stats to
 * offer.
 */
namespace Solvane.GameModel.Data;

public partial class ObjectiveLevel : GameData, ILevel
{
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("reward")] public Reward? Reward { get; set; }
    [From("power")] public long Power { get; set; }

    public bool IsComplete() => RequirementUtils.CheckRequirementsMet(requirements);

    public bool HasCounter() => requirements.Get("counter") != null;

    /// <summary>
    /// Gives the level's whole power, whereas Objective.GetPowerGain subtracts that of the level
    /// before.
    /// </summary>
    public long GetPowerGain() => Power;

    public Reward? GetLevelReward() => Reward;

    public IReadOnlyList<Stat>? GetStats() => null;

    public Stat? GetStat(string? subtype) => null;

    public void QueryStats(IStatQuery query)
    {
    }
}
